import type {BubbleRound} from './BubbleRound.ts'
import type {BubbleCopy} from './bubbleCopy.ts'

/** What each part of the screen is given. */
export type BubblePart = {round: BubbleRound; copy: BubbleCopy}
