/** What a finger does: it peels, picks, pulls, rubs, pokes, and turns the toy, or it stirs up the wind. */
import type {Finger} from '../../platform/touch.ts'
import {clamp} from '../../services/numbers.ts'
import {distance, minus, norm, type Point, plus} from '../../services/points.ts'
import {flapHit, inRect, nearestGrab, type TearLabel, toLabel} from './labels.ts'
import {addPick, letGo, release, rub, startPeel} from './peeling.ts'
import {onStage, ringArc, ringFree, ringPt, ringTailGeom} from './rings.ts'
import {type HeldLabel, type TearRound, topRing} from './round.ts'
import type {TearEngine} from './TearEngine.ts'
import type {TearTip} from './tearCues.ts'
import {spun} from './turning.ts'

export type PeelMode = {
  type: 'peel'
  L: TearLabel
  /** From the finger to the lifted tip. */
  off: Point
  v: number
  /** How much of it is off. */
  frac: number
}
export type PullMode = {type: 'pull'; L: TearLabel; finger: Point; d0: number}
type TurnMode = {
  type: 'turn'
  x0: number
  y0: number
  yaw0: number
  moved: boolean
  /** It has stopped the toy. */
  caught: boolean
}
/** Along one stroke, and how far it has gone. */
export type RubMode = {type: 'rub'; dir?: Point; seg: number}

type TearMode =
  | PeelMode
  | PullMode
  | TurnMode
  | RubMode
  | {type: 'pick'; L: TearLabel; end: 1 | -1; acc: number}
  | {type: 'slip'; L: TearLabel}
  | {type: 'hold'; piece: HeldLabel}
  | {type: 'catch'}
  | {type: 'wind'}

export type TearPointer = Point & {
  id: number
  px: number
  py: number
  vx: number
  vy: number
  ax: number
  t: number
  mode?: TearMode
  /** It began on the heap. */
  pile: boolean
  /** Where it landed on something that doesn't come off there. */
  stuckAt?: Point
}

/** What lies under a finger. */
type Found =
  | {as: 'peel'; L: TearLabel; grab?: ReturnType<typeof nearestGrab>}
  | {as: 'pick'; L: TearLabel; end: 1 | -1}
  | {as: 'tail'; L: TearLabel}
  | {as: 'glue'}
  | {as: 'slippery'; L: TearLabel}
  | {as: 'stuck'; L: TearLabel; tip: TearTip}

const GRABS: Found['as'][] = ['peel', 'pick', 'tail', 'glue']

const HIT = 6
const REACH = {pickEnd: 32, clearEnd: 44, velcro: 46, film: 46, strong: 38, glue: 14}
const PICK_EVERY = 16
/** The least speed that shows. */
const JOLT = 70
/** It isn't dragged farther. */
const STRAIN = 24

// Landing

export function putDown(toy: TearEngine, {id, x, y, time: t}: Finger) {
  const pointer: TearPointer = {id, x, y, px: x, py: y, vx: 0, vy: 0, ax: 0, t, pile: false}
  toy.ptrs.set(id, pointer)
  toy.dirty = true
  const {G} = toy
  if (!G || G.stampedAt !== undefined) return
  G.touchAt = t
  const {heap} = G
  if (G.wind) return heap.down(id, x, y, t / 1000)
  if (spun(G.body) || !heap.covers(x, y)) {
    pointer.mode = pickMode(toy, G, pointer)
    if (pointer.mode && pointer.mode.type !== 'turn') return
  } else {
    pointer.pile = true
    const found = findUnder(toy, G, pointer)
    if (found && GRABS.includes(found.as)) pointer.mode = pickMode(toy, G, pointer)
    else if (canTurn(toy, G)) pointer.mode = startTurn(G, pointer)
  }
  heap.down(id, x, y, t / 1000)
}

function pickMode(toy: TearEngine, G: TearRound, pointer: TearPointer): TearMode | undefined {
  if (spun(G.body)) return pickSpinning(toy, G, pointer)
  const found = findUnder(toy, G, pointer)
  if (found) return take(toy, G, pointer, found)
  if (isInside(toy, G, pointer, 0)) {
    const p = toy.toBody(pointer)
    kick(G, norm({x: -p.x, y: -p.y - 0.001}), 260)
    poke(toy, G)
    toy.haptic('soft')
  }
  return canTurn(toy, G) ? startTurn(G, pointer) : undefined
}

