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

const makeCrowd = (count: number): Bubble[] => {
  const others = count > 1 ? makeCrowd(count - 1) : []
  return [...others, makeBubble(count, CANDY.girl, bubbleWords, others)]
}

/** The busiest moment there can be: five bubbles float, ten burst, and foam is wiped. */
export function BubblesScene() {
  const [bubbles] = useState(() => makeCrowd(5))
  const [bursts, setBursts] = useState<Burst[]>([])
  useEffect(() => {
    let id = 0
    const timer = setInterval(() => {
      const burst = makeBurst(++id, bubbles[id % 5]!, 1, undefined)
      setBursts(others => [...others, burst].slice(-10))
    }, 62)
    return () => clearInterval(timer)
  }, [bubbles])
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
