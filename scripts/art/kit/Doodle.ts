import {Art, PX} from './art.ts'
import {cropped} from './files.ts'
import {bounds, type Pt} from './paths.ts'

/** Half the widest pen, and the slip of the colours. */
const MARGIN = 20

/** One of the drawings of which a moving figure is made; it knows its place in the square of them all. */
export class Doodle extends Art {
  private constructor(
    private readonly corner: Pt,
    size: Pt,
    boil: number,
  ) {
    super(...size, {boil, off: 0, corner}) // colours that meet at a joint mustn't slip
  }

  /** Drawn once to measure it: it may reach out of the square, since joints turn it in again. */
  static of(boil: number, draw: (a: Art) => void) {
    const trial = new Art(1, 1, {boil})
    draw(trial)
    const {left, top, right, bottom} = bounds(trial.drawn)
    const corner: Pt = [Math.floor(left) - MARGIN, Math.floor(top) - MARGIN]
    const size: Pt = [Math.ceil(right) + MARGIN - corner[0], Math.ceil(bottom) + MARGIN - corner[1]]
    const doodle = new Doodle(corner, size, boil)
    draw(doodle)
    return doodle
  }

  /** Cut to its ink, and the box that this fills. */
  cut() {
    const {picture, x, y} = cropped(this.print())
    const [left, top] = this.corner
    const box = [left + x / PX, top + y / PX, picture.width / PX, picture.height / PX]
    return {picture, box: box.map(side => Number(side.toFixed(2)))}
  }
}
