/*
 * Plays the cutting game with one simulated finger. Every frame first advances the round, then
 * works out where the finger is and gives that point to both the visible trail and the round, so
 * the two agree.
 */
import {useRef, useState} from 'react'
import {type BladeHandle, BladeTrail} from '../../activities/cut/BladeTrail.tsx'
import {CutRound} from '../../activities/cut/CutRound.ts'
import {CUT_COPY} from '../../activities/cut/cutCopy.ts'
import {Flyers} from '../../activities/cut/Flyers.tsx'
import {ComboBadge, Notes} from '../../activities/cut/Remarks.tsx'
import {useFrames} from '../../platform/frames.ts'
import {time} from '../../platform/time.ts'
import {Box} from '../../platform/views.tsx'
import {pick} from '../../services/lists.ts'

const copy = CUT_COPY.en
const [WIDTH, HEIGHT] = [376, 640]
/** How long the finger takes from one side of the board to the other. */
const STROKE_MS = 260

/** A finger that cuts through everything that flies. */
export function CutScene() {
  const trail = useRef<BladeHandle>(null)
  const [round] = useState(() => {
    const {troublePhrases: words} = copy
    const draw = () => pick(words)
    const round = new CutRound('candy', {draw, tiers: [3, 5, 10]}, time.now())
    round.resize(WIDTH, HEIGHT)
    return round
  })
  useFrames(now => {
    round.frame(now)
    // Runs from 0 to 2: below 1 the finger goes right, above it comes back. At 1.5, x is 376 * 0.5
    // = 188.
    const way = (now / STROKE_MS) % 2
    const x = WIDTH * (way < 1 ? way : 2 - way)
    // The height drifts slowly between 128 and 512, so the strokes cross different parts of the
    // board.
    const finger = {id: 1, x, y: HEIGHT * (0.5 + 0.3 * Math.sin(now / 700)), time: now}
    // The finger goes down once per round, and after that it only moves.
    if (!started.has(round)) round.down(finger)
    started.add(round)
    trail.current?.draw(1, finger)
    round.move(finger)
  })
  return (
    <Box style={{margin: 18, width: WIDTH, height: HEIGHT}}>
      <ComboBadge round={round} copy={copy} said={useRef('')} />
      <Flyers round={round} />
      <Notes round={round} copy={copy} width={WIDTH} />
      <BladeTrail ref={trail} />
    </Box>
  )
}

/**
 * Held weakly, so that remembering a round does not keep it in memory.
 */
const started = new WeakSet<CutRound>()
