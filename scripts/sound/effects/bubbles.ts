/** Thin skins around air. */
import type {Effect, Effects} from '../catalogue.ts'
import {flutter, hollow, snap} from '../kit/air.ts'
import {Dice, ring, type Sound, silence} from '../kit/dsp.ts'
import {type Mode, puff, resonate, weight} from '../kit/models.ts'
import {drift, film, fizz, pores, slip, stroke} from '../kit/rubbing.ts'

/** How a bubble is shaped and how it opens: see `hollow`. `tears` is how many holes its skin gets. */
type Bubble = {hz: number; opens: number; rise: number; t60: number; tears: number}

const sweet = (bubble: Bubble): Effect => ({
  make: () => pop(new Dice(bubble.hz), bubble),
  level: -19,
  fade: [15, 60],
  centre: [800, 1800],
})

const soapy = (bubble: Bubble): Effect => ({
  make: () => soap(new Dice(bubble.hz), bubble),
  level: -21,
  fade: [12, 80],
  centre: [1500, 4000],
})

const puffer = (hz: number): Effect => ({
  make: () => letGo(new Dice(hz), hz),
  level: -18,
  fade: [300, 600],
  centre: [600, 1800],
  attack: 15,
})

const breath = (step: number): Effect => ({
  make: () => inflate(new Dice(70 + step), 1.12 ** step),
  level: -22,
  fade: [60, 140],
  centre: [900, 2800],
  attack: 60,
})

export const effects: Effects = {
  'sfx/pop-1.wav': sweet({hz: 560, opens: 0.012, rise: 0.8, t60: 0.1, tears: 3}),
  'sfx/pop-2.wav': sweet({hz: 450, opens: 0.024, rise: 1, t60: 0.11, tears: 5}),
  'sfx/pop-3.wav': sweet({hz: 380, opens: 0.015, rise: 0.75, t60: 0.12, tears: 4}),
  'sfx/bubbles/soap-1.wav': soapy({hz: 1050, opens: 0.006, rise: 0.7, t60: 0.04, tears: 6}),
  'sfx/bubbles/soap-2.wav': soapy({hz: 880, opens: 0.009, rise: 0.9, t60: 0.045, tears: 9}),
  'sfx/bubbles/soap-3.wav': soapy({hz: 1220, opens: 0.007, rise: 0.6, t60: 0.035, tears: 7}),
  'sfx/bubbles/puffer-1.wav': puffer(235),
  'sfx/bubbles/puffer-2.wav': puffer(205),
  'sfx/bubbles/puffer-3.wav': puffer(265),
  'sfx/bubbles/inflate-1.wav': breath(0),
  'sfx/bubbles/inflate-2.wav': breath(1),
  'sfx/bubbles/inflate-3.wav': breath(2),
  'sfx/bubbles/inflate-4.wav': breath(3),
  'sfx/bubbles/inflate-5.wav': breath(4),
  'sfx/burst.wav': {make: burst, level: -15, fade: [60, 450], centre: [600, 2200], attack: 12},
}

/** The skin snaps, the air inside says "plop", and a flap of the skin slaps back. */
function pop(dice: Dice, bubble: Bubble): Sound {
  return silence(0.16)
    .add(snap(dice, 5, bubble.tears, 2900), 0, 0.35)
    .add(puff(dice, 2600, 0.05, 0.7), 0, 0.12)
    .add(hollow(dice, bubble), 0.001)
    .add(snap(dice, 9, 4, 2300), dice.between(0.018, 0.03), 0.09)
}

/** Hardly more than a wet "pip", and a few droplets that are left of it. */
function soap(dice: Dice, bubble: Bubble): Sound {
  const spray = (t: number) => ring(t, 0.2)
  return silence(0.16)
    .add(snap(dice, 8, bubble.tears, 3300), 0, 0.3)
    .add(hollow(dice, bubble), 0.001, 1.2)
    .add(fizz(dice, 0.12, spray), 0.002, 0.25)
    .add(pores(dice, 0.12, spray), 0.004, 0.5)
}

/** When a puffer that flies off turns, in seconds: the phone pulses with it. */
const TURNS = [0, 0.13, 0.28, 0.45]

/** A plug comes out, and the air leaves by a neck that flutters, in gusts that tire. */
function letGo(dice: Dice, hz: number): Sound {
  const gust = (t: number) =>
    TURNS.reduce((sum, at, i) => {
      const begun = Math.min(1, Math.max(0, (t - at) / 0.008))
      return sum + (0.7 - 0.16 * i) * begun * ring(t - at, i < 3 ? 0.36 : 0.2)
    }, 0)
  const air = flutter(dice, 0.64, t => hz * (0.6 + 0.8 * gust(t)) * (1 - 0.3 * t), gust)
  const neck: Mode[] = [
    [690, 1, 0.01],
    [1480, 0.9, 0.008],
    [2700, 0.9, 0.006],
  ]
  return resonate(air, 0.64, ...neck)
    .times(0.14)
    .plus(hollow(dice, {hz: hz * 1.7, opens: 0.02, rise: 0.9, t60: 0.08}))
    .plus(snap(dice, 4, 3, 2600), 0.3)
}

/** One breath into a balloon; the tighter its rubber, the higher it creaks. */
function inflate(dice: Dice, tight: number): Sound {
  const push = stroke(dice, 0.16, 0.4)
  const air = dice.noise(0.16, push).band(t => (700 + 500 * push(t)) * tight, 1.6)
  const rubber: Mode[] = [
    [760 * tight, 1, 0.02],
    [1980 * tight, 0.8, 0.012],
    [3900, 0.6, 0.006],
  ]
  const wander = drift(dice, 16)
  const stretch = (t: number) => 0.85 + 2.5 * t + 0.05 * wander(t)
  return air.plus(
    slip(dice, 0.16, rubber, t => 0.6 * push(t), stretch, 5000),
    0.1,
  )
}

/** A balloon of slime gives way: a wet slap, a fat gulp of air, and a spray that patters down. */
function burst(): Sound {
  const dice = new Dice(5)
  const spray = (t: number) => ring(t, 0.75)
  return film(dice, 0.2, t => ring(t, 0.3))
    .times(1.6)
    .plus(snap(dice, 14, 9, 1900), 0.5)
    .plus(hollow(dice, {hz: 270, opens: 0.045, rise: 1.1, t60: 0.17}), 2)
    .plus(weight(110, 0.001, 0.14), 0.25)
    .plus(
      silence(0.6)
        .add(pores(dice, 0.55, spray), 0.02)
        .add(fizz(dice, 0.55, spray), 0.01, 0.3),
    )
    .drive(1.3)
}
