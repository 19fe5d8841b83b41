/** Pressing and writing as the user does, in any language. */
import {PAUSE, type PhonePage} from './phone.ts'

/** Words of the copy as a button has them: unglued, and in capitals only where those are. */
const wordsOf = (text: string) =>
  new RegExp(
    text
      .replace(/\u2060|🧱/gu, '')
      .trim()
      .replace(/[\\^$.*+?()[\]{}|]/g, '\\$&')
      .replace(/\s+/g, '\\s+'),
  )

export const button = (phone: PhonePage, text: string) =>
  phone.getByRole('button', {name: wordsOf(text)}).last()

/** Storing takes real time, so the button is waited for. */
export async function press(phone: PhonePage, text: string) {
  await button(phone, text).waitFor()
  await phone.pass(PAUSE)
  await button(phone, text).tap()
  await phone.pass(PAUSE)
}

/** By the phone's own button. */
export async function goBack(phone: PhonePage) {
  await phone.keyboard.press('Escape')
  await phone.pass(PAUSE)
}

export async function write(phone: PhonePage, text: string) {
  await phone.getByRole('textbox').tap()
  await phone.keyboard.insertText(text)
  await phone.pass(100)
}
