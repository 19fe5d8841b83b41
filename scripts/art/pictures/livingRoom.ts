// The living room that gets smashed. All measures are in units of the room. Each thing is drawn to the size and place
// that the app lists for it, as what breaks off, turns or is laid over it has to fit.
import {type Canvas, Path2D} from '@napi-rs/canvas'
import {
  Art,
  bitten,
  box,
  C,
  type Colour,
  curve,
  jagged,
  oval,
  PAPER,
  type Path,
  type Pt,
  plump,
  random,
  tube,
} from '../kit/index.ts'
import {blunt} from './icon.ts'
import {areaOf, floorShadow, moved, plain, punched, wallShadow} from './plain.ts'

const WOOD: Colour = ['#D6A370', '#B8834F']
const DARK_WOOD: Colour = ['#B8754F', '#96583A']
const BREAK = '#F0CFA2'

// On the wall

const PLATE_A = oval(30, 30, 26)
const PLATE_B = oval(22, 23, 19)
const CLOCK = oval(32, 32, 29)
const MUG = plump('4,4 28,4 27,31 5,31', [3, 3, 7, 7], 0.8)
const MIRROR = plump('2,2 66,2 66,102 2,102', [31, 31, 12, 12], 0.4)
const GLASS = plump('0,0 54,0 54,90 0,90', [27, 27, 8, 8], 0)

const shelf = () => {
  const a = new Art(164, 34)
  for (const x of [14, 150]) {
    a.shape(plump(`${x - 5},10 ${x + 5},10 ${x + 3},31 ${x - 3},31`, 3, 0), DARK_WOOD, {line: 2.6})
  }
  a.shape(box(4, 3, 156, 13, 3, 0.7), WOOD, {line: 3, shade: [3, 5]})
  a.line('34,9 48,8 64,9.4', {w: 1.7}).line('98,10 120,9.2', {w: 1.7})
  for (const x of [14, 150]) a.black(oval(x, 9.6, 1.5))
  return a
}

const nail = () =>
  new Art(16, 16, {off: 1})
    .shape(oval(8, 8, 3.6, 3.3), C.steel, {line: 2.2, shade: [1, 1.4]})
    .tone('6.4,7.2 7.6,6', PAPER, blunt(1.1))

/** The wire on which a slab hangs. The app shows it enlarged. */
const wire = (broken: boolean) => () => {
  const a = new Art(42, 50, {off: 0.7, px: 6})
  const thin = {w: 1.5, ends: [1, 1] as [number, number]}
  if (broken) {
    a.line('20,11 15,18 15.6,25 11,27 9.4,22.6 13,20.6', {...thin, ends: [1, 0.5]})
    a.line('22,11 27.4,16 26.4,23 31,28.4 34.6,25 32,21.4', {...thin, ends: [1, 0.5]})
  } else a.line('6.2,49.4 8,44 13.6,28 20,11.4', thin).line('22,11.4 29,27 35,42 37.4,49', thin)
  a.shape(oval(21, 10, 4.2, 3.9), C.steel, {line: 1.9, shade: [1, 1.5]})
  return a.tone('19,9 20.4,7.6', PAPER, blunt(1.2))
}

const easel = (a: Art, x: number, top: number, base: number) => {
  for (const side of [-1, 1])
    a.shape(
      tube(curve(`${x + side * 5},${top} ${x + side * 10},${base - 2.4}`), 4.4, 4.4),
      DARK_WOOD,
      {
        line: 2,
      },
    )
}

const plateA = () => {
  const blue = '#6F8FE8'
  const a = new Art(60, 60, {off: 1.3})
  easel(a, 30, 46, 59)
  a.shape(PLATE_A, C.white, {line: 3, shade: [3, 4]})
  for (let turn = 0; turn < 360; turn += 30)
    a.at({x: 30, y: 30, turn}, () => a.tone('-3,-21 0,-17.6 3,-21', blue, {w: 2}))
  a.tone(oval(30, 30, 14.6), blue).tone(oval(30, 30, 13), PAPER)
  // the willow pattern, drooping after a long day
  a.tone('30,39 29,31 31,24', blue, {w: 2.4, ends: [1, 0.6]})
  for (const branch of ['31,25 24,24 22,31', '31,25 37,23 39,31', '30,28 27,30 26,35'])
    a.tone(branch, blue, {w: 1.9, ends: [1, 0.4]})
  return a.line('47,44 51.6,41', {w: 1.6})
}

const plateB = () => {
  const pink = '#F28CA8'
  const a = new Art(44, 46, {off: 1.2})
  easel(a, 22, 34, 45)
  a.shape(PLATE_B, C.white, {line: 2.9, shade: [2.4, 3]})
  for (let turn = 0; turn < 360; turn += 45)
    a.at({x: 22, y: 23, turn}, () => a.tone(oval(0, -14.6, 1.8, 1.6), pink))
  return a.tone('22,30 14.6,22.4 17,17.6 22,20.4 27,17.6 29.4,22.4 z', pink)
}

