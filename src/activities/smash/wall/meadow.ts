/** What lies behind the wall: sky, clouds, a wood far off, hills and a bank with daisies. It is the same on every visit. */
import type {DrawContext} from '../../../services/drawing.ts'
import type {Point} from '../../../services/points.ts'
import {OUTER_RAINBOW, RAINBOW} from '../../../ui/rainbow.ts'
import {blendHex, colors, withAlpha} from '../../../ui/theme.ts'
import type {Box} from '../room/geometry.ts'
import {rngOf} from './breach.ts'
import type {BreachScene} from './breachLook.ts'
import {type CloudSpec, circle} from './clouds.ts'

type Spot = readonly [x: number, y: number]
type Streak = readonly [x: number, below: number, w: number, h: number, alpha: number]
type Plant = readonly [x: number, size: number]

/** Heights of clouds are above the horizon `H`, those of the ground below it. */
type MeadowSpec = {
  x0: number
  x1: number
  H: number
  sun: Spot
  /** Middle and radius of the rainbow. */
  bow: readonly [x: number, y: number, r: number]
  wisps: readonly (readonly [x: number, y: number, w: number, alpha: number])[]
  big: CloudSpec
  small: readonly Omit<CloudSpec, 'lean'>[]
  farStreaks: readonly Streak[]
  midStreaks: readonly Streak[]
  shadows: readonly (readonly [x: number, below: number, w: number, h: number])[]
  tufts: readonly Plant[]
  daisies: readonly Plant[]
}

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
  /** How much it moves with the room: far things hardly do. */
  m: number
  /** It reaches down to where the next one covers it everywhere. */
  y0: number
  y1: number
  /** Seen so close that it needs more pixels. */
  crisp?: boolean
  paint: (context: DrawContext) => void
}

export type Meadow = {
  X0: number
  X1: number
  SKY_BOX: Box
  BOW_BOX: Box
  /** From far to near. */
  GROUND: GroundLayer[]
  BIG_CLOUD: CloudSpec
  SMALL_CLOUDS: CloudSpec[]
  paintSky: (context: DrawContext) => void
  paintBow: (context: DrawContext) => void
}

/** The small clouds drift, and come by again after so many units and seconds. */
export const CLOUD_LOOP = 1280
export const DRIFT_S = 260

/** What a colour is outlined with. */
const shade = (color: string, part = 0.4) => blendHex(color, '#1F3020', part)

// Land

type Wave = readonly (readonly [height: number, length: number, phase: number])[]

const wave = (x: number, terms: Wave) =>
  terms.reduce(
    (sum, [height, length, phase]) => sum + height * Math.sin((2 * Math.PI * x) / length + phase),
    0,
  )

function ridge(x0: number, x1: number, step: number, height: (x: number) => number) {
  const points: Point[] = []
  for (let x = x0; x <= x1 + 0.01; x += step) points.push({x, y: height(x)})
  return points
}

/** Adds a soft line through the points to the path. */
function curve(context: DrawContext, points: readonly Point[]) {
  const at = (i: number) => points[Math.min(points.length - 1, Math.max(0, i))]!
  context.moveTo(at(0).x, at(0).y)
  for (let i = 0; i < points.length - 1; i++) {
    const [before, from, to, after] = [at(i - 1), at(i), at(i + 1), at(i + 2)]
    context.bezierCurveTo(
      from.x + (to.x - before.x) / 6,
      from.y + (to.y - before.y) / 6,
      to.x - (after.x - from.x) / 6,
      to.y - (after.y - from.y) / 6,
      to.x,
      to.y,
    )
  }
}

function land(context: DrawContext, points: readonly Point[], bottom: number) {
  context.beginPath()
  curve(context, points)
  context.lineTo(points.at(-1)!.x, bottom)
  context.lineTo(points[0]!.x, bottom)
  context.closePath()
}

type Stop = readonly [at: number, color: string]

