/** What is behind the wall: sky, clouds, distant woods, hills and a bank with daisies. It is always the same. */
import type {DrawContext} from '../../../services/drawing.ts'
import {colors, withAlpha} from '../../../theme/theme.ts'
import {OUTER_RAINBOW, RAINBOW} from '../../../ui/rainbow.ts'
import type {Bounds} from '../room/geometry.ts'
import type {BreachScene} from './breachLook.ts'
import {type CloudSpec, circle} from './clouds.ts'
import {
  cloudShadow,
  crest,
  daisy,
  fade,
  grassClumps,
  hill,
  outlineLand,
  ridge,
  type Spot,
  type Streak,
  shade,
  streak,
  tuft,
  type Wave,
  wave,
} from './land.ts'

/**
 * Turns two lists of numbers, one for each scene, into meadows that can paint themselves.
 * `makeMeadow` works out the boxes, places the clouds and makes the painters for sky and rainbow,
 * while `groundOf` samples the ridges and makes four layers of ground. This happens once, when the
 * module loads. The painters keep the finished points and draw only when they are called with a
 * context. Nearly everything is placed from the horizon `H`, so moving it moves the land and the
 * clouds together.
 */
type Plant = readonly [x: number, size: number]

/** Heights of clouds are above the horizon `H`, those of the ground below it. */
type MeadowSpec = {
  x0: number
  x1: number
  H: number
  /**
   * Counted from the top like `bow` and `wisps`, not from the horizon.
   */
  sun: Spot
  /** Middle and radius of the rainbow. */
  bow: readonly [x: number, y: number, r: number]
  wisps: readonly (readonly [x: number, y: number, w: number, alpha: number])[]
  big: CloudSpec
  small: readonly Omit<CloudSpec, 'lean'>[]
  farStreaks: readonly Streak[]
  midStreaks: readonly Streak[]
  /**
   * `w` and `h` are half the width and height.
   */
  shadows: readonly (readonly [x: number, below: number, w: number, h: number])[]
  /**
   * Tufts and daisies have no y, because the bank's height at their x gives it.
   */
  tufts: readonly Plant[]
  daisies: readonly Plant[]
}

/**
 * `BATHROOM` takes over the streaks, tufts and daisies from here, so a change to those lists shows
 * in both scenes.
 */
const LIVING: MeadowSpec = {
  x0: -200,
  x1: 760,
  H: 175,
  sun: [64, 48],
  bow: [236, 300, 226],
  wisps: [
    [230, 34, 170, 0.5],
    [520, 58, 150, 0.42],
  ],
  big: {x: 372, by: 2, w: 220, h: 158, seed: 11, lean: -0.35},
  small: [
    {x: 120, by: 104, w: 90, h: 30, seed: 5},
    {x: 600, by: 62, w: 110, h: 36, seed: 3},
    {x: -260, by: 136, w: 80, h: 26, seed: 7},
  ],
  farStreaks: [
    [260, 12, 140, 3.5, 0.55],
    [720, 16, 180, 4, 0.5],
    [-120, 10, 120, 3, 0.5],
  ],
  midStreaks: [
    [560, 50, 220, 8, 0.5],
    [300, 66, 170, 7, 0.45],
    [-110, 74, 200, 8, 0.42],
  ],
  shadows: [
    [420, 58, 170, 17],
    [-160, 70, 130, 14],
  ],
  tufts: [
    [250, 1.05],
    [470, 0.9],
    [640, 1.25],
    [-60, 1],
  ],
  daisies: [
    [350, 1],
    [560, 0.9],
    [760, 1.05],
    [-120, 0.95],
  ],
}

/**
 * The lists taken from `LIVING` keep their x but sit 37 lower, with the horizon at 212 instead of
 * 175. The added entries fill the part beyond 760.
 */
const BATHROOM: MeadowSpec = {
  x0: -200,
  x1: 1120,
  H: 212,
  sun: [380, 24],
  bow: [560, 304, 188],
  wisps: [
    [640, 40, 170, 0.55],
    [200, 60, 180, 0.45],
  ],
  big: {x: 452, by: 2, w: 230, h: 170, seed: 11, lean: 0.35},
  small: [
    {x: 800, by: 70, w: 110, h: 36, seed: 3},
    {x: 250, by: 120, w: 90, h: 30, seed: 5},
    {x: 1000, by: 150, w: 80, h: 26, seed: 7},
  ],
  farStreaks: [...LIVING.farStreaks, [980, 10, 120, 3, 0.5]],
  midStreaks: [...LIVING.midStreaks, [820, 74, 200, 8, 0.42]],
  shadows: [
    [420, 58, 170, 17],
    [900, 70, 130, 14],
  ],
  tufts: [...LIVING.tufts, [860, 1]],
  daisies: [...LIVING.daisies, [960, 0.95]],
}