const mug = () => {
  const coral: Colour = ['#FFB7A0', '#F08F74']
  const a = new Art(42, 33, {off: 1.2})
  a.shape(tube(curve('26,10 37,9 37.4,20 26.6,24'), 5.4, 5), coral, {line: 2.5})
  a.shape(MUG, coral, {line: 2.8, shade: [3, 3]})
  a.tone('8,10 8.4,18', PAPER, blunt(2))
  // the tea bag: somebody forgot the mug on the shelf
  a.line('18,4 19.4,11 17.6,15', {w: 1.3})
  return a.at({x: 17.6, y: 18.4, turn: 10}, () =>
    a.shape(box(-3.4, -3.4, 6.8, 7.4, 1, 0), C.yellow, {line: 1.7}),
  )
}

/** The clock, with the wire that leads up to its nail. */
const clock = () => {
  const a = new Art(64, 82, {off: 1.4})
  a.line('32,5.6 12,27', {w: 1.7, ends: [1, 1]}).line('32,5.6 52,27', {w: 1.7, ends: [1, 1]})
  return a.at({y: 18}, () => {
    a.shape(CLOCK, ['#F2A65A', '#D9853A'], {line: 3.2, shade: [3, 4]})
    a.shape(oval(32, 32, 22.6), C.white, {line: 2.4})
    for (let hour = 0; hour < 12; hour++) {
      const slipped = hour === 5 // it gave up
      a.at({x: 32, y: 32, turn: hour * 30}, () =>
        a.at(slipped ? {x: 3, y: -14, turn: 52} : {y: -18}, () =>
          a.line(hour % 3 ? '0,-1 0,1' : '0,-2 0,2', blunt(hour % 3 ? 1.6 : 2.2)),
        ),
      )
    }
    a.tone('8.6,27 12,18 18.6,11.6', PAPER, {w: 2.4})
  })
}

const clockHands = () =>
  new Art(36, 36, {off: 0})
    .line('18,18 10.4,13.4', {w: 3, ends: [1, 0.8]})
    .line('18,18 25.4,4.6', {w: 2.4, ends: [1, 0.7]})
    .black(oval(18, 18, 2.7))

const mirror = () => {
  const a = new Art(68, 104, {off: 1.4})
  a.shape(MIRROR, C.lilac, {line: 2.4, shade: [1.4, 2]})
  a.tone('4.4,34 7.4,20 16,8.6', PAPER, {w: 1.5})
  a.line(moved(GLASS, 7, 7), {w: 2.8})
  return punched(a, moved(GLASS, 7, 7))
}

const PALE = '#D8EEFA'

const mirrorGlass = (broken: boolean) => () => {
  const a = new Art(54, 90, {off: 0})
  const whole = box(-9, -9, 72, 108, 0, 0)
  if (!broken) {
    a.shape(whole, PALE, {line: 0})
    a.tone('10,44 30,16', PAPER, {w: 7, ends: [0.9, 0.9]})
    a.tone('16,56 42,20', PAPER, {w: 3.4, ends: [0.9, 0.9]})
    a.tone('30,84 48,60', PAPER, {w: 4, ends: [0.9, 0.9]})
  } else {
    a.shape(whole, ['#A98F7A', '#8C745F'], {line: 0})
    a.tone('8,30 20,29', '#8C745F', blunt(1.8)).tone('30,62 44,61', '#8C745F', blunt(1.8))
    const thin = {line: 2}
    a.shape('-9,-9! 24,-9! 17,12! 9,10! 6,26! -9,34! z', PALE, thin)
    a.shape('63,-9! 40,-9! 39,9! 48,14! 45,30! 52,38! 63,40! z', PALE, thin)
    a.shape('-9,99! -9,62! 5,66! 8,78! 19,80! 22,99! z', PALE, thin)
    a.shape('63,99! 36,99! 38,84! 47,80! 49,64! 63,60! z', PALE, thin)
    a.tone('1,16 8,4', PAPER, blunt(2)).tone('50,8 46,2', PAPER, blunt(2))
  }
  return a.trim(GLASS)
}

// On the floor

const crate = () => {
  const a = new Art(106, 84)
  for (const y of [11, 34, 57]) {
    a.shape(box(3, y, 99, 22, 3, 0.5), WOOD, {line: 3, shade: [0, 5]})
    a.line(`${22 + y / 3},${y + 8} ${44 + y / 3},${y + 7}`, {w: 1.7})
    a.line(`70,${y + 14} 88,${y + 13}`, {w: 1.7})
  }
  for (const x of [4, 88]) {
    a.shape(box(x, 8, 14, 74, 3, 0.6), DARK_WOOD, {line: 3, shade: [3, 0]})
    for (const y of [21, 45, 68]) a.black(oval(x + 7, y, 1.5))
  }
  a.shape(box(28, 32, 50, 17, 2.4, 0.4), C.white, {line: 2.4})
  return a.black(oval(31.6, 40.4, 1), oval(74.6, 40.4, 1))
}

