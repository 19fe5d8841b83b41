// Pictures for the questions about love. The app lays a label over the upper left corner of most.
import {type Art, box, C, curve, oval, PAPER, plump, tube} from '../kit/index.ts'
import {blunt, picture, placed} from './icon.ts'

/**
 * The heart fills about 0 to 100 both ways, with its tip at 50,96. The faces in crush and bandaid
 * are placed by these coordinates, so a change here shifts them against the outline. The notch
 * carries the ! that marks a sharp corner.
 */
const HEART = '50,96 16,66 0,40 3,16 22,2 40,7 50,24! 60,7 78,2 97,16 100,40 84,66 z'

const cobweb = (a: Art) =>
  a.at({turn: 5}, () => {
    a.shape(plump('-34,-50 34,-50 35,50 -35,50', 12, 1.8), C.night, {line: 4.4, shade: [6, 5]})
    a.shape(plump('-26,-39 26,-39 26,38 -26,38', 4, 0.6), C.sky, {line: 3.2})
    const thread = {w: 2.4, ends: [1, 0.8] as [number, number]}
    // The threads begin at 27,-40 and the rings at y -41, just beyond the screen's edge at 26,-39,
    // so that no loose ends show. This needs the screen to be the last shape drawn before it.
    a.within(() => {
      for (const end of ['-26,-30', '-16,-10', '2,6', '20,16']) a.line(`27,-40 ${end}`, thread)
      a.line('5,-41 4,-33! 8,-24! 15,-18! 24,-16', thread)
      a.line('-12,-41 -11,-31.5! -4,-17! 8,-7! 22,-4', thread)
    })
    // a spider, which has moved in
    a.line('-6,-22 -6,6', thread)
    // The three legs of one side are mirrored around the spider's middle. They start 6 or 7 from
    // it, inside the body's 11, so the body must follow to cover their roots.
    for (const flip of [false, true])
      a.at({x: -6, y: 14, flip}, () => {
        a.line('6,-3 14,-9 18,-2', blunt(2.8)).line('7,1 16,-1 19,6', blunt(2.8))
        a.line('6,5 13,7 15,14', blunt(2.8))
      })
    a.black(oval(-6, 15, 11, 10.4))
    a.shape(oval(-10.5, 13, 4, 4.4), PAPER, {line: 0}).shape(oval(-1, 13, 4, 4.4), PAPER, {line: 0})
    // The pupils sit half a unit towards each other. The flat box, from y 7 to 11.4, cuts off the
    // eyes that begin at 8.6 and so makes one heavy lid for both.
    a.black(oval(-10, 14, 1.7, 2), oval(-1.5, 14, 1.7, 2), box(-16, 7, 20, 4.4, 0, 0))
  })

/**
 * The sign is drawn in its own units and then moved and shrunk: the handle's end at 92,30 lands on
 * 15 + 0.83 × 92 = 91.4 and 12 + 0.83 × 30 = 36.9.
 */
const hanger = (a: Art) =>
  a.at({x: 15, y: 12, scale: 0.83}, () => {
    a.shape(box(30, -8, 26, 46, 9), C.steel, {line: 4, shade: [4, 4]})
    a.shape(plump('18,24 66,20 67,102 19,104', 9, 1.6), C.red, {line: 4.4, shade: [6, 6]})
    a.shape(oval(43, 35, 12, 11), C.steel, {line: 3.6})
    a.shape(tube(curve('43,18 43,31 58,32 92,30'), 14, 12), C.yellow, {line: 4, shade: [0, 4]})
    // The disc goes on after the handle to cover its start at 43,18.
    a.shape(oval(43, 16, 10.5), C.yellow, {line: 4, shade: [2, 3]})
    // the face of a sign that doesn't want to talk either
    a.line('26,66 32,69 38,66', blunt(4)).line('48,65 54,68 60,65', blunt(4))
    a.line('37,82 49,81', blunt(4))
  })

const crush = (a: Art) => {
  a.shape(HEART, C.pink, {line: 4.4, shade: [8, 9]})
  a.tone(oval(35, 58, 7, 5), C.red[0]).tone(oval(84, 51, 6, 5), C.red[0])
  // eyes that look away, a little too hard
  for (const [x, y] of [
    [49, 46],
    [74, 41],
  ]) {
    // The pupil is moved by 4.5,-3, which is about 5.4 from the middle. With its own radius of
    // about 4 it still stays inside the eye of 10, so a larger shift would break the outline.
    a.shape(oval(x, y, 10, 10.5), PAPER, {line: 3.4})
    a.black(oval(x + 4.5, y - 3, 3.6, 4))
  }
  a.line('53,64 58,61 63,63 67,59.5', blunt(3.6))
  a.shape(
    '14,92! 37,77! 49,86! 80,65! 73,57! 105,52! 100,83! 92,75! 50,105! 38,95! 22,105! z',
    C.yellow,
    {line: 4, shade: [0, 5]},
  )
}

