/** Where things and bins are, in units from the upper left corner of the play area. */
import type {Size} from '../../services/points.ts'
import {BIN_IDS, type BinId, COLUMN, type RoundObject} from './roundObjects.ts'

/** Distance from the stage's upper and lower edge to the play area. */
export const PLAY = {top: 64, bottom: 130}
export const BINS = {side: 12, gap: 8, height: 108, bottom: 14}

/** On a narrow phone things are smaller, or they would cover each other's names. */
export const objectSize = ({width}: Size) => Math.min(78, Math.round(0.205 * width))

/** How far outside a bin a drop still counts. The thing must also have come down by more than `least`. */
const REACH = {above: 150, below: 39, beside: 8, least: 35}

/** Where a thing lies at first: on a tablet in the middle of its column, or all would be too far left. */
export const homeOf = ({left, top}: RoundObject, play: Size) => ({
  x: (left / 100) * play.width + Math.max(0, (COLUMN * play.width - objectSize(play)) / 2),
  y: (top / 100) * play.height,
})

const binWidth = ({width}: Size) => (width - 2 * BINS.side - 2 * BINS.gap) / 3
const binLeft = (bin: number, play: Size) => BINS.side + bin * (binWidth(play) + BINS.gap)
const binTop = ({height}: Size) => height + PLAY.bottom - BINS.bottom - BINS.height

/** The bin below a thing that was dragged by `dx` and `dy`. */
export function binAt(item: RoundObject, dx: number, dy: number, play: Size): BinId | undefined {
  if (dy <= REACH.least) return
  const home = homeOf(item, play)
  const size = objectSize(play)
  const x = home.x + size / 2 + dx
  const fromTop = home.y + size + dy - binTop(play)
  if (fromTop < -REACH.above || fromTop > BINS.height + REACH.below) return
  return BIN_IDS.find((_, bin) => {
    const left = binLeft(bin, play)
    return x >= left - REACH.beside && x <= left + binWidth(play) + REACH.beside
  })
}

/** How far a thing has to go to lie in the middle of its bin. */
export function wayToBin(item: RoundObject, play: Size) {
  const home = homeOf(item, play)
  const size = objectSize(play)
  return {
    dx: binLeft(BIN_IDS.indexOf(item.category), play) + (binWidth(play) - size) / 2 - home.x,
    dy: binTop(play) + (BINS.height - size) / 2 - home.y,
  }
}
