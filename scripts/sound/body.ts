/** What tells a real thing from a click: how long it goes on, in how many tones, and that no two blows are alike. */
import {db, RATE, type Sound} from './kit/dsp.ts'
import {readWav} from './kit/files.ts'
import {spectrum, toDb} from './kit/measure.ts'

/** Milliseconds from its peak until it stays 40 dB below. */
export function goneAfter(x: Sound) {
  const top = x.peak()
  const end = x.findLastIndex(v => Math.abs(v) > top * db(-40))
  return Math.round(((end - x.findIndex(v => Math.abs(v) === top)) / RATE) * 1000)
}

/** How much of what is left after 20 ms is one tone, as a share of its energy. */
export function toneShare(x: Sound) {
  const energy = spectrum(x, 0.02 * RATE, 16384, false).map(v => v * v)
  const strongest = energy.indexOf(Math.max(...energy))
  const sum = (part: Float64Array) => part.reduce((a, b) => a + b, 0)
  return sum(energy.subarray(strongest / 1.12, strongest * 1.12 + 1)) / sum(energy)
}

/** How far the octave around 8,000 Hz lies below the strongest one, in dB: 18 in recorded stone. */
export function dullness(x: Sound) {
  const energy = spectrum(x, 0, 16384, false).map(v => v * v)
  const octave = (hz: number) =>
    energy
      .subarray((hz / 1.41 / RATE) * 16384, (hz * 1.41 * 16384) / RATE)
      .reduce((a, b) => a + b, 0)
  const strongest = Math.max(...[125, 250, 500, 1000, 2000, 4000, 8000].map(octave))
  return toDb(Math.sqrt(strongest / octave(8000)))
}

/** How silent it gets between its grains, in dB: recorded things go on sounding, others tick like a counter. */
export function silenceBetween(x: Sound) {
  const moments = Array.from({length: Math.min(x.length / RATE, 0.4) / 0.004}, (_, i) => {
    const part = x.part(0.004 * i, 0.004 * (i + 1))
    return toDb(Math.sqrt(part.reduce((sum, v) => sum + v * v, 0) / part.length))
  })
  const holes = moments.map((level, i) => {
    const [before, after] = [moments.slice(0, i + 1), moments.slice(i)]
    return Math.min(Math.max(...before), Math.max(...after)) - level
  })
  return holes.sort((a, b) => b - a)[Math.floor(holes.length / 10)]!
}

/** From this likeness on one hears the same sound again. */
export const SAME = 0.8

type File = {path: string}
/** What takes of one sound have in common: pop-1.wav, tile-a and chop2 are pop, tile and chop. */
const withoutTake = (name: string) => name.replace(/(-[a-d])?-?\d?(\.wav)?$/, '')

/** How alike the takes of each sound are, each to each. */
export function takesAlike(sounds: {name: string; sound: Sound}[]) {
  const groups = new Map<string, Sound[]>()
  for (const {name, sound} of sounds)
    groups.set(withoutTake(name), [...(groups.get(withoutTake(name)) ?? []), sound])
  return [...groups].flatMap(([name, takes]) => {
    const alike = takes.flatMap((one, i) => takes.slice(i + 1).map(other => likeness(one, other)))
    return alike.length ? [{name, alike}] : []
  })
}

/** A line for each sound that has several takes, some of them `made` just now. */
export function checkTakes(made: File[], all: File[]) {
  const names = new Set(made.map(({path}) => withoutTake(path)))
  const files = all.filter(({path}) => path.endsWith('.wav') && names.has(withoutTake(path)))
  const sounds = files.map(({path}) => ({name: path, sound: readWav(`assets/${path}`)}))
  return takesAlike(sounds).map(({name, alike}) => {
    const same = Math.max(...alike) > SAME ? 'NEARLY THE SAME' : ''
    return `${name.padEnd(28)}  takes alike by ${alike.map(pair => pair.toFixed(2)).join(' ')}  ${same}`
  })
}

/** How well one wave lies on the other where it fits best: 1 is the same sound. */
function likeness(one: Sound, other: Sound) {
  const reach = RATE / 1000
  const length = Math.min(one.length, other.length) - 2 * reach
  const middle = one.subarray(reach, reach + length)
  let best = 0
  for (let shift = 0; shift <= 2 * reach; shift++) {
    let [both, first, second] = [0, 0, 0]
    for (let i = 0; i < length; i++) {
      const [a, b] = [middle[i]!, other[i + shift]!]
      both += a * b
      first += a * a
      second += b * b
    }
    best = Math.max(best, both / Math.sqrt(first * second))
  }
  return best
}
