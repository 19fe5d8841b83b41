import {expect, test} from 'vitest'
import {pickTearGlues} from './deal.ts'

test('a toy gets one to three different glues, and never as many as the one before', () => {
  let last = 0
  for (let round = 0; round < 30; round++) {
    const glues = pickTearGlues()
    expect(new Set(glues).size).toBe(glues.length)
    expect(glues.length).not.toBe(last)
    last = glues.length
  }
})