function fade(context: DrawContext, top: number, bottom: number, stops: readonly Stop[]) {
  const gradient = context.createLinearGradient(0, top, 0, bottom)
  for (const [at, color] of stops) gradient.addColorStop(at, color)
  return gradient
}

function hill(
  context: DrawContext,
  points: readonly Point[],
  colors: [string, string],
  ends: Spot,
) {
  land(context, points, 380)
  context.fillStyle = fade(context, ...ends, [
    [0, colors[0]],
    [1, colors[1]],
  ])
  context.fill()
}

function crest(context: DrawContext, points: readonly Point[], color: string, width: number) {
  context.beginPath()
  curve(context, points)
  context.strokeStyle = color
  context.lineWidth = width
  context.lineCap = context.lineJoin = 'round'
  context.stroke()
}

/** A patch of light. */
function streak(context: DrawContext, [x, , w, h, alpha]: Streak, y: number) {
  context.beginPath()
  context.moveTo(x - w / 2, y)
  context.quadraticCurveTo(x, y - h, x + w / 2, y - 0.3 * h)
  context.quadraticCurveTo(x + 0.05 * w, y + 0.4 * h, x - w / 2, y)
  context.fillStyle = withAlpha('#D3EEAF', alpha)
  context.fill()
}

function cloudShadow(context: DrawContext, x: number, y: number, w: number, h: number) {
  context.save()
  context.translate(x, y)
  context.scale(w, h)
  const dark = context.createRadialGradient(0, 0, 0, 0, 0, 1)
  for (const [at, alpha] of [
    [0, 0.3],
    [0.65, 0.16],
    [1, 0],
  ] as const)
    dark.addColorStop(at, withAlpha('#2E6B3A', alpha))
  context.fillStyle = dark
  context.beginPath()
  circle(context, 0, 0, 1)
  context.fill()
  context.restore()
}

// Plants, each added to the path

/** `tip`: how far it leans to the right. */
type Blade = {x: number; y: number; w: number; h: number; tip: number}

function blade(context: DrawContext, {x, y, w, h, tip}: Blade) {
  context.moveTo(x - w, y)
  context.quadraticCurveTo(x - 0.2 * w + 0.3 * tip, y - 0.6 * h, x + tip, y - h)
  context.quadraticCurveTo(x + 0.65 * w + 0.44 * tip, y - 0.5 * h, x + w, y)
  context.closePath()
}

function grassClumps(context: DrawContext, points: readonly Point[], seed: number, height: number) {
  const rnd = rngOf(seed)
  const ridgeAt = (x: number) =>
    points.reduce((best, each) => (Math.abs(each.x - x) < Math.abs(best.x - x) ? each : best)).y
  const end = points.at(-1)!.x
  for (let x = points[0]!.x + 20 * rnd(); x < end; x += 16 + 26 * rnd()) {
    const y = ridgeAt(x) + 2
    const count = 2 + Math.floor(3 * rnd())
    for (let i = 0; i < count; i++) {
      const foot = x + (i - count / 2) * 4.5 + (rnd() - 0.5) * 3
      const h = height * (0.4 + 0.6 * rnd())
      const lean = 0.45 * rnd()
      const w = 2.2 + 1.6 * rnd()
      blade(context, {x: foot, y, w, h, tip: (0.15 + lean) * h})
    }
  }
}

const LEAVES = [
  [-4, 20, -0.2, 2.8],
  [5, 17, 0.6, 2.6],
  [0, 30, 0.34, 3.2],
  [-1, 24, 0.08, 2.8],
] as const

function tuft(context: DrawContext, x: number, y: number, size: number) {
  for (const [off, height, lean, width] of LEAVES) {
    const h = height * size
    blade(context, {x: x + off * size, y, w: width * size, h, tip: lean * h})
  }
}

