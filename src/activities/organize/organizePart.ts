import type {Lang} from '../../copy/language.ts'
import type {OrganizeRound} from './OrganizeRound.ts'
import type {OrganizeCopy} from './organizeCopy.ts'

/** What each part of the screen is given. */
export type OrganizePart = {round: OrganizeRound; copy: OrganizeCopy; lang: Lang}
