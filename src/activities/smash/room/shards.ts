/**
 * Whatever breaks off: chips, planks, drops, a loose handle. Its whole flight is reckoned as it is made, with every
 * bounce and the last wobble; from then on the screen plays it by itself.
 */
import {pick} from '../../../services/lists.ts'
import {clamp, rnd} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {colors} from '../../../theme/theme.ts'
import {type Box, overlaps, ROOM_W} from './geometry.ts'
import {ROOM_ART} from './roomArt.ts'

/** The living room's light wood. */
export const WOOD = '#D6A370'

/** How it sets off. `floor` is where its middle comes to rest. */
export type ShardStart = Point & {
  vx: number
  vy: number
  /** In degrees, and degrees per second. */
  r: number
  vr: number
  floor: number
  /** After a soft landing it rolls on, or slides, which takes it farther. */
  rollAfter?: boolean
  slides?: boolean
  /** In the end it turns to lie flat. */
  flat?: boolean
  /** Stays where it is aimed, whatever stands there. */
  stay?: boolean
}

type Corners = readonly [number, number, number, number]

export type ShardLook =
  | {kind: 'poly'; w: number; h: number; color: string; corners: Corners; rim: number}
  | {kind: 'disc'; d: number; color: string; rim: number}
  | {kind: 'stick'; w: number; h: number; color: string; radius: number; rim: number}
  | {kind: 'img'; art: string}
  /** Thin, with another colour on its back. */
  | {
      kind: 'flake'
      w: number
      h: number
      corners: Corners
      front: string
      back: string
      edge: string
    }

/** Where it is at a moment, in seconds, seen from where it began. `flip` turns it over, in degrees. */
export type Stop = {time: number; x: number; y: number; r: number; flip?: number}

export type Shard = {
  id: number
  start: ShardStart
  look: ShardLook
  /** Stays on the floor; the others fade after a while. */
  keep: boolean
  /** Its size at rest: what lies farther back is smaller. */
  scale: number
  path: Stop[]
  /** When it lies still, and when it is gone. */
  land: number
  total: number
  /** It goes within so many ms. */
  fading?: number
}

export const STEP = 1 / 60
const GRAVITY = 1400
const MAX_STEPS = 300
/** So long a piece that isn't kept lies about. */
const LIES = 3.4

/** How long a free fall takes that begins with `vy` units a second. */
export const fallMs = (height: number, vy = 0) =>
  (1000 * (-vy + Math.sqrt(vy ** 2 + 2 * GRAVITY * Math.max(0, height)))) / GRAVITY

/** What comes off the wall is seen falling, however low it hung. */
export const wallFallMs = (height: number) => Math.max(240, fallMs(height))

/** The room that things fly in; its side walls throw them back. */
let roomW = ROOM_W
export const setRoomWidth = (width: number) => {
  roomW = width
}

export function simulate(start: ShardStart) {
  let {x, y, vx, vy, r, vr} = start
  const path: Stop[] = [{time: 0, x: 0, y: 0, r}]
  let time = 0
  const stop = () => void path.push({time, x: x - start.x, y: y - start.y, r})
  let rolling = false
  let still = false
  for (let i = 0; i < MAX_STEPS && !still; i++) {
    time += STEP
    if (rolling) {
      x += vx * STEP
      vx *= (start.slides ? 0.6 : 0.25) ** STEP
      if (!start.slides) r += 6 * vx * STEP
      if (x < 16 || x > roomW - 16) {
        vx *= -0.6
        x = clamp(x, 16, roomW - 16)
      }
      still = Math.abs(vx) < 6
    } else {
      vy += GRAVITY * STEP
      x += vx * STEP
      y += vy * STEP
      r += vr * STEP
      if (x < 4 || x > roomW - 4) {
        vx *= -0.5
        x = clamp(x, 4, roomW - 4)
      }
      if (vy > 0 && y >= start.floor) {
        y = start.floor
        if (vy < 150) {
          vy = 0
          rolling = Boolean(start.rollAfter || start.slides)
          still = !rolling
        } else {
          vy *= -0.28
          vx *= 0.55
          vr *= 0.5
        }
      }
    }
    if (still || (i < 30 ? i % 2 === 1 : i % 5 === 4)) stop()
  }
  if (still && start.flat) {
    const [from, to] = [r, Math.round(r / 180) * 180]
    for (let k = 1; k <= 8; k++) {
      time += STEP
      r = from + (to - from) * (1 - (1 - k / 8) ** 2)
      stop()
    }
  }
  return path
}

