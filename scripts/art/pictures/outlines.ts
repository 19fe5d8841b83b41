// The boxes of the app: one hand-drawn outline per kind and the colour printed under it, both cut
// into the pieces that the app joins again at any size.
import {type Canvas, createCanvas, Path2D} from '@napi-rs/canvas'
import {INK_KINDS, type InkKind} from '../../../src/ui/inkKinds.ts'
import {hills, INK, type Pt, PX} from '../kit/index.ts'

/** The pieces reach this far beyond the box. */
const BLEED = 8
const BOY_INK = '#131A2B'

type Side = 't' | 'r' | 'b' | 'l'

type Course = {
  /**
   * How far the line strays from each side, as pairs "at,off": `at` counts from the end of the corner piece, `off` is
   * in tenths of a unit, to the right or down. Lines are level near the ends, where pieces meet.
   */
  lines: Record<Side, string>
  /** How far the corners swing out (or in) from tl clockwise, in tenths of a unit. */
  corners: [tl: number, tr: number, br: number, bl: number]
}

/** The course of a line, and its width in units. */
type Hand = Course & {w: number}

type Kind = (typeof INK_KINDS)[InkKind]

/** The middles of pills, tags and tracks are stretched, so their lines are nearly straight. */
const HANDS: Record<InkKind, Hand> = {
  hero: {
    w: 3.1,
    lines: {
      t: '0,-7.3 7,-7 9.5,-6.65 10.5,-5.65 11.5,-4.4 12.5,-3.7 30,-2 78,1 121,0 160,-5 204,-2 243,-6 276,-4',
      r: '0,1.3 6,1.1 8.5,0.7 9.5,-0.9 10.5,-2.6 12.5,-3.4 48,-1 90,7 136,5 171,-2 214,2 254,1',
      b: '0,-1 8,-1 52,-4 97,-1 138,-2 186,0 231,-3 274,-2',
      l: '0,3 8,3 45,5 88,-2 126,-3 170,3 212,0 252,1',
    },
    corners: [-4, 7, 2, 5],
  },
  card: {
    w: 3.1,
    lines: {
      t: '0,-3 6,-3 40,-8 84,-4 131,1 173,-2 220,-6 262,-1 298,-2',
      r: '0,3 5,3 38,5 70,-2 98,0',
      b: '0,-4 6,-4 51,0 96,-5 142,-9 190,-3 239,-1 298,-5',
      l: '0,0 5,0 34,6 72,-2 98,1',
    },
    corners: [5, -3, 6, 2],
  },
  label: {
    w: 2.8,
    lines: {
      t: '0,-2 6,-2 38,4 82,-3 121,-9 163,-1 201,-4',
      r: '0,2 8,2',
      b: '0,1 6,1 44,-4 87,-9 130,-2 168,-5 201,0',
      l: '0,2 8,2',
    },
    corners: [3, 2, 4, -3],
  },
  frame: {
    w: 3.1,
    lines: {
      t: '0,-2 8,-2 50,-7 98,-3 141,0 189,-5 236,-1 278,-3',
      r: '0,0 8,0 56,6 104,2 150,-3 201,1 252,5 301,-1 350,3 396,4 432,1',
      b: '0,-3 8,-3 49,0 95,-5 143,-8 186,-4 233,-1 278,-2',
      l: '0,2 8,2 52,-1 99,4 148,5 203,0 249,1 298,5 347,2 393,-1 432,3',
    },
    corners: [4, -5, 5, 6],
  },
  pill: {
    w: 3.1,
    lines: {
      t: '0,-4 10,-4 92,2 190,-2 272,-3',
      r: '0,0',
      b: '0,2 10,2 110,-3 204,3 272,1',
      l: '0,0',
    },
    corners: [3, -5, 4, -4],
  },
  tag: {
    w: 2.5,
    lines: {t: '0,-2 6,-2 32,1 58,0', r: '0,-2', b: '0,1 6,1 36,-1 58,0', l: '0,2'},
    corners: [4, 2, 5, -2],
  },
  track: {
    w: 3,
    lines: {
      t: '0,-3 10,-3 98,2 210,-4 308,-1',
      r: '0,0',
      b: '0,2 10,2 120,-2 222,3 308,0',
      l: '0,0',
    },
    corners: [-2, 4, 3, 2],
  },
}