type GroundLayer = {
  key: 'trees' | 'far' | 'mid' | 'near'
  /** How much it moves with the room. Things that are far away hardly do. */
  m: number
  /** Its upper and lower end. It reaches down to where the next layer covers it everywhere. */
  y0: number
  /**
   * `paint` does not keep to these ends: the hills are filled down to 380, for example.
   */
  y1: number
  /** For a layer that is so near that it needs more pixels. */
  crisp?: boolean
  paint: (context: DrawContext) => void
}

export type Meadow = {
  X0: number
  X1: number
  SKY_BOX: Bounds
  BOW_BOX: Bounds
  /** From far to near. */
  GROUND: GroundLayer[]
  BIG_CLOUD: CloudSpec
  SMALL_CLOUDS: CloudSpec[]
  paintSky: (context: DrawContext) => void
  paintBow: (context: DrawContext) => void
}

/** The small clouds drift, and come back after this many units, which take this many seconds. */
export const CLOUD_LOOP = 1280
/**
 * That is about 4.9 units a second.
 */
export const DRIFT_S = 260

const TREES: Wave = [
  [4, 70, 0.4],
  [3, 31, 1.3],
  [2, 13, 0.9],
]
const HILLS: Wave = [
  [5, 380, 0.9],
  [2.5, 150, 2.4],
]
/**
 * The heights add up to 7.5, so the bank's top lies between about `H + 94.5` and `H + 109.5`. The
 * layer behind ends at `H + 114`; a higher wave here needs a new look at that end.
 */
const BANK: Wave = [
  [5, 280, 2.2],
  [2.5, 96, 0.7],
]

function groundOf({x0, x1, H, ...spec}: MeadowSpec): GroundLayer[] {
  // Where the wave falls below -2.5, the treetops are flat at `H - 3`. At most they reach 11.5
  // higher, to `H - 14.5`.
  const trees = ridge(x0, x1, 12, x => H - 3 - Math.max(0, 2.5 + wave(x, TREES)))
  const far = ridge(x0, x1, 20, x => H + wave(x, [[1.5, 300, 0.2]]))
  const mid = ridge(x0, x1, 16, x => H + 30 + wave(x, HILLS))
  // Kept as a function because tufts and daisies need the height between the sampled points too.
  const bankAt = (x: number) => H + 102 + wave(x, BANK)
  const near = ridge(x0, x1, 24, bankAt)
  return [
    {
      key: 'trees',
      m: 0.07,
      y0: H - 38,
      y1: H + 6,
      paint(context) {
        outlineLand(context, trees, H + 6)
        context.fillStyle = fade(context, H - 22, H + 2, [
          [0, '#A8C6D6'],
          [1, '#C3DAD9'],
        ])
        context.fill()
        // A pale haze over the foot of the trees, densest at `H + 2`, which is 0.6 of the way
        // down.
        context.fillStyle = fade(context, H - 40, H + 30, [
          [0, withAlpha('#FFFFFF', 0)],
          [0.6, withAlpha('#F4FAFC', 0.55)],
          [1, withAlpha('#F4FAFC', 0)],
        ])
        context.fillRect(x0, H - 34, x1 - x0, 60)
      },
    },
    {
      key: 'far',
      m: 0.12,
      y0: H - 4,
      y1: H + 42,
      paint(context) {
        hill(context, far, ['#B9DCA0', '#A3D18A'], [H - 2, H + 34])
        crest(context, far, withAlpha(shade('#A3D18A', 0.22), 0.55), 0.7)
        for (const each of spec.farStreaks) streak(context, each, H + each[1])
      },
    },
    {
      key: 'mid',
      m: 0.32,
      y0: H + 18,
      y1: H + 114,
      paint(context) {
        hill(context, mid, ['#93CC73', '#6DB458'], [H + 18, H + 120])
        crest(context, mid, withAlpha(shade('#93CC73', 0.32), 0.75), 1)
        // Shadows come before the streaks, so that light lies on top where they overlap.
        for (const [x, below, w, h] of spec.shadows) cloudShadow(context, x, H + below, w, h)
        for (const each of spec.midStreaks) streak(context, each, H + each[1])
      },
    },
    {
      key: 'near',
      m: 0.62,
      y0: H + 54,
      y1: 362,
      crisp: true,
      paint(context) {
        // Land, clumps and tufts form one path, which serves for both the stroke and the fill.
        // Edges of blades inside the land are covered by the fill, so one outline runs round
        // everything.
        const bank = () => {
          outlineLand(context, near, 380)
          grassClumps(context, near, 43, 13)
          for (const [x, size] of spec.tufts) tuft(context, x, bankAt(x) + 2, size)
        }
        // The fill covers the inner half of the outline, so that only the outer half shows.
        bank()
        context.strokeStyle = withAlpha(colors.ink, 0.85)
        context.lineWidth = 2.8
        context.lineJoin = 'round'
        context.stroke()
        context.fillStyle = fade(context, H + 70, H + 190, [
          [0, '#62B050'],
          [1, '#4C9944'],
        ])
        context.fill()
        // Without a new path, the next fill would tint the whole bank. The second row of grass is
        // 7 lower and shorter, and has another seed, so it does not repeat the first.
        context.beginPath()
        grassClumps(
          context,
          near.map(({x, y}) => ({x, y: y + 7})),
          48,
          9.1,
        )
        context.fillStyle = withAlpha('#7CC261', 0.4)
        context.fill()
        // The remainder scatters the daisies in height, and keeps the sign of `x`: 350 gives 8 and
        // so 24 below the bank's edge, -120 gives -3 and so 13.
        for (const [x, size] of spec.daisies) daisy(context, x, bankAt(x) + 16 + (x % 9), size)
      },
    },
  ]
}

