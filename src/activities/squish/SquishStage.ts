import {LEAN, pullShare} from './Kneading.ts'
import {COS, NODES, SIN} from './ring.ts'

/** Pulled parts stay so far from its edges. */
const EDGE = 22

/** Where the blob has its place. A sheet may cover the lower part of it. */
export class SquishStage {
  width = 0
  height = 0
  /** Of the blob, when nothing is covered. */
  radius = 0
  private covered: number | undefined

  /** True when the blob gets another size there. */
  setSize(width: number, height: number) {
    if (!width || !height) return false
    this.width = width
    this.height = height
    const radius = Math.round(Math.min(0.33 * width, 0.3 * height))
    if (this.radius && Math.abs(radius - this.radius) <= 1) return false
    this.radius = radius
    return true
  }

  /** The sheet covers so much of its height; nothing, when it is closed. */
  setSheet(covered?: number) {
    this.covered = covered
  }

  private get open() {
    const {height, covered} = this
    return covered === undefined ? height : Math.max(140, height - Math.max(0, covered))
  }

  get middleY() {
    return this.covered === undefined ? this.height / 2 : this.open / 2 + 2
  }

  /** How large the blob may be, in parts of its radius. */
  get scale() {
    return this.covered === undefined ? 1 : Math.min(1, (0.4 * this.open) / (1.12 * this.radius))
  }

  /** How far a blob of that radius may be pulled that way until some of it would leave what is open. */
  pullRoom(angle: number, radius: number) {
    const {width, height, middleY} = this
    const visible = Math.min(height, 2 * middleY)
    let room = 1e9
    const limit = (place: number, rate: number, size: number) => {
      if (rate > 1e-4) room = Math.min(room, (size - EDGE - place) / rate)
      else if (rate < -1e-4) room = Math.min(room, (EDGE - place) / rate)
    }
    for (let i = 0; i < NODES; i++) {
      const share = pullShare(i, angle)
      const [cos, sin] = [COS[i]!, SIN[i]!]
      limit(width / 2 + radius * cos, share * cos - LEAN * Math.cos(angle), width)
      limit(visible / 2 + radius * sin, share * sin - LEAN * Math.sin(angle), visible)
    }
    return Math.max(0, room)
  }
}
