/** The glue that stays where a label with super glue was torn off, and the faint print of its words. */
import {distance, minus, type Point, plus} from '../../../services/points.ts'
import {isEmojiPoint} from '../../../text/characters.ts'
import {textWidth} from '../../../text/fit.ts'
import type {Place} from '../places.ts'
import {KIND, LABEL_WEIGHT, type LabelKind, nextId} from './labelKinds.ts'

/** A dot with less glue counts as gone. */
export const GLUE_GONE = 0.15
/** How long the shine of clean glue takes to fade, in ms. */
export const SHINE_MS = 400
const SPACING = 9

/** `d` is how much is left of it, from 1 to 0. */
type GlueDot = Point & {r: number; d: number; tone: 0 | 1}
export type Glyph = Point & {ch: string}

/** What the glue takes from the label that left it. */
type Print = Place & {kind: LabelKind; w: number; h: number; fs: number; lines: readonly string[]}

export class GlueResidue implements Place {
  readonly id = nextId()
  readonly x: number
  readonly y: number
  readonly a: number
  readonly w: number
  readonly h: number
  readonly fs: number
  readonly dots: GlueDot[]
  readonly glyphs: readonly Glyph[]
  readonly total: number
  left: number
  /** Counts its changes. */
  ver = 0
  /** When it was rubbed clean. */
  clean: number | undefined
  /** The side of the toy it lies on. */
  side = 0

  constructor(print: Print) {
    ;({x: this.x, y: this.y, a: this.a, w: this.w, h: this.h, fs: this.fs} = print)
    this.dots = spread(print.w, print.h, KIND[print.kind].r + 2)
    this.glyphs = printOf(print)
    this.total = this.left = this.dots.length
  }

  lieOn(side: number) {
    this.side = side
  }

  /** Rubs along a stroke, in coordinates from its middle. Returns whether any glue came off. */
  rub(from: Point, to: Point, length: number, now: number) {
    if (!this.wear(from, to, length)) return false
    this.ver++
    if (this.left <= 0.05 * this.total) this.clean = now
    return true
  }

  private wear(from: Point, to: Point, length: number) {
    const samples = Math.max(1, Math.ceil(length / 4))
    let worn = false
    for (let i = 1; i <= samples; i++) {
      const at = plus(from, minus(to, from), i / samples)
      for (const each of this.dots) {
        const far = distance(each, at)
        if (!each.d || far >= 13) continue
        worn = true
        const before = each.d
        each.d -= 0.026 * (length / samples) * (0.35 + 0.65 * (1 - far / 13))
        if (each.d < 0.08) each.d = 0
        if (before > GLUE_GONE && each.d <= GLUE_GONE) this.left--
      }
    }
    return worn
  }
}

export const makeResidue = (print: Print): GlueResidue => new GlueResidue(print)

/** Spreads dots evenly but not in rows, and puts none outside the rounded corners. */
function spread(w: number, h: number, corner: number) {
  const columns = Math.max(2, Math.round(w / SPACING))
  const rows = Math.max(2, Math.round(h / SPACING))
  const [width, height] = [w / columns, h / rows]
  const dots: GlueDot[] = []
  const stray = () => (Math.random() - 0.5) * 0.3
  for (let i = 0; i < columns * rows; i++) {
    const x = ((i % columns) + 0.5 + stray()) * width - w / 2
    const y = (Math.floor(i / columns) + 0.5 + stray()) * height - h / 2
    const beyond = Math.hypot(
      Math.max(0, Math.abs(x) - (w / 2 - corner)),
      Math.max(0, Math.abs(y) - (h / 2 - corner)),
    )
    if (beyond > corner) continue
    const r = Math.max(width, height) * (0.78 + 0.14 * Math.random())
    dots.push({x, y, r, d: 1, tone: Math.random() < 0.35 ? 1 : 0})
  }
  return dots
}

const EMOJI_PARTS = '\u200D\uFE0E\uFE0F\u20E3'

function printOf({lines, fs}: Print) {
  const leading = 1.22 * fs
  return lines.flatMap((line, i) => {
    const y = leading * (i + 0.5 - lines.length / 2)
    const chars = [...line]
    let x = -textWidth(line, fs, LABEL_WEIGHT) / 2
    return chars.flatMap((ch, k): Glyph[] => {
      const width = textWidth(ch, fs, LABEL_WEIGHT)
      const middle = x + width / 2
      x += width
      const next = chars[k + 1]
      const emoji =
        isEmojiPoint(ch.codePointAt(0)!) ||
        EMOJI_PARTS.includes(ch) ||
        next === '\uFE0F' ||
        next === '\u20E3'
      return emoji || !ch.trim() ? [] : [{ch, x: middle, y}]
    })
  })
}
