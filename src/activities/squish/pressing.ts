/** What fingers that are down do to the blob in every frame: press it in, or pull it out until it snaps back. */
import {type Dimple, dropDimple} from './dimples.ts'
import {comesIn, fromMiddle, isFlicking, NEAR, rimShare, type SquishFinger} from './fingers.ts'
import {ANGLES, angDiff, COS, gauss, NODES, SIN} from './ring.ts'
import type {SquishEngine} from './SquishEngine.ts'

/** How hard the blob is pressed, and how far it is pulled, in parts of its radius. */
export type Felt = {squeeze: number; stretch: number}

/** Where a finger presses in this frame, how hard, how widely, how deep, and how much that swells out elsewhere. */
export type PressSpot = {
  angle: number
  strength: number
  spread: number
  depth: number
  displaced: number
}

/** Where a finger is, from the middle. */
type Place = {distance: number; angle: number}

/** Pulled parts stay so far from the edges of the stage. */
const EDGE = 22
/** How widely a pull takes the rim along. */
const PULL_SPREAD = 0.42
/** A body that sticks leans so far after what is pulled out of it. */
const LEAN = 0.5

/** Works out what all fingers together want of every node. */
export function applyFingers(blob: SquishEngine): Felt {
  const {lowest, highest, bulges, pressed, pulled, pullShift, nudge, squash} = blob
  lowest.fill(-1e9)
  highest.fill(1e9)
  for (const values of [bulges, pressed, pulled]) values.fill(0)
  pullShift.x = pullShift.y = 0
  nudge.wantedX = nudge.wantedY = 0
  blob.isPressed = blob.isPulled = false
  blob.spots = []
  squash.wanted = 0
  const felt = {squeeze: 0, stretch: 0}
  for (const finger of blob.fingers.values()) applyFinger(blob, finger, felt)
  // A press beats a pull.
  for (let i = 0; i < NODES; i++) if (lowest[i]! > highest[i]!) lowest[i] = highest[i]!
  swell(blob)
  return felt
}

function applyFinger(blob: SquishEngine, finger: SquishFinger, felt: Felt) {
  const {radius, physics} = blob
  const place = fromMiddle(blob, finger)
  const {distance} = place
  const isSticky = physics.stick >= 0.5
  if (finger.away && !comesIn(blob, finger)) return rest(finger)
  const isDrawn = isSticky && finger.pulled
  if (finger.stuck && distance > 0.9 * radius && !isDrawn && isFlicking(blob, finger))
    finger.stuck = false
  const isHeld = isSticky || finger.startDistance > 0.45 * radius
  const clings = finger.stuck && physics.stick > 0.05 && isHeld
  if (clings && distance > NEAR.pull * radius && pull(blob, finger, place, felt)) return
  if (distance > NEAR.off * radius) rest(finger)
  else press(blob, finger, place, felt)
}

function rest(finger: SquishFinger) {
  finger.mode = 'off'
  finger.strength = 0
}

// Pulling

/** False when it was too far: then the blob has let go, with a slip or a snap. */
function pull(blob: SquishEngine, finger: SquishFinger, {distance, angle}: Place, felt: Felt) {
  const {radius, physics, lowest, pulled, pullShift} = blob
  const isSticky = physics.stick >= 0.5
  const beyond = distance - radius
  if (beyond > longestPull(blob, angle)) {
    finger.stuck = false
    if (isSticky) snapBack(blob, finger, angle)
    else {
      blob.haptic('light')
      blob.sound('slip')
    }
    return false
  }
  const out = beyond * physics.stick
  for (let i = 0; i < NODES; i++) {
    const share = gauss(angDiff(ANGLES[i]!, angle), PULL_SPREAD)
    lowest[i] = Math.max(lowest[i]!, out * share)
    pulled[i] = Math.max(pulled[i]!, share)
  }
  finger.mode = 'pull'
  blob.isPulled = true
  if (beyond > 0.05 * radius) dropDimple(finger)
  felt.stretch = Math.max(felt.stretch, out / radius)
  finger.peak = Math.max(finger.peak, 0.4 + beyond / radius)
  if (!isSticky) return true
  finger.pulled = true
  pullShift.x -= LEAN * out * Math.cos(angle)
  pullShift.y -= LEAN * out * Math.sin(angle)
  const steps = Math.floor(out / (0.1 * radius))
  if (steps > finger.pullSteps) {
    finger.pullSteps = steps
    blob.haptic('selection')
    blob.sound('stretch')
  }
  return true
}

function longestPull(blob: SquishEngine, angle: number) {
  const {radius, width, height} = blob
  const {stick, maxStretch} = blob.physics
  if (stick >= 0.5) return Math.min((0.15 + 1.3 * stick) * radius, pullRoom(blob, angle) / stick)
  return Math.min(maxStretch * radius, Math.min(width, height) / 2 - 12 - radius + 0.35 * radius)
}

/** How far it may be pulled that way until some of it would leave the stage. */
function pullRoom({width, visibleHeight, radius}: SquishEngine, angle: number) {
  let room = 1e9
  const limit = (place: number, rate: number, size: number) => {
    if (rate > 1e-4) room = Math.min(room, (size - EDGE - place) / rate)
    else if (rate < -1e-4) room = Math.min(room, (EDGE - place) / rate)
  }
  for (let i = 0; i < NODES; i++) {
    const share = gauss(angDiff(ANGLES[i]!, angle), PULL_SPREAD)
    const [cos, sin] = [COS[i]!, SIN[i]!]
    limit(width / 2 + radius * cos, share * cos - LEAN * Math.cos(angle), width)
    limit(visibleHeight / 2 + radius * sin, share * sin - LEAN * Math.sin(angle), visibleHeight)
  }
  return Math.max(0, room)
}