const ice = (a: Art) => {
  // The puddle comes before the block, whose lower edge at 80 to 93 has to stand in it.
  a.shape('0,92 8,82 24,79 80,78 97,83 106,92 96,101 70,103 34,102 10,101 z', C.blue, {
    line: 4,
    shade: [0, 5],
  })
  a.shape('13,23! 40,6 90,9! 94,40 91,74! 80,90 66,86 58,93 44,88 30,93 16,85 z', C.sky, {
    line: 4.4,
    shade: [6, 6],
  })
  // The light top facet repeats the first three points of the block, so both strings have to
  // change together.
  a.within(() => a.tone('13,23! 40,6! 90,9! 70,26! z', PAPER))
  a.line('13,23 42,25 70,26! 90,9', {w: 3.2, ends: [1, 0.8]}).line('70,27 71,44', {w: 3.2})
  a.tone('21,36 21,50', PAPER, {w: 5})
  // half-shut eyes: no, nothing is wrong, why?
  for (const x of [33, 58]) {
    a.shape(oval(x, 53, 9, 8.6), PAPER, {line: 3.2})
    // The lid has the colour of the block, so it reads as part of the face. For the eye at 33 it
    // spans 21 to 45 and ends at y 52, which hides the upper 7.6 of an eye that starts at 44.4.
    a.within(() => {
      a.black(oval(x + 4, 55, 3.6, 4))
      a.shape(`${x - 12},52! ${x + 12},52! ${x + 12},40! ${x - 12},40! z`, C.sky, {line: 3.4})
    })
    // The lid also paints over the inner half of the eye's outline, so the outline is drawn once
    // more.
    a.line(oval(x, 53, 9, 8.6), {w: 3.2})
  }
  a.line('40,72 53,71', blunt(3.8))
}

const buzz = (a: Art) => {
  a.line('2,58 -4,64 2,71 -4,78', blunt(3.6)).line('88,66 94,72 88,79 94,86', blunt(3.6))
  a.at({x: 44, y: 56, turn: -8}, () => {
    a.shape(plump('-30,-46 30,-46 31,46 -31,46', 11, 1.6), C.night, {line: 4.4, shade: [5, 4]})
    a.shape(plump('-22,-36 22,-36 22,35 -22,35', 4, 0.6), C.mint, {line: 3.2})
    // the face of a phone that needs a moment to breathe
    for (const x of [-10, 10]) {
      a.shape(oval(x, 5, 7.6, 8.4), PAPER, {line: 3})
      // Taking off 15 percent moves both pupils inwards whatever the side: 10 becomes 8.5 and -10
      // becomes -8.5.
      a.black(oval(x - x * 0.15, 6, 2, 2.2))
    }
    a.line('-9,25 -4,22.5 0,25.5 4,22.5 9,25', blunt(3.4))
  })
  // A message is drawn around its own 0,0, so x and y give the middle of the bubble. At 80 with
  // scale 1.15 the oval spans 80 ± 20.7, from 59.3 to 100.7. The calls come after the phone, so
  // that the bubbles lie on top of it.
  const message = (x: number, y: number, scale: number, colour: readonly [string, string]) =>
    a.at({x, y, scale}, () => {
      a.shape([oval(0, 0, 18, 13.5), '-12,7! -18,20! -1,12! z'], colour, {line: 3.8, shade: [3, 3]})
      a.tone('0,9! -8,2 -8,-4 -4,-6 0,-2! 4,-6 8,-4 8,2 z', C.red[0])
    })
  message(91, 42, 1, C.yellow)
  message(80, 8, 1.15, C.white)
  message(13, 91, 1, C.rose)
}

