/*
 * Shows the word of a bubble on one line, in the size that the bubble brings with it.
 */
import type {TextStyle} from '../../../platform/views.tsx'
import {Text} from '../../../text/Text.tsx'
import {useSkin} from '../../../ui/skin.ts'
import {colors, typeRamp} from '../../../ui/theme.ts'
import type {Bubble} from './makeBubble.ts'

/** What a bubble is angry about. */
export function BubbleWord({bubble, style}: {bubble: Bubble; style?: TextStyle}) {
  // This size replaces that of the type ramp; 20 gives a line height of 23.
  const {word, fontSize} = bubble
  return (
    <Text
      lines={1}
      style={{
        ...typeRamp.cardTitle,
        fontSize,
        lineHeight: Math.round(1.16 * fontSize),
        color: useSkin()(colors.ink),
        ...style,
      }}
    >
      {word}
    </Text>
  )
}
