// What all drawings of the workout share. Each is drawn three times, so that the lines seem alive.
import {
  type Art,
  BOILS,
  type Colour,
  curve,
  Doodle,
  PAPER,
  type Path,
  type Pt,
} from '../kit/index.ts'

export type Draw = (a: Art) => void

/** How far lines stick out from under the colours, where parts turn. */
const LINE = 3.7

/** The drawings of a move by their layers; "14-en" has English letters. */
export const doodles = (move: string, layers: Record<string, Draw>) =>
  Object.fromEntries(
    Object.entries(layers).flatMap(([layer, draw]) =>
      BOILS.map(boil => {
        const [place, letters] = layer.split('-')
        const name = [move, place, boil, ...(letters ? [letters] : [])].join('-')
        return [`madness/${name}.webp`, () => new Doodle(boil, draw)]
      }),
    ),
  )

/** The ink behind forms that turn at a joint. All ink is behind all colours there, so that no line crosses a joint. */
export const inked =
  (...forms: (Path | string)[]): Draw =>
  a => {
    for (const form of forms) a.black(form).line(form, {w: 2 * LINE, shake: 0.35})
  }

/** The colour of forms that turn at a joint. */
export const filled =
  (colour: Colour, ...forms: (Path | string)[]): Draw =>
  a => {
    a.shape(forms, colour, {line: 0})
    // Without a rim, the white of the paper shows as a hairline where two forms meet.
    for (const form of forms)
      a.tone(form, typeof colour === 'string' ? colour : colour[0], {w: 1.2, shake: 0})
  }

/** Colour that has slipped to the lower right, as in print, but never leaves its form. */
export const printed = (a: Art, form: Path | string, colour: Colour, shade = 0) => {
  const [flat, dark] = typeof colour === 'string' ? [colour, colour] : colour
  a.shape(form, PAPER, {line: 0}).within(() => {
    a.at({x: 2, y: 2}, () => a.tone(form, dark))
    if (shade) a.at({x: 2 - shade, y: 2 - shade}, () => a.within(() => a.tone(form, flat)))
  })
}

/**
 * A limb that hangs from `top` to `bottom`, round at both ends so that it turns there without a gap. `left` and `right`
 * are how far its sides swell, and `peak` is where they swell most.
 */
export const limb = (
  x: number,
  [top, bottom]: Pt,
  [r0, r1]: Pt,
  [left, right]: Pt = [0, 0],
  peak = 0.4,
): Path => {
  const side = (sign: 1 | -1, swell: number) =>
    Array.from({length: 33}, (_, i): Pt => {
      const t = i / 32
      const bump = Math.sin(Math.PI * t ** (Math.log(0.5) / Math.log(peak))) ** 2
      return [x + sign * (r0 + (r1 - r0) * t + swell * bump), top + (bottom - top) * t]
    })
  const cap = (y: number, r: number, start: number) =>
    Array.from({length: 15}, (_, i): Pt => {
      const angle = start + ((i + 1) / 16) * Math.PI
      return [x + r * Math.cos(angle), y + r * Math.sin(angle)]
    })
  return {
    pts: [
      ...side(1, right),
      ...cap(bottom, r1, 0),
      ...side(-1, left).reverse(),
      ...cap(top, r0, Math.PI),
    ],
    closed: true,
  }
}

/** The background of a figure: a patch of colour, scribbled to and fro with a broad felt pen. */
export const scribble =
  (colour: string, left: number, top: number, right: number, bottom: number, w = 26): Draw =>
  a => {
    const rows = Math.max(2, Math.round((bottom - top - w) / (w * 0.6)))
    const middle = (top + bottom) / 2
    const pts = Array.from({length: rows + 1}, (_, i) => {
      const y = top + w / 2 + ((bottom - top - w) * i) / rows
      // The rows are shorter at the top and the bottom, and vary in length.
      const round = 1 - (Math.abs(y - middle) / (bottom - top)) ** 2 * 1.3
      const reach = ((right - left - w) / 2) * round - ((i * 7) % 5) * 3.4
      const lean = (i % 2 ? 1 : -1) * reach
      return `${(left + right) / 2 + lean},${y + (i % 2 ? -4 : 3)}`
    })
    a.tone(curve(pts.join(' ')), colour, {w, ends: [0.9, 0.6], shake: 0.9})
  }

/** Several ink strokes of the same width. */
export const strokes =
  (w: number, ...lines: string[]): Draw =>
  a => {
    for (const line of lines) a.line(line, {w, ends: [0.5, 0.8]})
  }

export const both =
  (...draws: Draw[]): Draw =>
  a => {
    for (const draw of draws) draw(a)
  }

/** A line where the figure leaves the square, so that it seems to stand behind it, and not to be cut off. */
export const ledge =
  (y: number): Draw =>
  a =>
    a.line(`12,${y} 70,${y - 0.8} 150,${y + 0.6} 230,${y - 0.6} 288,${y}`, {
      w: 4.2,
      ends: [0.4, 0.3],
    })

/** Draws something mirrored, on the other side of the figure. */
export const mirrored =
  (draw: Draw): Draw =>
  a =>
    a.at({x: 300, flip: true}, () => draw(a))
