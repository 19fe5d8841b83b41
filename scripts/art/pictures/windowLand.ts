// The near side of the valley outside the train window: four strips, each passing faster than the one
// behind it.
import {clouds, random} from '../kit/chance.ts'
import {blend, type RGB, rgb, rise} from '../kit/gouache.ts'
import {HOURS, Landscape, type Look, ridge, SEASONS} from './windowKit.ts'

/** Fields in rows that grow towards the train: y of the upper edge, how many, and their lean. */
type Row = [top: number, count: number, lean: number]

const VALLEY_ROWS: Row[] = [
  [0, 11, 2.6],
  [344, 9, 2.2],
  [356, 7, -1.8],
  [371, 6, 1.5],
  [390, 5, -1.2],
  [412, 4, 1],
]

const valley = (look: Look) => {
  const land = new Landscape([640, 303, 432], look, 0.2)
  const {dress} = land
  const top = ridge(
    '0,327 50,331 110,326 160,330 240,335 300,333 350,327 400,322 450,325 520,332 580,326',
    640,
    0.5,
  )
  land.land(top, dress.grass, {size: 0.9, strokes: 1500, seed: 81})

  const wobble = clouds(82, 26, 640)
  const rowAt = (y: number) => {
    let row = VALLEY_ROWS.length - 1
    while (VALLEY_ROWS[row][0] > y) row--
    return row
  }
  const fieldAt = (x: number, y: number) => {
    const bent = y + (wobble(x, 0) - 0.5) * 9
    const row = rowAt(bent)
    const [, count, lean] = VALLEY_ROWS[row]
    const from = row ? VALLEY_ROWS[row][0] : top(x)
    const across = ((x + (bent - from) * lean + row * 41 + 1280) / 640) * count
    return {row, across, id: (Math.floor(across) % count) + row * 17, down: bent - from}
  }
  const kinds = clouds(83, 1)
  const crops = dress.crops.map(rgb)
  const [middle, fresh, deep] = dress.grass.map(rgb)
  const palette = [crops[0], fresh, crops[2], middle, crops[1], deep, crops[2], middle, fresh]
  const field = (x: number, y: number): RGB => {
    const {id, across, down} = fieldAt(x, y)
    const own = palette[Math.floor(kinds(id + 0.01, 7) * 8.99)]
    const furrow = id % 3 === 0 ? Math.sin(across * 90) * 0.06 : 0
    const light = 0.66 + (wobble(x * 2, y * 5) - 0.5) * 0.4 + furrow - down * 0.004
    return land.tone(own, light)
  }
  const inField = (x: number, y: number) => rise(2, 6, y - top(x)) * 0.82
  land.fill([0, 320, 640, 432], field, inField)
  const rnd = random(84)
  land.within(inField, () => {
    for (let i = 0; i < 1500; i++) {
      const [x, y] = [rnd() * 640, 330 + rnd() ** 1.1 * 102]
      const near = (y - 320) / 110
      land.stroke(
        x,
        y,
        6 + rnd() * 20 * (0.4 + near),
        0.7 + rnd() * 1.6,
        (rnd() - 0.5) * 0.1,
        blend(field(x, y), land.tone(rnd() < 0.5 ? fresh : deep, rnd()), 0.22),
        {strength: 0.5, dry: 0.6},
      )
    }
  })

  // Hedges stand where one field ends, thickest beside the road.
  const trees: [number, number, number, number][] = []
  for (let x = 0; x < 640; x += 2.1)
    for (const [from] of VALLEY_ROWS.slice(1)) {
      const y = from - (wobble(x, 0) - 0.5) * 9
      const near = (y - 330) / 90
      if (wobble(x * 1.4 + from * 3, from) > 0.4 && rnd() < 0.75)
        trees.push([x + rnd(), y + rnd(), (0.9 + rnd() ** 2 * 2.2) * (1 + near * 0.9), rnd()])
    }
  // Woods at the shore, with a gap through which the lake is seen.
  const grove = clouds(85, 40, 640)
  for (let i = 0; i < 420; i++) {
    const x = rnd() * 640
    const y = top(x) + 2 + rnd() * 9
    if (grove(x, 3) > 0.55) trees.push([x, y, 2 + rnd() * 3.6, rnd()])
  }
  const isVillage = (x: number, y: number) => x > 236 && x < 318 && y > 326 && y < 352
  trees.sort((a, b) => a[1] - b[1])
  for (const [x, y, r, kind] of trees.filter(([x, y]) => !isVillage(x, y)))
    land.tree(
      x,
      y,
      kind < 0.14 ? r * 0.75 : r,
      kind < 0.14 && y < 352 ? 'spruce' : kind < 0.2 ? 'tall' : 'round',
    )
  village(land)
  return land.toCanvas()
}

