import {clamp} from '../../../services/numbers.ts'
import {STAGE_W} from '../places.ts'

/** How high the torn labels are heaped on the floor. The heap never gets lower. */
export class Pile {
  /** One height for every four units of the stage's width. */
  private readonly heights = new Float32Array(Math.ceil(STAGE_W / 4) + 2)
  private landed = 0

  constructor(public height: number) {}

  setH(height: number) {
    this.height = height
  }

  get floor() {
    return this.height - 14
  }

  /** Puts a label that lands on top of all that landed before. Returns its place in that order. */
  land() {
    return ++this.landed
  }

  /** The y at which the middle of a label comes to rest at `x`. `hw` and `hh` are half of its width and height. */
  restY(x: number, hw: number, hh: number) {
    return this.floor - 0.58 * this.under(x, hw) - hh
  }

  private under(x: number, hw: number) {
    const {heights} = this
    const first = Math.max(0, Math.floor((x - 0.8 * hw) / 4))
    const last = Math.min(heights.length - 1, Math.ceil((x + 0.8 * hw) / 4))
    let most = 0
    for (let i = first; i <= last; i++) most = Math.max(most, heights[i]!)
    return most
  }

  /**
   * Returns where a label comes to rest: where it has come down or, if the heap is high there, at a lower place nearby.
   * The heap grows by it.
   */
  place(from: number, hw: number, hh: number) {
    const [lo, hi] = [hw + 6, STAGE_W - hw - 6]
    let x = clamp(from, lo, hi)
    if (this.under(x, hw) > 0.14 * this.height) {
      let least = Infinity
      for (let c = lo; c <= hi; c += 8) {
        const cost = this.under(c, hw) + 0.06 * Math.abs(c - from)
        if (cost >= least) continue
        least = cost
        x = c
      }
    }
    const {heights} = this
    const sunk = 0.58 * this.under(x, hw)
    const y = this.restY(x, hw, hh)
    const last = Math.min(heights.length - 1, Math.ceil((x + hw) / 4))
    for (let i = Math.max(0, Math.floor((x - hw) / 4)); i <= last; i++)
      heights[i] = Math.max(heights[i]!, (sunk + 1.7 * hh) * (1 - 0.3 * ((4 * i - x) / hw) ** 2))
    return {x, y}
  }
}
