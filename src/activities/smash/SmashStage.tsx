import {useStore} from 'zustand'
import {GameStage} from '../../ui/GameStage.tsx'
import {useStuck} from '../../ui/useStuck.ts'
import {GameHint} from '../toy/GameHint.tsx'
import type {RoomMode} from './room/roomView.ts'
import {SmashRoom} from './room/SmashRoom.tsx'
import {SlabOverlay} from './SlabOverlay.tsx'
import {SlabView} from './SlabView.tsx'
import type {SmashPhase} from './SmashRound.ts'
import type {SmashPart} from './smashPart.ts'
import type {SmashSounds} from './useSmashSounds.ts'

type SmashStageProps = SmashPart & {color: string; players: SmashSounds['players']}

/** Where the slab hangs on the wall of a room. */
export function SmashStage({color, players, ...part}: SmashStageProps) {
  const {round} = part
  const roomKey = useStore(round.view, view => view.roomKey)
  return (
    <GameStage
      color={color}
      lineOnly
      lineOnTop
      move={round.motion.stage}
      frameStyle={{willChange: 'transform'}} // or each jolt would repaint the room
      onLayout={({width, height}) => round.resize(width, height)}
    >
      <Wall key={roomKey} {...part} players={players} />
      <Hint {...part} />
      <SlabView {...part} />
      <SlabOverlay {...part} />
    </GameStage>
  )
}

const MODES: Record<SmashPhase, RoomMode> = {
  pick: 'slab',
  smash: 'slab',
  shattering: 'slab',
  done: 'pull',
  room: 'room',
  end: 'end',
}

function Wall({round, copy, players}: Omit<SmashStageProps, 'color'>) {
  const layout = useStore(round.view, view => view.layout)
  const scene = useStore(round.view, view => view.scene)
  const phase = useStore(round.view, view => view.phase)
  return (
    layout && (
      <SmashRoom
        {...layout}
        scene={scene}
        mode={MODES[phase]}
        wireBroken={phase !== 'smash'}
        pull={round.pull}
        players={players}
        copy={copy.room}
        onPull={round.pullStart}
        onEnter={round.enterRoom}
        onShake={round.motion.shakeStage}
      />
    )
  )
}

/** For a player who hasn't touched the slab for a while. */
function Hint({round, copy}: SmashPart) {
  const line = useStore(round.view, view => view.current)
  const waits = useStore(round.view, view => view.phase === 'smash' && !view.pressed)
  return (
    useStuck(waits, line) && (
      <GameHint untouchable style={{position: 'absolute', top: 18, left: 18, right: 18}}>
        {copy.stuckHint}
      </GameHint>
    )
  )
}
