import {WIDE} from './characters.ts'
import {hantIfActive} from './hant.ts'

/** Length of a text as shown, where a wide character counts 2 and any other 1. */
export function widthUnits(text: string) {
  let units = 0
  for (const char of hantIfActive(text)) units += WIDE.test(char) ? 2 : 1
  return units
}
