import type {Ink} from '../Painter.ts'

/** Draws with a fat brush on a canvas that keeps its picture, and wipes it off along a trail. */
export class WipeDrawContext {
  /** What lies on it won't move any more, so that it needn't be drawn again. */
  settled = false
  readonly canvas: Ink
  /** How many numbers of the wiping trail have left their mark. */
  private wiped = 0

  constructor(canvas: Ink) {
    this.canvas = canvas
  }

  clear(width: number, height: number) {
    this.canvas.clearRect(0, 0, width, height)
    this.wiped = 0
  }

  circle(x: number, y: number, r: number, color: string) {
    this.round(x, y, r)
    this.fill(color)
  }

  /** All in one go, each with `more` around it. */
  circles(all: readonly {x: number; y: number; r: number}[], more: number, color: string) {
    this.canvas.beginPath()
    for (const {x, y, r} of all) {
      this.canvas.moveTo(x + r + more, y)
      this.canvas.arc(x, y, r + more, 0, 2 * Math.PI)
    }
    this.fill(color)
  }

  ring(x: number, y: number, r: number, width: number, color: string) {
    this.round(x, y, r)
    this.stroke(width, color)
  }

  /** Light from the upper left, as one fat mark of the brush within the circle. */
  glow(x: number, y: number, r: number, color: string) {
    this.arc(x, y, 0.8 * r, 0.8 * Math.PI, 1.7 * Math.PI, 0.5 * r, color)
  }

  /** A mark of the brush along the inside of a circle: widest in its middle, pointed at both ends. */
  arc(x: number, y: number, r: number, start: number, end: number, width: number, color: string) {
    const middle = (start + end) / 2
    const half = (end - start) / 2
    const height = r * (1 - Math.cos(half))
    const thick = Math.min(width, 0.8 * height)
    const shift = (thick * (2 * r - thick)) / (2 * (height - thick))
    const turn = Math.atan2(r * Math.sin(half), r * Math.cos(half) + shift)
    const backX = x - shift * Math.cos(middle)
    const backY = y - shift * Math.sin(middle)
    this.canvas.beginPath()
    this.canvas.arc(x, y, r, start, end)
    this.canvas.arc(backX, backY, r - thick + shift, middle + turn, middle - turn, true)
    this.fill(color)
  }

  /** A stroke through x and y in turn; a pair of NaN ends one stroke and begins the next. */
  trail(points: readonly number[], width: number, color: string, from = 0) {
    const {canvas} = this
    canvas.beginPath()
    let down = false
    for (let i = from; i < points.length; i += 2) {
      const x = points[i]!
      const y = points[i + 1]!
      if (Number.isNaN(x)) down = false
      else if (down) canvas.lineTo(x, y)
      else {
        canvas.moveTo(x, y)
        // A line of no length has no caps; a tap shall leave a dot.
        canvas.lineTo(x + 0.01, y)
        down = true
      }
    }
    this.stroke(width, color)
  }

  /**
   * Wipes along a trail that only ever grows, so that its new points are enough. What is left gets a line round it,
   * heavier on the right and below as every line of ours.
   */
  wipe(points: readonly number[], width: number, line: number, color: string) {
    if (this.wiped === points.length) return
    const {canvas} = this
    const from = Math.max(0, this.wiped - 2)
    canvas.save()
    canvas.globalCompositeOperation = 'source-atop'
    this.trail(points, width, color, from)
    canvas.globalCompositeOperation = 'destination-out'
    canvas.translate(0.25 * line, 0.35 * line)
    this.trail(points, width - 2 * line, color, from)
    canvas.restore()
    this.wiped = points.length
  }

  private round(x: number, y: number, r: number) {
    this.canvas.beginPath()
    this.canvas.arc(x, y, r, 0, 2 * Math.PI)
  }

  private fill(color: string) {
    this.canvas.fillStyle = color
    this.canvas.fill()
  }

  private stroke(width: number, color: string) {
    const {canvas} = this
    canvas.lineWidth = width
    canvas.lineCap = 'round'
    canvas.lineJoin = 'round'
    canvas.strokeStyle = color
    canvas.stroke()
  }
}
