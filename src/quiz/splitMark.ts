import {JOINER, NO_BREAK_SPACE} from '../text/characters.ts'

/**
 * Parts a text round the first of the marks that lies in it. The text may be glued against line breaks; its mark
 * isn't.
 */
export function splitMark(
  text: string,
  marks: string[],
): [before: string, marked: string, after: string] {
  for (const mark of marks) {
    const found = patternOf(mark).exec(text)
    if (!found) continue
    const end = found.index + found[0].length
    return [text.slice(0, found.index), found[0], text.slice(end)]
  }
  return [text, '', '']
}

const patternOf = (mark: string) =>
  new RegExp(
    [...mark]
      .map(char =>
        char === ' ' ? `[ ${NO_BREAK_SPACE}]` : char.replace(/[\\^$.*+?()[\]{}|]/, '\\$&'),
      )
      .join(`${JOINER}?`),
    'u',
  )
