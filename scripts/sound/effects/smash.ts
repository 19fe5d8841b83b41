/** The slabs of the smash round: how each material sounds under a hammer, from the first blow to the last splinter. */
import type {Effect, Effects, Range} from '../catalogue.ts'
import type {Sound} from '../kit/dsp.ts'
import {bubbleWrap} from '../kit/materials/bubbleWrap.ts'
import {ceramic} from '../kit/materials/ceramic.ts'
import {glass} from '../kit/materials/glass.ts'
import {ice} from '../kit/materials/ice.ts'
import {jelly} from '../kit/materials/jelly.ts'
import {type Material, near, wide} from '../kit/materials/material.ts'
import {plastic} from '../kit/materials/plastic.ts'
import {stone} from '../kit/materials/stone.ts'
import {wood} from '../kit/materials/wood.ts'

export const effects: Effects = {
  ...kit('glass', glass, [4000, 11000]),
  ...kit('ceramic', ceramic, [1100, 5000]),
  ...kit('ice', ice, [1100, 5000]),
  ...kit('stone', stone, [300, 2500]),
  ...kit('wood', wood, [300, 2500], [145, 265]),
  ...kit('plastic', plastic, [700, 3000]),
  ...kit('bubble', bubbleWrap, [1000, 4000]),
  ...kit('jelly', jelly, [500, 2000]),
}

/** Lists the sounds of a material. `centre` applies to all of them, `gone` only to its hits. */
function kit(id: string, material: Material, centre: Range, gone?: Range): Effects {
  const all: Effects = {}
  const add = (
    name: string,
    make: () => Sound,
    level: number,
    fade: Range,
    attack?: number,
    gone?: Range,
  ) => {
    const effect: Effect = {make: () => wide(make()), level, fade, gone, centre, attack}
    all[`sfx/smash/${id}/${name}.wav`] = effect
  }
  for (const take of [1, 2, 3]) {
    add(`hit-${take}`, () => material.hit(take), -20, [15, 400], 10, gone)
    add(`crack-${take}`, () => near(material.crack(take)), -21, [50, 350], 10)
    // The app plays these at half their level at most.
    add(`debris-${take}`, () => near(material.debris(take)), -21, [50, 300], 120)
  }
  add('crack-big', () => near(material.bigCrack()), -19, [200, 700], 10)
  add('smash', () => near(material.smash()), -17, [300, 1200], 30)
  return all
}
