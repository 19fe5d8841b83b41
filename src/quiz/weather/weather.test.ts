import {describe, expect, test} from 'vitest'
import {LANGS} from '../../copy/language.ts'
import {toHant} from '../../text/hant.ts'
import {findWeather, weatherQuiz} from '../registry.ts'
import {scoreWeather, type WeatherMoves} from './scoreWeather.ts'

const loud: WeatherMoves = {
  holdMs: 1200,
  taps: 22,
  toss: 'out',
  sound: 'door',
  peak: 90,
  after: 20,
  spark: 'firecracker',
}
const quiet: WeatherMoves = {
  holdMs: 4800,
  taps: 8,
  toss: 'in',
  sound: 'sigh',
  peak: 70,
  after: 60,
  spark: 'volcano',
}
/** All its measures are so close to their cuts that they say little. */
const unclear: WeatherMoves = {
  holdMs: 1800,
  taps: 14,
  toss: 'in',
  sound: 'thunder',
  peak: 80,
  after: 35,
  spark: 'charcoal',
}

test.each([
  ['loud', loud, undefined, 'shower'],
  ['loud after a quiet result', loud, 'damp', 'shower'],
  ['quiet', quiet, undefined, 'damp'],
  ['quiet after a loud result', quiet, 'shower', 'damp'],
  ['unclear', unclear, undefined, 'lowPressure'],
  ['unclear after a quiet result', unclear, 'damp', 'lowPressure'],
  ['unclear after a loud result', unclear, 'shower', 'flash'],
  ['just near enough', {...unclear, holdMs: 2500}, 'shower', 'flash'],
  ['just not near', {...unclear, holdMs: 2501}, 'shower', 'lowPressure'],
  ['unclear after an unknown result', unclear, 'sunshine', 'lowPressure'],
  ['at the cuts', {...unclear, taps: 15, holdMs: 2000, after: 30}, undefined, 'lowPressure'],
  ['hotter a day later', {...loud, peak: 20, after: 90, holdMs: 3000}, 'shower', 'typhoon'],
] as const)('moves that are %s', (_, moves, previous, weather) => {
  expect(scoreWeather(moves, previous)).toBe(weather)
})

const same = (text: string) => text

describe.each(LANGS)('the texts in %s', lang => {
  test('every phrase to highlight is part of its trait', () => {
    for (const change of lang === 'zh' ? [same, toHant] : [same])
      for (const {id, traits, marks} of weatherQuiz(lang).results)
        expect(
          traits.filter((trait, i) => !change(trait).includes(change(marks[i]!))),
          id,
        ).toEqual([])
  })

  test('forecasts are neither too short nor too long', () => {
    const [least, most] = {zh: [45, 75], en: [170, 240], ja: [55, 100], ko: [60, 110]}[lang]
    for (const {id, summary, name, wrapKeep} of weatherQuiz(lang).results) {
      expect(summary.length, `${id} ${summary.length}`).toBeGreaterThanOrEqual(least!)
      expect(summary.length, `${id} ${summary.length}`).toBeLessThanOrEqual(most!)
      expect(wrapKeep?.join('') ?? name).toBe(name)
    }
  })
})

test('a result is found in the given language', () => {
  expect(findWeather('shower', 'ja')).toMatchObject({name: 'ゲリラ豪雨', emoji: '⛈'})
  expect(findWeather('evidence', 'ja')).toBeUndefined()
  expect(findWeather('hail', 'en')?.shareCaption).toBe(
    'My anger weather: 🧊 Hail. Nothing. Nothing. Nothing. Ice.',
  )
})
