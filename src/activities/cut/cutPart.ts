import type {CutRound} from './CutRound.ts'
import type {CutCopy} from './cutCopy.ts'

/** What all parts of the screen are given. */
export type CutPart = {round: CutRound; copy: CutCopy}