function poke(toy: TearEngine, G: TearRound) {
  G.pokeAt = toy.now
  toy.sound('bloop')
}

function kick({body}: TearRound, way: Point, speed: number) {
  body.vx += way.x * speed
  body.vy += way.y * speed
}

function isInside(toy: TearEngine, {body}: TearRound, point: Point, margin: number) {
  const {x, y} = toy.toBody(point)
  return (x / (body.rx + margin)) ** 2 + (y / (body.ry + margin)) ** 2 < 1
}

/** A spinning toy can be caught, or spun on by its tape. */
function pickSpinning(toy: TearEngine, G: TearRound, pointer: TearPointer): TearMode | undefined {
  const {vyaw, vpitch} = G.body
  const top = topRing(G)
  if (top?.liftEnd && tailHit(toy, G, top, toy.toBody(pointer)))
    return startPull(toy, G, top, pointer)
  const caught = isInside(toy, G, pointer, 12) && Math.max(Math.abs(vyaw), Math.abs(vpitch)) > 1.5
  if (caught) {
    G.brakeAt = toy.now
    poke(toy, G)
    toy.haptic('light')
  }
  if (canTurn(toy, G)) return {...startTurn(G, pointer), caught}
  return caught ? {type: 'catch'} : undefined
}

/** The topmost thing that answers there. */
function findUnder(toy: TearEngine, G: TearRound, point: Point): Found | undefined {
  const onBody = toy.toBody(point)
  for (let i = G.labels.length - 1; i >= 0; i--) {
    const L = G.labels[i]!
    const found = !L.detached && !L.busy && findOn(toy, G, L, onBody)
    if (found) return found
  }
  const glued = G.residues.some(
    residue =>
      residue.side === G.side &&
      residue.clean === undefined &&
      inRect(residue, toLabel(residue, onBody), REACH.glue),
  )
  if (glued) return {as: 'glue'}
}

function findOn(toy: TearEngine, G: TearRound, L: TearLabel, onBody: Point): Found | undefined {
  const top = topRing(G)
  const p = toLabel(L, onBody)
  const hit = inRect(L, p, HIT)
  const onFlap = flapHit(L, p)
  const {kind, peel} = L
  if (kind === 'wrap') {
    if (L !== top) return hit ? {as: 'stuck', L, tip: 'wrapTop'} : undefined
    if (L.liftEnd && tailHit(toy, G, L, onBody)) return {as: 'tail', L}
    return ringHit(G, L, onBody) ? {as: 'stuck', L, tip: 'wrapMid'} : undefined
  }
  if (kind === 'film' && top) return hit || onFlap ? {as: 'stuck', L, tip: 'wrapTop'} : undefined
  if (onFlap) return {as: 'peel', L}
  if (!hit) return
  if (kind === 'sticker') return {as: 'peel', L, grab: peel ? undefined : nearestGrab(L, p)}
  if (kind === 'clear') return findOnTape(L, p)
  if (kind === 'velcro')
    return peel && Math.abs(p.x - peel.C.x) < REACH.velcro
      ? {as: 'peel', L}
      : {as: 'stuck', L, tip: 'velcroMid'}
  if (peel && distance(p, peel.C) < REACH[kind]) return {as: 'peel', L}
  return kind === 'film' ? {as: 'slippery', L} : {as: 'stuck', L, tip: 'strongMid'}
}

function findOnTape(L: TearLabel, p: Point): Found {
  const end = p.x < 0 ? -1 : 1
  const fromEnd = L.w / 2 - Math.abs(p.x)
  if (L.peel) {
    if (L.peel.C.x * end > 0 && fromEnd < REACH.clearEnd) return {as: 'peel', L}
  } else if (fromEnd < REACH.pickEnd) return {as: 'pick', L, end}
  return {as: 'slippery', L}
}

function take(
  toy: TearEngine,
  G: TearRound,
  pointer: TearPointer,
  found: Found,
): TearMode | undefined {
  if (found.as === 'glue') return {type: 'rub', seg: 0}
  const {L} = found
  const p = toLabel(L, toy.toBody(pointer))
  if (found.as === 'peel') return startPeel(toy, G, L, p, found.grab)
  if (found.as === 'tail') return startPull(toy, G, L, pointer)
  if (found.as === 'pick') {
    addPick(toy, L, found.end, p)
    return L.peel ? startPeel(toy, G, L, p) : {type: 'pick', L, end: found.end, acc: 0}
  }
  pointer.stuckAt = {x: pointer.x, y: pointer.y}
  if (found.as === 'slippery') {
    slip(toy, L)
    return {type: 'slip', L}
  }
  refuse(toy, G, L, found.tip, pointer)
}

