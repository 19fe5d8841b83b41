import {expect, test} from 'vitest'
import {WHATS_NEW_ID} from '../src/root/whatsNew.ts'
import {fingers} from './fingers.ts'
import {openHome, openPhone} from './openPhone.ts'
import {isShown, middleOf, readStored, tap} from './phone.ts'
import {rate} from './playRound.ts'
import {press} from './press.ts'

async function openBubbles(stored?: Record<string, string>) {
  const phone = await openHome({stored})
  await tap(phone, 'I’m about to crash out')
  await rate(phone, 90)
  await tap(phone, 'Let it out')
  await tap(phone, 'Rage Bubbles')
  return phone
}

test('from home to the stored round: a pop, two bosses, and foam for the finger that beat them', async () => {
  const phone = await openBubbles()
  const touch = await fingers(phone)
  const placeOf = (name: string) => middleOf(phone.getByRole('button', {name, exact: true}))

  // The last one lies over the others. Some rounds begin with two bubbles, others with three.
  const bubble = await placeOf((await isShown(phone, 'NO')) ? 'NO' : 'GRR')
  await touch.down(1, ...bubble)
  await touch.up(1)
  await phone.pass(300)
  expect(await isShown(phone, '1')).toBe(true)

  for (const secondsLeft of ['20s', '12s']) {
    while (!(await isShown(phone, '6 left'))) await phone.pass(500)
    await phone.pass(1000) // the boss swings
    const boss = await placeOf('Pop this big one')
    for (let left = 5; left > 0; left--) {
      await touch.down(1, ...boss)
      expect(await isShown(phone, `${left} left`)).toBe(true)
      await touch.up(1)
      await phone.pass(100)
    }
    await touch.down(1, ...boss)
    const foam = (await phone.getByRole('button', {name: 'Wipe off the foam'}).boundingBox())!
    const wipe = (x: number, y: number) => touch.move(1, foam.x + x, foam.y + y)
    await wipe(foam.width / 2, 10)
    // Another app takes part of the screen, and the finger goes on wiping.
    if (secondsLeft === '12s') await phone.setViewportSize({width: 360, height: 600})
    await wipe(foam.width / 2, 20)
    for (let y = 0, right = true; y < foam.height; y += 40, right = !right)
      for (const x of right ? [2, foam.width - 2] : [foam.width - 2, 2]) {
        await wipe(x, y)
        await phone.pass(16)
      }
    await touch.up(1)
    await phone.pass(500)
    expect(await isShown(phone, 'Squeaky clean.')).toBe(true)
    expect(await isShown(phone, secondsLeft)).toBe(true)
  }

  await phone.pass(15_000)
  expect(await isShown(phone, 'All popped. It’s empty in there.')).toBe(true)
  await tap(phone, 'All popped, check again')
  await phone.pass(1300) // the stamp moment plays
  await rate(phone, 25)
  await phone.pass(1400) // the landing moment plays
  await tap(phone, 'I’m good now')
  expect(await readStored(phone, 'ombly:rescue-sessions')).toMatchObject([
    {initialAngerScore: 90, finalAngerScore: 25, activitiesPlayed: ['bubbles']},
  ])
})

test('foam that is left when an endless round ends melts away, and doesn’t just vanish', async () => {
  const preferences = JSON.stringify({unlimitedPlay: true, whatsNewSeen: WHATS_NEW_ID})
  const phone = await openBubbles({'ombly:preferences': preferences})
  const boss = phone.getByRole('button', {name: 'Pop this big one'})
  while (!(await boss.isVisible())) await phone.pass(500)
  while (await boss.isVisible()) await boss.press('Enter')
  await phone.pass(3000)
  const foam = phone.getByRole('button', {name: 'Wipe off the foam'})
  const touch = await fingers(phone)
  await touch.down(1, ...(await middleOf(phone.getByText('That’s enough'))))
  await phone.pass(500)
  await touch.up(1)
  await phone.pass(300)
  expect(await foam.isVisible()).toBe(true)
  await phone.pass(100)
  expect(await foam.isVisible()).toBe(false)
})

test('a tap beside a round bubble, but within its box, goes to the one below', async () => {
  const phone = await openPhone({path: 'gallery.html?page=Toy&bare&toy=bubbles'})
  await phone.pass(500) // the bubbles swell
  const above = (await phone.getByRole('button', {name: 'NO', exact: true}).boundingBox())!
  const below = phone.getByRole('button', {name: 'UGH', exact: true})
  const touch = await fingers(phone)
  await touch.down(1, above.x + 0.07 * above.width, above.y + 0.93 * above.height)
  await touch.up(1)
  await phone.pass(300)
  expect(await below.isVisible()).toBe(false)
  expect(await isShown(phone, '1')).toBe(true)
})

test('with reduced motion the bubbles stand still', async () => {
  const phone = await openPhone({path: 'gallery.html?page=Toy&bare&toy=bubbles'})
  await phone.emulateMedia({reducedMotion: 'reduce'})
  await press(phone, 'Leave this activity') // the next bubbles are new
  await phone.pass(2000) // the bubbles swell
  const place = () => phone.getByRole('button', {name: 'UGH', exact: true}).boundingBox()
  const before = await place()
  await phone.pass(700)
  expect(await place()).toEqual(before)
})
