import {useState} from 'react'
import {fireShot} from '../../../services/sfx.ts'
import {TOY_FILES} from '../../../services/toyFiles.ts'
import {useSfxBank, useSfxShot} from '../../../services/useSfx.ts'
import type {BubbleSound} from './BubbleRound.ts'

/** All sounds of a round, by name. */
export function useBubbleSounds() {
  const pop = useSfxBank('assets/sfx/pop-1.wav', 'assets/sfx/pop-2.wav', 'assets/sfx/pop-3.wav')
  const burst = useSfxShot('assets/sfx/burst.wav')
  // Not on the players of the pops: the sponge squeaks at its very first touch.
  const foam = useSfxBank(
    'assets/sfx/squish/water-rub.wav',
    'assets/sfx/tear/squeak.wav',
    'assets/sfx/tear/clean.wav',
  )
  const soap = useSfxBank(
    TOY_FILES['bubbles/soap-1.wav'],
    TOY_FILES['bubbles/soap-2.wav'],
    TOY_FILES['bubbles/soap-3.wav'],
  )
  const puffer = useSfxBank(
    TOY_FILES['bubbles/puffer-1.wav'],
    TOY_FILES['bubbles/puffer-2.wav'],
    TOY_FILES['bubbles/puffer-3.wav'],
  )
  const inflate0 = useSfxShot(TOY_FILES['bubbles/inflate-1.wav'])
  const inflate1 = useSfxShot(TOY_FILES['bubbles/inflate-2.wav'])
  const inflate2 = useSfxShot(TOY_FILES['bubbles/inflate-3.wav'])
  const inflate3 = useSfxShot(TOY_FILES['bubbles/inflate-4.wav'])
  const inflate4 = useSfxShot(TOY_FILES['bubbles/inflate-5.wav'])
  const [rub, squeak, clean] = foam.players
  const [play] = useState(() => {
    const sounds: Record<BubbleSound, (volume?: number) => void> = {
      pop,
      burst,
      soap,
      puffer,
      rub: volume => fireShot(rub, volume),
      squeak: volume => fireShot(squeak, volume),
      clean: volume => fireShot(clean, volume),
      inflate0,
      inflate1,
      inflate2,
      inflate3,
      inflate4,
    }
    return (name: BubbleSound, volume?: number) => sounds[name](volume)
  })
  return play
}
