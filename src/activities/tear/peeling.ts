/** Labels under the finger: peeled, picked at, torn off, thrown away, and the glue that must be rubbed off. */
import {clamp} from '../../services/numbers.ts'
import {distance, dot, lengthOf, minus, norm, type Point, plus, rot} from '../../services/points.ts'
import {STAGE_W} from './funnel.ts'
import type {PeelMode, RubMode, TearPointer} from './gestures.ts'
import {KIND, nextId} from './labelKinds.ts'
import {
  clampDir,
  cornerPos,
  fromLabel,
  newPeel,
  sDetach,
  type TearLabel,
  toLabel,
} from './labels.ts'
import {GLUE_GONE, type GlueResidue, makeResidue} from './residue.ts'
import {crumple, type HeldLabel, type TearRound} from './round.ts'
import type {TearEngine} from './TearEngine.ts'

const PICKS = 3
/** Let go from there on, it comes off. */
const NEARLY_OFF = 0.85
const CREEP = {speed: 380, tick: 6}
const MOST_GUMS = 3
/** A finger that has rested isn't thrown with. */
const FRESH = 90

/** From the toy's labels to the stage. */
const placeOf = (toy: TearEngine, L: TearLabel, point: Point) =>
  plus(toy.middle, fromLabel(L, point))

// Peeling

/** At a new place, or where it is lifted already. The tip keeps its distance from the finger. */
export function startPeel(
  toy: TearEngine,
  G: TearRound,
  L: TearLabel,
  p: Point,
  grab?: {C: Point; n: Point},
): PeelMode {
  if (grab) L.peel = newPeel(grab.C, grab.n, 0.5)
  L.busy = true
  L.resticks = false
  G.started = true
  toy.syncChrome()
  return {type: 'peel', L, off: minus(cornerPos(L.peel!), p), v: 0, frac: 0}
}

/** All that is being peeled. Returns what it drags at the toy with. */
export function peelStep(toy: TearEngine, G: TearRound, dt: number): Point | undefined {
  let tug: Point | undefined
  for (const pointer of toy.ptrs.values()) {
    const {mode} = pointer
    if (mode?.type === 'peel') tug = plus(tug ?? {x: 0, y: 0}, peelOn(toy, G, pointer, mode, dt))
  }
  return tug
}

function peelOn(toy: TearEngine, G: TearRound, pointer: TearPointer, mode: PeelMode, dt: number) {
  const {L, off} = mode
  const {kind} = L
  const {adh, step, vmax, tugMax} = KIND[kind]
  const peel = L.peel!
  const way = minus(plus(toLabel(L, toy.toBody(pointer)), off), peel.C)
  const d = lengthOf(way)
  let lag = 0
  if (d > 0.5) {
    peel.u = clampDir({x: way.x / d, y: way.y / d}, peel.n, kind === 'velcro' ? 25 : 70)
    const want = Math.max(peel.s0, d / 1.45)
    const s = Math.min(want, peel.s + vmax * dt)
    if (dt > 0) mode.v = 0.55 * mode.v + 0.45 * Math.max(0, (s - peel.s) / dt)
    peel.s = s
    lag = want - s
    if (s - peel.tick >= step) {
      peel.tick = s
      toy.sound('tick', kind, mode.v)
      toy.hapticTick(kind)
    } else if (s < peel.tick - step) peel.tick = s
  }
  const tug = Math.min(tugMax, adh * (0.9 * lag + 0.08 * Math.min(d, 150)))
  if (kind === 'velcro' && mode.v > 240 && toy.now - G.ripBoomAt > 1500) {
    G.ripBoomAt = toy.now
    toy.boom('crackle', placeOf(toy, L, cornerPos(peel)), 0.9)
    toy.haptic('medium')
  }
  const whole = sDetach(L, peel)
  mode.frac = peel.s / whole
  if (peel.s >= whole - Math.max(6, 0.08 * whole)) detach(toy, G, pointer, L)
  return rot(L.a, {x: peel.u.x * tug, y: peel.u.y * tug})
}

