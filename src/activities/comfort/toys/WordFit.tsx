import {Box} from '../../../platform/views.tsx'
import {textWidth} from '../../../text/fit.ts'
import {Text, useHantText} from '../../../text/Text.tsx'
import {colors} from '../../../theme/theme.ts'
import {CENTRED} from '../../../ui/styles.ts'
import {BIG_WEIGHT} from '../comfortLine.ts'
import {splitWord} from './toyWords.ts'

const LEADING = 1.12

type WordFitProps = {
  text: string
  width: number
  height: number
  /** The largest font size, and the smallest. */
  size: number
  minSize: number
  /** Width of the widest word that stays on one line, in width units. */
  oneLineUnits: number
}

/** A short word on a small thing, on one line or two. */
export function WordFit({text, width, height, size, minSize, oneLineUnits}: WordFitProps) {
  const lines = splitWord(useHantText()(text), oneLineUnits)
  const widest = Math.max(1, ...lines.map(line => textWidth(line, size, BIG_WEIGHT)))
  const fitting = Math.min(size, (size * width * 0.92) / widest, height / (lines.length * LEADING))
  const fontSize = Math.max(minSize, fitting)
  return (
    <Box untouchable style={{width, height, ...CENTRED}}>
      <Text
        noHant
        style={{
          fontSize,
          lineHeight: fontSize * LEADING,
          fontWeight: BIG_WEIGHT,
          color: colors.ink,
          textAlign: 'center',
          whiteSpace: 'pre',
        }}
      >
        {lines.join('\n')}
      </Text>
    </Box>
  )
}
