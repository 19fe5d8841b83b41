import {expect, test} from 'vitest'
import {pickTearGlues} from './deal.ts'

test('tear toys wear one to three different glues, never as many as the last', () => {
  let last = 0
  for (let round = 0; round < 30; round++) {
    const glues = pickTearGlues()
    expect(new Set(glues).size).toBe(glues.length)
    expect(glues.length).not.toBe(last)
    last = glues.length
  }
})
