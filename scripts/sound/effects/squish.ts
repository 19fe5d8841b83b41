/** Something soft to squeeze. Each material can be recognised with closed eyes. */
import type {Effect, Effects, Range} from '../catalogue.ts'
import {flutter, hollow, snap, whoosh} from '../kit/air.ts'
import {clamp, Dice, ring, type Sound, type Stereo, silence} from '../kit/dsp.ts'
import {hertz, pitch} from '../kit/harmony.ts'
import {smack, wobble} from '../kit/materials/jelly.ts'
import {crackle, type Grain, mix, near, wide} from '../kit/materials/material.ts'
import {blow, bubble, type Mode, puff, resonate, scatter, weight} from '../kit/models.ts'
import {drift, film, fizz, pores, slip, stroke, threads} from '../kit/rubbing.ts'

/** The loudness of each kind of sound, in LUFS. */
const LEVELS = {
  press: -22,
  sink: -30,
  full: -20,
  release: -24,
  wob: -28,
  tap: -24,
  rub: -26,
  slip: -26,
  stretch: -30,
  snap: -19,
  crumble: -19,
}
type Event = keyof typeof LEVELS

type Voice = {
  make: (dice: Dice) => Sound
  fade: Range
  centre: Range
  attack?: number
  level?: number
}

/**
 * Turns the voices into effects under their file names. Voice i gets the seed `seed + i`, so a new
 * voice belongs at the end: put earlier, it would change the dice of all that follow. Families
 * start 100 apart, which keeps their seeds from overlapping. A voice's own `level` is spread after
 * the default and wins: a clay press has -24, not -22.
 */
const family = (name: string, seed: number, voices: Partial<Record<Event, Voice>>): Effects =>
  Object.fromEntries(
    Object.entries(voices).map(([event, {make, ...voice}], i): [string, Effect] => [
      `sfx/squish/${name}-${event}.wav`,
      {level: LEVELS[event as Event], ...voice, make: () => make(new Dice(seed + i))},
    ]),
  )

// Jelly: taut and clear, and it goes on shaking

const JELLY = family('jelly', 100, {
  press: {
    make: dice => mix(0.24, [smack(dice, 1250, 0.045), 0], [wobble(dice, 540, 0.22, 9), 3]),
    fade: [20, 200],
    centre: [500, 1600],
    attack: 10,
  },
  sink: {
    make: dice => mix(0.08, [bubble(640, 0.07, 0.5), 2], [smack(dice, 1500, 0.02), -6]),
    fade: [10, 80],
    centre: [500, 1600],
  },
  full: {
    // A full squeeze is the press again, but lower and longer: the smack falls from 1250 to 950,
    // the wobble from 540 to 410, and a weight is added below.
    make: dice =>
      mix(
        0.42,
        [smack(dice, 950, 0.08), 0],
        [wobble(dice, 410, 0.4, 8), 4],
        [weight(150, 0.001, 0.12), -6],
      ),
    fade: [60, 320],
    centre: [350, 1300],
  },
  release: {
    make: dice =>
      mix(
        0.42,
        [hollow(dice, {hz: 430, opens: 0.03, rise: 1.1, t60: 0.13}), 2],
        [wobble(dice, 520, 0.38, 12), 0, 0.02],
      ),
    fade: [40, 320],
    centre: [500, 1600],
    attack: 25,
  },
  wob: {
    make: dice => wobble(dice, 500, 0.13, 9),
    fade: [20, 120],
    centre: [450, 1500],
    attack: 20,
  },
  tap: {
    make: dice =>
      mix(
        0.13,
        [smack(dice, 1300, 0.05), 1],
        [wobble(dice, 610, 0.12, 21), 0],
        [bubble(940, 0.05, 0.5), -5, 0.008],
      ),
    fade: [10, 100],
    centre: [650, 1800],
  },
  rub: {
    make: dice => {
      // One stroke drives both layers, so film and pores swell with the same hand. With a call for
      // each, the two could move differently.
      const hand = stroke(dice, 0.16, 0.3)
      return mix(0.16, [film(dice, 0.16, hand), 0], [pores(dice, 0.16, hand), 1])
    },
    fade: [30, 160],
    centre: [700, 2400],
    attack: 60,
  },
  slip: {
    make: dice =>
      mix(
        0.24,
        [film(dice, 0.12, stroke(dice, 0.12, 0.2)), 0],
        [bubble(820, 0.09, 0.9), 2, 0.07],
        [wobble(dice, 560, 0.14, 13), -4, 0.09],
      ),
    fade: [20, 180],
    centre: [600, 2000],
    attack: 110,
  },
})

