/** How things that stick to the toy move and narrow as it turns. */
import {clamp, mod} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {type Ball, spinPt} from '../body/ball.ts'

const RIM = 0.98
const scale = (value: number) =>
  Math.abs(value) < 0.03 ? (value < 0 ? -0.03 : 0.03) : clamp(value, -1.35, 1.35)

/**
 * Returns where something on the toy appears, how much it is narrowed there and how clearly it is seen, or nothing if
 * it faces away. `turned` is the angle from the front to the side that it is on.
 */
export function decal(body: Ball, {x, y}: Point, turned = 0) {
  const u = clamp(x / body.rx, -RIM, RIM)
  const v = clamp(y / body.ry, -RIM, RIM)
  const w = Math.sqrt(Math.max(0.04, 1 - u * u - v * v))
  const yaw = body.yaw + turned
  const deep = w * Math.cos(yaw) - u * Math.sin(yaw)
  const [px, py, pz] = spinPt({yaw, pitch: body.pitch})(u, v, w)
  if (pz < 0.01) return
  const sx = scale(deep / w)
  const sy = scale(pz / (Math.abs(deep) > 0.02 ? deep : 0.02))
  // Seen almost from the side, it would be a mere splinter, so it fades out.
  const flat = clamp(7 * Math.min(Math.abs(sx), Math.abs(sy)) - 0.5, 0, 1)
  return {x: px * body.rx, y: py * body.ry, sx, sy, opacity: Math.min(flat, 6 * pz)}
}

/** The angle from the front to a side. Each side is a quarter turn from the next. */
export const sideTurn = (side: number, front: number) => mod(side - front, 4) * (Math.PI / 2)
