import {Val} from '../../../platform/values.ts'
import type {Point} from '../../../services/points.ts'
import {type Box, inBox} from './geometry.ts'
import type {RoomItemDef} from './scene.ts'

/** A thing in a room that is being wrecked. */
export type Item = {
  readonly def: RoomItemDef
  hits: number
  /** Wrecked, and counted. */
  dead: boolean
  /** Under the finger. */
  held: boolean
  flying: boolean
  /** No longer there. */
  gone: boolean
  /** Where it is hit once it lies somewhere else. */
  box?: Box
  /** How far it is from home, and how it is turned. */
  dx: number
  dy: number
  rot: number
  /** What shows of that. */
  readonly mx: Val
  readonly my: Val
  readonly mr: Val
  /** Shaken sideways and thrown up by a blow, on top of whatever else moves it. */
  readonly shaken: Val
  readonly hop: Val
  readonly opacity: Val
  readonly shadow: Val
  /** Pressed flat, 0 to 1. */
  readonly squash: Val
}

export const makeItem = (def: RoomItemDef): Item => ({
  def,
  hits: 0,
  dead: false,
  held: false,
  flying: false,
  gone: false,
  dx: 0,
  dy: 0,
  rot: 0,
  mx: new Val(),
  my: new Val(),
  mr: new Val(),
  shaken: new Val(),
  hop: new Val(),
  opacity: new Val(1),
  shadow: new Val(1),
  squash: new Val(),
})

export type Items = Readonly<Record<string, Item>>

export const centreOf = ({def, dx, dy}: Item): Point => ({x: def.cx + dx, y: def.cy + dy})

export const boxOf = ({def: {bb}, dx, dy, box}: Item): Box =>
  box ?? [bb[0] + dx, bb[1] + dy, bb[2] + dx, bb[3] + dy]

export const isAtHome = ({dx, dy, gone, held, flying}: Item) =>
  !gone && !held && !flying && Math.abs(dx) < 2 && Math.abs(dy) < 2

/** Whether it hides what is behind it there, when it is at home. Its corners don't, nor do its legs. */
export function hides({clip: [body]}: RoomItemDef, point: Point) {
  const [left, top, w, h] = body!
  return inBox([left, top, left + w, top + h], point)
}
