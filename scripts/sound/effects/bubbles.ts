/** Thin skins around air. */
import type {Effects} from '../catalogue.ts'
import {Dice, hit, ring, type Sound, silence} from '../kit/dsp.ts'
import {bubble, puff, scatter, weight} from '../kit/models.ts'

export const effects: Effects = {
  'sfx/pop-1.wav': {make: () => pop(720), level: -19, fade: [12, 60], centre: [600, 1600]},
  'sfx/pop-2.wav': {make: () => pop(590), level: -19, fade: [12, 60], centre: [500, 1400]},
  'sfx/pop-3.wav': {make: () => pop(480), level: -19, fade: [12, 60], centre: [400, 1200]},
  'sfx/burst.wav': {make: burst, level: -15, fade: [60, 450], centre: [450, 1600]},
}

/** The film snaps, flaps once, and the air inside sings upwards for an instant. */
function pop(hz: number): Sound {
  const dice = new Dice(hz)
  return silence(0.12)
    .add(puff(dice, 3400, 0.006))
    .add(puff(dice, hz * 2.6, 0.014, 1.5), 0.004, 0.9)
    .add(bubble(hz, 0.062, 0.55))
    .add(bubble(hz * 0.53, 0.055, 0.7), 0, 0.6)
}

/** A balloon of slime gives way: a wet slap, a fat gulp of air, a spray that patters down, and one last drop. */
function burst(): Sound {
  const dice = new Dice(5)
  const slap = dice
    .noise(0.18, t => hit(t, 0.0006, 0.13))
    .band(t => 750 + 2200 * ring(t, 0.08), 0.9)
  const gulp = bubble(390, 0.2, 0.9).plus(bubble(610, 0.12, 0.7), 0.7)
  const drop = (t: number) =>
    bubble(dice.tone(600, 2600), dice.between(0.015, 0.04), 0.8).times(
      (0.15 + 0.85 * dice.next() ** 3) * ring(t, 0.9),
    )
  const spray = scatter(dice, 0.5, t => 60 + 260 * ring(t, 0.5), drop)
  return slap
    .times(2.2)
    .plus(gulp, 0.75)
    .plus(weight(110, 0.001, 0.14), 0.35)
    .plus(spray, 1.1)
    .plus(silence(0.56).add(bubble(480, 0.11, 1.6), 0.38, 0.2))
    .drive(1.3)
}
