/** The toy turns, and its tape comes off like tape off a roll. */
import {clamp, eitherSide, mod} from '../../services/numbers.ts'
import {distance, norm, type Point, plus} from '../../services/points.ts'
import {ease} from './fading.ts'
import type {PullMode} from './gestures.ts'
import {KIND} from './labelKinds.ts'
import type {TearLabel} from './labels.ts'
import {
  onStage,
  pullStrength,
  ringDir,
  ringFree,
  ringPt,
  ringTailGeom,
  rootPsi,
  type TearBody,
  TURN,
  turnOf,
  wrapped,
} from './rings.ts'
import {crumple, type TearRound, topRing} from './round.ts'
import type {TearEngine} from './TearEngine.ts'

type Axis = 'h' | 'v'

const QUARTER = TURN / 4
/** A ring's end so near to an edge is at it. */
const AT_EDGE = 0.02
/** What turns slower stands still. */
const STILL = 0.0001
/** In radians a second. */
const FREE_SPIN = 2.4
const PULL = {top: 11, perUnit: 0.065}
const SLIDE = {top: 6.5, perRadian: 12, atRest: 7}
const BRAKE = {holds: 320, remembered: 2500}
const DIZZY = {above: 7, lasts: 1500, boomEvery: 2500}

/** One of the toy's two turns: its angle and its speed. */
const turnAt = (body: TearBody, axis: Axis) =>
  axis === 'h' ? ([body.yaw, body.vyaw] as const) : ([body.pitch, body.vpitch] as const)

const setTurn = (body: TearBody, axis: Axis, angle: number, speed: number) =>
  Object.assign(body, axis === 'h' ? {yaw: angle, vyaw: speed} : {pitch: angle, vpitch: speed})

/** Turned away from a side, or turning. */
export const spun = ({yaw, pitch, vyaw, vpitch}: TearBody) =>
  Math.max(Math.abs(wrapped(yaw)), Math.abs(wrapped(pitch))) > 0.05 ||
  Math.abs(vyaw) + Math.abs(vpitch) > 0.6

export function spinFrame(toy: TearEngine, G: TearRound, dt: number) {
  const {now} = toy
  const {body} = G
  const modes = [...toy.ptrs.values()].flatMap(({mode}) => mode ?? [])
  const pull = modes.find(mode => mode.type === 'pull')
  const turning = modes.some(mode => mode.type === 'turn' && mode.moved)
  const held = modes.some(
    mode => mode.type === 'catch' || (mode.type === 'turn' && mode.caught && !mode.moved),
  )
  const braking = held || now - G.brakeAt < BRAKE.holds
  for (const axis of ['h', 'v'] as const) {
    const [angle, speed] = turnAt(body, axis)
    const spin = (next: number) => {
      G.settle[axis] = undefined
      setTurn(body, axis, angle + next * dt, next)
    }
    if (axis === 'h' && turning) {
      G.settle.h = undefined
      body.vyaw *= Math.exp(-10 * dt)
    } else if (pull?.L.ori === axis && pull.L.liftEnd) {
      const driven = pullOn(toy, G, pull, dt, speed)
      spin(driven ?? speed * Math.exp(-10 * dt))
      if (driven === undefined) slide(toy, G, pull, dt)
      else G.slideW = 0
    } else if (braking) spin(speed * Math.exp(-16 * dt))
    else if (!G.settle[axis] && Math.abs(speed) > FREE_SPIN) spin(speed * Math.exp(-1.1 * dt))
    else if (G.settle[axis] || Math.abs(angle) > STILL || Math.abs(speed) > STILL)
      settle(toy, G, axis)
    else rest(G, axis)
  }
  if (!pull) tidyEnd(toy, G, dt)
  feelDizzy(toy, G)
  unwindTick(toy, G)
}

// Pulled

/** How fast the toy spins when it is pulled outwards; nothing, when the end slides over it instead. */
function pullOn(toy: TearEngine, G: TearRound, {L, finger}: PullMode, dt: number, speed: number) {
  const {body, pinned} = G
  const {d, c, f} = pullStrength(ringTailGeom(L, body), finger)
  const dir = ringDir(L)
  const behind = ringPt(L, body)(ringFree(L) - 0.12 * dir)[2] < 0
  const outwards = c >= -0.35
  if (!pinned || !(outwards || behind)) return
  tighten(toy, G, L, L.liftEnd < 0 ? -1 : 1, dt)
  const force = outwards ? f : Math.max(0, d - 8)
  return speed + (dir * Math.min(PULL.top, PULL.perUnit * force) - speed) * ease(dt, 1 / 4)
}

