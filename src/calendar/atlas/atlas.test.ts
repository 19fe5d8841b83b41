import {expect, test} from 'vitest'
import type {MessageHoldHistoryRecord} from '../../store/messageHoldHistory.ts'
import type {RescueSession} from '../../store/rescueSessions.ts'
import {BREAK, JOINER} from '../../text/characters.ts'
import {rosterKeys} from '../../ui/faces/roster.ts'
import {atlasCount, countMeetings, findHolidayStamps, secretsOf} from './atlasData.ts'
import {jaGoFind} from './jaGoFind.ts'

const at = (day: string) => new Date(`${day}T12:00`).toISOString()
const round = (day: string, activitiesPlayed: string[], fields = {}): RescueSession => ({
  id: `${day}-${activitiesPlayed}`,
  completedAt: at(day),
  activitiesPlayed,
  wasAggrieved: false,
  ...fields,
})
const note = (day: string): MessageHoldHistoryRecord => ({
  id: day,
  originalDraft: 'x',
  savedAt: at(day),
  status: '保留',
})

test('the last activity of a round decides who is met; on days with only notes it is the gatekeeper', () => {
  const rescues = [
    round('2026-03-05', ['swat', 'comfort'], {comfortMode: 'dance'}),
    round('2026-03-02', []),
    round('2026-03-01', ['bubbles']),
  ]
  const vents = [{id: 'v', completedAt: at('2026-03-09'), activitiesPlayed: ['swat']}]
  const notes = [note('2026-03-01'), note('2026-03-08'), note('2026-03-08')]
  const met = countMeetings({rescues, vents, notes}, false)
  expect(met).toEqual({
    'comfort:dance': {count: 1, first: '2026-03-05'},
    comfort: {count: 2, first: '2026-03-02'},
    bubbles: {count: 1, first: '2026-03-01'},
    notes: {count: 1, first: '2026-03-08'},
  })
  expect(atlasCount({met}, false)).toEqual({met: 4, total: rosterKeys().length})
  const partner = countMeetings({rescues, vents, notes}, true)
  expect(atlasCount({met: partner}, true)).toEqual({met: 2, total: 5})
  expect(secretsOf(true)).toHaveLength(5)
})

test('a holiday has its stamp if an officer was on duty, or if the day was sunny', () => {
  const rescues = [round('2026-12-25', ['tear'], {initialAngerScore: 80, finalAngerScore: 9})]
  const sunny = new Set(['2025-12-25', '2026-12-25', '2026-02-17'])
  const stamps = findHolidayStamps({rescues, vents: [], notes: []}, sunny, new Set(), 'en')
  expect(stamps).toMatchObject([
    {date: '2025-12-25', holiday: 'christmas', sunny: true},
    {date: '2026-12-25', holiday: 'christmas', sunny: false, officer: {stamp: 'pistachio'}},
  ])
})

test.each([
  ['「もう踊るしかない」へ', 'もう踊るしかない', 20, '「もう|踊るしかない」へ'],
  ['「お皿を割る」へ', 'お皿を割る', 20, '「お皿を|割る」へ'],
  ['「ペリペリはがす」へ', 'ペリペリはがす', 20, '「ペリペリ|はがす」へ'],
])('%s breaks between phrases', (line, title, ems, shown) => {
  const pieces = jaGoFind(line, title, ems).replaceAll(JOINER, '').split(BREAK)
  expect(pieces.join('|')).toBe(shown)
})
