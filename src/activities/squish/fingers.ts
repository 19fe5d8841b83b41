/** What fingers do to the blob: press, tap, pull, rub, flick, and snap it when it has been pulled too far. */
import {clamp, smooth} from '../../services/numbers.ts'
import type {Point} from '../../services/points.ts'
import {angDiff, COS, gauss, K, SIN, TH} from './ring.ts'
import type {SquishEngine} from './SquishEngine.ts'
import {startSpin} from './spinning.ts'

type Sample = Point & {t: number}

/** Fingers that land together make one squeeze. */
export type Gesture = {t0: number; done: boolean; relAt: number}

/** A dent. Those in the face are pits, and those at the rim notches. */
export type Dimple = Point & {
  th: number
  edge: boolean
  depth: number
  /** That it had when a finger came back to it. */
  base: number
  live: boolean
  fading: boolean
  /** It stays as long as the body holds its dents. */
  hold: boolean
  /** How long it needs to fade, in seconds. */
  tau: number
}

/** Where a finger presses in this frame, how hard, how widely, and how deep. */
export type PressSpot = {th: number; s: number; sig: number; amt: number; D: number}

export type SquishFinger = Point & {
  id: number
  sx: number
  sy: number
  /** From the middle, as it landed, and in which direction. */
  r0: number
  th: number
  t0: number
  hist: Sample[]
  moved: number
  mode: 'press' | 'pull' | 'off'
  /** How hard it presses, and pressed at most. */
  s: number
  peak: number
  /** Steps that were felt on the way down, and on the way out. */
  lvl: number
  plvl: number
  full: boolean
  /** The blob clings to it. */
  stuck: boolean
  /** It landed beside the blob. */
  away: boolean
  pulled: boolean
  dimple?: Dimple
  gest: Gesture
  /** The piece of shell under it, when that cracks next, or that there was a hole. */
  crisp?: {p?: number; next: number; soft: boolean}
  /** How far it has rubbed on one piece. */
  rubD: number
}

/** In parts of the radius. */
const NEAR = {touch: 1.2, rim: 1.05, face: 0.55, off: 1.08, pull: 0.96}
const MOST_DIMPLES = 8
const MOST_CLEAR_DIMPLES = 6
const DIZZY = {rub: 7, ms: 1700, left: 3}
/** Pulled parts stay so far from the edges of the stage. */
const EDGE = 22

const fromMiddle = ({C}: SquishEngine, {x, y}: Point) => {
  const [dx, dy] = [x - C.x, y - C.y]
  return {dx, dy, d: Math.hypot(dx, dy), th: Math.atan2(dy, dx)}
}

// Landing

export function putDown(blob: SquishEngine, id: number, point: Point) {
  const away = fromMiddle(blob, point).d > NEAR.touch * blob.Rr
  const finger = addFinger(blob, id, point, away)
  if (away) return
  if (blob.spin.on) blob.spin.w *= 0.15
  if (!blob.shell.down(finger, blob.now)) feelPress(blob)
}

function feelPress(blob: SquishEngine) {
  blob.haptic('selection')
  blob.sound('press')
}

function addFinger(blob: SquishEngine, id: number, {x, y}: Point, away: boolean) {
  const {now, Rr, fingers} = blob
  const {d, th} = fromMiddle(blob, {x, y})
  if (!fingers.size) blob.mSnap.set(blob.m)
  const finger: SquishFinger = {
    id,
    x,
    y,
    sx: x,
    sy: y,
    r0: Math.min(d, Rr),
    th,
    t0: now,
    hist: [{t: now, x, y}],
    moved: 0,
    mode: away ? 'off' : 'press',
    s: 0,
    peak: 0,
    lvl: 0,
    plvl: 0,
    full: false,
    stuck: !away,
    away,
    pulled: false,
    gest: joinGesture(blob),
    rubD: 0,
  }
  if (!away) dent(blob, finger)
  fingers.set(id, finger)
  return finger
}

function joinGesture(blob: SquishEngine) {
  const {gesture, now, fingers} = blob
  const held = [...fingers.values()].some(({gest}) => gest === gesture)
  if (gesture && held && now - gesture.t0 < 350) return gesture
  blob.gesture = {t0: now, done: false, relAt: -Infinity}
  return blob.gesture
}

