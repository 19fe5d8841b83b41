import {expect, test} from 'vitest'
import {fingers} from './fingers.ts'
import {openPhone} from './openPhone.ts'
import {middleOf, PAUSE, type PhonePage, restart, tap, waitForHome, waitForText} from './phone.ts'
import {rate} from './playRound.ts'
import {goBack, press, pressForGood, write} from './press.ts'

const VENT = 'Let it out'
const DISTRACT = 'My brain won’t shut up'
const COMFORT = 'Just comfort me'

type Toy = {way: string; play: (phone: PhonePage) => Promise<void>; end?: string}

/** The way to each activity, a touch that plays it, and the button that ends it. */
const TOYS = {
  'Smash Room': {way: VENT, play: smash, end: 'I’m good now'},
  'Slice the Noise': {way: VENT, play: phone => drag(phone, 'board', 120, -40)},
  'Rage Bubbles': {way: VENT, play: phone => phone.getByRole('button', {name: 'GRR'}).tap()},
  'Bin That Thought': {way: VENT, play: phone => drag(phone, 'thought', 0, 120)},
  'Rip the Labels': {way: VENT, play: phone => drag(phone, 'board', 100, 30)},
  'Tap for Merit': {way: DISTRACT, play: phone => phone.getByRole('button', {name: 'TOCK'}).tap()},
  'Look Around': {way: DISTRACT, play: phone => press(phone, 'Found it')},
  'Squish It': {way: DISTRACT, play: phone => drag(phone, 'board', 30, 0)},
  'Brain, Change the Channel': {way: DISTRACT, play: switchChannel},
  'Tidy Something': {way: DISTRACT, play: phone => drag(phone, 'thing', 0, 200)},
  'Your Majesty': {way: COMFORT, play: phone => press(phone, 'One more'), end: 'Done, check again'},
} satisfies Record<string, Toy>

async function drag(phone: PhonePage, thing: string, right: number, down: number) {
  const [x, y] = await middleOf(phone.getByTestId(thing).first())
  const touch = await fingers(phone)
  await touch.down(1, x, y)
  for (let part = 0.25; part <= 1; part += 0.25) {
    await phone.pass(16)
    await touch.move(1, x + part * right, y + part * down)
  }
  await touch.up(1)
}

async function smash(phone: PhonePage) {
  await write(phone, 'Late again')
  await press(phone, 'Smash this one')
  const slab = phone.getByRole('button', {name: 'Late again'})
  const place = await middleOf(slab)
  const touch = await fingers(phone)
  while (await slab.isVisible()) {
    await touch.down(1, ...place)
    await phone.pass(720)
    await touch.up(1)
    await phone.pass(300)
  }
  await press(phone, 'That’s enough')
}

async function switchChannel(phone: PhonePage) {
  const [x, y] = await middleOf(phone.getByText('or', {exact: true}))
  await phone.touchscreen.tap(x, y + 60)
}

/** Plays from the first meter to the last one. */
async function calmDown(phone: PhonePage, title: keyof typeof TOYS, from: number, to: number) {
  const {way, play, end = 'That’s enough'}: Toy = TOYS[title]
  await rate(phone, from)
  await press(phone, way)
  await press(phone, title)
  await phone.pass(500)
  await play(phone)
  await press(phone, end)
  await phone.pass(1200) // the stamp moment plays
  await rate(phone, to)
  await phone.getByText(`${from} → ${to}`).waitFor()
  await phone.pass(400) // the landing moment plays
}

async function goHome(phone: PhonePage, by: string) {
  await press(phone, by)
  await waitForHome(phone)
}

async function playRound(phone: PhonePage, title: keyof typeof TOYS, from: number, to: number) {
  await press(phone, 'I’m about to crash out')
  await calmDown(phone, title, from, to)
  await goHome(phone, to < 30 ? 'I’m good now' : 'Back home')
}

async function openTab(phone: PhonePage, tab: 'Cool off' | 'Log' | 'Me') {
  await phone.pass(PAUSE)
  await phone.getByRole('tab', {name: tab}).tap()
  await phone.pass(PAUSE)
}

