// The results of the weather quiz, except the thunderstorm, which has the quiz's own icon.
import {type Art, box, C, curve, oval, PAPER, plump, tube} from '../kit/index.ts'
import {blunt, character} from './icon.ts'

/**
 * Everything is placed around 0,0, the middle of the storm's eye, so arms, grooves and eye share
 * one centre. The layers go from back to front: shoe, arms, grooves, eye.
 */
const typhoon = (a: Art) => {
  // Turns an angle in degrees and a radius into a point for a path string. Heights are squashed to
  // 0.94, so at(90, 50) gives 0.0,47.0.
  const at = (turn: number, r: number) => {
    const angle = (turn * Math.PI) / 180
    return `${(r * Math.cos(angle)).toFixed(1)},${(r * 0.94 * Math.sin(angle)).toFixed(1)}`
  }
  // last year's shoe, which the storm has brought back
  a.at({x: 33, y: -27, turn: 28}, () => {
    a.shape('-9,-14! 4,-14! 5,-3 16,3 18,11! -9,11! z', C.brown, {line: 3.4, shade: [0, 3]})
    a.line('-9,6 17,6', blunt(2.6))
  })
  /** One arm of the storm: from the notch outwards to the tip, and back below it to the next notch. */
  const blade = (from: number) =>
    [
      at(from, 24),
      at(from + 40, 28),
      at(from + 80, 32),
      at(from + 120, 35.5),
      at(from + 160, 39),
      at(from + 200, 43),
      `${at(from + 236, 49)}!`,
      at(from + 212, 36),
    ].join(' ')
  // The arms start half a turn apart. blade(40) runs out to its tip at 276 degrees and radius 49,
  // then back to 252 and radius 36, and the outline goes on to 220 and radius 24, where blade(220)
  // starts. After the second arm, z closes the shape at the first notch.
  a.shape(`${blade(40)} ${blade(220)} z`, C.teal, {line: 3.8, shade: [4, 4]})
  // Each groove carries on the edge that came back from a tip, past the notch and inwards. The one
  // at 220 goes back to 120 degrees while its radius shrinks from 24 to about 19.5, so it stays
  // clear of the eye. These angles must match the ones given to blade.
  for (const turn of [40, 220])
    a.line([0, 25, 50, 75, 100].map(on => at(turn - on, 24 - on / 22)).join(' '), {
      w: 3.4,
      ends: [1, 0.4],
    })
  a.shape(oval(0, 0, 14, 12.5), PAPER, {line: 3.4})
  a.within(() => {
    a.black(oval(2, 2, 5, 5.4))
    // The lid is 36 wide and the eye only 28, so it has to be drawn inside the eye, and after the
    // pupil, to lie over it.
    a.shape('-18,-3! 18,-5! 18,-18! -18,-18! z', C.teal, {line: 3.2})
  })
  // The same oval once more, because the lid is painted over the upper part of the ring.
  a.line(oval(0, 0, 14, 12.5), {w: 3.4})
}

const hail = (a: Art) => {
  // Each row is x, y, size and turn for one hailstone outline drawn around 0,0. The largest, at
  // 1.3, also hangs lowest.
  for (const [x, y, size, turn] of [
    [7, 52, 1, -16],
    [58, 51, 0.9, 34],
    [33, 60, 1.3, 8],
  ])
    a.at({x, y, turn, scale: size}, () => {
      a.shape('-9,-5! -2,-10! 8,-7! 10,3! 3,10! -7,7! z', C.sky, {line: 3.3, shade: [3, 3]})
      a.line('-5,-3.5 -1,-1.5 5,-5', blunt(2.2)).line('-1,-1.5 1.5,6', blunt(2.2))
    })
  a.shape(
    [
      oval(9, 24, 13, 11),
      oval(25, 13, 15, 14),
      oval(45, 18, 14, 13),
      oval(56, 27, 11, 9),
      box(5, 20, 54, 16, 7),
    ],
    C.white,
    {line: 3.8, shade: [4, 5]},
  )
  // its innocent face
  a.line('15,14 20,11.5 25,13', blunt(3.2)).line('37,13 42,11.5 47,14', blunt(3.2))
  a.black(oval(21, 19.5, 2.8, 3.2), oval(41, 19.5, 2.8, 3.2)).black(oval(31, 27.5, 2.6, 2.4))
}

