/*
 * Plays rounds of BubbleRound without a screen, on a clock that stands still until a test moves
 * it. `open` makes a round; the tests then press, wait with `pass`, and check the store, the log
 * of sounds and the haptics of the test phone. Frames run on the faked setTimeout, so moves and
 * timers go forward with the same clock. What is replaced on `time` and Math is put back after
 * each test.
 */
import {beforeEach, expect, test, vi} from 'vitest'
import {putTestPhone, type TestPhone} from '../../../platform/testPhone.ts'
import {time} from '../../../platform/time.ts'
import type {BubbleMat} from '../../../services/decks.ts'
import {setUnlimitedPlay} from '../../../services/unlimitedPlay.ts'
import {bossAtPop} from './BossFight.ts'
import {BubbleRound} from './BubbleRound.ts'
import {getBubbleCopy} from './bubbleCopy.ts'

const realTime = {...time}
const {random} = Math
/** Frames that are asked for while the app is hidden. */
let waiting: (() => void)[] | undefined
let phone: TestPhone
let sounds: string[]
let close = () => {}

const pass = (ms: number) => void vi.advanceTimersByTime(ms)

beforeEach(() => {
  sounds = []
  phone = putTestPhone()
  vi.useFakeTimers({toFake: ['setTimeout', 'clearTimeout', 'performance']})
  time.frame = run => {
    if (waiting) waiting.push(run)
    else setTimeout(run, 1000 / 60)
  }
  Math.random = () => 0.9 // no mascot, no notes
  return () => {
    // Closing comes first, so that the round's own timers stop; the moves then run out on the fake
    // clock, before the real one returns.
    close()
    pass(5000) // what still moves comes to rest
    Math.random = random
    setUnlimitedPlay(false)
    vi.useRealTimers()
    Object.assign(time, realTime)
  }
})

/**
 * The round picks its material itself, so rounds are made until one fits. The loop ends only if
 * repeated calls of `pickBubbleMat` get to the wanted one, even while Math.random is fixed.
 */
function open(material: BubbleMat = 'candy') {
  for (;;) {
    const round = new BubbleRound({
      copy: getBubbleCopy('en'),
      fills: [['#111111', '#eeeeee']],
      bossColor: 'red',
      sound: (name, volume = 1) => void sounds.push(`${name} ${volume.toFixed(2)}`),
    })
    if (round.material !== material) continue
    round.resize(360, 560)
    close = round.open()
    const state = () => round.store.getState()
    // No time passes between press and release, so no tap reaches the 180 ms of a hold.
    const tap = (index = 0) => {
      const bubble = state().bubbles[index]!
      round.press(bubble)
      round.release(bubble)
    }
    const beatBoss = () => {
      while (state().boss) round.jab()
    }
    return {round, state, tap, beatBoss}
  }
}

// A first pop has power 0, so 0.62. After 300 ms the bubble has grown for 120 of 1100 ms, or 0.11;
// the least boost of 0.15 applies, and 0.62 + 0.38 * 0.15 gives 0.68.
test.each([
  ['a tap', 100, ['pop 0.62'], 'light'],
  ['a short hold', 300, ['inflate0 1.00', 'pop 0.68'], 'light'],
])('%s pops when the finger leaves', (_, held, heard, felt) => {
  const {round, state} = open()
  const bubble = state().bubbles[1]!
  round.press(bubble)
  pass(held)
  expect(state().bursts).toHaveLength(0)
  round.release(bubble)
  expect(sounds).toEqual(heard)
  expect(phone.haptics.at(-1)).toBe(felt)
  expect(state().bursts).toHaveLength(1)
  pass(200)
  expect(state()).toMatchObject({popped: 1, bubbles: {length: 3}})
  expect(state().bubbles).not.toContain(bubble)
})

test('a bubble held down grows until it bursts by itself, once', () => {
  const {round, state} = open()
  const bubble = state().bubbles[0]!
  round.press(bubble)
  // Growth starts at 180 ms and would be full at 1280, but it is checked each 90 ms, so the burst
  // falls at about 1350: after this wait and within the next.
  pass(1250)
  expect(bubble.scale.get()).toBeGreaterThan(1.55)
  expect(state().bursts).toHaveLength(0)
  pass(150)
  expect(sounds.slice(-2)).toEqual(['burst 0.85', 'pop 1.00'])
  expect(phone.haptics.at(-1)).toBe('heavy')
  round.release(bubble)
  pass(200)
  expect(state().popped).toBe(1)
})

