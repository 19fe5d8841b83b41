import {expect, test} from 'vitest'
import {beatClock} from './beatClock.ts'
import {DANCE_TRACKS} from './danceTracks.ts'

const tracks = Object.values(DANCE_TRACKS).flatMap(list => list ?? [])
const track = (id: string) => tracks.find(track => track.id === id)!

test.each([
  ['bushengqibushengqi', 0.381, 0, 0.476],
  ['zhuniyongyuanyouli', 0, -0.266, 0.4252],
  ['zhuniyongyuanyouli', 10, 23.2513, 0.4252],
  ['zhuniyongyuanyouli', 15.421, 36, 0.4252],
  ['zhuniyongyuanyouli', 15.5, 36.1844, 0.4285],
  // After its last tempo entry the song goes on at the same pace.
  ['zhuniyongyuanyouli', 164, 380.9438, 0.4306],
])('%s at %f s is at beat %f', (id, second, beat, beatSeconds) => {
  const clock = beatClock(track(id), second)
  expect(clock.beat).toBeCloseTo(beat, 3)
  expect(clock.beatSeconds).toBeCloseTo(beatSeconds, 4)
})

test('the beat never jumps in a song whose tempo wanders', () => {
  for (const {tempo = [], ...rest} of tracks)
    for (const [second, beat] of tempo)
      for (const near of [-1e-6, 0, 1e-6])
        expect(beatClock({tempo, ...rest}, second + near).beat).toBeCloseTo(beat, 3)
})
