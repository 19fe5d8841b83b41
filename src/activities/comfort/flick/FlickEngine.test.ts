import {expect, test} from 'vitest'
import {BASE, DR, FlickEngine, type FlickEvent, POCKETS, SR} from './FlickEngine.ts'

const WORDS = ['a', 'b', 'c', 'd', 'e', 'f', 'g']

function play() {
  const events: FlickEvent[] = []
  const engine = new FlickEngine(event => events.push(event))
  engine.reset(WORDS)
  let now = 1000
  const rest = () => {
    for (const end = now + 16_000; now < end && engine.phase === 'roll'; now += 16)
      engine.frame(now)
  }
  /** Pulls back by `dx` and `dy`, lets go, and waits until nothing moves. */
  const shoot = (dx: number, dy: number) => {
    engine.down(0, 0)
    engine.move(dx, dy)
    engine.up()
    rest()
  }
  return {engine, events, shoot}
}

test('the striker shoots away from the pull, and faster after a longer one', () => {
  for (const [pull, speed] of [
    [75, 960],
    [150, 1660],
    [400, 1660],
  ] as const) {
    const {engine} = play()
    engine.down(10, 10)
    engine.move(10, 10 + pull)
    engine.up()
    expect(engine.striker.vy).toBeCloseTo(-speed)
  }
  const {engine, events} = play()
  engine.down(10, 10)
  engine.move(10, 20)
  engine.up()
  expect([engine.phase, events.some(({kind}) => kind === 'shoot')]).toEqual(['ready', false])
})

test('two discs in one shot are a combo, and the last one clears the board', () => {
  const {engine, events, shoot} = play()
  const [left, right] = POCKETS
  engine.discs.forEach((disc, i) => {
    if (i > 1) disc.out = true
  })
  engine.gone = 5
  Object.assign(engine.discs[0]!, left)
  Object.assign(engine.discs[1]!, right)
  shoot(0, 20)
  expect(events.slice(-2)).toEqual([
    {kind: 'combo', n: 2},
    {kind: 'clear', shots: 1},
  ])
  expect([engine.phase, engine.left]).toEqual(['done', 0])
})

test('a striker that fell into a pocket comes back where there is no disc', () => {
  const {engine, shoot} = play()
  engine.discs.forEach((disc, i) => {
    Object.assign(disc, {x: 27 + i * 46, y: BASE.y})
  })
  Object.assign(engine.striker, POCKETS[0])
  shoot(0, 20)
  const {x, y} = engine.striker
  for (const disc of engine.discs)
    expect(Math.hypot(disc.x - x, disc.y - y)).toBeGreaterThan(SR + DR)
  expect(x).toBeGreaterThanOrEqual(SR)
})

test('shots at the remaining discs clear the board sooner or later', () => {
  const {engine, shoot} = play()
  for (let i = 0; i < 300 && engine.phase === 'ready'; i++) {
    const {x, y} = engine.striker
    const disc = engine.discs.find(({out}) => !out)!
    const far = Math.hypot(disc.x - x, disc.y - y)
    shoot(((x - disc.x) / far) * 150, ((y - disc.y) / far) * 150)
  }
  expect(engine.phase).toBe('done')
  expect(new Set(engine.tray).size).toBe(7)
})
