import {expect, test} from 'vitest'
import {pickLine} from './pickLine.ts'

test.each([
  [[], undefined, ''],
  [['a'], 'a', 'a'],
  [['a', 'b'], 'a', 'b'],
  [['a', 'a'], 'a', undefined],
])('from %j after %j: %j', (lines, previous, line) => {
  expect(pickLine(lines, previous)).toBe(line)
})