/** It holds its breath for a moment, and shakes. */
function snapBack(blob: SquishEngine, finger: SquishFinger, angle: number) {
  const {now, speeds} = blob
  blob.haptic('rigid')
  blob.sound('snap')
  blob.cues.tell({kind: 'boom', x: finger.x, y: finger.y - 16})
  for (let i = 0; i < NODES; i++) speeds[i]! -= 520 * gauss(angDiff(ANGLES[i]!, angle), 0.45)
  blob.freezeUntil = now + 70
  if (!blob.calm) blob.shake = {since: now + 70, angle}
}

// Pressing

function press(blob: SquishEngine, finger: SquishFinger, {distance, angle}: Place, felt: Felt) {
  const {now, radius, physics, highest, pressed, nudge, squash} = blob
  blob.isPressed = true
  finger.mode = 'press'
  const sunk = 1 - (1 - Math.min(1, (now - finger.since) / 1000 / physics.sink)) ** 2
  const inwards = Math.max(0, finger.startDistance - distance)
  const strength = Math.min(1.25, 0.72 * sunk + (1.6 * inwards) / radius)
  finger.strength = strength
  finger.peak = Math.max(finger.peak, strength)
  const firm = Math.min(1, strength)
  const rim = rimShare(distance, radius)
  const ahead = isFromRim(finger, angle, radius) ? 0.9 * radius - distance : 0
  const sinks = strength * physics.depth * radius * rim
  const depth = Math.min(0.72 * radius, Math.max(sinks, ahead))
  const displaced = firm * physics.depth * radius * rim
  const spread = 0.36 + 0.22 * firm
  for (let i = 0; i < NODES; i++) {
    const aside = angDiff(ANGLES[i]!, angle)
    pressed[i] = Math.max(pressed[i]!, gauss(aside, 2 * spread))
    if (depth <= 0.5) continue
    const share = gauss(aside, spread)
    highest[i] = Math.min(highest[i]!, 0.5 * radius * (1 - share) ** 4 - depth * share)
  }
  nudge.wantedX -= 0.1 * displaced * Math.cos(angle)
  nudge.wantedY -= 0.1 * displaced * Math.sin(angle)
  squash.wanted = Math.max(squash.wanted, firm * (1 - rim) * physics.mostSquash)
  blob.spots.push({angle, strength, spread, depth, displaced})
  if (finger.dimple) moveDimple(finger.dimple, {distance, angle}, {firm, rim, radius})
  felt.squeeze = Math.max(felt.squeeze, firm)
  feelSinking(blob, finger, firm)
}

/** From the rim inwards, the rim keeps ahead of the finger, but not the one across. */
const isFromRim = ({startDistance, startAngle}: SquishFinger, angle: number, radius: number) =>
  startDistance > 0.5 * radius && Math.abs(angDiff(angle, startAngle)) < Math.PI / 2

type Press = {firm: number; rim: number; radius: number}

/** It follows the finger. A pit never leaves the face. */
function moveDimple(dimple: Dimple, {distance, angle}: Place, {firm, rim, radius}: Press) {
  if (dimple.edge) {
    dimple.angle = angle
    dimple.depth = Math.max(dimple.depthBefore, 0.85 * firm)
    return
  }
  const out = Math.min(distance, 0.6 * radius)
  dimple.x = out * Math.cos(angle)
  dimple.y = out * Math.sin(angle)
  dimple.depth = Math.max(dimple.depthBefore, firm * (1 - 0.55 * rim))
}

/** Each step down is felt. A shell that still holds has steps of its own. */
function feelSinking(blob: SquishEngine, finger: SquishFinger, firm: number) {
  const {physics, shell} = blob
  const steps = Math.floor(firm * physics.ticks + 1e-6)
  if (steps <= finger.sinkSteps) return
  finger.sinkSteps = steps
  if (finger.onShell && !finger.onShell.soft && !shell.gone) return
  if (steps < physics.ticks) {
    blob.haptic(physics.tickStyle)
    blob.sound('sink', steps / physics.ticks, finger)
  } else if (!finger.feltFull) {
    finger.feltFull = true
    blob.haptic(physics.fullStyle)
    blob.sound('full', 1, finger)
  }
}

/** What is pressed away swells out beside the dent and behind it, but not under another finger. */
function swell({spots, bulges}: SquishEngine) {
  for (const spot of spots)
    for (let i = 0; i < NODES; i++) {
      const aside = angDiff(ANGLES[i]!, spot.angle)
      const share = 0.55 * Math.sin(aside) ** 2 + 0.35 * Math.max(0, -Math.cos(aside)) ** 2
      let out = spot.displaced * share * (1 - gauss(aside, spot.spread))
      out += 0.16 * spot.depth * gauss(Math.abs(aside) - 2.1 * spot.spread, 0.5 * spot.spread)
      for (const other of spots)
        if (other !== spot) out *= 1 - gauss(angDiff(ANGLES[i]!, other.angle), other.spread)
      bulges[i]! += out
    }
}
