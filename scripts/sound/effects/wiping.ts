/** A wet sponge on something smooth, until it shines. */
import type {Effects} from '../catalogue.ts'
import {Dice, type Sound, silence} from '../kit/dsp.ts'
import {blow, type Mode, resonate} from '../kit/models.ts'
import {drift, film, fizz, pores, slip, stroke, threads} from '../kit/rubbing.ts'

export const effects: Effects = {
  // When a hand is quick, many of these overlap, so each quickly reaches its full level, and has a long, soft end.
  'sfx/squish/water-rub.wav': {
    make: rub,
    level: -22,
    fade: [150, 260],
    centre: [1500, 2800],
    attack: 60,
  },
  'sfx/tear/squeak.wav': {
    make: squeak,
    level: -18,
    fade: [70, 200],
    centre: [900, 2200],
    attack: 120,
  },
  'sfx/tear/clean.wav': {
    make: clean,
    level: -18,
    fade: [120, 500],
    centre: [1500, 3500],
    attack: 180,
  },
}

/** One stroke of the sponge: it pushes water along, foam fizzles, and its pores gurgle. */
function rub(): Sound {
  const dice = new Dice(21)
  const hand = stroke(dice, 0.3, 0.5)
  return film(dice, 0.3, hand)
    .times(1.1)
    .plus(fizz(dice, 0.3, hand), 0.3)
    .plus(pores(dice, 0.3, hand))
}

/** The tones of wet glass under a finger. */
const PANE: Mode[] = [
  [1400, 1, 0.03],
  [3640, 0.75, 0.02],
  [6580, 0.5, 0.012],
  [9900, 0.35, 0.008],
]

/** A small surprised "eek", which breaks once on its way up. */
function squeak(): Sound {
  const dice = new Dice(5)
  const hand = stroke(dice, 0.2, 0.8)
  const wander = drift(dice, 14)
  const bend = (t: number) => 0.78 + 0.55 * (t / 0.2) ** 0.7 + 0.05 * wander(t)
  const lift = (t: number) => Math.min(1, (0.2 - t) / 0.05)
  return slip(dice, 0.2, PANE, hand, bend, 12000)
    .times(lift)
    .plus(film(dice, 0.2, hand), 0.25)
}

/** A cloth whisks over the glass, the last bit squeaks, and two tumblers touch: all clean. */
function clean(): Sound {
  const dice = new Dice(23)
  const hand = stroke(dice, 0.17, 0.3)
  const finger = stroke(dice, 0.09, 0.3)
  const eek = slip(dice, 0.09, PANE, finger, t => 1 + 4 * t, 7000)
  return silence(0.75)
    .add(threads(dice, 0.17, hand), 0, 1.1)
    .add(film(dice, 0.17, hand), 0, 1)
    .add(eek, 0.06, 0.4)
    .add(tumbler(1570, 0.5), 0.14, 0.75)
    .add(tumbler(2093, 0.6), 0.215, 0.5)
}

/** A glass's rim bends in two, three, four … waves; no glass is quite round, so each tone beats with its twin. */
function tumbler(hz: number, t60: number): Sound {
  const tones = [1, 2.32, 4.25, 6.63, 9.38].flatMap((up, i): Mode[] => [
    [hz * up, 0.8 ** i, t60 / up ** 0.8],
    [hz * up * (1.004 + 0.002 * i), 0.5 * 0.8 ** i, t60 / up ** 0.8],
  ])
  return resonate(blow(0.2), 0.6, ...tones)
}
