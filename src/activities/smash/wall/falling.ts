/** What flies and falls out of a wall once it breaks. Times are those of the painting thread. */
import type {DrawContext, Paint} from '../../../services/drawing.ts'
import {clamp, rnd} from '../../../services/numbers.ts'
import {type Point, radians} from '../../../services/points.ts'
import {colors} from '../../../theme/theme.ts'
import type {Box} from '../room/geometry.ts'
import type {FlyingShard} from '../room/shardFlight.ts'
import type {Flake} from '../room/shards.ts'
import {Baked} from './Baked.ts'
import type {BreachLook} from './breachLook.ts'
import {VP} from './breachPaths.ts'
import type {Collapse, CollapsePiece, RubbleHeap} from './collapse.ts'
import {contour, polyD, polyline} from './outline.ts'
import type {BreachChip, BreachFall} from './strikes.ts'

const SHADE = '#3A2A1A'

const easeOut = (part: number) => 1 - (1 - part) ** 2

const CHIP_MS = 420

/** Chips fly off through the hole that they came from. */
export class Chips {
  constructor(
    private readonly chips: readonly BreachChip[],
    private readonly rim: string,
    private readonly since: number,
  ) {}

  isOver = (now: number) => now - this.since >= CHIP_MS

  paint(context: DrawContext, now: number) {
    const part = (now - this.since) / CHIP_MS
    const out = easeOut(part)
    context.strokeStyle = this.rim
    context.lineWidth = 0.7
    for (const {x, y, size, color, vx, rot} of this.chips) {
      context.save()
      context.translate(
        x + (VP.x - x) * 0.12 * out + vx * 0.15 * out,
        y + (VP.y - y) * 0.12 * out + 14 * part ** 2,
      )
      context.rotate(radians(rot * out))
      context.scale(1 - 0.75 * out, 1 - 0.75 * out)
      context.globalAlpha = 1 - part
      context.beginPath()
      context.moveTo(-size, -0.6 * size)
      context.lineTo(size, -0.8 * size)
      context.lineTo(0.4 * size, size)
      context.closePath()
      context.fillStyle = color
      context.fill()
      context.stroke()
      context.restore()
    }
  }
}

/** They lie about for a while, and fade. */
const CRUMBS_LIE = 1.2
const CRUMBS_FADE = 2.2
const CLEARED_MS = 260

/** Crumbs of plaster fall to the foot of the wall; each of them knows its way. */
export class Crumbs {
  private cleared?: {above: number; since: number}

  constructor(
    private readonly crumbs: readonly FlyingShard[],
    private readonly since: number,
  ) {}

  private age = (now: number) => (now - this.since) / 1000
  isOver = (now: number) =>
    this.crumbs.every(({land}) => this.age(now) > land + CRUMBS_LIE + CRUMBS_FADE)
  isFlying = (now: number) => this.crumbs.some(({land}) => this.age(now) < land)

  /** Takes away what lies, or would come to lie, higher than this. */
  clear(above: number, now: number) {
    this.cleared ??= {above, since: now}
  }

  private shown({start, land}: FlyingShard, now: number) {
    const {cleared} = this
    const left = clamp(1 - (this.age(now) - land - CRUMBS_LIE) / CRUMBS_FADE, 0, 1)
    if (!cleared || start.floor > cleared.above) return left
    return left * clamp(1 - (now - cleared.since) / CLEARED_MS, 0, 1)
  }

  paint(context: DrawContext, now: number) {
    for (const crumb of this.crumbs) {
      const {start, look, path} = crumb
      const alpha = this.shown(crumb, now)
      if (look.kind !== 'poly' || !alpha) continue
      const at = onWay(path, this.age(now))
      context.save()
      context.translate(start.x + at('x'), start.y + at('y'))
      context.rotate(radians(at('r')))
      context.globalAlpha = alpha
      context.fillStyle = look.color
      const [w, h, cut] = [look.w / 2, look.h / 2, look.corners[0]]
      context.beginPath()
      context.moveTo(cut - w, -h)
      context.lineTo(w, -h)
      context.lineTo(w - look.corners[2], h)
      context.lineTo(-w, h)
      context.lineTo(-w, cut - h)
      context.fill()
      context.restore()
    }
  }
}