function makeMeadow(spec: MeadowSpec): Meadow {
  const {x0, x1, H, sun, bow, wisps, big, small} = spec
  // This `by` is the y of the rainbow's middle, while the `by` of a cloud is a height above the
  // horizon.
  const [bx, by, r] = bow
  const SKY_BOX = [x0, -96, x1, H + 8] as const
  // The outer ring ends at `r + 48`, so 50 leaves a small margin. In `LIVING` the box runs from
  // -40 to 512 and from 24 to 215.
  const BOW_BOX = [bx - r - 50, by - r - 50, bx + r + 50, H + 40] as const
  const fill = (context: DrawContext, [left, top, right, bottom]: Bounds) =>
    context.fillRect(left, top, right - left, bottom - top)
  return {
    X0: x0,
    X1: x1,
    SKY_BOX,
    BOW_BOX,
    GROUND: groundOf(spec),
    BIG_CLOUD: {...big, by: H - big.by},
    SMALL_CLOUDS: small.map(cloud => ({...cloud, by: H - cloud.by, lean: 0})),
    paintSky(context) {
      // The gradient starts above the box, so the top edge at -96 already has a colour about 0.19
      // of the way down.
      context.fillStyle = fade(context, -160, H + 2, [
        [0, '#4D9BE0'],
        [0.4, '#76B7EA'],
        [0.78, '#B2D9F3'],
        [1, '#E4F3FA'],
      ])
      fill(context, SKY_BOX)
      // It is fully clear at 150, the radius of the circle it fills, so no edge shows.
      const glow = context.createRadialGradient(...sun, 0, ...sun, 150)
      glow.addColorStop(0, 'rgba(255,255,255,0.9)')
      glow.addColorStop(0.18, withAlpha('#FFFBE6', 0.55))
      glow.addColorStop(0.5, withAlpha('#FFF6D8', 0.16))
      glow.addColorStop(1, withAlpha('#FFF6D8', 0))
      for (const [radius, style] of [
        [150, glow],
        [11, 'rgba(255,255,255,0.95)'],
      ] as const) {
        context.beginPath()
        circle(context, ...sun, radius)
        context.fillStyle = style
        context.fill()
      }
      for (const [x, y, w, alpha] of wisps) {
        context.beginPath()
        context.moveTo(x - w / 2, y)
        context.quadraticCurveTo(x - 0.1 * w, y - 0.07 * w, x + w / 2, y - 0.02 * w)
        context.quadraticCurveTo(x, y + 0.035 * w, x - w / 2, y)
        context.fillStyle = withAlpha('#FFFFFF', alpha)
        context.fill()
      }
    },
    paintBow(context) {
      // `at` runs from 0 at the inner edge to 1 at the outer, but the gradient starts at the
      // middle. With 212 and 242, an `at` of 0.5 becomes 227 / 242, about 0.94. The clear first
      // stop keeps everything inside the ring empty.
      const ring = (inner: number, outer: number, stops: typeof RAINBOW) => {
        const colors = context.createRadialGradient(bx, by, 0, bx, by, outer)
        colors.addColorStop(inner / outer, 'rgba(255,255,255,0)')
        for (const [rgb, at, alpha] of stops)
          colors.addColorStop((inner + (outer - inner) * at) / outer, `rgba(${rgb},${alpha})`)
        context.beginPath()
        circle(context, bx, by, outer)
        context.fillStyle = colors
        context.fill()
      }
      ring(r + 26, r + 48, OUTER_RAINBOW)
      ring(r - 14, r + 16, RAINBOW)
      // It fades towards the horizon.
      context.globalCompositeOperation = 'destination-in'
      // Only the alpha counts here: what is already painted is kept in that proportion, and
      // whatever lies outside the box is erased, such as the lower part of the circles. The
      // rainbow therefore needs a surface of its own.
      context.fillStyle = fade(context, by - r - 40, H + 40, [
        [0, withAlpha('#FFFFFF', 0.55)],
        [0.45, '#FFFFFF'],
        [0.82, withAlpha('#FFFFFF', 0.9)],
        [1, withAlpha('#FFFFFF', 0)],
      ])
      fill(context, BOW_BOX)
      // Otherwise, later drawing on this context would go on erasing.
      context.globalCompositeOperation = 'source-over'
    },
  }
}

const MEADOWS: Record<BreachScene, Meadow> = {
  living: makeMeadow(LIVING),
  bathroom: makeMeadow(BATHROOM),
}

/**
 * Callers share one object for each scene, so a change to it would reach them all.
 */
export const meadowFor = (scene: BreachScene) => MEADOWS[scene]
