import type {CutRound} from './CutRound.ts'
import type {CutCopy} from './cutCopy.ts'

/** What each part of the screen is given. */
export type CutPart = {round: CutRound; copy: CutCopy}