// Mochi: soft, and it sticks

/** Bits of dough that stuck together come apart, one after another. */
const sticky = (dice: Dice, seconds: number, rate: (t: number) => number) =>
  scatter(dice, seconds, rate, () =>
    snap(dice, 5, 2, dice.tone(700, 1500))
      .low(2600)
      .times(0.1 + dice.next() ** 3),
  )
/**
 * Pitch, level and fade time of each tone, as in the other lists of modes. The middle tone is the
 * loudest, and the higher a tone, the sooner it is gone. Only the stretch uses them.
 */
const DOUGH: Mode[] = [
  [560, 0.8, 0.03],
  [980, 1, 0.02],
  [1720, 0.7, 0.01],
]

const MOCHI = family('mochi', 200, {
  press: {
    make: dice =>
      mix(
        0.2,
        [puff(dice, 520, 0.1), 2],
        [smack(dice, 760, 0.09), 1],
        [sticky(dice, 0.1, () => 90), -8],
      ),
    fade: [20, 140],
    centre: [400, 1200],
  },
  sink: {
    make: dice => mix(0.09, [puff(dice, 620, 0.05), 0], [smack(dice, 850, 0.04), -2]),
    fade: [8, 80],
    centre: [500, 1700],
  },
  full: {
    make: dice =>
      mix(
        0.32,
        [weight(135, 0.002, 0.16), -2],
        [smack(dice, 640, 0.17), 3],
        [puff(dice, 430, 0.14), 1],
      ),
    fade: [30, 220],
    centre: [280, 1000],
  },
  release: {
    // The strands let go for 0.2 s, fewer and fewer, and the dough comes free at 0.12 s, while the
    // last are still tearing. That puts the body of the sound well after its start.
    make: dice =>
      mix(
        0.34,
        [sticky(dice, 0.2, t => 260 * ring(t, 0.5)), 1],
        [smack(dice, 900, 0.08), 2, 0.12],
        [puff(dice, 560, 0.09), -2, 0.12],
      ),
    fade: [15, 240],
    centre: [500, 1500],
    attack: 150,
  },
  wob: {
    make: dice => mix(0.16, [smack(dice, 560, 0.12), 0], [puff(dice, 420, 0.1), 0]),
    fade: [15, 130],
    centre: [300, 1100],
  },
  tap: {
    make: dice => mix(0.13, [puff(dice, 690, 0.05), 1], [smack(dice, 1000, 0.05), 0]),
    fade: [10, 100],
    centre: [600, 1800],
  },
  rub: {
    make: dice => {
      const hand = stroke(dice, 0.18, 0.6)
      return mix(
        0.18,
        [sticky(dice, 0.18, t => 300 * hand(t)), 0],
        [film(dice, 0.18, hand).low(1200), -2],
      )
    },
    fade: [20, 180],
    centre: [450, 1600],
    attack: 100,
  },
  stretch: {
    make: dice => {
      const wander = drift(dice, 15)
      // The factor climbs with time as the dough tightens, from about 0.9 to 1.26 at 0.12 s, and
      // the drift adds a small wavering so that the climb isn't even.
      return slip(
        dice,
        0.12,
        DOUGH,
        stroke(dice, 0.12, 0.5),
        t => 0.9 + 3 * t + 0.08 * wander(t),
        4200,
      ).low(2400)
    },
    fade: [15, 130],
    centre: [250, 1500],
    attack: 70,
  },
  snap: {
    make: dice =>
      mix(
        0.42,
        [snap(dice, 10, 7, 1700), -2],
        [smack(dice, 840, 0.1), 3],
        [weight(150, 0.001, 0.13), -2],
        [wobble(dice, 390, 0.34, 11), -1, 0.03],
      ),
    fade: [20, 300],
    centre: [400, 1700],
    attack: 10,
  },
})

