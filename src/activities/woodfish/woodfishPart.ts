import type {WoodfishRound} from './WoodfishRound.ts'
import type {WoodfishCopy} from './woodfishCopy.ts'

/** The properties of each part of the screen. */
export type WoodfishPart = {round: WoodfishRound; copy: WoodfishCopy}
