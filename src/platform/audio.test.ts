import {afterAll, beforeEach, expect, test, vi} from 'vitest'
import {AudioPlayer} from './audio.ts'
import {installQuietSpeaker} from './quietSpeaker.ts'
import {sounding} from './sounding.ts'
import {speaker} from './speaker.ts'

const real = {...speaker}
let heard: () => unknown[]
beforeEach(() => {
  vi.useFakeTimers()
  heard = installQuietSpeaker({'song.ogg': 10})
  return () => {
    for (const player of sounding) player.pause()
    vi.useRealTimers()
  }
})
afterAll(() => void Object.assign(speaker, real))

const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms)

test('a song started before it has loaded plays, pauses and goes on to its end', async () => {
  const song = new AudioPlayer('song.ogg')
  song.play()
  await pass(4000)
  song.pause()
  await pass(4000)
  expect([song.position, heard()]).toEqual([4, []])
  song.play()
  await pass(5000)
  expect(heard()).toEqual(['song.ogg@9.00*1'])
  await pass(2000)
  expect([song.position, heard()]).toEqual([10, []])
})

test('a loop repeats, and a new volume is heard at once', async () => {
  const song = new AudioPlayer('song.ogg')
  song.loop = true
  song.play()
  await pass(23_000)
  song.volume = 0.3
  expect([song.position, heard()]).toEqual([3, ['song.ogg@3.00*0.3']])
})

test('a sound rises without the help of frames, which a phone that has been put away does not show', async () => {
  const ride = new AudioPlayer('song.ogg')
  Object.assign(ride, {rise: 4, volume: 0.5})
  ride.play()
  await pass(1000)
  expect(heard()).toEqual(['song.ogg@1.00*0.125'])
  await pass(4000)
  expect(heard()).toEqual(['song.ogg@5.00*0.5'])
})

test('a loop with a refrain plays its beginning only once', async () => {
  const ride = new AudioPlayer('song.ogg')
  ride.refrain = [4, 9]
  ride.loop = true
  ride.play()
  await pass(8000)
  expect(ride.position).toBe(8)
  await pass(8000)
  expect([ride.position, heard()]).toEqual([6, ['song.ogg@6.00*1']])
})

test('a file that is replaced and put back while it loads is heard once, and can be paused', async () => {
  const song = new AudioPlayer('song.ogg')
  song.play()
  song.replace('missing.ogg')
  song.replace('song.ogg')
  await pass(1000)
  expect(heard()).toEqual(['song.ogg@1.00*1'])
  song.pause()
  expect(heard()).toEqual([])
})

test('a missing file plays silence', async () => {
  const song = new AudioPlayer('missing.ogg')
  song.play()
  await pass(1000)
  song.seek(3)
  expect([song.playing, heard()]).toEqual([true, []])
})

test('pulling out the headphones stops all sound, even right after a song has begun', async () => {
  vi.resetModules() // for a player that listens to the test's phone
  const phone = (await import('./testPhone.ts')).putTestPhone()
  const {AudioPlayer} = await import('./audio.ts')
  const {expectOwnRequest} = await import('./sounding.ts')
  const heard = (await import('./quietSpeaker.ts')).installQuietSpeaker({'ride.ogg': 10})
  const ride = new AudioPlayer('ride.ogg')
  ride.loop = true
  ride.play()
  await pass(100)
  expectOwnRequest()
  phone.tell('unplugged', null)
  expect([ride.playing, heard()]).toEqual([false, []])
  vi.resetModules()
})

test('the output rests after a long silence, never during a song, and runs again before the next sound', async () => {
  const told: unknown[] = []
  const {start} = speaker
  speaker.rest = resting => void told.push(resting ? 'rests' : 'runs')
  speaker.start = (...all) => {
    told.push('sound')
    return start(...all)
  }
  const song = new AudioPlayer('song.ogg')
  song.play()
  await pass(9900)
  told.length = 0
  await pass(60_000)
  song.seek(0)
  expect(told).toEqual(['rests', 'runs', 'sound'])
})
