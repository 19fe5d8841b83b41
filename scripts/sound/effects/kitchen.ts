/** The kitchen that comes after the slicing game: blade, board, fat, fire and five bottles. */
import {
  KITCHEN_SPRITE,
  type KitchenSound,
  type KitchenSpan,
} from '../../../src/activities/cooking/kitchenSounds.ts'
import type {Effect, Effects} from '../catalogue.ts'
import {flutter, hollow, snap, whoosh} from '../kit/air.ts'
import {clamp, Dice, hit, lerp, ring, type Sound, silence} from '../kit/dsp.ts'
import {ceramic} from '../kit/materials/ceramic.ts'
import {crackle, mix, wide} from '../kit/materials/material.ts'
import {
  blow,
  bubble,
  elsewhere,
  lap,
  type Mode,
  puff,
  resonate,
  scatter,
  weight,
} from '../kit/models.ts'
import {drift, film, fizz} from '../kit/rubbing.ts'

/** A thick board on a stone counter: a short sound, lower than the other wooden things in the app. */
const BOARD: Mode[] = [
  [310, 1, 0.06],
  [545, 0.9, 0.045],
  [870, 0.7, 0.032],
  [1390, 0.45, 0.02],
]

const board = (dice: Dice, seconds: number, ms: number) =>
  resonate(blow(ms * dice.tone(0.7, 1.4)), seconds, ...elsewhere(dice, BOARD))

/** A broad blade, whose ring is damped by the hand that holds it. */
const blade = (t60: number): Mode[] =>
  [1, 1.58, 2.41, 3.3, 4.9].map((up, i) => [1480 * up, 1 / (1 + 0.4 * i), t60 / up ** 0.5])

const BOTTLE: Mode[] = [
  [1730, 1, 0.05],
  [2660, 0.6, 0.04],
  [4350, 0.5, 0.03],
  [6900, 0.25, 0.018],
]

/** Something crisp that is cut through. */
const crunch = (dice: Dice, seconds: number, rate: (t: number) => number) =>
  crackle(dice, seconds, rate, {
    touch: [0.09, 0.34],
    hz: [1000, 4800],
    t60: [0.003, 0.009],
    body: [420, 900],
  })

/** Water meets hot fat. Loud spits are rare. */
const spits = (dice: Dice, seconds: number, rate: (t: number) => number, loop = false) =>
  scatter(
    dice,
    seconds,
    rate,
    () =>
      resonate(blow(0.05, 0.15 + dice.next() ** 4), 0.009, [
        dice.tone(2000, 12000),
        1,
        dice.between(0.002, 0.008),
      ]),
    loop,
  )

const boiling = (dice: Dice, seconds: number, rate: (t: number) => number, loop = false) =>
  scatter(
    dice,
    seconds,
    rate,
    () =>
      bubble(dice.tone(500, 1700), dice.between(0.01, 0.03), 0.7).times(dice.between(0.03, 0.1)),
    loop,
  )

/** Burning gas: a dark roar, torn by tongues of flame. The `wilder`, the more it changes. */
function fire(dice: Dice, seconds: number, force: (t: number) => number, wilder = 1): Sound {
  const lick = drift(dice, 26)
  const sway = drift(dice, 9)
  const roar = dice
    .noise(seconds, t => force(t) * (1 + wilder * (0.45 * lick(t) + 0.25 * sway(t))))
    .band(t => (230 + 330 * force(t)) * 1.3 ** (wilder * sway(t)), 0.8)
    .low(1500)
  const air = dice
    .noise(seconds, t => force(t) ** 2 * (0.8 + 0.6 * wilder * lick(t)))
    .band(1300, 0.8)
  return mix(seconds, [roar, 0], [air.low(7000), -9])
}

/** Seeds and drops of fat that burst in the fire. */
const sparks = (dice: Dice, seconds: number, rate: (t: number) => number) =>
  crackle(dice, seconds, rate, {
    touch: [0.05, 0.2],
    hz: [1400, 5200],
    t60: [0.004, 0.012],
    body: [500, 1100],
  })

