// Moves for the upper half: a breath, a fit, a shrug. They share the body and the arms.
import {type Art, curve, oval, PAPER, type Path} from '../kit/index.ts'
import {doodles, filled, inked, limb, mirrored, printed, scribble} from './doodleKit.ts'
import {head, JUMPER, mouth, SKIN, shut} from './doodlePerson.ts'

type Draw = (a: Art) => void

// The arm on the left of the picture hangs from the shoulder at 90.6,195.8; elbow and wrist lie at 258.8
// and 316.4. The other one is its mirror image.
const X = 90.6
const upperArm = limb(X, [195.8, 258.8], [14.5, 12.5], [1.5, 1.5])
const forearm = limb(X, [258.8, 316.4], [12.5, 9.5], [2.5, 1.5], 0.3)
const sleeve = curve(
  '68.5,197 72,182 90.6,173 109,182 112.5,197 113.5,224 112,238! 90.6,243 69,238! 67.5,224 z',
)
const torso = curve(
  '150,163 128,168 104,173 84,180 73,194 76,210 91,226 97,252 95,330! 205,330! 203,252 209,226 224,210 227,194 216,180 196,173 172,168 z',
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

/** Ink, colour and folds of the jumper; its sleeves are rolled up, for this is serious. */
const jumper: Record<'ink' | 'colour' | 'folds', [body: Draw, sleeve: Draw]> = {
  ink: [inked(torso), inked(sleeve)],
  colour: [a => printed(a, torso, JUMPER, 9), filled(JUMPER[0], sleeve)],
  folds: [
    a => {
      a.shape('122,168 132,180 150,185 168,180 178,168! 168,163 150,167 132,163 z', JUMPER, {
        line: 3.2,
      })
      a.hatch('118,160 182,160 182,188 118,188 z', 80, 5, 1.6)
      a.line('118,236 122,250 119,266', {w: 3}).line('183,240 180,254', {w: 2.6})
    },
    a => {
      a.shape('67,229 90.6,234 114,229 114,240 90.6,246 67,240 z', JUMPER, {
        line: 3.2,
        shade: [3, 3],
      })
      a.line('113.8,208 115.2,222 114,233', {w: 3.4, ends: [0.3, 1]})
    },
  ],
}

/** All layers from the head to the last fold. */
const upperBody = (face: Draw, hand: Hand): Draw[] => {
  const one = arm(hand)
  const sides = ([body, cap]: [Draw, Draw]) => [body, cap, mirrored(cap)]
  return [
    face,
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
  a.shape('132,128 133,150 124,176 176,176 167,150 168,128 z', SKIN, {line: 3.8, shade: [0, 0]})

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

/** What is left of the anger. */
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
}
