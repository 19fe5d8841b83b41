// Moves for the upper half: a breath, a fit, a shrug. They share the body and the arms.
import {curve, oval, PAPER, type Path, tube} from '../kit/index.ts'
import {
  type Draw,
  doodles,
  filled,
  inked,
  ledge,
  limb,
  mirrored,
  printed,
  scribble,
  strokes,
} from './doodleKit.ts'
import {face, head, JUMPER, mouth, SKIN, shut} from './doodlePerson.ts'

// The arm on the left of the picture hangs from the shoulder at 90.6,195.8. Its elbow is at y 258.8, its wrist at y
// 316.4. The other arm is its mirror image.
const X = 90.6
const upperArm = limb(X, [195.8, 258.8], [14.5, 12.5], [1.5, 1.5])
const forearm = limb(X, [258.8, 316.4], [12.5, 9.5], [2.5, 1.5], 0.3)
const sleeve = curve(
  '68.5,197 72,182 90.6,173 109,182 112.5,197 113.5,224 112,238! 90.6,243 69,238! 67.5,224 z',
)
const torso = curve(
  '150,163 128,168 104,173 84,180 73,194 76,210 91,226 97,252 95,297! 205,297! 203,252 209,226 224,210 227,194 216,180 196,173 172,168 z',
)

type Hand = {form: Path | string; lines: Draw}

const arm = ({form, lines}: Hand): Draw[] => [
  inked(upperArm),
  inked(forearm),
  inked(form),
  filled(SKIN, upperArm),
  filled(SKIN, forearm),
  filled(SKIN, form),
  lines,
]

/** Ink, colour and folds of the jumper. Its sleeves are rolled up, as this is serious. */
const jumper: Record<'ink' | 'colour' | 'folds', [body: Draw, sleeve: Draw]> = {
  ink: [inked(torso), inked(sleeve)],
  colour: [a => printed(a, torso, JUMPER, 9), filled(JUMPER[0], sleeve)],
  folds: [
    a => {
      a.shape('122,168 132,180 150,185 168,180 178,168! 168,163 150,167 132,163 z', JUMPER, {
        line: 3.2,
      })
      a.hatch('118,160 182,160 182,188 118,188 z', 80, 5, 1.6)
      ledge(297.6)(a)
      a.line('118,236 122,250 119,266', {w: 3}).line('183,240 180,254', {w: 2.6})
    },
    a => {
      a.shape('67,229 90.6,234 114,229 114,240 90.6,246 67,240 z', JUMPER, {
        line: 3.2,
        shade: [3, 3],
      })
      a.line('114.4,208 115.8,222 114.6,233', {w: 2.8, ends: [0.3, 1]})
    },
  ],
}

/** All layers from the head to the last fold. */
const upperBody = (behind: Draw, hand: Hand): Draw[] => {
  const one = arm(hand)
  const sides = ([body, cap]: [Draw, Draw]) => [body, cap, mirrored(cap)]
  return [
    behind,
    ...one,
    ...one.map(mirrored),
    ...sides(jumper.ink),
    ...sides(jumper.colour),
    ...sides(jumper.folds),
  ]
}

const from = (first: number, draws: Draw[]) =>
  Object.fromEntries(draws.map((draw, i) => [first + i, draw]))

const neck: Draw = a =>
  a.shape('132,128 133,150 124,176 176,176 167,150 168,128 z', SKIN, {line: 3.8})

// At rest the thumbs point outwards, so that they meet the head when the arms are up.
const openHand: Hand = {
  form: '81,312 100,312 107,326 108,342 101,354 90,357 80,352 77,343 68,340 64,332 69,327 77,329 z',
  lines: a => {
    a.line('88,356 88.5,346', {w: 2.4, ends: [0.9, 0.4]})
    a.line('98,355 97.5,345', {w: 2.4, ends: [0.9, 0.4]})
  },
}

const calm: Draw = a => {
  neck(a)
  a.at({x: 150, y: 92}, () =>
    head(a, {brows: -2, eyes: shut(4, 5), mouth: mouth('-6,17 0,20 7,17')}),
  )
}

/** Fingers bent to tear hair. */
const claw: Hand = {
  form: '81,312 101,312 108,324 111,338 117,349 112,357 104,351 100,345 101,356 95,362 89,355 88,346 86,357 79,361 74,353 76,343 69,347 61,343 64,334 74,328 z',
  lines: a => {
    a.line('99,336 101,345', {w: 2.6, ends: [0.4, 1]})
    a.line('87,338 88,346', {w: 2.6, ends: [0.4, 1]})
    a.line('77,336 76,343', {w: 2.6, ends: [0.4, 1]})
  },
}

