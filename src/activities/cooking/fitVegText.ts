/** How a line stands on a vegetable: along a long one, on up to three lines on a round one. */
import {
  CJK,
  charactersOf,
  JA_PARTICLES,
  NO_LINE_START,
  ZH_PARTICLES,
} from '../../text/characters.ts'
import {textWidth} from '../../text/fit.ts'
import type {VegKind} from './kitchenArt.ts'
import {VEG, type VegFit} from './vegetables.ts'

const WEIGHT = 800
const SMALLEST = 12
/** From here down a text may take more lines than looks good. */
const TIGHT = 14

/** No line begins with one of these. */
const NO_START = NO_LINE_START + ZH_PARTICLES

const widthOf = (text: string, size: number) => textWidth(text, size, WEIGHT)

/** Every text gets its place, the longest ones cut short. */
export function fitVegText(text: string, kind: VegKind): VegFit {
  return tryFitVeg(text.trim(), kind) ?? shorten(text.trim(), kind)
}

export const vegFits = (text: string, kind: VegKind) => tryFitVeg(text.trim(), kind) !== undefined

function tryFitVeg(text: string, kind: VegKind): VegFit | undefined {
  const {long, textW, maxLines, maxSize} = VEG[kind]
  for (let size = maxSize; size >= SMALLEST; size--) {
    if (widthOf(text, size) <= textW) return {size, lines: [text]}
    const lines = maxLines > 1 && foldVeg(text, size, textW)
    if (lines) return {size, lines}
  }
  for (let size = TIGHT; size >= SMALLEST; size--) {
    const lines = (long ? foldVeg : fold3)(text, size, textW)
    if (lines) return {size, lines}
  }
}

/** In two, as evenly as possible. */
function foldVeg(text: string, size: number, width: number) {
  const wide = CJK.test(text)
  const chars = charactersOf(text)
  let best: {lines: string[]; cost: number} | undefined
  for (let i = 1; i < chars.length; i++) {
    if (!wide && chars[i] !== ' ') continue
    const lines = [chars.slice(0, i).join('').trim(), chars.slice(i).join('').trim()]
    if (!lines[0] || !lines[1] || NO_START.includes(lines[1][0]!)) continue
    const widest = Math.max(...lines.map(line => widthOf(line, size)))
    const cost = widest + (JA_PARTICLES.includes(lines[1][0]!) ? 0.6 * size : 0)
    if (widest <= width && (!best || cost < best.cost)) best = {lines, cost}
  }
  return best?.lines
}

/** On as few lines as a full box needs, and then as evenly as so many allow. */
function fold3(text: string, size: number, width: number) {
  const wide = CJK.test(text)
  const tokens = wide ? charactersOf(text) : text.split(' ')
  const pack = (limit: number) => {
    const lines = ['']
    for (const token of tokens) {
      const line = lines.at(-1)!
      const longer = wide || !line ? line + token : `${line} ${token}`
      const stays = !line || widthOf(longer, size) <= limit || (wide && NO_START.includes(token))
      if (stays) lines[lines.length - 1] = longer
      else lines.push(token)
    }
    return lines.length <= 3 && lines.every(line => widthOf(line, size) <= width)
      ? lines.map(line => line.trim())
      : undefined
  }
  let best = pack(width)
  if (!best) return
  let [low, high] = [width / 2, width]
  for (let i = 0; i < 6; i++) {
    const middle = (low + high) / 2
    const lines = pack(middle)
    if (lines?.length === best.length) {
      best = lines
      high = middle
    } else low = middle
  }
  return best
}

function shorten(text: string, kind: VegKind): VegFit {
  const {textW, maxLines} = VEG[kind]
  const lines: string[] = []
  let left = charactersOf(text)
  while (left.length && lines.length < maxLines) {
    const last = lines.length === maxLines - 1
    const line = (count: number) =>
      left.slice(0, count).join('').trim() + (last && count < left.length ? '…' : '')
    let count = left.length
    while (count > 1 && widthOf(line(count), SMALLEST) > textW) count--
    lines.push(line(count))
    left = left.slice(count)
  }
  return {size: SMALLEST, lines}
}
