/**
 * Copy is written in Simplified Chinese only; Traditional Chinese is made from it when it is shown. A test names words
 * that would come out wrong: use others instead. After adding a text with rare characters, run `npm run fonts`.
 */
import {cached} from './cached.ts'
import {HANT_ST, HANT_STYLE, HANT_TW} from './hantCharacters.ts'
import {type HantConverter, makeHantConverter} from './hantConverter.ts'
import {HANT_OVERRIDES, HANT_WHOLE} from './hantPhrases.ts'

const IDEOGRAPH = /[\u3400-\u9FFF\uF900-\uFAFF]/
/** Stands for a value while the text around it is converted, as no table changes this character. */
const VALUE = '\uE000'
const CHARACTERS = {st: HANT_ST, tw: HANT_TW, style: HANT_STYLE}

let all: HantConverter | undefined
let chars: HantConverter | undefined
let active = false

const convertOnce = cached(text => {
  all ??= makeHantConverter({whole: HANT_WHOLE, overrides: HANT_OVERRIDES, ...CHARACTERS})
  return all(text)
})

export const toHant = (text: string) => (IDEOGRAPH.test(text) ? convertOnce(text) : text)

/** Converts character by character, for titles whose wording must stay, such as those of songs. */
export function toHantChars(text: string) {
  if (!IDEOGRAPH.test(text)) return text
  chars ??= makeHantConverter({whole: {}, overrides: {}, ...CHARACTERS})
  return chars(text)
}

/** Converts a text around a value that stays as it is, such as the user's own words. */
export const hantAround = (
  convert: (text: string) => string,
  template: (value: string) => string,
  value: string,
) => convert(template(VALUE)).replace(VALUE, () => value)

/** Converts a text around a title that keeps its wording. */
export const toHantAround = (template: (title: string) => string, title: string) =>
  hantAround(toHant, template, toHantChars(title))

/** The root calls this on every render, before its children render. */
export function rememberHant(hant: boolean) {
  active = hant
}

export const lastHantActive = () => active

/** For texts made outside views: toasts, messages to share, labels, and measuring. */
export const hantIfActive = (text: string) => (active ? toHant(text) : text)
