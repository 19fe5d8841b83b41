/**
 * Where a line may not break is for the eye alone: what is spoken, searched or copied has no sign of it. So the
 * word joiners of a text become styles here, which hold it together just as well.
 */
import {createElement, Fragment, type ReactNode} from 'react'
import {BREAK, CLOSING, JOINER, NO_BREAK_SPACE, OPENING, STOPS} from './characters.ts'
import {remember} from './remember.ts'
import {LEAST_LINE} from './words.ts'

// Plain ranges: the browser takes long to learn the classes that Unicode has for them.
const IDEOGRAPH_OR_KANA = '\\u3005-\\u3007\\u3041-\\u309F\\u30A1-\\u30FA\\u30FC-\\u9FFF'
/** Lines break apart none of these by themselves: all texts are set so. */
const LETTER = `0-9A-Za-z\\u00C0-\\u024F\\u0300-\\u036F\\uAC00-\\uD7A3${IDEOGRAPH_OR_KANA}`
const AFTER_ANY = `${OPENING}${NO_BREAK_SPACE}`
const BEFORE_ANY = `${CLOSING}${STOPS}：…,.;:?!)\\]% ${NO_BREAK_SPACE}`

/** Where no line would break anyway. */
const IDLE = new RegExp(
  `(?<=[${OPENING}])${JOINER}|${JOINER}(?=[${BEFORE_ANY}])|(?<=[${LETTER}])${JOINER}(?=[${LETTER}])`,
  'gu',
)
/** Between two words that no space parts. */
const WORD_GAP = new RegExp(
  `(?<=[${IDEOGRAPH_OR_KANA}])(?=[${LETTER}])|(?<=[${LETTER}])(?=[${IDEOGRAPH_OR_KANA}])`,
  'u',
)
const TO_LAST_MARK = new RegExp(`^.*[^${LETTER}${JOINER}]`, 'su')
const FROM_FIRST_MARK = new RegExp(`[^${LETTER}${JOINER}].*`, 'su')
/** A style holds letters together, but not what stands beside a mark, an emoji or a space. */
const besideMark = (glue: string) =>
  `(?<=[^${LETTER}${AFTER_ANY}])${glue}(?=[^${BEFORE_ANY}])|(?<=.)${glue}(?=[^${LETTER}${BEFORE_ANY}])`
const MARK_GAP = new RegExp(besideMark(''), 'gu')
/** An offered break comes with the letter before it. */
const SIGNS = new RegExp(`([${LETTER}]?${BREAK})|^${JOINER}|${JOINER}$|${besideMark(JOINER)}`, 'su')
const HELD_SPACE = new RegExp(`[ ${NO_BREAK_SPACE}]${JOINER}`, 'g')
const GLUE = new RegExp(`[${JOINER}${BREAK}]`)

/** Lines break as if the signs were there. */
export const showGlue = remember((text: string) => showSigns(offerBreaks(text)))

/** Nowhere does a line break. */
export const showHeld = remember((text: string) => showSigns(joinMarks(text)))

/** For letters that hold together: the rest of their gaps. */
export const joinMarks = (text: string) => text.replace(MARK_GAP, JOINER)

/** Where words of Chinese and Japanese end. One place in every few characters is enough: no line is so short. */
function offerBreaks(text: string) {
  let line = ''
  return text
    .split(WORD_GAP)
    .map((word, i) => {
      const letters = (line + word.replace(FROM_FIRST_MARK, '')).replaceAll(JOINER, '')
      const breaks = i > 0 && letters.length > LEAST_LINE
      line = (breaks ? word : line + word).replace(TO_LAST_MARK, '')
      return breaks ? BREAK + word : word
    })
    .join('')
}

function showSigns(text: string): ReactNode {
  if (!GLUE.test(text)) return text
  const shown = text
    .replace(/\u2060+/g, JOINER)
    .replace(IDLE, '')
    .replace(HELD_SPACE, NO_BREAK_SPACE)
  if (!GLUE.test(shown)) return shown
  const parts = shown.split(SIGNS)
  return createElement(Fragment, null, ...parts.map((part, i) => (i % 2 ? showSign(part) : part)))
}

function showSign(offer?: string) {
  if (!offer) return createElement('span', {className: 'joiner'})
  const letter = offer.replace(BREAK, '')
  return createElement('span', {className: letter ? 'end' : 'break'}, letter || undefined)
}
