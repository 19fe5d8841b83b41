/** A finger that cuts like a blade: what it goes through, and rubber, which it can't cut. */
import type {Effect, Effects} from '../catalogue.ts'
import {snap} from '../kit/air.ts'
import {clamp, Dice, hit, lerp, make, Osc, ring, type Sound} from '../kit/dsp.ts'
import {crackle, mix, wide} from '../kit/materials/material.ts'
import {blow, puff, resonate, weight} from '../kit/models.ts'

/** `bright` moves all tones of a slice: several are heard each second, and should differ. */
const slice = (seed: number, bright: number): Effect => ({
  make: () => cut(new Dice(seed), bright),
  level: -19,
  fade: [25, 90],
  centre: [1000, 2600],
})

const sand = (seed: number): Effect => ({
  make: () => wide(cutSand(new Dice(seed))),
  level: -21,
  fade: [100, 280],
  centre: [700, 2000],
  attack: 10,
})

export const effects: Effects = {
  'sfx/cut-1.wav': slice(3, 1),
  'sfx/cut-2.wav': slice(6, 0.82),
  'sfx/cut-3.wav': slice(9, 1.13),
  'sfx/cut/sand-1.wav': sand(4),
  'sfx/cut/sand-2.wav': sand(8),
  'sfx/cut/sand-3.wav': sand(12),
  'sfx/boing.wav': {make: boing, level: -18, fade: [120, 350], centre: [400, 1300]},
}

/** The crust gives, the blade hisses through something crisp, and the halves click apart. */
function cut(dice: Dice, bright: number): Sound {
  const crust = resonate(
    blow(0.45),
    0.06,
    [520 * bright, 1, 0.035],
    [940 * bright, 0.8, 0.025],
    [1730 * bright, 0.5, 0.014],
  )
  const crunch = crackle(dice, 0.1, t => 5200 * ring(t, 0.13), {
    touch: [0.09, 0.32],
    hz: [1100 * bright, 5200 * bright],
    t60: [0.003, 0.009],
    body: [380 * bright, 900 * bright],
  })
  const blade = dice
    .noise(0.12, t => hit(t, 0.002, 0.13))
    .band(t => lerp(1200, 3800, clamp(t / 0.05, 0, 1)) * bright, 1.8)
    .low(7000)
  return mix(
    0.13,
    [crust, -5],
    [crunch, 0],
    [blade, -1],
    [snap(dice, 4, 3, 1500 * bright), -10, dice.between(0.042, 0.052)],
  )
}

/** Sand is pressed together before it parts; then one half slumps, and the last grains trickle down after it. */
function cutSand(dice: Dice): Sound {
  const grains = (seconds: number, rate: (t: number) => number, low: number, high: number) =>
    crackle(dice, seconds, rate, {
      touch: [0.15, 0.6],
      hz: [low, high],
      t60: [0.002, 0.006],
      body: [420, 1000],
    })
  const press = dice
    .noise(0.14, t => hit(t, 0.006, 0.13))
    .band(t => 520 + 2600 * t, 0.9)
    .low(4500)
  const crunch = grains(0.12, t => 9000 * hit(t, 0.006, 0.3), 700, 3000)
  const slump = grains(0.1, t => 5000 * hit(t, 0.015, 0.14), 400, 1700)
  const trickle = grains(0.26, t => 900 * hit(t, 0.03, 0.6), 900, 3400)
  return mix(
    0.42,
    [press, -5],
    [crunch, 0],
    [slump, -5, dice.between(0.088, 0.1)],
    [trickle, -9, 0.14],
  )
}

/** Rubber dents and springs back, and each swing sounds like a mouth that opens: "boi-oi-oing". */
function boing(): Sound {
  const dice = new Dice(2)
  // The phone vibrates with the second swing.
  const swing = (t: number) => Math.cos((2 * Math.PI * t) / 0.11) * ring(t, 1.2)
  const tones = Array.from({length: 9}, (_, i) => ({osc: new Osc(), up: (i + 1) ** 1.015}))
  const body = make(0.45, t => {
    const hz = 205 * (1 + 0.25 * clamp(t / 0.35, 0, 1) - 0.16 * swing(t))
    const mouth = 950 - 450 * swing(t)
    return tones.reduce((sum, {osc, up}) => {
      const level = 1 / (1 + ((hz * up - mouth) / 190) ** 2)
      return sum + osc.sine(hz * up) * level * hit(t, 0.002, 1.05 / up ** 0.25)
    }, 0)
  }).times(t => clamp((0.45 - t) / 0.2, 0, 1))
  return mix(0.45, [body, 0], [puff(dice, 900, 0.03), -10], [weight(170, 0.001, 0.06), -14])
}
