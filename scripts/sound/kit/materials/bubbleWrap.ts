/** Bubble wrap: no body that could ring. Cells snap, air puffs out, and the film crinkles. */
import {Dice, ring, type Sound, hit as strike} from '../dsp.ts'
import {blow, puff, resonate, scatter} from '../models.ts'
import {crackle, type Grain, type Material, mix} from './material.ts'

const CREASE: Grain = {
  touch: [0.07, 0.07],
  hz: [2200, 8500],
  t60: [0.001, 0.004],
  body: [800, 1800],
}

/** One cell: the film tears in an instant, and the small hollow behind it ticks. */
function cell(dice: Dice, size = 1): Sound {
  const hz = dice.tone(950, 2100) / size
  const tear = blow(0.16 * size)
  const room = resonate(
    tear,
    0.03 * size,
    [hz, 1, 0.011 * size],
    [hz * dice.between(1.6, 2.1), 0.7, 0.007 * size],
    [hz * dice.between(2.9, 3.6), 0.4, 0.004],
  )
  return mix(
    0.05 * size,
    [room, 0],
    [puff(dice, 4200 / size, 0.005 * size), -4],
    [tear.low(7000), -8],
  )
}

const film = (dice: Dice, seconds: number, rate: (t: number) => number) =>
  crackle(dice, seconds, rate, CREASE)

const cells = (dice: Dice, seconds: number, rate: (t: number) => number) =>
  scatter(dice, seconds, rate, () =>
    cell(dice, dice.between(0.8, 1.2)).times(0.15 + 0.85 * dice.next() ** 2),
  )

export const bubbleWrap: Material = {
  hit(take) {
    const dice = new Dice(620 + take)
    return mix(
      0.24,
      [cell(dice, 1.35), 0],
      [cells(dice, 0.07, () => 70), -1, 0.012],
      [film(dice, 0.2, t => 1800 * ring(t, 0.25)), -11],
      [puff(dice, 520, 0.025), -8],
    )
  },

  crack(take) {
    const dice = new Dice(630 + take)
    return mix(
      0.36,
      [cell(dice), 0],
      [cells(dice, 0.28, t => 30 + 60 * ring(t, 0.4)), 0, 0.02],
      [film(dice, 0.34, () => 1300), -11],
    )
  },

  bigCrack() {
    const dice = new Dice(640)
    return mix(
      0.65,
      [cell(dice, 2.2), 1],
      [puff(dice, 600, 0.07), -3],
      [cells(dice, 0.5, t => 90 * ring(t, 0.7)), 0, 0.03],
      [film(dice, 0.62, t => 2400 * ring(t, 0.8)), -9],
    )
  },

  debris(take) {
    const dice = new Dice(650 + take)
    return mix(
      0.3,
      [film(dice, 0.28, t => 1500 * (ring(t, 0.1) + 0.7 * strike(t - 0.1, 0.01, 0.2))), 0],
      [cell(dice, 0.8), -3],
      [cell(dice, 0.7), -6, dice.between(0.06, 0.14)],
    )
  },

  /** One big bang, then the film flaps, and much later the last two cells pop. */
  smash() {
    const dice = new Dice(660)
    const flap = (t: number) =>
      ring(t, 0.9) * (0.35 + 0.65 * Math.cos(2 * Math.PI * (13 * t - 4 * t * t)) ** 2)
    return mix(
      1.2,
      [cell(dice, 2.6), 1],
      [puff(dice, 520, 0.1), 0],
      [cells(dice, 0.8, t => 170 * ring(t, 0.7)), 0, 0.015],
      [film(dice, 1.15, t => 5000 * flap(t)), -6],
      [cell(dice), -7, 0.74],
      [cell(dice, 0.8), -10, 1.02],
    )
  },
}
