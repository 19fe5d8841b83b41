import type {Finger} from '../../platform/touch.ts'
import {distance} from '../../services/points.ts'

type Moment = Pick<Finger, 'x' | 'y' | 'time'>

/** A shorter step says nothing about the direction of a finger. */
export const LEAST_SLASH = 4

/** In units per ms. */
const SLOWEST = 0.15
const FASTEST = 1.5

/** How hard a step of a finger slashes, from 0 to 1; nothing if the finger only creeps. */
export function slashStrength(from: Moment, to: Moment) {
  const far = distance(from, to)
  const speed = far / Math.max(8, to.time - from.time)
  if (far < LEAST_SLASH || speed < SLOWEST) return
  return Math.min(1, (speed - SLOWEST) / (FASTEST - SLOWEST))
}
