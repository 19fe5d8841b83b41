// The kitchen that comes after the slicing game: wok, fire, board, blade and plate.
import {
  type Art,
  box,
  C,
  curve,
  oval,
  PAPER,
  type Path,
  type Pt,
  plump,
  tube,
} from '../kit/index.ts'
import {blaze} from './fire.ts'
import {anchored, framed} from './kitchenKit.ts'

const IRON = ['#6A5F66', '#50464D'] as const
const LIP = ['#93868D', '#6A5F66'] as const
const STEEL = ['#E4EAEE', '#B9C5CE'] as const
const BRASS = ['#F2BE4F', '#CF9230'] as const
const BOARD = ['#E9BD7C', '#D09A55'] as const

const wok = (a: Art) => {
  a.line(oval(290, 27, 6.5, 6), {w: 2.6}) // to hang it by
  a.shape(tube(curve('200,58 232,47 283,31'), 18, 16), C.wood, {line: 2.8, shade: [0, 5]})
  a.line('250,44 268,38', {w: 1.8})
  a.shape(tube(curve('196,60 238,45'), 21, 17, false), IRON, {line: 2.6, shade: [0, 5]})
  a.black(oval(230, 48.5, 1.8))
  a.shape('8,58! 13,88 38,122 74,139 112,143 150,139 186,122 211,88 216,58! 112,110 z', IRON, {
    line: 3,
    shade: [14, 9],
  })
  a.tone('25,94 38,112 56,126', '#9A8D93', {w: 5})
  a.shape(oval(112, 60, 104, 50), LIP, {line: 2.6, shade: [0, 3]})
  a.shape(oval(112, 61.5, 97, 44.5), '#4B4248', {line: 2})
  a.within(() => {
    a.tone(oval(108, 74, 78, 34), '#574C53')
    a.tone('34,44 60,29 96,22', '#7B6E75', {w: 4.5})
  })
}

/** Only the wok's front rim, which is drawn over the food. */
const rim = (a: Art) => {
  const arc = (rx: number, ry: number, from: number, to: number) =>
    Array.from({length: 60}, (_, i): Pt => {
      const angle = from + ((to - from) * i) / 59
      return [108 + rx * Math.cos(angle), 54 + ry * Math.sin(angle)]
    })
  const band: Path = {pts: [...arc(104, 50, 0.02, 3.12), ...arc(98, 45.5, 3, 0.14)], closed: true}
  a.shape(band, LIP, {line: 2.4, glass: true, skip: [oval(5, 57, 5, 6), oval(211, 57, 5, 6)]})
}

/** Only its ends are seen, left and right of the wok. The flames come out of its brass rim. */
const burner = (a: Art) => {
  a.shape(plump('26,30 206,30 214,45 18,45', [4, 4, 5, 5], 0.5), IRON, {line: 2.6, shade: [0, 6]})
  a.shape('1.6,22! 3,31 14,37 60,42 116,43 172,42 218,37 229,31 230.4,22! z', BRASS, {
    line: 2.8,
    shade: [0, 6],
  })
  for (const side of [-1, 1])
    for (const [x, y] of [
      [108, 29.5],
      [99, 32.5],
      [88, 34.5],
      [76, 36],
    ] as Pt[])
      a.black(oval(116 + side * x, y, 1.6, 2))
  a.shape(oval(116, 22, 114, 11.5), C.night, {line: 2.6, shade: [0, 3]})
  for (const prong of ['27,27 31,11 45,5', '205,27 201,11 187,5'])
    a.shape(tube(curve(prong), 6.4, 5), IRON, {line: 2.4})
}

const flame = (a: Art) => {
  a.shape('0,-1 -6,-3 -8.4,-10 -5,-17 -3,-22 -1,-30! 4,-23 8,-15 8.4,-7 5,-2 z', C.blue, {
    line: 2.4,
    shade: [2, 0],
  })
  a.tone('0,-3 -3.6,-7 -2,-13 1,-20! 4,-13 4.4,-7 z', '#FFB84A')
}

