/** What fingers do to the blob as they land, move and lift: press, tap, rub and flick it. */
import {clamp, smooth} from '../../services/numbers.ts'
import type {Point} from '../../services/points.ts'
import {addDimple, type Dimple, dent, dropDimple, leaveDimple} from './dimples.ts'
import {ANGLES, angDiff, gauss, NODES} from './ring.ts'
import type {SquishEngine} from './SquishEngine.ts'
import {startSpin} from './spinning.ts'

/** Fingers that land together make one squeeze. */
export type Gesture = {since: number; counted: boolean; releasedAt: number}

export type SquishFinger = Point & {
  id: number
  startX: number
  /** From the middle, as it landed, and in which direction. */
  startDistance: number
  startAngle: number
  /** When it landed, or came in from outside. */
  since: number
  /** Where it has been lately. */
  trail: (Point & {time: number})[]
  moved: number
  mode: 'press' | 'pull' | 'off'
  /** How hard it presses, and pressed at most. */
  strength: number
  peak: number
  /** Steps that were felt on the way down, and on the way out. */
  sinkSteps: number
  pullSteps: number
  /** It couldn't sink deeper, and felt that. */
  feltFull: boolean
  /** The blob clings to it. */
  stuck: boolean
  /** It landed beside the blob. */
  away: boolean
  pulled: boolean
  dimple?: Dimple
  gesture: Gesture
  /** The piece of shell under it, when that cracks next, or that there was a hole. */
  onShell?: {piece?: number; nextCrack: number; soft: boolean}
  /** How far it has rubbed on one piece. */
  rubbed: number
}

/** From the middle, in parts of the radius. */
export const NEAR = {touch: 1.2, rim: 1.05, face: 0.55, off: 1.08, pull: 0.96}
const DIZZY = {rub: 7, ms: 1700, left: 3}

export const fromMiddle = ({middle}: SquishEngine, {x, y}: Point) => {
  const [dx, dy] = [x - middle.x, y - middle.y]
  return {dx, dy, distance: Math.hypot(dx, dy), angle: Math.atan2(dy, dx)}
}

/** 0 in the middle of the blob, 1 at its rim. */
export const rimShare = (distance: number, radius: number) => smooth(0.12, 0.72, distance / radius)

// Landing

export function putDown(blob: SquishEngine, id: number, point: Point) {
  const away = fromMiddle(blob, point).distance > NEAR.touch * blob.radius
  const finger = addFinger(blob, id, point, away)
  if (away) return
  if (blob.spin.on) blob.spin.speed *= 0.15
  if (!blob.shell.down(finger, blob.now)) feelPress(blob)
}

function feelPress(blob: SquishEngine) {
  blob.haptic('selection')
  blob.sound('press')
}

function addFinger(blob: SquishEngine, id: number, {x, y}: Point, away: boolean) {
  const {now, radius, fingers} = blob
  const {dx, dy, distance, angle} = fromMiddle(blob, {x, y})
  if (!fingers.size) blob.memoryBefore.set(blob.memory)
  const finger: SquishFinger = {
    id,
    x,
    y,
    startX: x,
    startDistance: Math.min(distance, radius),
    startAngle: angle,
    since: now,
    trail: [{time: now, x, y}],
    moved: 0,
    mode: away ? 'off' : 'press',
    strength: 0,
    peak: 0,
    sinkSteps: 0,
    pullSteps: 0,
    feltFull: false,
    stuck: !away,
    away,
    pulled: false,
    gesture: joinGesture(blob),
    rubbed: 0,
  }
  if (!away && distance < NEAR.rim * radius)
    dent(blob, finger, {x: dx, y: dy, angle, edge: distance >= NEAR.face * radius})
  fingers.set(id, finger)
  return finger
}

function joinGesture(blob: SquishEngine) {
  const {gesture, now, fingers} = blob
  const held = [...fingers.values()].some(finger => finger.gesture === gesture)
  if (gesture && held && now - gesture.since < 350) return gesture
  blob.gesture = {since: now, counted: false, releasedAt: -Infinity}
  return blob.gesture
}

/** A finger from outside presses once it has come in. */
export function comesIn(blob: SquishEngine, finger: SquishFinger) {
  const {dx, dy, distance, angle} = fromMiddle(blob, finger)
  if (!finger.away || distance > blob.radius) return false
  finger.away = false
  finger.mode = 'press'
  finger.since = blob.now
  finger.startDistance = blob.radius
  finger.startAngle = angle
  addDimple(blob, finger, {x: dx, y: dy, angle, edge: true})
  return true
}

// Moving

export function moveFinger(blob: SquishEngine, finger: SquishFinger, point: Point) {
  const {now} = blob
  const step = Math.hypot(point.x - finger.x, point.y - finger.y)
  finger.moved += step
  if (finger.mode === 'press') rub(blob, finger, point, step)
  Object.assign(finger, point)
  finger.trail = [...finger.trail, {time: now, ...point}].slice(-12)
  blob.shell.rub(finger, now, step)
  if (comesIn(blob, finger)) feelPress(blob)
}

