import {afterAll, beforeEach, expect, test, vi} from 'vitest'
import {installQuietSpeaker} from '../platform/quietSpeaker.ts'
import {RING_OUT, speaker} from '../platform/speaker.ts'
import {time} from '../platform/time.ts'
import {setSoundEnabled} from './audioSession.ts'
import {beginBlow} from './blows.ts'
import {
  closePlayer,
  createBank,
  createShot,
  createStroke,
  cut,
  fireShot,
  fireSpan,
  keepSpanPlayersWarm,
  markSpriteSource,
  openPlayer,
  SfxPlayer,
  spanBusy,
  spanIdleFor,
  swapFile,
} from './sfx.ts'

const real = {...speaker}
const SHEET = 'sheet.wav'
markSpriteSource(SHEET)
let heard: () => unknown[]

const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms)

async function load(file?: string) {
  const player = new SfxPlayer(file)
  await pass(0)
  return player
}

beforeEach(() => {
  vi.useFakeTimers()
  heard = installQuietSpeaker({'pop.wav': 0.2, 'rub.wav': 0.3, [SHEET]: 7})
  // Random numbers make each shot a little different. With 0.5, it sounds exactly as asked.
  vi.spyOn(Math, 'random').mockReturnValue(0.5)
  return () => {
    vi.restoreAllMocks()
    vi.useRealTimers()
  }
})
afterAll(() => void Object.assign(speaker, real))

test('every shot sounds the moment it is fired, during the one before or after its end', async () => {
  const pop = createShot(await load('pop.wav'))
  pop(0.8)
  expect(heard()).toEqual(['pop.wav@0.00*0.8'])
  await pass(100)
  pop(3)
  expect(heard()).toEqual(['pop.wav@0.00*1'])
  await pass(5000)
  expect(heard()).toEqual([])
  pop(0)
  expect(heard()).toEqual(['pop.wav@0.00*0.05'])
})

test('no shot is quite like another, and none is out of tune or much louder', async () => {
  vi.restoreAllMocks()
  const player = await load('pop.wav')
  const shots = Array.from({length: 50}, () => {
    fireShot(player, 0.5)
    vi.advanceTimersByTime(100)
    return {pitch: player.pitch, level: 20 * Math.log10(player.volume / 0.5)}
  })
  expect(new Set(shots.map(shot => shot.pitch.toFixed(3))).size).toBeGreaterThan(20)
  for (const {pitch, level} of shots) {
    expect(Math.abs(pitch - 1)).toBeLessThanOrEqual(0.03)
    expect(Math.abs(level)).toBeLessThanOrEqual(0.5)
  }
})

test('a stroke gets louder with the speed of the hand, and its stretches ring out', async () => {
  const rub = createStroke(await Promise.all(Array.from({length: 6}, () => load('rub.wav'))))
  const wipe = async (gap: number) => {
    for (let i = 0; i < 12; i++) {
      await pass(gap)
      rub(0.5)
    }
    const volumes = heard().map(voice => Number(String(voice).split('*')[1]))
    return {voices: volumes.length, volume: Math.max(...volumes).toFixed(2)}
  }
  const [slow, quick, slowAgain] = [await wipe(400), await wipe(50), await wipe(400)]
  expect([slow.voices, quick.voices, slowAgain]).toEqual([1, 6, slow])
  expect(Number(quick.volume)).toBeGreaterThan(1.2 * Number(slow.volume))
})

test('a sound rings out during the next one, at its own volume; one that is cut ends at once', async () => {
  const {start} = speaker
  const told: unknown[] = []
  speaker.start = (...all) => ({
    ...start(...all),
    setVolume: volume => told.push(volume),
    stop: fade => told.push(fade),
  })
  const player = await load('pop.wav')
  fireShot(player, 0.3)
  await pass(50)
  fireShot(player, 1)
  expect(told).toEqual([RING_OUT])
  cut(player)
  expect(told).toEqual([RING_OUT, 0, undefined])
})

