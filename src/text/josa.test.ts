import {expect, test} from 'vitest'
import {josa} from './josa.ts'

test.each<[string, Parameters<typeof josa>[1], string]>([
  ['3월', '은/는', '3월은'],
  ['3월', '으로/로', '3월로'],
  ['집', '으로/로', '집으로'],
  ['친구', '을/를', '친구를'],
  ['v1', '으로/로', 'v1로'],
  ['v3', '으로/로', 'v3으로'],
  ['v2', '으로/로', 'v2로'],
  ['hey@ombly.com', '이/가', 'hey@ombly.com이'],
  ['MAIL', '으로/로', 'MAIL로'],
  ['MAIL', '이/가', 'MAIL이'],
  ['(밥)!', '이/가', '(밥)!이'],
  ['怒', '과/와', '怒와'],
  ['', '은/는', '는'],
])('%s with %s', (word, pair, result) => {
  expect(josa(word, pair)).toBe(result)
})
