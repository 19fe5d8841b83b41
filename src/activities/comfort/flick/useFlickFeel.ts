import {useRef} from 'react'
import {time} from '../../../platform/time.ts'
import {hapticImpact, hapticNotice, hapticSelect} from '../../../services/haptics.ts'
import {type Cues, useCues} from '../../toy/Cues.ts'
import {useToySound} from '../toys/useToySound.ts'
import type {FlickEvent} from './FlickEngine.ts'

/** The least time between two pulses, in ms: a rack that bursts apart feels like one blow, not like twenty. */
const CLACK_MS = 60

/** Plays the sounds and vibrations of the board. */
export function useFlickFeel({cues}: {cues: Cues<FlickEvent>}) {
  const play = useToySound()
  const clacked = useRef(0)
  useCues(cues, cue => {
    switch (cue.kind) {
      case 'aim':
        return hapticSelect()
      case 'shoot':
        play('flick', 0.55 + 0.45 * cue.power)
        return hapticImpact(cue.power > 0.6 ? 'heavy' : 'medium')
      case 'wall':
        return play('wall', 0.3 + 0.7 * cue.strength)
      case 'clack': {
        play('clack', 0.25 + 0.75 * cue.strength)
        const now = time.now()
        if (cue.strength <= 0.3 || now - clacked.current <= CLACK_MS) return
        clacked.current = now
        return hapticImpact('light')
      }
      case 'pocket':
        play('pocket', cue.striker ? 0.6 : 1)
        return hapticImpact(cue.striker ? 'light' : 'medium')
      case 'combo':
        return hapticImpact('heavy')
      case 'clear':
        return hapticNotice('success')
    }
  })
}
