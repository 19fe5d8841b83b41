import type {DrawContext, Paint} from '../../../services/drawing.ts'
import type {Bounds} from '../room/geometry.ts'
import {Baked} from './Baked.ts'

const SHADE = '#3A2A1A'

/** A piece of the wall as it hung there, and the same in the shade, for when it tips away from the light. */
export class WallPiece {
  private readonly face
  private readonly shade

  constructor(box: Bounds, ratio: number, face: Paint) {
    this.face = new Baked(box, ratio, face)
    this.shade = new Baked(box, 1, context => {
      this.face.put(context)
      context.globalCompositeOperation = 'source-in'
      context.fillStyle = SHADE
      context.fillRect(box[0], box[1], box[2] - box[0], box[3] - box[1])
    })
  }

  put(context: DrawContext, alpha: number, shade: number) {
    this.face.put(context, {alpha})
    this.shade.put(context, {alpha: alpha * shade})
  }

  drop() {
    this.face.drop()
    this.shade.drop()
  }
}