/** In the face it may press an old dent again. */
function dent(blob: SquishEngine, finger: SquishFinger) {
  const {Rr, P, dimples} = blob
  const {dx: x, dy: y, d, th} = fromMiddle(blob, finger)
  if (d >= NEAR.rim * Rr) return
  const edge = d >= NEAR.face * Rr
  const old =
    !edge && P.keep > 0
      ? dimples.find(
          each => !each.live && !each.fading && Math.hypot(each.x - x, each.y - y) < 0.18 * Rr,
        )
      : undefined
  if (old) {
    Object.assign(old, {live: true, base: old.depth})
    finger.dimple = old
  } else addDimple(blob, finger, {x, y, th, edge})
}

function addDimple(
  blob: SquishEngine,
  finger: SquishFinger,
  place: Pick<Dimple, 'x' | 'y' | 'th' | 'edge'>,
) {
  const dimple = {...place, depth: 0, base: 0, live: true, fading: false, hold: false, tau: 0.15}
  finger.dimple = dimple
  blob.dimples.push(dimple)
  const clear = blob.dimples.filter(({fading}) => !fading)
  const oldest = clear.find(({live}) => !live)
  if (clear.length > MOST_CLEAR_DIMPLES && oldest) fade(oldest)
  blob.dimples = blob.dimples.slice(-MOST_DIMPLES)
}

const fade = (dimple: Dimple) =>
  void Object.assign(dimple, {live: false, fading: true, hold: false, tau: 0.18})

function dropDimple(finger: SquishFinger) {
  if (finger.dimple) fade(finger.dimple)
  finger.dimple = undefined
}

/** A finger from outside presses once it has come in. */
function comesIn(blob: SquishEngine, finger: SquishFinger) {
  const {dx: x, dy: y, d, th} = fromMiddle(blob, finger)
  if (!finger.away || d > blob.Rr) return false
  Object.assign(finger, {away: false, mode: 'press', t0: blob.now, r0: blob.Rr, th})
  addDimple(blob, finger, {x, y, th, edge: true})
  return true
}

// Moving

export function moveFinger(blob: SquishEngine, finger: SquishFinger, point: Point) {
  const {now} = blob
  const step = Math.hypot(point.x - finger.x, point.y - finger.y)
  finger.moved += step
  if (finger.mode === 'press') rub(blob, finger, point, step)
  Object.assign(finger, point)
  finger.hist = [...finger.hist, {t: now, ...point}].slice(-12)
  blob.shell.rub(finger, now, step)
  if (comesIn(blob, finger)) feelPress(blob)
}

/** Whoever is rubbed round and round gets dizzy. */
function rub(blob: SquishEngine, finger: SquishFinger, point: Point, step: number) {
  const {C, Rr, now} = blob
  const {d, th} = fromMiddle(blob, point)
  if (d < 0.18 * Rr || d > NEAR.rim * Rr) return
  const turn = Math.abs(angDiff(th, fromMiddle(blob, finger).th)) * Math.min(1, d / Rr)
  const rubbed = turn + (0.35 * step) / Rr
  blob.rub += rubbed
  blob.rubTick += rubbed
  if (blob.rubTick > 0.42) {
    blob.rubTick = 0
    blob.haptic('selection')
    blob.sound('rub')
  }
  if (blob.rub <= DIZZY.rub || now < blob.dizzyUntil) return
  blob.dizzyUntil = now + DIZZY.ms
  blob.rub = DIZZY.left
  blob.float('dizzy', C.x + 0.4 * Rr, C.y - Rr - 6)
  blob.haptic('soft')
}

// Lifting

