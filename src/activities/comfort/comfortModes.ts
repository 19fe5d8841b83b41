import type {ThemeColor} from '../../theme/theme.ts'
import type {ActivityEntry} from '../../ui/activityRegistry.ts'
import type {ComfortModeId} from './comfortCopy.ts'

/** The modes in menu order. The first one is recommended, on a card in its colour. */
export const COMFORT_MODES: {id: ComfortModeId; color: ThemeColor}[] = [
  {id: 'dance', color: 'purple'},
  {id: 'palace', color: 'pink'},
  {id: 'notWorth', color: 'green'},
  {id: 'whatever', color: 'orange'},
  {id: 'madness', color: 'red'},
  {id: 'quiet', color: 'blue'},
]

/** Whether 'notWorth' and 'whatever' are toys, with discs to flick and stones to skip. Otherwise they are only read. */
export const COMFORT_TOYS_ON: boolean = true
/** Whether 'madness' is a workout. Otherwise it is only read. */
export const MADNESS_EXERCISE_ON: boolean = true

/** What every mode is given. */
export type ComfortModeProps = {
  activity: ActivityEntry
  /** Leaves the mode unfinished. */
  onBack: () => void
  onDone: () => void
}
