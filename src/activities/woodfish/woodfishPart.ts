import type {WoodfishRound} from './WoodfishRound.ts'
import type {WoodfishCopy} from './woodfishCopy.ts'

/** What each part of the screen is given. */
export type WoodfishPart = {round: WoodfishRound; copy: WoodfishCopy}
