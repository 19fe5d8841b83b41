import {type ReactNode, useState} from 'react'
import {cssEase, type Move} from '../../platform/flights.ts'
import type {Layout} from '../../platform/layout.ts'
import {Playing} from '../../platform/Playing.tsx'
import {Sheet} from '../../platform/Sheet.tsx'
import {type Style, Touchable} from '../../platform/views.tsx'
import {type Skin, SkinProvider, toneOf} from '../../theme/skin.ts'
import {FILL, inkWash, softCard} from '../../ui/styles.ts'

const MARGIN = 16

type WriteCardProps = {
  sk: Skin
  top: number
  /** What screen readers call the area beside the card, where a tap cancels. */
  cancel: string
  onCancel: () => void
  /** While the user types, a tap beside the card only puts the keyboard away. */
  typing?: boolean
  onLayout?: (layout: Layout) => void
  style?: Style
  children: ReactNode
}

/** A card over a game, which shows dimly behind it. It slides into place. */
export function WriteCard({
  sk,
  top,
  cancel,
  onCancel,
  typing = false,
  onLayout,
  style,
  children,
}: WriteCardProps) {
  const [height, setHeight] = useState(0)
  return (
    <Sheet onClose={onCancel}>
      <SkinProvider value={sk}>
        <Touchable
          // Replaced at each change, which ends a press: someone who taps where the card or the keyboard was a moment
          // ago doesn't mean to leave.
          key={`${typing} ${height}`}
          accessibilityLabel={cancel}
          onPress={typing ? leaveField : onCancel}
          style={{...FILL, backgroundColor: inkWash(toneOf(sk), 0.3)}}
        />
        <Playing
          moves={SLIDE}
          onLayout={layout => {
            setHeight(layout.height)
            onLayout?.(layout)
          }}
          style={{
            ...softCard(sk, 26),
            alignSelf: 'center',
            width: `calc(100% - ${2 * MARGIN}px)`,
            maxWidth: 560,
            marginTop: top,
            padding: 18,
            gap: 12,
            ...style,
          }}
        >
          {children}
        </Playing>
      </SkinProvider>
    </Sheet>
  )
}

const leaveField = () => (document.activeElement as HTMLElement | null)?.blur()

const SLIDE: Move[] = [
  {
    frames: {transform: ['translateY(-14px)', 'none']},
    duration: 220,
    easing: cssEase.outCubic,
    fill: 'none',
  },
]
