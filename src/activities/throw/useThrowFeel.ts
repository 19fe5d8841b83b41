import {hapticImpact, hapticNotice, hapticSelect} from '../../services/haptics.ts'
import {useSfxBank} from '../../services/useSfx.ts'
import {useCues} from '../toy/Cues.ts'
import type {ThrowRound} from './ThrowRound.ts'

/** Plays the sounds and vibrations of a round. */
export function useThrowFeel({cues}: ThrowRound) {
  const toss = useSfxBank('assets/sfx/toss-1.wav', 'assets/sfx/toss-2.wav', 'assets/sfx/toss-3.wav')
  useCues(cues, cue => {
    switch (cue.kind) {
      case 'grab':
      case 'grip':
        hapticSelect()
        return
      case 'crumple':
        hapticImpact('light')
        return
      case 'drop':
        toss(0.62 + 0.38 * cue.speed)
        hapticImpact('medium')
        return
      case 'fling':
        toss(0.85)
        hapticImpact('medium')
        return
      case 'hit':
      case 'burp':
        hapticNotice('warning')
        return
      case 'end':
        hapticNotice('success')
    }
  })
}
