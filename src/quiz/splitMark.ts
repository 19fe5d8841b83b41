import {JOINER, NO_BREAK_SPACE} from '../text/characters.ts'

/**
 * Splits a text around the first of the marks that it contains. The text may have invisible characters that prevent
 * line breaks; the marks have none.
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
