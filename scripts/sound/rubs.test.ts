import {expect, test} from 'vitest'
import {voiceFor} from '../../src/activities/squish/useSquishSounds.ts'
import {readWav} from './kit/files.ts'
import {punch} from './kit/measure.ts'

test.each(['jelly', 'mochi', 'clay', 'water', 'crisp', 'cloud', 'gel', 'caramel'] as const)(
  'rubbing %s is as loud as rubbing any other squishy',
  family => {
    const {name, louder} = voiceFor(family, 'rub')!
    const loudness = punch(readWav(`assets/sfx/squish/${name}.wav`)) - louder
    expect(Math.abs(loudness + 26)).toBeLessThan(0.7)
  },
)
