// The far side of the valley outside the train window: hills in the haze, the lake, and a mountain on
// a long headland. The sun sets behind these ridges, so they never change with season or hour.
import {clouds, random} from '../kit/chance.ts'
import {blend, clamp, type RGB, rgb, rise} from '../kit/gouache.ts'
import {HOURS, type Hour, Landscape, type Look, ridge, SEASONS} from './windowKit.ts'

const FAR_HILLS = ridge(
  '0,238 30,244 56,250.6 67,252.6 71,253.2 75,252.6 92,248 130,239 160,233.4 176,231.28 178,231 180,231.28 200,235.4 240,243 284,239 330,236.4 380,245 430,240 470,238 520,244.5 570,238 604,233.5 638.6,236.6',
  640,
)

const far = (look: Look) => {
  const hills = new Landscape([640, 230, 279], look, 0.6)
  const white = look.season === 'winter'
  const back = white
    ? (['#DCE5F0', '#F4F7FC', '#B4C2D6'] as const)
    : (['#7FA3A6', '#A0BDB2', '#62889A'] as const)
  hills.land(FAR_HILLS, back, {size: 0.8, strokes: 700, seed: 31, mist: 0.35, roll: 0.8})
  hills.far = 0.48
  const front = ridge(
    '0,259 50,262 110,256 170,262 230,254 300,261 360,256 420,262 480,255 560,262 610,256',
    640,
    0.5,
  )
  const nearer = (x: number) => Math.max(front(x), FAR_HILLS(x) + 1.5)
  hills.land(nearer, back, {size: 0.7, strokes: 500, seed: 32, mist: 0.5, roll: 0.7})
  return hills.toCanvas()
}

const lake = (look: Look) => {
  const water = new Landscape([320, 267, 339], look, 0.14)
  const frozen = look.season === 'winter'
  const [deep, pale, dark] = (
    frozen ? ['#CBDAEA', '#F3F7FC', '#AFC4DB'] : ['#7DB4D6', '#CBE4EE', '#5590BC']
  ).map(rgb)
  const swell = clouds(71, 60, 320)
  const paint = (x: number, y: number): RGB => {
    const near = (y - 267) / 72
    const mirror = rise(0.16, 0, near) * 0.5
    const own = blend(blend(deep, pale, (1 - near) * 0.35), dark, mirror + near * 0.25)
    return water.tone(own, 0.62 + (swell(x, y * 5) - 0.5) * 0.5, (1 - near) * 0.3)
  }
  water.fill([0, 267, 320, 339], paint, () => 1)
  const rnd = random(72)
  for (let i = 0; i < 520; i++) {
    const near = rnd() ** 1.2
    const [x, y] = [rnd() * 320, 268 + near * 70]
    const light = rnd() < 0.55
    const tone = water.tone(light ? pale : dark, light ? 0.9 : 0.35, (1 - near) * 0.3)
    const length = (8 + rnd() * 34) * (0.35 + near)
    water.stroke(x, y, length, 0.5 + near * (0.6 + rnd() * 1.3), 0, tone, {
      strength: 0.16 + rnd() * 0.26,
      dry: frozen ? 0.8 : 0.5,
    })
  }
  if (frozen) {
    for (let i = 0; i < 60; i++) {
      const near = rnd()
      const [x, y] = [rnd() * 320, 270 + near * 66]
      water.dab(
        x,
        y,
        10 + rnd() * 40 * (0.4 + near),
        0.8 + near * 2.2,
        water.tone('#FBFCFF', 0.85, (1 - near) * 0.3),
        0.55,
        0.5,
      )
    }
    for (let i = 0; i < 9; i++) {
      let [x, y] = [rnd() * 320, 284 + rnd() * 46]
      for (let part = 0; part < 6; part++) {
        const turn = (rnd() - 0.5) * 0.5
        const long = 5 + rnd() * 11
        water.stroke(x, y, long, 0.7, turn, water.tone('#8CA8C6', 0.5, 0.1), {
          strength: 0.5,
          dry: 0.1,
        })
        x += long * 0.9
        y += Math.sin(turn) * long
      }
    }
  }
  return water.toCanvas()
}

/** Where the lake shows through; the headlands end before it. */
const BAYS = [
  [506, 612],
  [708, 848],
]
const PEAK = [352, 189] as const

const RIDGE = ridge(
  '0,280.8 40,274 84,268 130,272 176,262 214,247 246,236 272,224 294,217 312,206 330,195.5 342,192.4 349,189.7 351,189.1 353,189.1 355,189.7 366,193.6 384,206 402,214 424,235 446,254 468,277 488,296 505,304.6 560,305 612,303.8 630,299 652,295 676,297.5 696,302 708,303.8 780,300 848,296 856,292 866,291.6 884,288 910,284 940,281 957,281.2',
  960,
)
const SHORE = ridge(
  '0,309 40,315 84,332 120,348 300,348 372,336 420,324 462,314 486,308.4 505,305.8 560,306 612,305.8 640,307.5 676,307 708,305.8 780,301 848,297.5 860,296.2 880,298.5 920,303',
  960,
)

