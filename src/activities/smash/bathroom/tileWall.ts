/** Blows on the tiles: they crack, chip and come off, first where the wall behind them is worn. */

import {dropWire, isStandGone, WIRE_NAIL} from '../room/furniture.ts'
import {
  BEYOND,
  type Box,
  clamp,
  FOOT_BAND,
  type Point,
  rnd,
  WALL_TOP,
  WALL_Y,
} from '../room/geometry.ts'
import type {Room} from '../room/Room.ts'
import {chip, DOWN} from '../room/shards.ts'
import {SIDES, type Tile, type TileDent, tileAt, tileCell, tileKey} from '../room/tiles.ts'
import {breachStep} from '../room/wallStrikes.ts'
import {breachDeep} from '../wall/breach.ts'
import type {Level} from '../wall/craters.ts'
import {BATHROOM} from './bathroom.ts'
import {bareWall, dropDryer} from './offWall.ts'

const MOST_DENTS = 90
/** Behind tiles that come off the wall is worn so far. */
const DEEP = 0.3
/** A dent lies so far inside its tile. */
const INSET = 14

const LOOK = BATHROOM.tiles!
const DRYER_HOOK = BATHROOM.items.dryer!.pivot!

export function dentTiles(room: Room, at: Point, power: number) {
  const level = clamp(Math.round(power), 1, 3) as Level
  room.use('wall')
  breachStep(room, at, level)
  if (room.breach.collapsed) return
  const wall = new Tiles(room)
  wall.strike(at, level)
  wall.dropWorn()
  wall.crackRims()
  finish(room, wall, at, level)
}

/** The tiles while one blow changes them. */
class Tiles {
  readonly gone: Set<string>
  dents: readonly TileDent[]
  /** In the order in which they came off. */
  readonly off: Tile[] = []

  constructor(private readonly room: Room) {
    const {goneTiles, tileDents} = room.view.getState()
    this.gone = new Set(goneTiles)
    this.dents = tileDents
  }

  isGone = (tile: Tile) => this.gone.has(tileKey(tile))

  private isWall(tile: Tile) {
    const [left, , right, bottom] = tileCell(LOOK, tile)
    return tile[1] >= 0 && bottom > WALL_TOP && right > -BEYOND && left < this.room.scene.w + BEYOND
  }

  private dentOf(tile: Tile) {
    const [left, top] = tileCell(LOOK, tile)
    return this.dents.find(({cell}) => cell[0] === left && cell[1] === top)
  }

  /** Damages one tile; the third time it comes off. */
  private bump(tile: Tile, by: number, at = middleOf(tileCell(LOOK, tile))) {
    if (!this.isWall(tile) || this.isGone(tile)) return
    const dent = this.dentOf(tile)
    const level = (dent?.level ?? 0) + by
    if (level >= 3) {
      this.gone.add(tileKey(tile))
      this.off.push(tile)
      this.dents = this.dents.filter(other => other !== dent)
    } else if (dent)
      this.dents = this.dents.map(other =>
        other === dent ? {...dent, level: level as 1 | 2} : other,
      )
    else this.dents = [...this.dents, this.makeDent(tile, at, level as 1 | 2)]
  }

  private makeDent(tile: Tile, at: Point, level: 1 | 2): TileDent {
    const cell = tileCell(LOOK, tile)
    const [left, top, right, bottom] = cell
    const middle = middleOf(cell)
    const isLower = at.y > middle.y
    return {
      id: this.room.nextId(),
      x: clamp(at.x, left + INSET, right - INSET),
      y: clamp(at.y, top + INSET, bottom - INSET),
      level,
      cell,
      turn: rnd(0, 360),
      chip: at.x > middle.x ? (isLower ? 90 : 0) : isLower ? 180 : 270,
    }
  }

  strike(at: Point, level: Level) {
    const tile = tileAt(LOOK, at)
    if (this.isGone(tile)) return // the wall itself has taken it
    const [column, row] = tile
    const cell = tileCell(LOOK, tile)
    const middle = middleOf(cell)
    this.bump(tile, this.dentOf(tile) ? Math.max(1, level - 1) : level, at)
    if (level < 3) return
    const side = at.x > middle.x ? 1 : -1
    this.bump([column + side, row], 3)
    const up = at.y <= middle.y ? 1 : -1
    this.bump([column, row + up], 2, {x: at.x, y: cell[up > 0 ? 1 : 3]})
  }

