import type {Lang} from '../copy/language.ts'

let last: Lang | undefined

/** The crash card speaks the language that the app spoke last. */
export const rememberLang = (lang: Lang) => {
  last = lang
}
export const lastLang = () => last
