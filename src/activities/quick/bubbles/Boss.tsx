/*
 * Shows the boss of a bubble round while the store says there is one, and passes each touch on it
 * to the round. The round decides what a jab does: it updates the store, from which the pips are
 * drawn, and its `fight` supplies the values that move the bubble. Nothing about the fight is kept
 * in these components.
 */
import {useDeferredValue} from 'react'
import {useStore} from 'zustand'
import {cssEase, type Move} from '../../../platform/flights.ts'
import {Playing} from '../../../platform/Playing.tsx'
import {useTouchLayer} from '../../../platform/touch.ts'
import {from} from '../../../platform/values.ts'
import {Box, Moving} from '../../../platform/views.tsx'
import {Text, useHantText} from '../../../text/Text.tsx'
import {Drawn} from '../../../ui/faces/Drawn.tsx'
import {useSkin} from '../../../ui/skin.ts'
import {FILL} from '../../../ui/styles.ts'
import {colors} from '../../../ui/theme.ts'
import {BOSS_SIZE, BOSS_TOP} from './BossFight.ts'
import type {BubbleRound} from './BubbleRound.ts'
import type {BubbleCopy} from './bubbleCopy.ts'
import {bossLayers} from './bubbleDrawings.ts'
import {fitFontSize} from './wordSize.ts'

type BossProps = {round: BubbleRound; copy: BubbleCopy}

/** The big one. It must be jabbed again and again. */
export function Boss({round, copy}: BossProps) {
  const on = useStore(round.store, state => state.boss)
  // Lags one render behind when the boss appears, so the update that brings it isn't held up by
  // its drawing. `on` is still checked, which removes the boss at once when it goes.
  const ready = useDeferredValue(on)
  return on && ready && <BossBubble round={round} copy={copy} />
}

function BossBubble({round, copy}: BossProps) {
  const sk = useSkin()
  const hantText = useHantText()
  const {bossWord, bossTapLabel} = copy
  // Values for `Moving`, not React state. A full dent of 1 makes the bubble 1.06 times as wide and
  // 0.88 times as tall.
  const {scale, shake, dent} = round.fight
  const fontSize = fitFontSize(bossWord, 65, 58)
  // Acts when the finger lands, not when it lifts, so quick jabs count without delay.
  const jab = useTouchLayer({
    start() {
      round.jab()
      // The last jab leaves foam, and the same finger wipes it.
      return false
    },
  })
  return (
    <Box style={{...FILL, top: `${100 * BOSS_TOP}%`, alignItems: 'center'}} untouchable>
      <Moving
        move={{
          x: shake,
          scale,
          scaleX: from([dent], flat => 1 + 0.06 * flat!),
          scaleY: from([dent], flat => 1 - 0.12 * flat!),
        }}
        style={{willChange: 'transform'}}
      >
        <Playing
          moves={PULSE}
          ref={jab}
          role="button"
          label={hantText(bossTapLabel)}
          style={{
            width: BOSS_SIZE,
            height: BOSS_SIZE,
            borderRadius: BOSS_SIZE / 2,
            alignItems: 'center',
            justifyContent: 'center',
            gap: 8,
            pointerEvents: 'auto',
          }}
        >
          <Box style={FILL}>
            <Drawn
              size={BOSS_SIZE}
              layers={bossLayers(BOSS_SIZE, sk(colors.ink), sk(colors.red))}
            />
          </Box>
          <Text
            lines={1}
            style={{
              fontSize,
              lineHeight: Math.round(1.16 * fontSize),
              fontWeight: 900,
              color: sk(colors.white),
            }}
          >
            {bossWord}
          </Text>
          <Pips round={round} />
        </Playing>
      </Moving>
    </Box>
  )
}

/**
 * Runs on an element inside the one that shakes and dents, so the two transforms add up instead of
 * replacing each other. Alternating makes a full beat 2 × 620 = 1240 ms.
 */
const PULSE: Move[] = [
  {
    frames: {transform: ['scale(1)', 'scale(1.05)']},
    duration: 620,
    easing: cssEase.inOutQuad,
    direction: 'alternate',
    iterations: Number.POSITIVE_INFINITY,
  },
]

/** One for each jab it takes. */
function Pips({round}: {round: BubbleRound}) {
  const sk = useSkin()
  const needed = useStore(round.store, state => state.tapsNeeded)
  // Selected here rather than in `BossBubble`, so a landed jab renders the pips again but not the
  // drawing. With 5 needed and 2 landed, the first two are faded ink and the other three white.
  const landed = useStore(round.store, state => state.tapsLanded)
  return (
    <Box style={{flexDirection: 'row', gap: 5}}>
      {Array.from({length: needed}, (_, i) => (
        <Box
          // biome-ignore lint/suspicious/noArrayIndexKey: they are alike
          key={i}
          style={{
            width: 10,
            height: 10,
            borderRadius: 5,
            backgroundColor: sk(i < landed ? colors.ink : colors.white),
            opacity: i < landed ? 0.35 : 1,
          }}
        />
      ))}
    </Box>
  )
}
