import {hapticImpact, hapticNotice, hapticSelect} from '../../../services/haptics.ts'
import {type Cues, useCues} from '../../toy/Cues.ts'
import {skipClip, useToySound} from '../toys/useToySound.ts'
import type {SkipEvent} from './SkipEngine.ts'

/** Plays the sounds and vibrations of a throw. */
export function useSkipFeel({cues}: {cues: Cues<SkipEvent>}) {
  const play = useToySound()
  useCues(cues, cue => {
    switch (cue.kind) {
      case 'grab':
        return hapticSelect()
      case 'whoosh':
        play('whoosh', 0.6 + 0.4 * cue.strength)
        return hapticImpact('light')
      case 'skip':
        play(skipClip(cue.n), 0.45 + 0.55 * cue.strength)
        return hapticImpact('light')
      case 'sink':
        play('sink')
        return hapticImpact('medium')
      case 'done':
        return hapticNotice('success')
    }
  })
}