/** It can't be torn off there, and jolts the whole toy. */
function refuse(toy: TearEngine, G: TearRound, L: TearLabel, tip: TearTip, {x, y}: Point) {
  const {body} = G
  toy.toast(tip)
  toy.haptic('light')
  toy.sound('thud', L.kind)
  if (L.kind === 'strong') kick(G, norm({x: body.x - x, y: body.y - y}), 90)
  else body.vx += Math.sign(x - body.x || 1) * Math.max(JOLT, Math.abs(0.4 * (x - body.x)))
}

/** What is stuck drags the toy along, less and less, with a finger that tries to wipe it off. */
export function strain({ptrs, G}: TearEngine): Point | undefined {
  let tug: Point | undefined
  for (const {id, x, y, stuckAt} of ptrs.values()) {
    if (!stuckAt || G!.heap.circlingBy(id)) continue
    const far = distance({x, y}, stuckAt)
    // A tap lets it swing.
    if (far > 4) tug = plus(tug ?? {x: 0, y: 0}, minus({x, y}, stuckAt), STRAIN / (far + 50))
  }
  return tug
}

function slip(toy: TearEngine, L: TearLabel) {
  if (toy.now - L.slipAt > 220) {
    L.slipAt = toy.now
    toy.sound('slip')
  }
  toy.toast(L.kind === 'film' ? 'filmMid' : 'clearSlip')
}

// Rings

/** On what is still wound. */
function ringHit({body}: TearRound, L: TearLabel, onBody: Point) {
  const at = ringPt(L, body)
  const [from, to] = ringArc(L)
  const points = Array.from({length: 49}, (_, i) => {
    const p = at(from + ((to - from) * i) / 48)
    return {...onStage(p, body), z: p[2]}
  })
  const near = points.some((b, i) => {
    const a = points[i - 1]
    return a && Math.max(a.z, b.z) > 0 && farFrom(onBody, a, b) < L.h / 2 + 12
  })
  if (near || !L.liftEnd) return near
  const end = at(ringFree(L))
  return end[2] > -0.2 && distance(onBody, onStage(end, body)) < 34
}

/** From the line between two points, which may go on by so much of its length at both ends. */
function farFrom(p: Point, a: Point, b: Point, before = 0, after = 0) {
  const [x, y] = [b.x - a.x, b.y - a.y]
  const part = ((p.x - a.x) * x + (p.y - a.y) * y) / (x * x + y * y || 1)
  return distance(p, plus(a, {x, y}, clamp(part, -before, 1 + after)))
}

function tailHit(toy: TearEngine, G: TearRound, L: TearLabel, onBody: Point) {
  if (headLoose(toy, G, L)) return false
  const {e, dir, len, vis} = ringTailGeom(L, G.body)
  return vis && farFrom(onBody, e, plus(e, dir, len), 0.3, 0.15) < L.h / 2 + 18
}

/** The end of the outer ring lies flat: there is nothing to pull at. */
export const headLoose = (toy: TearEngine, G: TearRound, L: TearLabel) =>
  !G.pinned && !pullOf(toy, L)

/** Where a finger pulls at the ring, seen from the toy's middle. */
export function pullOf(toy: TearEngine, L: TearLabel) {
  for (const {mode} of toy.ptrs.values())
    if (mode?.type === 'pull' && mode.L === L) return mode.finger
}

function startPull(toy: TearEngine, G: TearRound, L: TearLabel, pointer: Point): PullMode {
  L.busy = true
  G.started = true
  G.settle[L.ori] = undefined
  toy.tellOnce('wrapSpin')
  toy.sound('lift', 'wrap')
  toy.haptic('light')
  const finger = toy.toBody(pointer)
  const d0 = clamp(distance(finger, ringTailGeom(L, G.body).e), 20, 56)
  return {type: 'pull', L, finger, d0}
}

// Turning

