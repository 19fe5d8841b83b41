import {useEffect, useState} from 'react'
import {BubbleRound} from '../../activities/quick/bubbles/BubbleRound.ts'
import {BubbleStage} from '../../activities/quick/bubbles/BubbleStage.tsx'
import {getBubbleCopy} from '../../activities/quick/bubbles/bubbleCopy.ts'
import {Box} from '../../platform/views.tsx'
import {CANDY} from '../../ui/styles.ts'
import {colors} from '../../ui/theme.ts'
import {FoamScene} from './FoamScene.tsx'

const copy = getBubbleCopy('en')

/** The busiest moment there can be: a quick hand pops all there is while foam is wiped. */
export function BubblesScene() {
  const [round] = useState(
    () => new BubbleRound({copy, fills: CANDY.girl, bossColor: colors.red, sound: () => {}}),
  )
  useEffect(() => {
    const close = round.open()
    const hand = setInterval(() => {
      const {bubbles} = round.store.getState()
      const bubble = bubbles[Math.floor(Math.random() * bubbles.length)]
      if (!bubble) return
      round.press(bubble)
      round.release(bubble)
    }, 70)
    return () => {
      clearInterval(hand)
      close()
    }
  }, [round])
  return (
    <>
      <Box style={{position: 'absolute', margin: 18, width: 376, height: 640}}>
        <BubbleStage round={round} copy={copy} color={colors.blue} />
      </Box>
      <FoamScene />
    </>
  )
}
