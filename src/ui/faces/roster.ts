/** Who is on duty for what. The calendar stamps a day with the officer who helped most. */
import {ACTIVITIES, ACTIVITY_IDS, type ActivityId} from '../activities.ts'
import type {DutyOfficer} from './DutyOfficer.ts'

const COMFORT_OFFICERS = {
  'comfort:dance': {
    face: 'dance',
    marks: ['burst'],
    stamp: 'orchid',
    name: {zh: '蹦迪专员', en: 'Dance captain', ja: 'ノリノリ係', ko: '흥 담당'},
  },
  'comfort:palace': {
    face: 'maid',
    stamp: 'lilac',
    name: {zh: '小宫女', en: 'The maid', ja: '見習い侍女', ko: '견습 궁녀'},
  },
  'comfort:notWorth': {
    face: 'cool',
    marks: ['sparkle'],
    stamp: 'rose',
    name: {zh: '靓姐', en: 'Your friend', ja: 'グラサン姐さん', ko: '쿨언니'},
  },
  'comfort:whatever': {
    face: 'whatever',
    stamp: 'peach',
    name: {zh: '管他呢专员', en: 'Whatever officer', ja: 'まあいっか係', ko: '그러려니 담당'},
  },
  'comfort:madness': {
    face: 'crazy',
    marks: ['anger'],
    stamp: 'lime',
    name: {zh: '发疯专员', en: 'Unhinged officer', ja: '奇行係', ko: '광기 담당'},
  },
  'comfort:quiet': {
    face: 'sleep',
    marks: ['zz'],
    stamp: 'blueberry',
    name: {zh: '安静专员', en: 'Quiet officer', ja: 'しーん係', ko: '쉿 담당'},
  },
} satisfies Record<`comfort:${string}`, DutyOfficer>

export type RosterKey = ActivityId | keyof typeof COMFORT_OFFICERS | 'notes'

const {comfort, ...others} = Object.fromEntries(
  ACTIVITY_IDS.map(id => [id, ACTIVITIES[id].officer]),
) as Record<ActivityId, DutyOfficer>

/** In the order of the atlas: comfort and its modes come first. */
const ROSTER: Record<RosterKey, DutyOfficer> = {
  comfort,
  ...COMFORT_OFFICERS,
  ...others,
  notes: {
    face: 'zip',
    stamp: 'vanilla',
    name: {zh: '把门专员', en: 'Gatekeeper', ja: 'お口チャック係', ko: '입단속 담당'},
  },
}

const isRosterKey = (key: string | undefined): key is RosterKey =>
  rosterKeys().includes(key as RosterKey)

export const rosterKeys = () => Object.keys(ROSTER) as RosterKey[]

/** An unknown key gives the comfort officer. */
export const getOfficer = (key: string): DutyOfficer => ROSTER[isRosterKey(key) ? key : 'comfort']

/** Returns the officer of a round: whoever was on duty for what was played last. Partner mode has no maid. */
export function dutyKeyOf(
  activitiesPlayed: readonly string[],
  comfortMode: string | undefined,
  boyMode: boolean,
): RosterKey {
  const last = activitiesPlayed.at(-1)
  if (!isRosterKey(last)) return 'comfort'
  if (last !== 'comfort' || !comfortMode) return last
  const key = `comfort:${comfortMode}`
  return isRosterKey(key) && !(boyMode && comfortMode === 'palace') ? key : 'comfort'
}
