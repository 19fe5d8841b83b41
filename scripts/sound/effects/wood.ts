import type {Effects} from '../catalogue.ts'
import {Dice, type Sound} from '../kit/dsp.ts'
import {blow, puff, resonate} from '../kit/models.ts'

export const effects: Effects = {
  'woodblock.wav': {make: woodenFish, level: -17, fade: [40, 120], centre: [450, 900]},
}

/** Hollow: one clear tone of the hole, a few dull ones of the shell, a padded mallet. */
function woodenFish(): Sound {
  const shell = resonate(
    blow(0.9),
    0.34,
    [322, 0.35, 0.07],
    [640, 1, 0.22],
    [648, 0.3, 0.16],
    [966, 0.4, 0.1],
    [1555, 0.5, 0.06],
    [2496, 0.45, 0.035],
  )
  return shell.plus(puff(new Dice(1), 1900, 0.012), 0.5)
}
