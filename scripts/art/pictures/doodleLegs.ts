// Marching and stomping: two legs, and the words next to them.
import {C, type Colour, curve, oval, PAPER, tube} from '../kit/index.ts'
import {
  both,
  type Draw,
  doodles,
  filled,
  inked,
  ledge,
  limb,
  scribble,
  strokes,
} from './doodleKit.ts'
import {JUMPER, LEGGINGS} from './doodlePerson.ts'
import {lettering} from './lettering.ts'

/** The hips are at y 70, the knees at 152, the ankles at 240. */
const thigh = (x: number) => limb(x, [70, 152], [18.5, 14], [2.5, 3.5])
/**
 * Starts with the radius of 14 at which the thigh ends, around the same knee, so no gap opens when
 * the leg bends. The calf swells most at y 152 + 88 × 0.3 = 178.4, where its left side is 12.95 +
 * 5 = 17.95 away from x.
 */
const shin = (x: number) => limb(x, [152, 240], [14, 10.5], [5, 0.5], 0.3)

/**
 * The darker lilac serves as the flat colour here, so the far leg stands back from the near one.
 */
const FAR: Colour = [LEGGINGS[1], '#8F7AC4']

/**
 * Returns four layers from back to front: the ink of thigh and shin, then their colours. `colour`
 * must be a pair: the cast would let a plain string through, and its first two characters would
 * pass for colours.
 */
const leg = (x: number, colour: Colour, sock: Draw): Draw[] => {
  const [flat, shade] = colour as [string, string]
  return [
    inked(thigh(x)),
    inked(shin(x)),
    both(filled(flat, thigh(x)), a =>
      a.within(() =>
        a.tone(`${x - 19},82 ${x - 18.5},112 ${x - 14},138`, shade, {w: 9, ends: [0.1, 0.1]}),
      ),
    ),
    both(filled(flat, shin(x)), a =>
      a.within(() => {
        a.tone(`${x - 16},166 ${x - 18},184 ${x - 12},224`, shade, {w: 9, ends: [0.1, 0.3]})
        // Still inside the clip, since the sock is 40 wide and goes down to 260, past the end of
        // the shin. It comes after the shade and covers it from the cuff down. Just x is shifted;
        // the heights are those of the page.
        a.at({x}, () => sock(a))
      }),
    ),
  ]
}

/** A sock, pulled up for once. */
const sock: Draw = a => {
  a.tone('-20,206 0,210 20,207 20,260 -20,260 z', PAPER)
  a.tone('-20,214 0,217.5 20,215', C.red[0], {w: 4.4, ends: [1, 1]})
  a.tone('-20,222 0,225.5 20,223', C.red[0], {w: 4.4, ends: [1, 1]})
  a.line('-20,206 0,210 20,207', {w: 2.6, ends: [1, 1]})
}

/** A trainer with its lace undone. */
const trainer =
  (x: number): Draw =>
  a =>
    a.at({x, y: 240}, () => {
      a.shape('-14,-5 -4,-7 9,-5! 14,4 27,8 38,14 40,25 -13,26 -16,14 z', C.white, {
        line: 3.6,
        shade: [0, 5],
      })
      a.line('-15,18 10,19.5 39,18', {w: 2.6, ends: [0.9, 0.9]})
      a.line('11,3 17,-1', {w: 2.6}).line('17,6 23,1.5', {w: 2.6})
      a.line('15,2 22,-6 27,-3 20,2 30,3', {w: 2})
    })

/** Gym shorts. They cover both hips at every angle of the legs. */
const shorts: Draw = a => {
  a.shape('118,4! 182,4! 187,20 184,46 116,46 113,22 z', JUMPER, {line: 3.8, shade: [5, 0]})
  ledge(4)(a)
  // The thighs turn about 142,70 and 158,70 with a radius of 18.5, so their round tops stay
  // between x 123.5 and 176.5 and between y 51.5 and 88.5, inside this shape.
  a.shape('116,40 150,46 184,40 190,58 188,82 176,96 152,98 128,97 114,84 111,60 z', C.red, {
    line: 3.8,
    shade: [6, 6],
  })
  // Has to come before the hem of the jumper: the clip belongs to the last shape drawn, which must
  // still be the red one.
  a.within(() => {
    a.tone('181,40 184,64 178,100', PAPER, {w: 4.6, ends: [1, 1]})
  })
  a.shape('112,33 150,40 187,33 189,44 150,52 111,44 z', JUMPER, {line: 3.6, shade: [4, 3]})
  a.hatch('108,30 192,30 192,54 108,54 z', -62, 5.5, 1.8)
  a.line('146,54 149,62 147,72', {w: 2.6}).line('153,54 155,60', {w: 2.4})
}