const stand = (stage: 0 | 1 | 2) => () => {
  const a = new Art(140, 60)
  const foot = (x: number) =>
    a.shape(plump(`${x - 8},44 ${x + 8},44 ${x + 5},57 ${x - 5},57`, 3, 0), DARK_WOOD, {line: 2.8})
  const stump = (x: number) =>
    a.shape(`${x - 7},45! ${x + 7},45! ${x + 5},51! ${x + 1},48! ${x - 3},52! z`, BREAK, {
      line: 2.2,
    })
  stage < 2 ? foot(16) : stump(16)
  stage < 1 ? foot(124) : stump(124)

  const body = box(3, 3, 134, 44, 6, 0.9)
  const gap = jagged(137, 46, 20, 17, 6, 4)
  if (stage === 2) a.shape(box(90, 16, 44, 30, 3, 0), ['#7A5238', '#5F3D28'], {line: 2.2})
  a.shape(stage === 2 ? bitten(body, gap) : body, WOOD, {line: 3.4, shade: [4, 6]})
  // an open compartment on the left, full of cables
  a.shape(box(11, 11, 46, 28, 4, 0.3), '#7A5238', {line: 2.6})
  a.within(() => {
    a.line('8,33 20,24 30,34 24,40 17,33 28,24 42,33 50,24 60,30', {w: 2.2})
    a.line('34,8 36,20 48,18 47,28', {w: 2.2})
  })
  if (stage < 2) a.shape(box(65, 11, 62, 28, 4, 0.4), WOOD, {line: 2.4, shade: [0, 3]})
  else a.line('67,38 65,24 67,12 90,11 118,12', {w: 2.4})
  if (stage < 2) a.shape(box(86, 22, 17, 5.4, 2.6, 0.2), '#5F3D28', {line: 1.9})
  else a.black(oval(88.6, 25, 1.5), oval(100, 25, 1.5))
  if (stage > 0) a.crack(124, 44, 245, 30)
  if (stage > 1) a.crack(62, 5, 70, 36).crack(110, 28, 190, 40).crack(8, 42, 320, 20)
  return a.tone('8,18 9,9 16,7', PAPER, {w: 2.4})
}

const plant = () => {
  const leaf: Colour = ['#7CC68F', '#55A56C']
  const a = new Art(72, 118, {off: 1.6})
  const blade = (x: number, y: number, turn: number, scale: number, plaster = false) =>
    a.at({x, y, turn, scale}, () => {
      a.shape('0,4 -8,-8 -9,-24 0,-42! 9,-25 8,-8 z', leaf, {line: 2.6, shade: [3, 0]})
      a.line('0,0 0.6,-16 0,-33', {w: 1.8, ends: [1, 0.3]})
      if (plaster)
        a.at({y: -20, turn: 58}, () =>
          a.shape(box(-8, -2.6, 16, 5.2, 2.4, 0), C.skin, {line: 1.6}).black(oval(0, 0, 0.9)),
        )
    })
  blade(33, 68, -66, 0.78)
  blade(40, 68, 68, 0.76)
  blade(33, 66, -36, 1.16)
  blade(40, 66, 40, 1.1, true)
  blade(36, 66, 3, 1.34)
  a.shape(plump('16,72 56,72 51,116 21,116', [3, 3, 7, 7], 1), ['#E8956B', '#CB7348'], {
    line: 3.2,
    shade: [5, 4],
  })
  a.shape(box(12, 65, 48, 11, 4, 0.8), ['#E8956B', '#CB7348'], {line: 3, shade: [0, 3]})
  return a.tone('21.6,84 23,100', PAPER, {w: 2.6})
}

const lampPole = () => {
  const a = new Art(52, 271)
  a.shape(oval(26, 258, 22.6, 9), C.night, {line: 3.2, shade: [3, 4]})
  a.shape(tube(curve('26,-6 26.8,90 25.6,180 26,255'), 7, 7), C.night, {line: 2.8, shade: [2, 0]})
  a.shape(oval(26, 146, 6, 5), C.yellow, {line: 2.4, shade: [1, 2]})
  return a.tone('9,256 15,252.4', PAPER, {w: 2.2})
}

const lampShade = () => {
  const cream: Colour = ['#FFE7A0', '#F3C765']
  const a = new Art(60, 50, {off: 1.4})
  a.shape(plump('16,3 44,3 57,45 3,45', [5, 5, 5, 5], 1.2), cream, {line: 3.2, shade: [5, 0]})
  a.line('9,37 30,40 51,37', {w: 2}).tone('17,13 13,27', PAPER, {w: 3})
  // the price tag, which never came off
  a.line('46,40 47.4,44', {w: 1.3})
  return a.at({x: 48, y: 44, turn: -14}, () =>
    a.shape(plump('-2.6,0 2.6,0 2.6,5 -2.6,5', 1, 0), C.white, {line: 1.5}),
  )
}

