import {hapticImpact, hapticNotice} from '../../services/haptics.ts'
import {recordSecret} from '../../services/secrets.ts'
import {fireShot} from '../../services/sfx.ts'
import {useSfxSet} from '../../services/useSfx.ts'
import {useCues} from '../toy/Cues.ts'
import type {WoodfishRound} from './WoodfishRound.ts'

/**
 * Four takes, as the mallet never hits quite the same spot. They are played in turn, so that no knock cuts off the
 * three before it.
 */
const KNOCKS = [
  'assets/woodblock.wav',
  'assets/woodblock-2.wav',
  'assets/woodblock-3.wav',
  'assets/woodblock-4.wav',
]

/** Plays the sounds and haptics of a round, and records the golden fish once it is found. */
export function useWoodfishFeel({cues}: WoodfishRound) {
  const players = useSfxSet(KNOCKS)
  useCues(cues, cue => {
    if (cue.kind === 'knock') fireShot(players[cue.id % players.length]!)
    if (cue.kind === 'knock' && !cue.gold) hapticImpact('medium')
    else hapticNotice('success')
    if (cue.kind === 'knock' && cue.gold) recordSecret('goldFish')
  })
}
