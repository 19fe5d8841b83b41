import {HANGUL} from '../../text/characters.ts'
import {textEms} from '../../text/fit.ts'

/** A small picture at the face's upper right. All numbers are in px, for a face of `MARKED_SIZE`. */
export type FaceMark = {
  picture: string
  /** Inwards from the face's right edge. */
  right: number
  /** Downwards from the face's upper edge. */
  top: number
  width: number
  height: number
}

export const MARKED_SIZE = 140
const GAP = 6

type Place = {
  /** Size and line height of the type. */
  size: number
  leading: number
  /** Where the lines begin on the card. */
  left: number
  top: number
  cardWidth: number
  cardHeight: number
  /** The gap between the face and the card's right and lower edges. */
  inset: number
  max: number
  min: number
  mark?: FaceMark
}

/**
 * Returns the size of the largest face in the card's lower right corner that doesn't touch the headline, or else `min`.
 */
export function faceThatFits(lines: string[], place: Place) {
  const {size, leading, left, top, max, min} = place
  const ends = lines.map(line => left + lineEms(line) * size)
  for (let face = max; face > min; face -= 2) {
    const startOf = outline(face, place)
    const isClear = (end: number, i: number) =>
      end + GAP <= startOf(top + i * leading, top + (i + 1) * leading)
    if (ends.every(isClear)) return face
  }
  return min
}

/**
 * The width of a line, in ems. Korean letters and narrow exclamation marks take less than other characters, and a wide
 * exclamation mark ends in blank space.
 */
function lineEms(line: string) {
  const words = line.replace(/[!！]+$/, '')
  const marks = line.length - words.length
  const marksEms = line.endsWith('！') ? marks - 0.35 : 0.5 * marks
  return textEms(words) * (HANGUL.test(words) ? 0.82 : 1) + marksEms
}

/** Returns a function that finds the leftmost point of a face and its mark between two heights. */
function outline(face: number, {cardWidth, cardHeight, inset, mark}: Place) {
  const radius = face / 2
  const scale = face / MARKED_SIZE
  const [x, y] = [cardWidth - inset - radius, cardHeight - inset - radius]
  const markTop = mark ? y - radius + mark.top * scale : 0
  return (from: number, to: number) => {
    const away = Math.max(0, from - y, y - to)
    const faceStart = away < radius ? x - Math.sqrt(radius ** 2 - away ** 2) : Infinity
    if (!mark || markTop >= to || markTop + mark.height * scale <= from) return faceStart
    return Math.min(faceStart, cardWidth - inset - (mark.right + mark.width) * scale)
  }
}