// Clay: dense, damp, and it has no spring

const GRIT: Grain = {touch: [0.5, 1.5], hz: [320, 1200], t60: [0.004, 0.012], body: [170, 420]}
/**
 * The decay time is 1.5 times the length, so the grains thin out over the whole sound, however
 * long it is: 0.16 s gives 0.24.
 */
const mush = (dice: Dice, seconds: number, rate = 1500) =>
  crackle(dice, seconds, t => rate * ring(t, seconds * 1.5), GRIT)

const CLAY = family('clay', 300, {
  press: {
    make: dice => mix(0.2, [puff(dice, 430, 0.09, 1), 2], [mush(dice, 0.16), 0]),
    fade: [15, 140],
    centre: [300, 1000],
    level: -24,
  },
  sink: {
    make: dice => mix(0.09, [mush(dice, 0.08, 1100), 0], [puff(dice, 380, 0.05, 1), 0]),
    fade: [8, 90],
    centre: [280, 1000],
  },
  full: {
    make: dice =>
      mix(
        0.28,
        [weight(120, 0.001, 0.12), -3],
        [puff(dice, 430, 0.12, 1), 3],
        [mush(dice, 0.22, 1900), 0],
      ),
    fade: [15, 200],
    centre: [220, 850],
    level: -21,
  },
  release: {
    // Clay doesn't spring back, so its release is 10 below the usual -24 and is little more than
    // grains and a breath.
    make: dice => mix(0.16, [puff(dice, 560, 0.08, 1), 0], [mush(dice, 0.14, 1400), 2]),
    fade: [15, 150],
    centre: [300, 1100],
    attack: 20,
    level: -34,
  },
  tap: {
    make: dice => mix(0.12, [puff(dice, 470, 0.05, 1.2), 2], [weight(160, 0.001, 0.07), 0]),
    fade: [8, 90],
    centre: [250, 900],
  },
  rub: {
    make: dice => {
      const hand = stroke(dice, 0.2, 0.5)
      return mix(
        0.2,
        [crackle(dice, 0.2, t => 3200 * hand(t), GRIT), 0],
        [film(dice, 0.2, hand).low(900), 0],
      )
    },
    fade: [30, 200],
    centre: [300, 1300],
    attack: 90,
  },
  slip: {
    make: dice =>
      mix(
        0.2,
        [film(dice, 0.14, stroke(dice, 0.14, 0.3)).low(1300), 1],
        [puff(dice, 420, 0.07, 1), 1, 0.08],
      ),
    fade: [15, 180],
    centre: [300, 1400],
    attack: 110,
  },
})

// Water: it sloshes from side to side inside its rubber skin

const RUBBER: Mode[] = [
  [520, 1, 0.02],
  [1350, 0.7, 0.01],
  [2600, 0.4, 0.006],
]
function slosh(dice: Dice, seconds: number, waves: number): Sound {
  // `waves` is a rate, not a count: the squared sine swells that many times a second, each time
  // weaker than the last. `slosh(dice, 0.5, 5)` peaks near 0.1, 0.3 and 0.5 s, and falls to
  // silence in between.
  const swing = (t: number) => Math.sin(Math.PI * t * waves) ** 2 * ring(t, seconds * 2.2)
  const wave = dice.noise(seconds, swing).band(t => 420 + 520 * swing(t), 1.6)
  return mix(
    seconds,
    [wave, 0],
    [pores(dice, seconds, t => 0.8 * swing(t)), 2],
    [fizz(dice, seconds, swing), -12],
  )
}
/**
 * The rubber tightens as it is pulled: the factor grows by 3 a second, so a creak of 0.1 s that
 * starts from 1.6 ends at 1.9.
 */
