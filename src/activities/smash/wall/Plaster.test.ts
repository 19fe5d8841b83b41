import {expect, test} from 'vitest'
import {MOST_CRATERS} from './CraterField.ts'
import {inBridge, type Level, wallDistance} from './craters.ts'
import {Plaster} from './Plaster.ts'
import {MOST_PIECES, WALL_FOOT} from './WallCracks.ts'

const at = (x: number, y: number) => ({x, y})

test('a blow makes a dent with cracks, and a second one in the dent makes it grow towards that point', () => {
  const plaster = new Plaster()
  const {crater, merge, bite} = plaster.wallHit(at(100, 100), 1)
  expect({merge, bite, r: crater.r}).toEqual({merge: false, bite: 18.5, r: 18.5})
  expect(new Set(plaster.state.cracks.map(({crack}) => crack)).size).toBeGreaterThanOrEqual(2)
  expect(plaster.wallHit(at(100 + 18.4, 100), 3).crater).toBe(crater)
  expect(crater.r).toBeCloseTo(30.69, 2)
  expect(crater.x).toBeCloseTo(100 + (18.4 / 18.5) * (crater.r - 18.5), 5)
})

test('between dents that nearly touch the plaster comes out', () => {
  const plaster = new Plaster()
  plaster.wallHit(at(100, 100), 2)
  expect(plaster.wallHit(at(152, 100), 2).merge).toBe(true)
  expect(
    [at(126, 100), at(100, 100), at(126, 130)].map(point => inBridge(plaster.state, point)),
  ).toEqual([true, false, false])
})

test('however long a wall is beaten, its dents and cracks stay few, and above its foot', () => {
  const plaster = new Plaster()
  for (let i = 0; i < 250; i++) {
    const level = (1 + (i % 3)) as Level
    plaster.wallHit(at(534 * Math.random(), 356 * Math.random()), level)
    expect(plaster.state.cracks.length).toBeLessThanOrEqual(
      MOST_PIECES.ofWall + MOST_PIECES.ofCrater,
    )
  }
  expect(plaster.state.craters.length).toBeLessThanOrEqual(MOST_CRATERS)
  const lowest = Math.max(...plaster.state.cracks.map(({from, to}) => Math.max(from.y, to.y)))
  const dents = plaster.state.craters.filter(({y, r}) => y + r > WALL_FOOT)
  if (!dents.length) expect(lowest).toBeLessThanOrEqual(WALL_FOOT + 0.001)
  const ids = [...plaster.state.craters, ...plaster.state.bridges, ...plaster.state.cracks].map(
    ({id}) => id,
  )
  expect(new Set(ids).size).toBe(ids.length)
  for (const {a, b} of plaster.state.bridges) {
    const ends = plaster.state.craters.filter(({id}) => id === a || id === b)
    expect(ends).toHaveLength(2)
    expect(wallDistance(ends[0]!, ends[1]!)).toBeLessThan(360)
  }
})
