import {describe, expect, test} from 'vitest'
import {getSunnyCopy} from '../calendar/sunnyCopy.ts'
import {JOINER} from '../text/characters.ts'
import {getActivityRegistry} from '../ui/activityRegistry.ts'
import {type CopyTable, copyEn} from './copyEn.ts'
import {copyJa} from './copyJa.ts'
import {copyKo} from './copyKo.ts'
import {copyZh} from './copyZh.ts'
import {getCopy} from './language.ts'
import {getReceiptReportCopy} from './receiptCopy.ts'

type Template = (...args: unknown[]) => unknown
type Leaf = [path: string, value: unknown]

function leavesOf(value: unknown, path = ''): Leaf[] {
  if (typeof value !== 'object' || value === null) return [[path, value]]
  return Object.entries(value).flatMap(([key, part]) =>
    leavesOf(part, path ? `${path}.${key}` : key),
  )
}

/** Texts that also serve as numbers, and as true or false. */
const SAMPLES = ['', '3', '4']

/** Every way to fill a template with the samples. */
function fillings(template: Template) {
  let all: string[][] = [[]]
  for (let i = 0; i < template.length; i++)
    all = all.flatMap(args => SAMPLES.map(sample => [...args, sample]))
  return all
}

const textsIn = (value: unknown): string[] =>
  typeof value === 'function'
    ? fillings(value as Template).flatMap(args => textsIn((value as Template)(...args)))
    : leavesOf(value).flatMap(([, text]) => (typeof text === 'string' ? [text] : []))

test.each([
  ['zh', 6],
  ['ja', 7],
  ['ko', 7],
] as const)('%s has every list as long as English, and %i closing lines', (lang, lines) => {
  const shape = (table: CopyTable) =>
    leavesOf({...table, completionLines: []}).map(([path, value]) => `${path}: ${typeof value}`)
  expect(shape(getCopy(lang))).toEqual(shape(copyEn))
  expect(getCopy(lang).completionLines).toHaveLength(lines)
})