const creak = (dice: Dice, seconds: number, from: number) =>
  slip(dice, seconds, RUBBER, stroke(dice, seconds, 0.4), t => from + 3 * t, 4800)

const WATER = family('water', 400, {
  press: {
    make: dice =>
      mix(
        0.3,
        [hollow(dice, {hz: 300, opens: 0.03, rise: 0.7, t60: 0.12}), 2],
        [slosh(dice, 0.3, 6), 0],
        [creak(dice, 0.09, 0.9), -10],
      ),
    fade: [20, 260],
    centre: [350, 1500],
    attack: 12,
  },
  sink: {
    // Takes no dice: both bubbles have fixed numbers, so the seed has no effect.
    make: () => mix(0.1, [bubble(430, 0.09, 0.6), 1], [bubble(710, 0.05, 0.8), -4, 0.03]),
    fade: [10, 90],
    centre: [350, 1100],
  },
  full: {
    make: dice =>
      mix(
        0.5,
        [hollow(dice, {hz: 230, opens: 0.05, rise: 0.9, t60: 0.17}), 3],
        [slosh(dice, 0.5, 5), 2],
        [creak(dice, 0.14, 1.2), -8],
      ),
    fade: [30, 420],
    centre: [280, 1400],
    attack: 25,
  },
  release: {
    make: dice =>
      mix(
        0.5,
        [slosh(dice, 0.5, 7), 2],
        [hollow(dice, {hz: 380, opens: 0.03, rise: 1, t60: 0.1}), 1],
      ),
    fade: [30, 420],
    centre: [400, 1700],
    attack: 80,
  },
  wob: {make: dice => slosh(dice, 0.2, 5), fade: [30, 180], centre: [400, 1800], attack: 120},
  tap: {
    make: dice =>
      mix(
        0.18,
        [hollow(dice, {hz: 410, opens: 0.02, rise: 0.9, t60: 0.08}), 2],
        [slosh(dice, 0.17, 9), -4],
      ),
    fade: [10, 150],
    centre: [450, 1600],
    attack: 10,
  },
  slip: {
    make: dice => mix(0.26, [creak(dice, 0.1, 1.6), 0], [slosh(dice, 0.24, 7), 1, 0.02]),
    fade: [20, 230],
    centre: [450, 2200],
    attack: 110,
  },
})

// A cloud: nothing but sighs

function sigh(dice: Dice, seconds: number, hz: number, rises = 0.25): Sound {
  // The breath swells over the share `rises` of the length, while the decay already runs from the
  // start. A release of 0.5 s with 0.4 swells for 0.2 s.
  const breath = (t: number) => clamp(t / (seconds * rises), 0, 1) ** 0.8 * ring(t, seconds * 1.3)
  // The pitch slides down in a straight line, from 1.15 times `from` to 0.8 times at the end: 620
  // goes from 713 to 496 Hz. Dividing by `seconds` gives short and long sighs the same slide.
  const vowel = (from: number, q: number) => (t: number) =>
    [from * (1.15 - (0.35 * t) / seconds), q] as const
  // One noise feeds all three layers, so the two vowel bands and the faint hiss above them rise
  // and fall as a single breath.
  const air = dice.noise(seconds, breath)
  return mix(
    seconds,
    [air.band(t => vowel(hz, 1.5)(t)[0], 1.5), 0],
    [air.band(t => vowel(hz * 2.7, 2)(t)[0], 2), -7],
    [air.high(4000), -22],
  )
}

