// What hangs on the bathroom's wall or stands on its shelf, whole and broken.
import type {Canvas} from '@napi-rs/canvas'
import {type Art, box, C, type Colour, curve, oval, PAPER, plump, tube} from '../kit/index.ts'
import {BRASS, CHROME, frame, pipeEnd, shadowOf, TOWEL} from './bathKit.ts'
import {blunt} from './icon.ts'

// The shelf

const shelf = (a: Art) => {
  const wood: Colour = ['#E0AE78', '#C18B54']
  for (const x of [28, 126])
    a.shape(plump(`${x - 5},14 ${x + 5},14 ${x + 3},29 ${x - 3},29`, 3, 0), BRASS, {line: 2.5})
  a.shape(box(9, 7.4, 134.4, 13, 4, 0.7), wood, {line: 3, shade: [3, 5]})
  a.line('40,13 56,12 66,13.4', {w: 1.7}).line('96,14.4 116,13.4', {w: 1.7})
}

const PUMP = box(5.4, 21.4, 33, 36, 8, 0.6)

const pumpBottle = (a: Art) => {
  a.shape(box(18.6, 9, 6.4, 9, 1, 0), C.white, {line: 2.1})
  a.shape(box(14.4, 14.4, 15, 8, 2.4, 0), C.violet, {line: 2.4})
  // it always lets go one drop too many
  a.shape(plump('4,6.4 10,2.6 29,2.6 29,9.4 11,9.4 8.6,11.6 4.4,11.6', 2.6, 0.3), C.violet, {
    line: 2.5,
    shade: [0, 2],
  })
  a.shape('6.4,13.4! 8.8,17.4 6.4,19.6 4,17.4 z', C.white, {line: 1.5})
  a.shape(PUMP, C.lilac, {line: 2.9, shade: [4, 3]})
  a.shape(box(10.4, 31, 23, 17, 3, 0.4), PAPER, {line: 2})
  a.tone('15,43 18.4,39 21.8,42 25.4,38 29,41', '#8E6BFF', blunt(2))
  a.tone('15,36 29,35.4', '#FF75A0', blunt(2))
  a.tone('9,29.6 10.4,26 13,25', PAPER, blunt(2))
}

/** Upright, its head on top; 33 long. */
const toothbrush = (a: Art, colour: Colour, isWorn = false) => {
  // this one brushes in anger
  const hairs = isWorn ? '2,-2! 8.4,-3.4! 6.6,0.6! 9,3! 6.6,5! 8.4,9.6! 2,8.4! z' : ''
  a.shape(hairs || box(1, -1.4, 5.4, 9.6, 1, 0), PAPER, {line: 1.6})
  a.shape(tube(curve('0,0 0.4,10 -0.4,20 0,32'), 4.4, 4.8), colour, {line: 1.9})
}

const BRUSH: Colour = ['#F28CA8', '#DB6788']
const TUMBLER = plump('4.4,33.4 31.2,33.4 29.6,61.4 6,61.4', [2.4, 2.4, 5, 5], 0.3)

const tumbler = (a: Art) => {
  const water = '#A8D4F5'
  a.at({x: 24, y: 6.4, turn: 9}, () => toothbrush(a, C.mint, true))
  a.at({x: 11.4, y: 10, turn: -11}, () => toothbrush(a, BRUSH))
  a.shape(TUMBLER, ['#D7EEFF', water], {line: 2.7, shade: [3, 0]})
  a.within(() => {
    a.tone('15,30 18,56', '#F4B4C6', blunt(3.6)).tone('21.4,30 17.4,56', '#B7E3CB', blunt(3.6))
    a.tone(box(0, 48, 40, 20, 0, 0), '#A8D4F5AA')
    a.line('6,48 18,48.8 30,47.6', blunt(1.4))
  })
  a.tone('9.2,39 9.8,45', PAPER, blunt(2))
  a.line(TUMBLER, {w: 2.7})
}

