// What all landscapes outside the train window share: the light of four hours, the dress of four
// seasons, and how ground and trees are painted. Shapes never depend on either, since one scene melts
// into the next.
import {clouds, random} from '../kit/chance.ts'
import {blend, clamp, Gouache, type Paint, type RGB, rgb, rise} from '../kit/gouache.ts'

export const HOURS = ['morning', 'day', 'dusk', 'night'] as const
export const SEASONS = ['spring', 'summer', 'autumn', 'winter'] as const
export type Hour = (typeof HOURS)[number]
export type Season = (typeof SEASONS)[number]

type Light = {
  /** What shade gets, and what the sun or the moon adds, as parts of a thing's own colour. */
  shade: RGB
  beam: RGB
  /** The colour into which far things fade. */
  haze: RGB
  /** Where the light stands: 1 left, -1 right. */
  side: 1 | -1
}

export const LIGHT: Record<Hour, Light> = {
  morning: {shade: [0.63, 0.59, 0.72], beam: [0.46, 0.35, 0.16], haze: rgb('#E3C6C2'), side: -1},
  day: {shade: [0.52, 0.65, 0.74], beam: [0.53, 0.41, 0.24], haze: rgb('#B9D4E9'), side: 1},
  dusk: {shade: [0.47, 0.36, 0.52], beam: [0.62, 0.37, 0.13], haze: rgb('#CF958C'), side: 1},
  night: {shade: [0.17, 0.23, 0.4], beam: [0.16, 0.2, 0.28], haze: rgb('#35437A'), side: 1},
}

/** Colours as they are in white light: middle, fresh, deep. */
type Pigments = readonly [string, string, string]

type Dress = {
  grass: Pigments
  /** What grows on the fields: loud, pale, green. */
  crops: Pigments
  /** Crowns of broad-leaved trees; each tree has one of them. */
  leaves: Pigments
  spruce: string
  flowers: Pigments
  rock: string
  snow: number
}

export const DRESS: Record<Season, Dress> = {
  spring: {
    grass: ['#9CCB68', '#C0DF7F', '#6FAE62'],
    crops: ['#EBDD6B', '#CBE195', '#8CC273'],
    leaves: ['#8FC26B', '#FFD0D2', '#B3D37A'],
    spruce: '#4E8A68',
    flowers: ['#F9CBD6', '#FFF6E0', '#F7DE6E'],
    rock: '#A9AC9C',
    snow: 0,
  },
  summer: {
    grass: ['#86BF57', '#B2D66A', '#559A50'],
    crops: ['#F1CB5C', '#D5DB78', '#79B457'],
    leaves: ['#5FA350', '#84B955', '#478C57'],
    spruce: '#3B7759',
    flowers: ['#F0604A', '#FFFBEA', '#FFD957'],
    rock: '#A6A695',
    snow: 0,
  },
  autumn: {
    grass: ['#CDB366', '#E6CF86', '#A08D50'],
    crops: ['#E3B055', '#EAD08C', '#B99F58'],
    leaves: ['#E0823F', '#E8B04A', '#C9553A'],
    spruce: '#56785A',
    flowers: ['#D95F3B', '#F4DFA5', '#B0563C'],
    rock: '#A99A86',
    snow: 0,
  },
  winter: {
    grass: ['#E9EFF7', '#FBFCFF', '#C6D3E6'],
    crops: ['#F6F8FC', '#DCE5F1', '#D2DDEC'],
    leaves: ['#8E8694', '#9A8E92', '#7F7C90'],
    spruce: '#557A78',
    flowers: ['#C9B38E', '#F6F8FC', '#A8937A'],
    rock: '#A4ABBB',
    snow: 1,
  },
}

const SNOW = '#F7FAFF'

/** A line over the tile through the given points; it closes on itself and never overshoots them. */
export const ridge = (text: string, tile: number, rough = 0, seed = 5) => {
  const points = text.split(' ').map(point => point.split(',').map(Number) as [number, number])
  const count = points.length
  const at = (i: number): [number, number] => {
    const [x, y] = points[((i % count) + count) % count]
    return [x + Math.floor(i / count) * tile, y]
  }
  const steep = (i: number) => (at(i + 1)[1] - at(i)[1]) / (at(i + 1)[0] - at(i)[0])
  const lean = points.map((_, i) => {
    const [before, after] = [steep(i - 1), steep(i)]
    return before * after <= 0 ? 0 : (2 * before * after) / (before + after)
  })
  const grit = clouds(seed, 5, tile)
  const lumps = clouds(seed + 1, 19, tile)
  const height = (u: number) => {
    let i = count - 1
    while (i > 0 && points[i][0] > u) i--
    if (points[i][0] > u) i--
    const [[x0, y0], [x1, y1]] = [at(i), at(i + 1)]
    const width = x1 - x0
    const t = (u - x0) / width
    const from = lean[(i + count) % count] * width
    const to = lean[(i + 1) % count] * width
    const y =
      y0 * (1 + 2 * t) * (1 - t) ** 2 +
      from * t * (1 - t) ** 2 +
      y1 * t * t * (3 - 2 * t) +
      to * t * t * (t - 1)
    return y + (grit(u, 0) - 0.5 + (lumps(u, 0) - 0.5) * 2) * rough
  }
  return steps(tile, height)
}

