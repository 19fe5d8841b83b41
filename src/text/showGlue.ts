/**
 * Where a line may not break is for the eye alone: what is spoken, searched or copied has no sign of it. So the
 * word joiners of a text become styles here, which hold it together just as well.
 */
import {createElement, Fragment, type ReactNode} from 'react'
import {BREAK, CLOSING, HANGUL, JOINER, NO_BREAK_SPACE, OPENING, STOPS} from './characters.ts'
import {remember} from './remember.ts'

// Plain ranges: the browser takes long to learn the classes that Unicode has for them.
/** Letters that only break apart where there is no other way: Latin ones, digits and Hangul. */
const FIRM = '0-9A-Za-z\\u00C0-\\u024F\\uAC00-\\uD7A3'
/** With the ideographs, the kana and the accents. */
const LETTER = `${FIRM}\\u0300-\\u036F\\u3005-\\u3007\\u3041-\\u309F\\u30A1-\\u30FA\\u30FC-\\u9FFF`
const AFTER_ANY = `${OPENING}${NO_BREAK_SPACE}`
const BEFORE_ANY = `${CLOSING}${STOPS}：…,.;:?!)\\]% ${NO_BREAK_SPACE}`

/** Where no line would break anyway. */
const IDLE = new RegExp(
  `(?<=[${OPENING}])${JOINER}|${JOINER}(?=[${BEFORE_ANY}])|(?<=[${FIRM}])${JOINER}(?=[${FIRM}])`,
  'gu',
)
/** A style holds letters together, but not what stands beside a mark, an emoji or a space. */
const besideMark = (glue: string) =>
  `(?<=[^${LETTER}${AFTER_ANY}])${glue}(?=[^${BEFORE_ANY}])|(?<=.)${glue}(?=[^${LETTER}${BEFORE_ANY}])`
const MARK_GAP = new RegExp(besideMark(''), 'gu')
/** Not part of an emoji or of an accented letter. */
const SINGLE = '[^\\u0300-\\u036F\\u200D\\uFE0F\\u{1F000}-\\u{10FFFF}]'
/** A space that holds comes with the letter before it: some screen readers pass over one that stands alone. */
const SIGNS = new RegExp(
  `(${BREAK}|${SINGLE}? ${JOINER})|^${JOINER}|${JOINER}$|${besideMark(JOINER)}`,
  'su',
)
const HELD = new RegExp(`((?:.${JOINER})+)`, 'su')
const GLUE = new RegExp(`[${JOINER}${BREAK}]`)

/** Lines break as if the signs were there, and Korean ones between words alone. */
export const showGlue = remember((text: string): ReactNode => {
  const shown = GLUE.test(text) ? showSigns(text) : text
  return HANGUL.test(text) ? createElement('span', {className: 'held'}, shown) : shown
})

function showSigns(text: string) {
  const parts = text
    .replace(/\u2060+/g, JOINER)
    .replace(IDLE, '')
    .replaceAll(NO_BREAK_SPACE + JOINER, ` ${JOINER}`)
    .split(SIGNS)
  return createElement(Fragment, null, ...parts.flatMap(showPart))
}

const showPart = (part: string | undefined, i: number) =>
  i % 2 ? showSign(part) : part!.split(HELD).map(showRun)

function showSign(sign?: string) {
  if (sign === BREAK) return createElement('span', {className: 'break'})
  return sign
    ? createElement('span', {className: 'space'}, sign.replace(JOINER, ''))
    : createElement('span', {className: 'joiner'})
}

/** A span holds the gap behind each of its letters. */
const showRun = (run: string, i: number) =>
  i % 2 ? createElement('span', {className: 'held'}, run.replaceAll(JOINER, '')) : run

/** For a span that holds letters together: the rest of its gaps. */
export const joinMarks = (text: string) => text.replace(MARK_GAP, JOINER)