describe.each([
  {
    lang: 'en',
    own: copyEn,
    quotes: /“([^“”]+)”/g,
    between: ' → ',
    script: /[a-z]/i,
    foreign: /['"]|\.\.\.|[\u3000-\u303f\uff00-\uffef]/u,
  },
  {
    lang: 'zh',
    own: copyZh,
    quotes: /「([^「」]+)」/g,
    between: ' - ',
    script: /\p{Script=Han}/u,
    foreign: /['"“”]|\p{Script=Han}[,.!?:;()]|(?<!…)…(?!…)/u,
  },
  {
    lang: 'ja',
    own: copyJa,
    quotes: /「([^「」]+)」/g,
    between: ' → ',
    script: /[ぁ-ヿ\p{Script=Han}]/u,
    foreign: /['"“”]|[ぁ-ヿ\p{Script=Han}][,.!?:;()~]|\.\.\./u,
  },
  {
    lang: 'ko',
    own: copyKo,
    quotes: /“([^“”]+)”/g,
    between: ' → ',
    script: /\p{Script=Hangul}/u,
    foreign: /['"]|\.\.\.|[\u3000-\u303f\uff00-\uffef]/u,
  },
] as const)('$lang', ({lang, own, quotes, between, script, foreign}) => {
  const table = getCopy(lang)
  const activities = getActivityRegistry(lang).map(
    ({icon, id, picture, color, duration, ...texts}) => texts,
  )
  const leaves = leavesOf({...own, activities})
  const texts = leaves.flatMap(([path, value]) => textsIn(value).map(text => ({path, text})))

  test('no text is left in another language', () => {
    const names = /OMBLY|MY|\S+\.html|\b[QSMLv]\d*\b|简体|繁體|English/g
    const isForeign = (text: string) => /\p{L}/u.test(text) && !script.test(text)
    expect(texts.filter(({text}) => isForeign(text.replace(names, '')))).toEqual([])
  })

  test('a template uses everything it is given', () => {
    // in English, these say the same whatever they are given
    const deaf = ['calendar.dutyStatus.notes', 'mine.heroTitleOneLine']
    for (const [path, value] of leaves) {
      if (typeof value !== 'function' || (lang === 'en' && deaf.includes(path))) continue
      const template = value as Template
      for (let i = 0; i < template.length; i++) {
        const heard = fillings(template).some(args => {
          const said = SAMPLES.map(sample =>
            JSON.stringify(template(...Object.assign([...args], {[i]: sample}))),
          )
          return new Set(said).size > 1
        })
        expect(heard, `${path}, argument ${i + 1}`).toBe(true)
      }
    }
  })

  test('a label is quoted word for word', () => {
    const labels = new Set([...texts.map(({text}) => text), getSunnyCopy(lang, false).button])
    // not labels: the app's name, a phrase of the user's, a value filled in
    const others = /^(Ombly|到这儿就行|[34])$/
    for (const {path, text} of texts)
      for (const [, cited = ''] of text.matchAll(quotes))
        for (const label of cited.replace(/[.,]$/, '').split(between))
          expect(labels.has(label) || others.test(label), `${path} cites ${label}`).toBe(true)
  })

  test('texts that are shown side by side differ', () => {
    const {cooldown, calm, completionLines, home, tip} = table
    for (const group of [
      completionLines,
      Object.values(home.tabs),
      Object.values(calm.options).map(({title}) => title),
      [cooldown.stillSend, cooldown.edit, cooldown.forgetIt],
      cooldown.steps.map(({title}) => title),
      Object.values(tip.tiers).map(({thanksTitle}) => thanksTitle),
      table.calendar.heatLabels,
      getReceiptReportCopy(lang).brand.toUpperCase().split(' · '),
      table.modals.privacySections.map(([heading]) => heading),
    ])
      expect(new Set(group).size, group[0]).toBe(group.length)
  })

  test('punctuation is that of the language', () => {
    for (const {path, text} of texts) expect(text, path).not.toMatch(foreign)
  })

  test('the marker finds its words in one line of the hero title', () => {
    const lines = table.home.heroTitle.split('\n')
    expect(lines.filter(line => line.includes(table.home.heroTitleMark))).toHaveLength(1)
  })
})

const {calendar, effects, history, hold, mine, modals, update} = copyEn
const zh = copyZh

test.each([
  [hold.counterLeft(0), '0 characters left'],
  [hold.counterLeft(1), '1 character left'],
  [history.finalHold('Not sent'), 'Not sent'],
  [history.finalHold('Kept'), 'Kept · not sent'],
  [history.quote('say “hi”'), '“say ‘hi’”'],
  [calendar.summaryLine(0, 0, 0, '2 notes'), '0 rescues · 2 notes'],
  [calendar.summaryLine(1, 1, 12, '2 notes'), '1 rescue · 1 other try · average drop 12 · 2 notes'],
  [calendar.cellLabel(5, 0), 'Day 5, nothing logged'],
  [calendar.cellLabel(5, 1, 'Anger −20'), 'Day 5, 1 entry, Anger −20'],
  [calendar.dayTitle(1, 2, 0), 'Sun, Jan 2'],
  [calendar.summaryNone(calendar.monthWord('March', false), false), 'No rescues logged in March'],
  [effects.meta(3, 0), 'Played 3×, no drop logged yet'],
  [mine.heroTitle(1, 0), 'This month you pulled yourself out of it once.'],
  [mine.heroTitle(0, 3), 'You came by 3 times this month, no drop logged yet.'],
  [mine.heroSub(2, 1), expect.stringContaining('1 more isn’t counted')],
  [
    modals.dataBody(1, 0, '2 notes', 2),
    expect.stringMatching(/^1 rescue record, 2 notes, 2 rage receipts, /),
  ],
  [update.rowTitle(null), 'New version’s out'],

  [zh.history.quote('「滚」'), '「『滚』」'],
  [zh.history.finalHold('未发送'), '未发送'],
  [zh.calendar.dayTitle(3, 8, 0), '3月8日 周日'],
  [zh.calendar.cellLabel(8, 2, '救回 20'), '8日，2 条记录，救回 20'],
  [zh.calendar.summaryNone('这个月', true), '这个月还没有保存的成功救援'],
  [
    zh.calendar.summaryLine(0, 2, 0, '心情记录 1 条'),
    '成功救援 0 次 · 另外试了 2 次 · 心情记录 1 条',
  ],
  [zh.effects.meta(3, 2), '玩过 3 次，其中 2 次报出了降幅'],
  [zh.mine.heroTitle(3, 0), '这个月自己缓过来 3\u00a0次。'],
  [
    zh.modals.dataBody(4, 3, '心情记录 2 条', 1),
    expect.stringMatching(
      /^消气记录 4\u00a0条、冷静记录 3\u00a0次、心情记录 2\u00a0条、案底 1\u00a0张，/,
    ),
  ],
])('%s', (said, wanted) => {
  expect(typeof said === 'string' ? said.replaceAll(JOINER, '') : said).toEqual(wanted)
})
