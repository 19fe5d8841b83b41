import {useState} from 'react'
import {clamp} from '../../../services/numbers.ts'
import {fireSpan, markSpriteSource, spanBusy, takeOf} from '../../../services/sfx.ts'
import {useSfxPlayers} from '../../../services/useSfx.ts'
import {TOY_SPRITE, TOY_SPRITE_SRC, type ToySound} from '../toySounds.ts'

markSpriteSource(TOY_SPRITE_SRC)

const TOY_SKIP_STEPS = 8

/** Each skip sounds higher than the one before, up to the eighth. */
export const skipClip = (n: number) =>
  `skip${clamp(n, 1, TOY_SKIP_STEPS)}` as `skip${1 | 2 | 3 | 4 | 5 | 6 | 7 | 8}`

/** Returns a function that plays a sound on the next free one of three players. */
export function useToySound() {
  const players = useSfxPlayers(TOY_SPRITE_SRC, 3)
  const [play] = useState(() => {
    let last = 0
    return (name: ToySound, volume = 1) => {
      const turns = [1, 2, 3].map(by => (last + by) % 3)
      last = turns.find(turn => !spanBusy(players[turn]!)) ?? turns[0]!
      const [start, length] = takeOf(TOY_SPRITE, name, last)
      fireSpan(players[last]!, start, length, volume, TOY_SPRITE_SRC)
    }
  })
  return play
}
