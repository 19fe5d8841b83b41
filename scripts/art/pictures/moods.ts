// Anger marks: they hang on the upper right of a round face, so they grow out of their lower left.
import {type Art, box, C, curve, oval, PAPER, tube} from '../kit/index.ts'
import {blunt, icon} from './icon.ts'

/**
 * Sixteen sharp points take turns between tip and notch, eight of each, so a new ray needs both.
 */
const bang = (a: Art) => {
  a.shape(
    '1,59! 9,42! -2,34! 13,29! 8,12! 23,19! 30,1! 37,17! 55,7! 49,25! 63,32! 49,39! 53,55! 37,48! 27,62! 22,48! z',
    C.yellow,
    {line: 3.8, shade: [3, 4]},
  )
  // Drawn round its own origin and then set down and tilted as one. The bar ends at y 3 and the
  // dot begins at 9.5 - 3.6 = 5.9, which leaves the gap.
  a.at({x: 31, y: 33, turn: 14}, () => {
    a.black('-5,-17 0,-19 5,-16 2.5,3 -2.5,3 z', oval(0, 9.5, 3.8, 3.6))
  })
}

/**
 * Hook, dot and gloss share one turn, so the dot stays in line with the hook's end. The gap hangs
 * on the hook's last point, y 40, and the dot's top, 58 - 8.2 = 49.8.
 */
const huh = (a: Art) =>
  a.at({turn: 12}, () => {
    const hook = tube(curve('12,14 17,3 31,-3 45,4 46,18 35,27 29,40'), 15, 14)
    a.shape(hook, C.violet, {line: 3.8, shade: [3, 4]})
    a.shape(oval(27, 58, 8.6, 8.2), C.violet, {line: 3.8, shade: [3, 3]})
    a.tone('17,9 22,3 29,1', PAPER, {w: 3.4, ends: [0.8, 0.5]})
  })

/**
 * The puffs go from the far, small one to the near, big one, with lines from 3.2 to 3.8, so the
 * nearer cloud lies on top where two meet.
 */
const smoke = (a: Art) => {
  a.shape([oval(48, 5, 9, 8), oval(58, 10, 6, 5.5)], C.white, {line: 3.2, shade: [2, 3]})
  a.shape([oval(30, 22, 12, 10.5), oval(43, 27, 8, 7.5), oval(22, 29, 7, 6)], C.white, {
    line: 3.5,
    shade: [3, 4],
  })
  a.shape(
    [oval(10, 47, 12, 10), oval(24, 46, 12, 11), oval(17, 56, 13, 9), oval(33, 54, 9, 8)],
    C.white,
    {line: 3.8, shade: [3, 5]},
  )
  a.line('16,42 21,39 26,41', {w: 2.4})
}

const gauge = (a: Art) => {
  a.shape(tube(curve('2,62 15,49'), 11, 12), C.steel, {line: 3.2, shade: [2, 3]})
  // The collar is centred on its origin, so 45 degrees lays it straight across the pipe, which
  // climbs 13 units in 13.
  a.at({x: 15, y: 48, turn: 45}, () => a.shape(box(-9.5, -4, 19, 8, 2.5, 0.4), C.yellow, {line: 3}))
  a.shape(oval(36, 27, 26, 25.5), C.steel, {line: 3.8, shade: [3, 4]})
  a.shape(oval(36, 27, 18.5, 18), PAPER, {line: 2.8})
  // The red wedge runs out to x 60, but the dial ends at 36 + 18.5 = 54.5. The clip goes by the
  // shape drawn just before, so nothing may come between the two.
  a.within(() => a.tone('36,27! 38,4! 60,6! 60,40! 50,38! z', C.red[0]))
  a.line('21,22 25,23.5', blunt(2.4)).line('27,12 29,16', blunt(2.4))
  a.line('33,30 48,19', {w: 4, ends: [1, 0.6]}).black(oval(35.4, 28, 4, 3.8))
  // The dial's edge once more, because the red has covered the inner half of its line.
  a.line(oval(36, 27, 18.5, 18), {w: 2.8})
}

const plug = (a: Art) => {
  a.line('3,57 13,61 19,54 14,46 20,40', blunt(4))
  a.at({x: 31, y: 30, turn: 42}, () => {
    // The prongs reach down to y -15 and the body starts at -16, so the body, drawn next, hides
    // their ends.
    for (const x of [-7.5, 7.5]) a.shape(box(x - 3.2, -31, 6.4, 16, 2.4, 0), C.steel, {line: 3})
    a.shape('-17,-16! 17,-16! 18,-2 10,9 6,15! -6,15! -10,9 -18,-2 z', C.red, {
      line: 3.8,
      shade: [4, 4],
    })
    a.tone('-10,-9 -10,-3', PAPER, {w: 3.6})
  })
  a.shape('51,-15! 66,-9! 58,-2! 69,5! 47,14! 53,4! 43,0! z', C.yellow, {line: 3})
}

const sweat = (a: Art) => {
  const drop = '0,-15! 6,-3 9,5 5,12 -5,12 -9,5 -6,-3 z'
  for (const [x, y, turn, scale] of [
    [13, 12, 12, 0.9],
    [30, 31, 44, 1.25],
    [49, 52, 76, 0.95],
  ] as const)
    a.at({x, y, turn, scale}, () => {
      a.shape(drop, C.sky, {line: 3.5, shade: [3, 3]}).tone('-4,3 -3.5,6', PAPER, {w: 2.6})
    })
}

/** The swollen vein next to a high anger score. */
const vein = (a: Art) =>
  a.at({turn: 10}, () => {
    // One bend, kept 9 units off both axes, is repeated at each quarter turn. Neighbours run 18
    // apart and are about 11.5 thick, so a gap of some 6.5 stays open between them.
    for (const turn of [0, 90, 180, 270])
      a.at({turn}, () =>
        a.shape(tube(curve('9,33 9,18 18,9 33,9'), 11.5, 10), C.red, {line: 3.4, shade: [2, 2]}),
      )
  })

export const pictures = {
  'ink/ink-mood-bang.png': () => icon(bang),
  'ink/ink-mood-huh.png': () => icon(huh),
  'ink/ink-mood-smoke.png': () => icon(smoke),
  'ink/ink-mood-gauge.png': () => icon(gauge),
  'ink/ink-mood-plug.png': () => icon(plug),
  'ink/ink-sweat.png': () => icon(sweat),
  'ink/ink-vein.png': () => icon(vein),
}
