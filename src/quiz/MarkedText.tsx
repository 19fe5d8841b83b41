import {TextView} from '../platform/views.tsx'
import {keepLineEnds, keepWholeWords} from '../text/lines.ts'
import {showGlue} from '../text/showGlue.ts'
import {Text, type TextProps, useHantText} from '../text/Text.tsx'
import {splitMark} from './splitMark.ts'

type MarkedTextProps = Omit<TextProps, 'children'> & {
  children: string
  marks?: string[]
  /** Of the marker. */
  marker: string
}

/** A text with a phrase in it gone over with a marker. */
export function MarkedText({children, marks = [], marker, ...props}: MarkedTextProps) {
  const hantText = useHantText()
  // Converted and glued as a whole: the phrase may end in the middle of a word.
  const text = keepWholeWords(keepLineEnds(hantText(children)))
  const [before, marked, after] = splitMark(text, marks.map(hantText))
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
