/** Who is on duty for what. The calendar stamps a day with the officer who helped most. */
import type {LangTable} from '../../copy/language.ts'
import type {DutyExpression} from './duty.ts'
import type {DutyGear} from './gear.ts'
import type {DutyMark} from './marks.ts'

const ROSTER = {
  comfort: {
    face: 'duty',
    stamp: 'pink',
    name: {zh: '哄哄专员', en: 'Comfort officer', ja: 'よしよし係', ko: '토닥 담당'},
  },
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
  swat: {
    face: 'duty',
    gear: 'ninja',
    blush: false,
    stamp: 'coral',
    name: {zh: '快刀专员', en: 'Slice officer', ja: 'ニンニン係', ko: '슥삭 담당'},
  },
  bubbles: {
    face: 'duty',
    gear: 'bubble',
    blush: false,
    stamp: 'sky',
    name: {zh: '泡泡专员', en: 'Bubble officer', ja: 'プチプチ係', ko: '뽁뽁이 담당'},
  },
  smash: {
    face: 'effort',
    gear: 'hammer',
    blush: false,
    stamp: 'strawberry',
    name: {zh: '砸砸专员', en: 'Smash officer', ja: 'トンカチ係', ko: '쾅쾅 담당'},
  },
  woodfish: {
    face: 'sleep',
    gear: 'woodfish',
    blush: false,
    stamp: 'butter',
    name: {zh: '功德专员', en: 'Merit officer', ja: 'ポクポク係', ko: '목탁 담당'},
  },
  retreat: {
    face: 'duty',
    gear: 'bin',
    blush: false,
    stamp: 'milktea',
    name: {zh: '垃圾桶专员', en: 'Bin officer', ja: 'ゴミ出し係', ko: '분리수거 담당'},
  },
  channel: {
    face: 'duty',
    gear: 'tv',
    blush: false,
    stamp: 'matcha',
    name: {zh: '换台专员', en: 'Channel officer', ja: 'リモコン係', ko: '리모컨 담당'},
  },
  look: {
    face: 'curious',
    gear: 'magnifier',
    blush: false,
    stamp: 'aqua',
    name: {zh: '巡逻专员', en: 'Lookout', ja: '見張り係', ko: '망보기 담당'},
  },
  organize: {
    face: 'duty',
    gear: 'sticky',
    blush: false,
    stamp: 'seasalt',
    name: {zh: '整理专员', en: 'Tidy officer', ja: 'お片づけ係', ko: '정리 담당'},
  },
  squish: {
    face: 'squeezed',
    gear: 'squeeze',
    blush: false,
    stamp: 'mint',
    name: {zh: '捏捏专员', en: 'Squish officer', ja: 'むにむに係', ko: '말랑 담당'},
  },
  tear: {
    face: 'duty',
    gear: 'peel',
    blush: false,
    stamp: 'pistachio',
    name: {zh: '撕撕专员', en: 'Rip officer', ja: 'ペリペリ係', ko: '찌익 담당'},
  },
  notes: {
    face: 'zip',
    stamp: 'vanilla',
    name: {zh: '把门专员', en: 'Gatekeeper', ja: 'お口チャック係', ko: '입단속 담당'},
  },
} satisfies Record<string, DutyOfficer>

export type RosterKey = keyof typeof ROSTER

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

const isRosterKey = (key: string | undefined): key is RosterKey =>
  rosterKeys().includes(key as RosterKey)

export const rosterKeys = () => Object.keys(ROSTER) as RosterKey[]

/** An unknown key gives the comfort officer. */
export const getOfficer = (key: string): DutyOfficer => ROSTER[isRosterKey(key) ? key : 'comfort']

/** The officer of a round: whoever was on duty for what was played last. The maid has no duty in boy mode. */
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
