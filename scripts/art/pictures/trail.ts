// Decorations along the month's trail in the partner calendar, in their sizes on the screen.
import {Art, box, C, curve, oval, PAPER, plump, tube} from '../kit/index.ts'
import {blunt} from './icon.ts'

const small = (w: number, h: number, pixels: number) => new Art(w, h, {px: pixels / w, off: 1.1})

/** The trail sets out from the papers at its right end. */
const desk = () => {
  const a = small(74.8, 37.4, 272)
  for (const x of [11, 60]) a.shape(box(x - 2.5, 22, 5, 13, 1, 0), C.lilac, {line: 2})
  a.shape(box(43, 22, 21, 9.5, 1.6, 0.3), C.sky, {line: 2.1, shade: [0, 2]}).line(
    '51,26.5 56,26.5',
    {w: 1.7},
  )
  // a lamp that is nodding off
  a.line('16,18 20,9 13,4.5', blunt(2.1))
  a.shape('14,2 7.5,3.5 4,10.5! 12,13.5! 16,7 z', C.violet, {line: 2.2, shade: [0, 2]})
  a.shape(box(12, 15.4, 9, 3.6, 1.4, 0), C.lilac, {line: 1.9})
  a.shape(plump('52,12 71,11 72,18 53,18', 1, 0), C.white, {line: 2, shade: [0, 2]})
  a.line('54,15 69,14.4', {w: 1.4, ends: [1, 0.8]})
  a.shape(box(2.4, 17.6, 69.4, 5.8, 2.2, 0.4), C.lilac, {line: 2.4, shade: [0, 2]})
  return a
}

const mug = () => {
  const a = small(66, 30.8, 240)
  a.shape('21,22.4 30,19.4 44,21.4 56,20.4 63,23.9 56,27.6 42,26.8 32,27.8 20,26.8 z', C.night, {
    line: 2.1,
  })
  a.tone('46,24.4 54,24.2', '#A3A8CC', {w: 1.5})
  a.shape(tube(curve('12,10 12,4.8 20,4.4 21,10'), 3), C.sky, {line: 2})
  a.shape(plump('4,9.4 27,7.6 29,26 5,26.6', [6, 2, 2, 6], 0.6), C.sky, {line: 2.4, shade: [0, 4]})
  a.shape(oval(28, 16.8, 4.6, 9.2), C.white, {line: 2.2}).black(oval(28.6, 18, 2.6, 6.4))
  a.tone('9,12 15,11.4', PAPER, {w: 2})
  return a
}

const blower = () => {
  const a = small(39.6, 52.8, 144)
  a.shape(tube(curve('20,34 20,47'), 4.6), C.lilac, {line: 2.1})
  a.shape(plump('10,45 30,45 33,50.2 7,50.2', 2.6, 0.4), C.lilac, {line: 2.3, shade: [0, 2]})
  a.shape(oval(19.8, 19.6, 17.4, 17.2), C.sky, {line: 2.5, shade: [2, 3]})
  for (const turn of [20, 140, 260])
    a.at({x: 19.8, y: 19.6, turn}, () =>
      a.shape('0,-1 -5.6,-6 -4,-13 3,-13.4 5,-7 z', C.violet, {line: 2, shade: [2, 0]}),
    )
  a.shape(oval(19.8, 19.6, 3.6), C.white, {line: 2})
  return a
}

/** The trail arrives at its upper left corner. */
const letter = () => {
  const a = small(96.8, 37.4, 352)
  a.shape('7,5! 78,3.4! 92,33! 17,34.4! z', C.lilac, {line: 2.5, shade: [2, 3]})
  a.line('18.4,33 42,19', {w: 2, ends: [1, 0.5]}).line('90,31.6 61,18', {w: 2, ends: [1, 0.5]})
  a.shape('7,5! 78,3.4! 53,21 48,21.6 z', C.sky, {line: 2.3, shade: [0, 2]})
  a.shape('51,27 44,21 43.4,16.4 47.4,15 50.4,17.6! 53,14.8 57.4,16 57,20.8 z', C.violet, {line: 2})
  return a
}

export const pictures = {
  'calendar/deco-desk.png': desk,
  'calendar/deco-mug.png': mug,
  'calendar/deco-blower.png': blower,
  'calendar/deco-letter.png': letter,
}