const mid = (look: Look) => {
  const hills = new Landscape([960, 187, 342], look, 0.36)
  const {dress, light} = hills
  const white = dress.snow > 0
  // The snow on the summit adds half a unit.
  const top = (x: number) => RIDGE(x) - (white && x >= 350 && x < 354 ? 0.5 : 0)
  const isLand = (x: number) => !BAYS.some(([from, to]) => x >= from && x < to)
  const land = (x: number, y: number) =>
    isLand(x) ? clamp((y - top(x)) * 2 + 0.5) * clamp((SHORE(x) - y) * 2 + 0.5) : 0

  hills.land(x => top(x) - 1, dress.grass, {size: 0.8, strokes: 2600, seed: 51, mist: 0.3})
  mountain(hills, top)
  // Woods wrap the foot of the mountain and thin out towards the water.
  const rnd = random(55)
  const grove = clouds(56, 34, 960)
  const trees: [number, number, number, boolean][] = []
  for (let i = 0; i < 2300; i++) {
    const x = rnd() * 960
    const high = Math.max(top(x) + 2.2, 252 + Math.abs(x - 352) * 0.03)
    const y = high + rnd() ** 1.2 * Math.max(0, SHORE(x) - high - 1)
    const r = 1 + rnd() * 1.3 + rise(290, 340, y) * 0.8
    const spruce = rnd() < 0.55 - (y - 262) * 0.012
    if (grove(x, y * 2.4) > 0.53 && Math.abs(x - 860) > 16) trees.push([x, y, r, spruce])
  }
  trees.sort((a, b) => a[1] - b[1])
  for (const [x, y, r, spruce] of trees) {
    hills.far = 0.4 - rise(262, 335, y) * 0.14
    hills.tree(x, y, spruce ? r * 0.75 : r, spruce ? 'spruce' : 'round')
  }
  // A pale line where the land meets the water.
  hills.far = 0.3
  const beach = hills.tone(white ? '#FFFFFF' : '#E8DCB4', light.side > 0 ? 0.7 : 0.6)
  hills.fill([0, 280, 960, 342], beach, (x, y) => clamp(1 - (SHORE(x) - y) / 1.3) * 0.7)
  hills.wipe((x, y) => 1 - land(x, y))
  return hills.toCanvas()
}

/** Spurs run down from the summit; one side of each lies in the light. */
function mountain(hills: Landscape, top: (x: number) => number) {
  const {dress, light} = hills
  const white = dress.snow > 0
  const spurs = clouds(61, 11)
  const folds = clouds(62, 4.2)
  const rough = clouds(63, 14)
  const height = (x: number, y: number) => {
    const fan = ((x - PEAK[0]) / (y - PEAK[1] + 46)) * 34 + (rough(x, y) - 0.5) * 5
    return spurs(fan + 400, y * 0.12) * 1.1 + folds(fan + 400, y * 0.2) * 0.36
  }
  const lit = (x: number, y: number) => {
    const side = (height(x + 1.6, y) - height(x - 1.6, y)) * light.side
    const whole = ((PEAK[0] - x) / 90) * light.side
    return clamp(0.5 + side * 2.1 + clamp(whole, -1, 1) * 0.2)
  }
  const rock = rgb(dress.rock)
  const [green, fresh] = [rgb(dress.grass[2]), rgb(dress.grass[0])]
  const snow = rgb('#F8FAFF')
  const colour = (x: number, y: number): RGB => {
    const low = rise(206, 252, y + (rough(x + 90, y * 1.5) - 0.5) * 40)
    const own = white
      ? blend(snow, rock, (1 - lit(x, y)) * 0.35)
      : blend(rock, blend(green, fresh, lit(x, y)), 0.35 + low * 0.65)
    return hills.tone(own, lit(x, y) * 0.95)
  }
  const foot = (x: number, y: number) =>
    rise(282, 250, y + Math.abs(x - PEAK[0]) * 0.06) * rise(190, 150, Math.abs(x - PEAK[0]))
  hills.fill([160, 187, 540, 290], colour, foot)
  const rnd = random(64)
  hills.within(foot, () => {
    for (let i = 0; i < 1500; i++) {
      const x = 170 + rnd() * 340
      const y = top(x) + rnd() * Math.max(0, 284 - top(x))
      const down = Math.atan2(y - PEAK[1] + 46, x - PEAK[0])
      hills.stroke(x, y, 5 + rnd() * 13, 0.8 + rnd() * 1.6, down, colour(x + rnd() * 2 - 1, y), {
        strength: 0.6,
        dry: 0.55,
      })
    }
  })
}

export const painted = true

const hours = (draw: (hour: Hour) => [string, () => ReturnType<typeof far>][]) =>
  HOURS.flatMap(draw)
export const pictures = Object.fromEntries(
  hours(hour => {
    const sun = hour === 'night' ? '' : '_nosun'
    return [
      [`window/strip_far_${hour}.webp`, () => far({season: 'summer', hour})],
      [`window/strip_farw_${hour}.webp`, () => far({season: 'winter', hour})],
      [`window/strip_lake${sun}_${hour}.webp`, () => lake({season: 'summer', hour})],
      [`window/strip_lakew${sun}_${hour}.webp`, () => lake({season: 'winter', hour})],
      ...SEASONS.map((season): [string, () => ReturnType<typeof far>] => [
        `window/strip_mid_${season}_${hour}.webp`,
        () => mid({season, hour}),
      ]),
    ]
  }),
)
