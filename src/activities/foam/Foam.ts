import {shuffle} from '../../services/lists.ts'
import {clamp, rnd} from '../../services/numbers.ts'

/** How long the drops of the splash show, in ms. */
export const DROPS_MS = 350
/** A wet streak is dry this long after its last point. */
export const WET_MS = 900
/** How long foam that wasn't wiped off takes to fade at the end. */
export const MELT_MS = 350
/** How long the shine takes to sweep over a clean area. */
export const SHINE_MS = 750
/** How long after the last wipe everything is over. */
export const GONE_MS = 1600

const LAND_MS = 220
/** By this time the last blob has landed, on any screen. */
const SPLASH_MS = 920
const DROPS_FLY_MS = 400

/** Where splashes land, on an area of 360 × 560. */
const FOAM_ANCHORS = [
  [64, 104],
  [184, 84],
  [300, 118],
  [112, 226],
  [252, 214],
  [62, 360],
  [192, 344],
  [308, 330],
  [116, 486],
  [262, 476],
] as const
const ANCHORS_USED = 8

const CELL = 10
/** A sponge lifted or held still for this long begins a new streak. */
const STREAK_PAUSE = 400
const STREAK_POINTS = 80
const RUB_EVERY = 70
const BUZZ_EVERY = 120

/** `delay` is when it starts to land, in ms after the splash; `arc` gives it a pink highlight. */
export type FoamBlob = {x: number; y: number; r: number; delay: number; arc: boolean}
type FoamDrop = {x: number; y: number; vx: number; vy: number; r: number}
/** `pts` holds x and y in turn, `t` is the time of the last point. */
type WetStreak = {pts: number[]; t: number}
/** What a touch leads to: a rub sound, a squeak with it, and `clean` when it has wiped off the last of the foam. */
export type FoamCue = {rub: boolean; squeak: boolean; clean: boolean}

const NOTHING: FoamCue = {rub: false, squeak: false, clean: false}

/** How far a blob has swollen `ms` after the splash, from 0 to 1. On the way it overshoots a little. */
export function landed({delay}: FoamBlob, ms: number) {
  const part = (ms - delay) / LAND_MS
  if (part <= 0) return 0
  if (part >= 1) return 1
  const rest = part - 1
  return 1 + 2.2 * rest ** 3 + 1.2 * rest ** 2
}

/**
 * One splash of foam over a play area, and the sponge that wipes it off. Lengths are in units of the area, times in ms
 * on the clock of `time.now()`.
 */
export class Foam {
  readonly circles: readonly FoamBlob[]
  /** The sponge's whole way, as x and y in turn, with a pair of NaN between two strokes. It only ever grows. */
  readonly erase: number[] = []
  wet: WetStreak[] = []
  /** Set only while a finger is down and there is foam. */
  sponge: {x: number; y: number; ang: number} | undefined
  /** When the foam ended, 0 until then. */
  clean = 0
  /** Whether the foam ended without being wiped off. */
  silent = false
  /** Whether something has changed since the last paint. */
  dirty = true
  travel = 0
  private lastSound = 0
  private lastDrop = 0

  readonly id: number
  w = 0
  h = 0
  readonly t0: number
  /** Scale of everything but the sponge's picture; 1 on a phone. */
  readonly k: number
  /** How far from its middle the sponge wipes. */
  readonly R: number
  readonly drops: readonly FoamDrop[]

  private gw = 0
  private gh = 0
  /** A byte for each cell, row by row: 1 while it is covered with foam. */
  private grid = new Uint8Array()
  private total = 1
  private left = 0

