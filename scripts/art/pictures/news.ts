// Icons of the news sheet that no activity, comfort mode or row on home has.
import {type Art, box, C, curve, oval, PAPER, plump, tube} from '../kit/index.ts'
import {blunt, icon} from './icon.ts'

/**
 * The speed lines stay outside the turn and run nearly level, while the shoe alone tips its toe up
 * by 9 degrees.
 */
const shoe = (a: Art) => {
  a.line('-1,19 5,18', {w: 3.2, ends: [0.6, 1]}).line('-6,30 1,29', {w: 3.2, ends: [0.6, 1]})
  a.line('-2,41 3,40.5', {w: 3.2, ends: [0.6, 1]})
  a.at({turn: -9}, () => {
    a.shape('7,8! 17,5 29,3! 33,14 43,24 55,30 63,39 63,50! 5,51! z', C.red, {
      line: 3.8,
      shade: [0, 5],
    })
    a.shape('47,25 57,30 63,38 62,49 46,48 z', PAPER, {line: 2.8})
    // The sole comes after the upper and the toe cap: both end near y 50, and it covers those
    // edges from about 45 down.
    a.shape(plump('1,45 65,44 64,58 4,59', 6, 1), C.white, {line: 3.7, shade: [0, 4]})
    a.line('23,15 33,12', blunt(3)).line('29,24 40,20', blunt(3))
    a.line('11,38 19,29 29,37', {w: 3.6, colour: PAPER, ends: [1, 0.5]})
  })
}

/**
 * String and knot come first, so that the balloon covers the knot's tip.
 */
const pop = (a: Art) => {
  a.line('20,51 17,58 22,63', blunt(2.8))
  a.shape('20,46! 13,53! 27,53! z', C.teal, {line: 2.8})
  // a balloon, dented by the needle that is about to pop it
  a.shape('20,48 7,40 -3,26 -2,10 8,-1 22,-4 35,1 43,12 42,20 34,23! 43,27 40,35 32,43 z', C.teal, {
    line: 3.8,
    shade: [4, 5],
  })
  a.tone('5,17 8,8 15,4', PAPER, {w: 4.6, ends: [0.8, 0.5]})
  // The needle starts one unit from the sharp dent at 34,23. Move both together, or the point no
  // longer seems to press. Its other end, x 56, vanishes under the head, which starts at 53.
  a.line('35,23 56,22', {w: 3.2, ends: [0.4, 1]})
  a.shape(oval(59, 22, 6, 6.4), C.red, {line: 3.2, shade: [2, 2]})
  a.line('47,8 51,3', {w: 3, ends: [1, 0.7]}).line('48,37 53,42', {w: 3, ends: [1, 0.7]})
}

/**
 * Draws on the Art it is given and makes no canvas, so a caller elsewhere can put the duck into a
 * picture of its own. Beak and foam overlap the head and must follow it.
 */
export const duck = (a: Art) => {
  a.shape(
    ['-2,33 5,25 15,31 30,33 48,33 57,39 56,51 44,60 18,60 4,52 z', oval(38, 20, 17, 16)],
    C.yellow,
    {line: 3.8, shade: [4, 5]},
  )
  a.shape('51,20 63,16 67,21 63,26 53,27 z', C.orange, {line: 3})
  a.line('37,16 49,15', blunt(3.4)).black(oval(44, 20, 2.9))
  a.line('13,42 19,50 33,44', {w: 3, ends: [0.9, 0.6]})
  a.shape([oval(26, 4, 6.5, 6), oval(35, -1, 8, 7.5), oval(44, 3, 6, 5)], C.white, {line: 3.2})
}

/**
 * Painted from back to front: the pan comes late, as it hides the tops of the flames, the near end
 * of the handle and the lower part of the food.
 */
const sizzle = (a: Art) => {
  for (const x of [13, 28, 43])
    a.line(`${x},-2 ${x - 4},4 ${x + 2},9 ${x - 2},15`, {w: 3, ends: [0.6, 0.9]})
  a.shape('7,64 3,54 9,44 48,44 53,53 48,64 42,57 36,66 28,57 21,66 15,57 z', C.orange, {
    line: 3.2,
    shade: [0, 4],
  })
  a.shape(tube(curve('52,30 64,24 73,18'), 6, 8), C.wood, {line: 3.2})
  a.shape([oval(16, 25, 9, 8), oval(40, 26, 10, 7)], C.green, {line: 3})
  a.shape(oval(28, 24, 9, 7), C.orange, {line: 3})
  a.shape('-2,29! 58,28! 53,43 42,52 15,52 3,44 z', C.night, {line: 3.8, shade: [5, 6]})
  // The rim covers y 25 to 33, and the food is centred at 24 to 26, so only the upper halves look
  // out.
  a.shape(box(-5, 25, 66, 8, 3.8, 0.5), C.night, {line: 3.4})
}

export const pictures = {
  'ink/ink-q-shoe.png': () => icon(shoe),
  'ink/ink-q-pop.png': () => icon(pop),
  'ink/ink-bath-duck.png': () => icon(duck),
  'ink/ink-q-sizzle.png': () => icon(sizzle),
}