const looseBrush = (a: Art) =>
  a.at({x: 17, y: 1, turn: 90}, () => a.at({}, () => toothbrush(a, BRUSH)))

const FLASK = plump('4.6,21.6 31,21.6 31,49.4 4.6,49.4', [4, 4, 4, 4], 0.5)

const mouthwash = (a: Art) => {
  a.shape(box(13, 13, 9.6, 10, 1.4, 0), '#FFE3DA', {line: 2.2})
  a.shape(oval(17.8, 8.4, 6.4, 6), BRASS, {line: 2.4, shade: [1.6, 2]})
  a.tone('14.8,7.6 16.2,5.8', PAPER, blunt(1.5))
  a.shape(FLASK, '#FFE3DA', {line: 2.7})
  a.within(() => {
    a.tone('-2,29! 10,28 20,30 38,28! 38,60! -2,60! z', '#FFC2B4')
    a.tone(box(27, 29, 10, 30, 0, 0), '#F2A594')
    a.line('4,29 12,28.4 20,30 32,28.6', blunt(1.5))
  })
  a.line(FLASK, {w: 2.7})
  a.shape(oval(13, 38.4, 1.9), PAPER, {line: 1.2}).shape(oval(18.4, 35, 1.4), PAPER, {line: 1.1})
}

// The mirror

const MIRROR = plump('3,7 145,7 144,117 4,117', [25, 25, 23, 23], 1)
const GLASS = box(0, 0, 124, 90, 15, 0)
const PANE: Colour = ['#E8F4FB', '#C6E1F2']

const mirror = (a: Art) => {
  a.shape(MIRROR, C.yellow, {line: 3.4, shade: [4, 5]})
  a.tone('8.4,34 11,22 21,13', PAPER, {w: 2.4})
  a.shape(box(11, 17, 126, 92, 16, 0), ['#CBA583', '#B48C69'], {line: 2.8, shade: [-5, -5]})
  a.tone('30,44 66,42', '#B48C69', blunt(2)).tone('70,84 104,82', '#B48C69', blunt(2))
  a.shape(box(66, 54, 24, 15, 1, 0), '#E3C7A5', {line: 1.8})
  for (const y of [59, 63.4]) a.line(`70,${y} ${146 - y},${y}`, blunt(1.3))
}

const mirrorGlass = (a: Art) => {
  a.shape(box(-9, -9, 142, 108, 0, 0), PANE, {line: 0})
  a.tone('-6,84! 130,84! 130,99! -6,99! z', PANE[1]!)
  a.tone('20,62 58,18', PAPER, {w: 9, ends: [0.9, 0.9]})
  a.tone('34,68 78,18', PAPER, {w: 4, ends: [0.9, 0.9]})
  a.tone('84,76 106,50', PAPER, {w: 5, ends: [0.9, 0.9]})
  // somebody brushes with feeling
  for (const [x, y, r] of [
    [93, 70, 2],
    [100, 74, 1.4],
    [88, 76, 1.3],
    [97, 80, 1.7],
  ] as const)
    a.shape(oval(x, y, r), PAPER, {line: 1})
  a.trim(GLASS)
}

const brokenGlass = (a: Art) => {
  for (const shard of [
    '-9,-9! 44,-9! 34,9! 22,7! 15,22! 8,20! 5,38! -9,44! z',
    '133,-9! 62,-9! 71,7! 88,6! 97,16! 108,13! 112,31! 120,36! 133,40! z',
    '-9,99! -9,58! 5,61! 9,74! 22,73! 28,83! 44,82! 50,99! z',
    '133,99! 72,99! 78,84! 92,83! 99,72! 112,74! 116,58! 133,52! z',
  ])
    a.shape(shard, PANE, {line: 2.3, shade: [2, 2]})
  a.tone('4,20 12,6', PAPER, blunt(2.8)).tone('108,6 117,16', PAPER, blunt(2.6))
  a.crack(104, 3, 120, 10, {w: 1.6}).crack(6, 86, -30, 14, {w: 1.6})
  a.trim(GLASS)
}