type Make = (dice: Dice, seconds: number) => Sound

const SOUNDS: Record<KitchenSound, Omit<Effect, 'make'> & {make: Make}> = {
  chop: {
    make: (dice, seconds) =>
      mix(
        seconds,
        [crunch(dice, 0.05, t => 6500 * ring(t, 0.06)), 0],
        [board(dice, seconds, 0.5), 0, dice.between(0.002, 0.007)],
        [puff(dice, 1300, 0.016), -6],
        [weight(170, 0.001, 0.06), -11, 0.004],
      ),
    level: -22,
    fade: [15, 70],
    centre: [600, 2200],
    attack: 8,
  },
  chopMiss: {
    make: (dice, seconds) =>
      mix(
        seconds,
        [board(dice, seconds, 0.28), 0],
        [resonate(blow(0.12), seconds, ...blade(0.07)), dice.between(-13, -6)],
        [puff(dice, 900, 0.02), -5],
        [weight(190, 0.001, 0.05), -13],
      ),
    level: -23,
    fade: [8, 60],
    centre: [500, 2400],
  },
  land: {
    make: (dice, seconds) =>
      mix(
        seconds,
        [resonate(blow(0.9), seconds, [235, 0.5, 0.06], [450, 1, 0.055], [730, 1, 0.04]), 0],
        [puff(dice, 950, 0.03), -3],
        [weight(130, 0.002, 0.06), -10],
      ),
    level: -23,
    fade: [10, 60],
    centre: [300, 1100],
  },
  // The flat of the blade comes down, and the food squirts out from under it.
  smack: {
    make: (dice, seconds) =>
      mix(
        seconds,
        [puff(dice, 1100, 0.045), 3],
        [resonate(blow(0.6), 0.1, ...BOARD), 0],
        [resonate(blow(0.2), 0.2, ...blade(0.12)), -13],
        [weight(120, 0.001, 0.16), -5],
        [crunch(dice, 0.14, t => 6000 * ring(t, 0.2)), -4, 0.004],
        [film(dice, 0.26, t => hit(t, 0.012, 0.34)), -7, 0.014],
        [
          scatter(
            dice,
            0.2,
            t => 190 * ring(t, 0.6),
            t =>
              bubble(dice.tone(420, 1300), dice.between(0.02, 0.05), 0.8).times(
                dice.between(0.2, 0.8) * ring(t, 0.5),
              ),
          ),
          -6,
          0.03,
        ],
      ).drive(1.5),
    level: -16,
    fade: [40, 220],
    centre: [400, 1800],
    attack: 8,
  },
  sizzle: {
    make(dice, seconds) {
      const heat = (t: number) => clamp(t / 0.012, 0, 1) * (ring(t, 0.55) + 0.16) * calm(t, seconds)
      return mix(
        seconds,
        [spits(dice, seconds, () => 7000).times(heat), 0],
        [dice.noise(seconds, heat).band(5200, 0.6), -5],
        [boiling(dice, seconds, () => 260).times(heat), -8],
        [puff(dice, 900, 0.04), -9],
      )
    },
    level: -23,
    fade: [200, 550],
    centre: [3000, 7500],
    attack: 40,
  },
  flame: {
    make: (dice, seconds) =>
      fire(dice, seconds, t => hit(t, 0.045, 0.5) * calm(t, seconds)).plus(
        puff(dice, 500, 0.05),
        0.15,
      ),
    level: -23,
    fade: [90, 300],
    centre: [350, 1500],
    attack: 110,
  },
  // The plate touches the counter with one side, then settles flat.
  clink: {
    make: (dice, seconds) =>
      mix(
        seconds,
        [ceramic.hit(1), 0],
        [ceramic.hit(2), -6, 0.052],
        [resonate(blow(0.9), 0.1, [340, 1, 0.06], [610, 0.8, 0.04]), -8],
        [puff(dice, 800, 0.02), -12, 0.052],
      ),
    level: -21,
    fade: [50, 260],
    centre: [900, 3600],
  },
  toss: {
    make(dice, seconds) {
      const food = (t: number) => hit(t - 0.015, 0.03, 0.28)
      return mix(
        seconds,
        [whoosh(dice, seconds, 500, 1500, 1.2), 0],
        [resonate(blow(0.7), 0.12, [420, 1, 0.09], [905, 0.8, 0.07], [1640, 0.5, 0.045]), -5],
        [crunch(dice, seconds, t => 1500 * food(t)), -3],
        [spits(dice, seconds, t => 2600 * food(t)), -9],
      )
    },
    level: -22,
    fade: [30, 170],
    centre: [700, 2800],
    attack: 90,
  },
  lift: {
    make: (dice, seconds) =>
      mix(
        seconds,
        [resonate(blow(0.12), seconds, ...BOTTLE), 0],
        [puff(dice, 3000, 0.006), -9],
        [resonate(blow(0.4), 0.03, [760, 1, 0.02]), -8],
      ),
    level: -25,
    fade: [5, 40],
    centre: [1400, 4200],
  },
  set: {
    make: (dice, seconds) =>
      mix(
        seconds,
        [resonate(blow(0.2), 0.09, ...BOTTLE), -3],
        [resonate(blow(0.6), 0.09, ...BOARD), 0],
        [resonate(blow(0.2), 0.06, ...BOTTLE), -9, 0.046],
        [resonate(blow(0.6), 0.06, ...BOARD), -8, 0.046],
        [bubble(520, 0.05, 0.3), -14, 0.02],
        [puff(dice, 1200, 0.012), -10],
      ),
    level: -22,
    fade: [15, 110],
    centre: [600, 2600],
  },
  // Air bubbles up through the neck, and the bottle resonates.
  glug: {
    make: (dice, seconds) =>
      mix(
        seconds,
        [hollow(dice, {hz: 330, opens: 0.016, rise: 0.9, t60: 0.06}), -3],
        [bubble(430, 0.062, 0.75), 0],
        [bubble(1010, 0.025, 0.6), -10, 0.012],
        [film(dice, 0.05, t => hit(t, 0.008, 0.06)), -9, 0.006],
      ),
    level: -22,
    fade: [15, 60],
    centre: [350, 1100],
    attack: 20,
  },
  rattle: {
    make: (dice, seconds) =>
      mix(
        seconds,
        [
          crackle(
            dice,
            seconds,
            t => 11000 * (hit(t, 0.004, 0.05) + 0.7 * hit(t - 0.022, 0.006, 0.08)),
            {
              touch: [0.04, 0.1],
              hz: [3200, 9500],
              t60: [0.002, 0.006],
              body: [1500, 2600],
            },
          ),
          0,
        ],
        [resonate(blow(0.3), 0.04, [1180, 1, 0.025], [2140, 0.6, 0.02]), -9],
      ),
    level: -25,
    fade: [8, 55],
    centre: [2600, 7000],
    attack: 12,
  },
  whoosh: {
    make: (dice, seconds) =>
      mix(
        seconds,
        [fire(dice, seconds, t => hit(t, 0.06, 0.85) * calm(t, seconds)), 0],
        [whoosh(dice, 0.34, 380, 1700, 1.1), -2],
        [weight(95, 0.01, 0.3), -10],
        [sparks(dice, seconds, t => 420 * hit(t, 0.08, 0.5)).times(t => hit(t, 0.02, 0.7)), -8],
      ),
    level: -19,
    fade: [150, 480],
    centre: [400, 1700],
    attack: 170,
  },
  // It starts again every 480 ms, so its end fades out under its next beginning.
  roar: {
    make(dice, seconds) {
      const join = seconds - 0.48
      const edge = (t: number) => Math.sin((Math.PI / 2) * clamp(t / join, 0, 1))
      const even = (t: number) => edge(t) * edge(seconds - t)
      return mix(
        seconds,
        [fire(dice, seconds, () => 0.8, 0.35).times(even), 0],
        [sparks(dice, seconds, () => 320).times(even), -9],
      )
    },
    level: -23,
    fade: [60, 520],
    centre: [350, 1600],
    attack: 480,
  },
  hiss: {
    make(dice, seconds) {
      const steam = (t: number) =>
        clamp(t / 0.01, 0, 1) * (0.35 * ring(t, 0.25) + ring(t, 2.2)) * calm(t, seconds)
      return mix(
        seconds,
        [dice.noise(seconds, steam).band(t => lerp(8800, 5800, t / seconds), 0.8), 0],
        [fizz(dice, seconds, steam).high(2500), -6],
        [spits(dice, seconds, () => 3000).times(steam), -6],
        [boiling(dice, seconds, () => 300).times(steam), -20],
      )
    },
    level: -24,
    fade: [250, 800],
    centre: [3200, 8200],
    attack: 90,
  },
  // Sauce as thick as mud: a bubble swells, bursts and closes.
  blub: {
    make: (dice, seconds) =>
      mix(
        seconds,
        [bubble(265, 0.12, 1.1), 0],
        [hollow(dice, {hz: 480, opens: 0.02, rise: 0.7, t60: 0.07}), 1, 0.012],
        [snap(dice, 5, 3, 900), -10, 0.012],
        [bubble(620, 0.04, 0.8), -6, 0.07],
      ),
    level: -21,
    fade: [30, 115],
    centre: [280, 1000],
    attack: 40,
  },
  // "Kheh-kheh!"
  cough: {
    make: (dice, seconds) =>
      silence(seconds)
        .add(bark(dice, 0.19, 1))
        .add(bark(dice, 0.176, 0.86), 0.184, 0.72),
    level: -20,
    fade: [60, 340],
    centre: [700, 2400],
    attack: 40,
  },
}

