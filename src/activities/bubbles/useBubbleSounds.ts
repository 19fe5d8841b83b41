import {useState} from 'react'
import {useSfxBank, useSfxShot, useSfxStroke} from '../../services/useSfx.ts'
import {TOY_FILES} from '../toy/toyFiles.ts'

type BubbleSound =
  'pop' | 'soap' | 'puffer' | 'burst' | 'rub' | 'squeak' | 'clean' | `inflate${0 | 1 | 2 | 3 | 4}`

export type PlayBubble = (name: BubbleSound, volume?: number) => void

/** All sounds of a round, by name. */
export function useBubbleSounds(): PlayBubble {
  const pop = useSfxBank('assets/sfx/pop-1.wav', 'assets/sfx/pop-2.wav', 'assets/sfx/pop-3.wav')
  const burst = useSfxShot('assets/sfx/burst.wav')
  const rub = useSfxStroke('assets/sfx/squish/water-rub.wav')
  const squeak = useSfxStroke('assets/sfx/tear/squeak.wav')
  const clean = useSfxShot('assets/sfx/tear/clean.wav')
  const soap = useSfxBank(
    TOY_FILES['sfx/bubbles/soap-1.wav'],
    TOY_FILES['sfx/bubbles/soap-2.wav'],
    TOY_FILES['sfx/bubbles/soap-3.wav'],
  )
  const puffer = useSfxBank(
    TOY_FILES['sfx/bubbles/puffer-1.wav'],
    TOY_FILES['sfx/bubbles/puffer-2.wav'],
    TOY_FILES['sfx/bubbles/puffer-3.wav'],
  )
  const inflate0 = useSfxShot(TOY_FILES['sfx/bubbles/inflate-1.wav'])
  const inflate1 = useSfxShot(TOY_FILES['sfx/bubbles/inflate-2.wav'])
  const inflate2 = useSfxShot(TOY_FILES['sfx/bubbles/inflate-3.wav'])
  const inflate3 = useSfxShot(TOY_FILES['sfx/bubbles/inflate-4.wav'])
  const inflate4 = useSfxShot(TOY_FILES['sfx/bubbles/inflate-5.wav'])
  const [play] = useState(() => {
    const sounds: Record<BubbleSound, (volume?: number) => void> = {
      pop,
      burst,
      soap,
      puffer,
      rub,
      squeak,
      clean,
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