function daisy(context: DrawContext, x: number, y: number, size: number) {
  context.strokeStyle = shade('#FFFFFF', 0.5)
  context.lineWidth = 0.9 * size
  const dot = (cx: number, cy: number, r: number, color: string) => {
    context.beginPath()
    circle(context, cx, cy, r * size)
    context.fillStyle = color
    context.fill()
    context.stroke()
  }
  for (let i = 0; i < 5; i++) {
    const angle = (2 * Math.PI * i) / 5
    const far = 2.6 * size
    dot(x + far * Math.sin(angle), y - far * Math.cos(angle), 2.1, '#FFFFFF')
  }
  dot(x, y, 1.6, '#FFD34D')
}

// The whole of it

function groundOf({x0, x1, H, ...spec}: MeadowSpec): GroundLayer[] {
  const trees = ridge(
    x0,
    x1,
    12,
    x =>
      H -
      3 -
      Math.max(
        0,
        2.5 +
          wave(x, [
            [4, 70, 0.4],
            [3, 31, 1.3],
            [2, 13, 0.9],
          ]),
      ),
  )
  const far = ridge(x0, x1, 20, x => H + wave(x, [[1.5, 300, 0.2]]))
  const mid = ridge(
    x0,
    x1,
    16,
    x =>
      H +
      30 +
      wave(x, [
        [5, 380, 0.9],
        [2.5, 150, 2.4],
      ]),
  )
  const bankAt = (x: number) =>
    H +
    102 +
    wave(x, [
      [5, 280, 2.2],
      [2.5, 96, 0.7],
    ])
  const near = ridge(x0, x1, 24, bankAt)
  return [
    {
      key: 'trees',
      m: 0.07,
      y0: H - 38,
      y1: H + 6,
      paint(context) {
        land(context, trees, H + 6)
        context.fillStyle = fade(context, H - 22, H + 2, [
          [0, '#A8C6D6'],
          [1, '#C3DAD9'],
        ])
        context.fill()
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
        const bank = () => {
          land(context, near, 380)
          grassClumps(context, near, 43, 13)
          for (const [x, size] of spec.tufts) tuft(context, x, bankAt(x) + 2, size)
        }
        // Filled over its own outline, it is inked on the outside alone.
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
        context.beginPath()
        grassClumps(
          context,
          near.map(({x, y}) => ({x, y: y + 7})),
          48,
          9.1,
        )
        context.fillStyle = withAlpha('#7CC261', 0.4)
        context.fill()
        for (const [x, size] of spec.daisies) daisy(context, x, bankAt(x) + 16 + (x % 9), size)
      },
    },
  ]
}

function makeMeadow(spec: MeadowSpec): Meadow {
  const {x0, x1, H, sun, bow, wisps, big, small} = spec
  const [bx, by, r] = bow
  const SKY_BOX = [x0, -96, x1, H + 8] as const
  const BOW_BOX = [bx - r - 50, by - r - 50, bx + r + 50, H + 40] as const
  const fill = (context: DrawContext, [left, top, right, bottom]: Box) =>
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
      context.fillStyle = fade(context, -160, H + 2, [
        [0, '#4D9BE0'],
        [0.4, '#76B7EA'],
        [0.78, '#B2D9F3'],
        [1, '#E4F3FA'],
      ])
      fill(context, SKY_BOX)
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
      context.fillStyle = fade(context, by - r - 40, H + 40, [
        [0, withAlpha('#FFFFFF', 0.55)],
        [0.45, '#FFFFFF'],
        [0.82, withAlpha('#FFFFFF', 0.9)],
        [1, withAlpha('#FFFFFF', 0)],
      ])
      fill(context, BOW_BOX)
      context.globalCompositeOperation = 'source-over'
    },
  }
}

const MEADOWS: Record<BreachScene, Meadow> = {
  living: makeMeadow(LIVING),
  bathroom: makeMeadow(BATHROOM),
}

export const meadowFor = (scene: BreachScene) => MEADOWS[scene]
