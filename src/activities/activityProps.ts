import type {ActivityEntry} from '../ui/activityRegistry.ts'

/** What every activity is given, and all it may tell the round. */
export type ActivityProps = {
  activity: ActivityEntry
  /** Played through, or ended by its own button. */
  onDone: () => void
  /** Left unfinished. */
  onExit: () => void
}

export type ComfortHubProps = ActivityProps & {
  /** Opens in this mode instead of the menu. */
  initialMode?: string
  onModeDone: (mode: string) => void
}

export type SmashProps = ActivityProps & {
  /** The line of the smash pile to begin with. */
  startItemId?: string
}
