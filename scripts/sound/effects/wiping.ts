/** A wet sponge on something smooth. */
import type {Effects} from '../catalogue.ts'
import {clamp, Dice, Filter, hit, make, Osc, type Sound, silence} from '../kit/dsp.ts'
import {blow, bubble, resonate, scatter} from '../kit/models.ts'

export const effects: Effects = {
  'sfx/squish/water-rub.wav': {
    make: rub,
    level: -26,
    fade: [60, 200],
    centre: [500, 2000],
    attack: 90,
  },
  'sfx/tear/squeak.wav': {
    make: squeak,
    level: -18,
    fade: [50, 200],
    centre: [700, 2200],
    attack: 60,
  },
  'sfx/tear/clean.wav': {
    make: clean,
    level: -18,
    fade: [120, 500],
    centre: [900, 2600],
    attack: 150,
  },
}

/** One stroke: water is pushed along, and the pores of the sponge gurgle. */
function rub(): Sound {
  const dice = new Dice(21)
  const stroke = (t: number) => Math.sin(Math.PI * clamp((t + 0.004) / 0.24, 0, 1) ** 0.6) ** 1.3
  const water = dice.noise(0.25, stroke).band(t => 480 + 900 * stroke(t), 2.2)
  const pore = (t: number) =>
    bubble(dice.tone(400, 1300), dice.between(0.015, 0.04), 0.8).times(dice.next() ** 2 * stroke(t))
  const gurgle = scatter(dice, 0.21, t => 300 * stroke(t), pore)
  return water.plus(gurgle, 0.8)
}

/** The finger sticks and slips hundreds of times a second: a small surprised "eek". */
function squeak(): Sound {
  const dice = new Dice(22)
  const skin = new Osc()
  const [chest, head] = [new Filter(), new Filter()]
  return make(0.19, t => {
    const x = t / 0.19
    const bend = Math.sin(Math.PI * clamp(x * 0.8, 0, 1) ** 0.8)
    const hz = 680 + 480 * bend + 16 * Math.sin(2 * Math.PI * 41 * t)
    const slip = skin.saw(hz) * (1 + 0.3 * dice.between(-1, 1))
    const tone = 0.4 * chest.step(slip, hz, 2).band + 0.5 * head.step(slip, 2600, 2).band
    return tone * clamp(t / 0.003, 0, 1) * (1 - x) ** 0.5 * (0.55 + 0.45 * bend)
  })
}

/** A last wipe, and three little bars that say it: all clean. */
function clean(): Sound {
  const wipe = new Dice(23).noise(0.16, t => hit(t, 0.001, 0.15)).band(t => 1200 + 14000 * t, 1.5)
  const bar = (hz: number, t60: number) =>
    resonate(blow(0.3), t60, [hz, 1, t60], [hz * 2.76, 0.25, t60 / 3], [hz * 5.4, 0.1, 0.05])
  return silence(0.7)
    .add(wipe, 0, 0.5)
    .add(bar(784, 0.25), 0, 0.6)
    .add(bar(1047, 0.3), 0.07, 0.7)
    .add(bar(1568, 0.55), 0.14, 0.8)
}