/** The loose end follows the finger over the toy, until it hangs from an edge. */
function slide(toy: TearEngine, G: TearRound, {L, finger, d0}: PullMode, dt: number) {
  const {body} = G
  const psi = rootPsi(L, body)
  const target = slideTarget(L, body, finger, psi, d0)
  const way = (psi - target) * ringDir(L)
  G.slideW = 0
  if (way <= 1e-6) return
  const step = Math.min(way, Math.min(SLIDE.top, SLIDE.perRadian * way) * dt)
  G.pinned = false
  G.slideW = step / Math.max(dt, 0.001)
  L.unw = Math.min(1, L.unw + step / TURN)
  toy.dirty = true
  if (Math.abs(target) > QUARTER - 1e-6 && way - step < 0.004 && L.unw < 1)
    pinAt(G, L, target < 0 ? -1 : 1)
}

/** Where on the band the end is near enough to the finger. It only ever unwinds. */
function slideTarget(L: TearLabel, body: TearBody, finger: Point, psi: number, d0: number) {
  const at = ringPt(L, body)
  const turned = turnOf(L, body)
  const reach = (q: number) => distance(finger, onStage(at(q - turned), body))
  if (reach(psi) <= d0) return psi
  const edge = -ringDir(L) * QUARTER
  let best = psi
  let least = Infinity
  for (let i = 0; i <= 48; i++) {
    const q = psi + ((edge - psi) * i) / 48
    if (reach(q) >= least) continue
    best = q
    least = reach(q)
  }
  const steps = Math.max(1, Math.ceil(Math.abs(best - psi) / 0.03))
  for (let k = 1; k < steps; k++) {
    const q = psi + ((best - psi) * k) / steps
    if (reach(q) <= d0) return q
  }
  return best
}

/** Holds the loose end at that side of the toy: it unwinds when the toy turns on. */
function pinAt(G: TearRound, L: TearLabel, side: 1 | -1) {
  const dir = ringDir(L)
  L.liftEnd = side
  L.wind = dir === side ? 1 : -1
  G.loopStart = turnOf(L, G.body) - dir * TURN * L.unw
  L.lam0 = side * QUARTER - G.loopStart
  G.pinned = true
}

// Coming to rest

/** It spins out on a curve of its own: with tape on it to a whole turn, without to the next side. */
function settle(toy: TearEngine, G: TearRound, axis: Axis) {
  const {now} = toy
  const {body, side} = G
  const [angle, speed] = turnAt(body, axis)
  G.settle[axis] ??= {...aim(toy, G, axis, angle, speed), from: angle, v0: speed, t0: now}
  const {from, v0, to, t0, D} = G.settle[axis]
  const p = clamp((now - t0) / 1000 / D, 0, 1)
  const p2 = p * p
  const p3 = p2 * p
  const next = (2 * p3 - 3 * p2 + 1) * from + (p3 - 2 * p2 + p) * D * v0 + (3 * p2 - 2 * p3) * to
  const rate = ((6 * p2 - 6 * p) * from + (3 * p2 - 4 * p + 1) * D * v0 + (6 * p - 6 * p2) * to) / D
  setTurn(body, axis, next, rate)
  if (p < 1) return
  G.settle[axis] = undefined
  rest(G, axis)
  const quarters = Math.round(to / QUARTER)
  if (axis === 'h' && quarters % 4) gotoSide(toy, G, mod(side - quarters, 4))
}

function aim(toy: TearEngine, G: TearRound, axis: Axis, angle: number, speed: number) {
  const top = topRing(G)
  const way = (top?.ori === axis && ringDir(top)) || Math.sign(speed) || 1
  const projected = angle + speed / 1.1
  const turns = projected / TURN
  const past = way > 0 ? turns - Math.floor(turns) : Math.ceil(turns) - turns
  const caught = toy.now - G.brakeAt < BRAKE.remembered
  const goesOn = past > 0.35 && !caught
  const whole = goesOn ? (way > 0 ? Math.ceil(turns) : Math.floor(turns)) : Math.round(turns)
  const to = axis === 'h' && !top ? QUARTER * Math.round(projected / QUARTER) : TURN * whole
  const D = clamp((1.6 * Math.abs(to - angle)) / Math.max(Math.abs(speed), 1.8), 0.45, 1.8)
  return {to, D}
}

/** Whole turns are forgotten; what is unwound isn't. */
function rest(G: TearRound, axis: Axis) {
  const [angle] = turnAt(G.body, axis)
  if (topRing(G)?.ori === axis) G.loopStart -= angle
  setTurn(G.body, axis, 0, 0)
}

/** Whenever the toy rests, the loose end goes to an edge, where it can be pulled. */
function tidyEnd(toy: TearEngine, G: TearRound, dt: number) {
  const top = topRing(G)
  const {yaw, pitch, vyaw, vpitch} = G.body
  if (!top?.liftEnd || yaw || pitch || vyaw || vpitch) return
  const side = rootPsi(top, G.body) < 0 ? -1 : 1
  if (!tighten(toy, G, top, side, dt) || (G.pinned && top.liftEnd === side)) return
  pinAt(G, top, side)
  G.liftAt = toy.now
}

/**
 * The toy swings back after each tug, and takes the loose end along. The ring slips round it then, until the end is
 * at the edge again; what is unwound stays so. True once it is there.
 */