  /** Nothing holds on to a worn wall. */
  dropWorn() {
    const {breach, scene} = this.room
    const [first] = tileAt(LOOK, {x: -BEYOND, y: 0})
    const [last, top] = tileAt(LOOK, {x: scene.w + BEYOND, y: WALL_TOP})
    for (let row = 0; row <= top; row++)
      for (let column = first; column <= last; column++) {
        const [x0, y0, x1, y1] = tileCell(LOOK, [column, row])
        const isWorn =
          breachDeep(breach, [x0, y0, x1, y1], DEEP) ||
          breachDeep(breach, [x0 - 4, y0 - 4, x1 + 4, y1 + 4], 1)
        if (isWorn) this.bump([column, row], 3)
      }
  }

  /** The tiles around a new hole have cracked. */
  crackRims() {
    for (const [column, row] of [...this.off]) {
      const middle = middleOf(tileCell(LOOK, [column, row]))
      for (const [right, up] of SIDES) {
        const next: Tile = [column + right, row + up]
        const edge = {
          x: middle.x + (right * LOOK.tile) / 2,
          y: middle.y - (up * LOOK.tile) / 2,
        }
        if (!this.dentOf(next)) this.bump(next, 1, edge)
      }
    }
  }
}

const middleOf = ([left, top, right, bottom]: Box): Point => ({
  x: (left + right) / 2,
  y: (top + bottom) / 2,
})

function finish(room: Room, wall: Tiles, at: Point, level: Level) {
  const {off, dents, gone} = wall
  const wasHole = !off.length && wall.isGone(tileAt(LOOK, at))
  room.view.setState({tileDents: dents.slice(-MOST_DENTS)})
  if (wasHole) room.effect('wall', 0.6)
  else
    room.effect(
      level === 3 || off.length > 1 ? 'tileBig' : 'tile',
      level > 1 || off.length ? 1 : 0.85,
    )
  const crumbs = Array.from({length: level}, (_, i) =>
    chip({x: at.x + rnd(-4, 4), y: at.y + rnd(-3, 3)}, LOOK.chip[i % 2]!, rnd(3.5, 5), {
      dir: DOWN,
      power: 0.35,
    }),
  )
  room.cues.tell({kind: 'dent', at, level, crumbs: []})
  room.addShards(crumbs)
  if (!off.length) return

  room.view.setState({goneTiles: gone})
  const isBare = (point: Point) => wall.isGone(tileAt(LOOK, point))
  if (isBare(WIRE_NAIL)) dropWire(room)
  if (isBare(DRYER_HOOK)) dropDryer(room)
  bareWall(room, isBare)
  room.addBackShards(off.slice(0, 6).flatMap(tile => piecesOf(room, tile)))

  const {marks, drips} = room.view.getState()
  const isLost = (mark: Point) => mark.y < WALL_Y && isBare(mark)
  if (marks.some(isLost))
    room.view.setState({
      marks: marks.filter(mark => !isLost(mark)),
      drips: drips.filter(drip => !isLost(drip)),
    })
}

/** A tile breaks as it falls: onto the vanity, while that stands, or to the wall's foot. */
function piecesOf(room: Room, tile: Tile) {
  const {x, y} = middleOf(tileCell(LOOK, tile))
  const [left, top, right] = room.scene.stand
  const onStand = !isStandGone(room) && x > left && x < right && y < top
  const size = LOOK.tile
  const bit = (at: Point, color: string, extent: number, power: number, keep: boolean) =>
    chip(at, color, extent, {
      dir: DOWN,
      power,
      keep: keep && !onStand,
      floor: onStand ? top + rnd(1, 4) : rnd(...FOOT_BAND),
    })
  return [
    bit({x: x - 0.18 * size, y}, LOOK.wall[0], 0.3 * size, 0.2, true),
    bit({x: x + 0.18 * size, y: y + 4}, LOOK.wall[1], 0.26 * size, 0.2, true),
    bit({x, y}, LOOK.chip[1], 4, 0.4, false),
  ]
}