/** Whoever is rubbed round and round gets dizzy. */
function rub(blob: SquishEngine, finger: SquishFinger, point: Point, step: number) {
  const {middle, radius, now} = blob
  const {distance, angle} = fromMiddle(blob, point)
  if (distance < 0.18 * radius || distance > NEAR.rim * radius) return
  const turn = Math.abs(angDiff(angle, fromMiddle(blob, finger).angle))
  const rubbed = turn * Math.min(1, distance / radius) + (0.35 * step) / radius
  blob.rubbed += rubbed
  blob.unfeltRub += rubbed
  if (blob.unfeltRub > 0.42) {
    blob.unfeltRub = 0
    blob.haptic('selection')
    blob.sound('rub')
  }
  if (blob.rubbed <= DIZZY.rub || now < blob.dizzyUntil) return
  blob.dizzyUntil = now + DIZZY.ms
  blob.rubbed = DIZZY.left
  blob.float('dizzy', middle.x + 0.4 * radius, middle.y - radius - 6)
  blob.haptic('soft')
}

// Lifting

export function releaseFinger(blob: SquishEngine, finger: SquishFinger) {
  const {now, physics, fingers} = blob
  fingers.delete(finger.id)
  if (finger.away) return
  const isLast = !fingers.size
  const {dimple, gesture, peak} = finger
  if (dimple) leaveDimple(blob, dimple)
  if (isLast) {
    flingBulges(blob)
    if (trySpin(blob, finger)) {
      blob.memory.set(blob.memoryBefore)
      blob.lastBulges.fill(0)
      dropDimple(finger)
      gesture.releasedAt = now
      return
    }
  }
  if (now - finger.since < 200 && finger.moved < 10) tap(blob, finger)
  else {
    if (now - gesture.releasedAt > 150) {
      blob.haptic(physics.releaseStyle)
      blob.sound('release', 1, finger)
    }
    if (peak >= 0.35 && countOnce(gesture)) blob.squeezed(peak, finger)
  }
  gesture.releasedAt = now
  if (peak >= 0.6) blob.happyUntil = Math.max(blob.happyUntil, now + 650)
  if (isLast) startWobble(blob)
}

/** What swelled out beside the fingers swings back. */
function flingBulges({physics, speeds, lastBulges}: SquishEngine) {
  const {mold, dampingRatio, stiffness} = physics
  const fling = 1.8 * (1 - mold) * smooth(0.2, 0.6, dampingRatio) * Math.sqrt(stiffness)
  for (let i = 0; i < NODES; i++) speeds[i]! -= lastBulges[i]! * fling
}

function startWobble(blob: SquishEngine) {
  const {now, offsets, memory, speeds} = blob
  const swing = (node: number) => Math.abs(offsets[node]! - memory[node]!)
  let node = 0
  for (let i = 1; i < NODES; i++) if (swing(i) > swing(node)) node = i
  blob.wobble = {node, since: now, feltAt: now, sign: Math.sign(speeds[node]!) || 1}
}

function countOnce(gesture: Gesture) {
  const first = !gesture.counted
  gesture.counted = true
  return first
}

/** At the rim it knocks the rim in; in the middle the whole blob jumps. */
function tap(blob: SquishEngine, finger: SquishFinger) {
  const {physics, radius, speeds} = blob
  const {distance, angle} = fromMiddle(blob, finger)
  const rim = rimShare(distance, radius)
  const {soft} = blob.view.getState().knobs
  for (let i = 0; i < NODES; i++) {
    const near = gauss(angDiff(ANGLES[i]!, angle), 0.5)
    speeds[i]! += 200 * (1 - rim) - 460 * near * rim * (1.2 - 0.6 * soft)
  }
  blob.haptic(physics.releaseStyle)
  blob.sound('tap', 1, finger)
  if (countOnce(finger.gesture)) blob.squeezed(0.25, finger)
}

// Flicks

/** How fast a finger has been over the last moment, in units a second, and how far it has gone to the side. */
function speedOf({trail, startX}: SquishFinger, now: number, moment: number, until?: number) {
  const to = trail.at(-1)!
  const from = [...trail].reverse().find(({time}) => now - time >= moment) ?? trail[0]!
  const seconds = Math.max(16, (until ?? to.time) - from.time) / 1000
  return {
    speedX: (to.x - from.x) / seconds,
    speedY: (to.y - from.y) / seconds,
    aside: Math.abs(to.x - startX),
  }
}

export function isFlicking(blob: SquishEngine, finger: SquishFinger) {
  const {now, physics, middle, radius} = blob
  if (now - finger.since > 450 || finger.trail.length < 2) return false
  const {speedX, speedY, aside} = speedOf(finger, now, 80)
  const startedAhead = ((finger.startX - middle.x) / radius) * Math.sign(speedX) > 0.5
  if (physics.stick >= 0.5 && startedAhead) return false
  return (
    Math.abs(speedX) > 700 && Math.abs(speedX) > 1.6 * Math.abs(speedY) && aside > 0.35 * radius
  )
}

function trySpin(blob: SquishEngine, finger: SquishFinger) {
  const {now, radius} = blob
  if (finger.mode === 'pull' || finger.pulled || now - finger.since > 500) return false
  const {speedX, speedY, aside} = speedOf(finger, now, 90, now)
  if (Math.abs(speedX) < 600 || Math.abs(speedX) < 1.6 * Math.abs(speedY)) return false
  if (aside < 0.45 * radius) return false
  startSpin(blob, clamp((1.2 * speedX) / radius, -22, 22))
  return true
}