/** Reckons a line once, four times a unit. */
const steps = (tile: number, height: Line): Line => {
  const heights = Float32Array.from({length: tile * 4 + 1}, (_, i) => height((i / 4) % tile))
  return x => {
    const at = (((x % tile) + tile) % tile) * 4
    const i = Math.floor(at)
    return heights[i] + (heights[i + 1] - heights[i]) * (at - i)
  }
}
export type Line = (x: number) => number

export type Look = {
  season: Season
  hour: Hour
}

type TreeKind = 'round' | 'tall' | 'bush' | 'spruce'
/** Where it stands, half its width, what it is, and which of the season's leaves it has. */
export type Tree = [x: number, y: number, r: number, kind?: TreeKind, leaf?: number]

export class Landscape extends Gouache {
  readonly dress: Dress
  readonly light: Light

  /** `far`: 0 at the track, 1 lost in the haze. */
  constructor(
    size: [width: number, top: number, bottom: number],
    readonly look: Look,
    public far: number,
  ) {
    super(size[0], size[2] - size[1], size[1])
    this.dress = DRESS[look.season]
    this.light = LIGHT[look.hour]
  }

  /** A colour as it looks from the train, `lit` from 0 in the shade to 1 in the sun. */
  tone(pigment: string | RGB, lit: number, haze = 0): RGB {
    const {shade, beam, haze: air} = this.light
    const own = typeof pigment === 'string' ? rgb(pigment) : pigment
    const seen = own.map((part, i) => Math.min(255, part * (shade[i] + beam[i] * lit)))
    return blend(seen as unknown as RGB, air, clamp(this.far + haze))
  }

  /**
   * Land below a line: a ground that rolls through light and shade, and brush strokes along its slope.
   * `size` is that of the brush.
   */
  land(
    line: Line,
    pigments: Pigments,
    {size = 1, strokes = 1500, seed = 1, mist = 0, roll = 1, floor = this.bottom} = {},
  ) {
    const rnd = random(seed)
    const patches = clouds(seed + 20, 52 * size, this.width)
    const swells = clouds(seed + 40, 90 * size, this.width)
    const [middle, fresh, deep] = pigments.map(rgb)
    const slope = (x: number) => (line(x + 5) - line(x - 5)) / 10
    const tones = Array.from({length: 17 * 17}, (_, i) => {
      const kind = Math.floor(i / 17) / 8 - 1
      const own = kind > 0 ? blend(middle, fresh, kind) : blend(middle, deep, -kind)
      return this.tone(own, (i % 17) / 16)
    })
    const colour = (x: number, y: number, turn = 0): RGB => {
      const depth = y - line(x)
      const swell = swells(x + depth * 1.5, y * 3.4) - 0.5
      const kind = (patches(x - depth * 2, y * 3) - 0.5) * 1.9 + turn
      const facing = -slope(x) * this.light.side * Math.exp(-depth / (26 * size))
      const crest = 0.24 * Math.exp(-depth / (3.4 * size))
      const lit = 0.56 + swell * 0.75 * roll + facing * 0.9 + crest + turn * 0.3
      const row = Math.round((clamp(kind, -1, 1) + 1) * 8)
      const tone = tones[row * 17 + Math.round(clamp(lit) * 16)]
      return mist ? blend(tone, this.light.haze, mist * rise(0, floor - line(x), depth)) : tone
    }
    this.below(line, (x, y) => colour(x, y))
    this.within(
      (x, y) => clamp((y - line(x)) * this.scale + 0.5),
      () => {
        for (let i = 0; i < strokes; i++) {
          const x = rnd() * this.width
          const deep = rnd() ** 1.25
          const y = line(x) + deep * (floor - line(x))
          const lean = Math.atan(slope(x)) * (1 - deep * 0.75) + (rnd() - 0.5) * 0.1
          const paint = colour(x, y, (rnd() - 0.5) * 0.7)
          const length = (9 + rnd() * 26) * size
          const strength = 0.35 + rnd() * 0.4
          this.stroke(x, y, length, (0.9 + rnd() * 2.2) * size, lean, paint, {strength, dry: 0.6})
        }
      },
    )
  }