const sofa = () => {
  const a = new Art(102, 160)
  const cloth: Colour = ['#F4C25B', '#DFA23E']
  const fold = {w: 2, ends: [1, 0.3] as [number, number]}
  for (const x of [22, 81])
    a.shape(plump(`${x - 6},144 ${x + 6},144 ${x + 4},158 ${x - 3},158`, 3, 0), '#B98250', {
      line: 2.8,
    })
  a.shape(plump('18,6 82,3 88,104 13,104', [26, 24, 8, 8], 3), cloth, {line: 3.8, shade: [7, 0]})
  for (const [x, y] of [
    [34, 36],
    [66, 34],
    [50, 60],
  ] as Pt[]) {
    a.line(`${x - 3},${y - 4} ${x - 9},${y - 12}`, fold)
    a.line(`${x + 3},${y - 4} ${x + 8},${y - 13}`, fold)
    a.line(`${x},${y + 4} ${x},${y + 12}`, fold)
    a.shape(oval(x, y, 3.4, 3), cloth[1]!, {line: 2.2})
  }
  a.tone('23,26 26,16 35,11', PAPER, {w: 3.6})
  a.shape(box(14, 112, 74, 37, 7, 1), cloth, {line: 3.2, shade: [4, 6]})
  // a remote control, missing for weeks
  a.at({x: 63, y: 92, turn: 24}, () =>
    a
      .shape(box(-5, -14, 10, 24, 3, 0), C.night, {line: 2.4})
      .black(oval(0, -9, 1.6))
      .line('-1,-4 1,-4', {w: 1.8, colour: PAPER}),
  )
  a.shape(plump('15,93 50,97 86,92 87,117 50,121 14,118', 9, 2), cloth, {
    line: 3.4,
    shade: [0, 6],
  })
  a.line('30,104 42,109 56,107', {w: 2.2}).line('46,113 54,113', {w: 1.8})
  for (const flip of [false, true])
    a.at(flip ? {x: 101, flip} : {}, () => {
      const arm = [plump('6,92 23,92 24,151 9,151', 6, 1.5), oval(14.5, 88, 12, 11.5)]
      a.shape(arm, cloth, {line: 3.6, shade: flip ? [0, 7] : [4, 7]})
      a.line('14,95 9,91 10,84 17,82 21,87 17,91', {w: 2.2})
    })
  for (const x of [80, 84.5, 89])
    a.line(`${x + 2},118 ${x + 1},126 ${x - 1},135`, {w: 1.9, ends: [0.6, 0.2]}) // the cat was here
  return a
}

const stool = () => {
  const wood: Colour = ['#C98B55', '#A96C3A']
  const a = new Art(64, 54, {off: 1.4})
  for (const [from, to] of [
    ['22,14', '18,46'],
    ['42,14', '46,46'],
  ])
    a.shape(tube(curve(`${from} ${to}`), 5, 4.4), wood[1], {line: 2.4})
  a.shape(tube(curve('14,36 32,38 50,36'), 4, 4), wood, {line: 2.2})
  for (const [from, to] of [
    ['12,12', '6,50'],
    ['52,12', '58,50'],
  ])
    a.shape(tube(curve(`${from} ${to}`), 6.4, 5.4), wood, {line: 2.8})
  a.shape(box(2, 3.4, 60, 12.6, 6, 0.8), wood, {line: 3.2, shade: [3, 5]})
  return a.line('18,8.6 30,8 40,9', {w: 1.7}).tone('8,7.4 13,6.4', PAPER, blunt(1.8))
}

const table = () => {
  const a = new Art(196, 68)
  for (const x of [20, 165])
    a.shape(plump(`${x},12 ${x + 11},12 ${x + 9},65 ${x + 2},65`, 3, 0.4), WOOD, {
      line: 3,
      shade: [3, 0],
    })
  // chewing gum, stuck under the table
  a.shape(oval(124, 19.4, 5.4, 3), C.pink, {line: 1.9})
  a.shape(box(4, 4, 188, 14, 5, 0.8), WOOD, {line: 3.4, shade: [4, 5]})
  a.line('36,10 60,9 82,10.4', {w: 1.8}).line('130,11 156,10', {w: 1.8})
  return a.tone('11,8.6 18,7.4', PAPER, blunt(2))
}

const bowl = () => {
  const a = new Art(64, 36, {off: 1.3})
  a.shape(oval(24, 13, 9.6, 9.2), ['#FFB45C', '#EC8F33'], {line: 2.6, shade: [2, 3]})
  a.shape('43,6 36,4 31,9 32,18 40,24 50,18 51,9 z', ['#F2777A', '#D4555C'], {
    line: 2.6,
    shade: [2, 3],
  })
  a.line('42,6.4 43.4,2.4', {w: 2}).black(oval(24, 6.6, 1.2))
  a.shape(plump('5,17 61,17 47,34.4 19,34.4', [3, 3, 8, 8], 1.4), ['#A8D4F5', '#7FB6E0'], {
    line: 3,
    shade: [4, 3],
  })
  a.line('12,22.6 32,24.4 54,22.4', {w: 1.7})
  return a.tone('17,26 21,30', PAPER, blunt(1.9))
}

