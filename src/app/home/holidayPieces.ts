/** What home wears for each holiday. Offsets are from the edges of the box that a piece belongs to. */
import type {HolidayId} from '../../calendar/holidays.ts'

/** Natural sizes of the pictures. */
export const DECO_ART = {
  bat: [48, 30],
  'candy-pink': [34, 17],
  'candy-yellow': [30, 15],
  'ghost-peek': [64, 40],
  'lights-cord': [338, 14],
  'bulb-red': [16, 24],
  'bulb-yellow': [16, 24],
  'bulb-green': [16, 24],
  'bulb-blue': [16, 24],
  snow: [17, 17],
  'balloon-yellow': [32, 67],
  'balloon-pink': [32, 67],
  'streamer-pink': [40, 28],
  'streamer-blue': [40, 28],
  'lantern-cord': [286, 10],
  lantern: [28, 42],
  coin: [24, 24],
  'heart-pink': [30, 28],
  'heart-red': [30, 28],
  'digit-5': [32, 61],
  'digit-2': [32, 61],
  'digit-0': [32, 61],
  magpie: [46, 33],
  'star-yellow': [22, 22],
  'star-pale': [22, 22],
  'rabbit-peek': [64, 46],
  mooncake: [32, 32],
} as const satisfies Record<string, [width: number, height: number]>

export type DecoArt = keyof typeof DECO_ART

type DecoMove = 'bob' | 'drift' | 'swayBottom' | 'swayTop'

type Place = {left?: number; right?: number; top?: number; bottom?: number}

export type HolidayPiece = Place & {
  art: DecoArt
  /** Width, if not the natural one. */
  w?: number
  /** In degrees. */
  rot?: number
  move?: DecoMove
  /** Where in the loop it begins, from 0 to 1. */
  phase?: number
  flip?: boolean
  /** Offsets that differ on short screens. */
  short?: Place
}

type Decor = {
  /** The page's colour at the top. */
  wash: string
  /** Above the hero card. */
  top?: HolidayPiece[]
  /** On two corners of the random pill. */
  pill: HolidayPiece[]
  /** Peeks from behind the list card. */
  list?: HolidayPiece
}

const HEARTS: HolidayPiece[] = [
  {art: 'heart-red', w: 18, right: 20, top: -12, rot: 14},
  {art: 'heart-pink', w: 20, left: 10, bottom: -8, rot: -12},
]

export const HOLIDAY_DECOR: Record<HolidayId, Decor> = {
  newYear: {
    wash: '#FFF0CC',
    top: [
      {art: 'balloon-yellow', right: 146, top: -56, rot: -8, move: 'swayBottom'},
      {art: 'balloon-pink', w: 28, right: 90, top: -56, rot: 9, move: 'swayBottom', phase: 0.4},
    ],
    pill: [
      {art: 'streamer-pink', right: 10, top: -16, rot: -10},
      {art: 'streamer-blue', w: 36, left: 6, bottom: -11, rot: 12},
    ],
  },
  springFestival: {
    wash: '#FFE6DC',
    pill: [
      {art: 'coin', right: 12, top: -13, rot: 10},
      {art: 'coin', left: 8, bottom: -12, rot: -14},
    ],
  },
  valentine: {
    wash: '#FFE6EE',
    top: [
      {art: 'heart-pink', right: 154, top: -46, rot: -12, move: 'bob', short: {right: 140}},
      {art: 'heart-red', w: 24, right: 104, top: -56, rot: 10, move: 'bob', phase: 0.35},
      {
        art: 'heart-pink',
        w: 20,
        right: 210,
        top: -54,
        rot: -4,
        move: 'bob',
        phase: 0.7,
        short: {right: 183},
      },
    ],
    pill: HEARTS,
  },
  may20: {
    wash: '#F5E6F5',
    top: [
      {art: 'digit-5', right: 164, top: -50, rot: -10, move: 'bob'},
      {art: 'digit-2', right: 130, top: -56, rot: 2, move: 'bob', phase: 0.33},
      {art: 'digit-0', right: 96, top: -52, rot: 10, move: 'bob', phase: 0.66},
    ],
    pill: HEARTS,
  },
  qixi: {
    wash: '#E9ECF8',
    top: [
      {art: 'magpie', right: 150, top: -42, move: 'bob'},
      {art: 'magpie', w: 40, right: 88, top: -56, move: 'bob', phase: 0.5, flip: true},
      {art: 'star-pale', w: 16, right: 222, top: -54},
    ],
    pill: [
      {art: 'star-yellow', right: 16, top: -12, rot: 10},
      {art: 'star-pale', w: 16, left: 12, bottom: -7, rot: -8},
    ],
  },
  midAutumn: {
    wash: '#FFEFC8',
    pill: [
      {art: 'mooncake', right: 12, top: -14, rot: 10},
      {art: 'mooncake', w: 26, left: 8, bottom: -14, rot: -12},
    ],
    list: {art: 'rabbit-peek', right: 40, top: -44, move: 'swayBottom'},
  },
  halloween: {
    wash: '#F3EAF6',
    top: [
      {art: 'bat', right: 122, top: -46, rot: -8, move: 'bob'},
      {art: 'bat', w: 37, right: 53, top: -55, rot: 10, move: 'bob', phase: 0.45},
    ],
    pill: [
      {art: 'candy-pink', right: 12, top: -12, rot: -18},
      {art: 'candy-yellow', left: 8, bottom: -5, rot: 14},
    ],
    list: {art: 'ghost-peek', right: 8, top: -38, move: 'swayBottom'},
  },
  christmas: {
    wash: '#EDF1F6',
    top: [
      {art: 'snow', right: 133, top: -44, move: 'drift'},
      {art: 'snow', right: 11, top: -34, move: 'drift', phase: 0.3, short: {top: -42}},
      {art: 'snow', w: 13, right: 57, top: -56, move: 'drift', phase: 0.6},
      {art: 'snow', w: 13, right: 209, top: -52, move: 'drift', phase: 0.15, short: {right: 186}},
    ],
    pill: [
      {art: 'snow', w: 13, left: 6, top: -3},
      {art: 'snow', right: -9, top: 5},
    ],
  },
}
