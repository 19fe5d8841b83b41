import type {XY} from '../../services/points.ts'
import {
  boundsOf,
  box,
  centreOf,
  cup,
  inside,
  type Outline,
  type Radii,
  type Rect,
  swirl,
  turning,
} from './outline.ts'
import {asHole, mapOutline, mapPieces, type Piece} from './pieces.ts'

/** Left, top, width, height in units of the grid. */
export type Place = readonly [left: number, top: number, width: number, height: number]
type Round = number | Radii

/** How far a hand-drawn line strays: this part of the face's size or, if that is less, of the thing's own size. */
const STRAY = 0.006
const STRAY_OF_THING = 0.03
/** The part of a border's width that is moved from its upper left to its lower right. */
const WEIGHT = 0.1

/** The square a face is drawn in: `units` across, shown `size` wide on a screen with `ratio` pixels per point. */
export class Grid {
  constructor(
    readonly units: number,
    readonly size: number,
    readonly ratio: number,
    private readonly origin: XY = [0, 0],
  ) {}

  /** Converts a length to pixels. Each is rounded by itself. */
  px(units: number) {
    return Math.round((units * this.size * this.ratio) / this.units)
  }

  points(points: number) {
    return Math.round(points * this.ratio)
  }

  /** Returns the width of a line, in pixels, that stays visible on small faces. */
  line(leastPoints: number, units: number) {
    return Math.max(1, this.points(leastPoints), this.px(units))
  }

  rect([left, top, width, height]: Place): Rect {
    return {
      left: this.origin[0] + this.px(left),
      top: this.origin[1] + this.px(top),
      width: this.px(width),
      height: this.px(height),
    }
  }

  /** This grid, moved by pixels. */
  from(x: number, y: number) {
    return new Grid(this.units, this.size, this.ratio, [this.origin[0] + x, this.origin[1] + y])
  }

  /** The grid for what is inside a thing: it starts at the inner edge of the thing's border. */
  in([left, top]: Place, border = 0) {
    return this.from(this.px(left) + border, this.px(top) + border)
  }

  private radii(round: Round): Radii {
    if (typeof round !== 'number') return round.map(each => this.px(each)) as unknown as Radii
    const radius = this.px(round)
    return [radius, radius, radius, radius]
  }

  /** Bends an outline a little, as if drawn by hand. `of` is the thing that it belongs to. */
  private byHand(outline: Outline, of?: Rect): Outline {
    const bounds = boundsOf(outline)
    const {left, top, width, height} = of ?? bounds
    const [x, y, across] = [left + width / 2, top + height / 2, this.size * this.ratio]
    const stray = Math.min(STRAY * across, STRAY_OF_THING * Math.min(bounds.width, bounds.height))
    const mood = (x * 17 + y * 29 + width * 27.3) / across
    const [sin, cos] = [Math.sin(mood), Math.cos(mood)]
    const astray = outline.map(([px, py]) => {
      const away = Math.hypot(px - x, py - y) || 1
      const [dx, dy] = [(px - x) / away, (py - y) / away]
      // Waves with two and with three crests around the thing: they bend it, but don't move it.
      const twice = (dx * dx - dy * dy) * cos - 2 * dx * dy * sin
      const thrice = dx * (dx * dx - 3 * dy * dy) * sin + dy * (3 * dx * dx - dy * dy) * cos
      const off = stray * (twice + thrice / 2)
      return [off * dx, off * dy] as const
    })
    return outline.map(([px, py], i) => {
      // Handles move with their point, or the line would get a corner there.
      const [dx, dy] = astray[3 * Math.round(i / 3)]!
      return [px + dx, py + dy]
    })
  }

  outline(place: Place, round: Round = 0) {
    const rect = this.rect(place)
    return this.byHand(box(rect, this.radii(round)), rect)
  }

  /** The outline of what is inside the border of a box. */
  inner(place: Place, round: Round, border: number) {
    const rect = this.rect(place)
    return this.byHand(inside(rect, this.radii(round), border), rect)
  }

  flat(color: string, outline: Outline): Piece {
    return {color, outlines: [this.byHand(outline)]}
  }

  fill(color: string, place: Place, round: Round = 0, turn = 0): Piece {
    return this.turned({color, outlines: [this.outline(place, round)]}, place, turn)
  }

  disc(color: string, left: number, top: number, across: number): Piece {
    return this.fill(color, [left, top, across, across], across / 2)
  }

  /** A filled box with a border, which is heavier at the lower right. */
  framed(ink: string, border: number, color: string, place: Place, round: Round): Piece[] {
    // The colour ends under the middle of the line, so that none of it shows outside.
    const ground = {color, outlines: [this.inner(place, round, border / 2)]}
    return border > 0 ? [ground, this.ring(ink, border, place, round)] : [ground]
  }

  ring(ink: string, border: number, place: Place, round: Round): Piece {
    const lean = border * WEIGHT
    const inner = mapOutline(this.inner(place, round, border), ([x, y]) => [x - lean, y - lean])
    return {color: ink, outlines: [this.outline(place, round), asHole(inner)]}
  }

  /** Open at the top: a smile, a closed eye. */
  cup(ink: string, line: number, place: Place, round: number): Piece {
    return this.flat(ink, cup(this.rect(place), this.px(round), line))
  }

  /** Open at the bottom: a frown, an eye that laughs. */
  cap(ink: string, line: number, place: Place, round: number, turn = 0): Piece {
    const rect = this.rect(place)
    const [, y] = centreOf(rect)
    const upturned = mapOutline(cup(rect, this.px(round), line), point => [
      point[0],
      2 * y - point[1],
    ])
    return this.turned(this.flat(ink, upturned), place, turn)
  }

  /** A line of half circles, by turns above and below `level`. They meet at `ends`. */
  swirl(ink: string, line: number, ends: readonly number[], level: number): Piece {
    const xs = ends.map(x => this.origin[0] + this.px(x))
    return this.flat(ink, swirl(xs, this.origin[1] + this.px(level), line))
  }

  turned(piece: Piece, about: Place, angle: number): Piece {
    return angle ? this.turnedAll([piece], about, angle)[0]! : piece
  }

  turnedAll(pieces: readonly Piece[], about: Place, angle: number) {
    return mapPieces(pieces, turning(angle, centreOf(this.rect(about))))
  }
}
