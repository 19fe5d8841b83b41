/** Splits a prompt into its first words and the thing to look for, and fits that into its box. */
import type {Lang} from '../../copy/language.ts'
import type {Size} from '../../services/points.ts'
import {JOINER, WIDE} from '../../text/characters.ts'
import {fitType, fitWordsIn, type TypeRampStep} from '../../text/fit.ts'
import {keepTail, keepWords} from '../../text/glue.ts'

const PROMPT_RAMP: readonly TypeRampStep[] = [
  {upTo: 26, fontSize: 40, lineHeight: 50},
  {upTo: 38, fontSize: 34, lineHeight: 42},
  {fontSize: 29, lineHeight: 36},
]

export const KEYWORD_WEIGHT = 900

/** The first words. Chinese and English prompts contain them; to Japanese and Korean ones they are added. */
const LEADS: Record<Lang, string> = {
  zh: '找一个',
  en: 'Find something ',
  ja: 'さがして',
  ko: '찾아봐',
}

export function splitPrompt(prompt: string, lang: Lang) {
  const lead = LEADS[lang]
  if (lang === 'ja' || lang === 'ko') return {lead, keyword: prompt}
  if (!prompt.startsWith(lead)) return {lead: '', keyword: prompt}
  return {lead: lead.trim(), keyword: prompt.slice(lead.length)}
}

const lengthOf = (text: string) => [...text].length

const jaPerLine = ({width}: Size, fontSize: number) =>
  Math.max(2, Math.floor((width + 0.5) / fontSize))

/** A line may end only at a "|". */
function jaPromptLines(text: string, perLine: number) {
  const lines: string[] = []
  for (const segment of text.split('|')) {
    const longer = (lines.at(-1) ?? '') + segment
    if (lines.length && lengthOf(longer) <= perLine) lines[lines.length - 1] = longer
    else lines.push(segment)
  }
  return lines
}

function fitJaPrompt(text: string, box?: Size) {
  if (!box) return fitType(text.replaceAll('|', ''), PROMPT_RAMP)
  const longest = Math.max(...text.split('|').map(lengthOf))
  const {fontSize, lineHeight} =
    PROMPT_RAMP.find(step => {
      const perLine = jaPerLine(box, step.fontSize)
      const height = jaPromptLines(text, perLine).length * step.lineHeight
      return longest <= perLine && height <= box.height
    }) ?? PROMPT_RAMP.at(-1)!
  return {fontSize, lineHeight}
}

const jaPromptText = (text: string, perLine: number) =>
  jaPromptLines(text, perLine)
    .map(line => [...line].join(JOINER))
    .join('\n')

/** The text of a keyword with its line breaks, and the type in which it fits its box. */
export function setKeyword(keyword: string, lang: Lang, box?: Size) {
  // A text without Japanese characters is English, and breaks at its spaces.
  if (lang === 'ja' && WIDE.test(keyword)) {
    const type = fitJaPrompt(keyword, box)
    const perLine = box ? jaPerLine(box, type.fontSize) : Number.POSITIVE_INFINITY
    return {type, text: jaPromptText(keyword, perLine)}
  }
  const type = box
    ? fitWordsIn(() => keyword, PROMPT_RAMP, box, KEYWORD_WEIGHT)
    : fitType(keyword, PROMPT_RAMP)
  const lastWords = keyword.split(' ').slice(-2).join(' ')
  if (lang !== 'zh' && lastWords.length > 10) return {type, text: keyword}
  return {type, text: WIDE.test(keyword) ? keepTail(keyword, 2) : keepWords(keyword, [lastWords])}
}
