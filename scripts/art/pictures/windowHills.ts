// The far side of the valley outside the train window: hills in the haze, the lake, and a mountain on
// a long headland. The sun sets behind these ridges, so they never change with season or hour.

import type {WindowCombo} from '../../../src/window/scenes.ts'
import {GLASS_W, LAKE_Y, LAYERS} from '../../../src/window/world.ts'
import {clouds, random} from '../kit/chance.ts'
import {across, blend, clamp, type RGB, rgb, rise} from '../kit/gouache.ts'
import {cottage} from './windowHouses.ts'
import {Landscape, type Pigments, ridge, scenes, strip} from './windowKit.ts'
import {grow, type Tree} from './windowTrees.ts'

const FAR_RIDGE = ridge(
  '0,237.75 3,239.3 8,241.2 24,245.2 56,250.9 67,252.6 71,253.2 75,252.6 92,248 130,239 160,233.4 176,231.28 178,231 180,231.28 200,235.4 240,243 284,239 330,236.4 380,245 430,240 470,238 520,244.5 570,238 596,238.6 620,236.9 632,236.4 637.9,236.55',
  640,
)
const FOOTHILLS = ridge(
  '0,259 50,262 110,256 170,262 230,254 300,261 360,256 420,262 480,255 560,262 610,256',
  640,
  0.5,
)

const far = (scene: WindowCombo) => {
  const hills = new Landscape(LAYERS.far, scene, 0.58)
  const {isSnowy} = hills.dress
  const tones: Pigments = isSnowy
    ? ['#DCE5F0', '#F4F7FC', '#B4C2D6']
    : ['#7FA3A6', '#A0BDB2', '#62889A']
  hills.land(FAR_RIDGE, tones, {size: 0.8, strokes: 700, seed: 31, mist: 0.35})
  hills.far = 0.46
  const front = (x: number) => Math.max(FOOTHILLS(x), FAR_RIDGE(x) + 1.5)
  hills.land(front, tones, {size: 0.7, strokes: 500, seed: 32, mist: 0.5})
  return hills.toCanvas()
}

const lake = (scene: WindowCombo) => {
  const [top, bottom] = LAKE_Y
  const water = new Landscape({P: GLASS_W, y0: top, y1: bottom}, scene, 0.12)
  const {isSnowy: isFrozen} = water.dress
  const tones = isFrozen ? ['#CBDAEA', '#F3F7FC', '#AFC4DB'] : ['#7DB4D6', '#CBE4EE', '#5590BC']
  const [middle, pale, dark] = tones.map(rgb)
  const swell = clouds(71, 60, GLASS_W)
  const haze = (near: number) => (1 - near) * 0.3
  const colour = (x: number, y: number): RGB => {
    const near = (y - top) / (bottom - top)
    const mirror = rise(0.16, 0, near) * 0.5
    const own = blend(blend(middle, pale, (1 - near) * 0.35), dark, mirror + near * 0.25)
    return water.tone(own, 0.62 + (swell(x, y * 5) - 0.5) * 0.5, haze(near))
  }
  water.fill([0, top, GLASS_W, bottom], colour, () => 1)
  const rnd = random(72)
  const spot = (near: number) => [rnd() * GLASS_W, top + 1 + near * (bottom - top - 2)] as const
  for (let i = 0; i < 480; i++) {
    const near = rnd() ** 1.2
    const isLight = rnd() < 0.55
    const tone = water.tone(isLight ? pale : dark, isLight ? 0.9 : 0.35, haze(near))
    const pull = across(...spot(near), (8 + rnd() * 34) * (0.35 + near))
    const strength = 0.16 + rnd() * 0.24
    water.stroke(...pull, 0.5 + near * (0.6 + rnd() * 1.3), tone, {
      strength,
      dry: isFrozen ? 0.8 : 0.5,
    })
  }
  if (!isFrozen) return water.toCanvas()
  // Snow lies on the ice in drifts, and the ice has cracks.
  for (let i = 0; i < 60; i++) {
    const near = rnd()
    const width = 10 + rnd() * 40 * (0.4 + near)
    water.dab(...spot(near), width, 0.8 + near * 2.2, water.tone('#FBFCFF', 0.85, haze(near)), {
      strength: 0.55,
      soft: 0.5,
    })
  }
  const crack = water.tone('#8CA8C6', 0.5, 0.1)
  for (let i = 0; i < 9; i++) {
    let [x, y] = spot(0.25 + rnd() * 0.65)
    for (let part = 0; part < 6; part++) {
      const to = [x + 5 + rnd() * 11, y + (rnd() - 0.5) * 3] as const
      water.stroke([x, y], to, 0.7, crack, {strength: 0.5, dry: 0.1})
      ;[x, y] = to
    }
  }
  return water.toCanvas()
}

/** Between these x the mid strip has no land, and the lake shows. */
const BAYS = [
  [506, 612],
  [708, 848],
]
const PEAK = [352, 189] as const
const RIDGE = ridge(
  '0,280.8 40,274 84,268 130,272 176,262 214,247 246,236 272,224 294,217 312,206 330,195.5 342,192.4 349,189.7 351,189.1 353,189.1 355,189.7 366,193.6 384,206 402,214 424,235 446,254 468,277 488,296 505,304.6 560,305 612,304.2 630,299.6 652,295 676,297.5 696,302 708,304.2 780,300 848,296.2 856,292 866,291.6 884,288 910,284 940,281 957,281.2',
  960,
)
const SHORE = ridge(
  '0,309 40,315 84,332 120,348 300,348 372,336 420,324 462,314 486,308.4 505,305.5 560,306 612,305.2 640,307.5 676,307 708,305.2 780,301 848,296.8 860,296.2 880,298.5 920,303',
  960,
)