test('a bank changes its player with every call, from the first call on', async () => {
  vi.restoreAllMocks()
  const bank = createBank([await load('pop.wav'), await load('pop.wav'), await load('pop.wav')])
  const order: number[] = []
  for (let i = 0; i < 60; i++) {
    for (const player of bank.players) cut(player)
    bank()
    order.push(bank.players.findIndex(player => player.volume > 0))
    await pass(35)
  }
  expect(order[0]).not.toBe(0)
  expect(order.filter((player, i) => player === order[i - 1])).toEqual([])
  expect(new Set(order)).toEqual(new Set([0, 1, 2]))
})

test('a blade that hits twenty pieces at once is heard once, as loud as the loudest', async () => {
  const bank = createBank([await load('pop.wav'), await load('pop.wav'), await load('pop.wav')])
  for (let i = 1; i <= 20; i++) bank(i / 20)
  expect(heard()).toEqual(['pop.wav@0.00*1'])
  await pass(50)
  bank()
  expect(heard()).toHaveLength(2)
})

test('shots at the same moment on one player are heard as one, a later one by itself', async () => {
  const player = await load('pop.wav')
  fireShot(player, 0.5)
  await pass(10)
  fireShot(player, 0.8)
  fireShot(player, 0.3)
  expect(heard()).toEqual(['pop.wav@0.01*0.8'])
  await pass(40)
  fireShot(player, 0.5)
  expect(heard()).toEqual(['pop.wav@0.00*0.5'])
})

test('two thumbs that land together are each heard at once', async () => {
  const bank = createBank([await load('pop.wav'), await load('pop.wav'), await load('pop.wav')])
  const others = await Promise.all(Array.from({length: 5}, () => load('rub.wav')))
  const delays: number[] = []
  for (let thumb = 0; thumb < 2; thumb++) {
    beginBlow()
    bank()
    delays.push(...bank.players.filter(({shotAt}) => shotAt === time.now()).map(({delay}) => delay))
    for (const player of others) fireShot(player)
    await pass(10)
  }
  expect(delays).toEqual([0, 0])
  expect(heard().filter(voice => String(voice).startsWith('pop'))).toHaveLength(2)
})

test('after a break, no sound goes on that the break cut off, and none is heard that was fired meanwhile', async () => {
  vi.resetModules() // for sounds that listen to the test's phone
  const phone = (await import('../platform/testPhone.ts')).putTestPhone()
  const {speaker} = await import('../platform/speaker.ts')
  const output = (await import('../platform/quietSpeaker.ts')).installQuietSpeaker({'pop.wav': 2})
  speaker.rest = () => {}
  const sfx = await import('./sfx.ts')
  const [one, two] = [new sfx.SfxPlayer('pop.wav'), new sfx.SfxPlayer('pop.wav')]
  await pass(0)
  sfx.fireShot(one)
  expect(output()).toHaveLength(1)
  phone.tell('state', 'background')
  sfx.fireShot(two)
  expect(output()).toEqual([])
  phone.tell('state', 'active')
  expect(output()).toEqual([])
  sfx.fireShot(two)
  expect(output()).toHaveLength(1)
})

test.each([
  [60, ['pop.wav@0.00*1']],
  [300, []],
])('a tap whose file loads %s ms later', async (ms, expected) => {
  const loadNow = speaker.load
  speaker.load = async file => {
    await new Promise(loaded => setTimeout(loaded, ms))
    return loadNow(file)
  }
  const pop = new SfxPlayer('pop.wav')
  fireShot(pop)
  await pass(ms)
  expect(heard()).toEqual(expected)
  await pass(1000)
  fireShot(pop)
  expect(heard()).toEqual(['pop.wav@0.00*1'])
})

test('a warm player, too, skips a span whose file loads too late', async () => {
  const loadNow = speaker.load
  speaker.load = async file => {
    await new Promise(loaded => setTimeout(loaded, 300))
    return loadNow(file)
  }
  const player = new SfxPlayer(SHEET)
  keepSpanPlayersWarm([player], true)
  fireSpan(player, 1, 1)
  await pass(300)
  expect(heard()).toEqual([])
  fireSpan(player, 2, 1)
  expect(heard()).toEqual(['sheet.wav@2.00*1'])
})