const plum = (a: Art) => {
  // The middle row is shifted by 5, about half the spacing of 11, so that the drops don't line up
  // in columns. In that row, x = 15 gives a stroke from 10,43 to 8,48. The rain comes first, so
  // the sock hides the drops behind it.
  for (const [row, shift] of [
    [33, 0],
    [43, -5],
    [53, 0],
  ])
    for (const x of [4, 15, 26, 37, 48, 59, 70])
      a.line(`${x + shift},${row} ${x + shift - 2},${row + 5}`, blunt(2.6))
  a.shape(
    [plump('-4,12 76,12 76,27 -4,27', 8, 1), oval(22, 12, 14, 8), oval(46, 11, 18, 9)],
    C.lilac,
    {
      line: 3.8,
      shade: [4, 4],
    },
  )
  a.line('18,10 27,10', blunt(3.2)).line('42,10 51,10', blunt(3.2))
  a.black(oval(24, 15, 2.6, 2.8), oval(48, 15, 2.6, 2.8)).line('32,21.5 41,20.5', blunt(3))
  // a sock that hasn't been dry since Thursday
  const sock = curve('25,42! 40,42! 39.5,54 53,58 55,66 48,71 29,70 24.5,62 z')
  a.shape(sock, C.pink, {line: 3.5, shade: [0, 4]})
  a.within(() => {
    a.tone('24,49 42,49', PAPER, blunt(3.4)).tone('24,56 40,55', PAPER, blunt(3.4))
    a.shape(oval(54, 65, 8, 10), C.white, {line: 2.8})
  })
  // The stripes and the white toe run past the sock's edge and are cut off there, so its outline
  // is drawn again on top.
  a.line(sock, {w: 3.5})
}

const flash = (a: Art) => {
  const cloud = [
    oval(8, 38, 14, 13),
    oval(20, 19, 17, 16),
    oval(46, 16, 19, 17),
    oval(62, 36, 14, 14),
  ]
  // The box fills the gaps between the lobes and gives the cloud its flat bottom at y 52. The glow
  // repeats these parts smaller, which leaves a violet border all round.
  a.shape([...cloud, box(4, 28, 60, 24, 9)], C.violet, {line: 3.8, shade: [4, 5]})
  // the flash lights it up inside, but the face shows nothing
  a.shape(
    [
      oval(9, 36, 10.5, 10),
      oval(22, 21, 12, 11),
      oval(45, 18, 13, 11),
      oval(60, 35, 10.5, 10.5),
      box(10, 24, 49, 21, 7),
    ],
    '#FFF0A6',
    {line: 0},
  )
  a.shape('33,6! 45,6! 39,17! 48,17! 30,40! 34,25! 25,25! z', C.orange, {line: 3.2})
  a.line('8,28 17,28', blunt(3.2)).line('52,28 61,28', blunt(3.2))
  // The eyes are far apart, at 13 and 56, because the bolt takes up the space from 25 to 48.
  a.black(oval(13, 34, 2.8, 3.2), oval(56, 34, 2.8, 3.2)).line('39,41 49,41', blunt(3.2))
}

const lowPressure = (a: Art) => {
  // a houseplant with drooping leaves
  a.shape(tube(curve('27,68 33,59 45,58 57,67'), 5, 9), C.green, {line: 3.2})
  a.shape(tube(curve('27,70 36,65 43,68 46,76'), 5, 8), C.green, {line: 3.2})
  // The pot follows the leaves, so that it covers the ends from which they grow.
  a.shape('14,68! 36,68! 33,83! 17,83! z', C.red, {line: 3.5, shade: [4, 0]})
  a.shape(
    [
      oval(6, 27, 15, 14),
      oval(22, 13, 17, 15),
      oval(47, 12, 17, 15),
      oval(65, 26, 15, 14),
      plump('-6,24 77,24 68,50 3,50', 14, 5),
    ],
    C.night,
    {line: 3.9, shade: [5, 7]},
  )
  // Both eyes are built alike around x. The lid comes down to y 26, just above the pupil, and has
  // the cloud's own colour, so the upper part of the eye sinks into the cloud. The ring is drawn
  // last, over the lid.
  for (const x of [21, 49]) {
    a.shape(oval(x, 27, 10.5, 10), PAPER, {line: 2.8})
    a.within(() => {
      a.black(oval(x, 31.5, 3.2, 3.4))
      a.shape(`${x - 14},26! ${x + 14},26! ${x + 14},12! ${x - 14},12! z`, C.night, {line: 2.8})
    })
    a.line(oval(x, 27, 10.5, 10), {w: 2.8})
  }
  a.line('28,46 35,42.5 42,46', blunt(3.4))
}

