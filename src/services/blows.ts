/** Times the sounds that one blow sets off, so that they are heard as one event. Each landing finger is a new blow. */
import {time} from '../platform/time.ts'
import {clamp} from './numbers.ts'

/** In ms. Takes of one sound that follow sooner than this blur into a crackle. */
const GAP = 35
/** In ms. Different sounds of one blow start this far apart: peaks that came all at once would add up to a crack. */
const APART = 6
/** In ms. No sound waits longer than this. */
const ALL_WITHIN = 30

let landedAt = Number.NEGATIVE_INFINITY
/** When the next sound of this blow may begin. */
let freeAt = Number.NEGATIVE_INFINITY

export function beginBlow() {
  landedAt = time.now()
  freeAt = landedAt
}
globalThis.addEventListener?.('pointerdown', beginBlow, {capture: true})

/** Whether a sound that last began at `heardAt` would only repeat itself for the same blow. */
export const isSameBlow = (heardAt = Number.NEGATIVE_INFINITY) =>
  heardAt >= landedAt && time.now() - heardAt < GAP

/** Returns how long the next sound must wait for the one before, in seconds. A blow's first sound never waits. */
export function waitForTurn() {
  const now = time.now()
  const wait = clamp(freeAt - now, 0, ALL_WITHIN)
  freeAt = now + wait + APART
  return wait / 1000
}
