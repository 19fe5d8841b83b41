import type {Context} from '../../painted/ThreadPainter.ts'

/** Pixels per unit: the marks are soft, and needn't be finer. */
const SCALE = 1 / 2
/** In pixels; foam that is thinner than twice this is thin. */
const REACH = 2

type Places = readonly (readonly [x: number, y: number])[]

const AROUND: Places = Array.from({length: 8}, (_, i) => {
  const angle = (i / 4) * Math.PI
  return [REACH * Math.cos(angle), REACH * Math.sin(angle)]
})
const THRICE: Places = [
  [0, 0],
  [0, 0],
  [0, 0],
]

/** Marks where a shape is thick, and so far around that a line on its edge is well within. */
export class ThickParts {
  private layers: readonly [marks: Context, next: Context]

  constructor(width: number, height: number) {
    const layer = () =>
      new OffscreenCanvas(Math.ceil(width * SCALE), Math.ceil(height * SCALE)).getContext('2d')!
    this.layers = [layer(), layer()]
  }

  /** The marks, to be stretched over the shape. */
  of(shape: OffscreenCanvas) {
    const [marks] = this.layers
    marks.globalCompositeOperation = 'copy'
    marks.drawImage(shape, 0, 0, marks.canvas.width, marks.canvas.height)
    this.turn('destination-in', AROUND)
    for (let i = 0; i < 3; i++) this.turn('source-over', AROUND)
    // Soft edges get hard.
    for (let i = 0; i < 2; i++) {
      this.turn('source-over', THRICE)
      this.turn('destination-in', THRICE)
    }
    return this.layers[0].canvas
  }

  /** Lays the marks over themselves, in other places. */
  private turn(how: GlobalCompositeOperation, places: Places) {
    const [marks, next] = this.layers
    next.globalCompositeOperation = 'copy'
    next.drawImage(marks.canvas, 0, 0)
    next.globalCompositeOperation = how
    for (const [x, y] of places) next.drawImage(marks.canvas, x, y)
    this.layers = [next, marks]
  }
}
