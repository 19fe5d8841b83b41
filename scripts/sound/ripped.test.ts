import {expect, test} from 'vitest'
import {MOTOR} from './beat.ts'
import {readWav} from './kit/files.ts'
import {motorIn} from './ripped.ts'

test.each(['sticker', 'clear', 'strong', 'wrap', 'film', 'velcro'] as const)(
  'a %s label comes off with one long rip, not with the hum of a motor',
  kind => {
    expect(motorIn(kind, readWav(`assets/sfx/tear/rip-${kind}.wav`))).toBeLessThan(MOTOR)
  },
)
