/** Fits a text onto a vegetable: along a long one, or on up to three lines on a round one. */
import {
  CJK,
  charactersOf,
  JA_PARTICLES,
  NO_LINE_START,
  ZH_PARTICLES,
} from '../../text/characters.ts'
import {textWidth} from '../../text/fit.ts'
import {lineParts} from '../../text/lines.ts'
import type {VegKind} from './kitchenArt.ts'
import {VEG, type VegFit} from './vegetables.ts'

const WEIGHT = 800
const SMALLEST = 12
/** At this font size or a smaller one, a text may take more lines than looks good. */
const TIGHT = 14

/** Characters that no line may begin with. */
const NO_START = NO_LINE_START + ZH_PARTICLES

const widthOf = (text: string, size: number) => textWidth(text, size, WEIGHT)

/** Fits any text. The longest ones are cut short. */
export function fitVegText(text: string, kind: VegKind): VegFit {
  return tryFitVeg(text.trim(), kind) ?? shorten(text.trim(), kind)
}

export const vegFits = (text: string, kind: VegKind) => tryFitVeg(text.trim(), kind) !== undefined

/** Keeps words whole. Only Chinese and Japanese ones are split, if the letters would otherwise be small. */
function tryFitVeg(text: string, kind: VegKind) {
  const whole = fitParts(lineParts(text), kind)
  if (!CJK.test(text) || (whole && whole.size > TIGHT)) return whole
  return fitParts(charactersOf(text), kind)
}

function fitParts(parts: string[], kind: VegKind): VegFit | undefined {
  const {long, textW, maxLines, maxSize} = VEG[kind]
  const text = parts.join('')
  for (let size = maxSize; size >= SMALLEST; size--) {
    if (widthOf(text, size) <= textW) return {size, lines: [text]}
    const lines = maxLines > 1 && foldVeg(parts, size, textW)
    if (lines) return {size, lines}
  }
  for (let size = TIGHT; size >= SMALLEST; size--) {
    const lines = (long ? foldVeg : fold3)(parts, size, textW)
    if (lines) return {size, lines}
  }
}

/** Breaks a text into two lines, as evenly as possible. */
function foldVeg(parts: string[], size: number, width: number) {
  let best: {lines: string[]; cost: number} | undefined
  for (let i = 1; i < parts.length; i++) {
    const lines = [parts.slice(0, i).join('').trim(), parts.slice(i).join('').trim()]
    if (!lines[0] || !lines[1] || NO_START.includes(lines[1][0]!)) continue
    const widest = Math.max(...lines.map(line => widthOf(line, size)))
    const cost = widest + (JA_PARTICLES.includes(lines[1][0]!) ? 0.6 * size : 0)
    if (widest <= width && (!best || cost < best.cost)) best = {lines, cost}
  }
  return best?.lines
}

/** Breaks a text into as few lines as it needs, up to three, and then makes these as even as possible. */
function fold3(parts: string[], size: number, width: number) {
  const pack = (limit: number) => {
    const lines = ['']
    for (const part of parts) {
      const line = lines.at(-1)!
      const stays =
        !line || widthOf((line + part).trim(), size) <= limit || NO_START.includes(part[0]!)
      if (stays) lines[lines.length - 1] = line + part
      else lines.push(part)
    }
    const trimmed = lines.map(line => line.trim())
    return lines.length <= 3 && trimmed.every(line => widthOf(line, size) <= width)
      ? trimmed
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
