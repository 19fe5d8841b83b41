/** Pressing and writing as the user does, in any language. */
import type {PhonePage} from './phone.ts'

/** However its letters are glued for the line. */
const glued = (text: string) =>
  new RegExp(
    Array.from(text.replace(/\s|🧱/gu, ''), char => char.replace(/\W/, '\\$&')).join(
      '[\\s\u2060]*',
    ),
  )

export const button = (phone: PhonePage, text: string) =>
  phone.getByRole('button', {name: glued(text)}).last()

/** Storing takes real time. So the button is waited for, and it isn't the second tap of a double one. */
export async function press(phone: PhonePage, text: string) {
  await button(phone, text).waitFor()
  await phone.pass(400)
  await button(phone, text).tap()
  await phone.pass(600)
}

export async function write(phone: PhonePage, text: string) {
  await phone.getByRole('textbox').tap()
  await phone.keyboard.insertText(text)
  await phone.pass(100)
}
