import {bandOf, bandsOf, median, standsOut} from './Balance.ts'
import type {Sound} from './kit/dsp.ts'
import {placePart} from './kit/mix.ts'
import type {Song} from './kit/song.ts'

/** A phone's speaker plays next to nothing below this, in Hz. */
const PHONE = 400

/** By how many dB the bass line stands out above the rest on a phone, between two bars of a finished mix. */
export function phoneBass(song: Song, middle: Sound, start: number, end: number) {
  const between = (x: Sound) => x.part(song.at(start * song.beats), song.at(end * song.beats))
  const line = song.parts
    .filter(({isBass}) => isBass)
    .map(part => placePart(song, part, start, end))
    .map(([left, right]) => between(left.plus(right).times(0.5)))
    .reduce((bass, above) => bass.plus(above))
  // How loud the bass is in the mix follows from its lowest tones, which nobody else plays.
  const [whole, low] = [between(middle), line.low(140).low(140)]
  const deep = whole.low(140).low(140)
  const level = product(deep, low) / product(low, low)
  const rest = bandsOf(whole.plus(line, -level))
  const moments = bandsOf(line.times(level)).map((bands, i) => ({
    bands: bands.fill(0, 0, bandOf(PHONE)),
    others: rest[i]!,
  }))
  const strengths = moments.map(({bands}) => bands.reduce((a, b) => a + b))
  const sounding = Math.max(...strengths) / 1000
  return median(
    moments
      .filter((_, i) => strengths[i]! > sounding)
      .map(({bands, others}) => standsOut(bands, others)),
  )
}

const product = (a: Sound, b: Sound) => a.reduce((sum, v, i) => sum + v * b[i]!, 0)
