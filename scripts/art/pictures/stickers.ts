// Holiday stickers, each with a white die-cut rim.
import {type Canvas, createCanvas} from '@napi-rs/canvas'
import {type Art, box, C, curve, fitted, oval, PAPER, PX, plump, tube} from '../kit/index.ts'
import {blunt} from './icon.ts'

/**
 * In drawing units; sticker multiplies it by PX, because it works on the printed pixels.
 */
const RIM = 3

/** One closed shape, so that the app can use the sticker as its own shadow. */
const sticker = (draw: (a: Art) => void) => {
  // The result has the same size as this print, so the empty margin around the drawing must be
  // wider than RIM, or the rim is cut off at the edge.
  const art = fitted(72, 72, draw, 5.6, {off: 1.2}).print()
  const out = createCanvas(art.width, art.height)
  const g = out.getContext('2d')
  // Stamps 32 copies in a circle, which widens the silhouette by RIM on all sides. Loose pieces
  // such as confetti grow together with their neighbours where the gap is less than about twice
  // RIM.
  for (let turn = 0; turn < 2 * Math.PI; turn += 0.2)
    g.drawImage(art, RIM * PX * Math.cos(turn), RIM * PX * Math.sin(turn))
  // From here on, a fill replaces the colour of what is already there and keeps its transparency,
  // so the stamped copies turn into one paper-coloured silhouette.
  g.globalCompositeOperation = 'source-in'
  g.fillStyle = PAPER
  g.fillRect(0, 0, out.width, out.height)
  // Without this reset, the last drawImage would keep only the drawing and erase the rim around
  // it.
  g.globalCompositeOperation = 'source-over'
  g.drawImage(art, 0, 0)
  return out as Canvas
}

const party = (a: Art) => {
  a.shape(tube(curve('41,13 45,3 40,-5 46,-12'), 5.4), C.teal, {line: 2.6})
  a.shape(tube(curve('49,21 58,22 62,14 71,15'), 5.4), C.violet, {line: 2.6})
  a.shape(oval(59, 0, 5.4), C.red, {line: 2.6}).shape(oval(27, 1, 4.4), C.violet, {line: 2.4})
  a.shape(oval(60, 35, 4.4), C.teal, {line: 2.4})
  // The cone covers the streamers and confetti behind it. Its open end is the edge from 28,9 to
  // 53,33.
  a.shape('28,9! 53,33! 2,64 -2,60 z', C.yellow, {line: 3.6, shade: [3, 5]})
  a.within(() => {
    a.shape('18,12! 27,22! 47,44! 38,52! 10,30! z', C.red, {line: 2.6})
  })
  a.line('28,9! 53,33! 2,64 -2,60 28,9', blunt(3.6))
  // The mouth of the cone is fitted to that edge: the middle of 28,9 and 53,33 is 40.5,21, half
  // its length is about 17.3, and it slopes by about 44 degrees. Move one and the other has to
  // follow. It comes last to cover the ends of the streamers.
  a.shape(oval(40.5, 21, 17.4, 6.4, 44), C.orange, {line: 3.4, shade: [0, 3]})
}

const lantern = (a: Art) =>
  a.at({turn: 5}, () => {
    // The cast is needed because TypeScript would otherwise widen the pair to number[].
    const rib = {w: 2.4, ends: [0.6, 0.6] as [number, number]}
    a.line('40,0 40,8', blunt(3))
    a.shape('33,62 47,62 49,84 44,80 40,86 36,80 31,84 z', C.yellow, {line: 2.8})
    a.line('40,70 40,77', {w: 1.8})
    a.shape(plump('6,18 74,16 76,56 8,58', 21, 4), C.red, {line: 3.4, shade: 6})
    a.line('24,18 18,37 24,56', rib).line('41,16 41,58', rib).line('58,17 64,36 58,56', rib)
    // The two caps come after the ribs and the tassel, whose ends they hide: the ribs run from
    // about y 16 to 58, the caps cover about 6 to 19 and 55 to 68.
    a.shape(plump('25,7 56,6 57,18 26,19', 4, 0), C.yellow, {line: 3})
    a.shape(plump('26,56 57,55 56,67 27,68', 4, 0), C.yellow, {line: 3})
    a.tone('13,35 13,29 17,24', PAPER, {w: 3.4})
  })

const heart = (a: Art) =>
  a.at({turn: -7}, () => {
    a.shape('33,62 10,43 0,25 3,8 17,0 28,5 34,15! 41,4 53,0 66,8 68,26 56,45 z', C.red, {
      line: 3.8,
      shade: [6, 7],
    })
    a.tone('10,23 12,13 20,9', PAPER, {w: 4.6, ends: [0.8, 0.5]})
    // the crack, sewn up
    a.line('50,12 43,24 50,33 43,45', blunt(2.8))
    // One stitch for each stretch of the crack, set near its middle: 50,12 to 43,24 gives 46.5,18.
    // If the crack moves, these points must move too.
    for (const [x, y] of [
      [46.5, 18],
      [47, 29],
      [46.5, 39],
    ] as const)
      a.line(`${x - 5},${y - 1} ${x + 5},${y + 2}`, blunt(2.4))
  })

