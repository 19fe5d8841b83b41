import type {PhonePage} from '../../tests/phone.ts'
import {goAll} from './goAll.ts'
import type {PhoneName} from './guest.ts'

/** The widths that most phones have, and a tablet. */
const WIDTHS = [320, 360, 384, 412, 800]

const LOCALES = {en: 'en', zh: 'zh', zhHant: 'zh-Hant', ja: 'ja', ko: 'ko'}

type Found = {moment: string; widths: Set<number>}

/** Prints each line that begins or ends inside a word, and in English each lone last word. */
export async function listLines(words: string[]) {
  const found = new Map<string, Found>()
  await goAll(
    moment => words.every(word => moment.includes(word)),
    async (phone, moment, on) => {
      for (const {width, lines} of await readLines(phone))
        for (const fault of faultsIn(lines, on)) {
          const known = found.get(fault) ?? {moment, widths: new Set()}
          found.set(fault, known)
          known.widths.add(width)
        }
    },
    true,
  )
  for (const [fault, {moment, widths}] of [...found].sort())
    console.log(`${fault}   (${moment}, at ${[...widths].sort().join(', ')})`)
  console.log(`${found.size} lines begin or end inside a word.`)
}

/** The lines of all texts, at each width. */
async function readLines(phone: PhonePage) {
  const usual = phone.viewportSize()!
  const texts: {width: number; lines: string[]}[] = []
  for (const width of WIDTHS) {
    await phone.setViewportSize({...usual, width})
    await phone.pass(50)
    for (const lines of await phone.evaluate(linesInPage)) texts.push({width, lines})
  }
  await phone.setViewportSize(usual)
  await phone.pass(50)
  return texts
}

/** Runs in the page. Of a word that is longer than its place, the parts come as one line. */
function linesInPage() {
  const place = document.createRange()
  const texts = [...document.querySelectorAll('.text')].filter(
    text => !text.parentElement!.closest('.text') && text.checkVisibility(),
  )
  return texts.map(text => {
    const lines = ['']
    const nodes = document.createTreeWalker(text, NodeFilter.SHOW_TEXT)
    let last: DOMRect | undefined
    while (nodes.nextNode()) {
      const node = nodes.currentNode as Text
      let at = 0
      for (const char of node.data) {
        place.setStart(node, at)
        at += char.length
        place.setEnd(node, at)
        const [box] = place.getClientRects()
        if (box && char.trim()) {
          if (last && box.left < last.left && box.top > last.top + last.height / 2) lines.push('')
          last = box
        }
        lines[lines.length - 1] += char
      }
    }
    return lines
  })
}

/** As short as this, the last of three words looks lost as well. */
const LONE_WORD = /^[\w’-]+\W?$/
const SHORT_WORD = /^[\w’]{1,4}\W?$/

function faultsIn(lines: string[], on: PhoneName) {
  const text = lines.join('')
  const words = [...new Intl.Segmenter(LOCALES[on], {granularity: 'word'}).segment(text)]
  const faults: string[] = []
  let end = 0
  for (const [i, line] of lines.slice(0, -1).entries()) {
    const start = end
    end += line.length
    const word = words.find(({index, segment}) => index < end && index + segment.length > end)
    const isLong = /^[!-~]+$/.test(line) || (word && word.index <= start) // it has the whole line, and needs more
    if (word?.isWordLike && !isLong) faults.push(`${line.trim()}｜${lines[i + 1]!.trim()}`)
  }
  const last = lines.at(-1)!.trim()
  const lone = text.trim().split(/\s+/).length > 3 ? LONE_WORD : SHORT_WORD
  if (on === 'en' && lines.length > 1 && lone.test(last))
    faults.push(`${lines.at(-2)!.trim()}｜${last}`)
  return faults
}
