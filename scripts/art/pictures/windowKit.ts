// What all landscapes outside the train window share: the light of four times of day, the colours of four seasons, and
// how ground is painted. Shapes depend on neither, as the app fades from one scene to the next.

import type {Season, Tod, WindowCombo} from '../../../src/window/scenes.ts'
import {type LAYERS, LIGHT_DIR} from '../../../src/window/world.ts'
import {clouds, random} from '../kit/chance.ts'
import {across, blend, clamp, Gouache, type Point, type RGB, rgb, rise} from '../kit/gouache.ts'

type Light = {
  /** How much of a thing's own colour is left in the shade, and how much the sun or the moon adds. */
  shade: RGB
  beam: RGB
  /** The colour into which distant things fade, and how much of it is over everything. */
  haze: RGB
  air: number
  /** How much of a colour the eye still sees. */
  colour: number
  /** Length of a shadow on the ground, relative to the height of what casts it. */
  shadow: number
}

export const LIGHT: Record<Tod, Light> = {
  morning: {
    shade: [0.68, 0.65, 0.77],
    beam: [0.42, 0.33, 0.17],
    haze: rgb('#EACBC3'),
    air: 0.07,
    colour: 1,
    shadow: 1.5,
  },
  day: {
    shade: [0.52, 0.65, 0.74],
    beam: [0.53, 0.4, 0.23],
    haze: rgb('#BCD6EA'),
    air: 0,
    colour: 1,
    shadow: 0.4,
  },
  dusk: {
    shade: [0.46, 0.36, 0.56],
    beam: [0.66, 0.42, 0.12],
    haze: rgb('#D39A90'),
    air: 0.03,
    colour: 1,
    shadow: 1.7,
  },
  night: {
    shade: [0.17, 0.25, 0.41],
    beam: [0.2, 0.25, 0.33],
    haze: rgb('#35437A'),
    air: 0.2,
    colour: 0.6,
    shadow: 0.7,
  },
}
export const TIMES = Object.keys(LIGHT) as Tod[]

/** Colours as they are in white light: middle, fresh, deep. */
export type Pigments = readonly [string, string, string]

type Dress = {
  grass: Pigments
  /** Crops on the fields: bright, pale, green. */
  crops: Pigments
  /** Crowns of broad-leaved trees; each tree has one of them. */
  leaves: Pigments
  spruce: string
  /** Blades and stalks along the track, from the dark ones behind to the bright ones in front. */
  blades: Pigments
  flowers: Pigments
  rock: string
  isSnowy: boolean
}

const DRESS: Record<Season, Dress> = {
  spring: {
    grass: ['#A3CD70', '#CFE292', '#78B06B'],
    crops: ['#F0E071', '#D2E59E', '#93C67A'],
    leaves: ['#94C56F', '#FFD0D2', '#BAD782'],
    spruce: '#4E8A68',
    blades: ['#5E9C63', '#8CC063', '#C8E086'],
    flowers: ['#F9CBD6', '#FFF6E0', '#F7DE6E'],
    rock: '#B3B5A6',
    isSnowy: false,
  },
  summer: {
    grass: ['#93C060', '#C3D87C', '#619E5A'],
    crops: ['#F3CE63', '#DCDD82', '#82B95E'],
    leaves: ['#66A356', '#8FBB5C', '#4B8B5E'],
    spruce: '#3F785C',
    blades: ['#447F50', '#74AC52', '#B5D166'],
    flowers: ['#F0604A', '#FFFBEA', '#FFD957'],
    rock: '#AEAD9C',
    isSnowy: false,
  },
  autumn: {
    grass: ['#D8BE78', '#EFDA9C', '#AE985E'],
    crops: ['#E6B45C', '#F0D899', '#C2A865'],
    leaves: ['#E0823F', '#E8B04A', '#C9553A'],
    spruce: '#5C7D60',
    blades: ['#967A4C', '#CDA85F', '#EBD08A'],
    flowers: ['#D95F3B', '#F4DFA5', '#B0563C'],
    rock: '#B3A48F',
    isSnowy: false,
  },
  winter: {
    grass: ['#E9EFF7', '#FBFCFF', '#C6D3E6'],
    crops: ['#F6F8FC', '#DCE5F1', '#D2DDEC'],
    leaves: ['#8E8694', '#9A8E92', '#7F7C90'],
    spruce: '#557A78',
    blades: ['#A39387', '#C9B28C', '#E6D6B2'],
    flowers: ['#C9B38E', '#F6F8FC', '#A8937A'],
    rock: '#A4ABBB',
    isSnowy: true,
  },
}
export const SEASONS = Object.keys(DRESS) as Season[]

export const SNOW = '#F7FAFF'

export type Line = (x: number) => number

/** Calculates a line in advance, at four points per unit. */
const steps = (tile: number, height: Line): Line => {
  const heights = Float32Array.from({length: tile * 4 + 1}, (_, i) => height((i / 4) % tile))
  return x => {
    const at = (((x % tile) + tile) % tile) * 4
    const i = Math.floor(at)
    return heights[i] + (heights[i + 1] - heights[i]) * (at - i)
  }
}

/**
 * A line over the tile through the given points, "x,y x,y …"; it closes on itself and never overshoots
 * them. `rough` units of lumps and grit keep it from looking drawn with a ruler.
 */
