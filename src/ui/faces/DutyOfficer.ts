import type {LangTable} from '../../copy/language.ts'
import type {DutyExpression} from './duty.ts'
import type {DutyGear} from './gear.ts'
import type {DutyMark} from './marks.ts'

/** Colours of stamps: no two officers share one. */
export const STAMPS = [
  'pink',
  'orchid',
  'lilac',
  'rose',
  'peach',
  'lime',
  'blueberry',
  'coral',
  'sky',
  'strawberry',
  'butter',
  'milktea',
  'matcha',
  'aqua',
  'seasalt',
  'mint',
  'pistachio',
  'vanilla',
] as const
export type Stamp = (typeof STAMPS)[number]

export type DutyOfficer = {
  face: DutyExpression
  marks?: readonly DutyMark[]
  gear?: DutyGear
  /** False hides the cheeks. */
  blush?: boolean
  stamp: Stamp
  name: LangTable<string>
}