const fog = (a: Art) => {
  // a spoon (it may have been about that)
  a.at({x: 65, y: 9, turn: 9}, () => {
    a.shape(tube(curve('0,6 0,46'), 7), C.red, {line: 3.2})
    a.shape(oval(0, -1, 10.5, 14), C.steel, {line: 3.6, shade: [3, 3]})
    a.tone('-5,0 -4.5,-4 -2,-8', PAPER, {w: 3})
  })
  a.shape(
    [oval(5, 27, 13, 12), oval(20, 13, 16, 15), oval(38, 20, 14, 13), box(0, 22, 48, 20, 6)],
    C.white,
    {line: 3.8, shade: [4, 0]},
  )
  a.line('9,14.5 18,16.5', blunt(3.2)).line('29,12.5 34,10 39,13', blunt(3.2))
  a.black(oval(16, 22.5, 2.8, 3.2), oval(35, 20.5, 2.8, 3.2)).line('21,31 26,29 31,31.5', blunt(3))
  for (const [x, y, length] of [
    [-8, 43, 70],
    [4, 62, 76],
  ]) {
    // Five points along the band, with every second one 2 lower: the first band runs through -8,43
    // 9.5,45 27,43 44.5,45 62,43. The bands come after cloud and spoon, so they hide the cloud's
    // lower edge and part of the handle.
    const wave = [0, 0.25, 0.5, 0.75, 1].map((t, i) => `${x + length * t},${y + (i % 2) * 2}`)
    a.shape(tube(curve(wave.join(' ')), 13.5), C.lilac, {line: 3.5, shade: [0, 3]})
  }
}

const damp = (a: Art) => {
  a.shape(
    '-8,66 0,59 10,61 20,57 34,59 48,57 58,61 68,58 76,65 69,72 58,71 47,76 34,73 20,76 9,71 -1,73 z',
    C.teal,
    {line: 3.5, shade: [0, 4]},
  )
  a.line('-8,-3 14,0 34,1 54,0 76,-3', blunt(3.2))
  // The drop goes over both the puddle and the washing line. Its tip at 34,-4 is later covered by
  // the peg, which therefore has to stay last.
  a.shape('34,-4! 37.5,10 48,23 59,37 58,51 47,62 34,65 21,62 10,51 9,37 20,23 30.5,10 z', C.sky, {
    line: 3.8,
    shade: [6, 6],
  })
  a.tone('15,42 16,34 21,27', PAPER, {w: 4.4, ends: [0.8, 0.5]})
  // its face: no worries
  a.line('22,33 29,31.5', blunt(3.2)).line('41,31.5 48,33', blunt(3.2))
  a.black(oval(26, 39.5, 2.9, 3.3), oval(44, 39.5, 2.9, 3.3)).line(
    '28,49 35,51.5 42,48.5',
    blunt(3.2),
  )
  // the peg from which it hangs
  a.at({x: 34, y: -1, turn: 5}, () => {
    a.shape(plump('-5,-9 5,-9 5,10 -5,10', 2.5, 0), C.red, {line: 3.2, shade: [2, 0]})
    a.line('0,2 0,10', blunt(2.4))
  })
}

export const pictures = {
  'quiz-icons/typhoon.png': () => character(typhoon),
  'quiz-icons/hail.png': () => character(hail),
  'quiz-icons/plum.png': () => character(plum),
  'quiz-icons/flash.png': () => character(flash),
  'quiz-icons/lowPressure.png': () => character(lowPressure),
  'quiz-icons/fog.png': () => character(fog),
  'quiz-icons/damp.png': () => character(damp),
}