// The hair dryer

const nail = (a: Art) => {
  a.shape(oval(8, 6.4, 4.8, 4.6), CHROME, {line: 2.2, shade: [1, 1.5]})
  a.shape(tube(curve('8,6.4 8.4,11 11.4,11.4 12.4,8.6'), 2.6), CHROME, {line: 1.5})
  a.tone('6.2,5.4 7.4,4.2', PAPER, blunt(1.2))
}

const DRYER = {
  handle: plump('30.4,17 45.6,17 46.6,60 29.4,60', [5, 5, 2, 2], 0.4),
  barrel: plump('5,53 62,54.4 66,58 66,80 62,83.6 5,85', [15, 5, 4, 4, 5, 15], 0.8),
  nozzle: plump('62,60.4 80.4,57.6 80.4,80.4 62,77.6', 2.4, 0.2),
}

/** Blows to the right. */
const dryer = (a: Art) => {
  a.line('35,19 34,9 38,3.4 42,9 41,19', {w: 2.2, ends: [1, 1]})
  a.shape(DRYER.nozzle, ['#A894D8', '#8871C2'], {line: 2.7, shade: [0, 4]})
  a.shape(DRYER.handle, C.lilac, {line: 2.9, shade: [4, 0]})
  // the plaster holds the switch at its hottest
  a.shape(box(34.4, 28, 7.4, 13, 3, 0), C.red, {line: 2})
  a.at({x: 38, y: 34.4, turn: -24}, () =>
    a.shape(box(-10.4, -2.8, 20.8, 5.6, 2.6, 0), C.skin, {line: 1.8}).black(oval(0, 0, 0.9)),
  )
  a.shape(DRYER.barrel, C.lilac, {line: 3.2, shade: [2, 6]})
  a.line('61,55 62,69 61,83', {w: 2})
  a.tone('18,59.6 40,58.8', PAPER, {w: 3, ends: [0.8, 0.5]})
  for (const y of [64, 69, 74]) a.line(`10.4,${y} 19,${y}`, blunt(2))
  a.tone(oval(42, 71, 5), PAPER)
}

const cord = (a: Art) => {
  a.line('46,7 37,3 25,8 12,24 6,44 8,62 15,74 20.5,84', {w: 2.5, ends: [1, 1]})
  a.shape(box(15.6, 83.4, 10, 11.4, 3, 0.2), C.lilac, {line: 2.2, shade: [1.5, 2]})
}

const OUTLET = box(2.6, 3, 16, 17, 3.6, 0.3)

const outlet = (a: Art) => {
  a.shape(OUTLET, C.white, {line: 2.1, shade: [1.4, 2]})
  a.line(oval(10.6, 11.5, 5), {w: 1.3})
  a.black(oval(8.5, 11.5, 1), oval(12.7, 11.5, 1))
}

const crackedOutlet = (a: Art) => {
  a.at({x: 10.5, y: 11.5, turn: 11, scale: 0.93}, () => a.at({x: -10.5, y: -11.5}, () => outlet(a)))
  a.line('15,4 12.4,8 14,11 10,15 11,19', {w: 1.5})
}

const outletCover = (a: Art) => {
  a.shape(plump('-7,-7.6 7,-7.6 7,7.6 -7,7.6', 3.2, 0.3), C.white, {line: 2, shade: [1.4, 2]})
  a.shape(oval(0, 0, 4), '#B9A9A0', {line: 1.5}).line('4,-7 3.4,-3.6', {w: 1.3})
}

// The lamp

const lampArm = (a: Art) => {
  a.shape(oval(18, 20, 11.4, 11), BRASS, {line: 2.8, shade: [3, 3]})
  a.tone('11,18 13.4,13.6', PAPER, blunt(2))
  a.shape(tube(curve('18,20 18.4,30 18,49'), 6.4, 6.4), BRASS, {line: 2.4, shade: [2, 0]})
  a.shape(oval(18, 20, 4.6, 4.4), BRASS, {line: 2})
}

