/** From here on it trembles, and swells more slowly. */
export const ANGRY = 1.15
/** As large as it gets. */
export const SWOLLEN = 1.4

const FIRST_PACE = (ANGRY - 1) / 3000
const ANGRY_PACE = 0.000125

export function swellAfter(from: number, ms: number) {
  const calm = Math.max(0, (ANGRY - from) / FIRST_PACE)
  if (ms <= calm) return from + ms * FIRST_PACE
  return Math.min(SWOLLEN, Math.max(from, ANGRY) + (ms - calm) * ANGRY_PACE)
}

/** How large a thought has become that is left alone: 1 at first. */
export class Swell {
  private from = 1
  private since: number | undefined

  get running() {
    return this.since !== undefined
  }

  at(now: number) {
    return this.since === undefined
      ? this.from
      : swellAfter(this.from, Math.max(0, now - this.since))
  }

  start(now: number) {
    this.since ??= now
  }

  /** It keeps the size it has. */
  stop(now: number) {
    this.from = this.at(now)
    this.since = undefined
  }

  reset() {
    this.from = 1
    this.since = undefined
  }
}
