// Hand lettering: each stroke of a character is one brush mark in ink over the same mark in colour, printed out of
// register.
import {type Art, curve, map, PAPER, type Path} from '../kit/index.ts'

/** The strokes of 口, the left part of characters for cries and noises. */
const MOUTH = ['0.6,5.6 1.2,14', '0.6,5.8 5.8,5.4! 5.3,13.6', '1.3,13 5.4,12.6']

/** The width and the strokes of each character, on a grid 14 high for Latin letters and 20 by 20 for Chinese ones. */
const STROKES: Record<string, [width: number, ...strokes: string[]]> = {
  A: [10.5, '5.4,-0.4 0,14', '5.2,0 10.6,14.2', '2.2,9.4 8.6,8.8'],
  B: [
    8.6,
    '0.6,0 0.4,14',
    '0,0.5 5.8,0.6 7.4,3.6 5,6.4 0.8,6.8',
    '0.8,6.8 7,7.2 8.8,10.4 6,13.6 0,13.8',
  ],
  E: [8, '0.6,0 0.4,13.8', '0.4,0.4 7.6,-0.4', '0.5,7 6.4,6.2', '0.2,13.8 8,13'],
  H: [9, '0.6,0 0,14', '9,0 8.6,14.4', '0.5,7.6 9,6.4'],
  I: [2, '1,0 0.7,14'],
  M: [12, '1.4,0 0,14', '1.4,0 6,8.6', '11,0 6,8.6', '11,0 12,14.4'],
  N: [9.4, '0.8,14 0.8,0! 8.8,14! 9.2,-0.4'],
  O: [11, '6,0 1.4,2.6 0,8 3,13.4 8,13 11,7.4 9,1.4 5,-0.2'],
  P: [8, '0.4,0 0.6,14.4', '0,0.6 5.6,0 8.4,3.4 6,7 0.8,7.8'],
  S: [8, '7.8,1.8 4.4,-0.2 0.8,2.2 2,5.8 6.4,7.8 7.8,11 4.6,14 0,12.2'],
  T: [9.6, '0,0.8 10,-0.2', '5,0.6 4.8,14.2'],
  W: [13, '0,0 3.2,14! 6.8,4.4! 9.8,14! 13.4,-0.4'],
  '!': [3, '1.6,-1 1.2,9', '1,13.4 1.5,13.8'],
  一: [23, '1,10.6 8,10 19.6,9 17.8,10.6'],
  二: [22, '4,5.2 10,4.8 16.4,4.2', '0.6,15.8 9,15.2 20,14.6 18.4,16'],
  '—': [20, '0,10.4 10,9.6 20,9.8'],
  '～': [16, '0,10.5 4,7.5 8,9.6 12,11.4 16,8.4'],
  呼: [
    20,
    ...MOUTH,
    '18.4,0.8 13,2.4 8.6,3',
    '9.4,5.8 11,8.6',
    '18,5 15.8,8.4',
    '7.4,11.2 20.6,10.4',
    '14,2.8 14.4,19.6! 11,18',
  ],
  哈: [
    20,
    ...MOUTH,
    '13.6,0.2 10.6,5 6.8,8.6',
    '13.8,0.4 17,5 21,8',
    '10.8,9.4 17,9',
    '9.4,12.6 9.9,19.8',
    '9.4,12.6 18,12! 17.4,19.4',
    '9.9,18.9 17.4,18.5',
  ],
  啊: [
    21,
    '0,5.6 0.4,13.6',
    '0,5.8 4,5.4! 3.7,13.2',
    '0.5,12.8 3.8,12.4',
    '6.6,3 10.2,2.6! 8.2,7.2',
    '8.2,7.2 10.8,10 8.4,12.6',
    '6.6,3 6.8,20',
    '12,3.4 21.4,2.8',
    '12.8,7 13.1,12.8',
    '12.8,7 16.6,6.8! 16.2,12.4',
    '13.1,12.3 16.4,12',
    '19.6,3.2 19.8,19! 16.6,17.8',
  ],
  咚: [
    20,
    ...MOUTH,
    '12.2,0 10.2,4.2 7.4,7.6',
    '11.2,3.2 17.6,2.6! 13.6,8 7.6,12.4',
    '10.6,5.8 14.6,9.4 20.8,11.8',
    '12.4,12.8 15.4,14.8',
    '11,16.6 15,19.8',
  ],
  砰: [
    21,
    '0.2,3 8.2,2.4',
    '4.6,3 3,7.6 0,12.4',
    '2.8,9.4 3.1,16.8',
    '2.8,9.4 7.2,9! 6.9,16.2',
    '3.1,15.9 6.9,15.5',
    '10.6,2.6 20.4,2',
    '11.8,5 13.4,8.4',
    '19,4.4 17.2,8',
    '9.6,11.4 21.4,10.6',
    '15.4,2.6 15.6,20.2',
  ],
  哼: [
    20,
    ...MOUTH,
    '13,-0.6 14,2.4',
    '7.6,4.4 20.4,3.4',
    '9.8,7 10.2,10.8',
    '9.8,7 17.6,6.4! 17.1,10.6',
    '10.2,10.4 17.1,10',
    '9,13.6 18,12.8! 14.2,16',
    '14.2,16 14.6,20.4! 11,19.2',
  ],
}

/** How wide a word is. */
const widthOf = (text: string, k: number, w: number) =>
  [...text].reduce((sum, sign) => sum + STROKES[sign]![0] * k + w * 1.7, -w * 1.7)

type Lettering = {
  size: number
  w: number
  /** Without a colour the letters are hollow: a scream that nobody hears. */
  colour?: string
  turn?: number
  /** A white rim, to stand out on something dark. */
  halo?: boolean
}

/** A word around its middle, in letters `size` units high and strokes `w` wide, which dance a little on the line. */
export const lettering =
  (text: string, x: number, y: number, {size, w, colour, turn = -8, halo}: Lettering) =>
  (a: Art) => {
    const isLatin = /^[ -~]+$/.test(text)
    const k = size / (isLatin ? 14 : 20)
    const signs = (paint: (marks: Path[]) => void) => {
      let at = -widthOf(text, k, w) / 2
      ;[...text].forEach((sign, i) => {
        const [wide, ...lines] = STROKES[sign]!
        const tall = sign === '!' && !isLatin ? 1.4 : 1
        const marks = lines.map(line => map(curve(line), ([u, v]) => [u * k, v * k * tall]))
        const place = {x: at, y: -size / 2 + (i % 2 ? size * 0.06 : 0), turn: i % 2 ? 4 : -4}
        a.at(place, () => paint(marks))
        at += wide * k + w * 1.7
      })
    }
    const rub = (marks: Path[], width: number, tone: string) => {
      for (const mark of marks) a.tone(mark, tone, {w: width, ends: [1, 0.8]})
    }
    const ink = (marks: Path[], width: number, tone?: string) => {
      for (const mark of marks) a.line(mark, {w: width, ends: [1, tone ? 0.8 : 0.6], colour: tone})
    }
    a.at({x, y, turn}, () => {
      if (halo) signs(marks => rub(marks, w * 3.2, PAPER))
      if (colour) a.at({x: 2, y: 2}, () => signs(marks => rub(marks, w * 1.5, colour)))
      signs(marks => ink(marks, colour ? w : w * 2))
      if (!colour) signs(marks => ink(marks, w, PAPER))
    })
  }
