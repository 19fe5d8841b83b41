import {expect, test} from 'vitest'
import {SkipEngine, type SkipEvent} from './SkipEngine.ts'

function makeLake() {
  const events: SkipEvent[] = []
  const engine = new SkipEngine(event => events.push(event))
  engine.reset(['a', 'b', 'c', 'd', 'e', 'f', 'g', 'h', 'i', 'j'])
  let now = 1000
  /** Flicks at this speed, in units a second, and lets the stone fly until it has sunk. Returns its skips. */
  const flick = (vx: number, vy: number) => {
    for (let t = 0; t <= 80; t += 16) {
      const [x, y] = [183 + (vx * t) / 1000, 500 - (vy * t) / 1000]
      if (t === 0) engine.down(x, y, now)
      else if (t < 80) engine.move(x, y, now + t)
      else engine.up(x, y, now + t)
    }
    let skips = 0
    for (let i = 0; i < 2000 && engine.phase !== 'ready' && engine.phase !== 'done'; i++) {
      now += 16
      engine.frame(now)
      skips = engine.skips
    }
    return skips
  }
  return {engine, events, flick}
}

test('the faster and straighter the flick, the more often the stone skips', () => {
  const {flick} = makeLake()
  const best = flick(0, 3200)
  expect(best).toBeGreaterThanOrEqual(14)
  const leaning = flick(2200, 2200)
  expect(leaning).toBeGreaterThanOrEqual(7)
  expect(leaning).toBeLessThanOrEqual(9)
  expect(flick(0, 270)).toBe(0)
})

test('a stone thrown sideways still sinks within view', () => {
  const {engine, flick} = makeLake()
  engine.setSize(366, 730)
  for (const side of [-1, 1]) {
    flick(side * 2600, 1300)
    const {x, z} = engine.sunkAt!
    const {sx} = engine.proj(x, 0, z)
    expect(side * (sx - 183)).toBeGreaterThan(100)
    expect(side * (sx - 183)).toBeLessThan(183 - 30)
  }
})

test('a slow drag puts the stone back, and a touch too high up picks up none', () => {
  const {engine, events, flick} = makeLake()
  flick(0, 200)
  expect([engine.phase, engine.throws]).toEqual(['ready', 0])
  expect(engine.held).toEqual(engine.home())
  engine.down(183, 0.4 * 600, 0)
  expect(engine.phase).toBe('ready')
  engine.down(183, 0.5 * 600, 0)
  expect(engine.held.y).toBeCloseTo((190 / 340) * 600)
  expect(events.map(({kind}) => kind)).toEqual(['grab', 'grab'])
})

test('the round is over once the tenth stone has sunk and its word has faded', () => {
  const {engine, events, flick} = makeLake()
  for (let i = 0; i < 10; i++) {
    expect([engine.nth, engine.waiting]).toEqual([i + 1, 9 - i])
    flick(0, 1500)
  }
  expect(engine.phase).toBe('done')
  expect(events.filter(({kind}) => kind === 'sink')).toHaveLength(10)
  expect(events.at(-1)).toEqual({kind: 'done'})
})
