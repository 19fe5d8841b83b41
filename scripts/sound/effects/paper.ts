/*
 * Builds three takes of a tossed paper ball, each from its own pitch and seed, by layering a band
 * of air noise with scattered folds that are timed by the same random flight.
 */
import type {Effect, Effects} from '../catalogue.ts'
import {clamp, Dice, ring, type Sound} from '../kit/dsp.ts'
import {blow, resonate, scatter} from '../kit/models.ts'

const take = (pitch: number, seed: number): Effect => ({
  make: () => toss(pitch, new Dice(seed)),
  level: -20,
  fade: [60, 250],
  centre: [700, 3000],
  attack: 70,
})

export const effects: Effects = {
  'sfx/toss-1.wav': take(950, 7),
  'sfx/toss-2.wav': take(800, 14),
  'sfx/toss-3.wav': take(1100, 21),
}

/** A ball of paper rustles out of the hand, whirrs through the air and drops among others. */
function toss(pitch: number, dice: Dice): Sound {
  const flight = dice.between(0.18, 0.2)
  // Starts partly open, peaks about a third into the flight and ends 12 ms before it. Without the
  // clamp the sine would turn negative later on, and its fractional power would be NaN.
  const swing = (t: number) => Math.sin(Math.PI * clamp((t + 0.012) / flight, 0, 1) ** 0.6) ** 1.4
  const air = dice
    .noise(0.2, swing)
    .band(t => pitch * (0.6 + 0.9 * swing(t)), 2.2)
    .low(5000)
  const landing = (t: number) => (t < flight ? 0 : ring(t - flight, 0.11))
  const rustle = (t: number) => ring(t, 0.1) + 0.15 * swing(t) + 0.6 * landing(t)
  const fold = (t: number) =>
    resonate(
      blow(0.1, (0.05 + dice.next() ** 4) * rustle(t)),
      0.014,
      [dice.tone(900, 4200), 1, 0.006],
      [dice.tone(350, 800), 0.5, 0.012],
    )
  const paper = scatter(dice, 0.29, t => 2400 * rustle(t), fold)
  return air.times(2).plus(paper, 1.6)
}
