/** What blades do to the food on the board: swipes slice, the cleaver chops, its flat side smacks. */
import {clamp, eitherSide, lerp, rnd} from '../../services/numbers.ts'
import {type Point, rot} from '../../services/points.ts'
import type {BoardPiece} from './food.ts'
import type {Kitchen, Press} from './Kitchen.ts'
import {insideDepth, makeShape, type Split, toBody, trySplit, type VegShape} from './outlines.ts'
import {VEG} from './vegetables.ts'
import type {TouchPoint} from './world.ts'

/** Pieces at once: from `plate` on only large ones may be halved, from `stop` on none. */
const ROOM = {plate: 120, tail: 30, stop: 150, big: 0.06}
/** Least area of a part, as a share of its vegetable and at all. */
const LEAST = {frac: 0.018, floor: 120}
/** A cut stays so far from the edge, as a share of half the width. */
const REACH = 0.9
/** Halves spring apart, go on with the blade, hop and turn: from the gentlest cut to the hardest. */
const FEEL = {
  sep: [70, 150],
  push: [30, 120],
  hop: [60, 130],
  kick: [50, 120],
  spin: [0.5, 1.4],
} as const
/** Blades miss by so much and cut all the same. */
const NEAR = {whole: 14, piece: 10}
/** What has just been cut flies a moment before it can be cut again, in ms. */
const FRESH = 140

const mix = ([least, most]: readonly [number, number], strength: number) =>
  lerp(least, most, strength)

const leastArea = ({a0}: VegShape) => Math.max(LEAST.floor, a0 * LEAST.frac)

const onPlate = ({pieces, fly, wok}: Kitchen) => pieces.length + fly.length + wok.length

/** Whether it may still be halved: hundreds of crumbs are no fun, and slow. */
function roomFor(kitchen: Kitchen, {ar, a0}: VegShape) {
  const n = onPlate(kitchen)
  if (n >= ROOM.stop) return false
  if (ar >= ROOM.big * a0) return true
  const over = n - (ROOM.plate - ROOM.tail)
  return n < ROOM.plate && (over <= 0 || ar >= a0 * LEAST.frac * (1 + (3 * over) / ROOM.tail))
}

/** The topmost that lies there. */
export function pieceAt({pieces, boardDY}: Kitchen, x: number, y: number) {
  const isThere = (piece: BoardPiece) =>
    piece.z <= 30 && depthOf(piece.shape, toBody(piece, x, y - boardDY)) >= 0
  return [...pieces].reverse().find(isThere)
}

const depthOf = ({poly, cx, cy}: VegShape, point: Point) => insideDepth(poly, {x: cx, y: cy}, point)

/** Where a stretch of the blade's way crosses a piece, in the piece's frame. */
export function hitAt(
  {boardDY}: Kitchen,
  piece: BoardPiece,
  from: Point,
  to: Point,
  now: number,
): Point | undefined {
  const {shape, whole, z, born, x, y} = piece
  if (z > 40 || (born && now - born < FRESH)) return
  const near = whole ? NEAR.whole : NEAR.piece
  const length = Math.hypot(to.x - from.x, to.y - from.y)
  const middle = {x: (from.x + to.x) / 2, y: (from.y + to.y) / 2 - boardDY}
  if (Math.hypot(middle.x - x, middle.y - y) > length / 2 + shape.far + near) return
  const [a, b] = [toBody(piece, from.x, from.y - boardDY), toBody(piece, to.x, to.y - boardDY)]
  const steps = Math.max(1, Math.ceil(length / 5))
  let best: {depth: number; point?: Point} = {depth: -near}
  for (let i = 0; i <= steps; i++) {
    const point = {x: lerp(a.x, b.x, i / steps), y: lerp(a.y, b.y, i / steps)}
    const depth = depthOf(shape, point)
    if (depth >= best.depth) best = {depth, point}
  }
  return best.point
}

/** Slices all that lies in the blade's way. True when it met something. */
export function cutAlong(kitchen: Kitchen, from: Point, to: TouchPoint, strength: number) {
  const angle = Math.atan2(to.y - from.y, to.x - from.x)
  let met = false
  for (const piece of [...kitchen.pieces]) {
    const hit = hitAt(kitchen, piece, from, to, to.time)
    if (!hit) continue
    met = true
    const halved = slice(kitchen, piece, hit, {angle, strength, time: to.time})
    kitchen.cues.tell(halved ? {kind: 'cut', strength} : {kind: 'nudge'})
  }
  return met
}

/** `chopped` pieces only fall apart. */
type Blade = {angle: number; strength: number; time: number; chopped?: boolean}

/** True when the piece is halved; else it is only pushed. */
export function slice(kitchen: Kitchen, piece: BoardPiece, hit: Point, blade: Blade) {
  const {shape, whole, a} = piece
  const {cx, cy, poly} = shape
  const dir = rot(blade.angle - a, {x: 1, y: 0})
  const nrm = {x: -dir.y, y: dir.x}
  const across = ({x, y}: Point) => (x - cx) * nrm.x + (y - cy) * nrm.y
  const reach = REACH * Math.max(...poly.map(vertex => Math.abs(across(vertex))))
  const off = clamp(across(hit), -reach, reach)
  const least = leastArea(shape)
  const split =
    roomFor(kitchen, shape) && shape.ar >= least
      ? trySplit(
          poly,
          {x: cx + off * nrm.x, y: cy + off * nrm.y},
          dir,
          nrm,
          whole ? least : 0.7 * least,
        )
      : undefined
  if (!split) {
    launch(piece, piece, 0, blade)
    return false
  }
  const [front, back] = replace(kitchen, piece, split)
  launch(front, piece, -1, blade)
  launch(back, piece, 1, blade)
  noteCut(kitchen, shape)
  return true
}

