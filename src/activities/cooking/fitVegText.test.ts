import {expect, test} from 'vitest'
import {charactersOf} from '../../text/characters.ts'
import {fitVegText, vegFits} from './fitVegText.ts'
import type {VegKind} from './kitchenArt.ts'

test.each<[string, VegKind, string[]]>([
  ['Always late', 'cucumber', ['Always late']],
  ['Always late', 'tofu', ['Always', 'late']],
  ['都怪我，行了吧', 'tomato', ['都怪我，', '行了吧']],
  ['Why is it always me', 'tomato', ['Why is it', 'always me']],
])('how “%s” is set on a %s', (text, kind, lines) => {
  expect(fitVegText(text, kind).lines).toEqual(lines)
})

test('no emoji is split, however long a line is', () => {
  const text = '👩‍👩‍👧🤦🏽‍♀️🇰🇷'.repeat(12)
  const whole = new Set(charactersOf(text))
  for (const kind of ['carrot', 'tofu'] as const) {
    expect(vegFits(text, kind)).toBe(false)
    const shown = fitVegText(text, kind).lines.join('')
    expect(shown.endsWith('…')).toBe(true)
    expect(charactersOf(shown.slice(0, -1)).filter(char => !whole.has(char))).toEqual([])
  }
})
