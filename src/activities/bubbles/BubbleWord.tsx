import type {TextStyle} from '../../platform/views.tsx'
import {Text} from '../../text/Text.tsx'
import type {Bubble} from './makeBubble.ts'

/** The angry word on a bubble. */
export function BubbleWord({bubble, style}: {bubble: Bubble; style?: TextStyle}) {
  const {word, fontSize} = bubble
  return (
    <Text
      type="cardTitle"
      lines={1}
      style={{fontSize, lineHeight: Math.round(1.16 * fontSize), ...style}}
    >
      {word}
    </Text>
  )
}