/** The parts lie where they were in the piece. */
function replace(kitchen: Kitchen, piece: BoardPiece, {line, parts}: Split) {
  const {shape, a} = piece
  const made = parts.map(poly => {
    const part = makeShape({...shape, poly, cuts: [...shape.cuts, line]})
    const moved = rot(a, {x: part.cx - shape.cx, y: part.cy - shape.cy})
    return {
      ...piece,
      id: kitchen.takeId(),
      shape: part,
      whole: false,
      x: piece.x + moved.x,
      y: piece.y + moved.y,
      rest: undefined,
    }
  }) as [BoardPiece, BoardPiece]
  kitchen.pieces.splice(kitchen.pieces.indexOf(piece), 1, ...made)
  return made
}

/** `side` says on which one of the cut it flies off; 0 is for a piece that is whole still. */
function launch(piece: BoardPiece, parent: BoardPiece, side: -1 | 0 | 1, blade: Blade) {
  const {angle, strength, time, chopped} = blade
  const size = 0.3 + 0.7 * Math.sqrt(Math.min(1, piece.shape.ar / parent.shape.a0))
  const sep = mix(FEEL.sep, strength) * side * (chopped ? 0.6 : 1) * size
  const push = chopped ? 0 : mix(FEEL.push, strength) * (side ? 1 : 0.6) * size
  const [cos, sin] = [Math.cos(angle), Math.sin(angle)]
  const turn = -side || eitherSide()
  piece.born = time
  piece.vx = 0.6 * parent.vx - sin * sep + cos * push + rnd(-15, 15)
  piece.vy = 0.6 * parent.vy + cos * sep + sin * push + rnd(-15, 15)
  piece.vz = mix(side ? FEEL.hop : FEEL.kick, strength)
  piece.va = 0.5 * parent.va + turn * (mix(FEEL.spin, strength) + rnd(0, 0.4))
}

function noteCut(kitchen: Kitchen, {vid, kind}: VegShape) {
  kitchen.everCut.add(vid)
  if (!VEG[kind].onion || kitchen.cried) return
  kitchen.cried = true
  kitchen.tears = {t0: kitchen.now}
}

/** The cleaver falls on one piece. */
export function chop(kitchen: Kitchen, {x, y, time}: TouchPoint) {
  const {now, boardDY, cues} = kitchen
  kitchen.cleaver = {x, y, t0: now, kind: 'chop'}
  const piece = pieceAt(kitchen, x, y)
  const angle = Math.PI / 2 + rnd(-0.3, 0.3)
  const hit =
    !!piece &&
    slice(kitchen, piece, toBody(piece, x, y - boardDY), {
      angle,
      strength: 0.25,
      time,
      chopped: true,
    })
  cues.tell({kind: 'chop', hit})
  if (hit) cues.tell({kind: 'shake', amount: 1.5})
}

/** The flat blade breaks a piece into bits that fly from it. */
export function smack(kitchen: Kitchen, {id, x, y, charge}: Press) {
  const {now, boardDY, cues} = kitchen
  kitchen.cleaver = {x, y, t0: now, kind: 'slam'}
  cues.tell({kind: 'smack', x, y})
  cues.tell({kind: 'shake', amount: 6 + 4 * charge})
  const piece = kitchen.pieces.find(each => each.id === id)
  if (!piece) return
  const bits = crack(
    kitchen,
    piece,
    toBody(piece, x, y - boardDY),
    1 + Math.round(1 + 1.4 * charge),
  )
  if (bits.length > 1) noteCut(kitchen, piece.shape)
  for (const bit of bits) {
    const [dx, dy] = [bit.x - x, bit.y - (y - boardDY)]
    const speed = (rnd(60, 120) * (0.6 + 0.6 * charge)) / (Math.hypot(dx, dy) || 1)
    bit.vx = dx * speed
    bit.vy = dy * speed
    bit.vz = rnd(160, 260)
    bit.va = rnd(-2.5, 2.5)
    bit.born = now
  }
}

/** Cuts from one point in so many directions. */
function crack(kitchen: Kitchen, piece: BoardPiece, hit: Point, cuts: number) {
  const least = 0.7 * leastArea(piece.shape)
  const base = rnd(0, Math.PI)
  let bits = [piece]
  for (let i = 0; i < cuts; i++) {
    const dir = rot(base + (i * Math.PI) / cuts + rnd(-0.25, 0.25) - piece.a, {x: 1, y: 0})
    const nrm = {x: -dir.y, y: dir.x}
    const off = rnd(-12, 12)
    const through = {x: hit.x + off * nrm.x, y: hit.y + off * nrm.y}
    bits = bits.flatMap(bit => {
      const {shape} = bit
      const split = roomFor(kitchen, shape) && trySplit(shape.poly, through, dir, nrm, least)
      return split ? replace(kitchen, bit, split) : bit
    })
  }
  return bits
}