const vase = () => {
  const a = new Art(58, 116, {off: 1.5})
  const flower = (x: number, y: number, colour: string, scale = 1) => {
    a.at({x, y, scale}, () => {
      const petals = [0, 72, 144, 216, 288].map(deg => {
        const angle = ((deg - 90) * Math.PI) / 180
        return oval(6.6 * Math.cos(angle), 6.6 * Math.sin(angle), 5.4)
      })
      a.shape(petals, colour, {line: 2.5}).shape(oval(0, 0, 3.6), PAPER, {line: 1.9})
    })
  }
  for (const stem of ['29,76 28,46 29,20', '26,76 17,56 13,40', '33,76 42,58 46.6,46 47.6,54'])
    a.shape(tube(curve(stem), 3.4), C.green, {line: 1.9})
  flower(29, 16, '#FF8FB1', 1.05)
  flower(13, 38, '#FFD34D', 0.92)
  // the third one hangs its head
  flower(46.6, 56, '#FF9D2E', 0.84)
  a.shape(
    '18,67! 40,67! 38,76 51,92 45,110 38,114 20,114 13,110 7,92 20,76 z',
    ['#A8D4F5', '#7FB6E0'],
    {
      line: 3.2,
      shade: [5, 4],
    },
  )
  a.line('11,90 28,92.6 47,90', {w: 1.7})
  return a.tone('13,96 17,105', PAPER, {w: 2.8})
}

// The television, and the pictures that the app lays into its opening: they have no frame of their own

const tv = () => {
  const a = new Art(128, 86)
  for (const x of [27, 101])
    a.shape(plump(`${x - 8},74 ${x + 8},74 ${x + 5},84 ${x - 5},84`, 3, 0), C.wood, {line: 2.6})
  a.shape(plump('5,4 123,4 121,79 7,79', 16, 1.4), ['#4A4E6B', '#363A54'], {line: 3, shade: 3})
  a.tone('9,26 10,14 19,8', '#A3A8CC', {w: 2.4})
  return a.shape(box(12.5, 12.5, 103, 63, 7.5, 0.3), '#2E3147', {line: 2.4})
}

const screen = (ground: string, draw: (a: Art) => void) => () => {
  const a = new Art(102, 62, {off: 1.4}).shape(box(-9, -9, 120, 80, 0, 0), ground, {line: 0})
  draw(a)
  return a.trim(box(0, 0, 102, 62, 7, 0))
}

const tvScreen = screen('#BFE3FA', a => {
  a.shape(oval(44, 40, 22), C.yellow, {line: 3, shade: 3})
  for (const turn of [184, 206, 227, 249, 270, 292, 313, 356])
    a.at({x: 44, y: 40, turn}, () => a.line('27,0 34,0', {w: 3, ends: [1, 0.7]}))
  a.black(box(27, 31, 15, 9, 3.5), box(46, 31, 15, 9, 3.5))
  a.line('27,32 61,32', {w: 2.6, ends: [1, 1]}).line('39,47 45,48 50,46', {w: 2.6})
  a.line('31,34 34,34', {w: 1.6, colour: PAPER}).line('50,34 53,34', {w: 1.6, colour: PAPER})
  a.shape('-6,56 20,48 50,54 80,44 110,50 110,74! -6,74! z', C.green, {line: 3})
  a.shape([oval(83, 19, 9, 7), oval(92, 21, 7, 5.5), oval(75, 22, 6, 5)], C.white, {line: 2.6})
})

const tvStatic = screen('#B9BCC8', a => {
  const rnd = random(11)
  const greys = [PAPER, '#8B8FA3', '#5B6086', '#DCDEE6']
  for (let y = -1; y < 64; y += 3.1)
    for (let x = -4 + rnd() * 5; x < 104; ) {
      const w = 2 + rnd() ** 2 * 9
      a.tone(box(x, y, w, 2.5, 0.6, 0), greys[Math.floor(rnd() * 4)]!)
      x += w + rnd() * 5
    }
  a.tone(box(-6, 38, 120, 5, 0, 0), '#5B6086').tone(box(-6, 14, 120, 2.4, 0, 0), PAPER)
})

const tvDead = screen('#2E3147', a => {
  const pale = {colour: '#BFE3FA', w: 1.8}
  const hole = jagged(62, 32, 15, 12, 8, 4)
  a.tone('-4,-4! 40,-4! -4,50! z', '#3D4160')
  for (const [deg, length] of [
    [200, 46],
    [250, 26],
    [310, 34],
    [5, 40],
    [60, 26],
    [130, 34],
  ] as Pt[]) {
    const angle = deg / 57.3
    a.crack(62 + 12 * Math.cos(angle), 32 + 10 * Math.sin(angle), deg, length, pale)
  }
  a.shape(hole, '#0F101C', {line: 0}).line(hole, {...pale, w: 1.4})
})

// Balloons: the string ends where all three are tied