test('a second finger takes over: the first bubble stays whole', () => {
  const {round, state} = open()
  const [first, second] = state().bubbles
  round.press(first!)
  pass(500)
  round.press(second!)
  // The second press has ended the first hold, so this release finds another bubble held and does
  // nothing.
  round.release(first!)
  round.release(second!)
  pass(200)
  expect(state().bubbles).toContain(first)
  expect(state().popped).toBe(1)
})

test('quick pops get stronger, a pause of 800 ms ends the streak', () => {
  const {state, tap} = open()
  const pops = (gaps: number[]) => {
    sounds = []
    for (const gap of gaps) {
      pass(gap)
      tap()
    }
    return sounds.map(sound => Number(sound.split(' ')[1]))
  }
  // The streak counts 1, 2, and 1 again, since a gap must be shorter than 800 ms. Each further pop
  // adds a sixth of the power until the seventh, which explains the two equal values at the end
  // below.
  expect(pops([0, 799, 800])).toEqual([0.62, 0.68, 0.62])
  expect(pops([300, 300, 300])).toEqual([0.68, 0.75, 0.81])
  expect(getBubbleCopy('en').streakLines).toContain(state().banner)
  expect(pops([300, 300, 300, 300])).toEqual([0.87, 0.94, 1, 1])
  expect(phone.haptics.at(-1)).toBe('medium')
})

test('an idle round waits for its bosses, and for the foam they leave', () => {
  const {round, state, beatBoss} = open()
  pass(60_000)
  expect(state()).toMatchObject({boss: true, secondsLeft: 20, tapsNeeded: 6, bubbles: {length: 5}})
  beatBoss()
  expect(state().foam).toBeDefined()
  // Foam stops the clock as a boss does, and the five bubbles that were cleared away don't count
  // as popped.
  pass(10_000)
  expect(state()).toMatchObject({secondsLeft: 20, bubbles: {length: 0}, popped: 0})
  round.dropFoam()
  expect(state().bubbles).toHaveLength(5)
  pass(30_000)
  expect(state()).toMatchObject({boss: true, secondsLeft: 12})
  beatBoss()
  round.dropFoam()
  pass(12_500)
  expect(state()).toMatchObject({finished: true, secondsLeft: 0})
  pass(1000)
  expect(state()).toMatchObject({bubbles: {length: 0}, boss: false})
})

test('time in the background is not counted', () => {
  const {state} = open()
  pass(3500)
  waiting = []
  pass(600_000)
  expect(state().secondsLeft).toBe(37)
  const missed = waiting
  // This must come before the held frames run, or the frames they ask for would land in the list
  // again.
  waiting = undefined
  for (const frame of missed) frame()
  // 3.5 s before and 0.9 s after make 4.4 s, so just one more second is gone.
  pass(900)
  expect(state().secondsLeft).toBe(36)
})

test('puffers are few, go at once, and kick on their way', () => {
  const {state, tap} = open('puffer')
  expect(state().bubbles).toHaveLength(2)
  tap()
  expect(state()).toMatchObject({popped: 1, swimmers: {length: 1}, bursts: {length: 0}})
  pass(500)
  expect(phone.haptics).toEqual(['medium', 'light', 'soft', 'selection'])
  pass(15_000)
  expect(state().bubbles).toHaveLength(3)
})

test('the mascot drifts in at its time, and away when it is touched', () => {
  Math.random = () => 0.1
  const {round, state} = open()
  pass(11_900)
  const find = () => state().bubbles.find(({diruvi}) => diruvi)
  expect(find()).toBeUndefined()
  // The crowd is full with five by now, so the mascot can't come before a pop makes room.
  round.press(state().bubbles[0]!)
  round.release(state().bubbles[0]!)
  pass(500)
  const mascot = find()!
  round.press(mascot)
  round.release(mascot)
  expect(state()).toMatchObject({winkingId: mascot.id, banner: getBubbleCopy('en').diruviLine})
  pass(2000)
  expect(find()).toBeUndefined()
  expect(state().popped).toBe(1)
})

test('without a time limit the first press of the button ends the round, the second one leaves', () => {
  // Must be set before `open`, as a round reads it once, when it is made.
  setUnlimitedPlay(true)
  const {round, state} = open()
  pass(70_000)
  expect(state().boss).toBe(true)
  expect(round.wrapUp()).toBe(false)
  expect(state()).toMatchObject({finished: true, boss: false})
  expect(state().foam).toBeUndefined()
  expect(round.wrapUp()).toBe(true)
  expect([2, 3, 4].map(bossAtPop)).toEqual([86, 126, 166])
})