function tighten(toy: TearEngine, G: TearRound, L: TearLabel, side: 1 | -1, dt: number) {
  const psi = rootPsi(L, G.body)
  const way = wrapped(side * QUARTER - psi)
  if (Math.abs(way) < 1e-9) return true
  // Behind the toy nobody sees it jump.
  const most = Math.abs(psi) > QUARTER + AT_EDGE ? Infinity : SLIDE.atRest * dt
  const step = clamp(way, -most, most)
  L.lam0 += step
  G.loopStart -= step
  toy.dirty = true
  return step === way
}

// Unwinding

function unwindTick(toy: TearEngine, G: TearRound) {
  const top = topRing(G)
  if (!top?.liftEnd) return
  const {body} = G
  const dir = ringDir(top)
  const angle = turnOf(top, body)
  const turned = ((angle - G.loopStart) * dir) / TURN
  if (G.pinned) {
    if (turned <= top.unw) return
    top.unw = turned
  } else {
    // Turned while its end lies flat, it unwinds nothing.
    if (turned > top.unw) G.loopStart = angle - dir * TURN * top.unw
    if (top.unw <= G.unwTick && top.unw < 1) return
  }
  toy.dirty = true
  if ((top.unw - G.unwTick) * TURN * body.rx >= KIND.wrap.step) {
    const speed = G.pinned ? Math.abs(turnAt(body, top.ori)[1]) : G.slideW
    G.unwTick = top.unw
    toy.sound('tick', 'wrap', speed * body.rx)
    toy.hapticTick('wrap')
  }
  if (top.unw >= 1) takeOff(toy, G, top)
}

/** A ring is off. The next one shows its end. */
function takeOff(toy: TearEngine, G: TearRound, ring: TearLabel) {
  const {body} = G
  const p = ringPt(ring, body)(ringFree(ring))
  const speed = G.pinned ? Math.abs(turnAt(body, ring.ori)[1]) : G.slideW
  const away = norm({x: p[0] + 0.001, y: p[1]})
  const thrown = Math.min(520, 140 + 30 * speed)
  const dir = ringDir(ring)
  Object.assign(ring, {detached: true, busy: false, unw: 1})
  G.removed++
  G.flying.push({
    ...plus(toy.middle, onStage(p, body)),
    L: ring,
    a: 0,
    flip: 1,
    vx: away.x * thrown,
    vy: away.y * thrown - 180,
    va: (Math.random() - 0.5) * 8,
    t0: toy.now,
    ball: crumple(),
  })
  toy.sound('pop', 'wrap')
  toy.haptic('medium')
  const next = topRing(G)
  if (next) {
    const side = next.ori === ring.ori ? dir * next.wind : eitherSide()
    Object.assign(next, {liftEnd: side, unw: 0, lam0: side * QUARTER})
    G.loopStart = turnOf(next, body)
    G.pinned = false
    G.unwTick = 0
    // The finger must take the new end.
    for (const pointer of toy.ptrs.values())
      if (pointer.mode?.type === 'pull') pointer.mode = undefined
    const end = onStage(ringPt(next, body)(ringFree(next)), body)
    toy.boom('loop', plus(toy.middle, end), 0.8)
  }
  toy.syncChrome()
}

// Sides

/** Quarter turns to the side `k`, the short way. */
export function stepsTo({side}: TearRound, k: number) {
  const steps = (side - k + 4) % 4
  return steps === 3 ? -1 : steps
}

export function autoTurn(toy: TearEngine, G: TearRound, quarters: number) {
  const {yaw, vyaw} = G.body
  const to = yaw + quarters * QUARTER
  G.settle.h = {from: yaw, v0: vyaw, to, t0: toy.now, D: 0.4 + 0.25 * Math.abs(quarters)}
  G.autoTurnAt = undefined
  toy.sound('whoosh')
  toy.dirty = true
}

function gotoSide(toy: TearEngine, G: TearRound, side: number) {
  G.side = side
  G.labels = G.sides[side]!.labels
  toy.dirty = true
}

function feelDizzy(toy: TearEngine, G: TearRound) {
  const {now} = toy
  const {vyaw, vpitch, ry} = G.body
  if (Math.max(Math.abs(vyaw), Math.abs(vpitch)) <= DIZZY.above) return
  if (now >= G.dizzyUntil && now - G.dizzyBoomAt > DIZZY.boomEvery) {
    G.dizzyBoomAt = now
    toy.boom('dizzy', plus(toy.middle, {x: 0, y: -ry - 6}), 0.9)
    toy.sound('squeak')
    toy.haptic('medium')
  }
  G.dizzyUntil = now + DIZZY.lasts
}

/** How far the loose end has sprung out since it was pinned, from 0 to 1. */
export const headLift = ({liftAt}: TearRound, now: number) =>
  1 - (1 - clamp((now - liftAt) / 260, 0, 1)) ** 3