type Balloon = {w: number; h: number; at: Pt; r: Pt; string: string; colour: Colour}

const balloon =
  ({w, h, at: [x, y], r: [rx, ry], string, colour}: Balloon) =>
  () => {
    const a = new Art(w, h, {off: 1.4})
    const foot = y + ry
    a.line(`${x},${foot + 3} ${string}`, {w: 1.7, ends: [1, 1]})
    a.shape(`${x - 4.4},${foot + 5}! ${x},${foot - 2} ${x + 4.4},${foot + 5}! z`, colour, {
      line: 2.2,
    })
    a.shape(
      `${x},${y - ry} ${x + rx * 0.78},${y - ry * 0.66} ${x + rx},${y - ry * 0.05} ${x + rx * 0.66},${y + ry * 0.66} ${x},${foot} ${x - rx * 0.66},${y + ry * 0.66} ${x - rx},${y - ry * 0.05} ${x - rx * 0.78},${y - ry * 0.66} z`,
      colour,
      {line: 2.9, shade: [4, 4]},
    )
    return a.tone(
      `${x - rx * 0.6},${y - ry * 0.1} ${x - rx * 0.5},${y - ry * 0.46} ${x - rx * 0.2},${y - ry * 0.7}`,
      PAPER,
      {w: 3},
    )
  }

const PINK: Colour = ['#FF8FB1', '#E9688F']
const YELLOW: Colour = ['#FFD34D', '#EFB22C']
const BLUE: Colour = ['#A8D4F5', '#7FB6E0']

const limp =
  (w: number, h: number, string: string, [x, y]: Pt, colour: Colour) =>
  () =>
    new Art(w, h, {off: 1.1})
      .line(`4,4 ${string} ${x},${y}`, {w: 1.6, ends: [1, 1]})
      .shape(
        `${x - 1.6},${y - 2}! ${x + 2},${y - 2}! ${x + 5},${y + 6} ${x + 3.6},${y + 13} ${x + 6},${y + 19}! ${x + 1},${y + 16}! ${x - 1.4},${y + 21}! ${x - 3},${y + 14}! ${x - 6.4},${y + 15}! ${x - 4.6},${y + 7} z`,
        colour,
        {line: 2.2, shade: [2, 0]},
      )
      .line(`${x},${y + 3} ${x + 0.6},${y + 9}`, {w: 1.4})

const tie = () =>
  new Art(14, 14, {off: 0.8})
    .shape('7,7 2,3 1.8,8 z', C.red, {line: 1.6})
    .shape('7,7 12,2.6 12.4,8 z', C.red, {line: 1.6})
    .line('6.6,8 4.4,12.4', {w: 1.5})
    .line('7.6,8 10,12', {w: 1.5})
    .shape(oval(7, 7, 2.1), C.red, {line: 1.5})

// Things to throw

const AMMO = 44

const bottle = () =>
  new Art(AMMO, AMMO, {off: 1.3})
    .shape(
      '18.6,3! 25.4,3! 25.6,13 32,20 32,39 29,41.6 15,41.6 12,39 12,20 18.4,13 z',
      ['#A9DDEB', '#7DBED2'],
      {
        line: 3,
        shade: [3, 3],
      },
    )
    .shape(box(17, 2.4, 10, 5, 1.6, 0), C.red, {line: 2.2})
    .shape(box(12, 23, 20, 11, 1, 0), '#FF9D6B', {line: 2})
    .tone('16.4,19 17.4,15.6', PAPER, blunt(2))

const brick = () =>
  new Art(AMMO, AMMO, {off: 1.3})
    .shape(plump('3,13 40,11 41,32 4,34', 3, 0.6), ['#E58F6A', '#C66D49'], {
      line: 3.1,
      shade: [3, 6],
    })
    .shape(oval(14.6, 22, 3, 2.7), '#8E4A30', {line: 1.9})
    .shape(oval(29, 21.4, 3, 2.7), '#8E4A30', {line: 1.9})
    .tone('8,17 12.4,16.4', PAPER, blunt(2))

const egg = () =>
  new Art(AMMO, AMMO, {off: 1.3})
    .shape('22,4.6 32,14 35,27 30,36.6 22,39.6 14,36.6 9,27 12,14 z', ['#FFF8EC', '#E9D8BE'], {
      line: 3,
      shade: [4, 4],
    })
    .tone('14.6,22 17.6,14.6', PAPER, blunt(2.2))
    .line('24,31 26,30.6', blunt(1.5))
    .line('28,26 28.4,26.2', blunt(1.6))

const slipper = () =>
  new Art(AMMO, AMMO, {off: 1.3})
    .shape('4,28 3,20 9,16 22,17 34,14 41,20 40,29 32,32.6 12,32 z', ['#E9C79A', '#CBA06B'], {
      line: 2.9,
      shade: [0, 4],
    })
    .shape('17,26 18,15 27,10 37,13 41.6,21 39.6,29 30,31.6 20,31 z', C.lilac, {
      line: 2.9,
      shade: [3, 4],
    })
    .shape([oval(28, 15, 4), oval(32.6, 14, 3.6), oval(30.4, 18, 3.8)], C.white, {line: 2})

