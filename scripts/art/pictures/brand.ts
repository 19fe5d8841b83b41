// The logo mark, the Chinese wordmarks and the app's icons.
import {type Canvas, createCanvas} from '@napi-rs/canvas'
import {Art, box, C, CREAM, cropped, curve, map, oval, PAPER} from '../kit/index.ts'
import {blunt} from './icon.ts'

/** A burst of anger with a plaster on it. */
const logo = () => {
  const a = new Art(160, 160, {px: 4, off: 2.4})
  a.at({x: 10, y: 10}, () => {
    a.shape(
      '76,-3! 91,24! 118,20! 114,47! 141,60! 117,78! 126,106! 97,105! 90,135! 66,114! 43,127! 35,101! 5,95! 23,70! 3,51! 31,42! 29,12! 57,24! z',
      C.red,
      {line: 8, shade: [4, 6]},
    )
    a.tone('39,55 46,45 57,41', PAPER, {w: 7, ends: [0.8, 0.5]})
    a.at({x: 70, y: 67, turn: -32}, () => {
      a.shape(box(-39, -15, 78, 30, 14, 1), C.skin, {line: 6, shade: [0, 7]})
      a.line('-15,-14 -15,14', blunt(4.6)).line('15,-14 15,14', blunt(4.6))
    })
  })
  return filling(cropped(a.print()), 560, 550)
}

/** The launch animation lines the mark up by its frame, so the ink has to reach all four sides. */
const filling = (picture: Canvas, w: number, h: number) => {
  const c = createCanvas(w, h)
  c.getContext('2d').drawImage(picture, 0, 0, w, h)
  return c
}

/** The strokes of 气一下, "be angry for a moment", each character on a square of 20 x 20. */
const SIGNS = {
  气: [
    '5.6,0.4 4,3.8 0.4,7.4',
    '5,3 18,2.2',
    '4.6,7.2 15,6.6',
    '1,11.6 13.2,10.8! 13.4,15 15.4,18.8 19.4,19.4! 19.6,15.2',
  ],
  氣: [
    '5.6,-0.6 4,3 0.4,6.2',
    '5,2.2 18,1.4',
    '4.6,5.6 15,5',
    '1,9.2 14.6,8.4! 14.6,14.6 16.2,18.8 19.8,19.4! 20,15.2',
  ],
  米: [
    '2.2,11.8 3.8,13.6',
    '10.8,11.2 9.4,13.4',
    '0.6,15.4 12,14.8',
    '6.4,11.6 6.3,20.4',
    '5.2,16.2 3.2,18.6 0.6,19.8',
    '7.4,16.2 9.2,18.4 12,19.4',
  ],
  一: ['0.2,11.4 4,9.6 12,9.8 18.4,8.6'],
  下: ['0.4,2.8 19.4,1.8', '9.4,2.8 9.2,20', '11,8.2 17.4,13'],
}
type Sign = keyof typeof SIGNS

/** Ink over the same strokes in red, printed out of register. */
const wordmark = (air: Sign[]) => {
  const a = new Art(1013 / 3, 112, {off: 4})
  const write = (signs: Sign[], x: number, w: number, turn = 0) =>
    a.at({x, y: 10, turn}, () => {
      const strokes = signs
        .flatMap(sign => SIGNS[sign])
        .map(stroke => map(curve(stroke), ([u, v]) => [u * 4.4, v * 4.4]))
      for (const s of strokes) a.tone(s, C.red[0], {w: w * 1.15, ends: [1, 0.8]})
      for (const s of strokes) a.line(s, {w, ends: [1, 0.7]})
    })
  write(air.slice(0, 1), 16, air.length > 1 ? 10.5 : 13.5, -2)
  if (air.length > 1) write(air.slice(1), 16, 7.5, -2)
  write(['一'], 127, 15.5)
  write(['下'], 230, 13.5, 2)
  return a
}

/** The mascot at its angriest, on the same grid of 30 that the app draws it on. */
const face = (a: Art, x: number, y: number, size: number) =>
  a.at({x, y, scale: size / 30}, () => {
    const u = size / 30
    a.shape(oval(15, 15, 14.2, 14), C.red, {line: 2 * u, shade: [1.4 * u, 1.8 * u]})
    a.tone('3.6,18 3.4,14.6 4.2,11.6', PAPER, {w: 1.5 * u, ends: [0.8, 0.5]})
    for (const flip of [false, true])
      a.at({x: 15, flip}, () => {
        a.black(oval(5, 12, 2.1, 2.2))
        a.line('1.6,8.5 8.6,5.8', {w: 2.2 * u, ends: [1, 0.9]})
      })
    // a plaster (the other one looks worse)
    a.at({x: 24.4, y: 17.8, turn: -58}, () => {
      a.shape(box(-3.6, -1.7, 7.2, 3.4, 1.6, 0), C.skin, {line: 0.9 * u})
      for (const x of [-1.4, 1.4]) a.line(`${x},-1.6 ${x},1.6`, {w: 0.7 * u, ends: [1, 1]})
    })
    a.line('10.6,21.8 12,18.8 15,18 18,18.8 19.4,21.8', {w: 2.1 * u, ends: [1, 0.9]})
  })

const launcher = (share: number, ground?: string) => {
  const a = new Art(128, 128, {px: 8, off: 1.6})
  const size = 128 * share
  face(a, 64 - size / 2, 64 - size / 2, size)
  const c = createCanvas(1024, 1024)
  const context = c.getContext('2d')
  if (ground) {
    context.fillStyle = ground
    context.fillRect(0, 0, 1024, 1024)
  }
  context.drawImage(a.print(), 0, 0)
  return c
}

export const pictures = {
  'logo-mark.png': logo,
  'wordmark.png': () => wordmark(['气']),
  'wordmark-hant.png': () => wordmark(['氣', '米']),
  'icon.png': () => launcher(0.76, CREAM),
  // the system crops all but the middle
  'adaptive-icon.png': () => launcher(0.59),
}
