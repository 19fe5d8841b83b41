// The whole figure, which turns its back on everything.
import {C, curve, oval, plump, tube} from '../kit/index.ts'
import {type Draw, doodles, mirrored, scribble} from './doodleKit.ts'
import {bun, head, JUMPER, LEGGINGS, mouth, SHEEN, SKIN} from './doodlePerson.ts'
import {lettering} from './lettering.ts'

/**
 * The right leg, 15 to 18 beside the middle at 150; `mirrored` makes the left one. It is drawn
 * before the shoe, which covers its lower end.
 */
const leg: Draw = a => {
  a.shape(tube(curve('165,214 168,244 167,270'), 25, 21), LEGGINGS, {line: 3.6, shade: [4, 0]})
}
const toes: Draw = a => {
  leg(a)
  a.shape('155,268 178,266 196,276 197,286 158,287 z', C.white, {line: 3.6}).line(
    '174,274 180,270',
    {w: 2.4},
  )
}
const heels: Draw = a => {
  leg(a)
  a.shape('154,266 180,266 188,276 188,287 153,287 z', C.white, {line: 3.6}).line(
    '170,268 170,277',
    {w: 2.4},
  )
}

const upperArms = [
  tube(curve('119,160 104,180 100,199'), 26, 23),
  tube(curve('181,160 196,180 200,199'), 26, 23),
]
/**
 * Goes over the tops of the legs. The red part comes first because it begins at y 216, and the
 * jumper hangs over it down to 228.
 */
const jumper: Draw = a => {
  a.shape('110,216 190,216 191,236 172,240 152,238 150,232 148,238 128,240 109,236 z', C.red, {
    line: 3.6,
    shade: [4, 4],
  })
  // Torso and upper arms make one shape, with no lines where they meet, so `front` and `back` add
  // the creases between them.
  a.shape([plump('112,142 188,142 194,228 106,228', [24, 24, 10, 10], 3), ...upperArms], JUMPER, {
    line: 3.8,
    shade: [7, 8],
  })
  a.hatch('106,206 150,214 194,206 194,232 106,232 z', -58, 5)
}

/** Seen from the front: arms crossed, mind made up. */
const front: Draw = a => {
  mirrored(toes)(a)
  toes(a)
  jumper(a)
  a.line('173,172 183,184 187,197', {w: 3.2, ends: [0.4, 0.9]})
  // The order crosses the arms: this forearm and its sleeve first, then the other forearm over
  // both. The second sleeve hides the far end of this one at 190,190.
  a.shape(tube(curve('114,200 136,206 190,190'), 16, 19), SKIN, {
    line: 3.6,
    shade: [0, 4],
  })
  a.shape(tube(curve('113,189 109,210'), 11, 11), JUMPER, {line: 3.2})
  a.shape([tube(curve('187,199 162,205 120,186'), 16, 18), oval(112, 183, 12, 11)], SKIN, {
    line: 3.6,
    shade: [0, 4],
  })
  a.shape(tube(curve('188,187 193,209'), 12, 12), JUMPER, {line: 3.2, shade: [3, 0]})
  a.line('104,180 110,182', {w: 2}).line('104,186 110,187', {w: 2})
  // Brows of 4.4 run from -16.4 at the temples to -7.6 at the nose, which makes the frown.
  a.at({x: 150, y: 90}, () => head(a, {brows: 4.4, mouth: mouth('-9,20 1,16 10,20')}))
}

/** Seen from behind. The label hangs out of the jumper, and nobody will ever dare to say so. */
const back: Draw = a => {
  mirrored(heels)(a)
  heels(a)
  jumper(a)
  a.line('127,176 117,187 113,199', {w: 3.2, ends: [0.4, 0.9]})
  a.line('173,176 183,187 187,199', {w: 3.2, ends: [0.4, 0.9]})
  a.line('150,166 151,182 149,198', {w: 2.6})
  // The neck lies on the jumper, the collar hides the neck's lower end, and the label hangs over
  // the collar, so these can't swap places. The hair comes last and covers the top of the neck.
  a.shape(tube(curve('150,128 150,146'), 32, 36), SKIN, {line: 3.6})
  a.shape('126,142 150,148 174,142 177,151 150,158 123,151 z', JUMPER, {line: 3.4, shade: [0, 3]})
  a.at({x: 157, y: 152, turn: 12}, () =>
    a.shape('-6,0! 6,0! 6,13! -6,13! z', C.white, {line: 2.6}).line('-3,6 3,6', {w: 1.8}),
  )
  a.at({x: 150, y: 90}, () => {
    // From behind, the bun belongs on the other side: the flip moves its middle from 9 to -9.
    a.at({x: 0, flip: true}, () => bun(a))
    const hair = curve(
      '-52,6 -54,-28 -34,-48 0,-54 34,-48 54,-28 52,6 44,30 26,43 14,47! 8,42! 0,50! -8,43! -15,47! -28,43 -44,30 z',
    )
    a.black(hair).line(hair, {w: 3})
    a.line('34,-34 24,-41 12,-44', {w: 3.4, colour: SHEEN})
    a.line('-18,34 -8,0 -8,-36', {w: 2.6, colour: SHEEN, ends: [0.3, 0.3]})
    a.line('22,32 8,2 -2,-34', {w: 2.6, colour: SHEEN, ends: [0.3, 0.3]})
  })
}

/**
 * Both views are whole figures with the same jumper and the head at 150,90, so showing layer 3
 * instead of 2 turns her on the spot.
 */
export const pictures = doodles('turn', {
  0: scribble('#D9F1E0', 36, 30, 264, 282),
  2: front,
  3: back,
  4: lettering('哼!', 246.4, 98.5, {size: 42, w: 5.2, colour: C.pink[0]}),
  '4-en': lettering('HMPH!', 246.4, 98.5, {size: 20, w: 4.4, colour: C.pink[0]}),
})
