/**
 * Six drawers in the counter, each with a tool. They slide, and come off when they are pulled too hard.
 * Not on show, as `kitchen.ts` says.
 */
import {ease} from '../../../platform/curves.ts'
import {Val} from '../../../platform/values.ts'
import {clamp, rnd} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {launch} from '../room/flights.ts'
import {isStandGone} from '../room/furniture.ts'
import {inBox} from '../room/geometry.ts'
import type {Item} from '../room/Item.ts'
import type {Room} from '../room/Room.ts'
import type {Grab} from '../room/RoomRules.ts'
import {piece, type Shard} from '../room/shards.ts'
import {TOOL_IDS} from './kitchen.ts'

/** So far a drawer comes out, and so far it is torn. */
const TRAVEL = 24
const RIPS = 76 / TRAVEL
/** It shows what is in it from here on, unless the one above is as far out. */
const SHOWS = 0.6

type Drawer = {
  x: number
  y: number
  open: number
  readonly shown: Val
  fallen: boolean
  taken: boolean
}

const drawers = new WeakMap<Room, Drawer[]>()

/** Two columns of three, from the top. */
export function drawersOf(room: Room) {
  const known = drawers.get(room)
  if (known) return known
  const made = TOOL_IDS.map(
    (_, i): Drawer => ({
      x: i < 3 ? 116 : 408,
      y: 286 + 28 * (i % 3),
      open: 0,
      shown: new Val(),
      fallen: false,
      taken: false,
    }),
  )
  drawers.set(room, made)
  return made
}

/** Whether its tool can be reached. */
export function isToolHidden(room: Room, index: number) {
  const all = drawersOf(room)
  const {taken, fallen, open} = all[index]!
  if (taken) return false
  const above = index % 3 ? all[index - 1] : undefined
  return fallen || open < SHOWS || (above !== undefined && !above.fallen && above.open > 0.3)
}

/** It is no part of the drawer any longer. */
export function takeTool(room: Room, index: number) {
  const drawer = drawersOf(room)[index]!
  if (drawer.taken) return
  const tool = room.item(TOOL_IDS[index]!)
  tool.dy = drawer.open * TRAVEL
  room.place(tool)
  drawer.taken = true
  room.setStage(`tray-${index}`, 1)
}

function slide(room: Room, index: number, open: number) {
  const drawer = drawersOf(room)[index]!
  drawer.open = open
  if (drawer.taken) return
  const tool = room.item(TOOL_IDS[index]!)
  tool.dy = open * TRAVEL
  room.place(tool)
}

/** The lower ones are reached where the upper ones don't cover them. */
const REACHED = [0, 3, 1, 4, 2, 5]

export function grabDrawer(room: Room, at: Point): Grab | undefined {
  if (isStandGone(room)) return
  const all = drawersOf(room)
  const index = REACHED.find(i => {
    const {x, y, open, fallen} = all[i]!
    return !fallen && inBox([x - 2, y - 2, x + 60, y + 26 + TRAVEL * open], at)
  })
  if (index === undefined) return
  const drawer = all[index]!
  const from = drawer.open
  room.clock.stop(drawer.shown)
  return {
    along: 'y',
    move: by => pull(room, index, from + by / TRAVEL),
    end: (_, speed) => letGo(room, index, speed),
  }
}

function pull(room: Room, index: number, to: number) {
  const drawer = drawersOf(room)[index]!
  if (drawer.fallen) return false
  if (to > RIPS) {
    room.debris.add([dropDrawer(room, index, rnd(-60, 60))])
    room.effect('drawer', 0.8)
    room.sound('wood', 'hit', 0.6, 380)
    room.haptic('medium')
    return false
  }
  const before = drawer.open
  slide(room, index, to <= 1 ? Math.max(0, to) : 1 + 0.4 * (1 - Math.exp(-(to - 1) / 0.9)))
  drawer.shown.set(drawer.open)
  if (before < 0.15 && drawer.open >= 0.15) room.effect('drawer', 0.7)
  if (before < 1 && drawer.open >= 1) room.haptic('selection')
  return true
}

function letGo(room: Room, index: number, speed: number) {
  const drawer = drawersOf(room)[index]!
  if (drawer.fallen) return
  const before = drawer.open
  const opens = speed > 250 || (speed >= -250 && before > 0.45)
  slide(room, index, opens ? 1 : 0)
  if (opens) room.clock.move(drawer.shown, 1, 170, ease.out(ease.cubic))
  else room.clock.move(drawer.shown, 0, 120, ease.quad)
  if (!opens && before > 0.12) room.sound('wood', 'hit', 0.3 + 0.3 * Math.min(1, before), 120)
}

/** Answers the drawer as it falls. Its tool flies out of it. */
export function dropDrawer(room: Room, index: number, vx: number): Shard {
  const drawer = drawersOf(room)[index]!
  const {x, y, open} = drawer
  const tool: Item | undefined = drawer.taken ? undefined : room.item(TOOL_IDS[index]!)
  takeTool(room, index)
  const wasShut = open < 0.3
  drawer.fallen = true
  drawer.open = 0
  room.clock.set(drawer.shown, 0)
  room.setStage(`drawer-${index}`, 1)
  const at = {x: x + 29, y: y + 12 + TRAVEL * open}
  if (tool)
    launch(
      room,
      tool,
      wasShut
        ? {
            vx: 0.3 * vx + rnd(-30, 30),
            vy: -rnd(60, 120),
            vr: rnd(-300, 300),
            floor: rnd(404, 424) - tool.def.h,
            harmless: true,
          }
        : {vx: rnd(-170, 170), vy: -rnd(240, 330), vr: rnd(-500, 500), harmless: true},
    )
  return wasShut
    ? piece(at, 'k-drawer', {vx, vy: -rnd(140, 220), vr: rnd(-160, 160)})
    : piece(at, 'k-drawer-out', {
        vx: clamp(vx, -160, 160) + rnd(-40, 40),
        vy: -rnd(60, 140),
        vr: rnd(-200, 200),
      })
}