  /** Foam that lands at time `t0`, from a splash at `x`, `y`. */
  constructor(id: number, w: number, h: number, x: number, y: number, t0: number) {
    this.id = id
    this.t0 = t0
    const [sx, sy] = [w / 360, h / 560]
    this.k = Math.sqrt(sx * sy)
    this.R = 34 * this.k

    const spots = shuffle(FOAM_ANCHORS)
      .slice(0, ANCHORS_USED)
      .flatMap(anchor => (Math.random() < 0.5 ? [anchor, anchor] : [anchor, anchor, anchor]))
    this.circles = spots.map(([anchorX, anchorY], i) => {
      const blobX = (anchorX + rnd(-34, 34)) * sx
      const blobY = (anchorY + rnd(-30, 30)) * sy
      const delay = Math.hypot(blobX - x, blobY - y) * 0.35
      return {x: blobX, y: blobY, r: rnd(46, 78) * this.k, delay, arc: i % 3 === 0}
    })

    this.drops = Array.from({length: 6}, (_, i) => {
      const angle = (i / 6) * 2 * Math.PI + rnd(-0.3, 0.3)
      const speed = rnd(520, 720) * this.k
      const r = rnd(9, 15) * this.k
      return {x, y, vx: Math.cos(angle) * speed, vy: Math.sin(angle) * speed, r}
    })

    this.layOver(w, h)
  }

  /** Fits the foam to a new size of the area. It stays where it is; foam beyond the edge needs no wiping. */
  fitTo(w: number, h: number, t: number) {
    this.layOver(w, h)
    let last: [x: number, y: number] | undefined
    for (let i = 0; i < this.erase.length; i += 2) {
      const next = [this.erase[i]!, this.erase[i + 1]!] as [number, number]
      const lifted = Number.isNaN(next[0])
      if (!lifted) this.rub(...(last ?? next), ...next)
      last = lifted ? undefined : next
    }
    if (!this.left) this.melt(t)
  }

  /** How much is still to be wiped, from 1 to 0. */
  get coverage() {
    return this.left / this.total
  }

  /** Covered cells whose foam is too thin to be seen: those that aren't part of a block of 2 × 2. */
  get crumbs() {
    const {gw, gh, grid} = this
    const isBlock = (column: number, row: number) =>
      column >= 0 &&
      row >= 0 &&
      column < gw - 1 &&
      row < gh - 1 &&
      [0, 1, gw, gw + 1].every(next => grid[row * gw + column + next])
    const crumbs: {x: number; y: number}[] = []
    this.eachCell(0, 0, this.w, this.h, (cell, x, y) => {
      if (!grid[cell]) return
      const [column, row] = [cell % gw, Math.floor(cell / gw)]
      const thick = [0, -1].some(dx => [0, -1].some(dy => isBlock(column + dx, row + dy)))
      if (!thick) crumbs.push({x, y})
    })
    return crumbs
  }

  down(x: number, y: number, t: number): FoamCue {
    if (this.clean) return NOTHING
    this.sponge = {x, y, ang: 0}
    this.wet.push({pts: [x, y], t})
    if (this.erase.length) this.erase.push(Number.NaN, Number.NaN)
    this.erase.push(x, y)
    this.rub(x, y, x, y)
    this.dirty = true
    return {rub: true, squeak: false, clean: this.check(t)}
  }

  move(x: number, y: number, t: number): FoamCue {
    const {sponge} = this
    if (!sponge || this.clean) return NOTHING
    const way = Math.hypot(x - sponge.x, y - sponge.y)
    if (way < 0.5) return NOTHING
    this.travel += way
    this.rub(sponge.x, sponge.y, x, y)
    this.erase.push(x, y)
    const lean = clamp((x - sponge.x) / 40, -0.5, 0.5)
    this.sponge = {x, y, ang: sponge.ang + (lean - sponge.ang) / 5}
    this.moisten(x, y, t)
    this.dirty = true
    const rub = this.travel - this.lastSound > RUB_EVERY
    if (rub) this.lastSound = this.travel
    return {rub, squeak: rub && Math.random() < 0.25, clean: this.check(t)}
  }

  /** Call when the finger leaves, or when the phone takes the touch away. */
  up() {
    this.sponge = undefined
    this.dirty = true
  }

  /** Wipes off all foam at once. */
  wash(t: number): FoamCue {
    if (this.clean) return NOTHING
    this.grid.fill(0)
    this.left = 0
    return {rub: true, squeak: true, clean: this.check(t)}
  }

  /** Ends the foam without wiping it off: what is left fades. */
  melt(t: number) {
    if (this.clean) return
    this.clean = t
    this.silent = true
    this.up()
  }

  /** Returns true once for every `BUZZ_EVERY` units that the sponge has travelled. */
  buzz() {
    if (this.travel - this.lastDrop < BUZZ_EVERY) return false
    this.lastDrop = this.travel
    return true
  }

