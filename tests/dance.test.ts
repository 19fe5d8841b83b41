import {expect, test} from 'vitest'
import {readSaid} from './listen.ts'
import {openHome} from './openPhone.ts'
import {isShown, middleOf, PAUSE, type PhonePage, readStored, tap, USED_BEFORE} from './phone.ts'
import {rate} from './playRound.ts'

/** Twenty seconds of silence, in place of every song. */
const SILENCE = wav(20 * 8000)

function wav(length: number) {
  const file = Buffer.alloc(44 + length, 128)
  file.write('RIFF')
  file.writeUInt32LE(36 + length, 4)
  file.write('WAVEfmt ', 8)
  const [size, format, channels, rate, bytes, bits] = [16, 1, 1, 8000, 8000, 8]
  file.writeUInt32LE(size, 16)
  file.writeUInt16LE(format, 20)
  file.writeUInt16LE(channels, 22)
  file.writeUInt32LE(rate, 24)
  file.writeUInt32LE(bytes, 28)
  file.writeUInt16LE(1, 32)
  file.writeUInt16LE(bits, 34)
  file.write('data', 36)
  file.writeUInt32LE(length, 40)
  return file
}

async function openDance(stored?: Record<string, string>) {
  const phone = await openHome({stored})
  await phone.route('**/assets/music/*', route =>
    route.fulfill({body: SILENCE, contentType: 'audio/wav'}),
  )
  await tap(phone, 'I’m about to crash out')
  await rate(phone, 87)
  await tap(phone, 'Just comfort me')
  await tap(phone, 'Dance It Off')
  return phone
}

const lamps = (phone: PhonePage) =>
  phone
    .getByTestId('lamp')
    .evaluateAll(all => all.map(lamp => Number(getComputedStyle(lamp).opacity)))

test('a double tap starts a song and doesn’t end it; another is picked, and the round records the mode', async () => {
  const phone = await openDance()
  const start = await middleOf(phone.getByText('Play something and dance'))
  await phone.touchscreen.tap(...start)
  await phone.pass(120)
  await phone.touchscreen.tap(...start)
  await tap(phone, 'Pick ›')
  await tap(phone, 'Emergency Fries')
  await phone.pass(PAUSE)
  expect(await isShown(phone, 'Pick a song')).toBe(false)
  expect(await isShown(phone, 'Emergency Fries')).toBe(true)
  await tap(phone, 'Pause')
  expect(await isShown(phone, 'Paused')).toBe(true)
  await tap(phone, 'Stop here')
  await rate(phone, 21)
  await phone.getByText('87 → 21').waitFor()
  expect(await readStored(phone, 'ombly:rescue-sessions')).toMatchObject([{comfortMode: 'dance'}])
})

test('without sound the lamps take turns for half a minute', async () => {
  const preferences = JSON.parse(USED_BEFORE['ombly:preferences'])
  const phone = await openDance({
    'ombly:preferences': JSON.stringify({...preferences, sound: false}),
  })
  expect(await isShown(phone, 'Ready?')).toBe(true)
  expect(await lamps(phone)).toEqual([1, 1, 1])
  await tap(phone, 'Start dancing')
  await phone.pass(350)
  for (const lit of [0, 1, 2, 0]) {
    expect((await lamps(phone)).indexOf(1)).toBe(lit)
    await phone.pass(600)
  }
  await phone.pass(28_000)
  expect(await isShown(phone, '0:00')).toBe(true)
  expect(await readSaid(phone)).toBe('Done. The floor keeps it.')
  expect(await lamps(phone)).toEqual([1, 1, 1])
  // A lamp with an animation left on it would stay as the phone last drew it.
  const runs = (all: Element[]) => all.flatMap(lamp => lamp.getAnimations()).length
  expect(await phone.getByTestId('lamp').evaluateAll(runs)).toBe(0)
  await tap(phone, 'Okay, that’s better')
})
