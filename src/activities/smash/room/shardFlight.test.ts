import {expect, test} from 'vitest'
import {type Box, ROOM_W} from './geometry.ts'
import {fling, simulate, spreadKept} from './shardFlight.ts'
import {disc, makeShard, type ShardStart} from './shards.ts'

const start: ShardStart = {x: 100, y: 400, vx: 0, vy: 0, r: 0, vr: 0, floor: 529}

test('a piece bounces until it lands softly, and turns to lie flat', () => {
  expect(simulate({...start, floor: 400}, ROOM_W)).toMatchObject([{time: 0}, {y: 0}])
  const landed = simulate(start, ROOM_W).at(-1)!
  expect(landed.time).toBeCloseTo(0.72, 1)
  expect(landed).toMatchObject({x: 0, y: 129})
  const flat = simulate({...start, vr: 200, flat: true}, ROOM_W).at(-1)!
  expect(Math.abs(flat.r % 180)).toBeCloseTo(0)
})

test('what stays never comes to lie behind furniture; what can’t find a place stays where it was aimed', () => {
  const table: Box = [100, 541, 434, 640]
  for (let i = 0; i < 40; i++) {
    const shard = spreadKept(disc({x: 120, y: 500}, 10, 'red', {vy: -100}), [table], ROOM_W)
    const ball = fling(shard, 1, ROOM_W)
    const x = ball.start.x + ball.path.at(-1)!.x
    const hidden = ball.scale !== 1 && x > 106 && x < 428 && ball.start.floor > 546
    expect(hidden).toBe(false)
  }
  const aimed = makeShard({...start, floor: 600, stay: true}, {kind: 'img', art: 'leaf'})
  expect(spreadKept(aimed, [], ROOM_W)).toBe(aimed)
})
