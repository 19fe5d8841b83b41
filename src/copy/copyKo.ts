import type {CopyOverlay} from './overlay.ts'

export const KO_LANGUAGE_NAME = '한국어'

/** Lies over the English table: what isn't translated shows in English. */
export const copyKo: CopyOverlay = {}
