/** The songs to dance to. Their music, in `scripts/sound/songs/`, keeps to the tempo given here. */
import type {LangTable} from '../../../copy/language.ts'

export type Vibe = 'hot' | 'mid' | 'low'

export type DanceTrack = {
  id: string
  title: string
  seconds: number
  bpm: number
  /** When beat 0 falls, in seconds. */
  firstBeat: number
  /** Only for songs whose mood isn't the one that their tempo suggests. */
  vibe?: Vibe
  /** For songs whose tempo wanders: when these beats fall. Replaces `bpm` and `firstBeat`. */
  tempo?: [second: number, beat: number][]
  source: string
  pack?: 'songsZh' | 'songsEn'
}

export type ToySong = Omit<DanceTrack, 'source' | 'vibe'> & {pack: 'songsZh' | 'songsEn'}

const MUSIC = 'assets/music'
/** Files of the `TOY_SONGS`, by song id. Only songs with a file can be played. */
export const SONG_FILES: Record<string, string> = {}

const music = (name: string) => `${MUSIC}/${name}.ogg`

export const DANCE_TRACKS: LangTable<DanceTrack[]> = {
  zh: [
    {
      id: 'bushengqibushengqi',
      title: '不生气不生气',
      seconds: 60,
      bpm: 126.05,
      firstBeat: 0.381,
      source: music('bushengqibushengqi'),
    },
    {
      id: 'bushouliu',
      title: '不收留',
      seconds: 66,
      bpm: 133.78,
      firstBeat: 0.22,
      source: music('bushouliu'),
    },
    {
      id: 'qingxujicunchu',
      title: '情绪寄存处',
      seconds: 63,
      bpm: 92.99,
      firstBeat: 0.493,
      source: music('qingxujicunchu'),
    },
    {
      id: 'aizazadi',
      title: '爱咋咋地',
      seconds: 44,
      bpm: 107.12,
      firstBeat: 0.438,
      source: music('aizazadi'),
    },
    {
      id: 'zhujiaoguiwei',
      title: '主场免扰',
      seconds: 83,
      bpm: 130.02,
      firstBeat: 0.046,
      vibe: 'hot',
      source: music('zhujiaoguiwei'),
    },
    {
      id: 'nengzadi',
      title: '能咋地？',
      seconds: 71,
      bpm: 87.29,
      firstBeat: 0.67,
      source: music('nengzadi'),
    },
    {
      id: 'jintianguiwo',
      title: '今天归我',
      seconds: 68,
      bpm: 144.99,
      firstBeat: 0.418,
      vibe: 'mid',
      source: music('jintianguiwo'),
    },
    {
      id: 'zhuniyongyuanyouli',
      title: '祝你永远有理',
      seconds: 164,
      bpm: 139.45,
      firstBeat: 0.113,
      tempo: [
        [1.814, 4],
        [15.421, 36],
        [22.277, 52],
        [36.025, 84],
        [42.92, 100],
        [49.845, 116],
        [56.751, 132],
        [70.531, 164],
        [91.235, 212],
        [132.592, 308],
        [160.149, 372],
      ],
      source: music('zhuniyongyuanyouli'),
    },
  ],
  en: [
    {
      id: 'ombly',
      title: 'Ombly',
      seconds: 63,
      bpm: 128.44,
      firstBeat: 0.492,
      source: music('ombly_en'),
    },
    {
      id: 'whothehellcares',
      title: 'Who the Hell Cares',
      seconds: 103,
      bpm: 128.18,
      firstBeat: 0.116,
      source: music('whothehellcares'),
    },
    {
      id: 'snackfirst',
      title: 'Emergency Fries',
      seconds: 75,
      bpm: 100.01,
      firstBeat: 0.567,
      source: music('snackfirst'),
    },
    {
      id: 'notmyproblem',
      title: 'Not My Problem After Nine',
      seconds: 102,
      bpm: 140.65,
      firstBeat: 0.199,
      source: music('notmyproblem'),
    },
    {
      id: 'outofspite',
      title: 'Dancing Out of Spite',
      seconds: 95,
      bpm: 123.01,
      firstBeat: 0.476,
      source: music('outofspite'),
    },
    {
      id: 'moodonmute',
      title: 'Mood on Mute',
      seconds: 32,
      bpm: 134.03,
      firstBeat: 0.02,
      source: music('moodonmute'),
    },
  ],
  ja: [
    {
      id: 'shiranpuri',
      title: '知らんぷり',
      seconds: 115,
      bpm: 127.71,
      firstBeat: 0.176,
      tempo: [
        [1.118, 2],
        [23.715, 50],
        [46.283, 98],
        [76.319, 162],
        [98.823, 210],
        [113.874, 242],
      ],
      source: music('shiranpuri'),
    },
    {
      id: 'mukamuka',
      title: 'ムカムカだけど',
      seconds: 120,
      bpm: 134.7,
      firstBeat: 0.418,
      tempo: [
        [4.429, 9],
        [11.56, 25],
        [47.338, 105],
        [61.631, 137],
        [68.762, 153],
        [82.988, 185],
        [97.189, 217],
        [111.381, 249],
        [117.569, 263],
      ],
      source: music('mukamuka'),
    },
    {
      id: 'kesenaiakari',
      title: '消せない灯り',
      seconds: 212,
      bpm: 92.91,
      firstBeat: 0.637,
      vibe: 'low',
      tempo: [
        [3.236, 4],
        [13.63, 20],
        [23.998, 36],
        [44.683, 68],
        [127.264, 196],
        [147.896, 228],
        [199.528, 308],
        [209.885, 324],
      ],
      source: music('kesenaiakari'),
    },
  ],
  ko: null,
}

