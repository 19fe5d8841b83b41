/** What flies off the kitchen's fittings. */
import {rnd} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {fallMs} from '../room/shardFlight.ts'
import {chip, type Extra, piece, restAt, type Shard, stick, UP} from '../room/shards.ts'

export const flying = (at: Point, art: string, extra: Extra) =>
  piece(at, art, {stay: true, ...extra})

/** How long a piece flies until it first touches the floor, in ms. */
export const landMs = ({start: {y, vy, floor}}: Shard) => fallMs(floor - y, vy)

export const bits = (at: Point, color: string, count: number, size: [number, number]) =>
  Array.from({length: count}, () =>
    chip(at, color, rnd(...size), {dir: UP, power: 0.4, floor: at.y + rnd(2, 8)}),
  )

export const chunk = (at: Point, color: string, size: [number, number], floor: [number, number]) =>
  restAt(chip(at, color, rnd(...size), {power: 0.6, keep: true}), floor)

type Board = {x: number; y: number; w: number; h: number; color: string; radius: number}

export const board = ({x, y, ...look}: Board, extra: Extra, floor: [number, number]) =>
  restAt(stick({x, y}, look, extra), floor)
