import {RATE, type Sound, type Stereo} from './kit/dsp.ts'
import {spectrum} from './kit/measure.ts'
import type {Part, Song} from './kit/song.ts'

const APART = 0.1
const SIZE = 4096
const BANDS = 24
/** Which band a frequency is in. Each band is a third of an octave wide; the first begins at 60 Hz. */
export const bandOf = (hz: number) => Math.floor(3 * Math.log2(hz / 60))

/** How strong each band is, every tenth of a second. */
export const bandsOf = (x: Sound) =>
  Array.from({length: Math.floor(x.length / RATE / APART)}, (_, i) => {
    const bands = new Float64Array(BANDS)
    for (const [k, v] of spectrum(x, Math.round(i * APART * RATE), SIZE).entries()) {
      const band = bandOf((k * RATE) / SIZE)
      if (band >= 0 && band < BANDS) bands[band] += v * v
    }
    return bands
  })

/** By how many dB a player stands out above all others at one moment, in the band where it is clearest. */
export function standsOut(own: Float64Array, others: Float64Array) {
  const heard = [...own.keys()].filter(band => own[band] > sum(own) / 12)
  return Math.max(...heard.map(band => 10 * Math.log10(own[band] / (others[band] + 1e-9))))
}

/** Which players are heard in a mix, and which are buried under the others. */
export class Balance {
  private readonly parts: {part: Part; cells: Float64Array[]}[] = []

  listen = (part: Part, sides: Stereo) => {
    this.parts.push({part, cells: bandsOf(sides[0].plus(sides[1]))})
  }

  /** Returns a line for each part: by how many dB it stands out in each block of four bars. */
  report(song: Song): string[] {
    return this.parts.map(({part, cells}) => {
      const strengths = cells.map(sum)
      const sounding = Math.max(...strengths) / 1000
      const blocks: number[][] = []
      for (const [i, cell] of cells.entries()) {
        if (strengths[i] < sounding) continue
        const block = this.blockAt(song, i * APART)
        blocks[block] ??= []
        blocks[block].push(Math.min(30, standsOut(cell, this.others(part, i))))
      }
      const row = Array.from(blocks, list => (list?.length > 2 ? median(list).toFixed(0) : '.'))
      return `${part.index} ${part.name}`.padEnd(24) + row.map(text => text.padStart(4)).join('')
    })
  }

  private others(part: Part, i: number) {
    const all = new Float64Array(BANDS)
    for (const other of this.parts)
      if (other.part !== part) for (const [band, v] of other.cells[i].entries()) all[band] += v
    return all
  }

  private blockAt(song: Song, second: number) {
    let block = 0
    while (song.at((block + 1) * 4 * song.beats) <= second) block++
    return block
  }
}

const sum = (list: Float64Array) => list.reduce((a, b) => a + b, 0)
export const median = (list: number[]) => list.sort((a, b) => a - b)[list.length >> 1]