export function releaseFinger(blob: SquishEngine, finger: SquishFinger) {
  const {now, P, fingers, v, u, m, pushPrev} = blob
  fingers.delete(finger.id)
  if (finger.away) return
  const last = !fingers.size
  const {dimple, gest, peak} = finger
  if (dimple) {
    dimple.live = false
    if (P.keep > 0) Object.assign(dimple, {tau: P.recover, hold: true})
    else dimple.tau = P.plastic > 0.4 ? 0.8 * P.recover : 0.14
  }
  if (last) {
    const fling = 1.8 * (1 - P.mold) * smooth(0.2, 0.6, P.zeta) * Math.sqrt(P.k)
    for (let i = 0; i < K; i++) v[i]! -= pushPrev[i]! * fling
    if (trySpin(blob, finger)) {
      m.set(blob.mSnap)
      pushPrev.fill(0)
      dropDimple(finger)
      gest.relAt = now
      return
    }
  }
  if (now - finger.t0 < 200 && finger.moved < 10) tap(blob, finger)
  else {
    if (now - gest.relAt > 150) {
      blob.haptic(P.relStyle)
      blob.sound('release', 1, finger)
    }
    if (peak >= 0.35 && countOnce(gest)) blob.squeezed(peak, finger)
  }
  gest.relAt = now
  if (peak >= 0.6) blob.happyUntil = Math.max(blob.happyUntil, now + 650)
  if (!last) return
  let idx = 0
  for (let i = 1; i < K; i++) if (Math.abs(u[i]! - m[i]!) > Math.abs(u[idx]! - m[idx]!)) idx = i
  blob.wob = {idx, t0: now, last: now, sign: Math.sign(v[idx]!) || 1}
}

function countOnce(gesture: Gesture) {
  const first = !gesture.done
  gesture.done = true
  return first
}

/** At the rim it knocks the rim in; in the middle the whole blob jumps. */
function tap(blob: SquishEngine, finger: SquishFinger) {
  const {P, Rr, v} = blob
  const {d, th} = fromMiddle(blob, finger)
  const rim = smooth(0.12, 0.72, d / Rr)
  const {soft} = blob.view.getState().knobs
  for (let i = 0; i < K; i++)
    v[i]! += 200 * (1 - rim) - 460 * gauss(angDiff(TH[i]!, th), 0.5) * rim * (1.2 - 0.6 * soft)
  blob.haptic(P.relStyle)
  blob.sound('tap', 1, finger)
  if (countOnce(finger.gest)) blob.squeezed(0.25, finger)
}

// Flicks

/** How fast a finger has been over the last moment, in units a second, and how far it has gone to the side. */
function speedOf({hist, sx}: SquishFinger, now: number, memory: number, until?: number) {
  const to = hist.at(-1)!
  const from = [...hist].reverse().find(({t}) => now - t >= memory) ?? hist[0]!
  const dt = Math.max(16, (until ?? to.t) - from.t) / 1000
  return {vx: (to.x - from.x) / dt, vy: (to.y - from.y) / dt, far: Math.abs(to.x - sx)}
}

function flicking(blob: SquishEngine, finger: SquishFinger) {
  const {now, P, C, Rr} = blob
  if (now - finger.t0 > 450 || finger.hist.length < 2) return false
  const {vx, vy, far} = speedOf(finger, now, 80)
  if (P.stick >= 0.5 && ((finger.sx - C.x) / Rr) * Math.sign(vx) > 0.5) return false
  return Math.abs(vx) > 700 && Math.abs(vx) > 1.6 * Math.abs(vy) && far > 0.35 * Rr
}

function trySpin(blob: SquishEngine, finger: SquishFinger) {
  const {now, Rr} = blob
  if (finger.mode === 'pull' || finger.pulled || now - finger.t0 > 500) return false
  const {vx, vy, far} = speedOf(finger, now, 90, now)
  if (Math.abs(vx) < 600 || Math.abs(vx) < 1.6 * Math.abs(vy) || far < 0.45 * Rr) return false
  startSpin(blob, clamp((1.2 * vx) / Rr, -22, 22))
  return true
}

// Every frame

/** How hard the blob is pressed, and how far it is pulled, in parts of its radius. */
export type Felt = {squeeze: number; stretch: number}

