import type {CopyOverlay} from './overlay.ts'

/** Lies over the English table: what isn't translated shows in English. */
export const copyJa: CopyOverlay = {}
