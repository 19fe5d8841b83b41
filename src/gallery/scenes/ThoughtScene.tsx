import {useEffect, useRef, useState} from 'react'
import {PlayArea} from '../../activities/throw/PlayArea.tsx'
import {SWOLLEN} from '../../activities/throw/Swell.ts'
import {BIN_HOLDS, type Places, ThrowRound} from '../../activities/throw/ThrowRound.ts'
import {THROW_COPY} from '../../activities/throw/throwCopy.ts'
import {useFrames} from '../../platform/frames.ts'
import {time} from '../../platform/time.ts'
import {Box} from '../../platform/views.tsx'
import {colors} from '../../theme/theme.ts'
import {GameStage} from '../../ui/GameStage.tsx'

const PLACES: Places = {
  card: {width: 300, height: 200, middle: 100},
  bin: {top: 260, middle: 330, lid: 22, mouth: 180},
  ball: 86,
}
const SWING = 1200

/** A swollen thought above a full bin. It trembles, is carried about, and trembles again. */
export function ThoughtScene() {
  const [round] = useState(() => {
    const round = new ThrowRound(() => ['My face must have looked so weird.', ''], time.now())
    return Object.assign(round, {swellAt: () => SWOLLEN})
  })
  const held = useRef(false)
  useEffect(() => {
    round.addSaved([])
    round.store.setState({wads: BIN_HOLDS})
    round.cues.tell({kind: 'land'})
  }, [round])
  useFrames(now => {
    round.frame(now)
    const finger = {id: 1, x: 90 * Math.sin(now / 170), y: 120 * Math.sin(now / 230), time: now}
    const carried = now % (2 * SWING) < SWING
    if (carried && !held.current) held.current = round.grab(finger, PLACES)
    else if (carried) round.move(finger)
    else if (held.current) {
      round.release(finger, false)
      held.current = false
    }
  })
  return (
    <Box style={{position: 'absolute', top: 130, left: 18, width: 376, height: 640}}>
      <GameStage color={colors.green} lineOnTop style={{padding: 18}}>
        <PlayArea round={round} copy={THROW_COPY.en} />
      </GameStage>
    </Box>
  )
}
