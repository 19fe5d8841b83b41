/** The rooms behind the slab: how their things sound when hit, thrown, flipped and broken. All are in one file. */
import {ROOM_SPRITE, type SpanName} from '../../../src/activities/smash/room/roomSounds.ts'
import type {Effect, Effects, Range} from '../catalogue.ts'
import {flutter, hollow, snap, whoosh} from '../kit/air.ts'
import {clamp, Dice, hit, make, Osc, ring, type Sound, silence} from '../kit/dsp.ts'
import {ceramic} from '../kit/materials/ceramic.ts'
import {glass} from '../kit/materials/glass.ts'
import {crackle, type Material, mix, near, wide} from '../kit/materials/material.ts'
import {plastic} from '../kit/materials/plastic.ts'
import {type Solid, slab, spot} from '../kit/materials/solid.ts'
import {stone} from '../kit/materials/stone.ts'
import {wood} from '../kit/materials/wood.ts'
import {blow, bubble, type Mode, puff, resonate, scatter, weight} from '../kit/models.ts'
import {film, fizz, pores, stroke} from '../kit/rubbing.ts'

/**
 * A recipe for one span. `spanOf` hands it freshly seeded dice and the length set in ROOM_SPRITE.
 * The order of its draws matters: one more draw early on changes those that follow.
 */
type Make = (dice: Dice, seconds: number) => Sound

/** Thin metal: its tones don't form a chord, and fade slowly. */
const metal = (hz: number, t60: number): Mode[] =>
  [1, 2.76, 5.4, 8.93, 13.34, 18.6].map((up, i) => [hz * up, 1 / (1 + 0.3 * i), t60 / up ** 0.45])

/** Hollow metal: its lowest tone is faint. */
const tube = (hz: number, t60: number) =>
  metal(hz, t60).map(([hz, level, t60], i): Mode => [hz, i ? level : 0.4, t60])

const toss =
  (low: number): Make =>
  (dice, seconds) =>
    whoosh(dice, seconds, low, low * 2.6, 1.8)

/** Single drops. */
const drops = (dice: Dice, seconds: number, rate: (t: number) => number) =>
  scatter(dice, seconds, rate, () =>
    bubble(dice.tone(500, 1900), dice.between(0.02, 0.06), dice.between(0.3, 0.9)).times(
      0.2 + dice.next() ** 2,
    ),
  )

/** Plaster gives way, and keeps trickling. The last bits come at another time in each take. */
const crumble: Make = (dice, seconds) =>
  mix(
    seconds,
    [stone.crack(dice.next() * 90), 0],
    [
      crackle(dice, 0.95, t => 2600 * ring(t, 1.3), {
        touch: [0.07, 0.4],
        hz: [500, 7500],
        t60: [0.002, 0.01],
        body: [220, 600],
      }),
      -3,
      0.03,
    ],
    [stone.debris(dice.next() * 90), dice.between(-9, -4), dice.between(0.2, 0.4)],
    [stone.debris(dice.next() * 90), dice.between(-12, -7), dice.between(0.5, 0.75)],
  )

/**
 * `tile` feeds this to `slab` with a new Dice(4) each time, so every tile is the same plate; the
 * spot and the blow come from the take's own dice.
 */
const GLAZE: Solid = {hz: 1650, swings: 90, longest: 0.09, tilt: 0.1}

/** A tile cracks: its glaze clicks and crazes, the mortar behind it knocks, and grit runs down the wall. */
const tile: Make = (dice, seconds) =>
  mix(
    seconds,
    [resonate(blow(dice.tone(0.07, 0.12)), 0.2, ...slab(GLAZE, new Dice(4), spot(dice), 20)), 0],
    [snap(dice, dice.between(9, 22), 7, 3300), -7, 0.002],
    [resonate(blow(0.5), 0.12, [395, 1, 0.05], [640, 0.9, 0.045], [1010, 0.6, 0.03]), -3],
    [
      crackle(dice, seconds, t => 2100 * hit(t - 0.04, 0.03, seconds), {
        touch: [0.06, 0.2],
        hz: [1400, 8000],
        t60: [0.002, 0.007],
        body: [600, 1300],
      }),
      -7,
    ],
  )

/** The sounds that don't come from a material alone. */
type OwnName = Extract<SpanName, `${'fx' | 'toy'}/${string}`>

/**
 * The type makes an entry optional for a material's sounds but compulsory for names that start
 * with `fx/` or `toy/`, since MATERIALS has nothing for those groups. An entry here wins over the
 * material in `spanOf`.
 */
