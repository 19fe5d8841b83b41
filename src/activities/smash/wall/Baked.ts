import {bakePicture, type DrawContext, dropPicture, type Paint} from '../../../services/drawing.ts'
import type {Bounds} from '../room/geometry.ts'

/** A picture that is painted once, so that frames only have to place it. If the phone lacks memory, nothing shows. */
export class Baked {
  private readonly picture

  constructor(
    private readonly box: Bounds,
    scale: number,
    paint: Paint,
  ) {
    const [left, top, right, bottom] = box
    this.picture = bakePicture(left, top, right - left, bottom - top, scale, paint)
  }

  put(context: DrawContext, {dx = 0, alpha = 1} = {}) {
    if (!this.picture || alpha <= 0) return
    const [left, top, right, bottom] = this.box
    context.globalAlpha = alpha
    context.drawImage(this.picture, left + dx, top, right - left, bottom - top)
    context.globalAlpha = 1
  }

  drop() {
    if (this.picture) dropPicture(this.picture)
  }
}
