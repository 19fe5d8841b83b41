import {createCanvas} from '@napi-rs/canvas'
import {Art, PX} from './art.ts'
import {cropped, inkBox} from './files.ts'
import {bounds, type Pt} from './paths.ts'

/** Room for half the width of the widest pen, and for colours that are printed out of register. */
const MARGIN = 20

/** Each drawing is made three times. The app shows them in turn, so that the lines seem alive. */
export const BOILS = [0, 1, 2]

/** One of the drawings that make up a moving figure. It knows its place in the square that they share. */
export class Doodle {
  constructor(
    private readonly boil: number,
    private readonly draw: (a: Art) => void,
  ) {}

  /** Returns the picture, cropped to where any of its redrawings has ink, and its box in the square. */
  cut() {
    const {corner, size} = this.reach()
    const prints = BOILS.map(boil => {
      const art = new Art(...size, {boil, off: 0, corner}) // colours that meet at a joint mustn't slip
      this.draw(art)
      return art.print()
    })
    const all = createCanvas(prints[0].width, prints[0].height)
    for (const print of prints) all.getContext('2d').drawImage(print, 0, 0)
    const ink = inkBox(all)
    const picture = cropped(prints[this.boil], ink)
    const box = [
      corner[0] + ink.left / PX,
      corner[1] + ink.top / PX,
      picture.width / PX,
      picture.height / PX,
    ]
    return {picture, box: box.map(side => Number(side.toFixed(2)))}
  }

  /** The area that the drawing needs. It may reach out of the square, as a joint turns it back in. */
  private reach() {
    const trial = new Art(1, 1)
    this.draw(trial)
    const {left, top, right, bottom} = bounds(trial.drawn)
    const corner: Pt = [Math.floor(left) - MARGIN, Math.floor(top) - MARGIN]
    const size: Pt = [Math.ceil(right) + MARGIN - corner[0], Math.ceil(bottom) + MARGIN - corner[1]]
    return {corner, size}
  }
}
