/** What one blow sets off is one event to the ear; each finger that lands strikes a blow of its own. */
import {time} from '../platform/time.ts'
import {clamp} from './numbers.ts'

/** Closer together, takes of one sound melt into a crackle, in ms. */
const GAP = 35
/** Different sounds follow bit by bit, in ms: the peaks of all at once would add up to a crack. */
const APART = 6
const ALL_WITHIN = 30

let landedAt = Number.NEGATIVE_INFINITY
/** When the next sound of this blow may begin. */
let freeAt = Number.NEGATIVE_INFINITY

export function beginBlow() {
  landedAt = time.now()
  freeAt = landedAt
}
globalThis.addEventListener?.('pointerdown', beginBlow, {capture: true})

/** Whether a sound that was heard then would only be heard again for the same blow. */
export const isSameBlow = (heardAt = Number.NEGATIVE_INFINITY) =>
  heardAt >= landedAt && time.now() - heardAt < GAP

/** How long the next sound waits for the one before, in seconds. A finger's first waits for none. */
export function waitForTurn() {
  const now = time.now()
  const wait = clamp(freeAt - now, 0, ALL_WITHIN)
  freeAt = now + wait + APART
  return wait / 1000
}
