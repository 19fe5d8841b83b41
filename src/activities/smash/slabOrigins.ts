/** Where the pieces that fly off a slab start, measured from its upper left corner. */
import {clamp, rnd, rndWhole} from '../../services/numbers.ts'
import type {SlabNotch} from './notches.ts'
import {type PieceOrigin, SLAB_BORDER} from './pieces.ts'
import type {Slab, SlabHit} from './Slab.ts'
import {charNudge} from './slabLine.ts'

/** Chips from where it was hit. */
export const chipsOf = ({material}: Slab, {x, y, power}: SlabHit): PieceOrigin[] =>
  Array.from({length: rndWhole(...material.debris) + Math.round(3 * power)}, () => ({
    x: x + rnd(-12, 12),
    y: y + rnd(-10, 10),
  }))

export const chunksOf = (notches: readonly SlabNotch[]): PieceOrigin[] =>
  notches.map(notch => ({
    x: SLAB_BORDER + notch.x,
    y: SLAB_BORDER + notch.y,
    size: notch.size,
    notch,
  }))

/** The slab comes apart along its cracks. */
export function shardsOf({material, cracks, width, height}: Slab): PieceOrigin[] {
  const {shards, shardSize, feel} = material
  const middles = cracks
    .map(({x0, y0, ex, ey}) => ({x: (x0 + ex) / 2, y: (y0 + ey) / 2, rank: Math.random()}))
    .sort((a, b) => a.rank - b.rank)
    .map(({x, y}) => ({x: clamp(x, 0, width - 8), y: clamp(y, 0, height - 8)}))
  return Array.from({length: shards}, (_, i) => {
    const {x, y} = middles[i] ?? {x: rnd(0, width), y: rnd(0, height)}
    const size = feel && i < 5 ? 30 * shardSize * rnd(0.8, 1.25) : undefined
    return {x: SLAB_BORDER + x, y: SLAB_BORDER + y, size}
  })
}

/** Each letter flies from where it stood. */
export function lettersOf({view}: Slab): PieceOrigin[] {
  const {line, hits} = view.getState()
  return (line?.letters ?? []).map((box, letter) => {
    const {dx, dy, spin} = charNudge(box, hits) ?? {dx: 0, dy: 0, spin: 0}
    const size = box.height
    return {
      x: SLAB_BORDER + box.x + (box.width - size) / 2 + dx,
      y: SLAB_BORDER + box.y + dy,
      size,
      letter,
      angle: spin,
    }
  })
}
