/*
 * Guards the rules that the types can't express about the texts of packs: how many there are, how
 * long they may be, and that none is repeated. Small helpers return the texts that break a rule,
 * and the tests compare the result with an empty list, so a failure shows the culprits themselves.
 * The activities' own lists are measured beside those of the packs, because both end up in the
 * same pools. The last tests run the functions that mix the pools and choose scenes, partly with
 * random results, so they check what holds for every shuffle.
 */
import {expect, test} from 'vitest'
import {LANGS, type LangTable} from '../../copy/language.ts'
import {CHANNEL_PAIRS, CHANNEL_PAIRS_ODD} from '../channel/channelPairs.ts'
import {getComfortCopy} from '../comfort/comfortCopy.ts'
import {LOOK_PROMPTS} from '../look/lookPrompts.ts'
import {CHANNEL_PACK, CHANNEL_PACK_ODD, type ChannelPair} from './channelPack.ts'
import {COMFORT_PACK_LINES} from './comfortLines.ts'
import {LOOK_PACK} from './lookPack.ts'
import {
  comfortPool,
  comfortSequence,
  nextScene,
  PACK_TEXTS,
  packOf,
  sceneById,
  sceneItemLabel,
} from './packs.ts'
import {SCENES} from './scenes.ts'

/**
 * Spreading counts code points, so a character that takes two UTF-16 units counts as one.
 * Punctuation counts, too.
 */
const lengthOf = (text: string) => [...text].length
const lengths = (texts: readonly string[]) => texts.map(lengthOf)
/**
 * Both bounds are allowed; what comes back are the texts outside them.
 */
const inRange = (texts: readonly string[], least: number, most: number) =>
  texts.filter(text => lengthOf(text) < least || lengthOf(text) > most)
/**
 * For lists that exist: a null one would throw here.
 */
const sidesOf = (pairs: ChannelPair[] | null) => pairs!.flatMap(({left, right}) => [left, right])

/**
 * Gives each repeat after the first: `['a', 'b', 'a']` yields `['a']`.
 */
const twice = (texts: readonly string[]) => texts.filter((text, i) => texts.indexOf(text) !== i)

// Each row holds the id, the number of lines, and the least and greatest Chinese length.
test.each([
  ['cold', 13, 10, 14],
  ['queen', 13, 12, 21],
  ['feral', 13, 10, 23],
  ['whatever', 11, 2, 6],
  ['hype', 12, 5, 7],
  ['hush', 10, 6, 12],
] as const)('%s has %i lines, whose Chinese fits their cards', (id, count, least, most) => {
  const lines = COMFORT_PACK_LINES[id]
  expect(lines).toHaveLength(count)
  expect(
    inRange(
      lines.map(({zh}) => zh),
      least,
      most,
    ),
  ).toEqual([])
})

test('shrugs have short parts, because each is on a line of its own', () => {
  // “风大，听不清” splits into parts of 2 and 3. A Japanese “。” isn't split off, so “どうぞ。” counts as 4.
  for (const {zh, ja} of COMFORT_PACK_LINES.whatever)
    expect(Math.max(...lengths([...zh.split('，'), ...ja!.split('、')]))).toBeLessThanOrEqual(5)
})

test('prompts have the form that the screen expects', () => {
  const {zh, en, ja, ko} = LOOK_PROMPTS
  const pack = {zh: LOOK_PACK.map(each => each.zh), en: LOOK_PACK.map(each => each.en)}
  expect([zh, en, ja, ko].map(list => list!.length)).toEqual([40, 40, 40, 40])
  expect(pack.zh).toHaveLength(20)
  for (const prompt of [...zh, ...pack.zh]) expect(prompt).toMatch(/^找一个.{1,9}的东西$/)
  for (const prompt of [...en, ...pack.en]) expect(prompt).toMatch(/^Find something .{3,33}$/)
  // One to three parts between bars, each of up to 9 characters. Three full ones would make 27, so
  // the check without bars below also limits the whole to 15.
  for (const prompt of ja!) expect(prompt).toMatch(/^[^|]{1,9}(\|[^|]{1,9}){0,2}$/)
  expect(ja!.filter(prompt => prompt.includes('|'))).toHaveLength(30)
  expect(ja!.filter(prompt => !prompt.endsWith('もの'))).toEqual([])
  expect(
    inRange(
      ja!.map(prompt => prompt.replaceAll('|', '')),
      1,
      15,
    ),
  ).toEqual([])
  expect(ko!.filter(prompt => prompt.endsWith('거'))).toHaveLength(39)
  expect(inRange(ko!, 1, 14)).toEqual([])
})

