import {phone} from '../platform/phone.ts'

/** False when the phone refuses. */
export function copyText(text: string) {
  try {
    return phone.copyText(text)
  } catch {
    return false
  }
}
