import {useState} from 'react'
import {fitFont} from './fit.ts'
import {keepWholeWords} from './jaPhrases.ts'
import {Text, type TextProps, useTextStyle} from './Text.tsx'

type FitTextProps = Omit<TextProps, 'children'> & {
  children: string
  /** The least size, as a part of its own. */
  minScale: number
  /** The room there is; without it the text spans its container and measures itself. */
  width?: number
  height?: number
  /** A width to go by until the text has been measured. */
  guess?: number
}

/** A text that shrinks until it fits. */
export function FitText({
  children,
  type,
  weight,
  color,
  style: given,
  lines = 1,
  minScale,
  width,
  height,
  guess,
  onLayout,
  ...props
}: FitTextProps) {
  // Whole words, as `Text` will draw them.
  const text = lines > 1 ? keepWholeWords(children) : children
  const style = useTextStyle({type, weight, color, style: given}) ?? {}
  const [measured, setMeasured] = useState<number>()
  const room = width ?? measured ?? guess
  const fontSize = numberOr(14, style.fontSize)
  const fit =
    room === undefined
      ? null
      : fitFont(text, {
          width: room - paddingOf(style) - 0.5,
          height,
          fontSize,
          lineHeight: style.lineHeight,
          letterSpacing: numberOr(0, style.letterSpacing),
          fontWeight: style.fontWeight,
          minFontSize: fontSize * minScale,
          lines,
        })
  const stretch = width === undefined ? {alignSelf: 'stretch'} : undefined
  return (
    <Text
      {...props}
      lines={lines}
      style={{...style, ...stretch, ...fit}}
      onLayout={
        width === undefined
          ? layout => {
              setMeasured(layout.width)
              onLayout?.(layout)
            }
          : onLayout
      }
    >
      {text}
    </Text>
  )
}

const numberOr = (other: number, value: unknown) => (typeof value === 'number' ? value : other)

const paddingOf = ({padding, paddingInline, paddingLeft, paddingRight}: TextProps['style'] & {}) =>
  numberOr(0, paddingLeft ?? paddingInline ?? padding) +
  numberOr(0, paddingRight ?? paddingInline ?? padding)
