// The damage that blows do to the bathroom's tiles. The app turns these marks, so they have no top or bottom.
import {type Art, jagged, type Path, type Pt, random} from '../kit/index.ts'
import {picture} from './bathKit.ts'

const SOFT = '#B48A7C'
const DEEP = '#5E4038'

type Ray = [deg: number, length: number]

/** A crack that runs out from the middle, squashed when it lies on the floor. */
const zigzag = ([deg, length]: Ray, squash: number): Path => {
  const rnd = random(Math.round(deg * 7 + length))
  const pts: Pt[] = [[0, 0]]
  for (let gone = 0, side = rnd() < 0.5 ? 1 : -1; gone < length; side = -side) {
    const step = Math.min(length - gone + 1, 4 + rnd() * 6)
    const angle = ((deg + side * (10 + rnd() * 24)) * Math.PI) / 180
    const [x, y] = pts.at(-1)!
    pts.push([x + step * Math.cos(angle), y + step * Math.sin(angle) * squash])
    gone += step
  }
  return {pts, closed: false}
}

/** Cracks that spread from one point. A higher level of damage adds some, and keeps the others. */
const star = (a: Art, rays: Ray[], w: number, squash = 1) => {
  for (const [i, [deg, length]] of rays.entries()) {
    const ray = zigzag([deg, length], squash)
    a.line(ray, {w: i % 3 === 2 ? w * 0.75 : w, colour: i % 3 === 2 ? SOFT : DEEP, ends: [1, 0.2]})
    const [x, y] = ray.pts[Math.min(2, ray.pts.length - 1)]!
    if (length < 12) continue
    const branch = zigzag([deg + (i % 2 ? 48 : -52), length * 0.4], squash)
    a.at({x, y}, () => a.line(branch, {w: w * 0.65, colour: SOFT, ends: [1, 0.2]}))
  }
}

const WALL_RAYS: Ray[] = [
  [24, 46],
  [146, 40],
  [262, 44],
  [78, 52],
  [205, 54],
  [318, 50],
  [352, 54],
  [112, 48],
  [178, 44],
  [236, 56],
  [290, 46],
  [50, 40],
]

const wallCrack = (level: 1 | 2 | 3) => (a: Art) => {
  star(a, WALL_RAYS.slice(0, [3, 7, 12][level - 1]), 0.85 + 0.25 * level)
  if (level < 3) return
  a.shape(jagged(0, 0, 4.6, 4.4, 5, 4), ['#C99F91', '#A87F71'], {line: 1.5, colour: DEEP})
  for (const [x, y, turn] of [
    [9, 6, 10],
    [-8, 8, 130],
    [-4, -11, 250],
  ] as const)
    a.at({x, y, turn}, () => a.tone('-2.2,1.6! 2.6,1! 0,-2.2! z', '#B98B7C'))
}

const FLOOR_RAYS: Ray[] = [
  [12, 20],
  [168, 19],
  [70, 14],
  [232, 18],
  [316, 19],
  [120, 18],
  [345, 22],
  [195, 22],
  [275, 16],
  [38, 22],
]

const floorCrack = (level: 1 | 2 | 3) => (a: Art) => {
  star(a, FLOOR_RAYS.slice(0, [3, 6, 10][level - 1]), 0.8 + 0.22 * level, 0.46)
  if (level === 3)
    a.shape(jagged(0, 0, 6, 2.8, 6, 2), ['#B98F7E', '#9C7264'], {line: 1.4, colour: DEEP})
}

/** What is behind a tile: mortar, with the marks of the comb that spread it. */
const hole = (a: Art) => {
  const edge =
    '-13,-13! -4,-15.6! 5,-13.4! 13,-15! 14,-5! 12.4,3! 14,12! 4,14! -4,12! -13,14! -12,4! -14,-4! z'
  a.at({scale: 1.1}, () => a.tone(edge, '#FDEEEC'))
  a.shape(edge, ['#C39A8B', '#A47A6C'], {line: 1.6, colour: DEEP, shade: [-3, -3]})
  a.within(() => {
    for (const y of [-8, -2, 4, 10])
      a.line(`-9,${y} 2,${y + 1} 10,${y - 0.6}`, {w: 1.2, colour: '#8A6256'})
  })
}

const neighbour = (a: Art) => {
  a.line('0,0 6,1.4 9,5.6 15,7.4 20,13', {w: 1.7, colour: DEEP, ends: [1, 0.1]})
  a.line('9,5.6 8.4,10 11,13.6', {w: 1.1, colour: SOFT, ends: [1, 0.1]})
}

/** A chip that is missing from a tile's top right corner, which is at 0,0. */
const chip = (a: Art) => {
  a.tone('-9.4,0! 0.6,-0.6! 0.8,9! -2.6,6.6! -4.4,3! z', '#FDEEEC')
  a.shape('-7,0! 0.4,0! 0.4,7! -2,4.8! -3.6,1.8! z', '#C39A8B', {line: 0})
  a.line('-7.6,0.4 -3.8,2.2 -2.2,5.2 0.2,7.8', {w: 1.1, colour: DEEP, ends: [1, 1]})
}

export const pictures: Record<string, () => Art> = {
  'room/tcrack-1.png': picture('tcrack-1', wallCrack(1), {off: 0}),
  'room/tcrack-2.png': picture('tcrack-2', wallCrack(2), {off: 0}),
  'room/tcrack-3.png': picture('tcrack-3', wallCrack(3), {off: 0}),
  'room/thole.png': picture('thole', hole, {off: 0}),
  'room/tcrack-n.png': picture('tcrack-n', neighbour, {off: 0}),
  'room/tchip.png': picture('tchip', chip, {off: 0}),
  'room/fcrack-1.png': picture('fcrack-1', floorCrack(1), {off: 0}),
  'room/fcrack-2.png': picture('fcrack-2', floorCrack(2), {off: 0}),
  'room/fcrack-3.png': picture('fcrack-3', floorCrack(3), {off: 0}),
}