test('there are many questions, all of them short', () => {
  // A null list has no length, hence the `undefined` for Korean in the packs.
  const counts = ({zh, en, ja, ko}: LangTable<ChannelPair[]>) =>
    [zh, en, ja, ko].map(pairs => pairs?.length)
  expect(counts(CHANNEL_PAIRS)).toEqual([40, 40, 40, 40])
  expect(counts(CHANNEL_PAIRS_ODD)).toEqual([12, 12, 12, 12])
  expect(counts(CHANNEL_PACK)).toEqual([20, 20, 20, undefined])
  expect(counts(CHANNEL_PACK_ODD)).toEqual([10, 10, 10, undefined])
  const {zh, en, ja, ko} = CHANNEL_PAIRS
  expect(inRange(sidesOf(zh), 1, 7)).toEqual([])
  expect(inRange(sidesOf(en), 1, 20)).toEqual([])
  expect(inRange(sidesOf(ja), 1, 9)).toEqual([])
  expect(inRange(sidesOf(ko), 1, 10)).toEqual([])
  expect(inRange(sidesOf(CHANNEL_PAIRS_ODD.en), 12, 21)).toEqual([])
  const broken = CHANNEL_PAIRS_ODD.ja!.filter(
    ({left, right}) => /\n/.test(left) && /\n/.test(right),
  )
  expect(broken).toHaveLength(5)
})

test('a text of a pack is used nowhere else, or its tag would hang there, too', () => {
  const texts = PACK_TEXTS.map(([text]) => text)
  // Only left sides, since `packOf` knows a question by that side.
  const own = [CHANNEL_PAIRS, CHANNEL_PAIRS_ODD].flatMap(({zh, en, ja, ko}) =>
    [zh, en, ja!, ko!].map(pairs => pairs.map(({left}) => left)),
  )
  const {zh, en, ja, ko} = LOOK_PROMPTS
  const comforts = LANGS.flatMap(lang => {
    const {palaceLines, notWorthLines, whateverLines, madnessLines} = getComfortCopy(lang)
    return [palaceLines, notWorthLines, whateverLines, madnessLines]
  })
  const lists = [...own, ...comforts, zh, en, ja!, ko!]
  expect(twice(texts)).toEqual([])
  // Two of these lists may share a text with each other, but not with a pack.
  for (const list of lists) {
    expect(twice(list)).toEqual([])
    expect(list.filter(text => packOf(text))).toEqual([])
  }
})

test('each scene has fourteen things with different names, four or five to a bin', () => {
  for (const scene of SCENES) {
    const bins = [0, 1, 2].map(bin => scene.items.filter(([its]) => its === bin).length)
    expect(bins).toEqual(scene.id === 'fridge' ? [4, 5, 5] : [5, 4, 5])
    for (const lang of LANGS)
      expect(twice(scene.items.map((_, i) => sceneItemLabel(scene, i, lang)))).toEqual([])
  }
})

test('lines of a pack join those of its mode; Korean takes the English ones', () => {
  const base = ['a']
  expect(comfortPool('palace', 'ko', base)).toEqual([
    'a',
    ...COMFORT_PACK_LINES.queen.map(({en}) => en),
  ])
  // `toBe` asks for the very same array: a mode without a pack gets its base back uncopied.
  expect(comfortPool('other', 'en', base)).toBe(base)
  expect(packOf(comfortPool('palace', 'ko', base)[1])?.id).toBe('queen')
})

test('in a sequence the first and the last lines stay, and no line of the pack comes twice', () => {
  const seq = Array.from({length: 25}, (_, i) => `${i}`)
  // With 25 lines and a tail of 2, places 1 to 22 may change, and 7 of them do.
  const mixed = comfortSequence('dance', 'en', seq, 2, 7)
  const swapped = mixed.filter((line, i) => line !== seq[i])
  expect([mixed.length, mixed[0], mixed[23], mixed[24]]).toEqual([25, '0', '23', '24'])
  expect([swapped.length, twice(swapped)]).toEqual([7, []])
  // A tail of 24 leaves 25 - 1 - 24 = 0 places, so nothing changes.
  expect(comfortSequence('dance', 'en', seq, 24, 7)).toEqual(seq)
})

test('the next place to tidy is always another one', () => {
  // Four places are possible. With an even pick, 60 draws miss one of them about once in eight
  // million runs.
  const next = Array.from({length: 60}, () => nextScene('desk'))
  expect(new Set(next)).toEqual(new Set(['snacks', 'vanity', 'fridge', 'closet']))
  expect(sceneById('desk')).toBeUndefined()
})
