import {expect, test} from 'vitest'
import {fingers} from './fingers.ts'
import {openHome} from './openPhone.ts'
import {isShown, middleOf, PAUSE, type PhonePage} from './phone.ts'
import {button, goBack, press} from './press.ts'

async function dragDial(phone: PhonePage, to: number) {
  const touch = await fingers(phone)
  const {x, y, width, height} = (await phone.getByRole('slider').boundingBox())!
  await touch.down(1, x + width / 2, y + height / 2)
  await touch.move(1, x + 3 + ((width - 6) * to) / 100, y + height / 2)
  await touch.up(1)
  await phone.pass(50)
}

/** Opens the quiz at its first move. */
async function openMoves() {
  const phone = await openHome({width: 360, height: 640})
  const touch = await fingers(phone)
  await phone.getByRole('tab').nth(2).tap()
  await press(phone, 'Take a quiz')
  await press(phone, 'What’s your anger weather?')
  await press(phone, 'Start moving')
  await phone.pass(400)
  return {phone, touch, fire: await middleOf(button(phone, 'Hold the fire'))}
}

/** Makes the first move, and goes on to the tapping. */
async function startMoving() {
  const {phone, touch, fire} = await openMoves()
  await touch.down(1, ...fire)
  await phone.pass(1200)
  await touch.up(1)
  await phone.pass(800)
  return {phone, touch}
}

test('six moves make a thunderstorm, and the hub remembers it', async () => {
  const {phone, touch} = await startMoving()

  // Nobody stops drumming just because the time is over.
  const bubble = await middleOf(button(phone, 'Tap'))
  for (let i = 0; i < 30; i++) {
    await touch.down(1, ...bubble)
    await phone.pass(60)
    await touch.up(1)
    await phone.pass(170)
  }
  expect(await isShown(phone, '3 / 6')).toBe(true)
  await phone.pass(900)

  const [x, y] = await middleOf(phone.getByText('The thing I’m dying to say'))
  await touch.down(1, x, y)
  for (let way = 10; way <= 50; way += 10) {
    await phone.pass(10)
    await touch.move(1, x, y - way)
  }
  await touch.up(1)
  await phone.pass(120)
  await phone.pass(800)
  await press(phone, 'A door.')
  await phone.pass(300)

  // One step back asks for the sound again.
  await press(phone, 'Back one step')
  expect(await isShown(phone, '4 / 6')).toBe(true)
  expect(await button(phone, 'A door.').getAttribute('aria-pressed')).toBe('false')
  await press(phone, 'A door.')
  await phone.pass(300)

  await dragDial(phone, 90)
  const hot = await middleOf(button(phone, 'That hot'))
  await phone.pass(PAUSE)
  for (const end of [120, 600]) {
    await touch.down(1, ...hot)
    await phone.pass(40)
    await touch.up(1)
    await phone.pass(end)
  }
  expect(await isShown(phone, 'About there')).toBe(true) // not skipped by a double tap
  await dragDial(phone, 20)
  await press(phone, 'About there')
  await press(phone, '🧨 Bang.')
  await phone.pass(400)
  expect(await isShown(phone, 'Your forecast')).toBe(true)
  await goBack(phone)
  expect(await isShown(phone, 'Thunderstorm')).toBe(true)
})

test('a card that is let go after another finger has gone back a step does nothing', async () => {
  const {phone, touch} = await startMoving()
  await button(phone, 'Tap').tap()
  await phone.pass(7000)
  expect(await isShown(phone, '3 / 6')).toBe(true)
  const [x, y] = await middleOf(phone.getByText('The thing I’m dying to say'))
  await touch.down(2, x, y)
  await touch.move(2, x, y - 100)
  await touch.down(1, ...(await middleOf(button(phone, 'Back one step'))))
  await touch.up(1)
  await phone.pass(300)
  await touch.up(2)
  await phone.pass(1500)
  expect(await isShown(phone, '2 / 6')).toBe(true)
})

test('a hold that the phone has ended must be started again', async () => {
  const {phone, touch, fire} = await openMoves()
  const ends = [
    touch.cancel,
    () => phone.setViewportSize({width: 360, height: 639}), // as when the screen is split, only less
  ]
  for (const end of ends) {
    await touch.down(1, ...fire)
    await phone.pass(4000)
    await end()
    await phone.pass(6500)
    expect(await isShown(phone, '1 / 6')).toBe(true)
  }
  await touch.up(1)
  const isHeld = () => button(phone, 'Hold the fire').getAttribute('aria-pressed')
  expect(await isHeld()).toBe('false')
  await button(phone, 'Hold the fire').press('Enter')
  await phone.pass(4000)
  expect(await isHeld()).toBe('true')
  await phone.sleepUntil('2026-05-20T09:05+08:00')
  await phone.pass(6500)
  expect(await isShown(phone, '1 / 6')).toBe(true)
  await touch.down(1, ...fire)
  await phone.pass(6500)
  expect(await isShown(phone, '2 / 6')).toBe(true)
})

test('a player who puts the app away while tapping begins the tapping again', async () => {
  const {phone} = await startMoving()
  await button(phone, 'Tap').tap()
  await phone.pass(2000)
  await phone.sleepUntil('2026-05-20T09:05+08:00')
  await phone.pass(6500)
  expect(await isShown(phone, '2 / 6')).toBe(true)
  await button(phone, 'Tap').tap()
  await phone.pass(6500)
  expect(await isShown(phone, '3 / 6')).toBe(true)
})