/** Everything that can be read on the screen, in one line. */
const read = async (phone: PhonePage) =>
  (await phone.locator('#phone').innerText()).replace(/\s+/g, ' ')

const inOrder = (...texts: string[]) =>
  expect.stringMatching(new RegExp(texts.map(text => text.replace(/\W/g, '\\$&')).join('.*')))

const PAGES = ['My mood notes', 'What works for you', 'Officer guide', 'Take a quiz'] as const

/** Reads everything that the app shows about its user, page by page. */
async function readAll(phone: PhonePage) {
  await openTab(phone, 'Cool off')
  const pages: Record<string, string> = {home: await read(phone)}
  await openTab(phone, 'Log')
  pages.log = await read(phone)
  await phone.getByRole('button', {name: 'Previous month'}).tap()
  await phone.pass(PAUSE)
  pages.october = await read(phone)
  pages.days = (
    await phone
      .getByRole('button', {name: /^Day \d+,/})
      .evaluateAll(days => days.map(day => day.ariaLabel))
  )
    .filter(label => !label?.endsWith('nothing logged'))
    .join('; ')
  await openTab(phone, 'Me')
  pages.me = await read(phone)
  for (const page of PAGES) {
    await press(phone, page)
    pages[page] = await read(phone)
    await goBack(phone)
  }
  return pages
}

/** Everything that the browser stores for the app, except the usage counts, which never stop. */
const readStorage = async (phone: PhonePage) =>
  JSON.stringify(await phone.context().storageState({indexedDB: true})).replace(
    /(installedOn.*?days).*?]}"/,
    '$1',
  )

