import {type Later, useLater} from '../../platform/useLater.ts'
import {hapticImpact, hapticNotice, hapticSelect} from '../../services/haptics.ts'
import {recordSecret} from '../../services/secrets.ts'
import {trackStat} from '../../services/usageStats.ts'
import {useCues} from '../toy/Cues.ts'
import type {BubbleRound} from './BubbleRound.ts'
import type {BubbleCue} from './bubbleCues.ts'
import type {BubbleMat} from './makeBubble.ts'
import {type PlayBubble, useBubbleSounds} from './useBubbleSounds.ts'

/** Plays the sounds and vibrations of a round, and records what was found and counted in it. */
export function useBubbleFeel({cues, material}: BubbleRound) {
  const play = useBubbleSounds()
  const later = useLater()
  useCues(cues, cue => {
    feelBubble(cue, material, play, later)
    remember(cue)
  })
}

type Pop = Extract<BubbleCue, {kind: 'pop'}>

const POPS = {
  candy({power, boost}: Pop, play: PlayBubble) {
    if (boost === 1) return burst(play, 'pop')
    play('pop', 0.62 + 0.38 * power)
    hapticImpact(power > 0.6 ? 'medium' : 'light')
  },
  soap({power, boost}: Pop, play: PlayBubble) {
    if (boost === 1) return burst(play, 'soap')
    play('soap', 0.75 + 0.25 * power)
    hapticSelect()
  },
  /** Keeps vibrating for a moment, because the puffer kicks as it swims away. */
  puffer({power}: Pop, play: PlayBubble, later: Later) {
    play('puffer', 0.7 + 0.3 * power)
    hapticImpact(power === 1 ? 'heavy' : 'medium')
    later(130, () => hapticImpact('light'))
    later(280, () => hapticImpact('soft'))
    later(450, hapticSelect)
  },
}

function burst(play: PlayBubble, pop: 'pop' | 'soap') {
  play('burst', 0.85)
  play(pop, 1)
  hapticImpact('heavy')
}

export function feelBubble(cue: BubbleCue, mat: BubbleMat, play: PlayBubble, later: Later) {
  switch (cue.kind) {
    case 'pop':
      POPS[mat](cue, play, later)
      return
    case 'strain':
      if (cue.tick % 2) return
      play(`inflate${Math.min(4, cue.tick / 2) as 0 | 1 | 2 | 3 | 4}`)
      hapticSelect()
      return
    case 'greet':
      hapticSelect()
      return
    case 'boss':
      hapticImpact('heavy')
      return
    case 'jab': {
      const part = cue.landed / cue.needed
      play('pop', 0.6 + 0.4 * part)
      hapticImpact(part > 0.65 ? 'heavy' : part > 0.35 ? 'medium' : 'light')
      return
    }
    case 'beaten':
      play('burst', 1)
      hapticNotice('success')
      later(90, () => hapticImpact('heavy'))
      return
    case 'wipe':
      if (cue.rub) play('rub', 0.5 + 0.15 * Math.random())
      if (cue.squeak) play('squeak', 0.25)
      if (cue.buzz) hapticSelect()
      if (!cue.clean) return
      play('clean', 0.9)
      hapticNotice('success')
      return
    case 'end':
      hapticNotice('success')
  }
}

function remember(cue: BubbleCue) {
  if (cue.kind === 'mascot') recordSecret('diruviBubble')
  if (cue.kind === 'splash') trackStat('wipe.start')
  if (cue.kind === 'wipe' && cue.clean) trackStat('wipe.clean')
}
