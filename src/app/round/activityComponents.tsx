import type {ComponentType} from 'react'
import type {ComfortHubProps, SmashProps} from '../../activities/activityProps.ts'
import {AngerBubbleActivity} from '../../activities/bubbles/AngerBubbleActivity.tsx'
import {ChannelSwitchActivity} from '../../activities/channel/ChannelSwitchActivity.tsx'
import {ComfortHubActivity} from '../../activities/comfort/ComfortHubActivity.tsx'
import {CutTroublesActivity} from '../../activities/cut/CutTroublesActivity.tsx'
import {LookAroundActivity} from '../../activities/look/LookAroundActivity.tsx'
import {OrganizeActivity} from '../../activities/organize/OrganizeActivity.tsx'
import {SmashThingActivity} from '../../activities/smash/SmashThingActivity.tsx'
import {SquishActivity} from '../../activities/squish/SquishActivity.tsx'
import {TearActivity} from '../../activities/tear/TearActivity.tsx'
import {ThrowThoughtActivity} from '../../activities/throw/ThrowThoughtActivity.tsx'
import {WoodenFishActivity} from '../../activities/woodfish/WoodenFishActivity.tsx'
import type {ActivityId} from '../../ui/activities.ts'

/** The toy of every activity. Each takes of these properties what it needs. */
export const ACTIVITY_COMPONENTS: Record<
  ActivityId,
  ComponentType<ComfortHubProps & SmashProps>
> = {
  swat: CutTroublesActivity,
  bubbles: AngerBubbleActivity,
  smash: SmashThingActivity,
  woodfish: WoodenFishActivity,
  retreat: ThrowThoughtActivity,
  channel: ChannelSwitchActivity,
  comfort: ComfortHubActivity,
  look: LookAroundActivity,
  organize: OrganizeActivity,
  squish: SquishActivity,
  tear: TearActivity,
}
