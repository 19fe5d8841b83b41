import type {Effect, Effects} from '../catalogue.ts'
import {Dice, type Sound} from '../kit/dsp.ts'
import {mix} from '../kit/materials/material.ts'
import {blow, type Mode, puff, resonate} from '../kit/models.ts'

export const effects: Effects = {
  'woodblock.wav': fish(1),
  'woodblock-2.wav': fish(2),
  'woodblock-3.wav': fish(3),
  'woodblock-4.wav': fish(4),
  'sfx/madness/beat.wav': {make: () => click(905), level: -21, fade: [15, 70], centre: [700, 2200]},
  'sfx/madness/beat-hi.wav': {
    make: () => click(1350),
    level: -19,
    fade: [15, 70],
    centre: [1100, 3200],
  },
}

/** A small woodblock that counts the beats of a workout: a single, short tone. */
function click(hz: number): Sound {
  const dice = new Dice(3)
  const block = resonate(
    blow(0.16),
    0.1,
    [hz, 1, 0.055],
    [hz * 1.48, 0.45, 0.035],
    [hz * 2.62, 0.5, 0.022],
    [hz * 4.1, 0.3, 0.012],
  )
  return mix(0.1, [block, 0], [puff(dice, 3200, 0.006), -9])
}

function fish(take: number): Effect {
  return {make: () => woodenFish(take), level: -21, fade: [35, 120], centre: [900, 2000]}
}

/**
 * A hollow wooden fish: the clear tone of the hollow, the shorter ones of its thick shell, and the mallet's own knock.
 * Each take hits the shell at another place, which brings out other tones.
 */
function woodenFish(take: number): Sound {
  const dice = new Dice(take)
  const met = (modes: Mode[]) =>
    modes.map(
      ([hz, level, t60], i): Mode => [hz, level * Math.cos((take - 1) * (i + 2) * 0.45), t60],
    )
  const up = [1, 0.985, 1.014, 0.993][take - 1]!
  const hole = resonate(
    blow([0.5, 0.65, 0.4, 0.55][take - 1]!),
    0.34,
    [642 * up, 1, 0.2],
    [651 * up, 0.35, 0.13],
    [1018 * up, [0.75, 1.1, 0.5, 1.35][take - 1]!, 0.15],
  )
  const shell = resonate(
    blow(0.12),
    0.12,
    ...met([
      [1390, 0.7, 0.075],
      [1865, 0.8, 0.055],
      [2440, 1, 0.045],
      [3130, 0.9, 0.032],
      [4220, 0.7, 0.022],
      [5900, 0.5, 0.014],
    ]),
  )
  return mix(0.34, [hole, 0], [shell, -2], [puff(dice, 2600, 0.012), -7])
}