  /** From the back to the front. */
  grow(trees: Tree[]) {
    for (const tree of trees.sort((a, b) => a[1] - b[1])) this.tree(...tree)
  }

  tree(...[x, y, r, kind = 'round', leaf = -1]: Tree) {
    const rnd = random(Math.round(x * 17 + y * 131 + r * 7))
    const {dress, light} = this
    const own = rgb(dress.leaves[leaf < 0 ? Math.floor(rnd() ** 1.4 * 3) : leaf])
    // Light shines through blossoms.
    const thin = own[2] > 200 ? 0.5 : 0
    // The shadow on the grass.
    const ground = this.tone(dress.grass[2], 0)
    this.dab(x + light.side * r * 0.45, y + r * 0.03, r * 1.25, r * 0.2, ground, 0.55, 0.6)
    if (kind === 'spruce') return this.spruce(x, y, r, rnd)

    const tall = kind === 'tall' ? 2.7 : kind === 'bush' ? 0.75 : 1.08
    const stem = kind === 'bush' ? 0 : r * 0.42
    const middle = y - stem - r * tall * 0.93
    const bare = dress.snow > 0
    const wood = bare ? '#8A7B80' : '#7D6250'
    if (r > 3.5) {
      const trunk = this.tone(wood, 0.3)
      if (stem)
        this.stroke(x, (y + middle) / 2, y - middle + r * 0.5, r * 0.17 + 0.5, 1.57, trunk, {
          dry: 0,
        })
      for (let i = 0; i < 9; i++) {
        const turn = -1.57 + (rnd() - 0.5) * 1.9
        const long = r * tall * (0.7 + rnd() * 0.5)
        const [fromX, fromY] = [x, y - stem - rnd() * r * tall * 0.9]
        if (bare)
          this.stroke(
            fromX + (Math.cos(turn) * long) / 2,
            fromY + (Math.sin(turn) * long) / 2,
            long,
            r * 0.06 + 0.5,
            turn,
            this.tone(wood, 0.35),
            {dry: 0.1, bend: (rnd() - 0.5) * r * 0.2},
          )
      }
    }
    // Leaves hang in bunches; each bunch is round and has a lit and a dark side.
    const bunches = r < 3 ? 3 : Math.round(5 + r * 0.35)
    const crown = Array.from({length: bunches}, (_, i) => {
      const angle = (i / bunches) * 6.28 + rnd() * 0.9
      const out = i ? 0.58 * Math.sqrt(0.35 + rnd() * 0.65) : 0
      return {
        x: x + Math.cos(angle) * out * r,
        y: middle + Math.sin(angle) * out * r * tall,
        r: r * (0.4 + rnd() * 0.16),
        deep: Math.sin(angle) * out,
      }
    }).sort((a, b) => b.deep - a.deep)
    const touches = r < 3 ? 7 : Math.round(13 + r * 1.1)
    const size = r < 3 ? 0.55 : 0.2 + 0.9 / r
    for (const bunch of crown) {
      if (!bare)
        this.dab(bunch.x, bunch.y, bunch.r, bunch.r * 0.95, this.tone(own, 0.02 + thin), 0.95, 0.25)
      for (let i = 0; i < touches; i++) {
        const angle = rnd() * 6.28
        const out = Math.sqrt(rnd()) * 1.02
        const [nx, ny] = [Math.cos(angle) * out, Math.sin(angle) * out]
        const [px, py] = [bunch.x + nx * bunch.r, bunch.y + ny * bunch.r]
        const [cx, cy] = [(px - x) / r, (py - middle) / (r * tall)]
        const toLight = -(nx * 0.3 + cx * 0.5) * light.side - ny * 0.42 - cy * 0.42
        const lit = clamp(0.3 + toLight * 0.95 + (rnd() - 0.5) * 0.22 + thin * 0.5)
        const k = r * size * (0.6 + rnd() * 0.55)
        const turn = rnd() * 3
        if (bare) {
          const snowy = rnd() < 0.45 - ny * 0.4
          const paint = snowy ? this.tone(SNOW, 0.25 + lit * 0.75) : this.tone(own, lit)
          this.dab(px, py, k * 0.9, k * 0.5, paint, snowy ? 0.55 : 0.26, 0.6, snowy ? 0 : turn)
        } else this.dab(px, py, k, k * 0.66, this.tone(own, lit), 0.85, 0.3, turn)
      }
    }
  }

