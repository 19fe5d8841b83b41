import {afterEach, expect, test, vi} from 'vitest'
import {hash} from '../../services/numbers.ts'
import {Foam, GONE_MS, MELT_MS, WET_MS} from './Foam.ts'

const NOTHING = {rub: false, squeak: false, clean: false}
const START = 5000

const splash = (w = 360, h = 560) => new Foam(1, w, h, w / 2, 240, START)

/** Wipes the whole area in lanes, a point every frame. Returns the times at which it was reported clean. */
function wipeAll(foam: Foam, from = START) {
  const cleaned: number[] = []
  let t = from
  foam.down(0, 0, t)
  for (let y = 0; y <= foam.h + 30; y += 30)
    for (const x of (y / 30) % 2 ? [foam.w, foam.w / 2, 0] : [0, foam.w / 2, foam.w]) {
      t += 16
      if (foam.move(x, y, t).clean) cleaned.push(t)
    }
  return cleaned
}

function stroke(foam: Foam, from: number, y: number, to: number) {
  foam.down(from, y, START)
  foam.move(to, y, START + 16)
  foam.up()
}

afterEach(() => void vi.restoreAllMocks())

test.each([
  [360, 560],
  [284, 330],
  [720, 1120],
])('on %i × %i all foam comes off, which is reported once', (w, h) => {
  const foam = splash(w, h)
  expect(foam.coverage).toBe(1)
  const cleaned = wipeAll(foam)
  expect(cleaned).toEqual([foam.clean])
  expect(foam.coverage).toBe(0)
  expect(foam.sponge).toBeUndefined()
  expect(foam.down(10, 10, foam.clean + 50)).toEqual(NOTHING)
  expect(foam.gone(foam.clean + GONE_MS)).toBe(false)
  expect(foam.gone(foam.clean + GONE_MS + 1)).toBe(true)
})

test.each([
  [360, 200],
  [700, 560],
  [360, 1000],
])('in a window that becomes %i × %i wiped foam stays off, and the rest can be wiped', (w, h) => {
  let draws = 0
  vi.spyOn(Math, 'random').mockImplementation(() => hash(draws++)) // varied, but the same in each run
  const foam = splash()
  for (const lane of [0, 60, 120, 180]) stroke(foam, 0, lane, 180)
  const before = foam.coverage
  foam.fitTo(w, h, START)
  expect(foam.coverage).toBeLessThan(before + 0.05)
  foam.fitTo(360, 560, START)
  expect(foam.coverage).toBe(before)
  foam.fitTo(w, h, START)
  expect(wipeAll(foam)).toHaveLength(1)
})

test('a window that shrinks to a part without foam needs no wiping', () => {
  const foam = splash()
  stroke(foam, 0, 20, 360)
  foam.fitTo(360, 40, START + 50)
  expect(foam).toMatchObject({clean: START + 50, silent: true, sponge: undefined})
})

test('a sponge that hardly moves wipes nothing more, and a fast one leaves no gap', () => {
  const foam = splash()
  const {x, y} = foam.circles.find(({x, y}) => x > 80 && x < 280 && y > 80 && y < 480)!
  foam.down(x, y, START)
  const once = foam.coverage
  foam.move(x + 0.4, y, START + 16) // too little to count
  foam.up()
  foam.down(x, y, START + 32)
  expect(foam.coverage).toBe(once)
  expect(1 - once).toBeGreaterThan(0.01)
  foam.move(x + 70, y, START + 48) // far away in one frame
  foam.up()
  const swept = foam.coverage
  foam.down(x + 35, y, START + 64)
  expect(foam.coverage).toBe(swept)
})

test('sounds and ticks come at even distances, even across strokes', () => {
  vi.spyOn(Math, 'random').mockReturnValue(0.2)
  const foam = splash()
  const rubs: number[] = []
  const ticks: number[] = []
  foam.down(20, 20, START)
  for (let way = 10; way <= 300; way += 10) {
    if (way === 60) {
      foam.up()
      expect(foam.down(20 + way - 10, 20, START + way)).toEqual({...NOTHING, rub: true})
    }
    const cue = foam.move(20 + way, 20, START + way)
    expect(cue.squeak).toBe(cue.rub)
    if (!cue.rub) continue
    rubs.push(way)
    if (foam.buzz()) ticks.push(way)
  }
  expect(rubs).toEqual([80, 160, 240])
  expect(ticks).toEqual([160])
})

test('streaks dry one by one; then nothing is painted until the next touch', () => {
  const foam = splash()
  const landed = START + 920
  foam.dirty = false
  expect(foam.busy(landed - 1)).toBe(true)
  expect(foam.busy(landed)).toBe(false)

  foam.down(50, 50, landed)
  for (let i = 1; i <= 100; i++) foam.move(50 + i, 50, landed + i)
  expect(foam.wet.map(({pts}) => pts.length)).toEqual([160])
  foam.move(150, 90, landed + 501) // after a rest that ends the streak
  expect(foam.wet.map(({pts}) => pts)).toEqual([expect.anything(), [150, 90]])
  expect(foam.erase).toHaveLength(2 * 102)

  foam.dirty = false
  foam.step(0.016, landed + 100 + WET_MS)
  expect(foam.wet).toHaveLength(1)
  expect(foam.busy(landed + 500 + WET_MS)).toBe(true)
  foam.up()
  foam.dirty = false
  foam.step(0.016, landed + 501 + WET_MS)
  expect(foam.wet).toEqual([])
  expect(foam.busy(landed + 501 + WET_MS)).toBe(false)
})

test('foam that is taken away melts; what was wiped clean keeps its shine', () => {
  const foam = splash()
  foam.down(50, 50, START)
  foam.melt(START + 100)
  expect(foam).toMatchObject({sponge: undefined, silent: true})
  expect(foam.move(90, 90, START + 110)).toEqual(NOTHING)
  expect(foam.gone(START + 100 + MELT_MS + 1)).toBe(true)

  const wiped = splash()
  const [cleaned] = wipeAll(wiped)
  wiped.melt(cleaned! + 10)
  expect(wiped).toMatchObject({clean: cleaned, silent: false})
})

test('remains that are too thin to be seen are crumbs until they are wiped', () => {
  vi.spyOn(Math, 'random').mockReturnValue(0.5)
  const foam = splash()
  const wipeAt = (y: number) => stroke(foam, 0, y, 360)
  wipeAt(200)
  wipeAt(200 + 2 * foam.R + 6)
  const between = () => foam.crumbs.filter(({y}) => Math.abs(y - 200 - foam.R - 3) < 5)
  expect(between().length).toBeGreaterThan(5)
  wipeAt(200 + foam.R)
  expect(between()).toEqual([])
})
