/**
 * When a scene may change: once the children on the meadow have passed and stay out of sight, so that nobody appears
 * there out of nowhere, and once the rain has left no trace.
 */
import {GLASS_W, LAYERS, layerOrigins} from './world.ts'

export const RAIN_SECONDS = 20
/** How long it takes until nothing is left of the rain, not even its rainbow. */
export const AFTER_RAIN_SECONDS = 18

/** Left and right end of the children's place, on the strip that carries it. */
export const KIDS_X = [102, 244] as const

/** Whether the children's place is out of sight, and will be for at least this many seconds. */
export const kidsClear = (t: number, seconds: number) =>
  layerOrigins('mu', t).every(origin => {
    const [left, right] = [origin + KIDS_X[0], origin + KIDS_X[1]]
    return left >= GLASS_W || (right <= 0 && -right / LAYERS.mu.v >= seconds)
  })

/** How long they must stay out of sight: the next scene fades in faster than that. */
export const CLEAR_SECONDS = 10

const STEP = 0.25

/**
 * Returns when a scene that is revealed now will change by itself. It fades in for `fade` seconds; with `waitClear` it
 * came while the children were in sight, and they don't count as having passed.
 */
export function willSwitch(t: number, fade: number, rain = false, waitClear = false) {
  const earliest = rain ? t + RAIN_SECONDS + AFTER_RAIN_SECONDS : t
  let waits = waitClear
  let passed = false
  for (let at = t + fade; at < t + 240; at += STEP) {
    const clear = kidsClear(at, 0)
    if (waits) waits = !clear
    else if (!clear) passed = true
    else if (passed && at >= earliest && kidsClear(at, CLEAR_SECONDS)) return at
  }
  return t + 40
}
