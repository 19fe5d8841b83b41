import {useState} from 'react'
import {fireSpan, markSpriteSource, type SpriteSpan, spanBusy} from '../../../services/sfx.ts'
import {useSfxPlayers} from '../../../services/useSfx.ts'

const TOY_SPRITE_SRC = 'assets/sfx/comfort/toys.wav'
markSpriteSource(TOY_SPRITE_SRC)

const TOY_SPRITE = {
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
} satisfies Record<string, SpriteSpan>

type ToySound = keyof typeof TOY_SPRITE

const TOY_SKIP_STEPS = 8

/** Each skip sounds higher than the one before, up to the eighth. */
export const skipClip = (n: number) =>
  `skip${Math.min(TOY_SKIP_STEPS, Math.max(1, n))}` as `skip${1 | 2 | 3 | 4 | 5 | 6 | 7 | 8}`

/** Plays a sound on the next of three players that is free. */
export function useToySound() {
  const players = useSfxPlayers(TOY_SPRITE_SRC, 3)
  const [play] = useState(() => {
    let last = 0
    return (name: ToySound, volume = 1) => {
      const turns = [1, 2, 3].map(by => (last + by) % 3)
      last = turns.find(turn => !spanBusy(players[turn]!)) ?? turns[0]!
      const [start, length] = TOY_SPRITE[name]
      fireSpan(players[last]!, start, length, volume, TOY_SPRITE_SRC)
    }
  })
  return play
}
