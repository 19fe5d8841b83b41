/** Wood: a hollow knock of few tones; when it gives, fibre after fibre creaks and snaps. */
import {Dice, ring, type Sound, silence} from '../dsp.ts'
import {blow, type Mode, puff, resonate, weight} from '../models.ts'
import {crackle, fallen, type Grain, type Material, mix, rain} from './material.ts'

const FIBRE: Grain = {touch: [0.1, 0.1], hz: [1100, 7500], t60: [0.002, 0.006], body: [500, 1100]}

/** A board bends far more easily along its grain than across it, so its tones are far apart, and each is heard. */
const board = (hz: number, dice: Dice): Mode[] =>
  [1, 1.53, 2.2, 2.76, 3.7, 5.4, 7.1, 8.9].map((up, k) => [
    hz * up,
    dice.between(0.2, 1) / (1 + 0.12 * k),
    1 / (1 / 0.2 + (hz * up) / 62),
  ])

/** The tones that ring on after a knock. */
const AFTER: Mode[] = [
  [418, 0.9, 0.34],
  [676, 1.3, 0.3],
  [1035, 1.2, 0.24],
  [1530, 0.9, 0.14],
]

/** How strong these tones are, by where a plank is hit: 0 is its end, where all sound in full, 0.5 its middle. */
const plank = (at: number) =>
  AFTER.map(([hz, level, t60], k): Mode => [hz, level * Math.cos((k + 1) * Math.PI * at), t60])

const slab = (push: Sound, seconds: number, dice: Dice) =>
  resonate(push, seconds, ...board(440, dice))

/** A stick falls: one end, the other end, and a short rattle. */
function stick(dice: Dice): Sound {
  const out = silence(0.3)
  const hz = dice.tone(420, 1150)
  const first = dice.between(0.035, 0.08)
  for (let at = 0, gap = first; gap > 0.012; at += gap, gap *= 0.62)
    out.add(resonate(blow(dice.tone(0.2, 0.5)), 0.09, ...board(hz, dice)), at, gap / first)
  return out.high(hz / 2)
}

/** Under strain, fibres snap one by one, ever faster. The longer one has held, the harder it snaps. */
function creak(dice: Dice, seconds: number, slow: number, fast: number): Sound {
  const out = silence(seconds)
  for (let t = 0; t < seconds; ) {
    const gap = dice.between(0.6, 1.4) / (slow * (fast / slow) ** (t / seconds))
    t += gap
    out.add(blow(dice.tone(0.12, 0.35), (gap * slow) ** 0.5), t)
  }
  return out
}

const torn = (dice: Dice, seconds: number, rate: (t: number) => number) =>
  crackle(dice, seconds, rate, FIBRE)

export const wood: Material = {
  hit(take) {
    const dice = new Dice(420 + take)
    const place = [0.04, 0.17, 0.3][take - 1]!
    return mix(
      0.3,
      [slab(blow(dice.between(0.3, 0.5)), 0.3, dice), -3],
      [resonate(blow(0.4), 0.3, ...plank(place)), -1],
      [puff(dice, 1500, 0.018), -7],
      [puff(dice, 900, 0.24).low(2400), -14],
      [weight(150, 0.002, 0.07), -13],
    )
  },

  /** It snaps, holds on, and snaps for good. */
  crack(take) {
    const dice = new Dice(430 + take)
    const last = dice.between(0.1, 0.15)
    const strain = silence(0.2)
      .add(blow(0.15, 1.6))
      .add(creak(dice, last, 70, 260), 0.004, 0.5)
      .add(blow(0.2, 1.2), last)
    const ends = torn(dice, 0.34, t => 2500 * (ring(t, 0.12) + 0.8 * ring(t - last, 0.22)))
    return mix(0.48, [slab(strain, 0.45, dice), 0], [ends, -1], [strain.low(5000), -8])
  },

  bigCrack() {
    const dice = new Dice(440)
    const strain = silence(0.4)
      .add(blow(0.2, 1.8))
      .add(creak(dice, 0.2, 60, 330), 0.015, 0.7)
      .add(blow(0.15, 1.5), 0.22)
      .add(blow(0.25, 0.9), 0.27)
    const ends = torn(dice, 0.65, t => 4000 * (ring(t, 0.12) + ring(t - 0.22, 0.4)))
    return mix(
      0.9,
      [slab(strain, 0.8, dice), 0],
      [ends, 0],
      [strain.low(5000), -7],
      [fallen(dice, 0.25, 14, stick), -6, 0.3],
    )
  },

  debris(take) {
    const dice = new Dice(450 + take)
    return mix(0.36, [stick(dice), 0], [stick(dice), -6, dice.between(0.05, 0.1)])
  },

  smash() {
    const dice = new Dice(460)
    const strain = silence(0.3)
      .add(blow(0.25, 1.5))
      .add(blow(0.15, 1.2), 0.045)
      .add(blow(0.2, 1.3), 0.12)
      .add(blow(0.3, 0.8), 0.21)
    const ends = torn(dice, 0.8, t => 5000 * ring(t, 0.5))
    return mix(
      1.4,
      [slab(strain, 0.6, dice), 0],
      [ends, 1],
      [puff(dice, 420, 0.12), -3],
      [rain(dice, 34, stick), -2, 0.16],
    )
  },
}
