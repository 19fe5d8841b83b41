/** Cracks in a thing: a few rays, each made of straight bits, some with a side branch. */
import {pick} from '../../../services/lists.ts'
import {rnd} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {colors} from '../../../theme/theme.ts'

/** One straight bit of a crack. `k` is the index of the cracked part in the thing's `cb` and `clip`. */
export type CrackBar = {k: number; from: Point; to: Point; w: number; color: string}

type CrackOptions = {steps: [least: number, most: number]; w: number; k: number; color?: string}

export function crackBars(
  at: Point,
  rays: number,
  {steps, w, k, color = colors.ink}: CrackOptions,
) {
  const bars: CrackBar[] = []
  const draw = (from: Point, angle: number, length: number) => {
    const to = {x: from.x + length * Math.cos(angle), y: from.y + length * Math.sin(angle)}
    if (length >= 1) bars.push({k, from, to, w, color})
    return to
  }
  for (let ray = 0; ray < rays; ray++) {
    let angle = rnd(0, 2 * Math.PI)
    let end = at
    for (let i = 0; i < 4; i++) {
      angle += rnd(-0.6, 0.6)
      const length = rnd(...steps)
      end = draw(end, angle, length)
      if (i === 1 && Math.random() < 0.5)
        draw(end, angle + pick([-1, 1]) * rnd(0.6, 1.1), 0.8 * length)
    }
  }
  return bars
}