/** Where a piece is on its way after so many seconds. */
function onWay<Name extends string>(path: readonly Record<Name | 'time', number>[], age: number) {
  const next = path.find(({time}) => time >= age) ?? path.at(-1)!
  const last = path[path.indexOf(next) - 1] ?? next
  const part = next === last ? 1 : clamp((age - last.time) / (next.time - last.time), 0, 1)
  return (name: Name) => last[name] + part * (next[name] - last[name])
}

const FADES_MS = 700

/** A flake stays where it fell, until it has to go. */
export class FallenFlake {
  private leaves?: {since: number; ms: number}

  constructor(
    private readonly flake: Flake,
    private readonly since: number,
  ) {}

  private get end() {
    return this.flake.path.at(-1)!
  }

  leave(now: number, ms = FADES_MS) {
    this.leaves ??= {since: now, ms}
  }

  /** Leaves if it lies, or would come to lie, higher than this. */
  clear(above: number, now: number) {
    if (this.end.y <= above) this.leave(now, CLEARED_MS)
  }

  private left(now: number) {
    const {leaves} = this
    return leaves ? clamp(1 - (now - leaves.since) / leaves.ms, 0, 1) : 1
  }

  isOver = (now: number) => !this.left(now)
  isMoving = (now: number) => Boolean(this.leaves) || now - this.since <= 1000 * this.end.time

  paint(context: DrawContext, now: number) {
    const {path, w, h, corners, front, back, edge} = this.flake
    const at = onWay(path, (now - this.since) / 1000)
    const turned = Math.cos(radians(at('flip')))
    context.save()
    context.translate(at('x'), at('y'))
    context.rotate(radians(at('r')))
    context.scale(1, Math.abs(turned))
    context.globalAlpha = this.left(now)
    context.fillStyle = turned > 0 ? front : back
    context.strokeStyle = edge
    context.lineWidth = 1
    const [a, b, c, d] = corners
    const [right, foot] = [(w - 1) / 2, (h - 1) / 2]
    context.beginPath()
    context.moveTo(a - right, -foot)
    context.lineTo(right - b, -foot)
    context.quadraticCurveTo(right, -foot, right, b - foot)
    context.lineTo(right, foot - c)
    context.quadraticCurveTo(right, foot, right - c, foot)
    context.lineTo(d - right, foot)
    context.quadraticCurveTo(-right, foot, -right, foot - d)
    context.lineTo(-right, a - foot)
    context.quadraticCurveTo(-right, -foot, a - right, -foot)
    context.fill()
    context.stroke()
    context.restore()
  }
}

const DUST_MS = 420

/** A blow raises it. */
export class Dust {
  private readonly ways: Point[]

  constructor(
    private readonly at: Point,
    level: number,
    private readonly since: number,
  ) {
    this.ways = [0, 1, 2, 3].map(i => {
      const angle = (i * Math.PI) / 2 + rnd(-0.4, 0.4)
      const far = rnd(9, 15) * (0.8 + 0.2 * level)
      return {x: far * Math.cos(angle), y: far * Math.sin(angle) + 6}
    })
  }

  isOver = (now: number) => now - this.since >= DUST_MS

  paint(context: DrawContext, now: number) {
    const part = (now - this.since) / DUST_MS
    const out = 1 - (1 - part) ** 3
    context.globalAlpha = 1 - part
    context.fillStyle = '#F6ECDA'
    context.strokeStyle = '#E5D3B5'
    context.lineWidth = 1 + out
    for (const {x, y} of this.ways) {
      context.beginPath()
      context.arc(this.at.x + x * out, this.at.y + y * out, 2.5 * (1 + out), 0, 2 * Math.PI)
      context.fill()
      context.stroke()
    }
    context.globalAlpha = 1
  }
}

/** A piece of the wall as it hung there, and the same in the shade, for when it tips away from the light. */
class Slab {
  private readonly face
  private readonly shade

