import {twoDigits} from '../text/twoDigits.ts'

/** Minutes and seconds, such as 4:05. It stays at 0:01 until the last second is over. */
export function formatCountdown(ms: number) {
  const seconds = Math.max(0, Math.ceil(ms / 1000))
  return `${Math.floor(seconds / 60)}:${twoDigits(seconds % 60)}`
}
