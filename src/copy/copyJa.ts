import type {CopyOverlay} from './overlay.ts'

export const JA_LANGUAGE_NAME = '日本語'

/** Lies over the English table: what isn't translated shows in English. */
export const copyJa: CopyOverlay = {}
