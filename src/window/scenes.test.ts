import {afterEach, expect, test} from 'vitest'
import {comboFromKey, comboKey, dayKey, nextCombo, nowCombo, type WindowCombo} from './scenes.ts'

const home = process.env.TZ
afterEach(() => {
  process.env.TZ = home
})

test.each([
  ['a spring night, to its last minute', '2026-04-03T05:59:59', 'spring_night'],
  ['a spring morning', '2026-04-03T06:00', 'spring_morning'],
  ['noon', '2026-04-03T12:00', 'spring_day'],
  ['dusk at 17:30', '2026-04-03T17:30', 'spring_dusk'],
  ['night at 19:00', '2026-04-03T19:00', 'spring_night'],
  ['long summer light', '2026-07-03T19:45', 'summer_dusk'],
  ['the last winter month', '2026-02-28T16:29', 'winter_day'],
])('shows %s', (_, at, key) => {
  expect(comboKey(nowCombo(new Date(at)))).toBe(key)
})

test.each([
  ['Australia/Sydney', 'summer_dusk'],
  ['Pacific/Auckland', 'summer_dusk'],
  ['Pacific/Apia', 'winter_night'],
  ['Europe/Oslo', 'winter_night'],
])('a January evening in %s', (zone, key) => {
  process.env.TZ = zone
  expect(comboKey(nowCombo(new Date(2026, 0, 10, 19, 30)))).toBe(key)
})

test('sixteen scenes make a year', () => {
  const seen: string[] = []
  let combo: WindowCombo = {season: 'autumn', tod: 'dusk'}
  do {
    seen.push(comboKey(combo))
    combo = nextCombo(combo)
  } while (comboKey(combo) !== seen[0])
  expect(seen).toHaveLength(16)
  expect(seen.slice(0, 3)).toEqual(['autumn_dusk', 'autumn_night', 'winter_morning'])
})

test.each(['', 'summer', 'summer_noon', 'dusk_summer'])('%o is no scene', key => {
  expect(comboFromKey(key)).toBeNull()
})

test('the day is stored without leading zeros, as phones already have it', () => {
  expect(dayKey(new Date(2026, 0, 5))).toBe('2026-1-5')
})
