import {RATE, type Stereo} from './kit/dsp.ts'
import {spectrum} from './kit/measure.ts'
import type {Part, Song} from './kit/song.ts'

const APART = 0.1
const SIZE = 4096
const BANDS = 24
/** Third of an octave, from 60 Hz. */
const bandOf = (hz: number) => Math.floor(3 * Math.log2(hz / 60))

/** Which players are heard in a mix, and which are buried under the others. */
export class Balance {
  private readonly parts: {part: Part; cells: Float64Array[]}[] = []

  listen = (part: Part, sides: Stereo) => {
    const both = sides[0].plus(sides[1])
    const cells = Array.from({length: Math.floor(both.length / RATE / APART)}, (_, i) => {
      const cell = new Float64Array(BANDS)
      for (const [k, v] of spectrum(both, Math.round(i * APART * RATE), SIZE).entries()) {
        const band = bandOf((k * RATE) / SIZE)
        if (band >= 0 && band < BANDS) cell[band] += v * v
      }
      return cell
    })
    this.parts.push({part, cells})
  }

  /** Of each part, by blocks of four bars: by how many dB it stands out above all others, where it does best. */
  report(song: Song): string[] {
    return this.parts.map(({part, cells}) => {
      const strengths = cells.map(sum)
      const sounding = Math.max(...strengths) / 1000
      const blocks: number[][] = []
      for (const [i, cell] of cells.entries()) {
        if (strengths[i] < sounding) continue
        const margins = [...cell.keys()]
          .filter(band => cell[band] > strengths[i] / 12)
          .map(band => 10 * Math.log10(cell[band] / (this.others(part, i, band) + 1e-9)))
        const block = this.blockAt(song, i * APART)
        blocks[block] ??= []
        blocks[block].push(Math.min(30, Math.max(...margins)))
      }
      const row = Array.from(blocks, list => (list?.length > 2 ? median(list).toFixed(0) : '.'))
      return `${part.index} ${part.name}`.padEnd(24) + row.map(text => text.padStart(4)).join('')
    })
  }

  private others(part: Part, i: number, band: number) {
    return this.parts.reduce(
      (energy, other) => energy + (other.part === part ? 0 : other.cells[i][band]),
      0,
    )
  }

  private blockAt(song: Song, second: number) {
    let block = 0
    while (song.at((block + 1) * 4 * song.beats) <= second) block++
    return block
  }
}

const sum = (list: Float64Array) => list.reduce((a, b) => a + b, 0)
const median = (list: number[]) => list.sort((a, b) => a - b)[list.length >> 1]