const CLOUD = family('cloud', 500, {
  press: {
    make: dice => sigh(dice, 0.3, 620, 0.1),
    fade: [40, 260],
    centre: [600, 2000],
    attack: 60,
  },
  sink: {
    make: dice => sigh(dice, 0.1, 740, 0.15),
    fade: [15, 100],
    centre: [600, 2200],
    attack: 40,
  },
  full: {
    make: dice => sigh(dice, 0.55, 430, 0.15),
    fade: [80, 450],
    centre: [400, 1600],
    attack: 130,
  },
  release: {
    make: dice => sigh(dice, 0.5, 880, 0.4),
    fade: [60, 400],
    centre: [800, 2600],
    attack: 260,
  },
  wob: {
    make: dice => sigh(dice, 0.2, 560, 0.35),
    fade: [30, 180],
    centre: [450, 1700],
    attack: 110,
  },
  tap: {
    make: dice => sigh(dice, 0.14, 820, 0.06),
    fade: [15, 120],
    centre: [800, 2700],
    attack: 30,
  },
  rub: {
    make: dice => sigh(dice, 0.22, 980, 0.4),
    fade: [30, 190],
    centre: [800, 2900],
    attack: 130,
  },
  slip: {
    make: dice => sigh(dice, 0.24, 1050, 0.2),
    fade: [30, 200],
    centre: [900, 3000],
    attack: 90,
  },
})

// A slice of toast: a crust that crackles, and a soft crumb

const CRUMB: Grain = {touch: [0.12, 0.4], hz: [900, 3600], t60: [0.002, 0.006], body: [350, 900]}
const crust = (dice: Dice, seconds: number, rate: number) =>
  crackle(dice, seconds, t => rate * ring(t, seconds * 1.6), CRUMB)

/**
 * The files are named after `gel`, so look for the toast under that name; changing it here would
 * rename all of them.
 */
const TOAST = family('gel', 600, {
  press: {
    make: dice => mix(0.2, [crust(dice, 0.16, 2600), 1], [puff(dice, 620, 0.07), 0]),
    fade: [15, 150],
    centre: [700, 2400],
    attack: 10,
  },
  sink: {
    make: dice => mix(0.08, [crust(dice, 0.07, 1700), 0], [puff(dice, 700, 0.04), -3]),
    fade: [8, 80],
    centre: [700, 2600],
    attack: 12,
  },
  full: {
    make: dice =>
      mix(
        0.32,
        [crust(dice, 0.26, 4200), 1],
        [puff(dice, 470, 0.12), 2],
        [weight(150, 0.001, 0.1), -3],
      ),
    fade: [20, 230],
    centre: [500, 2000],
    attack: 12,
  },
  release: {
    make: dice => mix(0.26, [crust(dice, 0.22, 1500), 0], [sigh(dice, 0.22, 800, 0.3), -1]),
    fade: [20, 220],
    centre: [700, 2400],
    attack: 90,
  },
  tap: {
    make: dice =>
      mix(
        0.1,
        [resonate(blow(0.4), 0.06, [640, 1, 0.03], [1180, 0.7, 0.018], [2100, 0.4, 0.01]), 1],
        [crust(dice, 0.07, 1800), -3],
      ),
    fade: [8, 70],
    centre: [600, 2000],
  },
  rub: {
    make: dice => {
      const hand = stroke(dice, 0.18, 0.5)
      return crackle(dice, 0.18, t => 6500 * hand(t), CRUMB)
    },
    fade: [20, 180],
    centre: [1000, 3000],
    attack: 110,
  },
  slip: {
    make: dice => {
      const hand = stroke(dice, 0.16, 0.4)
      return mix(
        0.18,
        [crackle(dice, 0.16, t => 5200 * hand(t), CRUMB), 1],
        [puff(dice, 560, 0.06), 0, 0.07],
      )
    },
    fade: [20, 170],
    centre: [700, 2600],
    attack: 110,
  },
})

// Shells: chocolate snaps, burnt sugar tinkles

