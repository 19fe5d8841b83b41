import {expect, test} from 'vitest'
import {dutyKeyOf, getOfficer, rosterKeys} from './roster.ts'

test.each([
  ['nothing was played', [], 'dance', false, 'comfort'],
  ['comfort came last', ['smash', 'comfort'], 'dance', false, 'comfort:dance'],
  ['something came after comfort', ['comfort', 'smash'], 'dance', false, 'smash'],
  ['comfort had no mode', ['comfort'], undefined, false, 'comfort'],
  ['the maid was there', ['comfort'], 'palace', false, 'comfort:palace'],
  ['boys have no maid', ['comfort'], 'palace', true, 'comfort'],
  ['the mode is unknown', ['comfort'], 'karaoke', false, 'comfort'],
  ['the activity is retired', ['cards'], undefined, false, 'comfort'],
  ['the activity is called like a method', ['toString'], undefined, false, 'comfort'],
])('who is on duty when %s', (_, played, mode, boyMode, key) => {
  expect(dutyKeyOf(played, mode, boyMode)).toBe(key)
})

test('officers can be told apart by their stamps', () => {
  const officers = rosterKeys().map(getOfficer)
  expect(new Set(officers.map(officer => officer.stamp)).size).toBe(officers.length)
  expect(getOfficer('cards')).toBe(getOfficer('comfort'))
})
