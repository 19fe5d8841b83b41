// What all pictures of the bathroom share. Each thing is drawn in the coordinates of its first, whole picture; the
// pictures of its later stages are other sections of the same drawing.
import {BATH_ART} from '../../../src/activities/smash/bathroom/bathArt.ts'
import {Art, C, type Colour, oval, PAPER, type Path} from '../kit/index.ts'
import {moved, wallShadow} from './plain.ts'

export const CERAMIC: Colour = ['#FFFCF4', '#E6F2FA']
export const BRASS: Colour = ['#F6D58A', '#DDB15C']
export const CHROME: Colour = C.steel
export const TOWEL: Colour = ['#B79DF0', '#9A7DDD']
export const WATER: Colour = ['#9FD3EC', '#7DBCDC']
/** Inside of cupboards and machines. */
export const DARK = '#5C4A48'

/** `from`: the picture whose upper left corner is 0,0. Loose pieces have 0,0 at their anchor. */
export const frame = (id: string, draw: (a: Art) => void, {from = id, off = 1.5} = {}) => {
  const [x, y, w, h] = BATH_ART[id]!
  const [left, top] = from === id && x < 0 ? [0, 0] : BATH_ART[from]!
  const a = new Art(w, h, {off})
  return a.at({x: left - x, y: top - y}, () => draw(a))
}

export const picture =
  (id: string, draw: (a: Art) => void, o?: {from?: string; off?: number}) => () =>
    frame(id, draw, o)

/** The shadow of `forms`, given in the coordinates of the picture `of`. */
export const shadowOf = (of: string, forms: Path[], id = `${of}-sh`) => {
  const [x, y, w, h] = BATH_ART[id]!
  const [left, top] = BATH_ART[of]!
  return wallShadow(w, h, ...forms.map(form => moved(form, left - x + 4, top - y + 2)))
}

/** The open end of a water pipe in the wall. */
export const pipeEnd = (a: Art, x: number, y: number) =>
  a
    .shape(oval(x, y, 9.4, 9), CHROME, {line: 2.4, shade: [2, 3]})
    .shape(oval(x, y, 5.4, 5.2), BRASS, {line: 2.2})
    .black(oval(x, y, 3, 2.9))
    .tone(`${x - 6.6},${y - 1.6} ${x - 4.4},${y - 5.4}`, PAPER, {w: 1.6})