/** A smooth line through the points that turns back only at them. */
const follow = (line: string) => {
  const points = line.split(' ').map(point => point.split(',').map(Number) as Pt)
  const slope = (i: number) => {
    const [from, to] = [points[i], points[i + 1]]
    return from && to ? (to[1] - from[1]) / (to[0] - from[0]) : 0
  }
  const lean = (i: number) => {
    const [before, after] = [slope(i - 1), slope(i)]
    return before * after > 0 ? (2 * before * after) / (before + after) : 0
  }
  return (at: number) => {
    const next = points.findIndex(([x]) => x >= at)
    if (next < 1) return points.at(next)![1]
    const [[x0, a], [x1, b]] = [points[next - 1], points[next]]
    const run = x1 - x0
    const t = (at - x0) / run
    const bend = t * (1 - t) * ((1 - t) * lean(next - 1) - t * lean(next)) * run
    return a + (b - a) * t * t * (3 - 2 * t) + bend
  }
}

type Spot = {at: Pt; out: Pt; corner: number}

/** The points round the box, clockwise from the top left, each with the direction outwards. */
const walk = ({w, h, cap, radius}: Kind, {lines, corners}: Course): Spot[] => {
  const step = 0.5
  const courses = {t: follow(lines.t), r: follow(lines.r), b: follow(lines.b), l: follow(lines.l)}
  const along = (side: Side, at: number) => courses[side](at - cap) / 10
  const spots: Spot[] = []
  const put = (x: number, y: number, nx: number, ny: number, corner = 0, swing = 0) => {
    const sideways = nx * nx * along(nx > 0 ? 'r' : 'l', y)
    const upright = ny * ny * along(ny > 0 ? 'b' : 't', x)
    const off = swing * corner ** 2
    spots.push({at: [x + sideways + nx * off, y + upright + ny * off], out: [nx, ny], corner})
  }
  const side = (length: number, spot: (at: number) => void) => {
    for (let at = radius; at < length - radius; at += step) spot(at)
  }
  const turn = (cx: number, cy: number, quarter: number, swing: number) => {
    const steps = Math.ceil((radius * Math.PI) / 2 / step)
    for (let i = 0; i < steps; i++) {
      const angle = ((quarter + i / steps) * Math.PI) / 2
      const [nx, ny] = [Math.cos(angle), Math.sin(angle)]
      const corner = Math.sin((i / steps) * Math.PI)
      put(cx + radius * nx, cy + radius * ny, nx, ny, corner, swing / 10)
    }
  }
  const [tl, tr, br, bl] = corners
  turn(radius, radius, 2, tl)
  side(w, x => put(x, 0, 0, -1))
  turn(w - radius, radius, 3, tr)
  side(h, y => put(w, y, 1, 0))
  turn(w - radius, h - radius, 0, br)
  side(w, x => put(w - x, h, 0, 1))
  turn(radius, h - radius, 1, bl)
  side(h, y => put(0, h - y, -1, 0))
  return spots
}

/** Fills one ring, or the line between two. */
const print = ({w, h}: Kind, colour: string, ...rings: Pt[][]): Canvas => {
  const canvas = createCanvas((w + 2 * BLEED) * PX, (h + 2 * BLEED) * PX)
  const g = canvas.getContext('2d')
  const area = new Path2D()
  for (const ring of rings) {
    ring.forEach(([x, y], i) => (i ? area.lineTo(x, y) : area.moveTo(x, y)))
    area.closePath()
  }
  g.scale(PX, PX)
  g.translate(BLEED, BLEED)
  g.fillStyle = colour
  g.fill(area, 'evenodd')
  return canvas
}

