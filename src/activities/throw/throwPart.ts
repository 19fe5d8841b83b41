import type {Size} from '../../services/points.ts'
import type {ThrowRound} from './ThrowRound.ts'
import type {ThrowCopy} from './throwCopy.ts'

/** What each part of the screen is given. */
export type ThrowPart = {round: ThrowRound; copy: ThrowCopy}

/** `compact` on screens that aren't high. */
export type BinSize = Size & {compact: boolean}