const frantic: Draw = a => {
  neck(a)
  a.at({x: 150, y: 111}, () => {
    // Hair that stands on end, as the bun has come undone.
    for (const side of [-1, 1])
      a.at({x: 0, flip: side < 0}, () =>
        a.black(
          '0,-40! 4,-86! 14,-56! 26,-88! 30,-50! 52,-76! 47,-38! 74,-54! 58,-18! 82,-20! 58,4! 76,20! 52,22! 40,0 z',
        ),
      )
    a.shape(oval(0, 0, 50, 47), SKIN, {line: 4, shade: [6, 5]})
    a.black(
      '-52,6! -54,-28 -34,-50 0,-56 34,-50 54,-28 52,6! 45,-12! 36,-16! 31,-8! 22,-24! 10,-18! 4,-27! -8,-15! -14,-26! -28,-14! -33,-22! -42,-6! z',
    )
    a.at({x: -1, y: 4}, () =>
      face(a, 1, {
        brows: 4,
        eyes: () => {
          a.shape(oval(-18, 2, 11.5, 12), PAPER, {line: 3.4}).black(oval(-16, 3, 2.6, 3))
          a.shape(oval(18, 1, 10, 10.5), PAPER, {line: 3.4}).black(oval(16, 3, 2.6, 3))
        },
        mouth: () => {
          a.shape('-19,21 0,18 19,21 21,29 14,36 0,34 -14,36 -21,29 z', PAPER, {line: 3.6})
          a.within(() => {
            a.line('-22,28 0,26 22,28', {w: 2.6, ends: [1, 1]})
            for (const x of [-11, -3.5, 4, 11.5]) a.line(`${x},16 ${x},38`, {w: 2.2, ends: [1, 1]})
          })
        },
      }),
    )
  })
}

const frazzled: Draw = a => {
  for (const side of [-1, 1])
    a.at({x: 150, flip: side < 0}, () => {
      a.line('100,40! 110,32! 108,44! 122,36!', {w: 3.8})
      a.line('62,14! 68,4! 74,14! 82,2!', {w: 3.8})
      a.line('116,78! 126,74! 124,84! 138,80!', {w: 3.4})
    })
}

// Shrugging lifts the shoulders to the ears, so each is a piece of its own between neck and arm.
const shoulder = tube(curve('121,187 108,189 91,195'), 28, 43)
const chest = curve(
  '150,170 126,173 109,177 101,192 97,222 98,252 95,297! 205,297! 202,252 203,222 199,192 191,177 174,173 z',
)

const whoKnows: Draw = a =>
  a.at({x: 150, y: 98}, () => {
    head(a, {
      eyes: () => {
        a.shape(oval(-17, 1, 9, 7.5), PAPER, {line: 3}).black(oval(-12.5, -1.5, 3.2, 3.6))
        a.shape(oval(17, 1, 9, 7.5), PAPER, {line: 3}).black(oval(21.5, -1.5, 3.2, 3.6))
        a.line('-27,-2 -17,-5.5 -7,-3', {w: 4, ends: [1, 1]}).line('7,-3 17,-5.5 27,-2', {
          w: 4,
          ends: [1, 1],
        })
      },
      brows: -3,
      mouth: mouth('-12,24 -4,18 6,19 14,16'),
    })
  })

const shrugging = (): Draw[] => {
  const one = arm(openHand)
  const sides = (draw: Draw) => [draw, mirrored(draw)]
  return [
    a => a.shape('131,120 132,150 122,182 178,182 168,150 169,120 z', SKIN, {line: 3.8}),
    whoKnows,
    ...one,
    ...one.map(mirrored),
    inked(chest),
    ...sides(inked(shoulder)),
    ...sides(jumper.ink[1]),
    a => printed(a, chest, JUMPER, 9),
    ...sides(filled(JUMPER[0], shoulder)),
    ...sides(jumper.colour[1]),
    jumper.folds[0],
    ...sides(jumper.folds[1]),
  ]
}

/** A puff of breath: what is left of the anger. */
const puff: Draw = a => {
  a.shape(
    [oval(192, 134, 9, 8), oval(205, 127, 12, 11), oval(219, 137, 10, 9), oval(205, 140, 9, 7)],
    PAPER,
    {
      line: 3.2,
    },
  )
  a.line('164,116 170,119', {w: 2.6}).line('174,122 179,126', {w: 2.8})
}

export const pictures = {
  ...doodles('cool', {
    0: scribble('#CFE8FA', 30, 20, 270, 262),
    ...from(2, upperBody(calm, openHand)),
    26: puff,
  }),
  ...doodles('claw', {...from(1, upperBody(frantic, claw)), 25: frazzled}),
  ...doodles('shrug', {
    0: scribble('#E4DAF7', 30, 20, 270, 262),
    ...from(2, shrugging()),
    31: strokes(4, '42,262 36,278', '56,268 53,284', '258,262 264,278', '244,268 247,284'),
  }),
}