const outline = (kind: Kind, hand: Hand, ink: string) => {
  const spots = walk(kind, hand)
  const bleed = hills(kind.w + kind.h, spots.length, 6, true)
  // Where the middle is squeezed, the grain of the edge would turn into notches.
  const roughness = kind.nine ? 0.06 : 0
  const ring = (side: 1 | -1) =>
    spots.map(({at: [x, y], out: [nx, ny], corner}, i): Pt => {
      // The pen is heavier to the right and below, and lingers in the corners.
      const half = hand.w / 2 + 0.12 * (nx + ny) + 0.2 * corner + roughness * bleed(i)
      return [x + side * nx * half, y + side * ny * half]
    })
  return print(kind, ink, ring(1), ring(-1))
}

/** The colour under an outline. Its edge wobbles in a way of its own, so that it doesn't run parallel to the line. */
const fill = (kind: Kind, colour: string) => {
  const calm = {t: '0,0', r: '0,0', b: '0,0', l: '0,0'}
  const spots = walk(kind, {lines: calm, corners: [-4, 3, -3, 4]})
  const rim = hills(kind.w, spots.length, 90, true)
  const fibre = hills(kind.h, spots.length, 5, true)
  const ring = spots.map(({at: [x, y], out: [nx, ny]}, i): Pt => {
    const off = 0.15 * rim(i) + 0.08 * fibre(i)
    return [x + nx * off, y + ny * off]
  })
  return print(kind, colour, ring)
}

/** Cuts a box into its pieces, by their names in the file paths. */
const cut = (whole: Canvas, {w, h, cap, nine}: Kind): Record<string, Canvas> => {
  const end = cap + BLEED
  const columns = {l: [0, end], m: [end, w - 2 * cap], r: [w - cap + BLEED, end]}
  const rows = nine
    ? {t: [0, end], m: [end, h - 2 * cap], b: [h - cap + BLEED, end]}
    : {m: [0, h + 2 * BLEED]}
  const pieces: Record<string, Canvas> = {}
  for (const [row, [y, height]] of Object.entries(rows))
    for (const [column, [x, width]] of Object.entries(columns)) {
      const middle = nine ? 'c' : 'm'
      const name = `${row}${column}`.replaceAll('m', '') || middle
      const piece = createCanvas(width * PX, height * PX)
      piece.getContext('2d').drawImage(whole, -x * PX, -y * PX)
      pieces[name] = piece
    }
  return pieces
}

export const pictures: Record<string, () => Canvas> = {}

const add = (path: string, kind: Kind, draw: () => Canvas, names: string) => {
  let pieces: Record<string, Canvas> | undefined
  for (const name of names.split(' '))
    pictures[`ink/${path}-${name}.png`] = () => (pieces ??= cut(draw(), kind))[name]
}

for (const [name, hand] of Object.entries(HANDS)) {
  const kind = INK_KINDS[name as InkKind]
  const names = kind.nine ? 'tl t tr l r bl b br' : 'l m r'
  add(`${name}-line`, kind, () => outline(kind, hand, INK), names)
  add(`${name}-line-boy`, kind, () => outline(kind, hand, BOY_INK), names)
}
const {hero, pill, tag} = INK_KINDS
for (const [tone, colour] of Object.entries({girl: '#FF9D2E', boy: '#9DB6EA'}))
  add(`hero-fill-${tone}`, hero, () => fill(hero, colour), 'tl t tr l c r bl b br')
for (const [tone, colour] of Object.entries({girl: '#F24738', boy: '#2F62F0'}))
  add(`pill-fill-${tone}`, pill, () => fill(pill, colour), 'l m r')
// Yellow suits the cream paper and the blue one.
add('tag-fill-all', tag, () => fill(tag, '#FFE05D'), 'l m r')