  private spruce(x: number, y: number, r: number, rnd: () => number) {
    const {dress, light} = this
    const height = r * 3.3
    const tiers = Math.max(4, Math.round(3 + r * 0.7))
    this.stroke(x, y - r * 0.3, r, r * 0.2 + 0.4, 1.57, this.tone('#6E5647', 0.2), {dry: 0})
    for (let tier = 0; tier < tiers; tier++) {
      const up = tier / tiers
      const wide = r * (1 - up) ** 0.85 + r * 0.12
      const at = y - r * 0.35 - up * (height - r * 0.4)
      const many = Math.max(4, Math.round(wide * 1.8))
      for (let i = 0; i <= many; i++) {
        const across = (i / many) * 2 - 1
        const lit = clamp(0.28 - across * light.side * 0.5 + (rnd() - 0.5) * 0.3)
        const hang = 1.57 - across * 0.95
        const long = (height / tiers) * (1.35 + rnd() * 0.4)
        const [px, py] = [x + across * wide * 0.72, at - (1 - Math.abs(across)) * long * 0.5]
        const breadth = (wide / many) * 2.3 + 0.5
        this.stroke(px, py, long, breadth, hang, this.tone(dress.spruce, lit), {dry: 0.15})
        if (dress.snow)
          this.stroke(
            px,
            py - long * 0.22,
            long * 0.62,
            breadth * 0.8,
            hang,
            this.tone(SNOW, 0.3 + lit * 0.8),
            {dry: 0.3, strength: 0.85},
          )
      }
    }
  }

  /** Small touches of colour in the grass: flowers, or stalks in the snow. */
  flowers(count: number, spot: (rnd: () => number) => [x: number, y: number, r: number], seed = 3) {
    const rnd = random(seed)
    for (let i = 0; i < count; i++) {
      const [x, y, r] = spot(rnd)
      const pigment = this.dress.flowers[Math.floor(rnd() * 3)]
      this.dab(x, y, r, r * 0.8, this.tone(pigment, 0.8), 0.85, 0.4)
    }
  }

  /** A cottage: `x` is its left wall, `y` its foot. Its windows shine at dusk and at night. */
  house(x: number, y: number, w: number, h: number, roof = '#CF6A4A', wall = '#F4E6CE') {
    const {light, look, dress} = this
    const eaves = y - h
    const top = eaves - h * 0.72
    const lit = (left: boolean) => (left === light.side > 0 ? 0.95 : 0.3)
    const side = w * 0.3
    const flat = (text: string, paint: Paint) =>
      this.flat(
        text.split(' ').map(point => point.split(',').map(Number) as [number, number]),
        paint,
      )
    const gableTop = x + side / 2
    this.dab(
      x + w / 2 + light.side * w * 0.3,
      y,
      w * 0.8,
      h * 0.16,
      this.tone(dress.grass[2], 0),
      0.6,
      0.6,
    )
    flat(
      `${x + side},${eaves} ${x + w},${eaves} ${x + w},${y} ${x + side},${y}`,
      this.tone(wall, lit(false) * 0.75 + 0.15),
    )
    flat(
      `${gableTop},${top} ${x + side},${eaves} ${x + side},${y} ${x},${y} ${x},${eaves}`,
      this.tone(wall, lit(true)),
    )
    const cover = dress.snow ? SNOW : roof
    flat(
      `${gableTop},${top - h * 0.05} ${x + w - side * 0.35},${top - h * 0.05} ${x + w + h * 0.12},${eaves + h * 0.1} ${x + side + h * 0.05},${eaves + h * 0.1}`,
      this.tone(cover, lit(false) * 0.6 + 0.4),
    )
    this.stroke(
      (gableTop + x - h * 0.1) / 2,
      (top + eaves) / 2,
      Math.hypot(gableTop - x, eaves - top) * 1.25,
      h * 0.13,
      Math.atan2(top - eaves, gableTop - x),
      this.tone(cover, lit(true)),
      {dry: 0},
    )
    const glass =
      look.hour === 'night'
        ? rgb('#FFD27A')
        : look.hour === 'dusk'
          ? rgb('#FFDD9A')
          : this.tone('#5F7C94', 0.4)
    const pane = h * 0.3
    for (const u of w > 12 ? [0.5, 0.78] : [0.62])
      flat(
        `${x + w * u},${y - h * 0.7} ${x + w * u + pane},${y - h * 0.7} ${x + w * u + pane},${y - h * 0.32} ${x + w * u},${y - h * 0.32}`,
        glass,
      )
  }
}
