import {afterEach, expect, test} from 'vitest'
import {setUnlimitedPlay} from '../../services/unlimitedPlay.ts'
import {type Places, ThrowRound} from './ThrowRound.ts'
import type {ThrowCue} from './throwCues.ts'

afterEach(() => setUnlimitedPlay(false))

/** A flat thought ends 60 above the bin, and falls in if it is carried more than 40 down. */
const PLACES: Places = {
  card: {width: 260, height: 200, middle: 100},
  bin: {top: 260, middle: 330, lid: 22, mouth: 140},
  ball: 86,
}

/** `saved` is null while the phone hasn't read the saved lines yet. */
function play(saved: string[] | null = []) {
  let batch = 0
  const round = new ThrowRound(() => Array.from({length: 10}, () => `thought ${++batch}`), 0)
  if (saved) round.addSaved(saved)
  const cues: ThrowCue[] = []
  round.cues.on(cue => void cues.push(cue))
  let now = 0
  const pass = (ms: number) => {
    const end = now + ms
    while (now < end) {
      now = Math.min(end, now + 16)
      round.frame(now)
    }
  }
  const at = (x: number, y: number) => ({id: 1, x, y, time: now})
  const drag = (dx: number, dy: number, ms: number) => {
    if (!round.grab(at(0, 0), PLACES)) return
    for (let i = 1; i <= 5; i++) {
      pass(ms / 5)
      round.move(at((dx * i) / 5, (dy * i) / 5))
    }
    round.release(at(dx, dy), true)
  }
  return {
    round,
    pass,
    at,
    drag,
    tap: () => drag(0, 0, 50),
    /** Bins thoughts, each time until the next one has come. */
    bin: (count = 1) => {
      for (let i = 0; i < count; i++) {
        drag(0, 90, 300)
        pass(600)
      }
    },
    pullBag: (dy: number, ms: number) => {
      round.gripBag(at(0, 0))
      pass(ms)
      round.pullBag(at(30, dy))
      round.releaseBag(at(30, dy), true)
    },
    state: () => round.store.getState(),
    heard: (kind: ThrowCue['kind']) => cues.filter(cue => cue.kind === kind),
  }
}

test.each([
  ['carried to the lid', 0, 41, 600, 'drop'],
  ['let go before the lid', 0, 39, 600, 'back'],
  ['flicked from afar', 0, 30, 50, 'drop'],
  ['hardly moved, however fast', 0, 21, 30, 'back'],
  ['thrown past the bin', 191, 90, 300, 'back'],
  ['tapped', 2, 3, 50, 'crumple'],
  ['squeezed by a thumb that slips', 7, 9, 2000, 'crumple'],
  ['moved, but not far', 0, 13, 400, 'back'],
] as const)('a thought that is %s', (_, dx, dy, ms, kind) => {
  const {drag, heard} = play()
  drag(dx, dy, ms)
  expect(heard(kind)).toHaveLength(1)
})

test('a thought left alone gets too big for the bin, until it is crumpled', () => {
  const {pass, drag, tap, heard, state, round} = play()
  pass(400 + 2300)
  expect(round.swells).toBe(true)
  pass(6000)
  expect(round.swellAt(8700)).toBe(1.4)
  drag(0, 90, 300)
  expect(heard('bounce')).toMatchObject([{why: 'too big'}])
  expect(state()).toMatchObject({hint: 'crumple', thrown: 0})
  pass(150) // it is still on its way back
  tap()
  expect(state()).toMatchObject({hint: undefined, card: {crumpled: 1}})
  pass(5000)
  expect(round.swells).toBe(false)
  drag(0, 120, 300)
  pass(300)
  expect(state()).toMatchObject({thrown: 1, card: {crumpled: 0, thought: {text: 'thought 2'}}})
})

