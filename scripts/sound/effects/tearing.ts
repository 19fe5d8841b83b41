/** Labels that come off a toy. Each kind sticks, and lets go, in a way of its own. */
import type {LabelKind} from '../../../src/activities/tear/labels/labelKinds.ts'
import {TEAR_TICKS} from '../../../src/activities/tear/ripping.ts'
import {RING_OUT} from '../../../src/platform/speaker.ts'
import type {Effect, Effects, Range} from '../catalogue.ts'
import {flutter, hollow, snap} from '../kit/air.ts'
import {clamp, Dice, hit, lerp, RATE, ring, type Sound, silence} from '../kit/dsp.ts'
import {crackle, type Grain, mix} from '../kit/materials/material.ts'
import {blow, type Mode, puff, resonate, weight} from '../kit/models.ts'
import {drift, slip} from '../kit/rubbing.ts'

const grain = (
  make: (dice: Dice) => Sound,
  seed: number,
  fade: Range,
  centre: Range,
  more?: Partial<Effect>,
): Effect => ({make: () => make(new Dice(seed)), level: -19, fade, centre, ...more})

/** The sound of a label that comes off. The app starts it again up to thirty times a second. */
const rip = (
  kind: LabelKind,
  make: (dice: Dice, seconds: number) => Sound,
  seed: number,
  centre: Range,
  level = -17,
): Effect => {
  const holds = TEAR_TICKS[kind].gap / 1000 + 0.03
  const seconds = holds + 0.13
  return {
    make: () => even(make(new Dice(seed), seconds), holds),
    ...{level, fade: [holds * 700, seconds * 1000], centre, attack: 80},
  }
}

/**
 * Evens out the loudness of a sound, but keeps its grain. Each sound rises as fast as the one before it fades, so that
 * the change can't be heard, and stays at full level for `holds` seconds, until the next one may start.
 */
function even(x: Sound, holds: number): Sound {
  const near = 0.004
  const level = (t: number) => {
    const part = x.part(Math.max(0, t - near), t + near)
    return Math.sqrt(part.reduce((sum, v) => sum + v * v, 0) / part.length)
  }
  const levels = Array.from({length: x.length / 48 + 2}, (_, ms) => level(ms / 1000))
  const least = 0.05 * Math.max(...levels)
  return x.each((v, i) => {
    const t = i / RATE
    const ms = Math.floor(i / 48)
    const now = lerp(levels[ms]!, levels[ms + 1]!, i / 48 - ms)
    const rise = Math.sqrt(1 - Math.exp((-2 * t) / RING_OUT))
    return (v / (now + least)) * rise * ring(Math.max(0, t - holds), 0.17)
  })
}

const FIBRE: Grain = {touch: [0.08, 0.22], hz: [1500, 6800], t60: [0.002, 0.005], body: [600, 1400]}

/** Fibres give way. */
const paper = (dice: Dice, seconds: number) =>
  mix(
    seconds,
    [crackle(dice, seconds, () => 7000, FIBRE), 0],
    [dice.noise(seconds).band(2500, 0.8), -5],
  )

/** The glue holds, lets go and holds again, too quickly to be heard each time. */
function tape(dice: Dice, seconds: number): Sound {
  const wander = drift(dice, 30)
  const zip = flutter(
    dice,
    seconds,
    t => 620 + 120 * wander(t),
    () => 1,
  )
  const strip: Mode[] = [
    [2350, 1, 0.004],
    [3700, 0.9, 0.003],
    [5400, 0.6, 0.002],
  ]
  const crisp = crackle(dice, seconds, () => 4200, {...FIBRE, hz: [2400, 8000]})
  return mix(seconds, [resonate(zip, seconds, ...strip), 1], [crisp, 0])
}

const RUBBER: Mode[] = [
  [240, 1, 0.05],
  [590, 0.9, 0.03],
  [1130, 0.7, 0.016],
  [2100, 0.35, 0.008],
]
/** Strong glue groans, and its threads tear. */
function glue(dice: Dice, seconds: number): Sound {
  const wander = drift(dice, 12)
  const groan = slip(
    dice,
    seconds,
    RUBBER,
    () => 1,
    t => 0.85 + 1.2 * t + 0.1 * wander(t),
    5200,
  )
  const threads = crackle(dice, seconds, () => 1600, {
    ...FIBRE,
    touch: [0.3, 0.9],
    hz: [500, 2200],
  })
  return mix(seconds, [groan.low(2600), 1], [threads, -2], [dice.noise(seconds).band(380, 1), -2])
}

/** A roll of tape whirrs on its core. */
function roll(dice: Dice, seconds: number): Sound {
  const whirr = flutter(
    dice,
    seconds,
    t => 230 - 300 * t,
    () => 1,
  )
  const core: Mode[] = [
    [880, 1, 0.01],
    [1690, 0.9, 0.008],
    [2900, 0.7, 0.005],
  ]
  const strip = crackle(dice, seconds, () => 3600, {...FIBRE, hz: [1300, 5200]})
  return mix(seconds, [resonate(whirr, seconds, ...core), 2], [strip, -1])
}

const silk = (dice: Dice, seconds: number) => dice.noise(seconds).band(t => 6800 - 9000 * t, 0.9)

const HOOK: Grain = {touch: [0.15, 0.45], hz: [1200, 4600], t60: [0.003, 0.009], body: [350, 900]}
const hooks = (dice: Dice, seconds: number) => crackle(dice, seconds, () => 2700, HOOK)

/** The last of the glue lets go, and the label springs back. */
const free = (dice: Dice) =>
  mix(
    0.14,
    [hollow(dice, {hz: dice.tone(420, 560), opens: 0.018, rise: 1, t60: 0.05}), 2],
    [crackle(dice, 0.05, t => 7000 * ring(t, 0.06), FIBRE), -3],
    [puff(dice, dice.tone(900, 1400), 0.05), 0],
    [snap(dice, 5, 4, 2300), -10],
  )

