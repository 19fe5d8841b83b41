import {expect, test} from 'vitest'
import {makeDeck} from './decks.ts'

test('a deck deals every item in each pass and none twice in a row', () => {
  const items = ['a', 'b', 'c']
  const draw = makeDeck(() => items)
  let last = ''
  for (let pass = 0; pass < 50; pass++) {
    const dealt = items.map(draw)
    expect([...dealt].sort()).toEqual(items)
    expect(dealt[0]).not.toBe(last)
    last = dealt[2]!
  }
})

test('an empty deck deals nothing until there are items', () => {
  let items: string[] = []
  const draw = makeDeck(() => items)
  expect(draw()).toBeUndefined()
  items = ['a']
  expect([draw(), draw()]).toEqual(['a', 'a'])
})
