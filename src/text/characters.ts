/** Classes of characters that decide where lines break and how wide a text is. */

/** Word joiner: no line break on either side. */
export const JOINER = '\u2060'
export const NO_BREAK_SPACE = '\u00A0'
/** Zero width space: offers a line break. */
export const BREAK = '\u200B'

/** As wide as high: ideographs, kana, Hangul, fullwidth forms. */
export const WIDE = /[\u2E80-\u9FFF\uAC00-\uD7FF\uF900-\uFAFF\uFE30-\uFE4F\uFF00-\uFF60]/
/** Ideographs and kana: a line may break between any two. */
export const CJK = /[\u2E80-\u9FFF]/
export const HANGUL = /[\u1100-\u11FF\u3130-\u318F\uA960-\uA97F\uAC00-\uD7FF]/

// For regular expressions. Plain ranges, as browsers take long to prepare the classes of Unicode.
const IDEOGRAPH_OR_KANA = '\\u3005-\\u3007\\u3041-\\u309F\\u30A1-\\u30FA\\u30FC-\\u9FFF'
/** Letters that the style sheet can hold together: with `word-break: keep-all`, no line breaks between them. */
export const LETTER = `0-9A-Za-z\\u00C0-\\u024F\\u0300-\\u036F\\uAC00-\\uD7A3${IDEOGRAPH_OR_KANA}`

export const OPENING = '“‘「『《【（'
export const CLOSING = '”’」』》】）'
export const STOPS = '，。、；！？'
/** May not begin a line. */
export const NO_LINE_START =
  '，。、；：？！…）」』》】”’·,.;:?!)]%ぁぃぅぇぉっゃゅょゎァィゥェォッャュョヮヵヶー〜・'
/** End a phrase of Chinese, so no line should begin with them. */
export const ZH_PARTICLES = '了的着过得吗呢吧啊呀嘛'
/** End a phrase of Japanese, so no line should begin with them. */
export const JA_PARTICLES = 'のはがをにへ'
export const PUNCTUATION_ONLY = /^[，。、；：？！…—“”‘’「」『』（）《》【】·,.;:?!'"()[\]\s]+$/

export function isEmojiPoint(point: number) {
  return (
    point >= 0x1f000 ||
    (point >= 0x2300 && point <= 0x23ff) ||
    (point >= 0x2600 && point <= 0x27bf) ||
    (point >= 0x2b00 && point <= 0x2bff)
  )
}

const CHARACTER = /\p{RI}{2}|.(?:\p{M}|\p{EMod}|[\u{E0020}-\u{E007F}]|\u200D.)*/gsu

/** Splits a text into characters as people see them: a family of emoji is one, and so is a letter with its accent. */
export const charactersOf = (text: string): string[] => text.match(CHARACTER) ?? []

export const isIdeographic = (char: string) => WIDE.test(char) && !HANGUL.test(char)
