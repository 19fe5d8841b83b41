import {expect, test} from 'vitest'
import type {RescueSession} from '../store/rescueSessions.ts'
import type {VentSession} from '../store/ventSessions.ts'
import {sampleNote, sampleRound} from '../testing.ts'
import {getOfficer} from '../ui/faces/roster.ts'
import {formatActivityNames} from './activityTitles.ts'
import {buildAward} from './award/buildAward.ts'
import {type DayRecords, getDayDuty, getDayHeat, getDayStamp} from './dayStamps.ts'
import {makeMonthDigest} from './monthDigest.ts'

let ids = 0
const round = (from?: number, to?: number, fields: Partial<RescueSession> = {}) =>
  sampleRound({
    id: `round-${++ids}`,
    ...on(5),
    initialAngerScore: from,
    finalAngerScore: to,
    activitiesPlayed: ['bubbles'],
    ...fields,
  })
const on = (day: number, hour = 12) => ({completedAt: new Date(2026, 2, day, hour).toISOString()})
const vent = (day: number, ...activitiesPlayed: string[]): VentSession => ({
  id: `vent-${++ids}`,
  ...on(day),
  activitiesPlayed,
})
const note = (day: number, fields: object = {}) =>
  sampleNote({id: `note-${++ids}`, savedAt: on(day).completedAt, ...fields})
const day = (records: Partial<DayRecords>): DayRecords => ({
  rescues: [],
  vents: [],
  notes: [],
  ...records,
})
const NONE = new Set<string>()

test.each<[string, Partial<DayRecords>, boolean, object]>([
  ['a calm round', {rescues: [round(25, 10)]}, false, {sunny: true, upset: false}],
  ['a round from 30', {rescues: [round(30, 10)]}, false, {sunny: false, upset: true}],
  ['a round without scores', {rescues: [round()]}, false, {sunny: true}],
  ['a note', {notes: [note(5)]}, false, {sunny: false, duty: {status: 'notes'}}],
  ['a vent', {vents: [vent(5, 'swat')]}, true, {sunny: false, duty: {status: 'steady'}}],
  ['nothing', {}, false, {sunny: true}],
])('the stamp of a day marked sunny with %s', (_, records, boyMode, stamp) => {
  expect(getDayStamp(day(records), boyMode, true, NONE)).toMatchObject(stamp)
})

test('a day with a receipt isn’t sunny, not even after a calm round', () => {
  const rescues = [round(25, 10)]
  const stamp = getDayStamp(day({rescues}), false, true, new Set([rescues[0]!.id]))
  expect(stamp).toMatchObject({sunny: false, upset: true, duty: {status: 'landed'}})
})

test.each<[string, RescueSession[], string, string]>([
  [
    'the biggest drop',
    [round(50, 40, on(5, 20)), round(90, 20, {activitiesPlayed: ['look', 'woodfish']})],
    'woodfish',
    'landed',
  ],
  [
    'the later one of equal drops',
    [round(50, 40), round(60, 50, {activitiesPlayed: ['smash'], ...on(5, 20)})],
    'smash',
    'landed',
  ],
  [
    'the newest round, if none helped',
    [round(50, 90), round(undefined, 2, {activitiesPlayed: ['tear'], ...on(5, 20)})],
    'tear',
    'tried',
  ],
  ['comfort for a former toy', [round(50, 90, {activitiesPlayed: ['yoga']})], 'comfort', 'tried'],
])('the officer on duty is that of %s', (_, rescues, key, status) => {
  expect(getDayDuty(day({rescues, notes: [note(5)]}), false)).toEqual({
    officer: getOfficer(key),
    status,
  })
})

test.each<[string, Partial<DayRecords>, number]>([
  ['nothing', {}, 0],
  ['a short round from 49', {rescues: [round(49, 9, {durationMs: 119_999})]}, 1],
  ['a round of six minutes', {rescues: [round(5, 1, {durationMs: 360_000})]}, 3],
  ['a vent with nothing played', {vents: [vent(5)]}, 1],
  ['a vent with two', {vents: [vent(5, 'swat', 'look')]}, 2],
  ['an edited note', {notes: [note(5, {editedDraft: 'x'.repeat(220)})]}, 3],
  ['a minute of writing', {notes: [note(5, {composeMs: 60_000})]}, 2],
])('heat of %s', (_, records, heat) => {
  expect(getDayHeat(day(records))).toBe(heat)
})

test('a month counts its own records by local time', () => {
  const lastNight = {completedAt: new Date(2026, 1, 28, 23, 59).toISOString()}
  const all = {
    rescues: [round(13, 10), round(14, 10), round(50, 60), round(90, 5, lastNight)],
    vents: [vent(1, 'swat', 'look'), vent(31, 'look')],
    notes: [note(2)],
  }
  const digest = makeMonthDigest('2026-03', all, 'en')
  expect(digest).toMatchObject({
    label: 'March 2026',
    landedRescues: 2,
    triedRescues: 1,
    averageReduction: 4,
    topRescueActivity: formatActivityNames(['bubbles'], 'en'),
    topVentActivity: formatActivityNames(['look'], 'en'),
  })
  expect([...digest.ventsByDate.keys()]).toEqual(['2026-03-01', '2026-03-31'])
  expect(makeMonthDigest('2026-01', all, 'en')).toMatchObject({averageReduction: 0})
})

test('the award depends on landed rounds and sunny days', () => {
  const award = (records: Partial<DayRecords>, sunny: string[], boyMode = false) =>
    buildAward(makeMonthDigest('2026-03', day(records), 'zh'), new Set(sunny), boyMode, NONE)
  expect(award({rescues: [round(50, 60)]}, ['2026-02-28'])).toBeUndefined()
  expect(award({}, ['2026-03-09', '2026-03-10'])).toEqual({
    facts: {year: 2026, month: 3, count: 0, best: undefined, sunny: 2},
    presenter: undefined,
  })
  const rescues = [
    round(50, 30, {...on(9), activitiesPlayed: ['smash']}),
    round(90, 20, on(9)),
    round(40, 39, {...on(3), activitiesPlayed: ['smash']}),
    round(95, 25, {...on(2), activitiesPlayed: ['smash']}),
  ]
  expect(award({rescues, vents: [vent(7, 'swat')]}, ['2026-03-09', '2026-03-10'])).toEqual({
    facts: {year: 2026, month: 3, count: 4, best: {from: 90, to: 20}, sunny: 1},
    presenter: getOfficer('smash'),
  })
  expect(award({rescues, vents: [vent(7, 'woodfish')]}, [], true)).toMatchObject({
    facts: {count: 1, topActivity: formatActivityNames(['woodfish'], 'zh'), sunny: 0},
    presenter: getOfficer('woodfish'),
  })
})
