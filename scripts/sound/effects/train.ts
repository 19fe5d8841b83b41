/**
 * Inside a calm train: it rolls, hums and breathes, and every rail ends with a soft "ta-tam". The ride loops without a
 * seam, so it can start and stop anywhere.
 */
import type {Effects} from '../catalogue.ts'
import {clamp, Dice, lerp, type Sound, silence} from '../kit/dsp.ts'
import {blow, lap, type Mode, resonate} from '../kit/models.ts'

/** When the loop begins and ends in the file, and how long the file is, in seconds. */
const LAP = {from: 14.364, to: 72.92, file: 73.5}
const SECONDS = LAP.to - LAP.from

/** Rails of 25 m, at 78 km an hour. */
const RAILS = 51
const RAIL = SECONDS / RAILS

/** The tones of the coach's floor, from those felt in the chest to those that a phone can play. */
const FLOOR: Mode[] = [
  [74, 0.5, 0.2],
  [121, 0.4, 0.15],
  [196, 0.35, 0.12],
  [318, 0.8, 0.1],
  [472, 1.9, 0.085],
  [705, 2.6, 0.07],
  [1130, 1.9, 0.05],
  [1690, 0.8, 0.035],
]

/** A value that wanders between 0 and 1. It turns about `turns` times in a lap, and ends it where it began. */
function sway(dice: Dice, turns: number) {
  const waves = Array.from({length: 5}, () => ({
    turns: Math.round(turns * dice.between(0.5, 1.6)),
    at: dice.next(),
  }))
  return (t: number) => {
    const sum = waves.reduce(
      (all, {turns, at}) => all + Math.sin(6.2832 * (at + (turns * t) / SECONDS)),
      0,
    )
    return clamp(0.5 + sum / 6, 0, 1)
  }
}

/** Noise that loops without a seam, as loud as `force` says. */
const hush = (dice: Dice, force: (t: number) => number, tune: (x: Sound) => Sound) =>
  lap(dice.noise(SECONDS, force), tune)

/** Axles cross the joints of the rails: two below us, two at the other end of the coach, and one of the next coach. */
function joints(dice: Dice): Sound {
  const out = silence(SECONDS)
  for (let rail = 0; rail < RAILS; rail++) {
    const gap = dice.between(0.6, 1)
    for (const [after, level, soft] of [
      [0, 1, 1.3],
      [0.115, 0.8, 1.5],
      [0.69, 0.36, 2.4],
      [0.805, 0.3, 2.7],
      [0.93, 0.16, 4],
    ]) {
      const tune = dice.between(0.95, 1.05)
      const modes = FLOOR.map(([hz, strength, t60]): Mode => [hz * tune, strength, t60])
      const force = level * gap * dice.between(0.85, 1.1)
      out.add(resonate(blow(soft, force), 0.35, ...modes), rail * RAIL + after, 1, true)
    }
  }
  return out
}

/** Two wooden panels rub together: they stick and slip, stick and slip. */
function creak(dice: Dice): Sound {
  const seconds = dice.between(0.25, 0.6)
  const ticks = silence(seconds + 0.1)
  const [slow, quick] = [dice.between(0.02, 0.035), dice.between(0.009, 0.014)]
  for (let t = 0; t < seconds; t += lerp(slow, quick, t / seconds) * dice.between(0.85, 1.15))
    ticks.add(blow(0.5, Math.sin((Math.PI * t) / seconds) * dice.between(0.6, 1)), t)
  const hz = dice.tone(330, 520)
  return resonate(
    ticks,
    seconds + 0.2,
    [hz, 1, 0.04],
    [hz * 2.3, 0.6, 0.025],
    [hz * 3.9, 0.25, 0.015],
  )
}

function ride(): Sound {
  const dice = new Dice(39)
  const [speed, ground, wind, song] = [sway(dice, 9), sway(dice, 23), sway(dice, 6), sway(dice, 14)]
  const rumble = hush(
    dice,
    t => 0.75 + 0.5 * speed(t),
    x => x.low(150).low(150).high(38),
  )
  const roll = hush(
    dice,
    t => 0.7 + 0.45 * ground(t),
    x => x.band(620, 0.5).low(1500),
  )
  const air = hush(
    dice,
    t => 0.8 + 0.4 * wind(t),
    x => x.high(350).low(1500).low(3200),
  )
  const rails = hush(
    dice,
    t => 0.3 + song(t) ** 2,
    x => x.band(655, 9),
  )
  const out = rumble
    .times(2.1)
    .plus(roll, 1.1)
    .plus(air, 0.45)
    .plus(rails, 0.9)
    .plus(joints(dice), 0.48)
  for (let i = 0; i < 7; i++)
    out.add(creak(dice), (i + dice.next() * 0.8) * (SECONDS / 7), 0.05, true)
  return out
}

export const effects: Effects = {
  'sfx/train-window.ogg': {make: ride, level: -18, centre: [80, 700], loop: true, within: LAP},
}