let lastId = 0

export const makeShard = (start: ShardStart, look: ShardLook, keep = true, scale = 1) =>
  shardOf(start, look, simulate(start), keep, scale)

export function shardOf(
  start: ShardStart,
  look: ShardLook,
  path: Stop[],
  keep = true,
  scale = 1,
): Shard {
  const land = path.at(-1)!.time
  const total = land + (keep ? 0.1 : LIES)
  return {id: ++lastId, start, look, keep, scale, path, land, total}
}

/** The same piece, but it comes to rest at that height. */
export const restAt = ({start, look, keep, scale}: Shard, [from, to]: readonly [number, number]) =>
  makeShard({...start, floor: rnd(from, to), stay: true}, look, keep, scale)

/** How far it reaches from its middle, lying on the floor. */
export function extent(look: ShardLook, flat = false) {
  if (look.kind === 'disc') return {half: look.d / 2, high: look.d / 2}
  if (look.kind === 'img') {
    const [x, y, w, h] = ROOM_ART[look.art] ?? [-10, -10, 20, 20]
    const reach = Math.max(-x, x + w, -y, y + h)
    return {half: reach, high: reach}
  }
  if (flat) return {half: look.w / 2, high: look.h / 2}
  const reach = Math.max(look.w, look.h) / 2
  return {half: reach, high: reach}
}

/** Finds what stays another place on the floor, where no furniture hides it. */
export function spreadKept(shard: Shard, blockers: readonly Box[]): Shard {
  const {start, look, keep} = shard
  if (!keep || start.stay) return shard
  const {half, high} = extent(look, start.flat)
  const apex = start.y - Math.max(0, -start.vy) ** 2 / (2 * GRAVITY)
  for (let tries = 0; tries < 8; tries++) {
    const base = rnd(520, 612)
    const scale = (base - 60) / 552
    const aimed = {...start, floor: base - high * scale}
    if (aimed.floor < apex + 4) continue // it can't rise that high
    const x = start.x + simulate(aimed).at(-1)!.x
    const lying: Box = [x - half * scale, base - 2 * high * scale, x + half * scale, base]
    if (blockers.some(box => box[3] > base - 2 && overlaps(box, lying))) continue
    return makeShard(aimed, look, true, scale)
  }
  return shard
}

// What breaks off most

export const UP = -Math.PI / 2
export const DOWN = Math.PI / 2

type ChipOptions = {
  /** Where it flies, in radians; anywhere when nothing is said. */
  dir?: number
  power?: number
  floor?: number
  keep?: boolean
}

/** The radius of a corner that broke, sharp or worn. */
export const jag = (size: number) =>
  Math.random() < 0.5 ? 0 : Math.round(rnd(1, 1 + Math.min(4, 0.14 * size)))

/** An uneven chip with an ink rim. */
export function chip(
  {x, y}: Point,
  color: string,
  size = rnd(7, 12),
  {dir, power = 1, floor = rnd(560, 612), keep = false}: ChipOptions = {},
) {
  const angle = dir === undefined ? rnd(0, 2 * Math.PI) : dir + rnd(-0.8, 0.8)
  const speed = rnd(120, 320) * power
  const w = 2 * size * rnd(0.8, 1)
  const corner = () => jag(w)
  return makeShard(
    {
      x,
      y,
      vx: Math.cos(angle) * speed,
      vy: Math.sin(angle) * speed - rnd(60, 200),
      r: rnd(0, 360),
      vr: rnd(-500, 500),
      floor,
    },
    {
      kind: 'poly',
      w,
      h: w * rnd(0.55, 0.9),
      color,
      corners: [corner(), corner(), corner(), corner()],
      rim: size > 5 ? 1.6 : 1,
    },
    keep,
  )
}

