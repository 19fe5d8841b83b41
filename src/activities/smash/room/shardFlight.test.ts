import {expect, test} from 'vitest'
import {type Bounds, CRATE, inBox, ROOM_W} from './geometry.ts'
import {fling, simulate, spreadKept} from './shardFlight.ts'
import {chip, disc, makeShard, piece, type Shard, type ShardStart} from './shards.ts'

const start: ShardStart = {x: 100, y: 400, vx: 0, vy: 0, r: 0, vr: 0, floor: 529}

test('a piece bounces until it lands softly, and turns to lie flat', () => {
  expect(simulate({...start, floor: 400}, ROOM_W)).toMatchObject([{time: 0}, {y: 0}])
  const landed = simulate(start, ROOM_W).at(-1)!
  expect(landed.time).toBeCloseTo(0.72, 1)
  expect(landed).toMatchObject({x: 0, y: 129})
  const flat = simulate({...start, vr: 200, flat: true}, ROOM_W).at(-1)!
  expect(Math.abs(flat.r % 180)).toBeCloseTo(0)
})

test('pieces that stay are never hidden by furniture, and none end up on the crate’s front or out of sight', () => {
  const table: Bounds = [100, 541, 434, 609]
  const isFree = (shard: Shard, taken: readonly Bounds[]) => {
    const {start, path} = fling(spreadKept(shard, taken, ROOM_W), 1, ROOM_W)
    const foot = {x: start.x + path.at(-1)!.x, y: start.floor + 4}
    return foot.y < 620 && !taken.some(box => inBox(box, foot)) // low stages show nothing below that
  }
  for (let x = 20; x < 420; x += 10) {
    expect(isFree(disc({x, y: 500}, 10, 'red', {vy: -100}), [table, CRATE])).toBe(true)
    expect(isFree(chip({x, y: 500}, 'red'), [CRATE])).toBe(true)
    expect(isFree(piece({x, y: 500}, 'leaf', {floor: 600, stay: true}), [CRATE])).toBe(true)
  }
  const aimed = makeShard({...start, x: 200, floor: 600, stay: true}, {kind: 'img', art: 'leaf'})
  expect(spreadKept(aimed, [table], ROOM_W)).toEqual(aimed)
})
