import {afterEach, beforeEach, expect, test, vi} from 'vitest'
import {putTestPhone, type TestPhone} from '../../platform/testPhone.ts'
import {setUnlimitedPlay} from '../../services/unlimitedPlay.ts'
import {BubbleRound} from './BubbleRound.ts'
import {bossAtPop} from './bosses.ts'
import type {BubbleCue} from './bubbleCues.ts'
import type {Bubble, BubbleMat} from './makeBubble.ts'
import {feelBubble} from './useBubbleFeel.ts'

let phone: TestPhone

beforeEach(() => {
  phone = putTestPhone()
  vi.spyOn(Math, 'random').mockReturnValue(0.9) // no mascot, no notes
})

afterEach(() => {
  vi.restoreAllMocks()
  setUnlimitedPlay(false)
})

function play(material: BubbleMat = 'candy') {
  const round = new BubbleRound({material, words: ['NO'], fills: [['#111111', '#eeeeee']]})
  round.resize(360, 560)
  const cues: BubbleCue[] = []
  const sounds: string[] = []
  round.cues.on(cue => {
    cues.push(cue)
    const sound = (name: string, volume = 1) => void sounds.push(`${name} ${volume.toFixed(2)}`)
    feelBubble(cue, material, sound, (_, run) => run())
  })
  let now = 1000
  const pass = (ms: number) => {
    const end = now + ms
    while (now < end) {
      now = Math.min(end, now + 1000 / 60)
      round.frame(now)
    }
  }
  pass(1)
  const state = () => ({...round.clock.store.getState(), ...round.store.getState()})
  return {
    round,
    sounds,
    pass,
    state,
    happened: (kind: BubbleCue['kind']) => cues.filter(cue => cue.kind === kind).length,
    press: (bubble: Bubble) => round.press(bubble, now),
    release: (bubble: Bubble) => round.release(bubble, now),
    tap() {
      const bubble = state().bubbles[0]!
      round.press(bubble, now)
      round.release(bubble, now)
    },
    beatBoss() {
      while (state().boss) round.jab(now)
    },
  }
}

test.each([
  ['a tap', 100, ['pop 0.62'], 'light'],
  ['a short hold', 300, ['inflate0 1.00', 'pop 0.68'], 'light'],
])('%s pops when the finger leaves', (_, held, heard, felt) => {
  const {sounds, happened, pass, press, release, state} = play()
  const bubble = state().bubbles[1]!
  press(bubble)
  pass(held)
  expect(happened('pop')).toBe(0)
  release(bubble)
  expect(sounds).toEqual(heard)
  expect(phone.haptics.at(-1)).toBe(felt)
  pass(200)
  expect(state()).toMatchObject({popped: 1, bubbles: {length: 3}})
  expect(state().bubbles).not.toContain(bubble)
})

test('a bubble held down is blown up until it bursts by itself, once', () => {
  const {sounds, happened, pass, press, release, state} = play()
  const bubble = state().bubbles[0]!
  press(bubble)
  pass(1340)
  expect(happened('pop')).toBe(0)
  pass(30)
  expect(sounds.slice(-2)).toEqual(['burst 0.85', 'pop 1.00'])
  expect(phone.haptics.at(-1)).toBe('heavy')
  release(bubble)
  pass(200)
  expect(state().popped).toBe(1)
})

test.each([
  ['is being blown up stays whole', 300, 1],
  ['was only tapped pops too', 60, 2],
])('when a second finger lands, a bubble that %s', (_, held, popped) => {
  const {pass, press, release, state} = play()
  const [first, second] = state().bubbles
  press(first!)
  pass(held)
  press(second!)
  release(first!)
  release(second!)
  pass(200)
  expect(state().bubbles.includes(first!)).toBe(popped === 1)
  expect(state().popped).toBe(popped)
})

test('quick pops get stronger, a pause of 800 ms ends the streak', () => {
  const {sounds, happened, pass, tap} = play()
  const pops = (gaps: number[]) => {
    sounds.length = 0
    for (const gap of gaps) {
      pass(gap)
      tap()
    }
    return sounds.map(sound => Number(sound.split(' ')[1]))
  }
  expect(pops([0, 799, 801])).toEqual([0.62, 0.68, 0.62])
  expect(pops([300, 300])).toEqual([0.68, 0.75])
  expect(happened('streak')).toBe(0)
  expect(pops([300])).toEqual([0.81])
  expect(happened('streak')).toBe(1)
  expect(pops([300, 300, 300, 300])).toEqual([0.87, 0.94, 1, 1])
  expect(phone.haptics.at(-1)).toBe('medium')
})

test('an idle round waits for its bosses, and for the foam they leave', () => {
  const {round, pass, state, beatBoss} = play()
  pass(60_000)
  expect(state()).toMatchObject({secondsLeft: 20, boss: {needed: 6}, bubbles: {length: 5}})
  beatBoss()
  expect(state().foam).toBeDefined()
  pass(10_000)
  expect(state()).toMatchObject({secondsLeft: 20, bubbles: {length: 0}, popped: 0})
  round.touchFoam(true)
  round.dropFoam()
  round.touchFoam(false) // the finger leaves last
  expect(state().foamWaits).toBe(false)
  pass(17)
  expect(state().bubbles).toHaveLength(5)
  pass(30_000)
  expect(state()).toMatchObject({secondsLeft: 12, boss: {landed: 0}})
  beatBoss()
  round.dropFoam()
  pass(12_100)
  expect(state()).toMatchObject({finished: true, secondsLeft: 0})
  pass(1000)
  expect(state()).toMatchObject({bubbles: {length: 0}, boss: undefined})
})

test('puffers are few, kick as they leave, and stay until the picture that swims off shows', () => {
  const {pass, round, state, tap} = play('puffer')
  const [first, second] = state().bubbles
  tap()
  pass(50)
  expect(state()).toMatchObject({popped: 1, bubbles: [first, second]})
  round.remove(first!)
  pass(17)
  expect(state()).toMatchObject({popped: 1, bubbles: [second, {id: 3}]})
  expect(phone.haptics).toEqual(['medium', 'light', 'soft', 'selection'])
  pass(15_000)
  expect(state().bubbles).toHaveLength(3)
})

test('the mascot drifts in at its time, and away when it is touched', () => {
  vi.mocked(Math.random).mockReturnValue(0.1)
  const {happened, pass, press, state, tap} = play()
  pass(11_900)
  expect(happened('mascot')).toBe(0)
  tap()
  pass(500)
  expect(happened('mascot')).toBe(1)
  const mascot = state().bubbles.find(({diruvi}) => diruvi)!
  press(mascot)
  expect(state().winkingId).toBe(mascot.id)
  pass(2000)
  expect(state().bubbles).not.toContain(mascot)
  expect(state().popped).toBe(1)
})

test('without a time limit bosses go on coming, and the round ends when it is told to', () => {
  setUnlimitedPlay(true)
  const {round, pass, state} = play()
  pass(70_000)
  expect(state()).toMatchObject({finished: false, boss: {landed: 0}})
  round.wrapUp()
  expect(state()).toMatchObject({finished: true, boss: undefined})
  expect(state().foam).toBeUndefined()
  expect([2, 3, 4].map(bossAtPop)).toEqual([86, 126, 166])
})
