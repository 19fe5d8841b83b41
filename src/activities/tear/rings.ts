/**
 * Tape wound round the toy. The toy is a ball of radius 1, made `rx` wide and `ry` high; z points at the viewer. A
 * place on a ring is an angle: 0 faces the viewer while the toy isn't turned.
 */
import {clamp} from '../../services/numbers.ts'
import {distance, dot, minus, norm, type Point, plus} from '../../services/points.ts'
import type {TearLabel} from './labels.ts'

export type TearBody = Point & {
  rx: number
  ry: number
  /** How far it was pulled from its place, and how fast it moves. */
  ox: number
  oy: number
  vx: number
  vy: number
  /** How far it is turned about the upright axis and about the level one, and how fast. */
  yaw: number
  pitch: number
  vyaw: number
  vpitch: number
}

export type Vec = readonly [x: number, y: number, z: number]

export const TURN = 2 * Math.PI
/** No ring lies farther out. */
const FARTHEST = 0.95

/** Turned with the toy. */
export function spinPt({yaw, pitch}: Pick<TearBody, 'yaw' | 'pitch'>) {
  const [cy, sy, cp, sp] = [Math.cos(yaw), Math.sin(yaw), Math.cos(pitch), Math.sin(pitch)]
  return (x: number, y: number, z: number): Vec => {
    const deep = z * cy - x * sy
    return [x * cy + z * sy, y * cp + deep * sp, deep * cp - y * sp]
  }
}

/** How far from the middle it lies. */
const offsetOf = ({ori, x, y}: TearLabel, {rx, ry}: TearBody) => (ori === 'h' ? y / ry : x / rx)

/**
 * Gives the ring's point at an angle. With `beside` it gives the way across the band there instead: both together make
 * every point of the band.
 */
export function ringPt(L: TearLabel, body: TearBody, beside = false) {
  const middle = Math.asin(clamp(offsetOf(L, body), -FARTHEST, FARTHEST)) + (beside ? TURN / 4 : 0)
  const [c, r] = [Math.sin(middle), Math.cos(middle)]
  const upright = L.ori === 'v'
  const tilt = upright ? L.a - Math.PI / 2 : L.a
  const [cos, sin] = [Math.cos(tilt), Math.sin(tilt)]
  const spin = spinPt(body)
  return (angle: number) => {
    const along = r * Math.sin(angle)
    const [x, y] = upright ? [c, along] : [along, c]
    return spin(x * cos - y * sin, x * sin + y * cos, r * Math.cos(angle))
  }
}

export const onStage = ([x, y]: Vec, {rx, ry}: TearBody): Point => ({x: x * rx, y: y * ry})

/** The way in which the loose end travels as the ring unwinds. */
export const ringDir = ({liftEnd, wind}: TearLabel) => liftEnd * wind

/** Where the loose end is. */
export const ringFree = (L: TearLabel) => L.lam0 - ringDir(L) * TURN * L.unw

/** How far the toy has turned the ring round. */
export const turnOf = ({ori}: TearLabel, {yaw, pitch}: TearBody) => (ori === 'h' ? yaw : pitch)

/** Within half a turn to either side. */
export const wrapped = (angle: number) => angle - TURN * Math.round(angle / TURN)

/** Where the loose end seems to be: 0 in the middle of the front, a quarter turn at the edges. */
export const rootPsi = (L: TearLabel, body: TearBody) => wrapped(ringFree(L) + turnOf(L, body))

/** What is still wound. */
export function ringArc(L: TearLabel): [from: number, to: number] {
  if (!L.liftEnd) return [-Math.PI, Math.PI]
  const [free, fixed] = [ringFree(L), L.lam0 - ringDir(L) * TURN]
  return free < fixed ? [free, fixed] : [fixed, free]
}

type TailGeom = {
  /** Where the loose end leaves the toy, seen from its middle, and the way out there. */
  e: Point
  out: Point
  /** It hangs this way, so far. */
  dir: Point
  len: number
  vis: boolean
}

export function ringTailGeom(L: TearLabel, body: TearBody): TailGeom {
  const p = ringPt(L, body)(ringFree(L))
  const out = norm({x: p[0] + 0.0001, y: p[1]})
  const radius = Math.sqrt(Math.max(0.1, 1 - offsetOf(L, body) ** 2)) * body.rx
  return {
    e: onStage(p, body),
    out,
    dir: hangs(L, out),
    len: 50 + Math.min(40, 0.2 * L.unw * TURN * radius),
    vis: p[2] > -0.15,
  }
}

function hangs(L: TearLabel, out: Point) {
  if (L.ori === 'v') return norm(plus({x: 0.9 * (L.liftEnd || 1), y: 0.35}, out, 0.4))
  let k = 0.6
  let dir = norm(plus({x: 0, y: 1}, out, k))
  while (dot(dir, out) < 0.3 && k < 3) {
    k += 0.2
    dir = norm(plus({x: 0, y: 1}, out, k))
  }
  return dir
}

/** How a finger pulls: how far, how straight outwards, and with what force. */
type PullForce = {d: number; c: number; f: number}

export function pullStrength({e, out}: TailGeom, finger: Point): PullForce {
  const d = distance(finger, e)
  const c = d <= 0.001 ? 1 : dot(minus(finger, e), out) / d
  return {d, c, f: Math.max(0, d - 8) * clamp((c + 0.35) / 0.75, 0, 1)}
}