const diary = (a: Art) =>
  a.at({turn: -6}, () => {
    // The pages come before the cover and stick out beyond it, by 8 on the right (82 against 74)
    // and by 5 below (100 against 95). The line at 78 runs down the strip that stays visible.
    a.shape(plump('6,6 82,6 82,100 6,100', 6, 1), C.white, {line: 4, shade: [5, 0]})
    a.line('78,12 78,95', blunt(2.4))
    a.shape(plump('0,0 74,0 74,95 0,95', [6, 8, 8, 6], 1.6), C.violet, {line: 4.4, shade: [6, 7]})
    a.line('13,2 12,93', blunt(3.2))
    // The clasp reaches from 59 to 83, so it bridges the cover's edge at 74 and holds the pages
    // too.
    a.shape(box(59, 72, 24, 11, 4), C.yellow, {line: 3.6})
    // its face: it has told him everything
    a.tone(oval(24, 65, 6, 4.4), C.pink[0]).tone(oval(64, 62, 6, 4.4), C.pink[0])
    for (const x of [32, 57]) {
      a.shape(oval(x, 51, 9.4, 10.4), PAPER, {line: 3.2})
      a.black(oval(x, 51, 2.8, 3.2))
    }
    a.black(oval(44, 71, 4.4, 5.4))
    a.at({x: 88, y: 86, turn: 16}, () => {
      // The same path is drawn twice, first wide and then narrow in steel, which leaves (8.4 -
      // 2.4) / 2 = 3 of ink on both sides. The lock's body covers the left end; the right end
      // stops at -16, above the body's top at -8, so the lock hangs open.
      a.line('-8,-6 -8,-20 0,-27 9,-22 10,-16', {w: 8.4, ends: [1, 1]})
      a.line('-8,-6 -8,-20 0,-27 9,-22 10,-16', {w: 2.4, ends: [1, 1], colour: C.steel[0]})
      a.shape(plump('-14,-8 14,-8 14,16 -14,16', 7, 1), C.yellow, {line: 4, shade: [4, 4]})
      a.black(oval(0, 1, 3.4), '-1.6,1! 1.6,1! 2.6,10! -2.6,10! z')
    })
  })

const ticket = (a: Art) => {
  // the other ticket, torn in two
  a.at({x: 36, y: 4, turn: 6}, () =>
    a.shape('0,0! 26,0! 32,9! 25,16! 33,25! 27,33! 31,44! 0,44! z', C.red, {
      line: 4.2,
      shade: [0, 6],
    }),
  )
  // The right half has its own ragged left edge and leans at 22 against 6, which opens the gap
  // between the two pieces.
  a.at({x: 82, y: 4, turn: 22}, () =>
    a.shape('0,0! 24,0! 24,14 16,22 24,30 24,44! 0,44! -5,33! 2,25! -7,16! 1,9! z', C.red, {
      line: 4.2,
      shade: [0, 6],
    }),
  )
  a.at({x: 4, y: 50, turn: -5}, () => {
    // The notches are 9 deep on both sides, from 96 in to 87 and from 0 in to 9, and span y 15 to
    // 33.
    a.shape('0,0! 96,0! 96,15 87,24 96,33 96,50! 0,50! 0,33 9,24 0,15 z', C.yellow, {
      line: 4.4,
      shade: [0, 7],
    })
    // Four dashes of 5 with gaps of 6 make the perforation; the last one ends at 43, inside the
    // ticket's height of 50.
    for (const y of [5, 16, 27, 38]) a.line(`74,${y} 74,${y + 5}`, blunt(3.2))
    a.line('22,15 30,13', blunt(3.6)).line('48,13 56,15', blunt(3.6))
    a.black(oval(29, 21, 3.3, 3.8), oval(52, 21, 3.3, 3.8)).line('35,37 41,34 47,37', blunt(3.8))
    a.shape('25,27 29,34 27,39 23,39 21,34 z', C.sky, {line: 2.6})
  })
}

const hourglass = (a: Art) =>
  a.at({turn: 7}, () => {
    // The outline is kept open, without a z, because it is used twice: closed with z as the filled
    // glass, and closed by a return to its first point as a plain line.
    const glass =
      '-31,-44! 31,-44! 31,-26 19,-10 6,0 19,10 31,26 31,44! -31,44! -31,26 -19,10 -6,0 -19,-10 -31,-26'
    a.shape(`${glass} z`, C.sky, {line: 4.2})
    a.within(() => {
      // The sand is drawn too large on purpose, to 34 at the sides and 54 below, while the glass
      // ends at 31 and 44. It therefore fills the glass without following its curve.
      a.shape('-34,16 -15,11 0,7 15,11 34,16! 34,54! -34,54! z', C.yellow, {line: 3})
      a.shape('-9,-13 0,-15 9,-13 0,0 z', C.yellow, {line: 2.6})
    })
    // The sand has covered the inner part of the glass's line, so the line is repeated on top.
    a.line(`${glass} -31,-44!`, {w: 4.2, ends: [1, 1]})
    a.tone('-23,-35 -22,-26', PAPER, {w: 4.6})
    // its face: still nothing
    a.line('-18,21 -9,21', blunt(3.4)).line('9,21 18,21', blunt(3.4))
    a.black(oval(-12, 25.5, 3, 2.8), oval(14, 25.5, 3, 2.8)).line('-4,34.5 6,34', blunt(3.4))
    // The wooden caps come last and overlap the glass by 1, from -57 to -43 and from 43 to 57, to
    // hide its flat ends at 44.
    a.shape(box(-41, -57, 82, 14, 5), C.wood, {line: 4.2, shade: [0, 5]})
    a.shape(box(-41, 43, 82, 14, 5), C.wood, {line: 4.2, shade: [0, 5]})
  })

