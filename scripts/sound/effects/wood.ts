import type {Effects} from '../catalogue.ts'
import {Dice, type Sound} from '../kit/dsp.ts'
import {mix} from '../kit/materials/material.ts'
import {blow, puff, resonate} from '../kit/models.ts'

export const effects: Effects = {
  'woodblock.wav': {make: woodenFish, level: -17, fade: [40, 120], centre: [900, 2000]},
}

/** Hollow: the clear tone of the hole, the shorter ones of its thick shell, and the mallet's own knock. */
function woodenFish(): Sound {
  const dice = new Dice(1)
  const hole = resonate(blow(0.5), 0.34, [642, 1, 0.2], [651, 0.35, 0.13], [1018, 0.75, 0.15])
  const shell = resonate(
    blow(0.12),
    0.12,
    [1390, 0.7, 0.075],
    [1865, 0.8, 0.055],
    [2440, 1, 0.045],
    [3130, 0.9, 0.032],
    [4220, 0.7, 0.022],
    [5900, 0.5, 0.014],
  )
  return mix(0.34, [hole, 0], [shell, -2], [puff(dice, 2600, 0.012), -7])
}