const GLOBE = oval(30, 30.4, 25.6, 25)

const globe = (a: Art) => {
  a.shape(GLOBE, ['#FFF4CC', '#F6D58A'], {line: 3.1, shade: [4, 5]})
  a.tone('11.6,28 14,18.4 22,11.6', PAPER, {w: 4})
  // two who got in and never found out again
  for (const [x, y, turn] of [
    [25, 49.4, 20],
    [34.6, 50.6, -30],
  ] as const)
    a.at({x, y, turn}, () =>
      a
        .tone(oval(0, 0, 2.2, 1.3), '#B08D4A')
        .tone('-1,-1 -2.6,-2.8', '#B08D4A', blunt(1))
        .tone('1,-1 2.4,-3', '#B08D4A', blunt(1)),
    )
  a.shape(plump('20,3 40,3 42,9 18,9', 2.4, 0.3), BRASS, {line: 2.4, shade: [0, 2]})
}

// The towel on its rail

const bracket = (a: Art, x: number, y: number) => {
  a.shape(oval(x, y - 2, 7.4, 8), CHROME, {line: 2.4, shade: [2, 3]})
  a.shape(oval(x, y, 4, 4), CHROME, {line: 2})
}

const rail = (a: Art, x: number, y: number, turn = 0) =>
  a.at({x, y, turn}, () => {
    a.shape(box(1.4, -3.4, 115.2, 6.8, 3.2, 0.2), CHROME, {line: 2.4, shade: [0, 2]})
    a.tone('14,-1.2 44,-1.4', PAPER, blunt(1.4))
  })

const towelBar = (a: Art) => {
  for (const x of [10, 112.6]) bracket(a, x, 13)
  rail(a, 2.4, 13)
}

/** Its folds hang from 0,0 to 62,0. */
const towel = (a: Art) => {
  a.shape('52,2! 66,3! 66,62 61,67! 50,66! z', TOWEL[1]!, {line: 2.7})
  const front = plump('0,-1 61,-1 60,73 1.4,74.4', [6, 6, 2, 2], 0.8)
  a.shape(front, TOWEL, {line: 3.1, shade: [4, 0]})
  a.within(() => {
    for (const [y, w] of [
      [57, 6],
      [65, 2.6],
    ] as const)
      a.tone(`-4,${y + 0.6} 30,${y + 1} 68,${y}`, PAPER, blunt(w))
    a.line('18,4 19.4,24 17.6,42', {w: 1.8, ends: [1, 0.2]})
    a.line('44,3 43,16 44.6,28', {w: 1.8, ends: [1, 0.2]})
  })
  // no one has seen the dog
  for (const [x, y, r] of [
    [31, 38, 4.2],
    [25, 32.4, 2],
    [29, 29.4, 2.1],
    [34, 29.6, 2.1],
    [37.6, 33, 2],
  ] as const)
    a.tone(oval(x, y, r, r * 0.9), '#7A5A4A')
  a.line(front, {w: 3.1})
  a.tone('6,8 6.4,20', PAPER, {w: 2.6})
}

const hungTowel = (a: Art) => a.at({x: 4, y: 5}, () => towel(a))

// The window

const SASH: Colour = ['#E0AE78', '#C18B54']
const SKY: Colour = ['#CBE9FA', '#A9D6F0']
const LEFT_PANE = box(19, 13, 30, 84, 2, 0)
const RIGHT_PANE = box(57, 13, 30, 84, 2, 0)

const sash = (a: Art) => {
  a.shape(plump('9,3.4 97,3.4 97,105 9,105', 5, 0.5), SASH, {line: 3.2, shade: [4, 0]})
  a.shape(LEFT_PANE, SKY, {line: 2.6}).shape(RIGHT_PANE, SKY, {line: 2.6})
  a.shape(plump('7,101 99,101 103,111 103,115.6 3,115.6 3,111', 2, 0), SASH, {
    line: 3,
    shade: [0, 5],
  })
  a.line('4,110.4 40,110 102,110.4', {w: 1.8, ends: [1, 1]})
  a.line('12.6,30 13,48 12.4,60', {w: 1.6}).line('93,58 92.6,80', {w: 1.6})
  a.shape(box(50.6, 49, 5, 13, 2.2, 0), BRASS, {line: 1.9})
}

