/** The glue that stays where super glue was torn off, and the faint print of its words. */
import type {Point} from '../../services/points.ts'
import {isEmojiPoint} from '../../text/characters.ts'
import {textWidth} from '../../text/fit.ts'
import {KIND, LABEL_WEIGHT, nextId} from './labelKinds.ts'
import type {Place, TearLabel} from './labels.ts'

/** A dot with less glue counts as gone. */
export const GLUE_GONE = 0.15
const SPACING = 9

/** `d` is how much is left of it, from 1 to 0. */
type GlueDot = Point & {r: number; d: number; tone: 0 | 1}
export type Glyph = Point & {ch: string}

export type GlueResidue = Place & {
  id: number
  w: number
  h: number
  fs: number
  dots: GlueDot[]
  glyphs: Glyph[]
  total: number
  left: number
  /** Counts its changes. */
  ver: number
  /** When it was rubbed clean. */
  clean?: number
  /** The side of the toy it lies on. */
  side: number
}

export function makeResidue(L: TearLabel): GlueResidue {
  const {x, y, a, w, h, fs} = L
  const dots = spread(w, h, KIND[L.kind].r + 2)
  const count = dots.length
  return {
    id: nextId(),
    x,
    y,
    a,
    w,
    h,
    fs,
    dots,
    glyphs: printOf(L),
    total: count,
    left: count,
    ver: 0,
    side: 0,
  }
}

/** Evenly, but not in rows, and none beyond the round corners. */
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

function printOf({lines, fs}: TearLabel) {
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
