import {afterAll, beforeEach, expect, test, vi} from 'vitest'
import {putTestPhone, type TestPhone} from '../platform/testPhone.ts'
import {time} from '../platform/time.ts'
import {curtainDown, curtainMove, curtainUp} from './curtain.ts'
import {readAhead} from './readAhead.ts'
import {kidsClear} from './sceneChange.ts'
import {comboKey} from './scenes.ts'
import {WindowState} from './WindowState.ts'

const real = {...time}
let phone: TestPhone
let shown: {key: string; rain: boolean; fade: number; at: number}[]

beforeEach(() => {
  vi.useFakeTimers({now: new Date(2026, 3, 3, 8)})
  vi.stubGlobal('fetch', () => Promise.reject(new Error('No pictures'))) // scenes can do without
  time.frame = run => void setTimeout(run, 16)
  phone = putTestPhone()
  shown = []
  return () => {
    vi.useRealTimers()
    vi.restoreAllMocks()
    vi.unstubAllGlobals()
  }
})
afterAll(() => void Object.assign(time, real))

const pass = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000)

async function leave({rain = false, reduced = false} = {}) {
  vi.spyOn(Math, 'random').mockReturnValue(rain ? 0.1 : 0.9)
  const start = time.now()
  const journey = new WindowState({
    tell(news) {
      if (!('reveal' in news)) return
      const at = (time.now() - start) / 1000
      shown.push({key: comboKey(news.combo), rain: news.rain, fade: news.fade, at})
    },
    onScene() {},
    reduced,
  })
  await journey.open()
  journey.ride()
  return journey
}

/** Pulls the curtain down with a finger, in a third of a second. */
async function pull(journey: WindowState) {
  const {curtain} = journey
  curtainDown(curtain, 0)
  journey.wake()
  for (let y = 0; y <= 560; y += 40) {
    curtainMove(curtain, y)
    await pass(0.02)
  }
  await pass(0.2)
  curtainUp(curtain)
  await pass(1)
}

const keys = () => shown.map(({key}) => key)

test('left alone, a scene fades into the next while no child is in sight', async () => {
  await leave()
  await pass(70)
  expect(keys()).toEqual(['spring_morning', 'spring_day', 'spring_dusk'])
  for (const {at, fade} of shown.slice(1)) {
    expect(fade).toBe(8)
    expect([at, at + 4, at + 8].every(t => kidsClear(t, 0))).toBe(true)
  }
  expect(shown[1]!.at).toBeCloseTo(30, 0)
})

test('rain ends and dries before the scene changes, and the next one is dry', async () => {
  await leave({rain: true})
  await pass(80)
  expect(shown.map(({rain}) => rain)).toEqual([true, false])
  expect(shown[1]!.at).toBeGreaterThan(38)
})

test('each time the curtain is drawn all the way, the next scene comes, with its rain', async () => {
  const journey = await leave({rain: true})
  await pass(5)
  await pull(journey)
  expect(shown.slice(1)).toMatchObject([{key: 'spring_day', rain: true, fade: 0}])
  await pass(20)
  expect(shown).toHaveLength(2) // the scene stays while the curtain hangs
})

test('a curtain that was falling when the user left the app goes on falling when they return', async () => {
  const journey = await leave()
  curtainDown(journey.curtain, 0)
  journey.wake()
  curtainMove(journey.curtain, 400)
  curtainUp(journey.curtain)
  journey.rest()
  journey.ride()
  await pass(1)
  expect(journey.curtain.v).toBe(1)
})

test('a curtain raised before the next scene is ready changes nothing', async () => {
  const journey = await leave()
  await pull(journey)
  expect(shown).toHaveLength(1)
  curtainDown(journey.curtain, 560)
  journey.wake()
  curtainMove(journey.curtain, 0)
  await pass(0.1)
  curtainUp(journey.curtain)
  await pass(15)
  expect(keys()).toEqual(['spring_morning'])
})

test('the first scene of a day goes by the clock; later visits go on where the last one stopped', async () => {
  const first = await leave()
  first.close()
  expect(phone.stored.get('ombly:window')).toBe('{"day":"2026-4-3","last":"spring_morning"}')
  ;(await leave()).close()
  vi.setSystemTime(new Date(2026, 3, 4, 20))
  ;(await leave()).close()
  phone.stored.set('ombly:window', '{"day":4}')
  phone.failWrites = true
  ;(await leave()).close()
  expect(keys()).toEqual(['spring_morning', 'spring_day', 'spring_night', 'spring_night'])
})

test('with less motion there is one still, dry scene', async () => {
  await leave({rain: true, reduced: true})
  await pass(100)
  expect(shown).toMatchObject([{rain: false}])
})

test('the pictures of the first scene are loaded before the window is opened', async () => {
  const fetch = vi.fn(() => Promise.reject(new Error('No pictures')))
  vi.stubGlobal('fetch', fetch)
  await readAhead()
  const read = fetch.mock.calls.length
  expect(read).toBeGreaterThan(5)
  await leave({reduced: true})
  expect(fetch).toHaveBeenCalledTimes(read)
})