test('the sounds of one blow start one by one, and none of them late', async () => {
  const players = await Promise.all(Array.from({length: 9}, () => load('pop.wav')))
  fireShot(players[0]!)
  await pass(100)
  for (const player of players) fireShot(player)
  const waits = players.map(({delay}) => Math.round(1000 * delay))
  expect(waits).toEqual([0, 6, 12, 18, 24, 30, 30, 30, 30])
  await pass(50)
  fireShot(players[0]!)
  expect(players[0]!.delay).toBe(0)
})

test('a span is heard for its length, and its end doesn’t stop the next one on the player', async () => {
  const player = await load(SHEET)
  expect(spanIdleFor(player)).toBe(Number.POSITIVE_INFINITY)
  fireSpan(player, 2, 0.3)
  await pass(290)
  expect(heard()).toEqual(['sheet.wav@2.29*1'])
  await pass(20)
  expect(heard()).toEqual([])
  expect(spanBusy(player)).toBe(true)

  fireSpan(player, 4, 2.5)
  await pass(2000)
  expect(heard()).toEqual(['sheet.wav@6.00*1'])
  await pass(720)
  expect([spanBusy(player), spanIdleFor(player)]).toEqual([false, 100])
  await pass(1500)
  expect(player.playing).toBe(false)
})

test.each([
  ['arrives after half a second', 500, ['sheet.wav@0.04*1']],
  ['arrives too late', 1000, []],
])('a span waits for its file, which %s', async (_, ms, expected) => {
  const player = await load('pop.wav')
  fireSpan(player, 0, 1, 1, SHEET)
  await pass(ms)
  swapFile(player, SHEET)
  await pass(80)
  expect(heard()).toEqual(expected)
})

test.each([
  ['a free player at once', -2000, 0],
  ['a busy one when it is free', -1400, 120],
  ['a very busy one after 360 ms', 0, 360],
])('another file goes into %s', async (_, fired, swapped) => {
  const player = await load('pop.wav')
  fireShot(player)
  await pass(-fired)
  swapFile(player, 'rub.wav')
  if (swapped) await pass(swapped - 1)
  expect(player.file).toBe(swapped ? 'pop.wav' : 'rub.wav')
  await pass(1)
  expect(player.file).toBe('rub.wav')
  await pass(0)
  fireShot(player)
  expect(heard()).toEqual(['rub.wav@0.00*1'])
})

test('nothing sounds without a file, when a shot names a sheet, when switched off, cut or closed', async () => {
  for (const file of [undefined, '', 'missing.wav', SHEET]) fireShot(await load(file))
  expect(heard()).toEqual([])

  const player = await load(SHEET)
  fireSpan(player, 1, 1)
  cut(player)
  expect([heard(), spanBusy(player)]).toEqual([[], false])

  fireSpan(player, 1, 1, 1, 'late.wav')
  setSoundEnabled(false)
  swapFile(player, 'late.wav')
  await pass(100)
  fireSpan(player, 1, 1)
  expect(heard()).toEqual([])

  setSoundEnabled(true)
  const pop = await load('pop.wav')
  fireShot(pop)
  closePlayer(pop)
  fireShot(pop)
  expect(heard()).toEqual([])
  openPlayer(pop)
  fireShot(pop)
  expect(heard()).toEqual(['pop.wav@0.00*1'])
})

test('a warm player goes on in silence after its span', async () => {
  const player = await load(SHEET)
  keepSpanPlayersWarm([player], true)
  expect([player.playing, heard()]).toEqual([true, []])
  fireSpan(player, 1, 0.5)
  expect(heard()).toEqual(['sheet.wav@1.00*1'])
  await pass(9000)
  expect([player.playing, heard()]).toEqual([true, []])
  fireSpan(player, 6.5, 0.6) // a little past the end of the file
  await pass(550)
  expect(heard()).toEqual([])
  keepSpanPlayersWarm([player], false)
  expect([player.playing, player.loop]).toEqual([false, false])
})