/** Works out what all fingers together want of every node. */
export function applyFingers(blob: SquishEngine): Felt {
  const {lo, hi, push, pressW, pullW, pullShift, nudge, sq} = blob
  lo.fill(-1e9)
  hi.fill(1e9)
  for (const values of [push, pressW, pullW]) values.fill(0)
  Object.assign(pullShift, {x: 0, y: 0})
  Object.assign(nudge, {tx: 0, ty: 0})
  blob.pressOn = blob.pullOn = false
  blob.spots = []
  sq.t = 0
  const felt = {squeeze: 0, stretch: 0}
  for (const finger of blob.fingers.values()) applyFinger(blob, finger, felt)
  for (let i = 0; i < K; i++) if (lo[i]! > hi[i]!) lo[i] = hi[i]! // a press beats a pull
  bulge(blob)
  return felt
}

function applyFinger(blob: SquishEngine, finger: SquishFinger, felt: Felt) {
  const {Rr, P} = blob
  const {d, th} = fromMiddle(blob, finger)
  const sticky = P.stick >= 0.5
  if (finger.away && !comesIn(blob, finger)) {
    Object.assign(finger, {mode: 'off', s: 0})
    return
  }
  if (finger.stuck && d > 0.9 * Rr && !(sticky && finger.pulled) && flicking(blob, finger))
    finger.stuck = false
  const clings = finger.stuck && P.stick > 0.05 && (sticky || finger.r0 > 0.45 * Rr)
  if (clings && d > NEAR.pull * Rr && pull(blob, finger, d - Rr, th, felt)) return
  if (d > NEAR.off * Rr) Object.assign(finger, {mode: 'off', s: 0})
  else press(blob, finger, d, th, felt)
}

/** False when it was too far: then the blob has let go, with a slip or a snap. */
function pull(blob: SquishEngine, finger: SquishFinger, over: number, th: number, felt: Felt) {
  const {Rr, P, W, H, lo, pullW, pullShift} = blob
  const sticky = P.stick >= 0.5
  const most = sticky
    ? Math.min((0.15 + 1.3 * P.stick) * Rr, pullRoom(blob, th) / P.stick)
    : Math.min(P.maxStretch * Rr, Math.min(W, H) / 2 - 12 - Rr + 0.35 * Rr)
  if (over > most) {
    finger.stuck = false
    if (sticky) snapBack(blob, finger, th)
    else {
      blob.haptic('light')
      blob.sound('slip')
    }
    return false
  }
  const far = over * P.stick
  for (let i = 0; i < K; i++) {
    const share = gauss(angDiff(TH[i]!, th), 0.42)
    lo[i] = Math.max(lo[i]!, far * share)
    pullW[i] = Math.max(pullW[i]!, share)
  }
  finger.mode = 'pull'
  blob.pullOn = true
  if (over > 0.05 * Rr) dropDimple(finger)
  felt.stretch = Math.max(felt.stretch, far / Rr)
  finger.peak = Math.max(finger.peak, 0.4 + over / Rr)
  if (!sticky) return true
  finger.pulled = true
  pullShift.x -= 0.5 * far * Math.cos(th)
  pullShift.y -= 0.5 * far * Math.sin(th)
  const level = Math.floor(far / (0.1 * Rr))
  if (level > finger.plvl) {
    finger.plvl = level
    blob.haptic('selection')
    blob.sound('stretch')
  }
  return true
}

/** How far it may be pulled that way until some of it would leave the stage. */
function pullRoom({W, stageVis, Rr}: SquishEngine, th: number) {
  let room = 1e9
  const limit = (pos: number, rate: number, size: number) => {
    if (rate > 1e-4) room = Math.min(room, (size - EDGE - pos) / rate)
    else if (rate < -1e-4) room = Math.min(room, (EDGE - pos) / rate)
  }
  for (let i = 0; i < K; i++) {
    const share = gauss(angDiff(TH[i]!, th), 0.42)
    limit(W / 2 + Rr * COS[i]!, share * COS[i]! - 0.5 * Math.cos(th), W)
    limit(stageVis / 2 + Rr * SIN[i]!, share * SIN[i]! - 0.5 * Math.sin(th), stageVis)
  }
  return Math.max(0, room)
}

