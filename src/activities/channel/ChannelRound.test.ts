import {afterEach, expect, test, vi} from 'vitest'
import {ChannelRound} from './ChannelRound.ts'
import {getRandomChannelSwitchQuestions} from './channelQuestions.ts'

afterEach(() => void vi.restoreAllMocks())

test.each([
  ['a quick thumb', 50, 1],
  ['a calm player', 2260, 5],
  ['a player who put the phone down', 40_000, 30],
])('%s: %i ms for each of two questions make %i s', (_, gap, seconds) => {
  const round = new ChannelRound(getRandomChannelSwitchQuestions('en', 2), 1000)
  for (const answer of [1, 2]) {
    round.answer(1000 + answer * gap)
    expect(round.next()).toBe(answer < 2)
  }
  expect(round.store.getState()).toEqual({index: 1, answered: 2, seconds})
})

test('an odd question is neither among the first two nor the last, and leaves its table as it was', () => {
  const places = new Set<number>()
  for (let round = 0; round < 300; round++) {
    const questions = getRandomChannelSwitchQuestions('ja')
    expect(new Set(questions.map(({left}) => left)).size).toBe(10)
    const odd = questions.flatMap((question, i) => (question.odd ? [i] : []))
    expect(odd.length).toBeLessThan(2)
    for (const place of odd) places.add(place)
  }
  expect([...places].sort()).toEqual([2, 3, 4, 5, 6, 7, 8])
  vi.spyOn(Math, 'random').mockReturnValue(0)
  expect(getRandomChannelSwitchQuestions('ja', 3).some(({odd}) => odd)).toBe(false)
})