const SOUNDS: Partial<Record<SpanName, Make>> & Record<OwnName, Make> = {
  'fx/crumble-b': crumble,
  'fx/crumble-c': crumble,
  'fx/crumble-d': crumble,
  // no tube is quite round, so each of its tones is a pair
  'fx/pole-b': (dice, seconds) =>
    mix(
      seconds,
      [resonate(blow(0.06), seconds, ...tube(265, 0.42), ...tube(269.5, 0.36)), 0],
      [puff(dice, 5000, 0.015), -14],
    ),
  'fx/plate-a': (dice, seconds) =>
    mix(
      seconds,
      [ceramic.smash().part(0, seconds) as Sound, 0],
      [ceramic.crack(2), -4],
      [puff(dice, 1400, 0.04), -5],
    ),
  'fx/pot-a': (dice, seconds) =>
    mix(
      seconds,
      [ceramic.bigCrack().low(3800), 0],
      [stone.hit(1), -3],
      [
        crackle(dice, 0.4, t => 3200 * ring(t, 0.5), {
          touch: [0.3, 1.2],
          hz: [250, 1100],
          t60: [0.003, 0.01],
          body: [140, 420],
        }),
        -5,
        0.05,
      ],
    ),
  // the hands of a clock race, and its ratchet clicks along
  'fx/spin-a'(dice, seconds) {
    const out = silence(seconds)
    // The gap between clicks grows by 5.5 % each time, from 16 ms to 16.9, 17.8 and so on, so the
    // hands slow down. A click lasts 0.03 s, and the loop stops that long before the end so that
    // the last one fits.
    for (let t = 0, gap = 0.016; t < seconds - 0.03; t += gap, gap *= 1.055)
      out.add(
        resonate(blow(0.12), 0.03, [2350 * dice.between(0.97, 1.03), 1, 0.014], [4100, 0.5, 0.007]),
        t,
        ring(t, 1.6),
      )
    return out
  },
  // the spring of a seat that was sat on for years
  'fx/boing-b'(dice, seconds) {
    // Each tone has an oscillator to itself: `sine` is told only the pitch of the moment, so the
    // phase has to live in the object, and two tones on one would disturb each other.
    const [low, high] = [new Osc(), new Osc()]
    // Swings the pitch 15 times a second by up to 32 %, less and less, on top of a steady rise. At
    // 0.1 s the swing passes zero and the rise has reached 1.05, so the low tone is at 247 Hz.
    const bend = (t: number) => 1 + 0.32 * Math.sin(2 * Math.PI * 15 * t) * ring(t, 0.5) + 0.5 * t
    return make(
      seconds,
      t =>
        (low.sine(235 * bend(t)) + 0.5 * high.sine(611 * bend(t * 1.01))) *
        ring(t, 0.5) *
        clamp(t / 0.002, 0, 1),
    )
      .plus(resonate(blow(0.2), seconds, ...metal(690, 0.22)), 0.8)
      .plus(puff(dice, 900, 0.02), 0.2)
  },
  'fx/water-b'(dice, seconds) {
    const spill = (t: number) => clamp(t / 0.01, 0, 1) * ring(t, 0.9)
    return film(dice, seconds, spill)
      .plus(
        drops(dice, seconds, t => 120 * ring(t, 1.3)),
        0.5,
      )
      .plus(
        pores(dice, seconds, t => 0.8 * ring(t, 1.1)),
        1.4,
      )
  },
  'fx/fruit-a': (dice, seconds) =>
    mix(
      seconds,
      [puff(dice, 760, 0.055), 0],
      [weight(240, 0.001, 0.08), -4],
      [puff(dice, 930, 0.035), -5, 0.13],
      [weight(280, 0.001, 0.06), -9, 0.13],
    ),
  'fx/static-a'(dice, seconds) {
    // Holds the loudness from one call to the next. Each call has a chance of 0.0016 to draw a new
    // one, so a level lasts 625 calls on average, and the crackle depends on the calls coming in
    // order of time.
    let gate = 1
    return dice
      .noise(seconds, t => {
        if (dice.next() < 0.0016) gate = dice.between(0.35, 1)
        return gate * clamp((seconds - t) / 0.12, 0, 1)
      })
      .band(3300, 0.5)
  },
  // the picture shrinks to a point, and is gone
  'fx/tvoff-a'(dice, seconds) {
    const tone = new Osc()
    return mix(
      seconds,
      [puff(dice, 1500, 0.03), 0],
      [
        make(
          seconds,
          t => tone.sine(180 + 3400 * ring(t, 0.9)) * ring(t, 0.8) * clamp(t / 0.004, 0, 1),
        ),
        -6,
      ],
      [dice.noise(0.5, t => ring(t, 0.5)).band(4200, 0.7), -9],
    )
  },
  'fx/buzz-b'(dice, seconds) {
    const hum = new Osc()
    let on = 1
    return make(seconds, t => {
      // A draw comes about once in 909 calls, and 40 % of the draws pick the dropout. A draw may
      // pick the state that already holds, which just makes it last longer.
      if (dice.next() < 0.0011) on = dice.next() < 0.4 ? 0.1 : 1
      return hum.pulse(100, 0.14) * on * clamp((seconds - t) / 0.08, 0, 1)
    })
      .high(500)
      .low(5200)
  },
  'fx/bulb-a': (dice, seconds) =>
    mix(
      seconds,
      [snap(dice, 6, 5, 2100), 0],
      [puff(dice, 1700, 0.05), -1],
      [glass.debris(1).high(1500), -5, 0.02],
      [glass.debris(2).high(1500), -8, 0.19],
      [glass.debris(3).high(1500), -11, 0.44],
    ),
  'fx/lift-b': (dice, seconds) =>
    mix(seconds, [wood.crack(3).low(1900), -4], [whoosh(dice, seconds, 260, 1100), 0]),
  'fx/land-a': (dice, seconds) =>
    mix(
      seconds,
      [weight(82, 0.001, 0.2), 0],
      [puff(dice, 520, 0.06), -1],
      [wood.hit(1).low(1600), 1],
      [wood.debris(2), -12, 0.12],
    ),
  'fx/sweep-a': (dice, seconds) => whoosh(dice, seconds, 700, 3000),
  'fx/toss-a-1': toss(620),
  'fx/toss-a-2': toss(820),
  'fx/toss-a-3': toss(540),
  'fx/egg-a'(dice, seconds) {
    const slime = (t: number) => clamp(t / 0.004, 0, 1) * ring(t, 0.45)
    return mix(
      seconds,
      [snap(dice, 9, 7, 2500), -3],
      [film(dice, 0.5, slime), 0, 0.006],
      [hollow(dice, {hz: 300, opens: 0.03, rise: 0.8, t60: 0.1}), -5, 0.01],
      [drops(dice, 0.5, t => 26 * ring(t, 0.9)), -12, 0.16],
    )
  },
  'fx/slap-a': (dice, seconds) =>
    mix(
      seconds,
      [puff(dice, 1350, 0.035), 0],
      [puff(dice, 620, 0.07), -2],
      [weight(165, 0.001, 0.07), -4],
      [plastic.hit(2).low(1500), -9, 0.15],
    ),
  'toy/clang': (_, seconds) =>
    resonate(blow(0.16), seconds, ...metal(410, 1.1), ...metal(517, 0.8)).low(9000),
  'toy/ding': (_, seconds) =>
    resonate(
      blow(0.08),
      seconds,
      // a small bell: no tone stands out, and each is a pair that is slightly out of tune
      ...[1, 2.02, 2.43, 3.04, 4.15, 5.38].flatMap((up, i): Mode[] => [
        [988 * up, 0.6 + 0.3 * i, 2 / up ** 0.42],
        [991 * up, 0.4 + 0.2 * i, 1.8 / up ** 0.42],
      ]),
    ),
  'toy/fdoor': (dice, seconds) =>
    mix(
      seconds,
      [puff(dice, 300, 0.09), -2],
      [resonate(blow(0.8), 0.2, [540, 1, 0.1], [830, 0.8, 0.07], [1270, 0.5, 0.04]), 0],
      [weight(95, 0.002, 0.14), -3],
      [glass.debris(2), -10, 0.05],
      [glass.debris(3), -13, 0.2],
    ),
  'toy/whoosh'(dice, seconds) {
    const motor = new Osc()
    // Runs up in 0.14 s and down over the last 0.35 s. Loudness and pitch both follow it, so the
    // motor climbs from 90 to 330 Hz and the air from 900 to 1800, and both sink again at the end.
    // A span shorter than 0.49 s would never reach full speed.
    const on = (t: number) => clamp(t / 0.14, 0, 1) * clamp((seconds - t) / 0.35, 0, 1)
    return dice
      .noise(seconds, on)
      .band(t => 900 + 900 * on(t), 0.8)
      .plus(make(seconds, t => motor.saw(90 + 240 * on(t)) * on(t)).low(1900), 0.09)
  },
  'toy/spray': (dice, seconds) =>
    dice
      .noise(seconds, t => clamp(t / 0.03, 0, 1) * clamp((seconds - t) / 0.25, 0, 1))
      .band(3600, 0.7)
      .plus(
        drops(dice, seconds, () => 110),
        0.25,
      ),
  // a rubber duck: its reed sounds as the air goes out, and again as it comes back in
  'toy/quack'(dice, seconds) {
    // Two half waves: a loud one up to 0.17 s and one of 0.35 from there to 0.36 s. With 190 Hz of
    // bend in `reed`, they peak at 660 and about 537 Hz. After 0.36 s the sine is negative, which
    // `reed` turns into silence, but from 0.55 s it would be positive again, so a longer span
    // would bring a third quack.
    const squeeze = (t: number) =>
      t < 0.17
        ? Math.sin((Math.PI * t) / 0.17) ** 0.5
        : 0.35 * Math.sin((Math.PI * (t - 0.17)) / 0.19)
    const reed = flutter(
      dice,
      seconds,
      t => 470 + 190 * squeeze(t),
      t => Math.max(0, squeeze(t)),
    )
    return resonate(reed, seconds, [1150, 1, 0.006], [2300, 0.8, 0.004], [3400, 0.4, 0.003])
  },
  'toy/leak': (dice, seconds) =>
    drops(dice, seconds, t => 46 * clamp((seconds - t) / 0.5, 0, 1)).plus(
      film(dice, seconds, t => 0.35 * clamp((seconds - t) / 0.6, 0, 1)),
      0.5,
    ),
  'toy/squirt'(dice, seconds) {
    const press = (t: number) => clamp(t / 0.01, 0, 1) * clamp((seconds - t) / 0.2, 0, 1)
    // The pitch climbs 160 Hz a second, so it is at 200 Hz after half a second. Flutter, fizz and
    // film share `press`, and therefore start and stop together.
    return flutter(dice, seconds, t => 120 + 160 * t, press)
      .low(2600)
      .plus(fizz(dice, seconds, press), 1.6)
      .plus(film(dice, seconds, press), 0.4)
  },
  'toy/drawer'(dice, seconds) {
    // The pull would last 0.42 s, but the rails are heard for only 0.3 s of it: the noise stops in
    // mid-movement just where the wood hit comes in, as the drawer meets its end.
    const pull = stroke(dice, 0.42, 0.3)
    const rails = dice.noise(0.3, pull).band(t => 500 + 900 * pull(t), 1.2)
    return mix(seconds, [rails, -7], [wood.hit(2), 0, 0.3])
  },
  'toy/tile-a': tile,
  'toy/tile-b': tile,
  'toy/tile-c': (dice, seconds) =>
    mix(
      seconds,
      [tile(dice, seconds), 0],
      [tile(dice, seconds), -2, 0.07],
      [tile(dice, 0.5), -6, 0.2],
    ),
  'toy/pop': (dice, seconds) =>
    mix(
      seconds,
      [snap(dice, 3, 4, 2400), 0],
      [puff(dice, 950, 0.05), 0],
      [hollow(dice, {hz: 330, opens: 0.012, rise: 1, t60: 0.09}), -5],
    ),
}