/** What one wears to stomp at home. */
const slipper =
  (x: number): Draw =>
  a =>
    a.at({x, y: 240}, () => {
      // The ears come before the body, which hides their lower ends.
      a.shape(tube(curve('8,4 -4,-12 -13,-24'), 13, 9), C.pink, {line: 3.2})
      a.shape(tube(curve('16,5 14,-12 22,-25'), 13, 9), C.pink, {line: 3.2, shade: [3, 0]})
      a.shape('-16,0 -4,-5 10,-4 26,0 40,8 45,18 39,26 -14,26 -19,14 z', C.pink, {
        line: 3.6,
        shade: [4, 5],
      })
      a.black(oval(28, 9, 2.2, 2.6)).black(oval(39, 10.5, 2, 2.4))
      a.line('23,2 31,5', {w: 2.8}).line('38,6.5 43,5', {w: 2.6})
      a.line('32,18 35,16 38,18', {w: 2.4})
      a.shape(oval(-17, 16, 7, 7), C.white, {line: 3})
    })

/** The floor after some stomping. */
const crackedFloor: Draw = a => {
  a.line('22,268 70,266 140,268 210,266 280,269', {w: 4.2, ends: [0.3, 0.3]})
  a.crack(150, 268, 118, 30, {w: 3.2})
    .crack(176, 268, 62, 34, {w: 3.4})
    .crack(204, 267, 40, 26, {w: 2.8})
  a.crack(126, 268, 150, 26, {w: 2.8})
}

const dust =
  (x: number): Draw =>
  a => {
    // Further out on the right, since the slipper reaches 45 past the ankle at the toes but 24 at
    // the heel.
    a.shape([oval(x + 62, 258, 9, 8), oval(x + 73, 262, 7, 6)], PAPER, {line: 3})
    a.shape([oval(x - 30, 260, 8, 7), oval(x - 40, 263, 6, 5)], PAPER, {line: 3})
    a.line(`${x + 56},242 ${x + 66},230`, {w: 4}).line(`${x + 72},246 ${x + 88},238`, {w: 4})
    a.line(`${x - 26},246 ${x - 34},237`, {w: 3.6})
  }

/** The layers of both legs, from back to front, and the shorts that cover the hips. */
const legs = (first: number, socks: Draw, shoe: (x: number) => Draw) =>
  Object.fromEntries(
    [...leg(142, FAR, socks), shoe(142), ...leg(158, LEGGINGS, socks), shoe(158), shorts].map(
      (draw, i) => [first + i, draw],
    ),
  )

/**
 * `legs` yields 2 × 5 + 1 = 11 layers: 2 to 12 for the march and 3 to 13 for the stomp. The
 * numbers written out go on right after that. With one more layer in `leg` they would collide, and
 * the later entry would win without an error.
 */
export const pictures = {
  ...doodles('march', {
    0: scribble('#D9F1E0', 14, 170, 286, 273),
    ...legs(2, sock, trainer),
    13: strokes(3.4, '208,262 222,258', '206,270 226,272', '203,253 212,243', '128,268 116,272'),
    14: lettering('一!', 95.6, 227, {size: 44, w: 6.4, colour: C.pink[0]}),
    '14-en': lettering('ONE!', 78, 227, {size: 25, w: 5, colour: C.pink[0]}),
    15: strokes(3.4, '192,262 206,258', '190,270 210,272', '187,253 196,243', '112,268 100,272'),
    16: lettering('二!', 85.3, 229, {size: 44, w: 6.4, colour: C.orange[0]}),
    '16-en': lettering('TWO!', 66, 229, {size: 25, w: 5, colour: C.orange[0]}),
  }),
  ...doodles('stomp', {
    0: scribble('#FFDCE4', 20, 40, 280, 262),
    1: crackedFloor,
    ...legs(3, () => {}, slipper),
    14: dust(142),
    15: lettering('咚!', 76.4, 212.5, {size: 46, w: 6.2, colour: C.red[0]}),
    '15-en': lettering('BAM!', 66, 212, {size: 27, w: 5.6, colour: C.red[0]}),
    16: dust(158),
    17: lettering('砰!', 82.4, 212.5, {size: 46, w: 5.8, colour: C.red[0]}),
    '17-en': lettering('STOMP!', 72, 212, {size: 18, w: 4.2, colour: C.red[0], turn: -12}),
  }),
}