// Pieces that break off

const leaf = () =>
  new Art(20, 54, {off: 1.1})
    .shape('10,46 2.6,34 2,18 10,2.6! 18,18 17.4,34 z', ['#7CC68F', '#55A56C'], {
      line: 2.5,
      shade: [3, 0],
    })
    .line('10,52 10.4,34 10,12', {w: 1.9, ends: [1, 0.3]})

const mugHandle = () =>
  new Art(18, 24, {off: 1})
    .shape(tube(curve('3,4.6 13.6,4 14,17 3.6,19.4'), 5.2, 5), ['#FFB7A0', '#F08F74'], {line: 2.3})
    .shape(oval(2.9, 4.6, 1.6, 2.7), PAPER, {line: 1.4})
    .shape(oval(3.3, 19.4, 1.6, 2.6), PAPER, {line: 1.4})

const spring = () => {
  const a = new Art(22, 32, {off: 1})
  for (let y = 26; y > 6; y -= 5.4)
    a.shape(
      tube(curve(`4,${y} 11,${y + 2.6} 18,${y - 1.4} 11,${y - 4.4} 4.4,${y - 5}`), 2.7),
      C.steel,
      {
        line: 1.3,
      },
    )
  return a
}

// Marks that stay

const floorDent = (level: 1 | 2 | 3) => () => {
  const a = new Art(32, 20, {off: 0.6})
  const [rx, ry] = [5 + 2.4 * level, 2.6 + 1.3 * level]
  const hole = level < 3 ? oval(16, 10, rx, ry) : jagged(16, 10, rx, ry, 8, 6)
  a.shape(hole, ['#7A4E2E', '#A9713F'], {line: 1.2 + level * 0.3, shade: [1.4, 1.8]})
  a.line(`${16 - rx + 2},${10 + ry * 0.3} 16,${10 + ry - 1.6} ${16 + rx - 2},${10 + ry * 0.3}`, {
    w: 1.1,
  })
  if (level > 1)
    a.line(`${16 - rx},9 ${12 - rx},7.4`, {w: 1.4}).line(`${16 + rx},11 ${20 + rx},12.6`, {w: 1.4})
  if (level > 2) {
    a.shape('9,8! 3,4.6! 8,3.4! 13,6.4! z', '#E6B981', {line: 1.3})
    a.shape('23,12! 29.6,15! 23.6,17.4! 18,14! z', '#E6B981', {line: 1.3})
  }
  return a
}

/** A round splash with arms, and drops that flew on. */
const splash = (centre: number, reach: number, arms: number, seed: number) => {
  const rnd = random(seed)
  const points: string[] = []
  const drops: Path[] = []
  for (let i = 0; i < arms; i++) {
    const put = (part: number, r: number) => {
      const angle = ((i + part) / arms) * 2 * Math.PI
      points.push(`${centre + r * Math.cos(angle)},${centre + r * Math.sin(angle)}`)
      return angle
    }
    const far = reach * (0.62 + rnd() * 0.24)
    put(0.3, reach * (0.4 + rnd() * 0.08))
    const angle = put(0.5, far)
    put(0.7, reach * (0.4 + rnd() * 0.08))
    if (rnd() < 0.75) {
      const gone = Math.min(reach * 0.9, far + 4 + rnd() * 5)
      const r = 1.3 + rnd() * 1.7
      drops.push(
        oval(
          centre + gone * Math.cos(angle),
          centre + gone * Math.sin(angle),
          r * 1.3,
          r,
          (angle * 180) / Math.PI,
        ),
      )
    }
  }
  return {blot: curve(`${points.join(' ')} z`), drops}
}

const waterSplat = (seed: number) => () =>
  plain(72, 72, context => {
    const {blot, drops} = splash(36, 35, 9 + (seed % 3), seed * 7)
    const wet = new Path2D()
    for (const form of [blot, ...drops]) wet.addPath(areaOf(form))
    context.fillStyle = 'rgba(111, 178, 224, 0.5)'
    context.fill(wet)
    context.clip(wet)
    context.lineWidth = 3
    context.strokeStyle = 'rgba(72, 142, 200, 0.42)'
    context.stroke(wet)
    context.fillStyle = 'rgba(255, 252, 244, 0.75)'
    context.fill(areaOf(tube(curve('25,33 28,26 34,23'), 3, 1.6)))
  })