export const ridge = (text: string, tile: number, rough = 0, seed = 5) => {
  const points = text.split(' ').map(point => point.split(',').map(Number) as [number, number])
  const count = points.length
  const at = (i: number): Point => {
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
  return steps(tile, x => {
    let i = count - 1
    while (i >= 0 && points[i][0] > x) i--
    const [[x0, y0], [x1, y1]] = [at(i), at(i + 1)]
    const width = x1 - x0
    const t = (x - x0) / width
    const from = lean[(i + count) % count] * width
    const to = lean[(i + 1) % count] * width
    const y =
      y0 * (1 + 2 * t) * (1 - t) ** 2 +
      from * t * (1 - t) ** 2 +
      y1 * t * t * (3 - 2 * t) +
      to * t * t * (t - 1)
    return y + (grit(x, 0) - 0.5 + (lumps(x, 0) - 0.5) * 2) * rough
  })
}

/** One strip of the land, as it looks in one scene. */
export class Landscape extends Gouache {
  readonly dress: Dress
  readonly light: Light
  /** 1 when the light comes from the left, -1 from the right. */
  readonly side: 1 | -1

  /** `far`: 0 at the track, 1 lost in the haze. */
  constructor(
    {P, y0, y1}: {P: number; y0: number; y1: number},
    readonly scene: WindowCombo,
    public far: number,
  ) {
    super(P, y1 - y0, y0)
    this.dress = DRESS[scene.season]
    this.light = LIGHT[scene.tod]
    this.side = LIGHT_DIR[scene.tod]
  }

  /** A colour as it looks from the train, `lit` from 0 in the shade to 1 in the sun. */
  tone(pigment: string | RGB, lit: number, haze = 0): RGB {
    const {shade, beam, haze: air, air: least, colour} = this.light
    const own = typeof pigment === 'string' ? rgb(pigment) : pigment
    const grey = own[0] * 0.3 + own[1] * 0.6 + own[2] * 0.1
    const [r, g, b] = own.map((part, i) => {
      const seen = grey + (part - grey) * colour
      return Math.min(255, seen * (shade[i] + beam[i] * lit))
    })
    return blend([r, g, b], air, clamp(this.far + least + haze))
  }

  /**
   * Land below a line: a ground that rolls through light and shade, and brush strokes along its slope.
   * `size` is that of the brush.
   */
  land(line: Line, pigments: Pigments, {size = 1, strokes = 1500, seed = 1, mist = 0} = {}) {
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
      const facing = -slope(x) * this.side * Math.exp(-depth / (26 * size))
      const crest = 0.24 * Math.exp(-depth / (3.4 * size))
      const lit = 0.66 + swell * 0.9 + facing * 0.9 + crest + turn * 0.3
      const row = Math.round((clamp(kind, -1, 1) + 1) * 8)
      const tone = tones[row * 17 + Math.round(clamp(lit) * 16)]
      return mist ? blend(tone, this.light.haze, mist * rise(line(x), this.bottom, y)) : tone
    }
    this.below(line, (x, y) => colour(x, y))
    // Some strokes have a touch of another colour, as if the brush had come from another meadow.
    const stray = [this.dress.crops[0], this.dress.grass[2], '#7FA8B8'].map(hex =>
      this.tone(hex, 0.5),
    )
    this.within(
      (x, y) => clamp((y - line(x)) * this.scale + 0.5),
      () => {
        for (let i = 0; i < strokes; i++) {
          const x = rnd() * this.width
          const deep = rnd() ** 1.25
          const y = line(x) + deep * (this.bottom - line(x))
          const lean = Math.atan(slope(x)) * (1 - deep * 0.75) + (rnd() - 0.5) * 0.1
          const own = colour(x, y, (rnd() - 0.5) * 0.7)
          const paint = i % 9 ? own : blend(own, stray[(i / 9) % 3], 0.3)
          const length = (9 + rnd() * 26) * size
          const strength = 0.35 + rnd() * 0.4
          const breadth = (0.9 + rnd() * 2.2) * size
          this.stroke(...across(x, y, length, lean), breadth, paint, {strength, dry: 0.6})
        }
      },
    )
  }

  /** The shadow on the ground of a thing at x, y, on the side away from the light. */
  shadow(x: number, y: number, width: number, height: number) {
    const long = width + height * this.light.shadow
    const ground = this.tone(this.dress.grass[2], 0)
    const from = x - (this.side * width) / 2
    this.dab(from + (this.side * long) / 2, y, long * 0.56, width * 0.13 + 0.3, ground, {
      strength: 0.55,
      soft: 0.55,
    })
  }

  /** Small touches of colour in the grass: flowers, or stalks in the snow. */
  flowers(count: number, spot: (rnd: () => number) => [x: number, y: number, r: number]) {
    const rnd = random(count)
    for (let i = 0; i < count; i++) {
      const [x, y, r] = spot(rnd)
      const pigment = this.dress.flowers[Math.floor(rnd() * 3)]
      this.dab(x, y, r, r * 0.8, this.tone(pigment, 0.8), {strength: 0.85, soft: 0.4})
    }
  }
}

type Draw = (scene: WindowCombo) => ReturnType<Landscape['toCanvas']>

/** A picture for every time of day of these seasons. */
export const scenes = (seasons: Season[], draw: Draw, name: (scene: WindowCombo) => string) =>
  Object.fromEntries(
    seasons.flatMap(season =>
      TIMES.map(tod => [`window/${name({season, tod})}.webp`, () => draw({season, tod})] as const),
    ),
  )

export const strip = (layer: keyof typeof LAYERS, draw: Draw) =>
  scenes(SEASONS, draw, ({season, tod}) => `strip_${layer}_${season}_${tod}`)