const letter = (a: Art) =>
  a.at({turn: -9}, () => {
    a.shape(plump('0,0 70,0 70,50 0,50', 5, 1), C.rose, {line: 3.7, shade: [4, 5]})
    a.line('3,47 25,27', {w: 2.6, ends: [1, 0.5]}).line('67,47 45,27', {w: 2.6, ends: [1, 0.5]})
    a.line('2,3 30,29 40,29 68,3', blunt(3.2))
    // The seal lies over the blunt point of the flap, so it must follow the flap's line.
    a.shape('35,43 22,31 21,21 28,17 35,23! 42,17 49,21 48,31 z', C.red, {line: 3.2, shade: [3, 3]})
  })

/**
 * Drawn around 0,0, so that at() can place, turn and scale it by its middle. The night sky and the
 * fir share it.
 */
const STAR =
  '0,-15! 4.6,-5! 15,-4.4! 7.4,3.2! 9.6,14! 0,8.6! -9.6,14! -7.4,3.2! -15,-4.4! -4.6,-5! z'

const stars = (a: Art) => {
  a.shape(
    '2,7! 19,2 36,6 54,0 69,5! 72,22 68,40 71,60! 53,64 35,60 17,65 1,61! 5,42 0,24 z',
    C.night,
    {line: 3.7, shade: [4, 5]},
  )
  // the Milky Way, which the two stars cross on one night a year
  a.within(() => a.tone('58,-4 47,14 34,30 25,48 8,70', C.lilac[0], blunt(9)))
  a.at({x: 21, y: 23, turn: -12, scale: 1.05}, () => a.shape(STAR, C.yellow, {line: 2.8}))
  a.at({x: 50, y: 42, turn: 10, scale: 1.05}, () => a.shape(STAR, C.rose, {line: 2.8}))
}

const moon = (a: Art) => {
  a.shape(oval(33, 33, 33, 32), ['#FFCF4D', '#F0A92E'], {line: 3.8, shade: [5, 6]})
  a.within(() => {
    // the rabbit in the moon, which everybody sees once they know
    const dark = '#F0A92E'
    a.tone('22,52 20,42 26,35 36,34 46,38 49,47 45,54 z', dark)
    // Head and ears overlap each other and the body, and all have the same colour without an
    // outline, so they merge into one rabbit.
    a.tone(oval(26, 32, 8, 7), dark)
      .tone(oval(25, 19, 3, 8, -8), dark)
      .tone(oval(32, 20, 3, 8, 18), dark)
    a.tone(oval(50, 20, 4, 3.4), dark)
  })
  a.tone('8,28 11,18 18,12', PAPER, {w: 4.4, ends: [0.8, 0.5]})
}

const pumpkin = (a: Art) => {
  a.shape('28,12 27,3 21,-4 31,-8 38,0 40,12 z', C.green, {line: 3.2, shade: [2, 0]})
  a.shape([oval(14, 35, 18, 23), oval(34, 34, 21, 26), oval(54, 35, 18, 23)], C.orange, {
    line: 3.8,
    shade: [5, 6],
  })
  a.line('21,13 16,18', {w: 2.6, ends: [1, 0.4]}).line('47,13 52,18', {w: 2.6, ends: [1, 0.4]})
  a.black('9,30! 20,17! 28,31! z', '40,31! 48,17! 59,30! z')
  a.black('9,36! 21,39 34,40 47,39 59,36! 53,46 44,51 34,52.5 24,51 15,46 z')
  // The teeth are the pumpkin's orange without an outline. Each reaches a little past the edge of
  // the mouth, so it seems to grow out of the skin; they only show on top of the black.
  a.shape(box(23, 37, 8, 8, 1.5, 0), C.orange, {line: 0})
  a.shape(box(38, 45, 7.5, 9, 1.5, 0), C.orange, {line: 0})
}

const fir = (a: Art) =>
  a.at({turn: 4}, () => {
    // Built from the bottom up: the trunk, then three tiers, each hiding the top of the one below.
    // The baubles have to wait until all tiers are there.
    a.shape(box(26, 60, 13, 13, 2, 0), C.wood, {line: 3.2, shade: [4, 0]})
    a.shape('32,28! 50,46 64,60! 49,63 32,60 15,64 0,60! 15,46 z', C.green, {
      line: 3.6,
      shade: [4, 5],
    })
    a.shape('32,10! 46,26 57,40! 44,43 32,40 19,43 7,40! 19,26 z', C.green, {
      line: 3.6,
      shade: [4, 4],
    })
    a.shape('32,-6! 42,8 50,20! 40,23 32,21 23,23 14,20! 23,8 z', C.green, {
      line: 3.6,
      shade: [3, 4],
    })
    a.shape(oval(25, 32, 5.6), C.red, {line: 2.2}).shape(oval(46, 51, 5.6), C.red, {line: 2.2})
    a.shape(oval(21, 53, 5.2), C.yellow, {line: 2.2})
    // the star on top, which has slipped
    a.at({x: 35, y: -8, turn: 24, scale: 0.75}, () => a.shape(STAR, C.yellow, {line: 3}))
  })

export const pictures = {
  'holiday/sticker-party.png': () => sticker(party),
  'holiday/sticker-lantern.png': () => sticker(lantern),
  'holiday/sticker-heart.png': () => sticker(heart),
  'holiday/sticker-letter.png': () => sticker(letter),
  'holiday/sticker-stars.png': () => sticker(stars),
  'holiday/sticker-moon.png': () => sticker(moon),
  'holiday/sticker-pumpkin.png': () => sticker(pumpkin),
  'holiday/sticker-xmas.png': () => sticker(fir),
}
