import {useState} from 'react'
import {type Fit, fitFont} from './fit.ts'
import {Text, type TextProps, useTextStyle} from './Text.tsx'

type FitTextProps = Omit<TextProps, 'children' | 'onLayout'> & {
  children: string
  /** The smallest size allowed, as a share of the text's own. */
  minScale: number
  /** The width available. Without it, the text fills its container and measures itself. */
  width?: number
  height?: number
  /** The width to use until the text has been measured. */
  guess?: number
  /** All texts of a group, including this one. They all get the size at which each of them fits. */
  among?: readonly string[]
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
  among = [children],
  ...props
}: FitTextProps) {
  const style = useTextStyle({type, weight, color, style: given}) ?? {}
  const [measured, setMeasured] = useState<number>()
  const room = width ?? measured ?? guess
  const fontSize = numberOr(14, style.fontSize)
  const fitOf = (text: string, width: number) =>
    fitFont(text, {
      width: width - paddingOf(style) - 0.5,
      height,
      fontSize,
      lineHeight: style.lineHeight,
      letterSpacing: numberOr(0, style.letterSpacing),
      fontWeight: style.fontWeight,
      minFontSize: fontSize * minScale,
      lines,
    })
  const fits = room === undefined ? [] : among.map(text => fitOf(text, room))
  const fit = fits.reduce((least, fit) => (sizeOf(fit) < sizeOf(least) ? fit : least), null)
  const stretch = width === undefined ? {alignSelf: 'stretch'} : undefined
  return (
    <Text
      {...props}
      lines={lines}
      style={{...style, ...stretch, ...fit}}
      onLayout={width === undefined ? layout => setMeasured(layout.width) : undefined}
    >
      {children}
    </Text>
  )
}

const sizeOf = (fit: Fit | null) => fit?.fontSize ?? Number.POSITIVE_INFINITY

const numberOr = (other: number, value: unknown) => (typeof value === 'number' ? value : other)

const paddingOf = ({padding, paddingInline, paddingLeft, paddingRight}: TextProps['style'] & {}) =>
  numberOr(0, paddingLeft ?? paddingInline ?? padding) +
  numberOr(0, paddingRight ?? paddingInline ?? padding)
