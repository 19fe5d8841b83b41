/** Makes a Japanese title break only between its phrases, which it recognises by the kinds of letters. */
import {BREAK, JOINER} from '../../text/characters.ts'
import {textEms} from '../../text/fit.ts'
import {keepTail} from '../../text/glue.ts'

type Kind = 'hiragana' | 'katakana' | 'kanji' | 'other'

const CLOSING = '、。，！？・」』）'

function kindOf(char = ''): Kind {
  if (/[\u3041-\u309F]/.test(char)) return 'hiragana'
  if (/[\u30A0-\u30FF]/.test(char)) return 'katakana'
  return /[\u4E00-\u9FFF\u3005\u3006]/.test(char) ? 'kanji' : 'other'
}

function startsPhrase(chars: string[], i: number) {
  const char = chars[i]!
  const before = chars[i - 1]!
  if (CLOSING.includes(char)) return false
  if (CLOSING.includes(before) || before === 'を') return true
  // 'ー' lengthens the letter before it, and counts as the same kind.
  const from = kindOf(before === 'ー' && i > 1 ? chars[i - 2] : before)
  const to = char === 'ー' ? from : kindOf(char)
  const isPrefix = 'おご'.includes(before) && (i === 1 || kindOf(chars[i - 2]) !== 'hiragana')
  if (from === 'hiragana') return (to === 'kanji' || to === 'katakana') && !isPrefix
  if (from === 'kanji') return to === 'katakana'
  if (from !== 'katakana') return false
  if (to === 'kanji') return true
  const rest = chars.slice(i).findIndex(each => kindOf(each) !== 'hiragana')
  return to === 'hiragana' && (rest < 0 ? chars.length - i : rest) >= 3
}

/** Prepares a line that contains the title. If a phrase is wider than a line, the title may break anywhere. */
export function jaGoFind(line: string, title: string, emsPerLine: number) {
  const at = line.indexOf(title)
  if (at < 0 || !title) return keepTail(line)
  const pieces: string[] = []
  const chars = [...title]
  chars.forEach((char, i) => {
    if (i === 0 || startsPhrase(chars, i)) pieces.push(char)
    else pieces[pieces.length - 1] += char
  })
  pieces[0] = line.slice(0, at) + pieces[0]
  pieces[pieces.length - 1] += line.slice(at + title.length)
  if (pieces.some(piece => textEms(piece) > emsPerLine)) return keepTail(line)
  return pieces.map(piece => [...piece].join(JOINER)).join(BREAK)
}
