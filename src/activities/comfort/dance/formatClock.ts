import {formatCountdown} from '../../../services/formatCountdown.ts'

/** Songs count in seconds. */
export const formatClock = (seconds: number) => formatCountdown(1000 * seconds)