const freeAtLast = (dice: Dice) =>
  mix(
    0.28,
    [hollow(dice, {hz: 270, opens: 0.035, rise: 1.2, t60: 0.15}), 2],
    [snap(dice, 7, 5, 1900), -3],
    [weight(130, 0.001, 0.12), -2],
  )

/** Two hands crumple a label into a ball. */
function crumple(dice: Dice): Sound {
  const squeezes = (t: number) =>
    ring(t, 0.18) + 0.8 * hit(t - 0.09, 0.012, 0.2) + 0.45 * hit(t - 0.19, 0.01, 0.14)
  return crackle(dice, 0.33, t => 2900 * squeezes(t), {
    touch: [0.1, 0.4],
    hz: [900, 4800],
    t60: [0.003, 0.01],
    body: [400, 1000],
  })
}

/** A fingernail under an edge. */
const pick = (dice: Dice) =>
  mix(
    0.06,
    [resonate(blow(0.13), 0.05, [1950, 1, 0.016], [3120, 0.9, 0.011], [4900, 0.5, 0.007]), 1],
    [puff(dice, 3200, 0.02), -5],
  )

const restick = (dice: Dice) =>
  mix(
    0.2,
    [crackle(dice, 0.13, t => 2400 * ring(t, 0.15), HOOK), 0],
    [puff(dice, 560, 0.09), 1],
    [weight(150, 0.002, 0.08), -4],
  )

/** When a label that flies in hits the toy, in seconds. */
const LANDS = 0.23

function slap(dice: Dice): Sound {
  const hand = mix(
    0.2,
    [puff(dice, 900, 0.07), 1],
    [puff(dice, 2300, 0.03), -3],
    [weight(170, 0.001, 0.07), -3],
  )
  return silence(0.46)
    .add(
      dice
        .noise(LANDS, t => clamp(t / 0.01, 0, 1) * (0.6 + (0.4 * t) / LANDS))
        .band(t => 600 + 5600 * t, 1.4),
      0,
      2,
    )
    .add(hand, LANDS, 1)
}

/** A breath in until 1.05 s, one out from 1.15 s on, and a stamp at 2.45 s. */
function finale(dice: Dice): Sound {
  const breathe = (seconds: number, from: number, to: number, top: number) => {
    const swell = (t: number) => Math.sin(Math.PI * clamp(t / seconds, 0, 1) ** top) ** 1.5
    const air = dice.noise(seconds, swell)
    const throat = (up: number) => (t: number) => up * (from + ((to - from) * t) / seconds)
    return mix(seconds, [air.band(throat(1), 1.7), 0], [air.band(throat(2.6), 2.2), -8])
  }
  const stamp = mix(
    0.5,
    [weight(105, 0.001, 0.2), -3],
    [resonate(blow(0.6), 0.3, [310, 0.6, 0.14], [520, 1, 0.13], [860, 0.9, 0.09]), 3],
    [puff(dice, 1100, 0.06), -2],
  )
  return silence(3)
    .add(breathe(1.05, 780, 1250, 1.4), 0, 0.34)
    .add(breathe(1.3, 900, 520, 0.55), 1.15, 0.5)
    .add(stamp, 2.45, 1)
}

/** The wind blows once round the room. */
function gust(dice: Dice): Sound {
  const swell = (t: number) => Math.sin(Math.PI * clamp(t / 1.3, 0, 1) ** 0.8) ** 2
  const turn = drift(dice, 5)
  const air = dice.noise(1.3, swell)
  return mix(
    1.3,
    [air.band(t => 430 + 420 * swell(t) + 80 * turn(t), 2.2).low(2200), 0],
    [air.band(t => 1100 + 600 * swell(t), 2.6).low(3200), -12],
  )
}

export const effects: Effects = {
  'sfx/tear/rip-sticker.wav': rip('sticker', paper, 1, [1500, 4200]),
  'sfx/tear/rip-clear.wav': rip('clear', tape, 2, [1700, 5200]),
  'sfx/tear/rip-strong.wav': rip('strong', glue, 3, [300, 1300], -19),
  'sfx/tear/rip-wrap.wav': rip('wrap', roll, 4, [800, 3000]),
  'sfx/tear/rip-film.wav': rip('film', silk, 5, [3000, 9000], -22),
  'sfx/tear/rip-velcro.wav': rip('velcro', hooks, 6, [1300, 3400]),
  'sfx/tear/pop.wav': grain(free, 7, [8, 90], [600, 2300]),
  'sfx/tear/pop-2.wav': grain(free, 27, [8, 90], [600, 2300]),
  'sfx/tear/pop-3.wav': grain(free, 37, [8, 90], [600, 2300]),
  'sfx/tear/pop-strong.wav': grain(freeAtLast, 8, [20, 160], [350, 1500], {level: -17}),
  'sfx/tear/crumple.wav': grain(crumple, 9, [40, 260], [1100, 3200], {level: -20, attack: 40}),
  'sfx/tear/pick.wav': grain(pick, 10, [4, 40], [1800, 4500], {level: -22}),
  'sfx/tear/restick.wav': grain(restick, 11, [20, 170], [700, 2600], {level: -20, attack: 12}),
  'sfx/tear/slap.wav': grain(slap, 12, [15, 260], [700, 2600], {attack: 260}),
  'sfx/tear/finale.wav': grain(finale, 13, [30, 400], [300, 1500], {level: -18, attack: 2500}),
  'sfx/tear/wind.wav': grain(gust, 14, [250, 900], [500, 1700], {level: -23, attack: 800}),
}
