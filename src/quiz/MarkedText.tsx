import {TextView} from '../platform/views.tsx'
import {CJK} from '../text/characters.ts'
import {keepWords} from '../text/glue.ts'
import {keepLineEnds, keepWholeWords} from '../text/lines.ts'
import {showGlue} from '../text/showGlue.ts'
import {Text, type TextProps, useHantText} from '../text/Text.tsx'
import {splitMark} from './splitMark.ts'

/** Whether a phrase is Chinese or Japanese, and fits on any line. */
const isShort = (phrase: string) => CJK.test(phrase) && phrase.length <= 8

type MarkedTextProps = Omit<TextProps, 'children'> & {
  children: string
  marks?: string[]
  /** Colour of the marker. */
  marker: string
}

/** A text with one phrase highlighted by a marker. */
export function MarkedText({children, marks = [], marker, ...props}: MarkedTextProps) {
  const hantText = useHantText()
  const phrases = marks.map(hantText)
  // The text is converted and kept from breaking as a whole, as the phrase may end in the middle of a word.
  const text = keepWords(hantText(children), phrases.filter(isShort))
  const [before, marked, after] = splitMark(keepWholeWords(keepLineEnds(text)), phrases)
  return (
    <Text {...props} tail={0} noHant>
      {before}
      {marked && (
        <TextView within style={{backgroundColor: marker}}>
          {showGlue(marked)}
        </TextView>
      )}
      {after}
    </Text>
  )
}
