import {expect, test} from 'vitest'
import {getReceiptReportCopy, receiptLabels} from '../../copy/receiptCopy.ts'
import type {RageReceipt} from '../../store/rageReceipts.ts'
import type {RescueSession} from '../../store/rescueSessions.ts'
import {rankEffects} from '../effects.ts'
import {buildReceiptMonthReport} from './receiptReport.ts'

const at = (day: number, hour: number, minute = 0) =>
  new Date(2026, 2, day, hour, minute).toISOString()

let ids = 0
function receipt(
  reasons: string[],
  completedAt: string,
  scores: [number?, number?] = [],
  activitiesPlayed = ['swat'],
): RageReceipt {
  const round = {
    completedAt,
    initialAngerScore: scores[0],
    finalAngerScore: scores[1],
    activitiesPlayed,
  }
  return {id: `r${++ids}`, savedAt: at(1, 12), reasons, round}
}
const report = (receipts: RageReceipt[], rounds: RescueSession[] = []) =>
  buildReceiptMonthReport(receipts, rounds, '2026-03', 'en')

test('the report has the reasons, the parts of the day, the mean anger and what helped most', () => {
  const receipts = [
    receipt(['other', 'coldWar', 'gone'], at(2, 4, 59), [45, 20], ['look', 'tear', 'look']),
    receipt(['coldWar', 'stoodUp'], at(3, 5), [50, 51], ['swat']),
    receipt(['coldWar', 'stoodUp', 'trivial'], at(4, 11), [undefined, 3]),
    receipt(['other', 'ghosted'], at(5, 17)),
    receipt([], at(6, 22)),
    receipt(['ghosted'], new Date(2026, 1, 28, 23).toISOString()),
  ]
  expect(report(receipts)).toEqual({
    count: 5,
    reasons: [
      {id: 'coldWar', label: 'Silent treatment', count: 3},
      {id: 'stoodUp', label: 'Stood me up', count: 2},
      {id: 'other', label: 'Something else', count: 2},
      {id: 'ghosted', label: 'Left me on read', count: 1},
    ],
    dayParts: {morning: 1, afternoon: 1, evening: 1, lateNight: 2},
    average: {from: 48, to: 36},
    scored: 2,
    landed: 1,
    best: {activity: 'look', drop: 25},
  })
  expect(receiptLabels(['gone', 'stoodUp'], 'ko')).toEqual(['바람맞힘'])
})

test('a receipt belongs to the month in which its round ended', () => {
  const one = receipt(['ghosted'], at(31, 23), [80, 70])
  const round = {...one.round, id: one.id, wasAggrieved: false, finalAngerScore: 10}
  expect(report([one], [round])).toMatchObject({average: {from: 80, to: 10}})
  const later = {...round, completedAt: new Date(2026, 3, 1).toISOString()}
  expect(report([one], [later])).toMatchObject({count: 0, average: undefined, best: undefined})
})

test.each([
  [0, 0, 0, '0 receipts'],
  [1, 0, 0, '1 receipt'],
  [1, 1, 1, 'Came back down'],
  [2, 2, 2, 'Both came back down'],
  [3, 3, 3, 'All 3 came back down'],
  [3, 2, 2, '2 of 3 came back down'],
])('%i receipts, %i with scores, %i landed: %s', (count, scored, landed, text) => {
  expect(getReceiptReportCopy('en').total(count, scored, landed)).toBe(text)
})

test('effects are ordered by the mean drop, then by how often something was played', () => {
  const round = (activitiesPlayed: string[], from?: number, to?: number): RescueSession => ({
    ...receipt([], at(1, 1), [from, to], activitiesPlayed).round,
    id: `r${++ids}`,
    wasAggrieved: false,
  })
  const rows = rankEffects(
    [
      round(['look']),
      round(['swat', 'tear'], 50, 30),
      round(['bubbles'], 50, 20),
      round(['bubbles'], 50, 60),
      round(['swat'], 50, 25),
      round(['yoga'], 5),
      round(['yoga'], 5),
    ],
    'en',
  )
  expect(rows.map(({id, count, landed, average}) => [id, count, landed, average])).toEqual([
    ['bubbles', 2, 1, 30],
    ['swat', 2, 2, 23],
    ['tear', 1, 1, 20],
    ['yoga', 2, 0, undefined],
    ['look', 1, 0, undefined],
  ])
})