  gone(t: number) {
    return this.clean > 0 && t - this.clean > (this.silent ? MELT_MS : GONE_MS)
  }

  /** Whether there is something new to paint. */
  busy(t: number) {
    return (
      this.dirty ||
      t - this.t0 < SPLASH_MS ||
      this.clean > 0 ||
      this.wet.some(streak => t - streak.t < WET_MS)
    )
  }

  /** Runs one frame, `dt` seconds after the last one. */
  step(dt: number, t: number) {
    if (t - this.t0 < DROPS_FLY_MS) {
      const drag = Math.exp(-7 * dt)
      for (const drop of this.drops) {
        drop.vx *= drag
        drop.vy *= drag
        drop.x += drop.vx * dt
        drop.y += drop.vy * dt
      }
    }
    const held = this.sponge && this.wet.at(-1)
    this.wet = this.wet.filter(streak => streak === held || t - streak.t < WET_MS)
  }

  private layOver(w: number, h: number) {
    this.w = w
    this.h = h
    this.gw = Math.ceil(w / CELL)
    this.gh = Math.ceil(h / CELL)
    this.grid = new Uint8Array(this.gw * this.gh)
    this.left = 0
    for (const blob of this.circles) this.cover(blob)
    this.total = Math.max(1, this.left)
  }

  private cover({x, y, r}: FoamBlob) {
    this.eachCell(x - r, y - r, x + r, y + r, (cell, cellX, cellY) => {
      if (this.grid[cell] || (cellX - x) ** 2 + (cellY - y) ** 2 >= r ** 2) return
      if (!onPaper(cellX, cellY, this.w, this.h)) return
      this.grid[cell] = 1
      this.left++
    })
  }

  private moisten(x: number, y: number, t: number) {
    let streak = this.wet.at(-1)
    if (!streak || t - streak.t > STREAK_PAUSE) {
      streak = {pts: [], t}
      this.wet.push(streak)
    }
    streak.pts.push(x, y)
    streak.t = t
    if (streak.pts.length > 2 * STREAK_POINTS) streak.pts.splice(0, 2)
  }

  private check(t: number) {
    if (this.clean || this.left > 0) return false
    this.clean = t
    this.sponge = undefined
    return true
  }

  /** Wipes every cell whose centre the sponge reaches on its way from one point to the other. */
  private rub(x1: number, y1: number, x2: number, y2: number) {
    const {R, grid} = this
    const dx = x2 - x1
    const dy = y2 - y1
    const square = dx * dx + dy * dy
    const [left, top] = [Math.min(x1, x2) - R, Math.min(y1, y2) - R]
    const [right, bottom] = [Math.max(x1, x2) + R, Math.max(y1, y2) + R]
    this.eachCell(left, top, right, bottom, (cell, cellX, cellY) => {
      if (!grid[cell]) return
      const [x, y] = [cellX - x1, cellY - y1]
      const part = square ? clamp((x * dx + y * dy) / square, 0, 1) : 0
      if ((x - part * dx) ** 2 + (y - part * dy) ** 2 >= R ** 2) return
      grid[cell] = 0
      this.left--
    })
  }

  /** Visits the cells in a box, with their centres. */
  private eachCell(
    left: number,
    top: number,
    right: number,
    bottom: number,
    visit: (cell: number, x: number, y: number) => void,
  ) {
    const {gw, gh} = this
    const cellOf = (length: number, cells: number) => clamp(Math.floor(length / CELL), 0, cells - 1)
    const [firstColumn, lastColumn] = [cellOf(left, gw), cellOf(right, gw)]
    const [firstRow, lastRow] = [cellOf(top, gh), cellOf(bottom, gh)]
    for (let row = firstRow; row <= lastRow; row++)
      for (let column = firstColumn; column <= lastColumn; column++)
        visit(row * gw + column, (column + 0.5) * CELL, (row + 0.5) * CELL)
  }
}

/** Whether a point is within the line round the area, with its round corners. Foam beyond it needs no wiping. */
function onPaper(x: number, y: number, w: number, h: number) {
  if (x < 3 || y < 3 || x > w - 3 || y > h - 3) return false
  return Math.hypot(x - clamp(x, 28, w - 28), y - clamp(y, 28, h - 28)) <= 25
}
