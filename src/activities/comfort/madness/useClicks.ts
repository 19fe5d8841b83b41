import {useEffect} from 'react'
import {phone} from '../../../platform/phone.ts'
import {cut, fireShot} from '../../../services/sfx.ts'
import {useSfxPlayer} from '../../../services/useSfx.ts'
import {useCues} from '../../toy/Cues.ts'
import type {Workout} from './Workout.ts'

/** Plays the clicks of the beat on time, however busy the app is. */
export function useClicks(workout: Workout) {
  const accent = useSfxPlayer('assets/sfx/madness/beat-hi.wav')
  const beat = useSfxPlayer('assets/sfx/madness/beat.wav')
  useCues(workout.cues, cue => {
    if (cue === 'hush') {
      cut(accent)
      cut(beat)
    } else fireShot(cue.click === 'accent' ? accent : beat, 1, 1, cue.delay)
  })
  useEffect(() => phone.on('state', () => workout.pause()), [workout])
}