function village(land: Landscape) {
  land.tree(243, 339, 4.6)
  land.tree(306, 340, 5)
  land.house(284, 341, 12, 5.4, '#C7694D')
  land.house(250, 342, 10, 5, '#B9604A')
  // The church, with a roof that has seen straighter days.
  const roof = land.dress.snow ? '#F7FAFF' : '#7D6A78'
  land.flat(
    [
      [268, 322],
      [274, 322],
      [274, 342],
      [268, 342],
    ],
    land.tone('#FBEFD9', land.light.side > 0 ? 0.9 : 0.5),
  )
  land.flat(
    [
      [271.6, 309],
      [274.8, 322.4],
      [267.2, 322.4],
    ],
    land.tone(roof, 0.5),
  )
  land.house(272, 342, 11, 6.4, '#8C6F72')
  land.house(296, 345, 11, 5.2, '#CF7450')
  land.house(260, 347, 11, 5.4, '#C7694D')
  for (const [x, y, r] of [
    [252, 347, 3],
    [279, 347, 2.6],
    [288, 349, 2.2],
    [312, 347, 3.4],
  ])
    land.tree(x, y, r)
}

/** Children play between x 102 and 244: nothing else may stand there. */
const meadow = (look: Look) => {
  const land = new Landscape([640, 326, 488], look, 0.09)
  const {dress} = land
  const top = ridge(
    '0,414 50,409 102,405 170,402.5 244,405 290,409 350,417 420,413 480,408 540,412 600,417',
    640,
    0.5,
  )
  land.land(top, dress.grass, {size: 1.15, strokes: 2600, seed: 91})

  // Behind the house and along the lane.
  land.grow([
    [8, 413, 13, 'round'],
    [34, 412, 9, 'round'],
    [62, 411, 6, 'bush'],
    [288, 411, 15, 'round'],
    [312, 413, 11, 'round'],
    [372, 417, 7, 'spruce'],
    [384, 418, 10, 'spruce'],
    [398, 418, 8, 'spruce'],
    [446, 412, 5.2, 'tall'],
    [462, 411, 5.6, 'tall'],
    [479, 410, 5.4, 'tall'],
    [497, 411, 5.8, 'tall'],
    [514, 412, 5, 'tall'],
    [572, 416, 17, 'round'],
    [600, 418, 12, 'round'],
    [622, 417, 8, 'bush'],
  ])
  home(land)
  lane(land)
  fence(land)
  land.grow([
    [330, 424, 10, 'round'],
    [352, 426, 5, 'bush'],
    [420, 428, 6, 'bush'],
    [546, 428, 9, 'round'],
    [50, 426, 5, 'bush'],
  ])
  land.flowers(420, rnd => {
    const near = rnd() ** 0.8
    return [rnd() * 640, 416 + near * 70, 0.35 + near * 0.65]
  })
  return land.toCanvas()
}

/** The chimney's top stands at 253, 372.6: smoke rises from there. */
function home(land: Landscape) {
  land.flat(
    [
      [250.8, 372.6],
      [255.2, 372.6],
      [255.2, 388],
      [250.8, 388],
    ],
    land.tone('#A9624C', 0.5),
  )
  land.house(246, 410, 31, 17)
  if (land.dress.snow)
    land.flat(
      [
        [250.4, 372.6],
        [255.6, 372.6],
        [255.6, 374.4],
        [250.4, 374.4],
      ],
      land.tone('#F7FAFF', 0.8),
    )
}

/** Sandy ruts that leave the door and wander off behind the hill. */
function lane(land: Landscape) {
  const rnd = random(95)
  const sand = land.dress.snow ? '#D5DFEC' : '#E9D5A4'
  for (let i = 0; i < 130; i++) {
    const t = i / 130
    const x = 268 + t * 150 + Math.sin(t * 5) * 14
    const y = 412 + t * 66
    for (const rut of [-1, 1])
      land.stroke(
        x + rut * (1.6 + t * 5),
        y + rnd(),
        7 + t * 10,
        1 + t * 3,
        0.3 + Math.cos(t * 5) * 0.1,
        land.tone(sand, 0.6 + rnd() * 0.3),
        {strength: 0.5, dry: 0.5},
      )
  }
}

