/** The lake as it is seen from the dock: x runs across it, y up, z away. The water is at y = 0. */
export const CAMERA = {height: 1.5, behind: 4}

export type Camera = {
  /** Width of the stage. */
  width: number
  horizon: number
  focal: number
}

/** Where a point of the lake is on the stage, and how large a lake unit looks there. */
export function project({width, horizon, focal}: Camera, x: number, y: number, z: number) {
  const s = focal / (z + CAMERA.behind)
  return {sx: width / 2 + x * s, sy: horizon + (CAMERA.height - y) * s, s}
}

const GRAVITY = 9.8

type Thrown = {x: number; y: number; z: number; vx: number; vy: number; vz: number}

/** Moves a stone or a drop one step on. `dt` is in seconds. */
export function fly(thing: Thrown, dt: number) {
  thing.vy -= GRAVITY * dt
  thing.x += thing.vx * dt
  thing.y += thing.vy * dt
  thing.z += thing.vz * dt
}
