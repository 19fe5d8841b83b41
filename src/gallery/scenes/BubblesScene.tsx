/*
 * Draws three layers over one another: floating bubbles, foam, and bursts on top. The floating
 * bubbles are made once and never change; a timer only sends cues to the round, which the burst
 * layer shows. So bubbles keep bursting while the same five stay in place.
 */
import {useEffect, useState} from 'react'
import {BubbleRound} from '../../activities/bubbles/BubbleRound.ts'
import {BubbleView} from '../../activities/bubbles/BubbleView.tsx'
import {Bursts} from '../../activities/bubbles/Bursts.tsx'
import {getBubbleCopy} from '../../activities/bubbles/bubbleCopy.ts'
import {type Bubble, makeBubble} from '../../activities/bubbles/makeBubble.ts'
import {Box} from '../../platform/views.tsx'
import {CANDY} from '../../ui/styles.ts'
import {FoamScene} from './FoamScene.tsx'

const AREA = {position: 'absolute', top: 18, left: 18, width: 376, height: 640} as const
const {bubbleWords} = getBubbleCopy('en')
const ignore = () => {}

/**
 * Builds the crowd from the first bubble up, since each new one is given those made before it: for
 * 3, bubble 1 gets an empty list, bubble 2 gets [1], and bubble 3 gets [1, 2].
 */
const makeCrowd = (count: number): Bubble[] => {
  const others = count > 1 ? makeCrowd(count - 1) : []
  return [...others, makeBubble(count, CANDY.girl, bubbleWords, others)]
}

/** The busiest moment that the game can have: five bubbles float, ten burst, and foam is wiped off. */
export function BubblesScene() {
  const [bubbles] = useState(() => makeCrowd(5))
  const [round] = useState(
    () => new BubbleRound({material: 'candy', words: bubbleWords, fills: CANDY.girl}),
  )
  useEffect(() => {
    let id = 0
    const timer = setInterval(() => {
      // The cue's id keeps growing while the five bubbles take turns: id 1 bursts bubbles[1], id 5
      // bursts bubbles[0], and id 6 bubbles[1] again.
      round.cues.tell({kind: 'clear', id: ++id, bubble: bubbles[id % 5]!})
    }, 62)
    return () => clearInterval(timer)
  }, [bubbles, round])
  return (
    <>
      <Box style={AREA}>
        {bubbles.map(bubble => (
          <BubbleView
            key={bubble.id}
            bubble={bubble}
            mat="candy"
            winking={false}
            label=""
            onPressIn={ignore}
            onPressOut={ignore}
          />
        ))}
      </Box>
      <FoamScene />
      <Box style={AREA} untouchable>
        <Bursts round={round} />
      </Box>
    </>
  )
}
