import {afterEach, expect, test, vi} from 'vitest'
import {type WoodfishCue, WoodfishRound} from './WoodfishRound.ts'
import {WOODFISH_COPY} from './woodfishCopy.ts'

afterEach(() => void vi.restoreAllMocks())

function play() {
  const round = new WoodfishRound(35)
  const cues: WoodfishCue[] = []
  round.cues.on(cue => void cues.push(cue))
  return {round, cues}
}

test('the fish turns golden after 108 knocks at the earliest, and only once', () => {
  vi.spyOn(Math, 'random').mockReturnValue(0)
  const {round, cues} = play()
  for (let tap = 1; tap <= 140; tap++) {
    round.knock()
    expect(round.store.getState()).toMatchObject({goldNow: tap === 109, goldFound: tap >= 109})
  }
  expect(cues.filter(cue => cue.kind === 'knock' && cue.gold)).toMatchObject([{id: 108}])
})

test('no line comes twice in a row', () => {
  const {round} = play()
  for (let tap = 0; tap < 100; tap++) {
    const {line} = round.store.getState()
    round.knock()
    expect(round.store.getState().line).not.toBe(line)
  }
  expect(round.store.getState().merit).toBe(100)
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
  expect(lines.filter(line => [...line].length < shortest || [...line].length > longest)).toEqual(
    [],
  )
})
