import {expect, test} from 'vitest'
import {forLang, LANGS} from '../../copy/language.ts'
import {smashTextMaxUnits} from '../../store/smashItems.ts'
import {textWidth} from '../../text/fit.ts'
import {widthUnits} from '../../text/widthUnits.ts'
import {girlSkin} from '../../theme/skin.ts'
import {typeRamp} from '../../theme/theme.ts'
import {BIG_NOTE, NOTE_WIDTH} from './floatNotes.ts'
import {setLine} from './slabLine.ts'
import {getSmashCopy} from './smashCopy.ts'
import {slabColorsOf, smashMaterials} from './smashMaterials.ts'

const longest = {zh: 9, en: 34, ja: 8, ko: 15}

test.each(LANGS)('%s has its words, all different and short enough for their place', lang => {
  const copy = getSmashCopy(lang)
  const {suggestions, fortunes} = copy
  expect([suggestions.length, fortunes.length]).toEqual([8, 15])
  expect(new Set([...suggestions, ...fortunes]).size).toBe(23)
  for (const line of suggestions) {
    expect([...line].length).toBeLessThanOrEqual(longest[lang])
    expect(widthUnits(line)).toBeLessThanOrEqual(smashTextMaxUnits)
  }
  expect(suggestions.filter(line => /[他她]/.test(line)).length).toBe(lang === 'zh' ? 1 : 0)
  const halves = lang === 'ja' || lang === 'ko' ? 2 : 1
  for (const line of fortunes) expect(line.split('\n').length).toBe(halves)

  const tables = [copy, ...Object.values(smashMaterials)]
  for (const {hitLines, heavyLines} of tables) {
    if (!hitLines || !heavyLines) continue
    const hits = 'en' in hitLines ? forLang(hitLines, lang) : hitLines
    const heavy = 'en' in heavyLines ? forLang(heavyLines, lang) : heavyLines
    expect([new Set(hits).size, new Set(heavy).size]).toEqual([6, 4])
    const tooWide = (lines: readonly string[], size: number) =>
      lines
        .flatMap(line => line.split('\n'))
        .filter(line => textWidth(line, size, typeRamp.cardTitle.fontWeight) > NOTE_WIDTH)
    expect(tooWide(hits, typeRamp.cardTitle.fontSize)).toEqual([])
    expect(tooWide(heavy, BIG_NOTE.fontSize)).toEqual([])
  }
})

test('each material has its colour', () => {
  const slabs = Object.values(smashMaterials).map(material => [
    material.id,
    slabColorsOf(material, girlSkin, girlSkin).slab,
  ])
  expect(Object.fromEntries(slabs)).toEqual({
    glass: '#87c4fb',
    ice: '#c1dff8',
    stone: '#aba59d',
    bubble: '#beacf9',
    plastic: '#b9e4b7',
    ceramic: '#fffcf4',
    wood: '#e9b272',
    jelly: '#ff9eb9',
  })
})

const SLAB = {width: 330, height: 230}

test.each([
  ['stays whole and large', 'No.', 30, [['N', 'o', '.']]],
  ['takes smaller type for a long word', 'Unbelievableeee!!', 26, 1],
  ['breaks what is longer than the slab', 'A'.repeat(40), 22, 3],
  [
    'keeps accents and emojis whole',
    'Ne\u0301 👨‍👩‍👧🤦🏽‍♀️',
    30,
    [
      ['N', 'e\u0301', ' '],
      ['👨‍👩‍👧', '🤦🏽‍♀️'],
    ],
  ],
])('a line %s', (_, text, fontSize, groups) => {
  const line = setLine(text, SLAB)
  expect(line.type.fontSize).toBe(fontSize)
  expect(typeof groups === 'number' ? line.groups.length : line.groups).toEqual(groups)
})
