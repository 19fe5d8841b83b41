import {useEffect, useState} from 'react'
import {BubbleView} from '../../activities/quick/bubbles/BubbleView.tsx'
import {getBubbleCopy} from '../../activities/quick/bubbles/bubbleCopy.ts'
import {type Bubble, makeBubble} from '../../activities/quick/bubbles/makeBubble.ts'
import {type Burst, makeBurst} from '../../activities/quick/bubbles/makeBurst.ts'
import {PopBurst} from '../../activities/quick/bubbles/PopBurst.tsx'

import {Box} from '../../platform/views.tsx'
import {CANDY} from '../../ui/styles.ts'
import {FoamScene} from './FoamScene.tsx'

const AREA = {width: 376, height: 640}
const {bubbleWords} = getBubbleCopy('en')
const ignore = () => {}

let nextId = 0
const addBubble = (bubbles: readonly Bubble[]) => [
  ...bubbles,
  makeBubble(nextId++, CANDY.girl, bubbleWords, bubbles),
]

/** The busiest moment there can be: five bubbles, of which a quick hand pops seven a second, ten bursts and foam. */
export function BubblesScene() {
  const [bubbles, setBubbles] = useState(() =>
    addBubble(addBubble(addBubble(addBubble(addBubble([]))))),
  )
  const [bursts, setBursts] = useState<Burst[]>([])
  useEffect(() => {
    const hand = setTimeout(() => {
      const [popped, ...others] = bubbles
      setBubbles(addBubble(others))
      const burst = () => makeBurst(nextId++, popped!, 1, undefined)
      setBursts([...bursts, burst(), burst()].slice(-10))
    }, 150)
    return () => clearTimeout(hand)
  }, [bubbles, bursts])
  return (
    <>
      <Box style={{position: 'absolute', margin: 18, ...AREA}}>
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
        {bursts.map(burst => (
          <PopBurst key={burst.id} burst={burst} />
        ))}
      </Box>
      <FoamScene />
    </>
  )
}