const eggSplat = (seed: number) => () => {
  const a = new Art(60, 60, {off: 1.2})
  const {drops} = splash(30, 28, 5 + seed, seed * 13)
  const rnd = random(seed)
  const white = Array.from({length: 11}, (_, i) => {
    const angle = (i / 11) * 2 * Math.PI
    const r = (i % 2 ? 16 : 20) + rnd() * 5
    return `${30 + r * Math.cos(angle)},${30 + r * Math.sin(angle)}`
  })
  a.shape(`${white.join(' ')} z`, C.white, {line: 2.3, shade: [2, 3]})
  for (const drop of drops) a.shape(drop, C.white, {line: 1.7})
  const [x, y] = [28 + rnd() * 4, 28 + rnd() * 4]
  a.shape(
    `${x - 9},${y} ${x - 5},${y - 8} ${x + 5},${y - 8} ${x + 9.6},${y + 1} ${x + 4},${y + 9} ${x - 6},${y + 8} z`,
    ['#FFE27A', '#FFB43A'],
    {
      line: 2.3,
      shade: [3, 3],
    },
  )
  a.tone(`${x - 5},${y - 1} ${x - 2.6},${y - 4.6}`, PAPER, blunt(2))
  for (const part of [0.12, 0.45, 0.8]) {
    const angle = (part + seed / 9) * 2 * Math.PI
    a.at(
      {x: 30 + 15 * Math.cos(angle), y: 30 + 14.6 * Math.sin(angle), turn: seed * 60 + part * 300},
      () =>
        a.shape('-4,-2! 0.6,-3.6! 4.2,-0.4! 1,3.4! -3,2.2! z', ['#FFF8EC', '#E9D8BE'], {line: 1.7}),
    )
  }
  return a
}

export const pictures: Record<string, () => Art | Canvas> = {
  'room/csh-plant.png': floorShadow(80, 12),
  'room/csh-table.png': floorShadow(212, 18),
  'room/csh-sofa.png': floorShadow(112, 16),
  'room/csh-stool.png': floorShadow(72, 12),

  'room/shelf.png': shelf,
  'room/nail.png': nail,
  'room/stand.png': stand(0),
  'room/stand-1.png': stand(1),
  'room/stand-2.png': stand(2),
  'room/wire-full.png': wire(false),
  'room/wire-broken.png': wire(true),
  'room/crate.png': crate,

  'room/plateA-sh.png': wallShadow(64, 64, moved(PLATE_A, 4, 0)),
  'room/plateB-sh.png': wallShadow(48, 50, moved(PLATE_B, 4, 0)),
  'room/mug-sh.png': wallShadow(46, 37, moved(MUG, 4, 0)),
  'room/clock-sh.png': wallShadow(68, 68, moved(CLOCK, 4, 0)),
  'room/mirror-sh.png': wallShadow(72, 108, moved(MIRROR, 4, 0)),

  'room/plateA.png': plateA,
  'room/plateB.png': plateB,
  'room/mug.png': mug,
  'room/plant.png': plant,
  'room/clock.png': clock,
  'room/clock-hands.png': clockHands,
  'room/mirror.png': mirror,
  'room/mirror-glass.png': mirrorGlass(false),
  'room/mirror-glass-broken.png': mirrorGlass(true),
  'room/lamp-pole.png': lampPole,
  'room/lamp-shade.png': lampShade,
  'room/sofa.png': sofa,
  'room/tv.png': tv,
  'room/tv-screen.png': tvScreen,
  'room/tv-static.png': tvStatic,
  'room/tv-dead.png': tvDead,
  'room/table.png': table,
  'room/bowl.png': bowl,
  'room/vase.png': vase,
  'room/stool.png': stool,

  'room/balloon-1.png': balloon({
    w: 83,
    h: 219,
    at: [29, 33],
    r: [21, 25],
    string: '34,100 58,150 75,211',
    colour: PINK,
  }),
  'room/balloon-2.png': balloon({
    w: 64,
    h: 250,
    at: [30, 34],
    r: [22, 26],
    string: '26,110 40,170 42,242',
    colour: YELLOW,
  }),
  'room/balloon-3.png': balloon({
    w: 64,
    h: 214,
    at: [32, 32],
    r: [20, 24],
    string: '34,100 16,150 8,206',
    colour: BLUE,
  }),
  'room/balloon-limp-1.png': limp(26, 75, '11,18 9,34', [15, 51], PINK),
  'room/balloon-limp-2.png': limp(32, 63, '14,12 17,24', [21, 38], YELLOW),
  'room/balloon-limp-3.png': limp(22, 85, '7,24 14,44', [11.6, 61], BLUE),
  'room/balloon-tie.png': tie,

  'room/ammo-bottle.png': bottle,
  'room/ammo-brick.png': brick,
  'room/ammo-egg.png': egg,
  'room/ammo-slipper.png': slipper,

  'room/leaf.png': leaf,
  'room/mug-handle.png': mugHandle,
  'room/spring.png': spring,

  'room/floordent-1.png': floorDent(1),
  'room/floordent-2.png': floorDent(2),
  'room/floordent-3.png': floorDent(3),
  'room/splat-water-1.png': waterSplat(1),
  'room/splat-water-2.png': waterSplat(2),
  'room/splat-water-3.png': waterSplat(3),
  'room/splat-egg-1.png': eggSplat(1),
  'room/splat-egg-2.png': eggSplat(2),
  'room/splat-egg-3.png': eggSplat(3),
}