/** Velcro that was let go creeps back onto the toy. */
export function creepBack(toy: TearEngine, G: TearRound, dt: number) {
  for (const L of G.labels) {
    if (!L.resticks || L.busy || L.detached || !L.peel) continue
    const {peel} = L
    const before = Math.floor(peel.s / CREEP.tick)
    peel.s = Math.max(peel.s0, peel.s - CREEP.speed * dt)
    toy.dirty = true
    if (Math.floor(peel.s / CREEP.tick) < before) toy.sound('tick', 'velcro', 120)
    if (peel.s > peel.s0) continue
    L.resticks = false
    peel.tick = peel.s
    toy.sound('restick', 'velcro')
    toy.haptic('light')
    G.body.vx += 40 * L.liftEnd
  }
}

/** The third pick at an end of clear tape lifts its corner. */
export function addPick(toy: TearEngine, L: TearLabel, end: 1 | -1, {y}: Point) {
  L.pick++
  L.pickEnd = end
  L.pickY = y
  toy.dirty = true
  toy.sound('pick')
  toy.haptic('selection')
  if (L.pick < PICKS || L.peel) return
  const C = {x: (end * L.w) / 2, y: y < 0 ? -L.h / 2 : L.h / 2}
  L.peel = newPeel(C, norm({x: -end, y: -Math.sign(C.y) * 0.55}), 5)
  toy.haptic('light')
  toy.sound('lift')
  toy.boom('pick', placeOf(toy, L, C), 0.8)
}

/** Ends what a finger peels or pulls. What hardly sticks any more comes off into the hand. */
export function letGo(toy: TearEngine, G: TearRound, pointer: TearPointer) {
  const {mode} = pointer
  if (mode?.type === 'pull') mode.L.busy = false
  if (mode?.type !== 'peel') return
  const {L, frac} = mode
  const {kind, peel} = L
  L.busy = false
  if (L.detached) return
  if (kind === 'velcro') {
    if (peel!.s <= peel!.s0 + 2) return
    L.resticks = true
    toy.tellOnce('velcroBack')
  } else if (kind !== 'strong' && frac >= NEARLY_OFF) detach(toy, G, pointer, L)
}

// In the hand

function detach(toy: TearEngine, G: TearRound, pointer: TearPointer, L: TearLabel) {
  const {kind} = L
  const {C, u} = L.peel!
  const tip = placeOf(toy, L, cornerPos(L.peel!))
  L.detached = true
  L.busy = false
  G.removed++
  // It hangs as it was folded back.
  const down = rot(L.a, {x: -2 * u.y * u.x, y: 1 - 2 * u.y * u.y})
  const piece: HeldLabel = {
    L,
    C,
    gx: tip.x,
    gy: tip.y,
    a: Math.atan2(-down.x, down.y),
    w: 0,
    flip: -1,
    flipT0: toy.now,
    pid: pointer.id,
  }
  G.held.push(piece)
  pointer.mode = {type: 'hold', piece}
  toy.sound('pop', kind)
  toy.haptic('medium')
  if (kind === 'film') toy.boom('silky', placeOf(toy, L, {x: 0, y: -0.2 * L.h}), 0.95)
  if (kind === 'strong') {
    L.glue ??= makeResidue(L)
    L.glue.side = G.side
    G.residues.push(L.glue)
  }
  toy.syncChrome()
}

/** A torn label turns its face up, and hangs from the finger like a pendulum. */
export function swing(piece: HeldLabel, pointer: TearPointer | undefined, dt: number, now: number) {
  if (!pointer) return
  const f = 1 - Math.exp(-28 * dt)
  piece.gx += (pointer.x - piece.gx) * f
  piece.gy += (pointer.y - piece.gy) * f
  if (piece.flip < 1) piece.flip = -Math.cos(Math.PI * clamp((now - piece.flipT0) / 190, 0, 1))
  const {C, a} = piece
  const arm = rot(a, {x: piece.flip < 0 ? C.x : -C.x, y: -C.y})
  const hangs = Math.atan2(arm.x, arm.y)
  const push = now - pointer.t < FRESH ? 0.0035 * pointer.ax : 0
  if (lengthOf(arm) > 4)
    piece.w += (14 * Math.sin(hangs) + push * Math.cos(hangs) - 3.2 * piece.w) * dt
  piece.a += piece.w * dt
}