test('a week shows as it was, survives a kill, and is erased without a trace', async () => {
  let phone = await openPhone({height: 640, at: '2026-10-26T18:30+08:00'})
  await waitForText(phone, 'Agree')
  const untouched = await readStorage(phone)
  await tap(phone, 'Agree')
  await press(phone, 'Later') // the what's-new sheet

  // Monday: a round, and a receipt for the reasons.
  await press(phone, 'I’m about to crash out')
  await calmDown(phone, 'Smash Room', 92, 20)
  for (const text of ['🧾 Receipt?', 'Left me on read', 'Silent treatment', 'Save receipt'])
    await press(phone, text)
  await waitForText(phone, '🧾 Edit receipt')
  await goHome(phone, 'I’m good now')

  // Tuesday: one round isn't enough.
  await phone.sleepUntil('2026-10-27T08:10+08:00')
  await playRound(phone, 'Slice the Noise', 80, 45)
  await playRound(phone, 'Rage Bubbles', 70, 25)

  // Wednesday: written down, and forgotten.
  await phone.sleepUntil('2026-10-28T12:40+08:00')
  await playRound(phone, 'Bin That Thought', 66, 28)
  await press(phone, 'Write it down')
  await write(phone, 'She said five minutes. It was forty.')
  await press(phone, 'Save it to my log')
  await waitForText(phone, 'Saved.')
  await goBack(phone)

  // Thursday: two rounds and a quiz, far too late at night.
  await phone.sleepUntil('2026-10-29T23:10+08:00')
  await playRound(phone, 'Tap for Merit', 55, 12)
  await playRound(phone, 'Look Around', 40, 45)
  for (const text of ['Take a quiz', 'What’s your fight job?', 'Clock in']) await press(phone, text)
  for (let question = 1; question <= 10; question++) {
    await tap(phone, 'B')
    await phone.pass(PAUSE)
  }
  await goBack(phone)
  await goBack(phone)

  // Friday: a message is frozen instead of sent, and its writer plays meanwhile.
  await phone.sleepUntil('2026-10-30T19:00+08:00')
  await press(phone, 'Write it down')
  await write(phone, 'Fine. Do whatever you want.')
  for (const text of ['10 min', 'Freeze it for 10 min', 'Go cool off']) await press(phone, text)
  await calmDown(phone, 'Rip the Labels', 95, 35)
  await goHome(phone, 'Back home')
  await playRound(phone, 'Squish It', 60, 10)

  // Saturday: Halloween, and a day without drama. The log stays open overnight.
  await phone.sleepUntil('2026-10-31T20:00+08:00')
  await openTab(phone, 'Log')
  await press(phone, 'No drama today')

  // Sunday: a new month, and the old one's award.
  await phone.sleepUntil('2026-11-01T11:00+08:00')
  await waitForText(phone, 'Sun, Nov 1')
  await openTab(phone, 'Cool off')
  await playRound(phone, 'Brain, Change the Channel', 50, 29)
  await playRound(phone, 'Tidy Something', 64, 64)
  await playRound(phone, 'Your Majesty', 88, 8)
  await openTab(phone, 'Log')
  await press(phone, 'Your October report is in ›')
  expect(await read(phone)).toContain(
    'you talked yourself down 7 times. Biggest drop: 92 → 20. Plus 1 sunny day with zero drama.',
  )
  await goBack(phone)

  await phone.sleepUntil('2026-11-01T21:00+08:00')
  const week = await readAll(phone)
  expect(week).toMatchObject({
    home: inOrder('They did it AGAIN.', 'The one in the box has thawed.'),
    log: inOrder('1 cool-down stamp', 'The maid', '88 → 8', '64 → 64', 'No drop', '50 → 29'),
    october: inOrder(
      '1 sunny day 5 cool-down stamps',
      '7 rescues 1 other try average drop 49 1 note',
      'October rage receipt',
    ),
    days: inOrder(
      'Day 26, 1 entry, Anger −72',
      'Day 27, 2 entries, Anger −45',
      'Day 28, 2 entries, Anger −38',
      'Day 29, 2 entries, Anger −43',
      'Day 30, 2 entries, Anger −60',
      'Day 31, nothing logged, sunny day, Halloween',
    ),
    me: inOrder('pulled yourself out of it 2 times.', '−51 Average drop', 'Take My Side'),
    'My mood notes': inOrder('Wed, Oct 28', '12:40', 'She said five minutes.'),
    'What works for you': inOrder(
      ...['Take My Side −80', 'Smash Room −72', 'Rip the Labels −60', 'Squish It −50'],
      ...['Rage Bubbles −45', 'Tap for Merit −43', 'Bin That Thought −38', 'Slice the Noise −35'],
      ...['Brain, Change the Channel −21', 'Tidy Something —', 'Look Around —'],
    ),
    'Officer guide': inOrder('Met 12 of 18 officers', '1 holiday stamp', 'Vent crew 10 / 10'),
    'Take a quiz': inOrder('What’s your fight job?', 'Last time: Head of Interrogation'),
  })

  phone = await restart(phone, '2026-11-01T22:00+08:00')
  await waitForHome(phone)
  await press(phone, 'A note’s still in the cool-down box')
  expect(await read(phone)).toContain('Fine. Do whatever you want.')
  await goBack(phone)
  expect(await readAll(phone)).toEqual(week)

  await press(phone, 'Erase all local data')
  await pressForGood(phone, 'Yes, erase everything')
  await phone.getByRole('status').waitFor()
  expect(await readStorage(phone)).toBe(untouched)
  expect(await readAll(phone)).toMatchObject({
    home: expect.not.stringContaining('cool-down box'),
    log: inOrder('No rescues logged', '0 rescues 0 notes'),
    october: inOrder('No rescues logged', '0 rescues 0 notes'),
    days: 'Day 31, nothing logged, Halloween',
    me: inOrder('Nothing logged this month.', '0 / 18'),
    'My mood notes': inOrder('You haven’t written anything down yet.'),
    'What works for you': inOrder('Can’t tell what works best yet'),
    'Officer guide': inOrder('Met 0 of 18 officers', '0 holiday stamps'),
    'Take a quiz': inOrder('Not taken yet', 'Not taken yet', 'Not taken yet'),
  })

  phone = await restart(phone, '2026-11-01T23:00+08:00')
  await waitForText(phone, 'Agree')
  expect(await readStorage(phone)).toBe(untouched)
})
