import {useState} from 'react'
import {SlabOverlay} from '../../activities/smash/SlabOverlay.tsx'
import {SlabView} from '../../activities/smash/SlabView.tsx'
import {SmashRound} from '../../activities/smash/SmashRound.ts'
import {getSmashCopy} from '../../activities/smash/smashCopy.ts'
import {useFrames} from '../../platform/frames.ts'
import {Box} from '../../platform/views.tsx'

const copy = getSmashCopy('en')
const CHARGE_MS = 700
const REST_MS = 150
const WATCH_MS = 1200
const LINE = 'Forty-eight letters in a row, all of them angry!'

/**
 * Somebody hits as hard as possible, and bursts one slab after the other. The room behind the slab has a scene of its
 * own.
 */
export function SmashScene() {
  const [round] = useState(() => {
    const round = new SmashRound({lang: 'en', lines: []})
    round.startFrom([{id: 'line', text: LINE, createdAt: '', smashCount: 0}])
    round.resize(376, 640)
    return round
  })
  const [next] = useState({press: 0, release: Number.POSITIVE_INFINITY})
  useFrames(now => {
    round.frame(now)
    const {phase, slab} = round.now
    if (now > next.release) {
      round.endCharge(true)
      Object.assign(next, {press: now + REST_MS, release: Number.POSITIVE_INFINITY})
    } else if (now > next.press) {
      next.press = Number.POSITIVE_INFINITY
      if (phase !== 'smash') {
        round.playAgain()
        next.press = now + REST_MS
        return
      }
      round.startCharge(Math.random() * slab.width, Math.random() * slab.height)
      next.release = now + CHARGE_MS
    } else if (phase === 'shattering') next.press = now + WATCH_MS
  })
  return (
    <Box style={{margin: 18, width: 376, height: 640}}>
      <SlabView round={round} copy={copy} />
      <SlabOverlay round={round} copy={copy} />
    </Box>
  )
}
