import {useState} from 'react'
import {type Fit, fitFont} from './fit.ts'
import {Text, type TextProps, useTextStyle} from './Text.tsx'

type FitTextProps = Omit<TextProps, 'children' | 'onLayout'> & {
  children: string
  /** The least size, as a part of its own. */
  minScale: number
  /** The room there is; without it the text spans its container and measures itself. */
  width?: number
  height?: number
  /** A width to go by until the text has been measured. */
  guess?: number
  /** The texts that stand beside it, itself among them: all of them get the size at which each fits. */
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
