import {GameStage} from '../../ui/GameStage.tsx'
import {Banner} from './Banner.tsx'
import {Boss} from './Boss.tsx'
import {Bubbles} from './Bubbles.tsx'
import {Bursts} from './Bursts.tsx'
import type {BubblePart} from './bubblePart.ts'
import {CleanLine} from './CleanLine.tsx'
import {Flash} from './Flash.tsx'
import {FoamOver} from './FoamOver.tsx'
import {Hint} from './Hint.tsx'
import {Notes} from './Notes.tsx'
import {Swimmers} from './Swimmers.tsx'

/** The play area. Its layers render by themselves: a change in one leaves the others alone. */
export function BubbleStage({color, ...part}: BubblePart & {color: string}) {
  const {round} = part
  return (
    <GameStage
      color={color}
      needs={260}
      lineOnTop // or foam and flashes would cover it
      onLayout={({width, height}) => round.resize(width, height)}
    >
      <Hint {...part} />
      <Bubbles {...part} />
      {round.material === 'puffer' && <Swimmers round={round} />}
      <Boss {...part} />
      <FoamOver {...part} />
      <Bursts round={round} />
      <Notes {...part} />
      <CleanLine {...part} />
      <Banner {...part} />
      <Flash round={round} />
    </GameStage>
  )
}
