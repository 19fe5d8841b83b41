/** The blob's outline: 24 nodes round its middle, each as far out as its body reaches there. */
export const NODES = 24

/** Where each node lies: the first one at the top, then clockwise. */
export const ANGLES = Array.from({length: NODES}, (_, i) => (i * 2 * Math.PI) / NODES - Math.PI / 2)
export const COS = ANGLES.map(Math.cos)
export const SIN = ANGLES.map(Math.sin)
/** Halfway to the next node. */
export const COSM = ANGLES.map(angle => Math.cos(angle + Math.PI / NODES))
export const SINM = ANGLES.map(angle => Math.sin(angle + Math.PI / NODES))
/** Wider and lower: how a squash moves the nodes. */
export const COS2 = ANGLES.map(angle => Math.cos(2 * angle))

export const ring = () => new Float64Array(NODES)
export type Ring = Float64Array

/** The way from one angle to another, the shorter way round. */
export function angDiff(a: number, b: number) {
  const turn = (a - b) % (2 * Math.PI)
  if (turn > Math.PI) return turn - 2 * Math.PI
  return turn < -Math.PI ? turn + 2 * Math.PI : turn
}

export const gauss = (x: number, spread: number) => Math.exp(-(x * x) / (2 * spread * spread))

/** What the nodes have at any angle. */
export function valueAt(values: ArrayLike<number>, angle: number) {
  const place = ((((angle - ANGLES[0]!) / (2 * Math.PI)) * NODES) % NODES) + NODES
  const before = Math.floor(place)
  const part = place - before
  return values[before % NODES]! * (1 - part) + values[(before + 1) % NODES]! * part
}

export const meanOf = (values: Ring) => values.reduce((sum, value) => sum + value, 0) / NODES

/** How far the outline leans to a side: right and down. */
export function leanOf(values: Ring) {
  const mean = meanOf(values)
  let [x, y] = [0, 0]
  for (let i = 0; i < NODES; i++) {
    x += ((values[i]! - mean) * COS[i]! * 2) / NODES
    y += ((values[i]! - mean) * SIN[i]! * 2) / NODES
  }
  return {x, y}
}

/** The outline of a shape in any unit, as parts of its mean radius by which it differs from a circle. */
export function radialOf(inside: (x: number, y: number) => boolean): readonly number[] {
  const radii = ANGLES.map((_, i) => {
    let last = 0
    for (let r = 0.005; r < 2.5; r += 0.005) if (inside(r * COS[i]!, r * SIN[i]!)) last = r
    return last
  })
  const mean = Math.sqrt(radii.reduce((sum, r) => sum + r * r, 0) / NODES)
  return radii.map(r => r / mean - 1)
}
