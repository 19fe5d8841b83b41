/** Two toys to calm down with: wooden discs flicked off a board, and stones that skip over a lake. All in one file. */
import {TOY_SPRITE, type ToySound} from '../../../src/activities/comfort/toySounds.ts'
import type {Effect, Effects} from '../catalogue.ts'
import {whoosh} from '../kit/air.ts'
import {clamp, Dice, hit, ring, type Sound, silence} from '../kit/dsp.ts'
import {mix, wide} from '../kit/materials/material.ts'
import {blow, bubble, elsewhere, type Mode, pluck, puff, resonate, weight} from '../kit/models.ts'
import {film} from '../kit/rubbing.ts'

/** A loose round plate of wood: it bends like a saddle, then like a bowl, then in ever more waves. */
const disc = (hz: number, t60: number): Mode[] =>
  [1, 1.73, 2.33, 3.91, 4.11, 6.3].map((up, i) => [hz * up, 1 / (1 + 0.45 * i), t60 / up ** 0.6])

/** The board under the discs, and its rim: they sound hollow, and fade quickly. */
const BOARD: Mode[] = [
  [455, 1, 0.07],
  [690, 0.8, 0.05],
  [1060, 0.6, 0.035],
  [1620, 0.35, 0.022],
]

/** The string lets go, and the disc is gone before it has rung. */
function flick(dice: Dice): Sound {
  const string = pluck(dice, 395, 0.07, 0.09, 0.6, 0.12)
  const slide = dice.noise(0.07, t => hit(t, 0.004, 0.08)).band(t => 1200 + 32000 * t, 1.8)
  return mix(
    0.076,
    [resonate(blow(0.3), 0.06, ...disc(880, 0.045)), 0],
    [string, -3],
    [slide.low(5000), -9, 0.004],
    [weight(210, 0.001, 0.04), -12],
  )
}

/** Two discs collide. Their tones differ a little, as no two discs are quite alike. */
const clack = (dice: Dice) =>
  mix(
    0.034,
    [resonate(blow(0.18), 0.034, ...disc(1290, 0.03), ...disc(1470, 0.026)), 0],
    [resonate(blow(0.4), 0.034, [690, 1, 0.025]), -6],
    [puff(dice, 2600, 0.008), -12],
  )

const wall = (dice: Dice) =>
  mix(
    0.064,
    [resonate(blow(dice.tone(0.3, 0.6)), 0.064, ...elsewhere(dice, BOARD)), 0],
    [resonate(blow(0.3), 0.04, ...disc(dice.tone(850, 1020), 0.022)), dice.between(-8, -3)],
    [puff(dice, 1100, 0.012), -12],
  )

/** A disc goes over the edge, drops to the bottom, and rolls round on its rim until it lies flat. */
function pocket(dice: Dice): Sound {
  const touches = silence(0.241).add(blow(0.3, 0.35)).add(blow(0.7, 1.4), 0.026)
  for (let at = 0.082, gap = 0.044; gap > 0.009; at += gap, gap *= 0.74)
    touches.add(blow(dice.between(0.4, 0.7), 14 * gap), at)
  return mix(
    0.241,
    [resonate(touches, 0.241, [430, 1, 0.1], [655, 0.8, 0.07], [1240, 0.3, 0.035]), 0],
    [resonate(touches, 0.241, ...disc(860, 0.035)), -4],
    [weight(190, 0.001, 0.08), -9, 0.026],
  )
}

/** A stone spins flat through the air, and the air flutters. */
const fling = (dice: Dice) =>
  whoosh(dice, 0.179, 480, 1500, 1.7)
    .low(3600)
    .times(t => 1 - 0.45 * Math.sin(Math.PI * 44 * t) ** 2)

/** The lake closes over a stone, "plonk", and the last bubbles come up. */
function sink(dice: Dice): Sound {
  const splash = film(dice, 0.2, t => clamp(t / 0.002, 0, 1) * ring(t, 0.26))
  return mix(
    0.328,
    [puff(dice, 800, 0.035), -6],
    [splash, -7],
    [bubble(385, 0.26, 0.9), 0, 0.02],
    [bubble(610, 0.12, 0.7), -9, 0.034],
    [bubble(540, 0.14, 0.7), -6, 0.165],
    [bubble(930, 0.06, 0.6), -13, 0.225],
  )
}

/** The flat of the stone slaps the water, the dent sings as it closes, and drops fall behind. */
function skip(dice: Dice, semitones: number): Sound {
  const hz = 540 * 2 ** (semitones / 12)
  const spray = film(dice, 0.05, t => clamp(t / 0.001, 0, 1) * ring(t, 0.07))
  return mix(
    0.067,
    [bubble(hz, 0.062, 0.4), 0],
    [puff(dice, 1.7 * hz, 0.02), -5],
    [spray, -8],
    [bubble(1.5 * hz, 0.03, 0.5), -8, dice.between(0.014, 0.018)],
    [bubble(2.25 * hz, 0.022, 0.5), -12, dice.between(0.027, 0.034)],
  )
}

type Span = Omit<Effect, 'make'> & {make: (dice: Dice) => Sound}

const knock = (make: Span['make'], level: number): Span => ({
  make: dice => wide(make(dice)).high(200),
  level,
  fade: [4, 60],
  centre: [600, 2600],
})

const skipped = (semitones: number): Span => ({
  make: dice => skip(dice, semitones),
  level: -21,
  fade: [15, 60],
  centre: [700, 2500],
})

const SOUNDS: Record<ToySound, Span> = {
  flick: knock(flick, -22),
  clack: knock(clack, -24),
  wall: knock(wall, -23),
  pocket: {make: pocket, level: -20, fade: [60, 200], centre: [400, 1300], attack: 40},
  whoosh: {make: fling, level: -24, fade: [40, 120], centre: [900, 2400], attack: 90},
  sink: {make: sink, level: -20, fade: [60, 260], centre: [400, 1000], attack: 40},
  // The skips climb a scale of five notes, which makes a tune however far the stone gets.
  skip1: skipped(0),
  skip2: skipped(2),
  skip3: skipped(4),
  skip4: skipped(7),
  skip5: skipped(9),
  skip6: skipped(12),
  skip7: skipped(14),
  skip8: skipped(16),
  wall2: knock(wall, -23),
  wall3: knock(wall, -23),
}

export const effects: Effects = {
  'sfx/comfort/toys.wav': {
    spans: (Object.keys(TOY_SPRITE) as ToySound[]).map((name, i) => {
      const [start, seconds] = TOY_SPRITE[name]
      const {make, ...span} = SOUNDS[name]
      return {name, start, seconds, effect: {...span, make: () => make(new Dice(60 + i))}}
    }),
  },
}
