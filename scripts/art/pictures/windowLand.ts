// The near side of the valley outside the train window: four strips, each passing faster than the one
// behind it.

import type {WindowCombo} from '../../../src/window/scenes.ts'
import {LAYERS} from '../../../src/window/world.ts'
import {clouds, random} from '../kit/chance.ts'
import {across, blend, type RGB, rgb, rise} from '../kit/gouache.ts'
import {cottage, fence, home, scarecrow, village, washing} from './windowHouses.ts'
import {Landscape, type Line, ridge, SNOW, strip} from './windowKit.ts'
import {grow, type Tree} from './windowTrees.ts'

const SHORE = ridge(
  '0,327 50,331 110,326 160,330 240,335 300,333 350,327 400,322 450,325 520,332 580,326',
  640,
  0.5,
)

/**
 * The rows of fields, larger towards the train. For each: the y of its upper edge, the number of fields, their slant.
 */
const ROWS = [
  [0, 11, 2.6],
  [343, 9, 2.4],
  [354, 8, -2],
  [368, 6, 1.7],
  [386, 5, -1.4],
  [408, 4, 1.2],
]
const EDGES: Line[] = ROWS.map(([y], row) => {
  const swell = clouds(80 + row, 110, 640)
  return row ? x => y + (swell(x, 0) - 0.5) * (5 + row * 2.4) : SHORE
})

const valley = (scene: WindowCombo) => {
  const land = new Landscape(LAYERS.valley, scene, 0.19)
  const {dress} = land
  land.land(SHORE, dress.grass, {size: 0.9, strokes: 900, seed: 81})

  const fieldAt = (x: number, y: number) => {
    let row = ROWS.length - 1
    while (row && EDGES[row](x) > y) row--
    const [, count, lean] = ROWS[row]
    const down = y - EDGES[row](x)
    const at = ((x + down * lean + row * 41 + 1280) / 640) * count
    return {at, id: (Math.floor(at) % count) + row * 17, down}
  }
  const [loud, pale, green] = dress.crops.map(rgb)
  const [middle, fresh, deep] = dress.grass.map(rgb)
  const kinds = [loud, fresh, green, middle, pale, deep, green, fresh, loud, middle]
  const [which, sun] = [clouds(83, 1), clouds(84, 70, 640)]
  const field = (x: number, y: number): RGB => {
    const {id, at, down} = fieldAt(x, y)
    const furrow = id % 3 ? 0 : Math.sin(at * 28 * Math.PI) * 0.07
    const light = 0.62 + (sun(x, y * 3.4) - 0.5) * 0.9 + furrow - down * 0.004
    return land.tone(kinds[Math.floor(which(id + 0.01, 7) * 9.99)], light)
  }
  const inField = (x: number, y: number) => rise(1.5, 5, y - SHORE(x)) * 0.85
  land.fill([0, 320, 640, 432], field, inField)
  const rnd = random(84)
  land.within(inField, () => {
    for (let i = 0; i < 1500; i++) {
      const [x, y] = [rnd() * 640, 330 + rnd() ** 1.1 * 102]
      const near = (y - 320) / 110
      const paint = blend(field(x, y), land.tone(rnd() < 0.5 ? fresh : deep, rnd()), 0.22)
      const pull = across(x, y, 6 + rnd() * 20 * (0.4 + near), (rnd() - 0.5) * 0.1)
      land.stroke(...pull, 0.7 + rnd() * 1.6, paint, {strength: 0.5, dry: 0.6})
    }
  })
  road(land)

  const isVillage = (x: number, y: number) => x > 232 && x < 322 && y > 326 && y < 353
  const trees: Tree[] = []
  const add = (x: number, y: number, r: number) => {
    const kind = rnd()
    if (isVillage(x, y)) return
    if (kind < 0.13 && y < 354) trees.push([x, y, r * 0.75, 'spruce'])
    else trees.push([x, y, r, kind > 0.93 ? 'poplar' : kind < 0.3 ? 'bush' : 'round'])
  }
  // Hedges stand where one field ends; here and there a tree was left to grow.
  const thick = clouds(86, 24, 640)
  for (let row = 1; row < ROWS.length; row++)
    for (let x = 0; x < 640; x += 1.5 + row * 0.35) {
      const isTall = rnd() < 0.12
      const r = (isTall ? 2.6 + rnd() * 1.6 : 1 + rnd() * 0.9) * (0.8 + row * 0.16)
      if (thick(x, row * 50) > 0.44) add(x + rnd(), EDGES[row](x) + rnd() * 1.4, r)
    }
  // Woods on the shore, with gaps through which the lake is seen.
  const grove = clouds(85, 40, 640)
  for (let i = 0; i < 420; i++) {
    const x = rnd() * 640
    const y = SHORE(x) + 2 + rnd() * 9
    const r = 2 + rnd() * 3.4
    if (grove(x, 3) > 0.55) add(x, y, r)
  }
  grow(land, trees)
  village(land, 254, 341)
  cottage(land, 560, 352, 11, 4.8, 1)
  cottage(land, 118, 366, 14, 6, 0)
  cottage(land, 428, 374, 15, 6.6, 2)
  grow(land, [
    [134, 367, 3.6],
    [426, 375, 3.4],
    [446, 376, 4.4],
    [573, 353, 3],
  ])
  return land.toCanvas()
}