const cake = (a: Art) => {
  a.shape(oval(50, 92, 54, 11), C.white, {line: 4, shade: [0, 4]})
  a.shape('4,42! 92,30! 96,84! 50,93 8,88! z', C.yellow, {line: 4.4, shade: [7, 5]})
  // The jam runs from 0 to 100, past the slice on both sides, and is cut to it. It has to follow
  // the slice directly, before the icing becomes the last shape.
  a.within(() => a.shape('0,62! 50,66 100,58! 100,66! 50,74 0,70! z', C.red, {line: 3}))
  a.shape(
    '2,44 8,32 40,18 74,14 94,24 96,36 92,47 86,41 79,42 75,55 67,55 64,45 54,45 50,53 42,53 38,46 28,46 23,60 14,59 12,50 z',
    C.rose,
    {line: 4.2, shade: [0, 5]},
  )
  // The stem starts at 81,9, inside the cherry, which is drawn next and covers its foot.
  a.line('81,9 84,-2 93,-8', blunt(3.2))
  a.shape(oval(80, 12, 11, 10.6), C.red, {line: 4, shade: [3, 4]}).tone('74,10 76,6', PAPER, {
    w: 3.4,
  })
  // its face: nobody is this sweet for nothing
  a.black(oval(50, 37, 3.4, 3.8), oval(74, 34, 3.4, 3.8))
  a.line('45,30 55,29.5', blunt(3.2)).line('69,26.5 79,27.5', blunt(3.2))
}

const bandaid = (a: Art) => {
  // The crutch stands behind the heart, so it comes first. Its armrest and the arm follow after
  // the heart, outside the tilt, because they lie in front.
  a.shape(tube(curve('94,26 102,98'), 7), C.wood, {line: 3.8})
  a.at({turn: -5}, () => {
    a.shape(HEART, C.red, {line: 4.4, shade: [8, 9]})
    a.tone('11,36 13,22 22,14', PAPER, {w: 6, ends: [0.8, 0.5]})
    a.line('33,45 43,42', blunt(3.8)).line('65,42 75,45', blunt(3.8))
    a.black(oval(40, 52, 3.8, 4.2), oval(68, 52, 3.8, 4.2)).line('49,68 55,66 62,69', blunt(3.8))
    // The helper is defined further down as a const. That works because this runs when the picture
    // is drawn, after the whole module has been set up; a call while the module loads would throw.
    a.at({x: 73, y: 16, turn: 38}, () => plaster(a))
    a.at({x: 31, y: 70, turn: 42, scale: 0.7}, () => plaster(a))
  })
  // its arm on a crutch: it is on its feet again, more or less
  a.shape(box(78, 21, 32, 11, 5), C.violet, {line: 4, shade: [0, 3]})
  a.shape(tube(curve('82,52 92,58 99,57'), 9), C.red, {line: 3.6})
}

/**
 * The plaster is centred on 0,0 and leaves place, turn and size to the caller. It is 42 long, or
 * 29.4 at the scale of 0.7.
 */
const plaster = (a: Art) => {
  a.shape(box(-21, -8, 42, 16, 7.5, 0.4), C.skin, {line: 3.6, shade: [0, 3]})
  a.line('-8,-7 -8,7', blunt(2.4)).line('8,-7 8,7', blunt(2.4))
  a.black(oval(-2.6, -2.4, 1.1), oval(2.6, -2.4, 1.1), oval(-2.6, 2.6, 1.1), oval(2.6, 2.6, 1.1))
}

/**
 * The hanger goes through placed and the others through picture. It is the one sketch here that
 * moves and scales its entire drawing itself.
 */
export const pictures = {
  'ink/ink-q-cobweb.png': () => picture(cobweb),
  'ink/ink-q-hanger.png': () => placed(hanger),
  'ink/ink-q-crush.png': () => picture(crush),
  'ink/ink-q-ice.png': () => picture(ice),
  'ink/ink-q-buzz.png': () => picture(buzz),
  'ink/ink-q-diary.png': () => picture(diary),
  'ink/ink-q-ticket.png': () => picture(ticket),
  'ink/ink-q-hourglass.png': () => picture(hourglass),
  'ink/ink-q-cake.png': () => picture(cake),
  'ink/ink-q-bandaid.png': () => picture(bandaid),
}