const mid = (scene: WindowCombo) => {
  const hills = new Landscape(LAYERS.mid, scene, 0.34)
  const {isSnowy, grass} = hills.dress
  /** The snow on the summit adds half a unit. */
  const top = (x: number) => RIDGE(x) - (isSnowy && x >= 350 && x < 354 ? 0.5 : 0)

  hills.land(x => top(x) - 1, grass, {size: 0.8, strokes: 2400, seed: 51, mist: 0.22})
  mountain(hills)
  woods(hills)
  hills.far = 0.22
  for (const [x, y, roof] of [
    [912, 297, 0],
    [926, 299, 1],
    [938, 296, 0],
    [20, 303, 2],
    [232, 322, 0],
    [246, 325, 1],
  ])
    cottage(hills, x, y, 7, 3, roof)
  // A pale line where the land meets the water.
  const beach = hills.tone(isSnowy ? '#FFFFFF' : '#EFE3BC', 0.7)
  hills.fill([0, 280, 960, 342], beach, (x, y) => clamp(1 - (SHORE(x) - y) / 1.3) * 0.7)

  const isBay = (x: number) => BAYS.some(([from, to]) => x >= from && x < to)
  hills.wipe((x, y) => {
    const land = clamp((y - top(x)) * 2 + 0.5) * clamp((SHORE(x) - y) * 2 + 0.5)
    return isBay(x) ? 1 : 1 - land
  })
  return hills.toCanvas()
}

/** Spurs run down from the summit; one side of each lies in the light. */
function mountain(hills: Landscape) {
  const {dress, side} = hills
  const [spurs, folds, rough] = [clouds(61, 11), clouds(62, 4.2), clouds(63, 14)]
  const height = (x: number, y: number) => {
    const fan = ((x - PEAK[0]) / (y - PEAK[1] + 40)) * 36 + (rough(x, y) - 0.5) * 5
    return spurs(fan + 400, y * 0.1) * 1.2 + folds(fan + 400, y * 0.16) * 0.4
  }
  const lit = (x: number, y: number) => {
    const slope = (height(x + 1.8, y) - height(x - 1.8, y)) * side
    const whole = clamp((PEAK[0] - x) / 70, -1, 1) * side
    return rise(0.18, 0.82, 0.5 + slope * 1.9 + whole * 0.24)
  }
  const [rock, snow, green, fresh] = [dress.rock, '#F8FAFF', dress.grass[2], dress.grass[0]].map(
    rgb,
  )
  const colour = (x: number, y: number): RGB => {
    const light = lit(x, y)
    if (dress.isSnowy) return hills.tone(blend(snow, rock, (1 - light) * 0.4), light)
    const low = rise(200, 246, y + (rough(x + 90, y * 1.5) - 0.5) * 44)
    return hills.tone(blend(rock, blend(green, fresh, light), 0.3 + low * 0.7), light)
  }
  const flank = (x: number, y: number) => {
    const away = Math.abs(x - PEAK[0])
    return rise(306, 262, y + away * 0.05) * rise(200, 120, away)
  }
  hills.fill([150, 187, 552, 310], colour, flank)
  const rnd = random(64)
  hills.within(flank, () => {
    for (let i = 0; i < 1700; i++) {
      const x = 160 + rnd() * 370
      const y = RIDGE(x) + rnd() * Math.max(0, 304 - RIDGE(x))
      const down = Math.atan2(y - PEAK[1] + 40, x - PEAK[0])
      const pull = across(x, y, 5 + rnd() * 13, down)
      hills.stroke(...pull, 0.8 + rnd() * 1.6, colour(x + rnd() * 2 - 1, y), {
        strength: 0.6,
        dry: 0.55,
      })
    }
  })
}

/** The woods close round the foot of the mountain, climb its hollows and leave the pastures free. */
function woods(hills: Landscape) {
  const rnd = random(55)
  const [grove, glade, edge] = [clouds(56, 60, 960), clouds(58, 27, 960), clouds(57, 9, 960)]
  const trees: Tree[] = []
  for (let i = 0; i < 15000; i++) {
    const x = rnd() * 960
    const y = 236 + rnd() * 106
    const r = 0.9 + rnd() * 0.9 + rise(280, 340, y) * 0.9
    const isSpruce = rnd() < 0.75 - (y - 250) * 0.011
    const [u, v] = [x + y * 1.6, y * 2.4 + Math.sin(x / 23) * 9]
    const wood = grove(u, v) * 0.65 + glade(u, v) * 0.45 + edge(x, y * 2) * 0.16 - 0.12
    const climb = rise(234, 290, y + Math.abs(x - PEAK[0]) * 0.1) * 0.18
    const isFree = y < RIDGE(x) + 2 || y > SHORE(x) - 0.8 || Math.abs(x - 860) < 14
    if (!isFree && wood + climb > 0.8)
      trees.push([x, y, isSpruce ? r * 0.8 : r, isSpruce ? 'spruce' : 'round'])
  }
  for (let row = 230; row < 342; row += 8) {
    hills.far = 0.45 - rise(250, 335, row) * 0.15
    grow(
      hills,
      trees.filter(([, y]) => y >= row && y < row + 8),
    )
  }
}

export const painted = true

/** The lake looks the same from spring to autumn, and so do the far hills. */
export const pictures = {
  ...scenes(['summer'], far, ({tod}) => `strip_far_${tod}`),
  ...scenes(['winter'], far, ({tod}) => `strip_farw_${tod}`),
  ...scenes(['summer'], lake, ({tod}) => `strip_lake${tod === 'night' ? '' : '_nosun'}_${tod}`),
  ...scenes(['winter'], lake, ({tod}) => `strip_lakew${tod === 'night' ? '' : '_nosun'}_${tod}`),
  ...strip('mid', mid),
}
