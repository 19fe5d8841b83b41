import type {ActivityEntry} from '../copy/activities.ts'

/** What every activity is given, and all it may tell the round. */
export type ActivityProps = {
  activity: ActivityEntry
  /** Played through, or ended by its own button. */
  onDone: () => void
  /** Left unfinished. */
  onExit: () => void
}