/** The road from the village down to the railway. */
function road(land: Landscape) {
  const sand = land.dress.isSnowy ? '#C9D5E6' : '#F0DFB4'
  for (let t = 0; t < 1; t += 0.012) {
    const x = 284 + Math.sin(t * 7.5) * 42 * (0.25 + t) + t * 40
    const turn = Math.atan2(90, Math.cos(t * 7.5) * 300 * (0.25 + t) + 60)
    const paint = land.tone(sand, 0.7)
    land.stroke(...across(x, 345 + t * 88, 4 + t * 4, turn), 1.2 + t * 4, paint, {
      strength: 0.75,
      dry: 0.2,
    })
  }
}

/** Children play between x 102 and 244: nothing else may stand there. */
const meadow = (scene: WindowCombo) => {
  const land = new Landscape(LAYERS.mu, scene, 0.08)
  const top = ridge(
    '0,414 50,409 102,405 170,402.5 244,405 290,409 350,417 420,413 480,408 540,412 600,417',
    640,
    0.5,
  )
  land.land(top, land.dress.grass, {size: 1.15, strokes: 2600, seed: 91})
  grow(land, [
    [10, 413, 12],
    [33, 411, 8, 'round', 1],
    [58, 411, 6, 'bush'],
    [70, 411, 4, 'bush'],
    [330, 413, 17, 'round', 0],
    [352, 416, 10, 'round', 1],
    [384, 417, 7, 'spruce'],
    [396, 418, 10.5, 'spruce'],
    [411, 418, 8, 'spruce'],
    [448, 412, 5.6, 'poplar'],
    [464, 411, 6.4, 'poplar'],
    [481, 410, 6, 'poplar'],
    [498, 411, 6.6, 'poplar'],
    [514, 412, 5.6, 'poplar'],
    [566, 417, 22, 'round', 2],
    [600, 419, 11],
    [624, 417, 8, 'bush'],
  ])
  home(land)
  washing(land)
  lane(land)
  fence(land, 428, 556, 424)
  grow(land, [
    [282, 413, 3, 'bush'],
    [362, 425, 5, 'bush'],
    [420, 430, 6, 'bush', 1],
    [606, 430, 9, 'round', 1],
    [50, 424, 4, 'bush'],
  ])
  land.flowers(420, rnd => {
    const near = rnd() ** 0.8
    return [rnd() * 640, 416 + near * 70, 0.35 + near * 0.65]
  })
  return land.toCanvas()
}

/** Sandy ruts that leave the door and wander off behind the hill. */
function lane(land: Landscape) {
  const rnd = random(95)
  const sand = land.dress.isSnowy ? '#CFDAE9' : '#F0DDB0'
  for (let t = 0; t < 1; t += 0.008)
    for (const rut of [-1, 1]) {
      const x = 267 + t * 150 + Math.sin(t * 5) * 14 + rut * (1.4 + t * 5)
      const pull = across(x, 411.5 + t * 66 + rnd(), 6 + t * 10, 0.35 + Math.cos(t * 5) * 0.1)
      land.stroke(...pull, 1 + t * 3, land.tone(sand, 0.6 + rnd() * 0.3), {
        strength: 0.55,
        dry: 0.45,
      })
    }
}

