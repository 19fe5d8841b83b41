/**
 * Where a line may not break is for the eye alone: what is spoken, searched or copied has no sign of it. So the
 * word joiners of a text become styles here, which hold it together just as well.
 */
import {createElement, Fragment, type ReactNode} from 'react'
import {
  BREAK,
  CLOSING,
  IDEOGRAPH_OR_KANA,
  JOINER,
  LETTER,
  NO_BREAK_SPACE,
  OPENING,
  STOPS,
} from './characters.ts'
import {remember} from './remember.ts'
import {joinShortWords} from './words.ts'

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
/** A style holds letters together, but not what stands beside a mark, an emoji or a space. */
const besideMark = (glue: string) =>
  `(?<=[^${LETTER}${AFTER_ANY}])${glue}(?=[^${BEFORE_ANY}])|(?<=.)${glue}(?=[^${LETTER}${BEFORE_ANY}])`
const MARK_GAP = new RegExp(besideMark(''), 'gu')
/** An offered break comes with the letter before it. */
const SIGNS = new RegExp(`([${LETTER}]?${BREAK})|^${JOINER}|${JOINER}$|${besideMark(JOINER)}`, 'su')
const LAST_LETTER = new RegExp(`[${LETTER}]$`)
const HELD_SPACE = new RegExp(`[ ${NO_BREAK_SPACE}]${JOINER}`, 'g')
const GLUE = new RegExp(`[${JOINER}${BREAK}]`)

/** Lines break as if the signs were there. */
export const showGlue = remember((text: string) => showSigns(offerBreaks(text)))

/** Nowhere does a line break. */
export const showHeld = remember((text: string) => showSigns(joinMarks(text)))

/** For letters that hold together: the rest of their gaps. */
export const joinMarks = (text: string) => text.replace(MARK_GAP, JOINER)

/** Lets lines of Chinese and Japanese end behind words. */
const offerBreaks = (text: string) => joinShortWords(text.split(WORD_GAP)).join(BREAK)

/** Lets a line end behind the text. */
export const offerEnd = (text: string) => text.replace(LAST_LETTER, `$&${BREAK}`)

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
