import {type Art, fitted, type Pen} from '../kit/index.ts'

/** An ink icon: drawn on any grid near 60 units, fitted into 64 x 64. Its lines still read at 36 units.
 *  `px` is raised for the few icons that also stand somewhere as a large picture. */
export const icon = (draw: (a: Art) => void, px = 3) => fitted(64, 64, draw, 3, {off: 1.4, px})

/** For marks too short for the pen's flick: features, stripes, seams. */
export const blunt = (w: number): Pen => ({w, ends: [1, 1]})