/** Fades a sound out before its place in the file ends. */
const calm = (t: number, seconds: number) => clamp((seconds - t) / (0.35 * seconds), 0, 1) ** 1.3

/** One cough: the throat bursts open, air rushes through, and the voice is dragged along for a moment. */
function bark(dice: Dice, seconds: number, size: number): Sound {
  const burst = dice.noise(seconds, t => hit(t, 0.002, 0.07))
  const rush = dice.noise(seconds, t => 0.35 * hit(t, 0.012, 0.2))
  const voice = flutter(
    dice,
    seconds,
    t => (285 - 480 * t) * size,
    t => hit(t - 0.014, 0.016, 0.22),
  )
  return resonate(
    burst.plus(rush).plus(voice),
    seconds,
    [720 * size, 0.45, 0.016],
    [1560 * size, 1, 0.014],
    [2750 * size, 0.9, 0.01],
    [4100 * size, 0.5, 0.008],
  ).times(t => clamp((seconds - t) / 0.05, 0, 1))
}

/** Frying that loops without a seam: what begins near the end continues at the start. */
function frying(): Sound {
  const dice = new Dice(80)
  const fat = spits(dice, 5, () => 2600, true).plus(boiling(dice, 5, () => 80, true))
  return lap(fat.plus(dice.noise(5), 0.03), twice => twice.high(700).low(9500))
}

export const effects: Effects = {
  'sfx/kitchen/sizzle.wav': {make: frying, level: -27, centre: [3000, 7500], loop: true},
  'sfx/kitchen/kitchen.wav': {
    spans: (Object.keys(KITCHEN_SPRITE) as KitchenSpan[]).map((name, i) => {
      const [start, seconds] = KITCHEN_SPRITE[name]
      const {make, ...span} = SOUNDS[name.replace(/\d$/, '') as KitchenSound]
      return {
        name,
        start,
        seconds,
        effect: {...span, make: () => wide(make(new Dice(300 + i), seconds))},
      }
    }),
  },
}
