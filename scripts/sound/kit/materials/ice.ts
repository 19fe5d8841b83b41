/** Ice: a low knock inside, and cracks that shoot through it, bright first and low after. */
import {Dice, ring, type Sound, hit as strike} from '../dsp.ts'
import {blow, puff, resonate, weight} from '../models.ts'
import {crackle, fallen, type Grain, type Material, mix, rain} from './material.ts'
import {BLOWS, breaks, drop, type Pieces, type Solid, slab, spot} from './solid.ts'

const BLOCK: Solid = {hz: 250, swings: 42, longest: 0.14, tilt: -0.1}
const LUMPS: Pieces = {
  ...{hz: 520, swings: 70, longest: 0.08, tilt: 0},
  ...{size: [0.3, 1], touch: [0.08, 0.3], hop: [0.04, 0.1], again: 0.4},
}

/** What is heard between the cracks: grains too small to be heard one by one. */
const FROST: Grain = {touch: [0.04, 0.1], hz: [1800, 8000], t60: [0.002, 0.008], body: [900, 2500]}

const block = (push: Sound, seconds: number, place: [number, number]) =>
  resonate(push, seconds, ...slab(BLOCK, new Dice(5), place, 24))

const lump = (dice: Dice) => drop(LUMPS, dice)

/** A lump of ice doesn't stay where it lands, but slides on. */
const slide = (dice: Dice, seconds: number) =>
  dice
    .noise(seconds, t => strike(t, 0.012, seconds) * (0.06 + dice.next() ** 40))
    .band(t => 3400 - (1500 * t) / seconds, 1.2)

/** In ice high tones run ahead of low ones, so that a crack from afar arrives as a little dive. */
function travel(x: Sound, far: number): Sound {
  let out = x
  for (let k = 0; k < far; k++) {
    let from = 0
    let to = 0
    out = out.each(v => {
      to = -0.72 * (v - to) + from
      from = v
      return to
    })
  }
  return out
}

function fissure(dice: Dice, seconds: number, rate: (t: number) => number) {
  const near = breaks(dice, seconds, rate, [0.05, 0.16], 50)
  return near.plus(travel(near.low(9000), 70), 1.6)
}

export const ice: Material = {
  hit(take) {
    const dice = new Dice(220 + take)
    return mix(
      0.32,
      [block(blow(0.9), 0.3, BLOWS[take - 1]!), 0],
      [fissure(dice, 0.2, t => 140 * ring(t, 0.6)).high(1500), -3],
      [puff(dice, 800, 0.02), -6],
      [weight(130, 0.002, 0.08), -13],
    )
  },

  crack(take) {
    const dice = new Dice(230 + take)
    const run = fissure(dice, 0.3, t => 120 * ring(t, 0.8))
    return mix(
      0.42,
      [run.high(900), 0],
      [block(run, 0.4, spot(dice)), -5],
      [crackle(dice, 0.4, t => 5000 * ring(t, 0.6), FROST), -3],
    )
  },

  bigCrack() {
    const dice = new Dice(240)
    const run = fissure(dice, 0.5, t => 200 * (ring(t, 0.4) + 0.7 * strike(t - 0.19, 0.002, 0.4)))
    return mix(
      0.8,
      [run.high(500), 0],
      [block(run.plus(blow(0.8, 3)), 0.6, spot(dice)), 0],
      [fallen(dice, 0.25, 25, lump), -7, 0.2],
      [crackle(dice, 0.7, t => 5000 * ring(t, 0.8), FROST), -3],
    )
  },

  debris(take) {
    const dice = new Dice(250 + take)
    return mix(
      0.3,
      [lump(dice), 0],
      [slide(dice, 0.26), -5, 0.012],
      [lump(dice), -5, dice.between(0.06, 0.11)],
    )
  },

  smash() {
    const dice = new Dice(260)
    const burst = fissure(dice, 0.7, t => 600 * (ring(t, 0.4) + 0.1 * ring(t, 1.2)))
    return mix(
      1.35,
      [burst.high(400), 0],
      [block(burst.plus(blow(0.9, 5)), 0.6, spot(dice)), 0],
      [rain(dice, 110, lump), -3, 0.15],
    )
  },
}