type Extra = Partial<ShardStart>

/** A ball, a fruit, a blossom. */
export const disc = (at: Point, d: number, color: string, extra?: Extra) =>
  makeShard(
    {...at, vx: rnd(-200, 200), vy: rnd(-280, -180), r: 0, vr: 0, floor: rnd(596, 610), ...extra},
    {kind: 'disc', d, color, rim: d > 10 ? 2.2 : 1.6},
  )

type Stick = {w: number; h: number; color: string; radius?: number; rim?: number}

/** A plank, a leg, a cushion. */
export const stick = ({x, y}: Point, {radius = 3, rim = 3, ...look}: Stick, extra?: Extra) =>
  makeShard(
    {
      x: x + rnd(-14, 14),
      y: y + rnd(-10, 6),
      vx: rnd(-170, 170),
      vy: rnd(-300, -180),
      r: rnd(-30, 30),
      vr: rnd(-260, 260),
      floor: 612 - look.h / 2 - rnd(0, 6),
      flat: true,
      ...extra,
    },
    {kind: 'stick', ...look, radius, rim},
  )

/** They lie where the table stood. */
export const tableHalf = (color: string, at: Point, side: 1 | -1) =>
  stick(
    at,
    {w: 92, h: 14, color, radius: 5, rim: 4},
    {
      ...at,
      vx: side * 60,
      vy: -80,
      r: 0,
      vr: side * 60,
      floor: 601,
      stay: true,
    },
  )

/** A piece that has a picture of its own. */
export const piece = ({x, y}: Point, art: string, extra?: Extra) =>
  makeShard(
    {
      x,
      y,
      vx: rnd(-160, 160),
      vy: rnd(-280, -200),
      r: 0,
      vr: rnd(-400, 400),
      floor: rnd(598, 610),
      ...extra,
    },
    {kind: 'img', art},
  )

/** Out of the upholstery. */
export const spring = ({x, y}: Point) =>
  piece({x, y: y - 6}, 'spring', {
    vx: rnd(-120, 120),
    vy: rnd(-320, -240),
    r: rnd(-30, 30),
    vr: rnd(-420, 420),
    floor: rnd(594, 610),
  })

// Cracks

/** One straight bit of a crack, in the place `k` of the thing's `cb` and `clip`. */
export type CrackBar = {k: number; from: Point; to: Point; w: number; color: string}

type CrackOptions = {steps: [least: number, most: number]; w: number; k: number; color?: string}

export function crackBars(
  at: Point,
  rays: number,
  {steps, w, k, color = colors.ink}: CrackOptions,
) {
  const bars: CrackBar[] = []
  const draw = (from: Point, angle: number, length: number) => {
    const to = {x: from.x + length * Math.cos(angle), y: from.y + length * Math.sin(angle)}
    if (length >= 1) bars.push({k, from, to, w, color})
    return to
  }
  for (let ray = 0; ray < rays; ray++) {
    let angle = rnd(0, 2 * Math.PI)
    let end = at
    for (let i = 0; i < 4; i++) {
      angle += rnd(-0.6, 0.6)
      const length = rnd(...steps)
      end = draw(end, angle, length)
      if (i === 1 && Math.random() < 0.5)
        draw(end, angle + pick([-1, 1]) * rnd(0.6, 1.1), 0.8 * length)
    }
  }
  return bars
}

const SPLINTER = '#E3C39A'

/** Some flew up. */
export const splinters = ({x, y}: Point, color = SPLINTER) =>
  [1, 2, 3].map(() => chip({x: x + rnd(-60, 60), y}, color, 5, {dir: UP, power: 0.5}))
