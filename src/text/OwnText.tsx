import {type TextStyle, TextView, type TextViewProps} from '../platform/views.tsx'
import {HANGUL} from './characters.ts'
import {type TextLook, useTextStyle} from './Text.tsx'

type OwnTextProps = TextLook &
  Pick<TextViewProps, 'lines' | 'selectable' | 'ref' | 'hidden' | 'within'> & {children: string}

/** Korean breaks between words, also while it is written. */
export const wordBreakOf = (text: string): TextStyle['wordBreak'] =>
  HANGUL.test(text) ? 'keep-all' : 'normal'

/**
 * What the user wrote, letter for letter: never converted, and without the invisible marks that `Text` puts between
 * words, so that a selected piece copies as it was typed.
 */
export function OwnText({type, weight, color, style, children, ...props}: OwnTextProps) {
  const look = useTextStyle({type, weight, color, style})
  return (
    <TextView
      {...props}
      style={{
        ...look,
        textWrap: 'pretty',
        wordBreak: wordBreakOf(children),
      }}
    >
      {children}
    </TextView>
  )
}
