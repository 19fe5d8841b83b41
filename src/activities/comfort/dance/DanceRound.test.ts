import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {installQuietMusic} from '../../../platform/quietMusic.ts'
import {takeSound} from '../../../platform/sounding.ts'
import {putTestPhone, type TestPhone} from '../../../platform/testPhone.ts'
import {setSoundEnabled} from '../../../services/audioSession.ts'
import {DanceRound} from './DanceRound.ts'
import {tracksFor} from './danceShelf.ts'

const WORDS = 25
const songs = tracksFor('en')
let phone: TestPhone
let sounding: ReturnType<typeof installQuietMusic>
let close = () => {}

beforeEach(() => {
  vi.useFakeTimers()
  phone = putTestPhone()
  sounding = installQuietMusic(Object.fromEntries(songs.map(song => [song.source, song.seconds])))
})
afterEach(() => {
  close()
  vi.useRealTimers()
})

const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms)

function open() {
  const round = new DanceRound('en', WORDS)
  close = round.open()
  return {round, now: () => round.store.getState()}
}

test('a song plays to its end, and is followed by a different one', async () => {
  const {round, now} = open()
  const {track, total} = now()
  expect(total).toBe(track!.seconds)
  round.start()
  await pass(total * 500)
  expect(now()).toMatchObject({phase: 'playing', word: 12, left: Math.ceil(total / 2)})
  await pass(total * 500 + 50)
  expect(now()).toMatchObject({phase: 'finished', word: WORDS - 1, left: 0})
  round.again()
  await pass(1000)
  expect(now()).toMatchObject({phase: 'playing', word: 0})
  expect(now().track).not.toBe(track)
  expect(sounding()!.src).toBe(now().track!.source)
})

test('picking the current song starts it again, and shows a call for a moment', async () => {
  const {round, now} = open()
  round.start()
  await pass(9000)
  round.pick(now().track!)
  await pass(500)
  expect(now().call).toBe('pick')
  expect(sounding()!.currentTime).toBeCloseTo(0.5)
  await pass(400)
  expect(now()).toMatchObject({phase: 'playing', call: undefined})
})

test('a song stopped from outside pauses the dance, and one started again resumes it', async () => {
  const {round, now} = open()
  round.start()
  await pass(5000)
  const song = sounding()!
  song.pause()
  await pass(100)
  expect(now().phase).toBe('paused')
  await song.play()
  await pass(100)
  expect(now().phase).toBe('paused') // so soon after a pause, a start is ignored
  await pass(600)
  expect(now().phase).toBe('playing')
})

test('the dance pauses when another app plays, but not when the web view itself asks for the sound', async () => {
  const {round, now} = open()
  round.start()
  await pass(300)
  takeSound()
  await pass(2000)
  expect(now().phase).toBe('playing')
  takeSound()
  await pass(100)
  expect(now().phase).toBe('paused')
})

test('a song that can’t be played pauses the dance', async () => {
  installQuietMusic({})
  const {round, now} = open()
  round.start()
  await pass(0)
  expect(now().phase).toBe('paused')
})

test('without sound a dance lasts 30 seconds, not counting those that the app is away', async () => {
  setSoundEnabled(false)
  const {round, now} = open()
  round.start()
  await pass(10_000)
  phone.tell('state', 'inactive')
  expect(now()).toMatchObject({phase: 'paused', left: 20})
  await pass(60_000)
  round.start()
  await pass(19_000)
  expect(now()).toMatchObject({phase: 'playing', left: 1})
  await pass(1000)
  expect(now().phase).toBe('finished')
})
