import {isBlank} from '../text/isBlank.ts'

/** Every run of white space, line breaks too, becomes one space; none at the ends. Empty when there is nothing to see. */
export const toOneLine = (text: string) => (isBlank(text) ? '' : text.replace(/\s+/g, ' ').trim())
