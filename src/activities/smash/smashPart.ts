import type {SmashRound} from './SmashRound.ts'
import type {SmashCopy} from './smashCopy.ts'

/** What every part of the activity is given. */
export type SmashPart = {round: SmashRound; copy: SmashCopy}
