// The five bottles on the kitchen's rack, told apart by shape and colour when they are 25 pixels
// wide, and what they do to the wok. Paper labels hide most of their lower halves.
import {type Art, box, C, oval, PAPER, plump} from '../kit/index.ts'
import {blaze} from './fire.ts'
import {anchored} from './kitchenKit.ts'

const CORK = ['#D9A868', '#B98242'] as const

/** Vinegar: a long thin neck on a round belly. */
const sour = (a: Art) => {
  a.shape(box(-4.6, -26, 9.2, 9, 2, 0.3), CORK, {line: 2.2})
  a.shape(
    '-4,-19! 4,-19! 4,-8 7,-4 14,2 16,11 15,21 11,26! -11,26! -15,21 -16,11 -14,2 -7,-4 -4,-8 z',
    ['#E6A843', '#C07F27'],
    {line: 2.6, shade: [4, 3]},
  )
  a.tone('-10,4 -12,10', PAPER, {w: 2.8})
}

/** Bitters: square shoulders, a black cap. */
const bitter = (a: Art) => {
  a.shape(box(-6, -26, 12, 10, 2, 0.3), C.night, {line: 2.4})
  a.shape(plump('-16,-15 16,-15 16,26 -16,26', [4, 4, 3, 3], 0.4), ['#6E7D38', '#4B5626'], {
    line: 2.6,
    shade: [5, 3],
  })
  a.tone('-11,-9 -11,0', '#C9D592', {w: 2.8})
}

/** Chilli: a soft bottle with a green beak. */
const spicy = (a: Art) => {
  a.shape('-3,-26! 3,-26! 9,-9! -9,-9! z', C.green, {line: 2.4, shade: [3, 0]})
  a.shape(plump('-13,-10 13,-10 15,26 -15,26', [6, 6, 5, 5], 1), ['#F04A26', '#C22F14'], {
    line: 2.6,
    shade: [4, 3],
  })
  a.tone('-9,-4 -9.5,3', '#FFC0AE', {w: 2.8})
}

const holes = (a: Art, y: number) => {
  for (const x of [-5, 0, 5]) a.black(oval(x, y + Math.abs(x) * 0.2, 1.4, 1.2))
}

/** Sugar: a pear of glass under a golden dome. */
const sweet = (a: Art) => {
  a.shape(
    '-9,-10! 9,-10! 13,0 16,10 14,20 10,23 -10,23 -14,20 -16,10 -13,0 z',
    ['#FFFDF6', '#EBDCC0'],
    {line: 2.6, shade: [4, 3]},
  )
  a.within(() => a.tone('-20,-13! 20,-13! 20,-1 6,-4 -8,1 -20,-2 z', '#F2D49A'))
  a.shape('-12,-9! -12,-16 -7,-22 0,-24 7,-22 12,-16 12,-9! z', ['#F0B14B', '#D08C2E'], {
    line: 2.6,
    shade: [4, 0],
  })
  holes(a, -18.5)
}

/** Salt: a straight glass, a flat lid. */
const salty = (a: Art) => {
  a.shape(plump('-11,-12 11,-12 16,23 -16,23', [1, 1, 3, 3], 0), ['#FFFFFF', '#D3DDE8'], {
    line: 2.6,
    shade: [5, 3],
  })
  a.within(() => a.tone('-20,-13! 20,-13! 20,-3 8,0 -6,-4 -20,-1 z', '#BFD6EA'))
  a.shape(box(-13, -23, 26, 11, 3, 0.3), ['#8FA9C4', '#6D87A4'], {line: 2.6, shade: [4, 2]})
  holes(a, -19)
}

