/** Measures what gives computed sounds away. The goals come from recordings of the same things. */
import {ROOM_SPRITE} from '../../src/activities/smash/room/roomSounds.ts'
import {dullness, SAME, silenceBetween, takesAlike, toneShare} from './body.ts'
import {getEffects, type Range} from './catalogue.ts'
import {voice} from './kit/band.ts'
import {Dice, lerp, RATE, type Sound} from './kit/dsp.ts'
import {readWav} from './kit/files.ts'
import {hertz, pitch} from './kit/harmony.ts'
import {loudness, punch} from './kit/measure.ts'
import type {Hear} from './shipped.ts'

type Figure = {what: string; goal: Range; unit: string; measure: (hear: Hear) => Promise<number>}

const takes = (path: string, measure: (x: Sound) => number) => async () => {
  const values = [1, 2, 3].map(take => measure(readWav(`assets/sfx/${path}-${take}.wav`)))
  return values.reduce((a, b) => a + b) / values.length
}
const one = (path: string, measure: (x: Sound) => number) => async () =>
  measure(readWav(`assets/sfx/${path}.wav`))

/** Recordings have 5 to 9 dB. */
const GAPS = {unit: 'dB of silence between its grains', goal: [0, 12] satisfies Range}
const RIDE_VOLUME = 0.48

const FIGURES: Figure[] = [
  {
    what: 'stone under the hammer',
    unit: 'dB less at 8 kHz than where it is loudest',
    goal: [12, 22],
    measure: takes('smash/stone/hit', dullness),
  },
  {what: 'ice that cracks', ...GAPS, measure: takes('smash/ice/crack', silenceBetween)},
  {what: 'bits of plastic', ...GAPS, measure: takes('smash/plastic/debris', silenceBetween)},
  {what: 'crumbs', ...GAPS, measure: one('squish/crisp-crumble', silenceBetween)},
  {
    what: 'the bell',
    unit: '% of it is one tone',
    goal: [10, 30],
    async measure(hear) {
      const [start, length] = ROOM_SPRITE['toy/ding']
      const [room] = await hear('sfx/room/room.ogg')
      return 100 * toneShare(room.part(start, start + length))
    },
  },
  {
    what: 'a smash in the rooms',
    unit: 'dB louder than a knock',
    goal: [3, 6],
    async measure(hear) {
      const [room] = await hear('sfx/room/room.ogg')
      const loud = (kind: RegExp) => {
        const spans = Object.entries(ROOM_SPRITE).filter(([name]) => kind.test(name))
        const all = spans.map(([, [start, length]]) => punch(room.part(start, start + length)))
        return all.reduce((a, b) => a + b) / all.length
      }
      return loud(/smash$/) - loud(/hit-\d$/)
    },
  },
  {
    what: 'the pop of a label',
    unit: '% of it is one tone',
    goal: [20, 60],
    measure: one('tear/pop', x => 100 * toneShare(x)),
  },
  {
    what: 'a tap on jelly',
    unit: '% of it is one tone',
    goal: [20, 60],
    measure: one('squish/jelly-tap', x => 100 * toneShare(x)),
  },
  {
    what: 'takes of one sound',
    unit: '% alike, at most',
    goal: [0, 100 * SAME],
    async measure(hear) {
      const sounds = getEffects().map(async ({path, effect}) => {
        if ('loop' in effect) return []
        const [sound] = await hear(path)
        if (!('spans' in effect)) return [{name: path, sound}]
        return effect.spans.map(({name, start, seconds}) => ({
          name,
          sound: sound.part(start, start + seconds),
        }))
      })
      const all = takesAlike((await Promise.all(sounds)).flat())
      return 100 * Math.max(...all.flatMap(({alike}) => alike))
    },
  },
  {
    what: 'the shouting crowd',
    unit: 'cents off its note',
    goal: [0, 15],
    measure: async () => offKey(),
  },
  {
    what: "the train's ride, as loud as it is played",
    unit: 'LUFS',
    goal: [-28, -24],
    measure: async hear =>
      loudness((await hear('sfx/train-window.ogg')).map(side => side.times(RIDE_VOLUME))),
  },
]

/** How far the crowd is off its note where it is loudest. Finds the pitch at which each wave best matches the next. */
function offKey() {
  const key = pitch('a3')
  const [hz, part] = [hertz(key), 0.1]
  const how = {key, hz, seconds: 0.5, force: 1, scoop: false, fall: false}
  const shout = [voice('o', 'o', 0.4)({...how, dice: new Dice(1)})].flat()[0] as Sound
  const starts = Array.from({length: 15}, (_, i) => 0.02 * i)
  const energy = (from: number) => shout.part(from, from + part).reduce((sum, v) => sum + v * v, 0)
  const loudest = starts.reduce((a, b) => (energy(b) > energy(a) ? b : a))
  const first = Math.round(loudest * RATE)
  const likeness = (cents: number) => {
    const away = (2 * RATE) / (hz * 2 ** (cents / 1200))
    const [whole, rest] = [Math.floor(away), away % 1]
    let sum = 0
    for (let i = first; i < first + part * RATE; i++)
      sum += shout[i]! * lerp(shout[i + whole] ?? 0, shout[i + whole + 1] ?? 0, rest)
    return sum
  }
  const tries = Array.from({length: 301}, (_, i) => i - 150)
  return Math.abs(tries.reduce((a, b) => (likeness(b) > likeness(a) ? b : a)))
}

export async function checkThings(hear: Hear) {
  console.log('\nThings')
  for (const {what, unit, goal, measure} of FIGURES) {
    const value = await measure(hear)
    const missed = value < goal[0] || value > goal[1] ? '  MISSED' : ''
    console.log(
      `${what.padEnd(42)} ${value.toFixed(0).padStart(3)} ${unit} (goal: ${goal.join(' to ')})${missed}`,
    )
  }
}