type Shell = {tones: Mode[]; tears: number; flake: Grain; ring: number}

const CHOCOLATE: Shell = {
  tones: [
    [690, 1, 0.035],
    [1340, 0.9, 0.022],
    [2280, 0.6, 0.014],
    [3600, 0.3, 0.008],
  ],
  tears: 2300,
  flake: {touch: [0.12, 0.35], hz: [1000, 3400], t60: [0.003, 0.009], body: [450, 1100]},
  ring: 1,
}
/**
 * Higher tones than chocolate, which ring more than three times as long, and flakes that ring too.
 * The `ring` of 2.4 lengthens each piece by 2.4 ** 0.6, about 1.7 times, to leave room for them.
 */
const SUGAR: Shell = {
  tones: [
    [1720, 1, 0.12],
    [2890, 0.8, 0.09],
    [4630, 0.6, 0.06],
    [6900, 0.35, 0.035],
  ],
  tears: 4300,
  flake: {touch: [0.08, 0.18], hz: [2200, 7200], t60: [0.01, 0.05], body: [1300, 2600]},
  ring: 2.4,
}

/** A piece of a shell breaks off. The largest have `size` 1. */
function breakOff(dice: Dice, {tones, tears, flake, ring: long}: Shell, size: number): Sound {
  // Smaller pieces sound higher and shorter. At size 0.15 chocolate's lowest tone goes from 690 to
  // about 1470 Hz and its fade from 35 to about 20 ms. Each tone is then shifted on its own by -5
  // to +6 %, so the chord differs from piece to piece. `size` must be above zero, as it divides.
  const tuned = tones.map(
    ([hz, level, t60]): Mode => [
      (hz / size ** 0.4) * dice.between(0.95, 1.06),
      level,
      t60 * size ** 0.3,
    ],
  )
  // A whole piece of chocolate lasts 0.23 s, one of sugar 0.39. The name `long` leaves `ring` free
  // for the decay function below.
  const seconds = (0.07 + 0.16 * size) * long ** 0.6
  return mix(
    seconds,
    [resonate(blow(0.22), seconds, ...tuned), 1],
    [snap(dice, 2 + 5 * size, 3, tears), -2],
    [crackle(dice, seconds, t => 900 * size * ring(t, seconds * 1.4), flake), -5],
  )
}

function crumble(dice: Dice, shell: Shell): Sound {
  const all = silence(0.85).add(breakOff(dice, shell, 1))
  for (let i = 0; i < 13; i++) {
    // The exponent crowds the pieces towards the start: a draw of 0.5 lands at 0.24 s rather than
    // 0.3. The last may start at 0.6 s, and the longest, sugar of size 0.45, lasts 0.24 s, so all
    // fit in 0.85.
    const at = 0.6 * dice.next() ** 1.3
    all.add(breakOff(dice, shell, dice.between(0.1, 0.45)), at, dice.between(0.15, 0.6) * (1 - at))
  }
  return mix(0.85, [all, 0], [crackle(dice, 0.75, t => 2500 * ring(t, 1.6), shell.flake), -4])
}

/**
 * One recipe for both shells: press, sink and full break off pieces of size 0.45, 0.15 and 0.9,
 * and only the crumble breaks the whole thing. `rub` and `crumble` give no level, so they take it
 * from LEVELS.
 */
const shell = (name: string, seed: number, kind: Shell, centre: Range) =>
  family(name, seed, {
    press: {make: dice => breakOff(dice, kind, 0.45), fade: [6, 160], centre, level: -21},
    sink: {make: dice => breakOff(dice, kind, 0.15), fade: [4, 120], centre, level: -29},
    full: {make: dice => breakOff(dice, kind, 0.9), fade: [8, 260], centre, level: -22},
    release: {
      make: dice => crackle(dice, 0.1, t => 500 * ring(t, 0.1), kind.flake),
      fade: [4, 120],
      centre,
      level: -31,
      attack: 20,
    },
    rub: {
      make: dice => {
        const hand = stroke(dice, 0.24, 0.15)
        return mix(
          0.24,
          [crackle(dice, 0.24, t => 5000 * hand(t), kind.flake), 0],
          [threads(dice, 0.24, hand), 0],
        )
      },
      fade: [15, 200],
      centre: [centre[0] * 0.8, centre[1]],
      attack: 110,
    },
    crumble: {make: dice => wide(near(crumble(dice, kind))), fade: [20, 700], centre, attack: 12},
  })