/** The flames that leap up when the food is tossed. */
const burst = (a: Art) => {
  const outer = blaze(
    {
      tips: [
        [-80, -88],
        [-60, -124],
        [-8, -154],
        [34, -140],
        [72, -112],
        [80, -84],
      ],
      notches: [
        [-76, -46],
        [-64, -74],
        [-34, -98],
        [12, -108],
        [46, -92],
        [68, -64],
        [76, -40],
      ],
    },
    '66,-17 38,-3 0,0 -38,-3 -66,-17',
  )
  const middle = blaze(
    {
      tips: [
        [-56, -72],
        [-36, -96],
        [10, -118],
        [52, -84],
      ],
      notches: [
        [-58, -36],
        [-44, -56],
        [-12, -74],
        [30, -68],
        [56, -36],
      ],
    },
    '46,-15 0,-7 -48,-16',
  )
  const core = blaze(
    {
      tips: [
        [-30, -56],
        [-2, -80],
        [32, -52],
      ],
      notches: [
        [-36, -26],
        [-18, -42],
        [16, -42],
        [35, -26],
      ],
    },
    '24,-14 0,-11 -26,-14',
  )
  a.shape(outer, ['#FF8A2B', '#F0602A'], {line: 3, shade: [8, 0]})
  a.tone(middle, C.yellow[0]).tone(core, '#FFF6C4')
  a.shape('-34,-132 -38,-139 -32,-149! -28,-139 z', '#FF8A2B', {line: 2.2})
  a.shape('56,-128 52,-135 59,-146! 62,-135 z', '#FF8A2B', {line: 2.2})
}

const plate = (a: Art) => {
  a.tone(oval(125, 82, 118, 70), 'rgba(33,24,15,0.16)')
  a.shape(oval(122, 74, 116.6, 68.6), ['#FFF8E6', '#E6D6B8'], {line: 2.8, shade: [5, 7]})
  a.tone(oval(122, 73, 101, 57.5), C.red[0], {w: 3, shake: 0.8})
  a.line(oval(122, 76, 68, 39), {w: 1.8, colour: '#C9B48F'})
  a.tone('22,50 34,35 52,24', '#FFFFFF', {w: 4.5})
  // A crack with a plaster on it: the plate has been thrown before.
  a.line('193,20! 187,26! 189,29! 176,39! 178,43! 165,50!', {w: 2, ends: [1, 0.2]})
  a.at({x: 184, y: 32, turn: 33}, () => {
    a.shape(box(-15, -5.6, 30, 11.2, 5.4, 0.3), ['#FFB98C', '#EE9A69'], {line: 2})
    a.line('-5,-5 -5,5', {w: 1.6}).line('5,-5 5,5', {w: 1.6})
  })
}

const GRAIN = 'rgba(168,104,44,0.34)'

/** The grain of the board, drawn under writing and food. */
const grain = (a: Art) => {
  const pen = {w: 1.7, ends: [0.3, 0.25] as [number, number], shake: 0.9}
  for (const line of [
    '16,30 70,27 140,31 196,26',
    '228,22 262,25 290,23',
    '10,58 60,55 112,60 150,57',
    '176,49 220,44 262,49 294,46',
    '12,92 52,90 96,95',
    '150,84 190,80 216,70 240,67 264,72 296,80',
    '170,98 204,98 220,106 240,110 262,105 296,98',
    '10,128 70,131 128,126 170,129',
    '196,134 250,130 294,134',
    '12,162 34,160 52,152 72,150 92,155 140,164 200,160',
    '10,186 36,185 52,191 72,194 94,188 150,184',
    '226,168 262,171 294,168',
    '178,198 230,201 292,196',
    '14,218 80,221 150,216 214,220',
    '30,242 100,239 168,243',
    '204,240 250,237 276,240',
  ])
    a.tone(line, GRAIN, pen)
  for (const [x, y] of [
    [240, 89],
    [72, 172],
  ] as Pt[]) {
    a.tone(oval(x, y, 13, 7, -4), GRAIN, pen)
    a.tone(oval(x + 1, y, 5.5, 2.8, -4), GRAIN)
  }
  // Old cuts.
  for (const scar of ['118,104 142,112', '126,100 138,118', '196,176 216,170', '60,74 76,80'])
    a.tone(scar, 'rgba(255,246,220,0.7)', {w: 1.8, ends: [0.4, 0.3]})
}

