/** Plastic: a thin panel that clacks, bends to and fro and rattles against what holds it. */
import {Dice, lerp, RATE, ring, type Sound, silence} from '../dsp.ts'
import {blow, puff, resonate} from '../models.ts'
import {fallen, type Material, mix, rain} from './material.ts'
import {BLOWS, breaks, drop, type Pieces, type Solid, slab, spot} from './solid.ts'

const PANEL: Solid = {hz: 470, swings: 105, longest: 0.24, tilt: -0.25}
const RIM: Solid = {...PANEL, hz: 610, longest: 0.03}
const CHIPS: Pieces = {
  ...{hz: 620, swings: 45, longest: 0.06, tilt: -0.2},
  ...{size: [0.4, 1], touch: [0.1, 0.25], hop: [0.03, 0.08], again: 0.66},
}
const SHAPE = 9

/** While a panel is bent it is tighter, and all its tones are higher. */
function flex(x: Sound): Sound {
  let at = 0
  return x.each((_, i) => {
    const t = i / RATE
    at += 1 + 0.2 * ring(t, 0.5) * Math.cos(2 * Math.PI * 24 * t)
    const k = Math.floor(at)
    return lerp(x[k] ?? 0, x[k + 1] ?? 0, at - k)
  })
}

/** A panel that is pushed at `place`. The more it is `bent`, the higher it sounds. */
const panel = (push: Sound, seconds: number, place: [number, number], bent = 1) =>
  flex(
    resonate(push, seconds, ...slab({...PANEL, hz: PANEL.hz * bent}, new Dice(SHAPE), place, 16)),
  )

/** The panel's rim chatters on its frame, ever faster and lighter. */
function rattle(dice: Dice): Sound {
  const out = silence(0.2)
  let gap = dice.between(0.026, 0.034)
  let force = 1
  for (let at = 0; gap > 0.009; at += gap) {
    const tones = slab(RIM, new Dice(SHAPE), spot(dice), 12)
    out.add(resonate(blow(dice.tone(0.15, 0.35)), 0.03, ...tones), at, force * dice.between(0.6, 1))
    gap *= dice.between(0.7, 0.98)
    force *= 0.62
  }
  return out
}

const chip = (dice: Dice) => drop(CHIPS, dice)

const split = (dice: Dice, seconds: number, rate: number) =>
  breaks(dice, seconds, t => rate * ring(t, 2 * seconds), [0.09, 0.25], 4).low(9000)

export const plastic: Material = {
  hit(take) {
    const dice = new Dice(520 + take)
    return mix(
      0.36,
      [
        panel(blow([0.28, 0.4, 0.2][take - 1]), 0.3, BLOWS[take - 1]!, [1, 0.93, 1.06][take - 1]),
        0,
      ],
      [rattle(dice), [-15, -10, -12][take - 1]!, dice.between(0.02, 0.05)],
      [puff(dice, 1500, 0.014), -12],
    )
  },

  crack(take) {
    const dice = new Dice(530 + take)
    const second = dice.between(0.07, 0.11)
    const run = split(dice, 0.04, 250).plus(silence(0.2).add(split(dice, 0.06, 300), second, 0.8))
    return mix(0.42, [panel(run, 0.4, spot(dice)), 0], [run, -4], [rattle(dice), -8, second + 0.04])
  },

  bigCrack() {
    const dice = new Dice(540)
    const run = silence(0.4)
      .add(split(dice, 0.07, 350))
      .add(split(dice, 0.05, 350), 0.1, 0.7)
      .add(split(dice, 0.12, 300), 0.2, 0.9)
    return mix(
      0.8,
      [panel(run, 0.6, spot(dice)), 0],
      [run, -2],
      [puff(dice, 500, 0.05), -5],
      [rattle(dice), -7, 0.1],
      [fallen(dice, 0.25, 16, chip), -6, 0.25],
    )
  },

  debris(take) {
    const dice = new Dice(550 + take)
    return mix(
      0.36,
      [chip(dice), 0],
      [chip(dice), -4, dice.between(0.03, 0.07)],
      [chip(dice), -7, dice.between(0.08, 0.11)],
    )
  },

  smash() {
    const dice = new Dice(560)
    const run = split(dice, 0.35, 800)
    return mix(
      1.4,
      [panel(run, 0.5, spot(dice)), 0],
      [run, -1],
      [puff(dice, 480, 0.08), -3],
      [rattle(dice), -6, 0.09],
      [rain(dice, 60, chip), -2, 0.14],
    )
  },
}