test('the seventh thought fills the bin, until its bag is out; the tenth makes it burp, once', () => {
  setUnlimitedPlay(true)
  const {bin, state, heard, pass, pullBag, drag} = play()
  bin(7)
  expect(state()).toMatchObject({thrown: 7, wads: 7})
  drag(0, 90, 300)
  expect(heard('bounce')).toMatchObject([{why: 'full'}])
  pass(1000)
  pullBag(-54, 500)
  expect(heard('sink')).toHaveLength(1)
  pullBag(-55, 500)
  expect(heard('fling')).toEqual([{kind: 'fling', side: 1}])
  expect(state()).toMatchObject({wads: 0, bags: 1, hint: undefined})
  bin(2)
  expect(heard('burp')).toHaveLength(0)
  bin(5)
  pullBag(-80, 100)
  bin(6)
  expect(state().thrown).toBe(20)
  expect(heard('burp')).toHaveLength(1)
})

test('a thumb that rests on the bag doesn’t keep the next finger from pulling it', () => {
  const {round, bin, state, at, pass} = play()
  bin(7)
  const pull = (id: number, y: number) => ({...at(0, y), id})
  round.gripBag(pull(1, 0))
  expect(round.gripBag(pull(2, 0))).toBe(true)
  pass(100)
  round.pullBag(pull(2, -90))
  round.pullBag(pull(1, 5))
  round.releaseBag(pull(1, 5), true)
  expect(state().bags).toBe(0)
  round.releaseBag(pull(2, -90), true)
  expect(state().bags).toBe(1)
})

test('a player who leaves the full bin alone is told what to do', () => {
  const {bin, pass, state} = play()
  bin(7)
  expect(state().hint).toBeUndefined()
  pass(4000)
  expect(state().hint).toBe('full')
})

test('lines written now come next, then the thought that was there before', () => {
  const {round, bin, pass, state, drag} = play()
  round.openSheet()
  pass(5000)
  expect(round.clock.secondsLeft).toBe(40)
  round.throwOwn(['mine', 'ours'], ['mine', 'ours'])
  expect(state().card.thought).toEqual({text: 'mine', own: true})
  pass(200)
  drag(0, 90, 300)
  round.openSheet()
  round.throwOwn(['mine', 'ours', 'late'], ['late'])
  pass(600)
  expect(state().card.thought.text).toBe('late')
  bin(2)
  expect(state().card.thought).toEqual({text: 'thought 1', own: false})
})

test('saved lines come first, but not in place of a thought in the hand', () => {
  const early = play(['mine', '', 'mine', 'ours'])
  expect(early.state().card.thought.text).toBe('mine')
  early.bin(2)
  expect(early.state().card.thought.text).toBe('thought 1')

  const late = play(null)
  late.round.grab(late.at(0, 0), PLACES)
  late.round.addSaved(['mine'])
  expect(late.state().card.thought.text).toBe('thought 1')
  late.round.release(late.at(0, 0), false)
  late.bin()
  expect(late.state().card.thought.text).toBe('mine')
})

test('a slow phone keeps nobody waiting for saved lines', () => {
  const {round, pass, bin, state} = play(null)
  pass(400)
  expect(state().ready).toBe(true)
  round.throwOwn(['mine', 'ours'], ['mine', 'ours'])
  round.addSaved(['saved'])
  pass(200)
  const shown = [0, 1, 2, 3].map(() => {
    const {text} = state().card.thought
    bin()
    return text
  })
  expect(shown).toEqual(['mine', 'ours', 'saved', 'thought 1'])
})

test('nothing swells while the phone is put away', () => {
  const {round, pass} = play()
  pass(1000)
  const before = round.swellAt(1000)
  round.frame(61_000)
  expect(round.swellAt(61_000)).toBe(before)
})

test('when time is up, a thought in the air counts as thrown, and one under a finger doesn’t', () => {
  const flying = play()
  flying.pass(39_720)
  flying.tap()
  flying.drag(0, 150, 200)
  expect(flying.state().thrown).toBe(0)
  flying.pass(60)
  expect(flying.round.clock.finished).toBe(true)
  expect(flying.state().thrown).toBe(1)
  flying.pass(1000)
  expect(flying.state().thrown).toBe(1)

  const held = play()
  held.pass(39_800)
  held.round.grab(held.at(0, 0), PLACES)
  held.round.move(held.at(0, 150))
  held.pass(300)
  held.round.release(held.at(0, 150), true)
  held.pass(1000)
  expect(held.state().thrown).toBe(0)
  expect(held.heard('end')).toHaveLength(1)
})
