import {beforeEach, expect, test, vi} from 'vitest'
import {putTestPhone, type TestPhone} from '../platform/testPhone.ts'
import {loadRescueSessions} from '../store/rescueSessions.ts'
import {settle} from '../testing.ts'
import {openDontSend, openPastNotes, submitDraft, writeDraft} from './composer.ts'
import {closeHoldList} from './holdHistory.ts'
import {
  continueCalmly,
  endDutyStamp,
  launchActivity,
  launchAdaptiveRescue,
  launchCalmOption,
  openDirection,
  pickMyself,
  setAfterLevel,
  setBeforeLevel,
  stampThenFinish,
  startRageRound,
} from './round.ts'
import {noteTouch} from './roundRecord.ts'
import {startRoot} from './start.ts'
import {resetRoot, root} from './state.ts'

const MINUTE = 60_000
const DAY = 24 * 60 * MINUTE
const START = Date.parse('2026-05-20T22:30+08:00')

let phone: TestPhone
let end = () => {}

/** Starts the app on the same phone, whatever was open before. */
async function start() {
  end()
  resetRoot()
  end = startRoot()
  await settle()
}

beforeEach(async () => {
  vi.useFakeTimers({now: START, toFake: ['Date']})
  phone = putTestPhone()
  await start()
  return () => {
    end()
    vi.useRealTimers()
  }
})

const now = () => root.getState()
const stored = async () =>
  (await loadRescueSessions()).map(
    ({initialAngerScore: first, finalAngerScore: last, activitiesPlayed}) =>
      `${first} → ${last}: ${activitiesPlayed}`,
  )

const pass = (ms: number) => vi.setSystemTime(Date.now() + ms)

async function putAway(ms: number) {
  phone.tell('state', 'background')
  await settle()
  pass(ms)
  phone.tell('state', 'active')
}

// How far a fight has got when the phone is put away.

function choose() {
  startRageRound()
  setBeforeLevel(87)
  openDirection('vent')
}
function startToy() {
  choose()
  launchActivity('smash')
}
function finishToy() {
  stampThenFinish()
  endDutyStamp()
}
function playToy() {
  startToy()
  finishToy()
}
function rate(level: number) {
  playToy()
  setAfterLevel(level)
}
async function calmDown() {
  rate(21)
  continueCalmly()
  await settle()
}

const ONE_TOY = '87 → undefined: smash'

test.each([
  ['at the first meter', startRageRound, 'before', []],
  ['choosing a toy', choose, 'choose', []],
  ['in a toy', startToy, 'activity', []],
  ['under its stamp', () => [startToy(), stampThenFinish()], 'after', [ONE_TOY]],
  ['before rating again', playToy, 'after', [ONE_TOY]],
  ['having landed', () => rate(21), 'after', ['87 → 21: smash']],
  ['picking another way', () => [rate(60), pickMyself()], 'direction', ['87 → 60: smash']],
  ['picking another way, unrated', () => [playToy(), pickMyself()], 'direction', [ONE_TOY]],
  ['in one more toy', () => [rate(60), launchAdaptiveRescue()], 'activity', ['87 → 60: smash']],
  [
    'after one more toy',
    () => [rate(60), launchAdaptiveRescue(), finishToy()],
    'after',
    ['87 → 60: smash,retreat'],
  ],
  ['among the calm choices', calmDown, 'calmChoose', ['87 → 21: smash']],
  [
    'in a calm toy',
    async () => [await calmDown(), launchCalmOption({id: 'squish'})],
    'activity',
    ['87 → 21: smash'],
  ],
] as const)('a phone put away %s', async (_, fight, screen, records) => {
  await fight()
  await putAway(5 * MINUTE)
  expect(now().screen).toBe(screen)
  expect(await stored()).toEqual(records)

  await putAway(2 * DAY)
  expect(now().screen).toBe('home')
  rate(95)
  await putAway(0)
  expect(await stored()).toEqual(['87 → 95: smash', ...records])
})

test.each([
  ['within half an hour, past midnight', 21, 29 * MINUTE, ['87 → 40']],
  ['later', 21, 30 * MINUTE, ['87 → 21']],
  ['later, by a clock that was set back', 21, -DAY, ['87 → 21']],
  ['within half an hour, without a last score', undefined, 29 * MINUTE, ['87 → 40']],
  ['later, without a last score', undefined, 31 * MINUTE, ['87 → undefined']],
])('back %s', async (_, last, away, scores) => {
  pass(70 * MINUTE)
  if (last) rate(last)
  else playToy()
  pass(MINUTE)
  await putAway(away)
  if (now().screen === 'after') setAfterLevel(40)
  await putAway(0)
  expect(await stored()).toEqual(scores.map(each => `${each}: smash`))
  // The time away doesn't count.
  expect(await loadRescueSessions()).toMatchObject([{durationMs: MINUTE}])
})

test('a round in which the clock is set back doesn’t get a negative length', async () => {
  startToy()
  pass(-DAY)
  stampThenFinish()
  endDutyStamp()
  await putAway(0)
  expect(await loadRescueSessions()).toMatchObject([{durationMs: 0}])
})

test.each([
  ['a glance at the app doesn’t count as coming back', () => {}, 'home'],
  ['a touch counts as coming back', noteTouch, 'after'],
])('%s', async (_, act, screen) => {
  rate(21)
  await putAway(20 * MINUTE)
  expect(now().screen).toBe('after')
  pass(5 * MINUTE)
  act()
  await putAway(20 * MINUTE)
  expect(now().screen).toBe(screen)
})

test('a round is kept when the app is killed while it is away, and the next fight has its own', async () => {
  playToy()
  phone.tell('state', 'background')
  await settle()
  await start()
  rate(95)
  await putAway(0)
  expect(await stored()).toEqual(['87 → 95: smash', ONE_TOY])
})

test('a round played before midnight and rated after it belongs to the new day', async () => {
  pass(88 * MINUTE)
  playToy()
  await putAway(7 * MINUTE)
  const completedAt = new Date().toISOString()
  setAfterLevel(40)
  await putAway(MINUTE)
  setAfterLevel(30)
  await putAway(0)
  expect(await loadRescueSessions()).toMatchObject([{completedAt, finalAngerScore: 30}])
})

test.each([
  ['soon after', 5 * MINUTE, '', 87],
  ['days later', 2 * DAY, '', undefined],
  ['days later, with the earlier notes open meanwhile', 2 * DAY, '', undefined, openPastNotes],
  ['days later, in a text that was begun', 2 * DAY, 'You', 87],
])(
  'a note written %s has the score of its own quarrel',
  async (_, away, begun, score, look?: () => void) => {
    choose()
    openDontSend()
    writeDraft(begun)
    look?.()
    await putAway(away)
    if (look) closeHoldList()
    writeDraft(`${begun} never listen.`)
    await submitDraft()
    expect(now().messageHoldHistory).toMatchObject([{initialAngerScore: score}])
  },
)

test('a rating is stored even if the user taps on at once', async () => {
  rate(60)
  pickMyself()
  openDontSend()
  await settle()
  expect(await stored()).toEqual(['87 → 60: smash'])
})
