/*
 * Plays a bubble round without a player. Each frame first advances the round, then may press and
 * release the first bubble in its store. The three views are given the same round, so they show
 * what these presses do.
 */
import {useState} from 'react'
import {BubbleRound} from '../activities/bubbles/BubbleRound.ts'
import {Bubbles} from '../activities/bubbles/Bubbles.tsx'
import {Bursts} from '../activities/bubbles/Bursts.tsx'
import {getBubbleCopy} from '../activities/bubbles/bubbleCopy.ts'
import type {BubbleMat} from '../activities/bubbles/makeBubble.ts'
import {Swimmers} from '../activities/bubbles/Swimmers.tsx'
import {useFrames} from '../platform/frames.ts'
import {Box} from '../platform/views.tsx'
import {CANDY} from '../ui/styles.ts'

const copy = getBubbleCopy('en')
const POP_EVERY = 250

/** Bubbles that are popped one after the other, as if by a drumming finger. */
export function PoppingBubbles({material}: {material: BubbleMat}) {
  const [round] = useState(
    () => new BubbleRound({material, words: copy.bubbleWords, fills: CANDY.girl}),
  )
  // A plain object that is changed in place: noting the time of a pop causes no render.
  const [last] = useState({pop: 0})
  useFrames(now => {
    round.frame(now)
    const [bubble] = round.store.getState().bubbles
    // With a pop at 1000, the next one comes in the first frame at 1250 or later. An empty mat
    // just waits.
    if (!bubble || now < last.pop + POP_EVERY) return
    last.pop = now
    round.press(bubble, now)
    round.release(bubble, now)
  })
  return (
    <Box style={{margin: 18, width: 376, height: 640, overflow: 'hidden'}}>
      <Bubbles round={round} copy={copy} />
      {material === 'puffer' && <Swimmers round={round} />}
      <Bursts round={round} />
    </Box>
  )
}