// Sounds that all materials share

/** Air escapes through loose lips. */
function letAir(): Sound {
  const dice = new Dice(701)
  // Opens fast and closes slowly: the root puts the peak at 0.075 s of 0.3. The clamp keeps it
  // silent afterwards, where a negative sine raised to 1.3 would be NaN.
  const push = (t: number) => Math.sin(Math.PI * clamp(t / 0.3, 0, 1) ** 0.5) ** 1.3
  // Both pitches sink as the air runs out: the noise from 1250 to 770 Hz, the flutter of the lips
  // from 150 to 114.
  return mix(
    0.32,
    [dice.noise(0.32, push).band(t => 1250 - 1500 * t, 1.1), 0],
    [flutter(dice, 0.3, t => 150 - 120 * t, push).band(700, 1.2), -5],
  )
}

/** Four notes on a marimba, one after another: the squishy smiles. */
async function smile() {
  // Imported only when needed, as the instruments take a second to load.
  const {player} = await import('../kit/players.ts')
  const marimba = player('Marimba', {tail: 0.6})
  const dice = new Dice(702)
  const all = silence(0.95)
  for (const [i, name] of ['c5', 'e5', 'g5', 'c6'].entries()) {
    const key = pitch(name)
    const how = {hz: hertz(key), seconds: 0.1, force: 0.9, scoop: false, fall: false}
    // The marimba comes in stereo, so its sides are added up to one sound that can be mixed with
    // the mallet.
    const [left, right] = marimba({key, ...how, dice}) as Stereo
    const mallet = puff(dice, 6000, 0.01)
    // A note every 88 ms, each a little louder: 0.8, 0.9, 1 and 1.1. They overlap, since each is
    // mixed to 0.7 s.
    all.add(mix(0.7, [left.plus(right), 0], [mallet, -19]), 0.088 * i, 0.8 + 0.1 * i)
  }
  return all
}

const whirl = () => {
  const dice = new Dice(703)
  // Each whoosh starts before the previous one ends, at 0.17 and 0.32 s against 0.28 and 0.39, so
  // the spin dies down without a gap. Each is also shorter, lower and quieter.
  return silence(0.5)
    .add(whoosh(dice, 0.28, 500, 1500))
    .add(whoosh(dice, 0.22, 450, 1200), 0.17, 0.6)
    .add(whoosh(dice, 0.16, 420, 950), 0.32, 0.35)
}

/**
 * These bypass `family`: each brings its own level, and its maker sets its own seed, 701 to 703,
 * between those of toast and crisp.
 */
const SHARED: Effects = {
  'sfx/squish/shared-puff.wav': {
    make: letAir,
    level: -27,
    fade: [60, 280],
    centre: [600, 1900],
    attack: 120,
  },
  'sfx/squish/shared-win.wav': {
    make: smile,
    level: -23,
    fade: [150, 600],
    centre: [500, 1300],
    attack: 320,
  },
  'sfx/squish/shared-spin.wav': {
    make: whirl,
    level: -29,
    fade: [60, 400],
    centre: [700, 2600],
    attack: 200,
  },
}

export const effects: Effects = {
  ...JELLY,
  ...MOCHI,
  ...CLAY,
  ...WATER,
  ...CLOUD,
  ...TOAST,
  ...shell('crisp', 800, CHOCOLATE, [700, 2600]),
  ...shell('caramel', 900, SUGAR, [1700, 5200]),
  ...SHARED,
}
