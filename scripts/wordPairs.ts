import {readdirSync, readFileSync} from 'node:fs'
import {toHant} from '../src/text/hant.ts'
import {IN_WORD, jaBreakLevel, KANA} from '../src/text/jaPhrases.ts'
import {CHINESE_WORDS} from './chineseWords.ts'

const WRITTEN = /[\u2e80-\u9fff\uff00-\uff60“”‘’—…]+/g

/** Japanese ones that the dictionary often parts, but nobody else does. */
const TOGETHER = ['るま', 'はが', 'てい', 'でい']

const pairsOf = (word: string) => Array.from(word.slice(1), (char, i) => word[i] + char)

/** Everything in Chinese or Japanese that stands in our files. */
function readTexts() {
  const files = readdirSync('src', {recursive: true, encoding: 'utf8'}).filter(
    name => /\.tsx?$/.test(name) && !/\.test\.|hant[A-Z]/.test(name),
  )
  return files.flatMap(name => readFileSync(`src/${name}`, 'utf8').match(WRITTEN) ?? [])
}

/** Two characters side by side that are part of one word more often than not. */
function pairsIn(texts: string[], lang: string, isGap = (_chars: string[], _i: number) => true) {
  const words = new Intl.Segmenter(lang, {granularity: 'word'})
  const votes = new Map<string, number>()
  for (const text of texts) {
    const starts = new Set(Array.from(words.segment(text), ({index}) => index))
    const chars = text.split('')
    for (let i = 1; i < chars.length; i++) {
      const pair = text.slice(i - 1, i + 1)
      if (isGap(chars, i - 1)) votes.set(pair, (votes.get(pair) ?? 0) + (starts.has(i) ? -1 : 1))
    }
  }
  return [...votes].filter(([, vote]) => vote >= 0).map(([pair]) => pair)
}

/** For `src/text/wordPairs.ts`. Japanese has rules for where words end, and needs what these don't know. */
export function findWordPairs() {
  const texts = [...new Set(readTexts())]
  const japanese = texts.filter(text => KANA.test(text))
  const chinese = texts.filter(text => !KANA.test(text))
  const inChinese = pairsIn(chinese, 'zh')
  if (!inChinese.length)
    throw new Error('This Node knows no Chinese words. It takes one with all languages (full ICU).')
  const mayBreak = (chars: string[], i: number) => jaBreakLevel(chars, i) < IN_WORD
  const pairs = [
    ...TOGETHER,
    ...CHINESE_WORDS.flatMap(word => [word, toHant(word)]).flatMap(pairsOf),
    ...inChinese,
    ...pairsIn(chinese.map(toHant), 'zh-Hant'),
    ...pairsIn(japanese, 'ja', mayBreak),
  ]
  return [...new Set(pairs)].sort().join('')
}
