import {useRef} from 'react'
import {useLater} from '../../platform/useLater.ts'
import {hapticImpact, hapticNotice, hapticSelect} from '../../services/haptics.ts'
import {recordSecret} from '../../services/secrets.ts'
import {useSfxBank, useSfxShot} from '../../services/useSfx.ts'
import {useCues} from '../toy/Cues.ts'
import {TOY_FILES} from '../toy/toyFiles.ts'
import type {CutRound} from './CutRound.ts'

/** Plays the sounds and vibrations of a round, and records which surprises have been seen. */
export function useCutFeel({cues, mat}: CutRound) {
  const later = useLater()
  const cut = useSfxBank('assets/sfx/cut-1.wav', 'assets/sfx/cut-2.wav', 'assets/sfx/cut-3.wav')
  const burst = useSfxShot('assets/sfx/burst.wav')
  const boing = useSfxShot('assets/sfx/boing.wav')
  const grains = useSfxBank(
    TOY_FILES['sfx/cut/sand-1.wav'],
    TOY_FILES['sfx/cut/sand-2.wav'],
    TOY_FILES['sfx/cut/sand-3.wav'],
  )
  const crumbling = useRef(0)
  const sand = mat === 'sand'

  /** Sand goes on crumbling for a moment, unless there is another cut. */
  const crumble = () => {
    const own = ++crumbling.current
    hapticImpact('soft')
    later(95, () => own === crumbling.current && hapticImpact('light'))
    later(190, () => own === crumbling.current && hapticSelect())
  }

  useCues(cues, cue => {
    switch (cue.kind) {
      case 'cut':
        if (cue.quiet) return
        if (sand) {
          grains(0.6 + 0.4 * cue.strength)
          return crumble()
        }
        cut(0.55 + 0.45 * cue.strength)
        return hapticImpact(cue.strength > 0.45 ? 'medium' : 'light')
      case 'scar':
        ;(sand ? grains : cut)(0.4 + 0.25 * cue.strength)
        return hapticImpact(sand ? 'soft' : 'medium')
      case 'again': {
        const halved = cue.pieces.length > 1
        if (sand) grains(halved ? 0.3 + 0.35 * cue.strength : 0.2)
        else cut(halved ? 0.35 + 0.4 * cue.strength : 0.2 + 0.2 * cue.strength)
        return hapticImpact(sand ? 'soft' : 'light')
      }
      case 'sweep':
        ;(sand ? grains : burst)(1)
        return hapticNotice('success')
      case 'tier':
        return hapticNotice('success')
      case 'launch':
        if (cue.target.surprise)
          recordSecret(cue.target.surprise === 'melon' ? 'melon' : 'cutDiruvi')
        return
      case 'surprise':
        if (cue.target.surprise === 'melon') {
          cut(1)
          return hapticImpact('medium')
        }
        boing(1)
        hapticSelect()
        return later(110, () => hapticImpact('soft'))
    }
  })
}
