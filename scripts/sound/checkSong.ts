// Measures a finished song, and finds what is unusual about it.

import {clashesOf, tellClash} from './kit/clashes.ts'
import {Dice, RATE, type Sound, type Stereo} from './kit/dsp.ts'
import {loudness, spectrum, truePeak} from './kit/measure.ts'
import type {Song} from './kit/song.ts'
import {checkTune} from './tune.ts'

/**
 * The range that sixteen released tracks have: energy in the octaves around 63 Hz to 16 kHz, in dB relative to the
 * whole.
 */
const LOWEST = [-10, -9, -13, -16, -18, -23, -30, -40, -60]
const HIGHEST = [-1, -3, -4, -5, -6, -10, -13, -15, -22]

export function checkSong(path: string, song: Song, sides: Stereo) {
  const middle = sides[0].plus(sides[1]).times(0.5)
  const width = widthOf(sides)
  const octaves = octavesOf(middle)
  const offOctaves = octaves.flatMap((level, k) =>
    level < LOWEST[k] || level > HIGHEST[k] ? [`${Math.round(62.5 * 2 ** k)} Hz`] : [],
  )
  const bars = Math.floor(song.seconds / (song.at(song.beats) - song.at(0)))
  const loud = Array.from({length: Math.ceil(bars / 4)}, (_, i) => {
    const [from, to] = [i * 4, i * 4 + 4].map(bar => song.at(bar * song.beats))
    return Math.round(loudness(sides.map(side => side.part(Math.max(0, from), to))))
  })
  const lufs = loudness(sides)
  const peak = truePeak(sides)
  const tune = checkTune(/(\w+)\.ogg$/.exec(path)![1], song)
  const clashes = clashesOf(song).map(clash => tellClash(song, clash))
  const beats = Array.from({length: song.kicks}, (_, beat) => song.at(beat))
  const off = kickError(song, middle)
  const phone = beats.length ? phoneBeat(middle, beats) : 0
  const unusual = [
    Math.abs(lufs - song.loud) > 0.7 && 'not as loud as it should be',
    peak > -1.5 && 'too near to clipping',
    off > 1 && 'kick off its beat',
    beats.length > 0 && phone < 3 && 'beat lost on a phone',
    song.kicks > 0 && offOctaves.length > 0 && `unusual at ${offOctaves.join(', ')}`,
    ...tune.unusual,
    width > -4 && 'hollow in the middle',
    song.seconds - (beats.at(-1) ?? 0) > 5 && beats.length > 0 && 'kick ends early',
    Math.abs(sides[0].at(-1)!) > 0.001 && 'ends with a click',
  ]
  return [
    path,
    `  ${lufs.toFixed(1)} LUFS, true peak ${peak.toFixed(1)} dB; every 4 bars ${loud.join(' ')}`,
    `  octaves from 63 Hz ${octaves.map(Math.round).join(' ')} dB; sides ${width.toFixed(0)} dB`,
    `  ${beats.length} kicks, ${off.toFixed(1)} ms off at most; a phone's beat stands out by ${phone.toFixed(0)} dB`,
    ...tune.lines.map(line => `  ${line}`),
    ...(clashes.length ? [`  a semitone apart in bar ${clashes.join('; ')}`] : []),
    `  ${unusual.filter(Boolean).join(', ').toUpperCase()}`,
  ]
    .filter(line => line.trim())
    .join('\n')
}

function octavesOf(x: Sound): number[] {
  const total = new Float64Array(4096)
  for (let at = 0; at < x.length - 8192; at += 24000)
    for (const [k, v] of spectrum(x, at).entries()) total[k] += v * v
  const energy = (from: number, to: number) => total.slice(from, to).reduce((a, b) => a + b, 0)
  const bin = (hz: number) => Math.round((hz * 8192) / RATE)
  return LOWEST.map(
    (_, k) =>
      10 * Math.log10(energy(bin(44.2 * 2 ** k), bin(88.4 * 2 ** k)) / energy(0, 4096) + 1e-9),
  )
}

/** How loud the sides are compared with the middle, in dB. Through earphones, soft sides sound like mono. */
export function widthOf(sides: Sound[]) {
  const [left, right] = [sides[0], sides.at(-1)!]
  return loudness([left.plus(right, -1)]) - loudness([left.plus(right)])
}

/**
 * How far the kicks are off their beats, in ms, at most. Finds each kick by sliding its sound along the mix to where it
 * fits best. Other drums can mislead a single search, so the median of five in a row counts.
 */
export function kickError(song: Song, mix: Sound) {
  if (!song.kicks) return 0
  const low = mix.high(150).low(900)
  const {player} = song.parts.find(({place, notes}) => place.exact && notes.length >= song.kicks)!
  const how = {key: 0, hz: 60, seconds: 0.4, force: 1, scoop: false, fall: false}
  const kick = [player({...how, dice: new Dice(1)})].flat()[0] as Sound
  const model = kick.high(150).low(900).part(0, 0.05)
  const errors = Array.from({length: song.kicks}, (_, beat) => {
    const due = Math.round(song.at(beat) * RATE)
    let [best, at] = [0, 0]
    for (let shift = -1440; shift <= 1440; shift += 12) {
      let sum = 0
      for (let i = 0; i < model.length; i += 4) sum += model[i] * (low[due + shift + i] ?? 0)
      if (sum > best) [best, at] = [sum, shift]
    }
    return (at / RATE) * 1000
  })
  const middles = errors.slice(4).map((_, i) => errors.slice(i, i + 5).sort((a, b) => a - b)[2])
  return Math.max(...middles.map(Math.abs))
}

/** How much louder the song gets on each beat, in dB, on a phone whose speaker has no bass. */
function phoneBeat(mix: Sound, beats: number[]): number {
  const thin = mix.high(450).high(450)
  const rise = beats.map(
    t =>
      loudness([thin.part(t, t + 0.03)]) - loudness([thin.part(Math.max(0, t - 0.035), t - 0.005)]),
  )
  return rise.sort((a, b) => a - b)[beats.length >> 1]
}
