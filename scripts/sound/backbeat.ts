import {RATE, type Sound} from './kit/dsp.ts'
import type {Song} from './kit/song.ts'

/** Above this frequency, in Hz, claps, snaps and snares are heard, but kicks aren't. */
const CLAPS = 2500
/** How many seconds before a clap are compared with as many after it. */
const AROUND = 0.05

/** How much louder a song gets on every second beat, in dB, between two bars. It makes people clap along. */
export function backbeat(song: Song, middle: Sound, from: number, to: number) {
  const beats = Array.from({length: (to - from) * song.beats}, (_, i) => i)
  const claps = beats.filter(i => (i % song.beats) % 2)
  const rises = claps.map(i => {
    const at = song.at(from * song.beats + i) - 0.006
    const thin = middle
      .part(at - 2 * AROUND, at + AROUND)
      .high(CLAPS)
      .high(CLAPS)
    const size = AROUND * RATE
    return energy(thin.subarray(-size)) / energy(thin.subarray(-2 * size, -size))
  })
  return 10 * Math.log10(rises.sort((a, b) => a - b)[rises.length >> 1])
}

const energy = (x: Float32Array) => x.reduce((sum, v) => sum + v * v, 1e-9)