/** It falls onto the heap. When that is full, it is crumpled and thrown away. */
export function release(toy: TearEngine, G: TearRound, piece: HeldLabel, pointer: TearPointer) {
  const {L, C, a, w, flip, gx, gy} = piece
  const {now} = toy
  G.held = G.held.filter(each => each !== piece)
  const speed = Math.hypot(pointer.vx, pointer.vy)
  const kept = now - pointer.t > FRESH ? 0 : 0.55 * Math.min(1, 1400 / (speed || 1))
  const middle = plus({x: gx, y: gy}, rot(a, {x: -flip * C.x, y: -C.y}))
  const [vx, vy] = [pointer.vx * kept, pointer.vy * kept]
  toy.haptic('light')
  if (!G.heap.full()) {
    const turned = Math.acos(clamp(flip, -1, 1))
    G.heap.toss(L, {...middle, a, flip: turned, vx, vy, va: 0.6 * w}, now / 1000)
    return
  }
  const va = w + (Math.random() - 0.5) * 5
  G.flying.push({...middle, L, a, flip, vx, vy, va, t0: now, ball: crumple()})
  toy.sound('crumple')
}

// Glue

/** Rubs off what lies under the finger's last step. */
export function rub(toy: TearEngine, G: TearRound, pointer: TearPointer, mode: RubMode) {
  const from = toy.toBody({x: pointer.px, y: pointer.py})
  const to = toy.toBody(pointer)
  const length = distance(from, to)
  const way = {x: (to.x - from.x) / length, y: (to.y - from.y) / length}
  let rubbed = false
  for (const residue of G.residues) {
    if (residue.side !== G.side || residue.clean !== undefined) continue
    if (!wear(residue, toLabel(residue, from), toLabel(residue, to), length)) continue
    rubbed = true
    residue.ver++
    if (residue.left > 0.05 * residue.total) continue
    residue.clean = toy.now
    toy.sound('clean')
    toy.haptic('light')
    toy.boom('clean', plus(toy.middle, residue), 0.9)
  }
  if (!rubbed) return
  toy.hapticTick('sticker')
  mode.seg += length
  if (mode.dir && dot(mode.dir, way) < -0.25 && mode.seg > 10) {
    mode.seg = 0
    toy.sound('squeak')
    if (G.gums.length < MOST_GUMS) G.gums.push(rollOff(pointer, way, toy.now))
  }
  mode.dir = mode.dir ? norm(plus(mode.dir, way)) : way
  toy.syncChrome()
}

function wear(residue: GlueResidue, from: Point, to: Point, length: number) {
  const samples = Math.max(1, Math.ceil(length / 4))
  let worn = false
  for (let i = 1; i <= samples; i++) {
    const at = plus(from, minus(to, from), i / samples)
    for (const each of residue.dots) {
      const far = distance(each, at)
      if (!each.d || far >= 13) continue
      worn = true
      const before = each.d
      each.d -= 0.026 * (length / samples) * (0.35 + 0.65 * (1 - far / 13))
      if (each.d < 0.08) each.d = 0
      if (before > GLUE_GONE && each.d <= GLUE_GONE) residue.left--
    }
  }
  return worn
}

/** Rubbing to and fro makes crumbs. */
const rollOff = ({x, y}: Point, way: Point, now: number) => ({
  id: nextId(),
  x,
  y,
  vx: -60 * way.x + (Math.random() - 0.5) * 80,
  vy: -120 - Math.random() * 60,
  r: 5 + Math.random() * 3,
  t0: now,
})

export function dropGums(G: TearRound, dt: number, H: number, now: number) {
  for (const gum of G.gums) {
    gum.vy += 1600 * dt
    gum.x += gum.vx * dt
    gum.y += gum.vy * dt
    if (gum.y < H - 12 - gum.r) continue
    gum.y = H - 12 - gum.r
    gum.vy *= -0.3
    gum.vx *= 0.7
    gum.rest ??= now
  }
  G.gums = G.gums.filter(
    ({x, rest}) => x > -20 && x < STAGE_W + 20 && (rest === undefined || now - rest < 900),
  )
}
