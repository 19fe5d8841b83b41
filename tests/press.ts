/** Pressing and writing as the user does, in any language. */
import type {Page} from 'playwright-core'
import {PAUSE, type PhonePage} from './phone.ts'

/** Finds a text of the copy in a button's name, which has no word joiners, and may have other spaces. */
const wordsOf = (text: string) =>
  new RegExp(
    text
      .replace(/\u2060|🧱/gu, '')
      .trim()
      .replace(/[\\^$.*+?()[\]{}|]/g, '\\$&')
      .replace(/\s+/g, '\\s+'),
  )

export const button = (phone: Page, text: string) =>
  phone.getByRole('button', {name: wordsOf(text)}).last()

/** Waits for the button first, which may appear after a moment: storing takes real time, too. */
export async function press(phone: PhonePage, text: string) {
  const wanted = button(phone, text)
  const isReady = async () => (await wanted.isVisible()) && (await wanted.isEnabled())
  for (let i = 0; i < 100 && !(await isReady()); i++) await phone.pass(50)
  await phone.pass(PAUSE)
  await wanted.tap()
  await phone.pass(50)
}

/** Presses the phone's own back button. */
export async function goBack(phone: PhonePage) {
  await phone.keyboard.press('Escape')
  await phone.pass(PAUSE)
}

/** Presses a button for something that can't be undone. It must have been in sight for longer than others. */
export async function pressForGood(phone: PhonePage, text: string) {
  await phone.pass(200)
  await press(phone, text)
}

export async function write(phone: PhonePage, text: string) {
  await phone.pass(PAUSE)
  await phone.getByRole('textbox').tap()
  await phone.keyboard.press('End') // a second tap within a moment selects a word, which the text would replace
  await phone.keyboard.insertText(text)
  await phone.pass(100)
}
