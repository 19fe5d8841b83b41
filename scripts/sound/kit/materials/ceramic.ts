/** Ceramic: a clear clink that stops at once, as if a hand lay on the plate. */
import {Dice, ring, type Sound, hit as strike} from '../dsp.ts'
import {blow, puff, resonate} from '../models.ts'
import {fallen, type Material, mix, rain} from './material.ts'
import {breaks, drop, type Pieces, type Solid, slab, spot} from './solid.ts'

const PLATE: Solid = {hz: 1180, swings: 700, longest: 0.3, tilt: 0.05}
/** Each take strikes another plate, of another size. */
const SIZES = [1.19, 0.84, 1]
const SHARDS: Pieces = {
  ...{hz: 900, swings: 420, longest: 0.16, tilt: 0},
  ...{size: [0.25, 0.9], touch: [0.12, 0.25], hop: [0.05, 0.13], again: 0.5},
}

const plate = (push: Sound, seconds: number, dice: Dice, take = 3) => {
  const own = {...PLATE, hz: PLATE.hz / SIZES[take - 1]!}
  return resonate(push, seconds, ...slab(own, new Dice(2 * take - 3), spot(dice), 12))
}

const shard = (dice: Dice) => drop(SHARDS, dice)

/** Ceramic breaks along only a few lines, each with a snap of its own. */
const fissure = (dice: Dice, seconds: number, rate: (t: number) => number) =>
  breaks(dice, seconds, rate, [0.1, 0.22], 5).low(7500)

export const ceramic: Material = {
  hit(take) {
    const dice = new Dice(120 + take)
    return mix(
      0.3,
      [plate(blow(0.2), 0.3, dice, take), 0],
      [puff(dice, 3200, 0.008), -10],
      [puff(dice, 700, 0.03), -7],
    )
  },

  crack(take) {
    const dice = new Dice(130 + take)
    const run = fissure(dice, 0.2, t => 110 * ring(t, 0.5))
    return mix(0.34, [plate(run, 0.34, dice, take), 0], [run, -3], [puff(dice, 900, 0.03), -5])
  },

  bigCrack() {
    const dice = new Dice(140)
    const run = fissure(dice, 0.4, t => 260 * (ring(t, 0.25) + 0.5 * strike(t - 0.11, 0.003, 0.25)))
    return mix(
      0.8,
      [plate(run, 0.6, dice), 0],
      [run, -2],
      [puff(dice, 600, 0.07), -3],
      [fallen(dice, 0.25, 22, shard), -6, 0.14],
    )
  },

  debris(take) {
    const dice = new Dice(150 + take)
    return mix(
      0.34,
      [shard(dice), 0],
      [shard(dice), -4, dice.between(0.03, 0.07)],
      [shard(dice), -9, dice.between(0.1, 0.16)],
    )
  },

  smash() {
    const dice = new Dice(160)
    const burst = fissure(dice, 0.4, t => 900 * ring(t, 0.25))
    return mix(
      1.35,
      [plate(burst, 0.5, dice), -1],
      [burst, 0],
      [puff(dice, 500, 0.11), 0],
      [rain(dice, 70, shard), -2, 0.1],
    )
  },
}