function fence(land: Landscape) {
  const wood = land.dress.snow ? '#8B7A78' : '#B08C68'
  const y = (x: number) => 421 + Math.sin(x / 31) * 2
  for (let x = 424; x < 560; x += 8.5) {
    land.stroke(x, y(x), 8, 1.3, 1.57 + Math.sin(x) * 0.08, land.tone(wood, 0.6), {dry: 0})
    for (const up of [1.8, -0.8])
      land.stroke(x + 4.2, y(x + 4) - up, 10, 0.9, Math.cos(x) * 0.05, land.tone(wood, 0.75), {
        dry: 0.1,
      })
  }
}

const fields = (look: Look) => {
  const land = new Landscape([640, 434, 541], look, 0.03)
  const {dress} = land
  const back = ridge('0,468 70,460 150,470 230,478 320,464 400,457 480,468 560,479', 640, 0.8)
  land.land(back, dress.grass, {size: 1.9, strokes: 1300, seed: 101})
  for (const [x, y, r, kind] of [
    [26, 470, 12, 'round'],
    [50, 469, 17, 'round'],
    [76, 471, 10, 'bush'],
    [312, 472, 11, 'bush'],
    [336, 470, 15, 'round'],
    [420, 464, 9, 'bush'],
    [604, 484, 14, 'bush'],
  ] as const)
    land.tree(x, y, r, kind)
  const front = ridge('0,496 90,504 180,492 270,484 350,494 440,506 530,498 590,492', 640, 1)
  land.land(front, [dress.grass[0], dress.grass[1], dress.grass[2]], {
    size: 2.4,
    strokes: 900,
    seed: 102,
  })
  for (const [x, y, r] of [
    [196, 497, 11],
    [222, 495, 15],
    [474, 508, 12],
    [500, 507, 8],
  ])
    land.tree(x, y, r, 'bush')
  land.flowers(260, rnd => {
    const near = rnd()
    return [rnd() * 640, 484 + near * 54, 0.7 + near * 0.9]
  })
  return land.toCanvas()
}

const verge = (look: Look) => {
  const land = new Landscape([640, 488, 562], look, 0)
  const {dress} = land
  const top = ridge('0,530 90,524 180,532 270,527 360,533 450,525 540,531', 640, 1.4)
  land.land(top, [dress.grass[2], dress.grass[0], dress.grass[2]], {
    size: 2.6,
    strokes: 600,
    seed: 111,
  })
  const rnd = random(112)
  const tufts = clouds(113, 30, 640)
  const tones: (readonly [string, number])[] = [
    [dress.grass[2], 0.1],
    [dress.grass[2], 0.45],
    [dress.grass[0], 0.6],
    [dress.grass[1], 0.9],
  ]
  for (let layer = 0; layer < 4; layer++)
    for (let i = 0; i < 520; i++) {
      const x = rnd() * 640
      const thick = tufts(x, 0)
      const long = 10 + thick * 20 * rnd() + rnd() * 8
      const y = top(x) + layer * 7 - 2 + rnd() * 6
      const lean = 1.57 + (rnd() - 0.42) * 0.7
      const [pigment, lit] = tones[(layer + Math.floor(rnd() * 2)) % 4]
      land.stroke(x, y - long * 0.3, long, 1.4 + rnd() * 1.8, lean, land.tone(pigment, lit), {
        dry: 0.15,
        bend: (rnd() - 0.5) * 4,
        strength: 0.9,
      })
    }
  land.flowers(90, rnd => {
    const x = rnd() * 640
    return [x, top(x) - 12 + rnd() * 26, 1.4 + rnd() * 1.2]
  })
  return land.toCanvas()
}

export const painted = true

const STRIPS = {valley, mu: meadow, mm: fields, ml: verge}
export const pictures = Object.fromEntries(
  Object.entries(STRIPS).flatMap(([name, draw]) =>
    SEASONS.flatMap(season =>
      HOURS.map(
        hour =>
          [`window/strip_${name}_${season}_${hour}.webp`, () => draw({season, hour})] as const,
      ),
    ),
  ),
)
