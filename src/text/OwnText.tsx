import {TextView, type TextViewProps} from '../platform/views.tsx'
import {CJK, HANGUL, JOINER} from './characters.ts'
import {keepWholeWords} from './lines.ts'
import {remember} from './remember.ts'
import {showGlue} from './showGlue.ts'
import {type TextLook, useTextStyle} from './Text.tsx'

type OwnTextProps = TextLook &
  Pick<TextViewProps, 'lines' | 'selectable' | 'ref' | 'hidden' | 'within'> & {children: string}

let words: Intl.Segmenter | undefined

/** Whatever the user writes about, the browser knows most of its words. */
const keepOwnWords = remember((text: string) => {
  if (!CJK.test(text) || HANGUL.test(text)) return text
  words ??= new Intl.Segmenter(undefined, {granularity: 'word'})
  const held = Array.from(words.segment(text), ({segment}) =>
    CJK.test(segment) ? [...segment].join(JOINER) : segment,
  )
  return keepWholeWords(held.join(''))
})

/** What the user wrote, letter for letter: never converted, and a selected piece copies as it was typed. */
export function OwnText({type, weight, color, style, children, ...props}: OwnTextProps) {
  const look = useTextStyle({type, weight, color, style})
  return (
    <TextView {...props} style={{...look, textWrap: 'pretty'}}>
      {showGlue(keepOwnWords(children))}
    </TextView>
  )
}
