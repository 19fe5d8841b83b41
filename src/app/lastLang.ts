import type {Lang} from '../copy/language.ts'

let last: Lang | undefined

/** Remembers the app's language for the card that shows after a crash. */
export const rememberLang = (lang: Lang) => {
  last = lang
}
export const lastLang = () => last
