import {type DrawContext, makeSheet, type Sheet} from '../../../services/drawing.ts'

type Stroke = {width: number; color: string}

/** What a group has drawn so far, so that the next frame only adds to it. */
type Kept = Sheet & {
  settled: boolean
  /** How many numbers of the erasing trail have been through it. */
  erased: number
}

/**
 * Draws a scene that is wiped away. Groups keep their drawing from frame to frame: once settled it isn't drawn again,
 * and an erasing trail that grows takes off only what its new points reach.
 */
export class WipeDrawContext {
  private canvas!: DrawContext
  private readonly width: number
  private readonly height: number
  private readonly kept = new Map<string, Kept>()
  private layer: {below: DrawContext; alpha: number; group?: Kept} | undefined

  constructor(width: number, height: number) {
    this.width = width
    this.height = height
  }

  begin(canvas: DrawContext) {
    this.canvas = canvas
    this.layer = undefined
  }

  save() {
    this.canvas.save()
  }

  restore() {
    this.canvas.restore()
  }

  translate(dx: number, dy: number) {
    this.canvas.translate(dx, dy)
  }

  rotate(angle: number) {
    this.canvas.rotate(angle)
  }

  /** Until `endLayer`, a group and what erases it go into a layer of their own. */
  beginLayer(alpha: number) {
    this.canvas.save()
    this.layer = {below: this.canvas, alpha}
  }

  endLayer() {
    const {layer} = this
    if (!layer) return
    this.canvas = layer.below
    if (layer.group) {
      this.canvas.globalAlpha = layer.alpha
      this.canvas.drawImage(layer.group.picture, 0, 0, layer.group.width, layer.group.height)
    }
    this.canvas.restore()
    this.layer = undefined
  }

  group(key: string, settled: boolean, draw: () => void) {
    let kept = this.kept.get(key)
    if (!kept) {
      kept = {...makeSheet(this.width, this.height), settled: false, erased: 0}
      this.kept.set(key, kept)
    }
    this.canvas = kept.context
    if (this.layer) this.layer.group = kept
    if (kept.settled) return
    kept.clear()
    kept.settled = settled
    kept.erased = 0
    draw()
  }

  circle(x: number, y: number, r: number, color: string) {
    this.round(x, y, r)
    this.canvas.fillStyle = color
    this.canvas.fill()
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
    const {canvas} = this
    canvas.beginPath()
    canvas.arc(x, y, r, start, end)
    canvas.arc(
      x - shift * Math.cos(middle),
      y - shift * Math.sin(middle),
      r - thick + shift,
      middle + turn,
      middle - turn,
      true,
    )
    canvas.fillStyle = color
    canvas.fill()
  }

  /** A gleam: one broad stripe with a thin one before it. */
  band(x: number, y: number, width: number, length: number, angle: number, color: string) {
    const {canvas} = this
    canvas.save()
    canvas.translate(x, y)
    canvas.rotate(angle)
    canvas.fillStyle = color
    canvas.fillRect(-width / 2, -length / 2, 0.7 * width, length)
    canvas.fillRect(0.32 * width, -length / 2, 0.18 * width, length)
    canvas.restore()
  }

  /** A pair of colours runs from top to bottom. */
  rrect(
    x: number,
    y: number,
    width: number,
    height: number,
    radius: number,
    fill: string | readonly [string, string],
    stroke: Stroke,
  ) {
    const {canvas} = this
    canvas.beginPath()
    canvas.roundRect(x, y, width, height, radius)
    if (typeof fill === 'string') canvas.fillStyle = fill
    else {
      const shade = canvas.createLinearGradient(0, y, 0, y + height)
      shade.addColorStop(0, fill[0])
      shade.addColorStop(1, fill[1])
      canvas.fillStyle = shade
    }
    canvas.fill()
    this.stroke(stroke.width, stroke.color)
  }

  /** A stroke through x and y in turn; a pair of NaN ends one stroke and begins the next. */
  trail(points: readonly number[], width: number, color: string) {
    this.follow(points, 0)
    this.stroke(width, color)
  }

  /** Takes off the layer what lies under a trail that only ever grows. */
  erase(points: readonly number[], width: number) {
    const group = this.layer?.group
    if (!group || group.erased === points.length) return
    this.canvas.globalCompositeOperation = 'destination-out'
    this.follow(points, Math.max(0, group.erased - 2))
    this.stroke(width, '#000')
    this.canvas.globalCompositeOperation = 'source-over'
    group.erased = points.length
  }

  private round(x: number, y: number, r: number) {
    this.canvas.beginPath()
    this.canvas.arc(x, y, r, 0, 2 * Math.PI)
  }

  private stroke(width: number, color: string) {
    const {canvas} = this
    canvas.lineWidth = width
    canvas.lineCap = 'round'
    canvas.lineJoin = 'round'
    canvas.strokeStyle = color
    canvas.stroke()
  }

  private follow(points: readonly number[], from: number) {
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
  }
}
