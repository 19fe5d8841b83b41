/** Stone: dead and heavy. Its tones end before they can be heard as tones, then grit crumbles. */
import {Dice, ring, type Sound, silence, hit as strike} from '../dsp.ts'
import {blow, puff, resonate, weight} from '../models.ts'
import {crackle, fallen, type Grain, type Material, mix, rain} from './material.ts'
import {drop, type Pieces, type Solid, slab, spot} from './solid.ts'

const SLAB: Solid = {hz: 290, swings: 17, longest: 0.07, tilt: 0}
const ROCKS: Pieces = {
  ...{hz: 420, swings: 15, longest: 0.03, tilt: 0},
  ...{size: [0.35, 1.1], touch: [0.12, 0.5], hop: [0.04, 0.09], again: 0.35},
}
const GRIT: Grain = {touch: [0.07, 0.3], hz: [600, 7500], t60: [0.001, 0.006], body: [350, 900]}

const body = (push: Sound, seconds: number, dice: Dice) =>
  resonate(push, seconds, ...slab(SLAB, new Dice(7), spot(dice), 24))

const rock = (dice: Dice) => drop(ROCKS, dice)

const grit = (dice: Dice, seconds: number, rate: (t: number) => number) =>
  crackle(dice, seconds, rate, GRIT)

export const stone: Material = {
  hit(take) {
    const dice = new Dice(320 + take)
    return mix(
      0.26,
      [body(blow(0.45), 0.2, dice), 0],
      [grit(dice, 0.2, t => 2600 * ring(t, 0.2)), -2],
      [weight(95, 0.002, 0.13), -8],
    )
  },

  /** One blow, two breaks: the halves part a moment later. */
  crack(take) {
    const dice = new Dice(330 + take)
    const part = dice.between(0.05, 0.09)
    const push = silence(0.12).add(blow(0.3)).add(blow(0.35, 0.7), part)
    return mix(
      0.4,
      [body(push, 0.3, dice), 0],
      [grit(dice, 0.36, t => 2200 * (ring(t, 0.2) + strike(t - part, 0.002, 0.35))), -2],
      [puff(dice, 1300, 0.02), -6],
    )
  },

  bigCrack() {
    const dice = new Dice(340)
    const push = silence(0.2).add(blow(0.5)).add(blow(0.4, 0.8), 0.07).add(blow(0.7, 0.8), 0.17)
    return mix(
      0.86,
      [body(push, 0.4, dice), 0],
      [grit(dice, 0.75, t => 2600 * (ring(t, 0.3) + strike(t - 0.15, 0.01, 0.6))), -2],
      [weight(80, 0.002, 0.25), -6],
      [fallen(dice, 0.25, 26, rock), -5, 0.2],
    )
  },

  debris(take) {
    const dice = new Dice(350 + take)
    return mix(
      0.28,
      [rock(dice), 0],
      [rock(dice), -4, dice.between(0.04, 0.08)],
      [rock(dice), -8, dice.between(0.1, 0.15)],
      [grit(dice, 0.2, t => 700 * ring(t, 0.3)), -4],
    )
  },

  smash() {
    const dice = new Dice(360)
    const push = silence(0.2).add(blow(0.4)).add(blow(0.5, 0.8), 0.035).add(blow(0.7, 0.9), 0.11)
    return mix(
      1.3,
      [body(push, 0.4, dice), 0],
      [grit(dice, 1.1, t => 3500 * (ring(t, 0.35) + 0.7 * strike(t - 0.13, 0.03, 0.9))), 0],
      [weight(72, 0.002, 0.35), -7],
      [rain(dice, 60, rock), -2, 0.13],
    )
  },
}
