import {hapticImpact, hapticNotice, hapticSelect} from '../../../services/haptics.ts'
import {useCues} from '../../toy/Cues.ts'
import type {DanceRound} from './DanceRound.ts'

/** Plays the vibrations of a dance. */
export const useDanceFeel = (round: DanceRound) =>
  useCues(round.cues, cue => {
    if (cue === 'start') hapticImpact('medium')
    else if (cue === 'end') hapticNotice('success')
    else hapticSelect()
  })
