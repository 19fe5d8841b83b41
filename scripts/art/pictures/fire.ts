// Fire that leaps from the wok: tongues of flame side by side on one round base.
import {curve, type Path} from '../kit/index.ts'

/** Tips of the tongues and the notches between them, from left to right. */
type Tongues = {tips: [x: number, y: number][]; notches: [x: number, y: number][]}

/**
 * Each tongue is hollow on the side that it leans to. There is one more notch than tips. `belly` is the rest of the
 * outline, from the last notch back to the first.
 */
export const blaze = ({tips, notches}: Tongues, belly: string): Path => {
  const edge = tips.flatMap(([x, y], i) => {
    const [from, to] = [notches[i], notches[i + 1]]
    const lean = x - (from[0] + to[0]) / 2
    const bend = Math.sign(lean) * Math.min(9, 3 + Math.abs(lean) * 0.5)
    const half = ([u, v]: [number, number]) => `${(u + x) / 2 - bend},${(v + y) / 2}`
    return [from.join(), half(from), `${x},${y}!`, half(to)]
  })
  return curve(`${edge.join(' ')} ${notches.at(-1)!.join()} ${belly} z`)
}
