import {type Later, useLater} from '../../platform/useLater.ts'
import {hapticImpact, hapticSelect} from '../../services/haptics.ts'
import {recordSecret} from '../../services/secrets.ts'
import {trackStat} from '../../services/usageStats.ts'
import {useCues} from '../toy/Cues.ts'
import {hapticTrain, type StrikeEvent} from './hapticTrains.ts'
import {type Blow, BURST, HEAVY} from './Slab.ts'
import type {SmashRound} from './SmashRound.ts'
import type {SmashMaterial} from './smashMaterials.ts'
import type {SmashSounds} from './useSmashSounds.ts'

/** Plays the slab's sounds and haptics, and counts rooms and secrets. */
export function useSmashFeel(round: SmashRound, sounds: SmashSounds) {
  const later = useLater()
  useCues(round.cues, cue => {
    switch (cue.kind) {
      case 'begin':
        hapticImpact('medium')
        return
      case 'tick':
        if (cue.full) hapticImpact('light')
        else hapticSelect()
        return
      case 'blow':
        hearBlow(cue.blow, sounds)
        feelBlow(cue.blow, round.now.slab.material, later)
        return
      case 'land':
        sounds.debris(cue.volume)
        return
      case 'fortune':
        recordSecret('fortune')
        hapticSelect()
        return
      case 'enter':
        trackStat(`room.${cue.scene}`)
    }
  })
}

function hearBlow({power, stage, rose}: Blow, {hit, crack, big, smash}: SmashSounds) {
  hit(0.5 + 0.5 * power)
  if (stage === BURST) smash(1)
  else if (rose) stage >= 2 ? big(0.9) : crack(0.95)
  else if (power > HEAVY && stage > 0) crack(0.3 + 0.35 * power)
}

function feelBlow({power, stage, rose}: Blow, material: SmashMaterial, later: Later) {
  const play = (event: StrikeEvent, strength?: number) => {
    for (const {style, at} of hapticTrain(material, event, strength))
      if (at) later(at, () => hapticImpact(style))
      else hapticImpact(style)
  }
  if (stage === BURST) play('shatter')
  else if (rose) play('stage', 0.75 * power + 0.4)
  else play('hit', 0.75 * power)
}
