import {fingers} from './fingers.ts'
import {PAUSE, type PhonePage, tap, waitForHome} from './phone.ts'

/** Plays a round from home to home: begins furious at 87, smashes something, and ends at 21. */
export async function playRound(phone: PhonePage) {
  await playToAfter(phone)
  await rate(phone, 21)
  await phone.getByText('87 → 21').waitFor()
  await phone.pass(1400) // the landing moment plays
  await tap(phone, 'I’m good now')
  await phone.getByText('That passed.').waitFor()
}

/** Plays from home until the app asks how angry the user still is. */
export async function playToAfter(phone: PhonePage) {
  await waitForHome(phone)
  await tap(phone, 'I’m about to crash out')
  await playFromMeter(phone)
}

/** The same, from the first meter on. */
export async function playFromMeter(phone: PhonePage) {
  await rate(phone, 87)
  await tap(phone, 'Let it out')
  await playSmash(phone)
  await phone.pass(1100) // the stamp moment plays
}

/** Hangs up a line in the smash room, and ends the toy after half a minute. */
export async function playSmash(phone: PhonePage) {
  await tap(phone, 'Smash Room')
  const submit = phone.getByText('Smash this one')
  const start = phone.getByText('Start', {exact: true}) // once there is a pile
  await submit.or(start).waitFor()
  if (await submit.isVisible()) {
    await tap(phone, 'That tone of voice')
    await tap(phone, 'Smash this one')
  } else await tap(phone, 'Start')
  await phone.getByText('That’s enough').waitFor()
  await phone.pass(30_000)
  await tap(phone, 'That’s enough')
}

/** Drags the meter to this level and lets go. */
export async function rate(phone: PhonePage, level: number) {
  await phone.pass(PAUSE)
  const {x, y, width, height} = (await phone.getByRole('slider').boundingBox())!
  const touch = await fingers(phone)
  const placeOf = (level: number) => x + 24 + ((width - 48) * level) / 100
  await touch.down(1, placeOf(50), y + height / 2)
  await phone.pass(16)
  await touch.move(1, placeOf(level), y + height / 2)
  await touch.up(1)
  await phone.pass(1000) // the meter swelled under the finger, and shrinks back
}
