import {formatCountdown} from '../../../services/formatCountdown.ts'

/** Like `formatCountdown`, but takes seconds. */
export const formatClock = (seconds: number) => formatCountdown(1000 * seconds)
