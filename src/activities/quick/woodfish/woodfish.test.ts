/*
 * Checks the round's rules for gold, floating labels and lines directly on the store, without
 * rendering, and then the number and length of the lines in four languages.
 */
import {afterEach, expect, test, vi} from 'vitest'
import {WOODFISH_COPY} from './woodfishCopy.ts'
import {createWoodfishRound} from './woodfishRound.ts'

// Gives the second test real randomness again after the first has pinned it.
afterEach(() => void vi.restoreAllMocks())

test('gold comes after 108 knocks at the earliest, and once', () => {
  // With 0 the chance of gold succeeds at each roll, so only the count of knocks and `goldFound`
  // decide.
  vi.spyOn(Math, 'random').mockReturnValue(0)
  const round = createWoodfishRound(WOODFISH_COPY.en)
  const golden: number[] = []
  for (let tap = 1; tap <= 140; tap++) {
    if (round.knock()) golden.push(tap)
    // Knock 108 still fails `taps > 108`; 109 is the first that can pass, and `goldNow` is gone by
    // 110.
    expect(round.getState()).toMatchObject({goldNow: tap === 109, goldFound: tap >= 109})
  }
  expect(golden).toEqual([109])
})

test('merit and rage take turns over the fish, ten at most; no line comes twice in a row', () => {
  const round = createWoodfishRound(WOODFISH_COPY.zh)
  let last = round.getState().line
  for (let tap = 0; tap < 100; tap++) {
    round.knock()
    expect(round.getState().line).not.toBe(last)
    last = round.getState().line
  }
  const {floats, merit} = round.getState()
  expect(merit).toBe(100)
  // A label's id is the merit before its knock, so 100 knocks give ids 0 to 99, of which the last
  // ten stay.
  expect(floats.map(({id}) => id)).toEqual([90, 91, 92, 93, 94, 95, 96, 97, 98, 99])
  expect(floats.slice(0, 3).map(({label}) => label)).toEqual(['功德 +1', '怒气 −1', '功德 +1'])
  round.dropFloat(95)
  expect(round.getState().floats).toHaveLength(9)
})

test.each([
  ['zh', 8, 16],
  ['en', 21, 62],
  ['ja', 10, 16],
  ['ko', 12, 23],
] as const)('%s: 35 lines that fit, no two alike', (lang, shortest, longest) => {
  const {lines} = WOODFISH_COPY[lang]!
  expect(new Set(lines).size).toBe(35)
  expect(lines[0]).toMatch(/\+20$/)
  // Spreading a line counts code points rather than UTF-16 units.
  expect(lines.filter(line => [...line].length < shortest || [...line].length > longest)).toEqual(
    [],
  )
})
