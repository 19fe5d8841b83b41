import type {ComponentType} from 'react'
import type {ActivityProps} from '../../activities/activityProps.ts'
import type {ActivityId} from '../../copy/activities.ts'
import {LaterActivity} from './LaterActivity.tsx'

/** The toy of every activity. */
export const ACTIVITY_COMPONENTS: Record<ActivityId, ComponentType<ActivityProps>> = {
  swat: LaterActivity,
  bubbles: LaterActivity,
  smash: LaterActivity,
  woodfish: LaterActivity,
  retreat: LaterActivity,
  channel: LaterActivity,
  comfort: LaterActivity,
  look: LaterActivity,
  organize: LaterActivity,
  squish: LaterActivity,
  tear: LaterActivity,
}
