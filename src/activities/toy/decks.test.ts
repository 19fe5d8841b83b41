import {expect, test} from 'vitest'
import {forceNextRoom, makeDeck, pickRoomScene, pickTearGlues} from './decks.ts'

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

test('an empty deck gives nothing until there are items', () => {
  let items: string[] = []
  const draw = makeDeck(() => items)
  expect(draw()).toBeUndefined()
  items = ['a']
  expect([draw(), draw()]).toEqual(['a', 'a'])
})

test('tear toys wear one to three different glues, never as many as the last', () => {
  let last = 0
  for (let round = 0; round < 30; round++) {
    const glues = pickTearGlues()
    expect(new Set(glues).size).toBe(glues.length)
    expect(glues.length).not.toBe(last)
    last = glues.length
  }
})

test('a forced room comes only when it has pictures', () => {
  forceNextRoom('living')
  expect(pickRoomScene()).toBe('living')
  forceNextRoom('kitchen')
  expect(pickRoomScene()).not.toBe('kitchen')
})
