/** What is offered in which mood. */
import {pickOneFresh} from '../services/recentContent.ts'
import {ACTIVITIES, ACTIVITY_IDS, type ActivityId, type DirectionId} from '../ui/activities.ts'
import type {Mood} from './state.ts'

const DIRECTION_IDS: DirectionId[] = ['vent', 'distract', 'comfort']

export const DIRECTION_LOOK: Record<DirectionId, string> = {
  vent: '🔥',
  distract: '🌀',
  comfort: '🥺',
}

const cardsOf = (direction: DirectionId) =>
  ACTIVITY_IDS.map(id => ({id, ...ACTIVITIES[id]}))
    .filter(each => each.direction === direction)
    .sort((a, b) => a.place! - b.place!)
    .map(({id}) => id)

/** The activities to choose from; the first gets the hero card. Comfort has no cards, as it opens at once. */
export const DIRECTION_CARDS: Record<DirectionId, ActivityId[]> = {
  vent: cardsOf('vent'),
  distract: cardsOf('distract'),
  comfort: [],
}

/** Gentle activities for after a landing. `key` names their texts in the copy tables. */
export const CALM_OPTIONS = [
  {key: 'woodfish', id: 'woodfish'},
  {key: 'squish', id: 'squish'},
  {key: 'organize', id: 'organize'},
  {key: 'quiet', id: 'comfort', comfortMode: 'quiet'},
] as const satisfies {key: string; id: ActivityId; comfortMode?: string}[]

export type CalmOption = {id: ActivityId; comfortMode?: string}

const UNIVERSAL_IDS: ActivityId[] = [
  'swat',
  'bubbles',
  'channel',
  'retreat',
  'smash',
  'woodfish',
  'look',
]

const AGGRIEVED_PICKS: ActivityId[] = ['comfort', 'smash', 'woodfish', 'look']

const ADAPTIVE_BANDS: {from: number; ids: ActivityId[]}[] = [
  {from: 90, ids: ['swat', 'bubbles', 'channel']},
  {from: 60, ids: ['retreat', 'channel', 'look']},
  {from: 30, ids: ['smash', 'woodfish', 'look']},
]

export function getRecommendedDirection(level: number, mood: Mood): DirectionId {
  if (mood === 'aggrieved') return 'comfort'
  return level >= 70 ? 'vent' : 'distract'
}

/** Returns all directions, the recommended one first. */
export function orderDirections(first: DirectionId) {
  return [first, ...DIRECTION_IDS.filter(id => id !== first)]
}

const notPlayed = (ids: ActivityId[], played: ActivityId[]) =>
  ids.filter(id => !played.includes(id))

/** Picks an activity that suits everyone. Those of this round are repeated only when all have been played. */
export function getUniversalActivity(played: ActivityId[]): ActivityId {
  const fresh = notPlayed(UNIVERSAL_IDS, played)
  return pickOneFresh('random-rescue', fresh.length ? fresh : UNIVERSAL_IDS, id => id) ?? 'swat'
}

export function getDirectionActivity(direction: DirectionId, played: ActivityId[]) {
  const ids = DIRECTION_CARDS[direction]
  const fresh = notPlayed(ids, played)
  return pickOneFresh(`direction-${direction}`, fresh.length ? fresh : ids, id => id) ?? ids[0]
}

/** Returns what to play next in a round that hasn't landed, or undefined below the lowest band. */
export function getAdaptiveActivity(level: number, mood: Mood, played: ActivityId[]) {
  if (mood === 'aggrieved') return notPlayed(AGGRIEVED_PICKS, played)[0] ?? 'comfort'
  const band = ADAPTIVE_BANDS.find(({from}) => level >= from)
  return band && (notPlayed(band.ids, played)[0] ?? band.ids[0])
}