const glints = (a: Art, ...panes: number[]) => {
  for (const x of panes) {
    a.tone(`${x + 4},52 ${x + 20},26`, PAPER, {w: 5, ends: [0.9, 0.9]})
    a.tone(`${x + 9},58 ${x + 24},34`, PAPER, {w: 2.4, ends: [0.9, 0.9]})
  }
}

const win = (a: Art) => {
  sash(a)
  glints(a, 19, 57)
}

// The plant on its sill

const LEAF: Colour = ['#7CC68F', '#55A56C']
const POT: Colour = ['#FF9D6B', '#E27843']

/** Its stem ends in 0,0. */
const heart = (a: Art, x: number, y: number, turn: number, scale = 1) =>
  a.at({x, y, turn, scale}, () =>
    a
      .shape('0,0! -5,-1.4 -6.6,4 -4,9 0,14! 4,9 6.6,4 5,-1.4 z', LEAF, {line: 2, shade: [2, 0]})
      .line('0,2 0.2,9', {w: 1.3}),
  )

const foliage = (a: Art) => {
  a.line('21,26 10,24 6,32 7,36', {w: 1.8}).line('24,26 34,24 38,30 37,34', {w: 1.8})
  heart(a, 16, 21, 118, 0.95)
  heart(a, 28, 21, -120, 0.95)
  heart(a, 19, 18, 164, 1)
  heart(a, 26, 18, 206, 1.05)
  heart(a, 22, 17, 58, 0.8)
  heart(a, 7.4, 31, 12, 0.85)
  heart(a, 36.6, 28, -10, 0.95)
}

const pot = (a: Art) => {
  a.shape(plump('12.4,30 31.6,30 29.4,49 14.6,49', [1, 1, 4, 4], 0.4), POT, {
    line: 2.5,
    shade: [3, 2],
  })
  a.shape(box(10.4, 25, 23.2, 7.4, 2.4, 0.3), POT, {line: 2.4, shade: [0, 2]})
  a.tone('16.4,36 17,42', PAPER, blunt(1.9))
}

const pothos = (a: Art) => {
  foliage(a)
  pot(a)
  heart(a, 16, 26, 26, 0.8)
}

// Paper on its holder

/** The arm that carries the roll, from its plate on the wall. */
const paperArm = (a: Art) => {
  a.shape(oval(17, 7, 7.4, 5.4), CHROME, {line: 2.3, shade: [2, 2]})
  a.shape(tube(curve('17,7 27,7.4 29.6,12 29,23'), 3.8, 3.8), CHROME, {line: 2})
}

const holder = (a: Art) => {
  a.shape('6,20! 21,20! 21.6,33 20.4,39.4! 5.4,39.4! 6,32 z', PAPER, {line: 2.1})
  a.line('9,35.4 17,35', {w: 1.2})
  a.shape(plump('6,11.4 24,11.4 24,33.4 6,33.4', [9, 4, 4, 9], 0.2), C.white, {
    line: 2.5,
    shade: [0, 4],
  })
  a.line('9.4,21 9,31 9.4,36', {w: 1.4})
  a.shape(oval(24.4, 22.4, 6.6, 11), PAPER, {line: 2.4})
  a.shape(oval(24.6, 22.6, 2.9, 4.6), C.wood, {line: 2})
  paperArm(a)
}

// The shower

