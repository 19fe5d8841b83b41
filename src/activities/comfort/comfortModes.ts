import type {ThemeColor} from '../../theme/theme.ts'
import type {ActivityEntry} from '../../ui/activityRegistry.ts'
import type {ComfortModeId} from './comfortCopy.ts'

/** The menu, in its order. The first one is recommended, and wears its colour. */
export const COMFORT_MODES: {id: ComfortModeId; color: ThemeColor}[] = [
  {id: 'dance', color: 'purple'},
  {id: 'palace', color: 'pink'},
  {id: 'notWorth', color: 'green'},
  {id: 'whatever', color: 'orange'},
  {id: 'madness', color: 'red'},
  {id: 'quiet', color: 'blue'},
]

/** Whether words are flicked and stones skipped; otherwise they are only read. */
export const COMFORT_TOYS_ON: boolean = true
/** Whether madness is worked out instead of read. */
export const MADNESS_EXERCISE_ON: boolean = true

/** What every comfort is given. */
export type ComfortModeProps = {
  activity: ActivityEntry
  /** Leaves it unfinished. */
  onBack: () => void
  onDone: () => void
}
