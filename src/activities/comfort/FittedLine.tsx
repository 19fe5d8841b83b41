import {useState} from 'react'
import type {Lang} from '../../copy/language.ts'
import {useLang} from '../../copy/useCopy.ts'
import {Box, type TextStyle} from '../../platform/views.tsx'
import type {Size} from '../../services/points.ts'
import {fitTypeIn, type TypeRampStep} from '../../text/fit.ts'
import {Text} from '../../text/Text.tsx'
import {BIG_WEIGHT, bigLine, hasRoomForWords, perLineOf} from './comfortLine.ts'

type FittedLineProps = {line: string; ramp: readonly TypeRampStep[]; style?: TextStyle}

/** A line in the largest type in which all of it fits the space that its parent leaves. */
export function FittedLine({line, ramp, style}: FittedLineProps) {
  const lang = useLang()
  const {type, perLine, probeKey, onBoxLayout, onLineLayout} = useFittedLine(line, ramp, lang)
  return (
    <Box
      testId="line"
      onLayout={onBoxLayout}
      style={{flex: 1, alignSelf: 'stretch', justifyContent: 'center'}}
    >
      <Text
        key={probeKey}
        tail={0}
        style={{...type, fontWeight: BIG_WEIGHT, textWrap: 'balance', ...style}}
        onLayout={onLineLayout}
      >
        {bigLine(line, lang, perLine)}
      </Text>
    </Box>
  )
}

/** Estimates the type size first, then measures the drawn text, and takes smaller type until it fits. */
function useFittedLine(line: string, ramp: readonly TypeRampStep[], lang: Lang) {
  const [box, setBox] = useState<Size>()
  const [pushed, setPushed] = useState<{line: string; box: Size; by: number}>()
  const by = pushed && pushed.line === line && pushed.box === box ? pushed.by : 0
  const last = ramp.length - 1
  const step = Math.min(last, firstStep(line, ramp, lang, box) + by)
  const {fontSize, lineHeight} = ramp[step]!
  return {
    type: {fontSize, lineHeight},
    perLine: box && perLineOf(fontSize, box.width),
    /** A new key mounts the text again, and so gets it measured again. */
    probeKey: `${line}|${step}|${box?.width}|${box?.height}`,
    onBoxLayout({width, height}: Size) {
      const same = box && Math.abs(width - box.width) < 1 && Math.abs(height - box.height) < 1
      if (!same) setBox({width, height})
    },
    onLineLayout({height}: Size) {
      if (box && height > box.height + 1 && step < last) setPushed({line, box, by: by + 1})
    },
  }
}

function firstStep(line: string, ramp: readonly TypeRampStep[], lang: Lang, box?: Size) {
  const {fontSize} = fitTypeIn(line, ramp, box)
  const first = ramp.findIndex(step => step.fontSize === fontSize)
  if (!box) return first
  const roomy = ramp.findIndex(step => hasRoomForWords(line, lang, step.fontSize, box.width))
  return roomy < 0 ? ramp.length - 1 : Math.max(first, roomy)
}