const riser = (a: Art) => {
  a.shape(oval(16, 113, 10, 4.4), CHROME, {line: 2.3, shade: [2, 1.4]})
  a.shape(tube(curve('16,5 16.3,60 16,110'), 6, 6), CHROME, {line: 2.4, shade: [2, 0]})
  for (const [x, colour] of [
    [2.4, C.red],
    [23.2, C.blue],
  ] as const)
    a.shape(box(x - 0.6, 46, 7.6, 13, 3, 0.4), colour, {line: 2.2, shade: [0, 3]})
  a.shape(box(9, 45.4, 14.6, 14.4, 4, 0.6), CHROME, {line: 2.5, shade: [2, 4]})
  a.shape(box(10.6, 1.8, 11, 8.4, 2.4, 0.2), CHROME, {line: 2.2, shade: [0, 2]})
}

/** Hangs from 0,0; water leaves it at y 13. */
const head = (a: Art) => {
  a.shape('-5,-3! 5,-3! 7,1 19,5 22,11! -22,11! -19,5 -7,1 z', CHROME, {line: 2.7, shade: [4, 3]})
  a.shape(box(-23, 8.4, 46, 5.6, 2.6, 0.2), CHROME, {line: 2.4, shade: [0, 2]})
  a.tone('-14,5.4 -8,3', PAPER, blunt(1.8))
}

const shower = (a: Art) => {
  a.shape(tube(curve('64,79 67,54 68,26 60,9 48,5.6 43,11'), 6, 6), CHROME, {
    line: 2.4,
    shade: [2, 0],
  })
  a.at({x: 43, y: 9.6}, () => head(a))
}

const picture = (id: string, draw: (a: Art) => void, off?: number) => () => frame(id, draw, {off})

export const pictures: Record<string, () => Art | Canvas> = {
  'room/b-shelf.png': picture('b-shelf', shelf),
  'room/b-plateA-sh.png': shadowOf('b-plateA', [PUMP, box(14, 3, 15, 20, 2, 0)]),
  'room/b-plateA.png': picture('b-plateA', pumpBottle, 1.2),
  'room/b-plateB-sh.png': shadowOf('b-plateB', [TUMBLER]),
  'room/b-plateB.png': picture('b-plateB', tumbler, 1),
  'room/b-mug-sh.png': shadowOf('b-mug', [FLASK]),
  'room/b-mug.png': picture('b-mug', mouthwash, 1),
  'room/b-brush.png': picture('b-brush', looseBrush, 1),

  'room/b-mirror-sh.png': shadowOf('b-mirror', [MIRROR]),
  'room/b-mirror.png': picture('b-mirror', mirror),
  'room/b-mirror-glass.png': picture('b-mirror-glass', mirrorGlass, 0),
  'room/b-mirror-glass-broken.png': picture('b-mirror-glass-broken', brokenGlass, 0),

  'room/b-nail.png': picture('b-nail', nail, 0.8),
  'room/b-clock-sh.png': shadowOf('b-clock', Object.values(DRYER)),
  'room/b-clock.png': picture('b-clock', dryer),
  'room/b-dcord.png': picture('b-dcord', cord, 1),
  'room/b-outlet.png': picture('b-outlet', outlet, 0.8),
  'room/b-outlet-1.png': picture('b-outlet-1', crackedOutlet, 0.8),
  'room/b-outlet-fly.png': picture('b-outlet-fly', outletCover, 0.8),

  'room/b-lamp-pole.png': picture('b-lamp-pole', lampArm, 1.2),
  'room/b-lamp-sh.png': shadowOf('b-lamp-shade', [GLOBE], 'b-lamp-sh'),
  'room/b-lamp-shade.png': picture('b-lamp-shade', globe, 1.2),

  'room/b-towel-bar.png': picture('b-towel-bar', towelBar, 1),
  'room/b-towel.png': picture('b-towel', hungTowel),

  'room/b-win.png': picture('b-win', win),
  'room/b-pothos.png': picture('b-pothos', pothos, 1.1),

  'room/b-paper.png': picture('b-paper', holder, 1),

  'room/b-shower-pipe.png': picture('b-shower-pipe', riser, 1.1),
  'room/b-shower.png': picture('b-shower', shower, 1.2),

  'room/b-pipe.png': picture('b-pipe', a => pipeEnd(a, 13, 13), 1),
}
