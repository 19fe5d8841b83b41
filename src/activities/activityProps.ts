import type {ActivityEntry} from '../ui/activityRegistry.ts'

/** What every activity gets, and all that it can tell the round. */
export type ActivityProps = {
  activity: ActivityEntry
  /** Call when the activity was played through, or ended by its own button. */
  onDone: () => void
  /** Call when the activity was left unfinished. */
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
