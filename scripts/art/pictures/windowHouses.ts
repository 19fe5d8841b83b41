// Houses, fences and other things that people have put into the land outside the train window.
import {random} from '../kit/chance.ts'
import {across, type Paint, rgb} from '../kit/gouache.ts'
import {type Landscape, SNOW} from './windowKit.ts'
import {grow} from './windowTrees.ts'

const ROOFS = ['#CF6A4A', '#B9604A', '#8C6F72']
const PLASTER = '#F8EAD2'

const block = (x: number, y: number, w: number, h: number) =>
  `${x},${y} ${x + w},${y} ${x + w},${y + h} ${x},${y + h}`

/** The colour of window panes. They are lit when it gets dark. */
const glass = (land: Landscape): Paint => {
  const {tod} = land.scene
  if (tod === 'night') return rgb('#FFD27A')
  return tod === 'dusk' ? rgb('#FFE0A0') : land.tone('#5F7C94', 0.4)
}

const walls = (land: Landscape) => {
  const [left, right] = land.side > 0 ? [0.95, 0.4] : [0.35, 0.95]
  return {gable: land.tone(PLASTER, left), front: land.tone(PLASTER, right)}
}

/** A cottage with its gable to the left: `x` is its left corner, `y` its foot, `h` the height of its wall. */
export function cottage(land: Landscape, x: number, y: number, w: number, h: number, roof = 0) {
  const {gable, front} = walls(land)
  const side = w * 0.34
  const [eaves, top] = [y - h, y - h * 1.75]
  const cover = land.tone(land.dress.isSnowy ? SNOW : ROOFS[roof], land.side > 0 ? 0.6 : 0.95)
  land.shadow(x + w / 2, y, w, h * 1.4)
  land.flat(block(x + side, eaves, w - side, h), front)
  land.flat(
    `${x + side / 2},${top} ${x + side},${eaves} ${x + side},${y} ${x},${y} ${x},${eaves}`,
    gable,
  )
  const ridge = `${x + side * 0.4},${top - 0.2} ${x + w - side * 0.5},${top - 0.2}`
  land.flat(`${ridge} ${x + w + 0.6},${eaves + 0.5} ${x + side - 0.2},${eaves + 0.5}`, cover)
  if (land.dress.isSnowy)
    land.flat(block(x + side, eaves + 0.3, w - side, 0.7), land.tone(ROOFS[roof], 0.3))
  land.flat(block(x + w * 0.62, y - h * 0.7, h * 0.34, h * 0.38), glass(land))
}

export function village(land: Landscape, x: number, y: number) {
  grow(land, [
    [x - 10, y - 3, 4.6],
    [x + 54, y - 2, 5],
    [x + 33, y - 4, 4],
  ])
  cottage(land, x + 32, y - 1, 12, 5.4)
  cottage(land, x - 4, y, 11, 5, 1)
  // The tower has been leaning for as long as anybody can remember.
  const {gable, front} = walls(land)
  land.flat(`${x + 15.2},${y - 20} ${x + 18.4},${y - 20.2} ${x + 18},${y} ${x + 14.4},${y}`, gable)
  land.flat(
    `${x + 18.4},${y - 20.2} ${x + 21.4},${y - 20.4} ${x + 20.8},${y} ${x + 18},${y}`,
    front,
  )
  land.flat(
    `${x + 18.9},${y - 33} ${x + 22.2},${y - 20} ${x + 14.4},${y - 19.6}`,
    land.tone('#76677A', 0.5),
  )
  if (land.dress.isSnowy)
    land.flat(
      `${x + 18.9},${y - 33} ${x + 17.8},${y - 19.8} ${x + 14.4},${y - 19.6}`,
      land.tone(SNOW, 0.8),
    )
  land.flat(block(x + 16.2, y - 17.5, 1.2, 2.4), glass(land))
  cottage(land, x + 19, y, 13, 6.4, 2)
  cottage(land, x + 43, y + 3, 12, 5.2)
  cottage(land, x + 6, y + 5, 12, 5.4, 1)
  grow(land, [
    [x - 1, y + 5, 3],
    [x + 24, y + 5, 2.6],
    [x + 36, y + 7, 2.4],
    [x + 60, y + 5, 3.6],
  ])
}