const handle = (a: Art) => {
  a.shape(plump('5,-4 59,-4 56,36 8,36', [2, 2, 15, 15], 1.4), BOARD, {line: 2.8, shade: [4, 5]})
  a.tone('9,14 11,24 17,30', '#F8DEB0', {w: 3})
  a.shape(box(20, 16, 24, 10, 5, 0.3), ['#8A6238', '#6B4826'], {line: 2.4})
}

const grip = (a: Art, line: string, w: number) => {
  a.shape(tube(curve(line), w, w + 2), C.red, {line: 2.8, shade: [3, 2]})
}

const cleaver = (a: Art) => {
  grip(a, '12,-42 18,-68', 12)
  a.shape(plump('3,-50 21,-53 23,-38 3,-38', 2, 0.4), C.yellow, {line: 2.4})
  a.shape(plump('-25,-42 25,-42 26,0 -24,0', [6, 4, 2, 4], 0.8), STEEL, {line: 2.8, shade: [4, 0]})
  a.within(() => {
    a.tone('-30,-8! 30,-8! 30,4! -30,4! z', PAPER)
    a.line('-25,-9 25,-9', {w: 1.7, ends: [0.6, 0.4]})
    a.tone('-14,-14 -2,-36', PAPER, {w: 4.6})
    a.tone('-5,-14 4,-30', PAPER, {w: 2.4})
  })
  a.black(oval(-17, -34, 2.8, 2.8))
}

const flat = (a: Art) => {
  grip(a, '60,-11 80,-10', 13)
  a.shape(plump('52,-20 66,-19 66,-2 52,0', 2, 0.4), C.yellow, {line: 2.4})
  a.shape(plump('-57,-25 57,-25 57,24 -56,25', [9, 6, 3, 6], 0.8), STEEL, {
    line: 2.8,
    shade: [4, 0],
  })
  a.within(() => {
    a.tone('-62,14! 62,14! 62,30! -62,30! z', PAPER)
    a.line('-56,13.5 57,13', {w: 1.8, ends: [0.6, 0.4]})
    a.tone('-30,8 -8,-19', PAPER, {w: 7})
    a.tone('-14,8 4,-14', PAPER, {w: 3})
  })
  a.black(oval(-45, -14, 4, 4))
}

const tear = (a: Art) => {
  a.shape('0,-26! 6,-13 13,-1 14,8 9,17 0,20 -9,17 -14,8 -13,-1 -6,-13 z', C.sky, {
    line: 3,
    shade: [4, 4],
  })
  a.tone('-8,2 -8,8 -4,12', PAPER, {w: 3.6})
}

export const pictures = {
  'kitchen/wok-back.webp': () => framed('wok-back', wok, {off: 2}),
  'kitchen/wok-rim.webp': () => framed('wok-rim', rim, {off: 0}),
  'kitchen/burner.webp': () => framed('burner', burner),
  'kitchen/plate.webp': () => framed('plate', plate),
  'kitchen/board-grain.webp': () => framed('board-grain', grain),
  'kitchen/board-handle.webp': () => framed('board-handle', handle),
  'kitchen/flame.webp': () => anchored('flame', flame),
  'kitchen/flame-big.webp': () => anchored('flame-big', burst, {off: 2}),
  'kitchen/cleaver.webp': () => anchored('cleaver', cleaver),
  'kitchen/blade-flat.webp': () => anchored('blade-flat', flat),
  'kitchen/tear.webp': () => anchored('tear', tear),
}