/** It holds its breath for a moment, and shakes. */
function snapBack(blob: SquishEngine, finger: SquishFinger, th: number) {
  const {now, v} = blob
  blob.haptic('rigid')
  blob.sound('snap')
  blob.cues.tell({kind: 'boom', x: finger.x, y: finger.y - 16})
  for (let i = 0; i < K; i++) v[i]! -= 520 * gauss(angDiff(TH[i]!, th), 0.45)
  blob.freezeUntil = now + 70
  if (!blob.calm) blob.shake = {t0: now + 70, th}
}

function press(blob: SquishEngine, finger: SquishFinger, d: number, th: number, felt: Felt) {
  const {now, Rr, P, hi, pressW, nudge, sq} = blob
  blob.pressOn = true
  finger.mode = 'press'
  const sunk = 1 - (1 - Math.min(1, (now - finger.t0) / 1000 / P.sink)) ** 2
  const s = Math.min(1.25, 0.72 * sunk + (1.6 * Math.max(0, finger.r0 - d)) / Rr)
  finger.s = s
  finger.peak = Math.max(finger.peak, s)
  const firm = Math.min(1, s)
  const rim = smooth(0.12, 0.72, d / Rr)
  // From the rim inwards, the rim keeps ahead of the finger, but not the one across.
  const inwards = finger.r0 > 0.5 * Rr && Math.abs(angDiff(th, finger.th)) < Math.PI / 2
  const ahead = inwards ? 0.9 * Rr - d : 0
  const D = Math.min(0.72 * Rr, Math.max(s * P.depth * Rr * rim, ahead))
  const sig = 0.36 + 0.22 * firm
  const amt = firm * P.depth * Rr * rim
  for (let i = 0; i < K; i++) {
    const off = angDiff(TH[i]!, th)
    pressW[i] = Math.max(pressW[i]!, gauss(off, 2 * sig))
    if (D <= 0.5) continue
    const share = gauss(off, sig)
    hi[i] = Math.min(hi[i]!, 0.5 * Rr * (1 - share) ** 4 - D * share)
  }
  nudge.tx -= 0.1 * amt * Math.cos(th)
  nudge.ty -= 0.1 * amt * Math.sin(th)
  sq.t = Math.max(sq.t, firm * (1 - rim) * P.sqMax)
  blob.spots.push({th, s, sig, amt, D})
  const {dimple} = finger
  if (dimple?.edge) Object.assign(dimple, {th, depth: Math.max(dimple.base, 0.85 * firm)})
  else if (dimple) {
    const far = Math.min(d, 0.6 * Rr)
    const depth = Math.max(dimple.base, firm * (1 - 0.55 * rim))
    Object.assign(dimple, {x: far * Math.cos(th), y: far * Math.sin(th), depth})
  }
  felt.squeeze = Math.max(felt.squeeze, firm)
  feelSinking(blob, finger, firm)
}

/** Each step down is felt. A shell that still holds has steps of its own. */
function feelSinking(blob: SquishEngine, finger: SquishFinger, firm: number) {
  const {P, shell} = blob
  const level = Math.floor(firm * P.ticks + 1e-6)
  if (level <= finger.lvl) return
  finger.lvl = level
  const {crisp} = finger
  if (crisp && !crisp.soft && !shell.gone) return
  if (level < P.ticks) {
    blob.haptic(P.tickStyle)
    blob.sound('sink', level / P.ticks, finger)
  } else if (!finger.full) {
    finger.full = true
    blob.haptic(P.fullStyle)
    blob.sound('full', 1, finger)
  }
}

/** What is pressed away swells out beside the dent and behind it, but not under another finger. */
function bulge({spots, push}: SquishEngine) {
  for (const spot of spots)
    for (let i = 0; i < K; i++) {
      const off = angDiff(TH[i]!, spot.th)
      const round = 0.55 * Math.sin(off) ** 2 + 0.35 * Math.max(0, -Math.cos(off)) ** 2
      let out = spot.amt * round * (1 - gauss(off, spot.sig))
      out += 0.16 * spot.D * gauss(Math.abs(off) - 2.1 * spot.sig, 0.5 * spot.sig)
      for (const other of spots)
        if (other !== spot) out *= 1 - gauss(angDiff(TH[i]!, other.th), other.sig)
      push[i]! += out
    }
}
