/** Glass: thin, bright tones that ring on, some longer than others. */
import {Dice, ring, type Sound, hit as strike} from '../dsp.ts'
import {blow, puff, resonate} from '../models.ts'
import {fallen, type Material, mix, rain} from './material.ts'
import {breaks, drop, type Pieces, type Solid, slab, spot} from './solid.ts'

const PANE: Solid = {hz: 760, swings: 3000, longest: 0.9, tilt: 0.5}
const SPLINTERS: Pieces = {
  ...{hz: 900, swings: 900, longest: 0.2, tilt: 0.2},
  ...{size: [0.1, 0.55], touch: [0.05, 0.12], hop: [0.03, 0.12], again: 0.55},
}

/** A cracked pane rings for less time: no tone lasts for more than `longest` seconds. */
const pane = (push: Sound, seconds: number, dice: Dice, longest = PANE.longest) =>
  resonate(push, seconds, ...slab({...PANE, longest}, new Dice(8), spot(dice))).high(600)

const splinter = (dice: Dice) => drop(SPLINTERS, dice)

const fissure = (dice: Dice, seconds: number, rate: (t: number) => number) =>
  breaks(dice, seconds, rate, [0.05, 0.12], 12).low(12000)

export const glass: Material = {
  hit(take) {
    const dice = new Dice(20 + take)
    const chips = fissure(dice, 0.03, t => 700 * ring(t, 0.04))
    return mix(
      0.5,
      [pane(blow(0.14), 0.5, dice), 0],
      [chips.high(2500), -9],
      [puff(dice, 620, 0.03), -10],
    )
  },

  crack(take) {
    const dice = new Dice(30 + take)
    const run = fissure(dice, 0.3, t => 700 * ring(t, 0.35))
    return mix(
      0.38,
      [pane(run, 0.38, dice, 0.3), 0],
      [run.high(900), -2],
      [puff(dice, 900, 0.025), -5],
    )
  },

  bigCrack() {
    const dice = new Dice(40)
    const run = fissure(dice, 0.5, t => 1300 * (ring(t, 0.3) + 0.4 * strike(t - 0.14, 0.004, 0.3)))
    return mix(
      0.73,
      [pane(run, 0.7, dice, 0.3), 0],
      [run.high(700), -2],
      [puff(dice, 600, 0.06), -4],
      [fallen(dice, 0.25, 60, splinter), -8, 0.1],
    )
  },

  debris(take) {
    const dice = new Dice(50 + take)
    return mix(
      0.36,
      [splinter(dice), 0],
      [splinter(dice), -4, dice.between(0.02, 0.05)],
      [splinter(dice), -6, dice.between(0.06, 0.1)],
      [splinter(dice), -9, dice.between(0.11, 0.15)],
    )
  },

  smash() {
    const dice = new Dice(60)
    const burst = fissure(dice, 0.6, t => 3000 * (ring(t, 0.3) + 0.15 * ring(t, 0.9)))
    return mix(
      1.5,
      [pane(burst, 0.5, dice, 0.12), -1],
      [burst.high(500), 0],
      [puff(dice, 550, 0.1), -2],
      [rain(dice, 220, splinter), -4, 0.15],
    )
  },
}