function canTurn(toy: TearEngine, G: TearRound) {
  const free = [...toy.ptrs.values()].every(({mode}) => !mode || mode.type === 'turn')
  return free && !topRing(G) && !G.incoming && G.doneAt === undefined
}

const startTurn = ({body}: TearRound, {x, y}: Point): TurnMode => ({
  type: 'turn',
  x0: x,
  y0: y,
  yaw0: body.yaw,
  moved: false,
  caught: false,
})

function turn(G: TearRound, {x, y, vx}: TearPointer, mode: TurnMode) {
  const {body} = G
  const dx = x - mode.x0
  if (!mode.moved) {
    if (Math.abs(dx) <= 8 || Math.abs(dx) <= 0.8 * Math.abs(y - mode.y0)) return
    Object.assign(mode, {moved: true, x0: x, yaw0: body.yaw})
    G.settle.h = undefined
    G.started = true
  }
  const ratio = 0.75 * body.rx
  body.yaw = mode.yaw0 + (x - mode.x0) / ratio
  body.vyaw = vx / ratio
}

// Moving

export function moveFinger(toy: TearEngine, {id, x, y, time}: Finger) {
  const {G} = toy
  const pointer = toy.ptrs.get(id)
  if (!pointer || !G) return
  follow(pointer, x, y, time)
  const {heap} = G
  const {mode} = pointer
  const passive = !mode || mode.type === 'wind'
  const stirs = pointer.pile || passive || mode.type === 'turn'
  if (G.wind || (stirs && mode?.type !== 'hold')) heap.move(id, x, y, time / 1000)
  if (G.wind) return
  if (mode && !passive && heap.circlingBy(id)) return handToWind(toy, G, pointer)
  if (!passive) drive(toy, G, pointer, mode)
}

/** How fast a finger moves is smoothed: phones tell of its places in bursts. */
function follow(pointer: TearPointer, x: number, y: number, t: number) {
  const dt = Math.max(1, t - pointer.t) / 1000
  const vx = (x - pointer.x) / dt
  const vy = (y - pointer.y) / dt
  pointer.ax = 0.7 * pointer.ax + (0.075 * (vx - pointer.vx)) / dt
  pointer.vx = 0.6 * pointer.vx + 0.4 * vx
  pointer.vy = 0.6 * pointer.vy + 0.4 * vy
  Object.assign(pointer, {px: pointer.x, py: pointer.y, x, y, t})
}

/** It circles over the heap. What it peels may come off into the hand. */
function handToWind(toy: TearEngine, G: TearRound, pointer: TearPointer) {
  const {mode} = pointer
  if (mode?.type === 'turn' && mode.moved) {
    G.body.vyaw = 0
    G.body.yaw = clamp(G.body.yaw, mode.yaw0 - 0.6, mode.yaw0 + 0.6)
    G.settle.h = undefined
  }
  letGo(toy, G, pointer)
  if (pointer.mode?.type !== 'hold') pointer.mode = {type: 'wind'}
}

function drive(toy: TearEngine, G: TearRound, pointer: TearPointer, mode: TearMode) {
  const step = {x: pointer.x - pointer.px, y: pointer.y - pointer.py}
  const length = Math.hypot(step.x, step.y)
  toy.dirty = true
  if (mode.type === 'turn') turn(G, pointer, mode)
  if (mode.type === 'pull') mode.finger = toy.toBody(pointer)
  if (mode.type === 'slip' && length > 2) slip(toy, mode.L)
  if (mode.type === 'rub' && length > 0.4) rub(toy, G, pointer, mode)
  if (mode.type !== 'pick') return
  const {L, end} = mode
  const p = toLabel(L, toy.toBody(pointer))
  for (mode.acc += length; mode.acc >= PICK_EVERY && !L.peel; mode.acc -= PICK_EVERY)
    addPick(toy, L, end, p)
  if (L.peel) pointer.mode = startPeel(toy, G, L, p)
}

// Lifting

export function liftFinger(toy: TearEngine, pointer: TearPointer) {
  const {G} = toy
  if (!G) return
  G.heap.up(pointer.id)
  if (pointer.mode?.type === 'turn' && !pointer.mode.moved && !pointer.mode.caught)
    toy.tellOnce('turnHint')
  letGo(toy, G, pointer)
  if (pointer.mode?.type === 'hold') release(toy, G, pointer.mode.piece, pointer)
}
