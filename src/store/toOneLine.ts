import {isBlank} from '../text/isBlank.ts'

/** Turns white space, line breaks included, into single spaces, and trims the ends. Empty when nothing is visible. */
export const toOneLine = (text: string) => (isBlank(text) ? '' : text.replace(/\s+/g, ' ').trim())
