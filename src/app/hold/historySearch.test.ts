import {expect, test} from 'vitest'
import {getCopy} from '../../copy/language.ts'
import type {MessageHoldHistoryRecord} from '../../store/messageHoldHistory.ts'
import {groupByDay, matches, newestFirst, splitHits} from './historySearch.ts'

const record = (originalDraft: string, savedAt = new Date()): MessageHoldHistoryRecord => ({
  id: originalDraft,
  originalDraft,
  savedAt: savedAt.toISOString(),
  status: '保留',
})

test.each([
  ['You NEVER listen', 'never', 'You [NEVER] listen'],
  ['you never\u00a0listen', 'r l', 'you neve[r\u00a0l]isten'],
  ['说好的 呢', '好的', '说[好的] 呢'],
  ['aaa', 'aa', '[aa]a'],
  ['İ is long', 'is', 'İ [is] long'],
  ['nothing', '  ', 'nothing'],
  ['nothing', '', 'nothing'],
])('%s, searched for %s', (text, query, shown) => {
  const pieces = splitHits(text, query)
  expect(pieces.map(({text, hit}) => (hit ? `[${text}]` : text)).join('')).toBe(shown)
})

test('the search ignores case, and later changes to a text', () => {
  expect(matches(record('Why ME'), 'me')).toBe(true)
  expect(matches({...record('why'), editedDraft: 'me'}, 'me')).toBe(false)
})

test('days come newest first, with their year unless it is this one', () => {
  const now = new Date()
  const early = new Date(now.getFullYear(), now.getMonth(), now.getDate(), 0, 1)
  const old = new Date(2024, 2, 5, 23, 59)
  const days = groupByDay(
    newestFirst([record('old', old), record('early', early), record('late', now)]),
    getCopy('en'),
  )
  expect(days.map(({records}) => records.map(({id}) => id))).toEqual([['late', 'early'], ['old']])
  expect(days[1]?.title).toBe('Tue, Mar 5 · 2024')
})
