/** Bubbles and balloons: thin skins with air inside. */
import type {Effect, Effects} from '../catalogue.ts'
import {flutter, type Hollow, hollow, snap} from '../kit/air.ts'
import {Dice, ring, type Sound, silence} from '../kit/dsp.ts'
import {type Mode, puff, resonate, weight} from '../kit/models.ts'
import {drift, film, fizz, pores, slip, stroke} from '../kit/rubbing.ts'

/** `tears` is how many holes its skin gets. */
type Bubble = Hollow & {tears: number}

const sweet = (bubble: Bubble): Effect => ({
  make: () => pop(new Dice(bubble.hz), bubble),
  level: -19,
  fade: [15, 60],
  centre: [700, 1600],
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
  'sfx/pop-1.wav': sweet({hz: 470, opens: 0.016, rise: 1.2, t60: 0.13, tears: 3}),
  'sfx/pop-2.wav': sweet({hz: 370, opens: 0.03, rise: 1.5, t60: 0.14, tears: 5}),
  'sfx/pop-3.wav': sweet({hz: 340, opens: 0.02, rise: 1, t60: 0.15, tears: 4}),
  'sfx/bubbles/soap-1.wav': soapy({hz: 900, opens: 0.025, rise: 1.3, t60: 0.07, tears: 6}),
  'sfx/bubbles/soap-2.wav': soapy({hz: 760, opens: 0.035, rise: 1.7, t60: 0.08, tears: 9}),
  'sfx/bubbles/soap-3.wav': soapy({hz: 1060, opens: 0.03, rise: 1.1, t60: 0.06, tears: 7}),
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
    .add(snap(dice, 5, bubble.tears, 2900), 0, 0.14)
    .add(puff(dice, 2600, 0.05, 0.7), 0, 0.07)
    .add(hollow(dice, bubble), 0.001)
    .add(snap(dice, 9, 4, 2300), dice.between(0.018, 0.03), 0.05)
}

/** Hardly more than a wet "pip", followed by a few droplets. */
function soap(dice: Dice, bubble: Bubble): Sound {
  const spray = (t: number) => ring(t, 0.2)
  return silence(0.16)
    .add(snap(dice, 8, bubble.tears, 3600), 0, 0.11)
    .add(hollow(dice, bubble), 0.001, 1.2)
    .add(fizz(dice, 0.14, spray), 0.002, 0.22)
    .add(pores(dice, 0.14, spray), 0.004, 0.3)
}

/** When a puffer turns as it flies off, in seconds. The phone vibrates at the same moments. */
const TURNS = [0, 0.13, 0.28, 0.45]

/** A plug comes out, and the air escapes through a fluttering neck, in ever weaker gusts. */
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
    .plus(hollow(dice, {hz: 270, opens: 0.045, rise: 1.1, t60: 0.17}), 3.2)
    .plus(weight(110, 0.001, 0.14), 0.25)
    .plus(
      silence(0.6)
        .add(pores(dice, 0.55, spray), 0.02)
        .add(fizz(dice, 0.55, spray), 0.01, 0.3),
    )
    .drive(1.3)
}
