/** The two toys, flicked discs and skipped stones, share one sound file. */
import type {SpriteSpan} from '../../services/sfx.ts'

export const TOY_SPRITE_SRC = 'assets/sfx/comfort/toys.wav'

export const TOY_SPRITE = {
  flick: [0.12, 0.076],
  clack: [0.316, 0.034],
  wall: [0.47, 0.064],
  pocket: [0.654, 0.241],
  whoosh: [1.015, 0.179],
  sink: [1.314, 0.328],
  skip1: [1.762, 0.068],
  skip2: [1.95, 0.067],
  skip3: [2.136, 0.067],
  skip4: [2.324, 0.068],
  skip5: [2.511, 0.067],
  skip6: [2.698, 0.068],
  skip7: [2.886, 0.067],
  skip8: [3.073, 0.067],
  // The wall is heard most often, so there are three takes of it.
  wall2: [3.26, 0.064],
  wall3: [3.444, 0.064],
} satisfies Record<string, SpriteSpan>

export type ToySound = keyof typeof TOY_SPRITE
