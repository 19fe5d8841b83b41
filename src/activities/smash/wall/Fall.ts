import type {DrawContext, Paint} from '../../../services/drawing.ts'
import type {Point} from '../../../services/points.ts'
import type {BreachFall} from './strikes.ts'
import {WallPiece} from './WallPiece.ts'

const FALL_MS = 900

/** A piece that has lost its hold hangs for a moment, then tips into the room. */
export class Fall {
  private readonly piece
  private readonly foot: Point
  /** How long it hangs before it tips, in seconds. */
  private readonly hang

  /** `nth` is its number among the pieces that fall together. */
  constructor(
    {x0, y0, x1, y1, d}: BreachFall,
    nth: number,
    ratio: number,
    surface: Paint,
    private readonly since: number,
  ) {
    this.foot = {x: (x0 + x1) / 2, y: y1}
    this.hang = 0.12 + 0.05 * nth
    this.piece = new WallPiece([x0 - 2, y0 - 2, x1 + 2, y1 + 2], ratio, context => {
      context.clip(new Path2D(d))
      surface(context)
    })
  }

  isOver(now: number) {
    const over = now - this.since >= FALL_MS
    if (over) this.drop()
    return over
  }

  drop() {
    this.piece.drop()
  }

  paint(context: DrawContext, now: number) {
    const seconds = Math.max(0, (now - this.since) / 1000 - this.hang)
    const alpha = Math.min(1, 1 - (seconds - 0.32) / 0.2)
    if (alpha <= 0) return
    const {x, y} = this.foot
    const size = 1 - Math.min(0.35, 0.6 * seconds)
    context.save()
    context.translate(x, y + 750 * seconds ** 2)
    context.scale(size, size * Math.cos(Math.min(1.1, 3 * seconds)))
    context.translate(-x, -y)
    this.piece.put(context, alpha, Math.min(0.4, 1.2 * seconds))
    context.restore()
  }
}