/** Songs that may join the others one day. */
export const TOY_SONGS: ToySong[] = [
  {
    pack: 'songsZh',
    id: 'saneryijingyin',
    title: '三二一静音',
    seconds: 112,
    bpm: 122.88,
    firstBeat: 0.473,
    tempo: [
      [2.436, 4],
      [25.998, 52],
      [41.649, 84],
      [72.888, 148],
      [110.349, 225],
    ],
  },
  {
    pack: 'songsZh',
    id: 'butingbuting',
    title: '不听不听先别提醒',
    seconds: 138,
    bpm: 137,
    firstBeat: 0.406,
  },
  {
    pack: 'songsZh',
    id: 'womenbushengqi',
    title: '我们不生气（军乐）',
    seconds: 152,
    bpm: 127.28,
    firstBeat: 0.195,
    tempo: [
      [2.077, 4],
      [17.133, 36],
      [24.648, 52],
      [54.79, 116],
      [77.423, 164],
      [92.499, 196],
      [115.093, 244],
      [130.195, 276],
      [137.802, 292],
      [145.386, 308],
      [149.63, 317],
    ],
  },
  {
    pack: 'songsZh',
    id: 'bajinwanhaigeiwo',
    title: '把今晚还给我',
    seconds: 161,
    bpm: 120.05,
    firstBeat: 0.262,
    tempo: [
      [1.258, 2],
      [17.206, 34],
      [41.217, 82],
      [65.204, 130],
      [151.696, 303],
    ],
  },
  {
    pack: 'songsZh',
    id: 'lanjuqing',
    title: '烂剧情我不续集',
    seconds: 60,
    bpm: 102.05,
    firstBeat: 0.032,
  },
  {
    pack: 'songsEn',
    id: 'congratsyouwon',
    title: 'Congratulations, You Won',
    seconds: 126,
    bpm: 141.61,
    firstBeat: 0.279,
    tempo: [
      [1.538, 3],
      [8.252, 19],
      [15.044, 35],
      [21.865, 51],
      [28.67, 67],
      [62.618, 147],
      [123.567, 291],
    ],
  },
  {
    pack: 'songsEn',
    id: 'deletethedraft',
    title: 'Delete the Draft',
    seconds: 135,
    bpm: 84.2,
    firstBeat: 0.168,
    tempo: [
      [0.885, 1],
      [23.806, 33],
      [58.087, 81],
      [69.497, 97],
      [103.66, 145],
      [115.011, 161],
      [132.709, 186],
    ],
  },
  {
    pack: 'songsEn',
    id: 'wentoutside',
    title: 'Went Outside Anyway',
    seconds: 126,
    bpm: 107.96,
    firstBeat: 0.175,
    tempo: [
      [4.677, 8],
      [22.688, 40],
      [31.663, 56],
      [49.587, 88],
      [58.522, 104],
      [67.414, 120],
      [93.986, 168],
      [102.808, 184],
      [111.599, 200],
      [124.171, 223],
    ],
  },
  {
    pack: 'songsEn',
    id: 'turnthelightslow',
    title: 'Turn the Lights Low',
    seconds: 172,
    bpm: 86.09,
    firstBeat: 0.223,
    tempo: [
      [3.014, 4],
      [36.512, 52],
      [114.631, 164],
      [136.924, 196],
      [148.05, 212],
      [167.485, 240],
    ],
  },
  {
    pack: 'songsEn',
    id: 'goodmoodbadtiming',
    title: 'Good Mood, Bad Timing',
    seconds: 150,
    bpm: 85.3,
    firstBeat: 0.214,
    tempo: [
      [2.327, 3],
      [24.865, 35],
      [47.382, 67],
      [92.37, 131],
      [147.227, 209],
    ],
  },
]