const MATERIALS: Record<string, Material> = {glass, wood, stone, plastic, ceramic}

/** For each kind of sound: its loudness, and how long it may take to fade. */
const LEVELS: Record<string, [level: number, fade: Range]> = {
  hit: [-20, [10, 450]],
  crack: [-21, [30, 500]],
  'crack-big': [-20, [100, 800]],
  smash: [-16, [200, 1300]],
  debris: [-27, [20, 300]],
}

/**
 * Turns a name such as `glass/crack-2` into an effect. A recipe in SOUNDS comes first; otherwise
 * the group picks the material, and the rest of the name the kind and the take. The seed matters
 * only for recipes, as materials get just the take number.
 */
function spanOf(name: SpanName, seed: number): Effect {
  const [group, sound] = name.split('/') as [string, string]
  const seconds = ROOM_SPRITE[name][1]
  const own = SOUNDS[name]
  if (own)
    return {
      make: () => wide(own(new Dice(seed), seconds)),
      level: -20,
      fade: [5, 1500],
      centre: [150, 9000],
      attack: 700,
    }
  const material = MATERIALS[group]
  // Thrown while the module loads, since `effects` calls `spanOf` for every name at once.
  if (!material) throw Error(`SOUNDS lacks ${name}`)
  // Reads one digit: `hit-3` is take 3, and a name without a number is take 1. `crack-big`
  // therefore keeps its ending as part of the kind.
  const take = Number(/-(\d)$/.exec(sound)?.[1] ?? 1)
  const kind = sound.replace(/-\d$/, '')
  const make = {
    hit: () => material.hit(take),
    crack: () => near(material.crack(take)),
    'crack-big': () => near(material.bigCrack()),
    smash: () => near(material.smash()),
    debris: () => near(material.debris(take)),
  }[kind]!
  // An unknown kind fails here, at load, as there is no entry to take apart. Keep the kinds in
  // LEVELS and in `make` the same.
  const [level, fade] = LEVELS[kind]!
  return {make: () => wide(make()), level, fade, centre: [200, 12000], attack: 120}
}

export const effects: Effects = {
  'sfx/room/room.ogg': {
    spans: (Object.keys(ROOM_SPRITE) as SpanName[]).map((name, i) => {
      const [start, seconds] = ROOM_SPRITE[name]
      // The seed is the place in ROOM_SPRITE plus 100, so a name inserted in the middle gives the
      // recipes after it other dice.
      return {name, start, seconds, effect: spanOf(name, 100 + i)}
    }),
  },
}