const fields = (scene: WindowCombo) => {
  const land = new Landscape(LAYERS.mm, scene, 0.02)
  const {grass, crops} = land.dress
  const back = ridge('0,472 70,463 150,470 230,478 320,464 400,457 480,468 560,479', 640, 0.8)
  land.land(back, grass, {size: 1.9, strokes: 1300, seed: 101})
  grow(land, [
    [24, 472, 10],
    [46, 468, 12.5, 'round', 0],
    [70, 470, 9, 'bush'],
    [314, 471, 10, 'bush', 1],
    [338, 468, 12.6, 'round', 2],
    [428, 461, 7, 'bush'],
    [604, 483, 13, 'bush', 1],
  ])
  const front = ridge('0,496 90,506 180,496 270,486 350,494 440,507 530,498 590,492', 640, 1)
  land.land(front, [crops[2], crops[1], grass[0]], {size: 2.4, strokes: 900, seed: 102})
  scarecrow(land, 150, 507)
  grow(land, [
    [214, 498, 10, 'bush', 0],
    [238, 495, 13, 'bush', 1],
    [480, 509, 11, 'bush', 0],
    [504, 508, 7, 'bush', 2],
  ])
  land.flowers(240, rnd => {
    const near = rnd()
    return [rnd() * 640, 488 + near * 50, 0.7 + near * 0.9]
  })
  return land.toCanvas()
}

/** The strip next to the track. It passes in a blink, so it has few, large forms, a little blurred. */
const verge = (scene: WindowCombo) => {
  const land = new Landscape(LAYERS.ml, scene, 0)
  const {grass, blades, isSnowy} = land.dress
  const top = ridge('0,534 90,528 180,535 270,530 360,536 450,528 540,535', 640, 1.4)
  land.land(top, isSnowy ? grass : [grass[2], grass[0], grass[2]], {
    size: 2.6,
    strokes: 500,
    seed: 111,
  })
  grow(land, [
    [66, 552, 30, 'bush', 0],
    [104, 556, 21, 'bush', 1],
    [396, 552, 27, 'bush', 2],
    [566, 555, 22, 'bush', 0],
  ])
  const rnd = random(112)
  const lush = clouds(113, 44, 640)
  // Tufts in rows, each hiding the roots of the one behind; blades fan out and nod with the train.
  for (const [row, count] of [44, 46, 46, 42].entries())
    for (let i = 0; i < count; i++) {
      const x = ((i + rnd() * 0.9) / count) * 640
      const tall = 13 + lush(x, row * 9) * 17
      const root = top(x) + 5 + row * 10
      for (let blade = 0; blade < 9; blade++) {
        const fan = blade / 4 - 1 + (rnd() - 0.5) * 0.4
        const long = tall * (1 - Math.abs(fan) * 0.35) * (0.7 + rnd() * 0.5)
        const tip = [x + fan * tall * 0.42 + 2, root - long] as const
        const tone = land.tone(blades[Math.min(2, row)], 0.3 + rnd() * 0.55 - fan * land.side * 0.2)
        const isBuried = isSnowy && blade % 3 > 0
        const pull = [[x + fan * 5, root + 7], tip] as const
        if (!isBuried) land.stroke(...pull, 1.5 + rnd() * 1.5, tone, {dry: 0.1, bend: fan * 2})
      }
    }
  // Bulrushes, in threes.
  for (const x of [28, 34, 41, 232, 237, 246, 318, 326, 480, 488, 493]) {
    const [foot, tall] = [top(x) + 8, 30 + rnd() * 10]
    const tip = x + 1 + rnd() * 5
    const end = foot - tall
    land.stroke([x, foot], [tip, end - 3], 1.9, land.tone(blades[0], 0.2), {dry: 0, bend: 1})
    land.stroke([tip - 0.6, end + 8], [tip, end], 3.2, land.tone('#8A5B3F', 0.35), {dry: 0})
    land.stroke(
      [tip - land.side - 0.4, end + 6.6],
      [tip - land.side, end + 1.4],
      1,
      land.tone('#C08A5C', 0.9),
      {dry: 0},
    )
    if (isSnowy) land.dab(tip, end + 0.6, 1.7, 1.1, land.tone(SNOW, 0.9))
  }
  land.flowers(64, chance => {
    const x = chance() * 640
    return [x, top(x) - 9 + chance() * 24, 1.5 + chance() * 1.1]
  })
  land.rush(1)
  return land.toCanvas()
}

export const painted = true

export const pictures = {
  ...strip('valley', valley),
  ...strip('mu', meadow),
  ...strip('mm', fields),
  ...strip('ml', verge),
}