/** Where the tongues of flame end in each of three frames. The rest of their outline stays the same. */
const TIPS: Record<'outer' | 'middle' | 'core', [number, number][][]> = {
  outer: [
    [
      [-84, -106],
      [-52, -134],
      [-4, -166],
      [50, -128],
      [83, -108],
    ],
    [
      [-78, -114],
      [-66, -128],
      [12, -160],
      [38, -142],
      [86, -100],
    ],
    [
      [-87, -98],
      [-44, -144],
      [-16, -156],
      [62, -136],
      [78, -118],
    ],
  ],
  middle: [
    [
      [-54, -66],
      [-22, -108],
      [30, -98],
      [58, -58],
    ],
    [
      [-60, -54],
      [-12, -102],
      [20, -112],
      [62, -70],
    ],
    [
      [-50, -74],
      [-30, -98],
      [36, -104],
      [54, -64],
    ],
  ],
  core: [
    [
      [-32, -36],
      [6, -72],
      [36, -32],
    ],
    [
      [-38, -28],
      [-6, -66],
      [40, -40],
    ],
    [
      [-30, -42],
      [10, -64],
      [34, -26],
    ],
  ],
}

/** Burning chilli, which is redder than burning oil. */
const flare = (frame: number) => (a: Art) => {
  const outer = blaze(
    {
      tips: TIPS.outer[frame],
      notches: [
        [-77, -44],
        [-62, -82],
        [-28, -104],
        [26, -106],
        [64, -78],
        [77, -42],
      ],
    },
    '74,-6 48,23 0,31 -48,23 -74,-6',
  )
  const middle = blaze(
    {
      tips: TIPS.middle[frame],
      notches: [
        [-58, -20],
        [-42, -44],
        [4, -66],
        [44, -42],
        [59, -18],
      ],
    },
    '54,6 30,22 0,26 -30,22 -54,6',
  )
  const core = blaze(
    {
      tips: TIPS.core[frame],
      notches: [
        [-38, 0],
        [-18, -22],
        [24, -20],
        [39, 0],
      ],
    },
    '32,14 0,21 -32,14',
  )
  a.shape(outer, ['#F4442C', '#C9281D'], {line: 3, shade: [7, 0]})
  a.tone(middle, '#FF8A2B').tone(core, C.yellow[0])
}

/** A cloud of steam; its outline is a larger cloud behind it. */
const puff = (grown: number) => {
  const lobes: [x: number, y: number, r: number][] = [
    [-24, 5, 14],
    [-13, -10, 16],
    [7, -13, 16],
    [24, -2, 15],
    [13, 10, 15],
    [-8, 11, 15],
  ]
  return lobes.map(([x, y, r]) => oval(x, y, r + grown, r * 0.94 + grown))
}

const steam = (a: Art) => {
  a.shape(puff(0), ['#FFFCF4', '#F3E6B8'], {line: 0, shade: [4, 6]})
}

const glint = (a: Art) => {
  a.shape('0,-9! 2.6,-2.6 9,0! 2.6,2.6 0,9! -2.6,2.6 -9,0! -2.6,-2.6 z', '#FFFFFF', {
    line: 0.9,
    shake: 0,
  })
}

const bubble = (a: Art) => {
  a.tone(oval(0, 0, 14.4, 8.2), '#4E5A24', {w: 4.6})
  a.tone(oval(0, -0.4, 14.2, 8), '#BACB7A', {w: 2.4})
  a.tone('-9,-4 -5,-6', PAPER, {w: 2})
}

export const pictures = {
  'kitchen/season-sour.webp': () => anchored('season-sour', sour),
  'kitchen/season-sweet.webp': () => anchored('season-sweet', sweet),
  'kitchen/season-bitter.webp': () => anchored('season-bitter', bitter),
  'kitchen/season-spicy.webp': () => anchored('season-spicy', spicy),
  'kitchen/season-salty.webp': () => anchored('season-salty', salty),
  'kitchen/season-flare-0.webp': () => anchored('season-flare-0', flare(0), {off: 2}),
  'kitchen/season-flare-1.webp': () => anchored('season-flare-1', flare(1), {off: 2}),
  'kitchen/season-flare-2.webp': () => anchored('season-flare-2', flare(2), {off: 2}),
  'kitchen/season-puff-line.webp': () =>
    anchored('season-puff-line', a => a.black(...puff(2.6)), {off: 0}),
  'kitchen/season-puff.webp': () => anchored('season-puff', steam, {off: 0}),
  'kitchen/season-glint.webp': () => anchored('season-glint', glint, {off: 0}),
  'kitchen/season-bubble.webp': () => anchored('season-bubble', bubble, {off: 0}),
}
