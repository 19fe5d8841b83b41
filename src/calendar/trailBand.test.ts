import {expect, test} from 'vitest'
import type {CalendarCell} from './calendarCells.ts'
import {toWeeks} from './toWeeks.ts'
import {dashesAlong, decorate, linesBetweenStops} from './trailBand.ts'

/** The cells of a month without records. */
const month = (blanks: number, days: number) => [
  ...Array.from({length: blanks}, () => undefined),
  ...Array.from(
    {length: days},
    (_, i): CalendarCell => ({key: `${i + 1}`, day: i + 1, sunny: false, label: ''}),
  ),
]

const decosOf = (blanks: number, days: number, selected = '') => {
  const weeks = toWeeks(month(blanks, days))
  return weeks.map((_, row) =>
    decorate({weeks, width: 300, selected}, row).decos.map(({name}) => name),
  )
}

test.each([
  ['starts on a Sunday and ends on a Saturday', 0, 28, [[], [], ['mug'], []]],
  ['starts on a Monday', 1, 31, [['blower'], [], [], ['mug'], ['blower', 'letter']]],
  ['starts on a Monday, with one day free at the end', 1, 33, [['blower'], [], [], ['mug'], []]],
  ['starts on a Tuesday', 2, 31, [['desk'], [], [], ['mug'], ['letter']]],
  ['starts on a Wednesday', 3, 31, [['desk'], [], [], ['mug'], ['blower']]],
])('the decorations of a month that %s', (_, blanks, days, decos) => {
  expect(decosOf(blanks, days)).toEqual(decos)
})

test('the mug makes way for a picked day, and for the sun', () => {
  expect(decosOf(2, 31, '26')[3]).toEqual([])
  expect(decosOf(2, 31, '24')[3]).toEqual(['mug'])
  const sunny = month(2, 31).map(cell => cell && {...cell, sunny: cell.day === 26})
  expect(decorate({weeks: toWeeks(sunny), width: 300, selected: ''}, 3).decos).toEqual([])
})

test('dashes leave room for a picked stop, and none is too short', () => {
  const weeks = toWeeks(month(0, 28))
  const [first, second] = linesBetweenStops({weeks, width: 300, selected: '2'}, 0)
  expect(first!.to).toBeCloseTo(3 + 42 * 1.5 - 23)
  expect(second!.from).toBeCloseTo(3 + 42 * 1.5 + 23)
  expect(dashesAlong({from: 0, to: 3.9, sag: 3}, 20)).toEqual([])
  expect(dashesAlong({from: 0, to: 4, sag: 3}, 20)).toEqual([{x: 2, y: 23, turn: 0}])
})
