import {CJK} from '../../text/characters.ts'
import {FitText} from '../../text/FitText.tsx'
import type {TypeRampStep} from '../../text/fit.ts'
import {Text} from '../../text/Text.tsx'
import {colors} from '../../theme/theme.ts'
import {BIG_WEIGHT, setShrug, shrugSeparator} from './comfortLine.ts'

type ShrugLineProps = {line: string; width: number; ramp: readonly TypeRampStep[]}

/** A few words, in the largest type that fits. */
export function ShrugLine({line, width, ramp}: ShrugLineProps) {
  const look = {
    fontWeight: BIG_WEIGHT,
    textAlign: 'center',
    textWrap: 'balance',
    color: colors.ink,
  } as const
  const separator = shrugSeparator(line)
  if (separator) {
    const {text, type} = setShrug(line, separator, width, ramp)
    return (
      <Text tail={0} style={{...look, fontSize: type.fontSize, lineHeight: type.lineHeight}}>
        {text}
      </Text>
    )
  }
  const {fontSize, lineHeight} = ramp[0]!
  return (
    <FitText
      lines={3}
      minScale={0.5}
      width={width}
      tail={CJK.test(line) ? 2 : 0}
      style={{...look, fontSize, lineHeight}}
    >
      {line}
    </FitText>
  )
}