  constructor(box: Box, ratio: number, face: Paint) {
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

const FALL_MS = 900

/** A piece that has lost its hold hangs for a moment, then tips into the room. */
export class Fall {
  private readonly slab
  private readonly foot: Point
  /** In seconds. */
  private readonly hang

  /** `nth` of those that fall together. */
  constructor(
    {x0, y0, x1, y1, d}: BreachFall,
    nth: number,
    ratio: number,
    surface: Paint,
    private readonly since: number,
  ) {
    this.foot = {x: (x0 + x1) / 2, y: y1}
    this.hang = 0.12 + 0.05 * nth
    this.slab = new Slab([x0 - 2, y0 - 2, x1 + 2, y1 + 2], ratio, context => {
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
    this.slab.drop()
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
    this.slab.put(context, alpha, Math.min(0.4, 1.2 * seconds))
    context.restore()
  }
}

type Scene = {
  look: BreachLook
  ratio: number
  surface: Paint
  /** Where what is on the screen begins: there the dust rises first. */
  left: number
}

const BUSY_MS = 3000
const HEAP_Y = 366
const PUFF_EVERY = 46

type Piece = CollapsePiece & {shape: Path2D; slab?: Slab}

/** The whole wall falls, piece by piece; then a heap lies along its foot, in a cloud of dust. */
export class WallDown {
  private pieces: Piece[]
  /** Cracked all over, without its holes. What still stands is shown of it, and pieces are cut out as they fall. */
  private readonly wall
  private readonly holes
  private readonly ratio
  private readonly heap
  private readonly puffs: (Point & {nth: number})[]

  constructor(
    {pieces, pre, heap}: Collapse,
    {look, ratio, surface, left}: Scene,
    private readonly since: number,
  ) {
    this.ratio = ratio
    this.holes = new Path2D(contour(pre, 1))
    this.pieces = pieces.map(piece => ({...piece, shape: new Path2D(polyD(piece.pts))}))
    const xs = pieces.flatMap(({pts}) => pts).map(({x}) => x)
    this.wall = new Baked([Math.min(...xs), -92, Math.max(...xs), 362], ratio, context => {
      surface(context)
      for (const {shape} of this.pieces) drawCrack(context, shape)
      this.cutHoles(context)
    })
    this.heap = new Heap(heap, look)
    const first = Math.ceil((Math.min(...xs) - left) / PUFF_EVERY)
    const last = Math.floor((Math.max(...xs) - left) / PUFF_EVERY)
    this.puffs = Array.from({length: last - first + 1}, (_, i) => {
      const nth = Math.abs(first + i)
      return {
        nth,
        x: left + 4 + PUFF_EVERY * (first + i) + ((37 * nth) % 13),
        y: 340 + ((17 * nth) % 14),
      }
    })
  }

  drop() {
    this.wall.drop()
    for (const {slab} of this.pieces) slab?.drop()
  }

  private cutHoles(context: DrawContext) {
    context.globalCompositeOperation = 'destination-out'
    context.fill(this.holes)
  }

  private cutOut(piece: Piece) {
    return new Slab(boxOf(piece), this.ratio, context => {
      context.save()
      context.clip(piece.shape)
      this.wall.put(context)
      context.restore()
      drawCrack(context, piece.shape)
      this.cutHoles(context)
    })
  }

  age = (now: number) => now - this.since
  isBusy = (now: number) => this.age(now) < BUSY_MS

  paint(context: DrawContext, now: number) {
    const ms = this.age(now)
    context.save()
    context.beginPath()
    context.moveTo(-400, -100)
    context.lineTo(1400, -100)
    context.lineTo(1400, 364)
    context.lineTo(-400, 364)
    context.clip()
    const standing = this.pieces.filter(({delay}) => ms < delay)
    if (standing.length) this.paintStanding(context, standing)
    this.pieces = this.pieces.filter(piece => {
      if (ms < piece.delay) return true
      piece.slab ??= this.cutOut(piece)
      const falls = this.paintPiece(context, piece, piece.slab, (ms - piece.delay) / 1000)
      if (!falls) piece.slab.drop()
      return falls
    })
    if (!this.pieces.length) this.wall.drop()
    context.restore()
    this.heap.paint(context, easeOut(clamp((ms - 180) / 800, 0, 1)))
    if (this.isBusy(now)) this.paintDust(context, ms)
  }

  private paintStanding(context: DrawContext, pieces: readonly Piece[]) {
    const shapes = new Path2D()
    for (const {shape} of pieces) shapes.addPath(shape)
    context.save()
    context.clip(shapes)
    this.wall.put(context)
    context.restore()
  }

  /** False once it is out of sight. */
  private paintPiece(
    context: DrawContext,
    {cx, by, rot, drift, tilt}: Piece,
    slab: Slab,
    seconds: number,
  ) {
    const drop = 850 * seconds ** 2
    if (drop > 520) return false
    const tipped = Math.min(1.25, tilt * 9 * seconds ** 2)
    context.save()
    context.translate(cx + drift * seconds, by + drop)
    context.rotate(radians(rot * Math.min(1, 2.4 * seconds)))
    context.scale(1, Math.cos(tipped))
    context.translate(-cx, -by)
    slab.put(context, 1, 0.42 * Math.sin(tipped))
    context.restore()
    return true
  }

  private paintDust(context: DrawContext, ms: number) {
    context.lineWidth = 1.2
    context.strokeStyle = '#E2CDAB'
    context.fillStyle = '#F3E6CF'
    for (const {nth, x, y} of this.puffs) {
      const part = (ms - 260 - 45 * nth) / 1500
      if (part <= 0 || part >= 1) continue
      context.globalAlpha = 0.95 * (1 - part)
      context.beginPath()
      context.arc(x, y, 4 + (30 + ((11 * nth) % 14)) * easeOut(part), 0, 2 * Math.PI)
      context.fill()
      context.stroke()
    }
    context.globalAlpha = 1
  }
}

function drawCrack(context: DrawContext, shape: Path2D) {
  context.strokeStyle = colors.ink
  context.lineWidth = 1.6
  context.lineJoin = 'round'
  context.globalAlpha = 0.85
  context.stroke(shape)
  context.globalAlpha = 1
}

function boxOf({pts}: CollapsePiece): Box {
  const xs = pts.map(({x}) => x)
  const ys = pts.map(({y}) => y)
  return [
    Math.floor(Math.min(...xs)) - 2,
    Math.floor(Math.min(...ys)) - 2,
    Math.ceil(Math.max(...xs)) + 2,
    Math.ceil(Math.max(...ys)) + 2,
  ]
}

type Layer = {path: Path2D; fill?: string; line?: string; width?: number}

/** Rubble along the foot of the wall. */
class Heap {
  private readonly layers: Layer[]

  constructor({mound, lumps}: RubbleHeap, {mound: color, lump, paper}: BreachLook) {
    const [first, last] = [mound[0]!, mound.at(-1)!]
    const hill = [{x: first.x, y: HEAP_Y}, ...mound, {x: last.x, y: HEAP_Y}]
    const some = (test: (each: (typeof lumps)[number]) => boolean) =>
      new Path2D(
        lumps
          .filter(test)
          .map(({pts}) => polyD(pts))
          .join(''),
      )
    const scraps = lumps.filter(each => each.paper).map(({pts}) => polyline(pts.slice(0, 3)))
    this.layers = [
      {path: new Path2D(polyD(hill)), fill: color, line: colors.ink, width: 1.8},
      ...lump.map((fill, tone) => ({
        path: some(each => !each.paper && each.tone === tone),
        fill,
      })),
      {path: some(each => each.paper), fill: paper[0]},
      {path: some(() => true), line: colors.ink, width: 1.5},
      {path: new Path2D(scraps.join('')), line: paper[1], width: 1.6},
    ]
  }

  /** It rises to its full height. */
  paint(context: DrawContext, grown: number) {
    if (!grown) return
    context.save()
    context.translate(0, HEAP_Y)
    context.scale(1, grown)
    context.translate(0, -HEAP_Y)
    context.lineJoin = 'round'
    for (const {path, fill, line, width} of this.layers) {
      if (fill) {
        context.fillStyle = fill
        context.fill(path)
      }
      if (!line || !width) continue
      context.strokeStyle = line
      context.lineWidth = width
      context.stroke(path)
    }
    context.restore()
  }
}