/** The house in the meadow. Its chimney ends at 253, 372.6: in winter, smoke rises from there. */
export function home(land: Landscape) {
  const {isSnowy} = land.dress
  const {gable, front} = walls(land)
  const pane = glass(land)
  const tiles = (lit: number) => land.tone(isSnowy ? SNOW : ROOFS[0], lit)
  const shutters = land.tone('#9CC4B0', 0.75)
  land.shadow(262, 410, 32, 26)
  land.flat(block(256, 393, 21, 17), front)
  land.flat('251,379.4 256.4,393 256.4,410 246,410 246,393', gable)
  // A shadow under the eaves, stone at the foot, windows, a door that stands a little open.
  land.flat(block(256.4, 393, 20.6, 2.4), land.tone(PLASTER, 0), 0.6)
  land.flat(block(246, 408, 31, 2), land.tone('#B9AE9E', 0.4), 0.8)
  for (const x of [258.6, 271.6]) {
    land.flat(block(x - 1.6, 397.6, 6.8, 5.4), shutters)
    land.flat(block(x, 397.6, 3.6, 5.4), pane)
    land.flat(block(x + 1.5, 397.6, 0.6, 5.4), front)
  }
  land.flat(block(264.6, 398.4, 4.6, 11.4), land.tone('#5D7F87', 0.5))
  land.flat(block(264.6, 398.4, 1.2, 11.4), pane)
  land.flat(block(249.6, 387.6, 2.8, 3.4), pane)
  // The roof sags, the chimney doesn't.
  land.flat(
    '250.2,378.6 262,379.4 273,378.4 279,394.4 255.6,394.4',
    tiles(land.side > 0 ? 0.6 : 0.95),
  )
  land.stroke([245, 394.6], [251.2, 378.4], 1.8, tiles(0.9), {dry: 0})
  for (const [y, left, right] of [
    [383, 253, 274],
    [387, 254.4, 275.6],
    [390.8, 256, 277],
  ])
    land.stroke([left, y], [right, y], 0.7, tiles(0), {strength: 0.4, dry: 0.6})
  land.flat(block(250.8, 372.6, 2.4, 10), land.tone('#B4715A', land.side > 0 ? 0.9 : 0.3))
  land.flat(block(253, 372.6, 2.3, 9.4), land.tone('#B4715A', land.side > 0 ? 0.3 : 0.9))
  land.flat(block(250.3, 372.6, 5.4, 1.5), land.tone(isSnowy ? SNOW : '#8F5847', 0.6))
  const rnd = random(9)
  for (let i = 0; i < 46; i++) {
    const [x, y] = [256 + rnd() * 22, 408.5 + rnd() * 2.6]
    if (x < 263.6 || x > 270.4)
      land.dab(x, y, 1.3, 0.9, land.tone(land.dress.leaves[i % 2], rnd()), {strength: 0.9})
  }
}

/** A washing line. The long johns hang there in all weathers. */
export function washing(land: Landscape) {
  const rope = land.tone('#F4ECDC', 0.6)
  const wood = land.tone('#9A7B62', 0.5)
  for (const x of [283, 315]) land.stroke([x, 411.6], [x, 396], 1.1, wood, {dry: 0})
  land.stroke([283, 397], [315, 397], 0.55, rope, {dry: 0, bend: -1.6})
  const red = land.tone('#DE5546', 0.75)
  land.flat('289,398 294.4,398.4 294.2,402 289,401.6', red)
  land.flat('289,401 291.3,401.4 290.6,407.6 288.6,407.4', red)
  land.flat('292,401.4 294.2,401.4 295,407.2 293,407.6', red)
  land.flat('297,398.7 304,398.6 304.4,405.4 297.2,405.2', land.tone('#FFF9EE', 0.85))
  land.flat('306.4,398.4 308.2,398.2 308.4,401.6 306.6,401.6', land.tone('#6D93C4', 0.7))
}

export function fence(land: Landscape, from: number, to: number, y: number) {
  const wood = land.dress.isSnowy ? '#8B7A78' : '#A98A6B'
  const foot = (x: number) => y + Math.sin(x / 31) * 2
  for (let x = from; x < to; x += 8.5) {
    const lean = Math.sin(x * 3) * 0.5
    land.stroke([x, foot(x)], [x + lean, foot(x) - 7], 1.3, land.tone(wood, 0.6), {dry: 0})
    if (x + 8.5 >= to) break
    for (const up of [5.6, 3])
      land.stroke([x - 1, foot(x) - up], [x + 9.5, foot(x + 8.5) - up], 0.9, land.tone(wood, 0.8), {
        dry: 0.1,
      })
  }
}

/** A scarecrow that scares nobody: a crow sits on its arm. */
export function scarecrow(land: Landscape, x: number, y: number) {
  const {isSnowy} = land.dress
  const wood = land.tone('#8E6F58', 0.5)
  const coat = (lit: number) => land.tone('#5F76A8', lit)
  land.shadow(x, y, 8, 24)
  land.stroke([x, y], [x + 0.6, y - 24], 1.6, wood, {dry: 0})
  land.stroke([x - 12, y - 16.4], [x + 12.4, y - 18], 1.4, wood, {dry: 0})
  land.stroke([x - 10.4, y - 16], [x + 10.6, y - 17.4], 4, coat(0.7), {dry: 0.1})
  land.flat(
    `${x - 3.6},${y - 18.4} ${x + 4},${y - 18.8} ${x + 5.4},${y - 7} ${x - 5},${y - 6.4}`,
    coat(0.45),
  )
  land.flat(
    `${x - 3.6},${y - 18.4} ${x},${y - 18.6} ${x - 0.4},${y - 6.6} ${x - 5},${y - 6.4}`,
    coat(land.side > 0 ? 0.85 : 0.25),
  )
  land.dab(x + 0.8, y - 21.4, 3, 3.2, land.tone('#EBCF98', 0.75), {soft: 0.15})
  land.stroke(
    ...across(x + 0.9, y - 23.6, 11, -0.12),
    1.7,
    land.tone(isSnowy ? SNOW : '#8A4B45', 0.6),
    {dry: 0},
  )
  land.dab(x + 0.9, y - 25, 2.7, 2.1, land.tone(isSnowy ? SNOW : '#A25A50', 0.6), {soft: 0.15})
  const crow = land.tone('#3A3748', 0.3)
  land.dab(x + 9, y - 21, 2.7, 1.7, crow, {soft: 0.15, turn: -0.5})
  land.dab(x + 11, y - 23, 1.4, 1.3, crow, {soft: 0.15})
  land.stroke([x + 11.8, y - 23], [x + 14, y - 22.6], 0.9, land.tone('#D9A24E', 0.6), {dry: 0})
  land.stroke([x + 7.6, y - 20.4], [x + 4.8, y - 18.8], 1.2, crow, {dry: 0})
}
