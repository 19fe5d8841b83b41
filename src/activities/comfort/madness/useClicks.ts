import {useEffect} from 'react'
import {phone} from '../../../platform/phone.ts'
import {cut, fireShot} from '../../../services/sfx.ts'
import {useSfxPlayer} from '../../../services/useSfx.ts'
import {useCues} from '../../toy/Cues.ts'
import type {Workout} from './Workout.ts'

const FOLDER = 'assets/sfx/madness'

/** The beat is heard when it is due, however busy the app is. */
export function useClicks(workout: Workout) {
  const accent = useSfxPlayer(`${FOLDER}/beat-hi.wav`)
  const beat = useSfxPlayer(`${FOLDER}/beat.wav`)
  useCues(workout.cues, cue => {
    if (cue === 'hush') {
      cut(accent)
      cut(beat)
    } else fireShot(cue.click === 'accent' ? accent : beat, 1, 1, cue.delay)
  })
  useEffect(() => phone.on('state', () => workout.pause()), [workout])
}
