import {afterEach, expect, test, vi} from 'vitest'
import {LANGS} from '../../copy/language.ts'
import {time} from '../../platform/time.ts'
import {setUnlimitedPlay} from '../../services/unlimitedPlay.ts'
import type {SceneId} from '../packs/packs.ts'
import {isAllSorted, OrganizeRound, totalOf} from './OrganizeRound.ts'
import {binAt, wayToBin} from './places.ts'
import {getObjectPool, makeRoundObjects, type RoundObject} from './roundObjects.ts'
import type {Thing} from './Thing.ts'

afterEach(() => {
  setUnlimitedPlay(false)
  vi.restoreAllMocks()
})

const PLAY = {width: 376, height: 400}

test('every place has 14 things with different names, and two rounds in a row share few of them', () => {
  for (const lang of LANGS)
    for (const scene of ['desk', 'snacks', 'vanity', 'fridge', 'closet'] satisfies SceneId[]) {
      const labels = getObjectPool(lang, scene).map(({label}) => label)
      expect(new Set(labels).size).toBe(14)
      const [first, second] = [1, 2].map(() => makeRoundObjects(lang, scene).map(o => o.label))
      expect(first!.filter(label => second!.includes(label)).length).toBeLessThan(3)
    }
})

test('a thing dropped in the middle of its bin is in it; a small push doesn’t count', () => {
  for (const item of makeRoundObjects('en', 'desk')) {
    const {dx, dy} = wayToBin(item, PLAY)
    expect(binAt(item, dx, dy, PLAY)).toBe(item.category)
    expect(binAt(item, dx, dy - 120, PLAY)).toBe(item.category) // high above still counts
    expect(binAt(item, dx, dy + 60, PLAY)).toBeUndefined()
    expect(binAt(item, dx, 35, PLAY)).toBeUndefined()
  }
})

test('two fingers drag two things, each over its own bin, and a third may take one over', () => {
  const frames: (() => void)[] = []
  vi.spyOn(time, 'frame').mockImplementation(run => void frames.push(run))
  const round = new OrganizeRound('en')
  round.play = PLAY
  const [one, other] = round.store.getState().things as [Thing, Thing]
  const drag = (thing: Thing, id: number) => {
    const {dx, dy} = wayToBin(thing.item, PLAY)
    thing.grab({id, x: 0, y: 0, time: 0})
    thing.move({id, x: dx, y: dy, time: 16})
  }
  const hovers = () => round.store.getState().hovers
  drag(one, 1)
  drag(other, 2)
  other.release({id: 2, x: 0, y: 0, time: 32}, false)
  expect(hovers()[one.item.id]).toEqual({bin: one.item.category, own: true})
  expect(hovers()[other.item.id]).toBeUndefined()
  // The newest finger has it: where the first one goes no longer matters.
  expect(one.grab({id: 3, x: 0, y: 0, time: 40})).toBe(true)
  one.release({id: 1, x: 0, y: 0, time: 48}, true)
  expect(one.isHeld).toBe(true)
  for (const thing of [one, other]) thing.stop()
  for (const frame of frames) frame()
})

test('an endless round goes from place to place, and its report covers all of them', () => {
  setUnlimitedPlay(true)
  const round = new OrganizeRound('en')
  const state = () => round.store.getState()
  const putAll = (items: RoundObject[]) => {
    for (const item of items) round.put(item)
  }
  expect(round.wrapUp()).toBe(false)
  const {scene} = state()
  putAll(state().things.map(({item}) => item))
  expect(isAllSorted(state())).toBe(true)
  expect(round.isFinished(state())).toBe(false)
  round.goOn()
  expect(state().scene).not.toBe(scene)
  putAll(
    state()
      .things.slice(0, 3)
      .map(({item}) => item),
  )
  expect(round.wrapUp()).toBe(true)
  expect(round.isFinished(state())).toBe(true)
  expect(totalOf(state())).toBe(11)
  expect(state().scene).toBe(scene) // the other place is still a mess
  round.restart()
  expect(totalOf(state())).toBe(0)
})
