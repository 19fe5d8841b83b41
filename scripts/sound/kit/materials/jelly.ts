/** Jelly: a wet slap, and then it wobbles, each swing a softer gulp than the last. */
import {Dice, ring, type Sound, hit as strike} from '../dsp.ts'
import {bubble, puff, scatter} from '../models.ts'
import {type Material, mix, rain} from './material.ts'

/** Two wet pieces of jelly come apart, like lips. */
export const smack = (dice: Dice, hz: number, seconds: number) =>
  dice
    .noise(seconds, t => strike(t, 0.0008, seconds))
    .band(t => hz * (0.7 + 0.9 * ring(t, seconds)), 1.6)
    .low(3500)

const drops = (dice: Dice, seconds: number, rate: (t: number) => number) =>
  scatter(dice, seconds, rate, () =>
    bubble(dice.tone(450, 1800), dice.between(0.012, 0.04), dice.between(0.15, 0.6)).times(
      0.08 + dice.next() ** 3,
    ),
  )

/**
 * The whole jelly shakes `beats` times a second, ever less. Each swing presses air through its folds, which sounds like
 * gulps and not like a tone: noise in throats that widen and narrow again, and a few wet pops.
 */
export function wobble(dice: Dice, hz: number, seconds: number, beats = 10.5): Sound {
  const since = (t: number) => ((t * beats) % 1) / beats
  const press = (t: number) => strike(since(t), 0.005, 0.13) * ring(t, seconds * 1.8)
  const bend = (t: number) => 0.78 + 0.55 * ring(since(t), 0.16)
  const breath = dice.noise(seconds, press).low(2500)
  return mix(
    seconds,
    [breath.band(t => hz * bend(t), 11), 0],
    [breath.band(t => hz * 2.2 * bend(t), 8), -3],
    [breath.band(t => hz * 4.3 * bend(t), 3), -11],
    [drops(dice, seconds, t => 190 * press(t)), -6],
  )
}

/** A blob lands, flattens and springs up once. */
const blob = (dice: Dice) => {
  const hz = dice.tone(430, 900)
  return mix(
    0.2,
    [wobble(dice, hz, 0.18, dice.between(12, 17)), 0],
    [smack(dice, hz * 1.8, 0.03), 0],
  )
}

export const jelly: Material = {
  hit(take) {
    const dice = new Dice(720 + take)
    return mix(
      0.55,
      [smack(dice, 1050, 0.07), 4],
      [wobble(dice, dice.between(390, 430), 0.55), 4],
      [puff(dice, 480, 0.05), -5],
    )
  },

  crack(take) {
    const dice = new Dice(730 + take)
    return mix(
      0.42,
      [smack(dice, 1250, 0.06), 1],
      [drops(dice, 0.24, t => 260 * ring(t, 0.6)), 1],
      [wobble(dice, 480, 0.36, 12), 1, 0.05],
    )
  },

  bigCrack() {
    const dice = new Dice(740)
    return mix(
      0.75,
      [smack(dice, 950, 0.16), 0],
      [puff(dice, 430, 0.12), 0],
      [drops(dice, 0.4, t => 420 * ring(t, 0.8)), -3, 0.01],
      [wobble(dice, 370, 0.65, 9), 3, 0.09],
    )
  },

  debris(take) {
    const dice = new Dice(750 + take)
    return mix(0.34, [blob(dice), 0], [blob(dice), -5, dice.between(0.06, 0.11)])
  },

  smash() {
    const dice = new Dice(760)
    return mix(
      1.3,
      [smack(dice, 1050, 0.25), 1],
      [puff(dice, 420, 0.2), 0],
      [drops(dice, 0.8, t => 700 * ring(t, 0.9)), -4],
      [rain(dice, 30, blob), 0, 0.14],
      [wobble(dice, 360, 0.77, 9), -2, 0.45],
    )
  },
}
