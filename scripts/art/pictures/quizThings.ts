// Answers of the quizzes: things that lie about at home.
import {type Art, box, C, curve, oval, PAPER, plump, tube} from '../kit/index.ts'
import {blunt, icon, ring} from './icon.ts'

/**
 * The three cards share a pivot at 31,66, below their lower edge, which makes them fan out. A
 * card's middle lies 40 above the pivot, so a turn of 26 moves it about 17.5 sideways. The last
 * card lies on top, and the hand follows to cover the lower ends.
 */
const cards = (a: Art) => {
  for (const [turn, colour] of [
    [-26, C.rose],
    [0, C.sky],
    [26, C.yellow],
  ] as const)
    a.at({x: 31, y: 66, turn}, () => {
      a.shape(box(-16, -64, 32, 48, 4, 0.6), colour, {line: 3.7, shade: [4, 3]})
      a.shape(box(-9, -56, 18, 24, 2.5, 0.2), PAPER, {line: 2.4})
    })
  a.shape([oval(31, 56, 15, 10), oval(19, 48, 5, 9, -18)], C.skin, {line: 3.5, shade: [0, 3]})
}

const door = (a: Art) => {
  // The light on the floor comes first, so the frame stands on it.
  a.tone('12,62! 48,62! 58,74! -4,74! z', C.yellow[0])
  a.shape(box(4, -2, 50, 65, 2.5, 0.5), C.white, {line: 3.7, shade: [4, 0]})
  a.shape('11,5! 47,5! 47,63! 11,63! z', C.yellow, {line: 3})
  // The leaf is hinged at x 46 and swings towards the viewer: its near edge is 80 high (-6 to 74),
  // its far edge 58 (5 to 63).
  a.shape('46,5! 69,-6! 69,74! 46,63! z', C.green, {line: 3.7, shade: [0, 5]})
  a.line('53,13 62,9.5! 62,28 53,29! 53,13', blunt(2.6))
  a.shape(oval(63, 40, 3.4), C.red, {line: 2.7})
}

const tome = (a: Art) =>
  a.at({turn: -6}, () => {
    a.shape('38,2! 62,-7! 63,51! 40,64! z', C.white, {line: 3.6})
    for (const x of [44.5, 50, 55.5]) {
      // The lift makes the page lines follow the slanted block. At 44.5 it is 2.6, so the line
      // runs from 1.4 to about 56.6; at 55.5 it is 7, and the line runs from -3 to about 50.9. The
      // factor 1.3 is there because the lower edge slants more steeply than the upper one.
      const lift = (x - 38) * 0.4
      a.line(`${x},${4 - lift} ${x + 0.6},${60 - lift * 1.3}`, blunt(2.2))
    }
    a.shape('0,2! 24,-8! 62,-8! 40,2! z', C.brown, {line: 3.4})
    // The front cover comes after the pages and the top, and hides their left edges.
    a.shape(plump('-2,1 40,1 41,65 -1,65', [4, 3, 3, 4], 0.8), C.brown, {line: 3.8, shade: [4, 5]})
    a.line('6,3 6,63', blunt(2.8))
    // the face of volume one, which covers the beginning of March
    a.line('14,19 20,22', blunt(3.4)).line('33,19 27,22', blunt(3.4))
    a.black(oval(18.5, 28, 2.6, 2.9), oval(29, 28, 2.6, 2.9)).line('20,39 28,38.4', blunt(3.2))
    // The clasp runs from 34 to 64, across the cover's edge at 41 and over to the end of the
    // pages.
    a.shape(box(34, 45, 30, 10, 3, 0.4), C.yellow, {line: 3.3, shade: [0, 3]})
  })

const books = (a: Art) => {
  // Inside the tuple the colours would mix with the numbers in one union type; as const keeps x
  // and y numbers and the third entry a colour.
  for (const [x, y, colour] of [
    [5, 3, C.yellow],
    [19, -9, C.pink],
    [33, 3, C.mint],
    [47, 3, C.sky],
  ] as const) {
    a.shape(box(x, y, 14, 52, 2.5, 0.4), colour, {line: 3.4, shade: [3, 0]})
    // The mark on the spine is 5 long and centred: 4.5 remains on either side of a book that is 14
    // wide.
    a.line(`${x + 4.5},${y + 9} ${x + 9.5},${y + 9}`, blunt(2.8))
  }
  // The crate is drawn over the books and hides their lower ends. The raised second book ends at
  // 43, so the crate's front, which dips to 34 at most, still covers it.
  a.shape('0,24! 0,62! 66,62! 66,24! 54,31 33,34 12,31 z', C.violet, {line: 3.8, shade: [5, 5]})
  a.shape(oval(33, 48, 7, 6.6), C.yellow, {line: 3})
}

const candle = (a: Art) => {
  // The handle of the holder goes first, so that the dish covers the place where it joins.
  a.shape(oval(60, 54, 8, 7), C.yellow, {line: 3.4})
  a.black(oval(60.5, 54, 2.8, 2.4))
  a.shape('0,50! 57,50! 50,61 40,64 16,64 6,61 z', C.yellow, {line: 3.7, shade: [5, 4]})
  a.shape('16,18 22,15 37,15 42,18 42,55! 16,55! z', C.white, {line: 3.7, shade: [5, 0]})
  // The melted wax lies over the candle's upper edge, with its drips at different lengths down to
  // 38.
  a.shape(
    '15,19 20,14 38,14 43,19 43,27 39,29 36,25 32,26 31,36 27,38 24,34 23,26 19,27 15,25 z',
    C.rose,
    {
      line: 3.2,
    },
  )
  a.line('29,15 29,8', blunt(3.2))
  // The flame covers the top of the wick, which runs up to 8 while the flame starts at 10. The
  // lighter core follows and has no outline of its own.
  a.shape('29,10 21,5 20,-4 25,-12 30,-22! 37,-11 39,-2 36,6 z', C.orange, {line: 3.5})
  a.tone('29,7 25,3 26,-3 30,-9 33,-2 32,4 z', C.yellow[0])
}

const keys = (a: Art) => {
  // Both keys hang from nearly the same point, at 28,15 and 32,15, and their opposite turns spread
  // them apart below the ring.
  a.at({x: 28, y: 15, turn: 26}, () => {
    a.shape(
      [
        tube(curve('0,22 0,52'), 6.4, 6.4, false),
        box(0, 36, 11, 5.6, 1, 0),
        box(0, 45, 9, 5.6, 1, 0),
      ],
      C.steel,
      {
        line: 3.2,
      },
    )
    // The head follows the shaft and covers its upper end at 22; the hole goes on last.
    a.shape(oval(0, 18, 10.4, 10), C.steel, {line: 3.5, shade: [3, 3]}).black(oval(0, 14.6, 3.2))
  })
  // This key is the same construction with a shaft 2 longer and a square head. It is drawn second,
  // so it lies over the steel one.
  a.at({x: 32, y: 15, turn: -20}, () => {
    a.shape(
      [
        tube(curve('0,22 0,54'), 6.4, 6.4, false),
        box(0, 37, 11, 5.6, 1, 0),
        box(0, 47, 9, 5.6, 1, 0),
      ],
      C.yellow,
      {
        line: 3.2,
      },
    )
    a.shape(box(-10, 8, 20, 20, 6, 0.6), C.yellow, {line: 3.5, shade: [3, 3]}).black(
      oval(0, 14.6, 3.2),
    )
  })
  // The ring comes after both keys, so it passes in front of their heads.
  a.shape(ring(30, 11, 14, 7), C.red, {line: 3})
}

const photo = (a: Art) =>
  a.at({turn: -7}, () => {
    a.line('30,-12 10,1', blunt(2.6))
      .line('30,-12 50,1', blunt(2.6))
      .black(oval(30, -13, 3))
    // The frame is drawn after the string and covers its two ends at y 1, just inside the upper
    // edge.
    a.shape(plump('-2,0 62,0 62,56 -2,56', 4, 1), C.wood, {line: 3.8, shade: [5, 5]})
    a.shape(box(6, 8, 48, 40, 2, 0.3), C.sky, {line: 3})
    // The shoulders go down to 54, while the picture ends at 48, so its edge cuts them off. They
    // come before the heads, which sit on top.
    a.within(() => {
      a.shape('4,54 8,42 20,39 31,46 z', C.red, {line: 2.8}).shape(
        '30,54 34,42 44,40 57,52 z',
        C.yellow,
        {line: 2.8},
      )
      for (const x of [20, 41]) {
        a.shape(oval(x, 29, 10, 10), C.skin, {line: 3})
        a.black(oval(x - 3.4, 28, 1.5, 1.8), oval(x + 3.4, 28, 1.5, 1.8))
        // The mouth uses the same 3.4 to both sides as the eyes, so its corners stay right below
        // them. For the head at 20 it runs from 16.6 to 23.4.
        a.line(`${x - 3.4},32.5 ${x},34.5 ${x + 3.4},32.5`, blunt(2))
      }
    })
    // the crack in the glass: it only fell down once
    a.line('29,9 32,17! 28,23! 32,32! 29,40! 31,47', {w: 2.2, ends: [1, 1]})
  })

const sofa = (a: Art) => {
  // The feet start at y 50 and the arms, drawn at the end, reach 54, so the feet seem to come out
  // from underneath.
  for (const x of [8, 54]) a.shape(box(x - 4, 50, 9, 10, 3, 0), C.wood, {line: 3})
  a.shape(plump('5,4 57,4 58,36 4,36', [12, 12, 4, 4], 2), C.teal, {line: 3.8, shade: [4, 0]})
  a.line('31,9 31,30', {w: 2.8, ends: [0.7, 0.7]})
  a.shape(box(7, 30, 48, 18, 5, 1), C.teal, {line: 3.4, shade: [0, 4]})
  a.at({x: 41, y: 22, turn: 16}, () =>
    a.shape(plump('-9,-9 9,-9 9,9 -9,9', 3, 1.6), C.yellow, {line: 3.2}),
  )
  // The arms span -5 to 9 and 53 to 67. They have to come last, since they cover the ends of the
  // seat at 7 and 55.
  for (const x of [-5, 53])
    a.shape(plump(`${x},22 ${x + 14},22 ${x + 14},54 ${x},54`, [7, 7, 4, 4], 1), C.teal, {
      line: 3.7,
      shade: [3, 4],
    })
}

const scale = (a: Art) => {
  a.shape(plump('18,56 46,56 50,66 14,66', 4, 0.6), C.wood, {line: 3.5, shade: [0, 3]})
  a.shape(tube(curve('32,4 32,56'), 6.4), C.wood, {line: 3.3})
  // a heart on one side, a message on the other
  a.line('2,19 -8,43', blunt(2.6)).line('2,19 13,43', blunt(2.6))
  a.line('62,1 52,24', blunt(2.6)).line('62,1 73,24', blunt(2.6))
  a.shape('2,41! -9,32 -9,24 -3,22 2,27! 7,22 13,24 13,32 z', C.red, {line: 3.2, shade: [2, 2]})
  a.shape([oval(62, 14, 8.4, 7), '56,17! 53,25! 62,20! z'], C.sky, {line: 2.8})
  a.shape('-13,42! 18,42! 13,51 2,54 -8,51 z', C.yellow, {line: 3.5})
  // This pan covers the tip of the message's tail, which reaches 25 while the pan begins at 23.
  a.shape('47,23! 78,23! 73,32 62,35 52,32 z', C.yellow, {line: 3.5})
  // The heart's end hangs 18 lower than the other. The beam follows the cords to cover their upper
  // ends.
  a.shape(tube(curve('2,19 62,1'), 6.4), C.yellow, {line: 3.4})
  // The knob sits exactly halfway along the beam: (2 + 62) / 2 = 32 and (19 + 1) / 2 = 10.
  a.shape(oval(32, 10, 5.6), C.red, {line: 3.2})
}

const yarn = (a: Art) => {
  // The loose end starts at 49,47, inside the ball, and is drawn first so that the ball hides its
  // beginning.
  a.line('49,47 60,56 53,64 40,60 44,52 62,64 73,60', blunt(4.2))
  a.shape(oval(28, 30, 29, 28), C.pink, {line: 3.8, shade: [5, 6]})
  // the threads, all in a tangle
  a.within(() => {
    for (const strand of [
      '-4,20 16,9 36,8 58,20',
      '-3,32 16,20 38,18 60,31',
      '4,50 12,34 27,22 42,2',
      '15,60 21,42 36,28 56,14',
      '-2,42 18,44 38,52 50,60',
      '14,0 20,16 38,36 60,44',
    ])
      a.line(strand, blunt(2.7))
  })
  // The strands run across the ball's edge, so its outline is repeated with the same oval and the
  // same width. Change both together.
  a.line(oval(28, 30, 29, 28), {w: 3.8})
}

const bait = (a: Art) => {
  a.line('34,-16 34,-3', blunt(2.6))
  a.shape(oval(34, 1, 5.4), C.steel, {line: 3.2})
  // The complete hook comes first, so the heart, drawn later, hides part of it.
  a.shape(tube(curve('34,7 34,36 29,52 14,56 2,47 1,33'), 6), C.steel, {line: 3})
  a.shape('1,24! 13,38! 1,36! -7,40! z', C.steel, {line: 3})
  // the heart on the hook
  a.at({x: 37, y: 36, turn: 10}, () => {
    a.shape('0,19 -16,6 -20,-6 -16,-15 -7,-16 0,-8! 7,-16 16,-15 20,-6 16,6 z', C.red, {
      line: 3.7,
      shade: [4, 5],
    })
    a.tone('-14,-4 -12,-9', PAPER, {w: 3.6})
  })
  // The upper shank is drawn a second time, from 7 to 25, over the heart. The lower part stays
  // behind it, and so the heart appears to hang on the hook.
  a.shape(tube(curve('34,7 34,25'), 6, 6, false), C.steel, {line: 3})
}

const glue = (a: Art) =>
  a.at({turn: 22}, () => {
    a.shape('-5,-31! 5,-31! 9,-14! -9,-14! z', C.red, {line: 3.5, shade: [3, 0]})
    // The bottle begins at -15 and covers the lower edge of the nozzle at -14.
    a.shape(plump('-17,-15 17,-15 18,34 -18,34', [11, 11, 6, 6], 1.4), C.white, {
      line: 3.8,
      shade: [5, 4],
    })
    // The label is as wide as the bottle, from -17 to 17, so it seems to go around it.
    a.shape(box(-17, -1, 34, 23, 1, 1), C.yellow, {line: 3})
    a.tone('0,19! -9,11 -9,4 -4,2 0,6! 4,2 9,4 9,11 z', C.red[0])
    // the string of glue, which never lets go
    a.shape(
      '-4,-32 4,-32 8,-41 19,-44 29,-37 32,-22 33,-8 37,-3 34,5 28,5 26,-2 28,-9 26,-22 23,-33 16,-37 12,-35 6,-26 -3,-27 z',
      C.sky,
      {
        line: 3.2,
      },
    )
  })

const buoy = (a: Art) =>
  a.at({x: 31, y: 31, turn: 14}, () => {
    // One piece of rope is turned in steps of 90. It comes before the ring, which covers whatever
    // lies beneath it.
    for (const turn of [0, 90, 180, 270])
      a.at({turn}, () => a.line('-21,-22 0,-35 21,-22', blunt(2.8)))
    a.shape(ring(0, 0, 21, 17), C.white, {line: 3.7})
    // The bands are turned by 45 against the ropes, which puts them where two ropes meet: the ends
    // at 21,22 lie about 30 from the middle, and a band reaches from 12 to 31.
    for (const turn of [45, 135, 225, 315])
      a.at({turn}, () =>
        a.shape('-7,-30 0,-31 7,-30! 4,-12! 0,-12.6 -4,-12! z', C.red, {line: 3.2}),
      )
  })

const yoyo = (a: Art) => {
  a.shape(ring(49, -8, 6, 3), C.white, {line: 2.4})
  // the string, and lines that show the swing
  a.line('46,-1 39,8 43,17 31,26', blunt(3))
  a.line('58,35 65,43 60,52', blunt(3.2)).line('-5,31 -9,41 -4,51', blunt(3.2))
  // The yoyo follows the string, whose end at 31,26 lies within it and is hidden.
  a.shape(oval(27, 42, 25, 24), C.teal, {line: 3.8, shade: [5, 6]})
  a.shape(oval(27, 42, 14, 13.4), C.yellow, {line: 3.1})
  a.black(oval(27, 42, 3.6)).tone('8,38 10,30 16,25', PAPER, {w: 3.8, ends: [0.8, 0.5]})
}

const eraser = (a: Art) => {
  // the scribble that it rubs out
  a.line('-16,56 -11,42 -5,58 1,42 7,58 12,46', blunt(3.8))
  a.line('30,59 34,60', blunt(3.8))
    .line('42,55 45,53', blunt(3.8))
    .line('48,62 51,62.5', blunt(3.8))
  a.at({x: 33, y: 26, turn: -46}, () => {
    a.shape(plump('-30,-15 29,-15 29,15 -30,15', 7, 1), C.pink, {line: 3.8, shade: [0, 6]})
    // The sleeve starts at -9, so the rubber is bare from -30 to there. It is 1 larger than the
    // rubber above, below and at its end, which makes it look wrapped around.
    a.shape(box(-9, -16, 39, 32, 4, 0.5), C.blue, {line: 3.6, shade: [0, 6]})
    a.line('1,-6 19,-6', {...blunt(3.6), colour: PAPER})
  })
}

const openbook = (a: Art) => {
  a.shape('-5,14! 31,18! 67,14! 67,57! 31,61! -5,57! z', C.red, {line: 3.7})
  a.shape('0,8! 17,5 31,13! 31,55! 16,48 0,50! z', C.white, {line: 3.5})
  // The right page mirrors the left one around x 31, so a left x becomes 62 - x: 17 turns into 45
  // and 16 into 46. It is written out because it alone has a shade.
  a.shape('62,8! 45,5 31,13! 31,55! 46,48 62,50! z', C.white, {line: 3.5, shade: [4, 0]})
  for (const y of [17, 26, 35]) a.line(`7,${y} 16,${y - 1.5} 24,${y + 2.5}`, blunt(2.7))
  a.at({x: 47, y: 27, turn: 4}, () =>
    a.shape('0,12! -10,4 -10,-5 -5,-8 0,-3! 5,-8 10,-5 10,4 z', C.red, {line: 3}),
  )
}

const tug = (a: Art) =>
  a.at({turn: -38}, () => {
    a.shape(tube(curve('-30,0 30,0'), 13, 13, false), C.wood, {line: 3.5, shade: [0, 4]})
    for (const x of [-10, 10]) a.line(`${x - 2},-5 ${x + 2},5`, blunt(2.6))
    a.shape('-5,-8! 5,-8! 7,27! 0,19! -7,27! z', C.red, {line: 3.4, shade: [3, 0]})
    // the fists at both ends (neither remembers why)
    for (const flip of [false, true])
      a.at({flip}, () => {
        // The flip mirrors the fist to the other end, and the sleeve's colour is the one thing
        // that differs. The hand comes after the sleeve and covers both its edge at -35 and the
        // stick's end at -30.
        a.shape(box(-47, -13, 12, 26, 4, 0.5), flip ? C.violet : C.yellow, {
          line: 3.6,
          shade: [0, 4],
        })
        a.shape(plump('-39,-15 -17,-16 -16,15 -39,15', 10, 1), C.skin, {line: 3.7, shade: [0, 3]})
        for (const y of [-8, 0, 8]) a.line(`-27,${y} -18,${y}`, blunt(2.8))
      })
    a.line('-7,-20 -11,-29', blunt(3.6)).line('7,-20 11,-29', blunt(3.6))
  })

/**
 * One path winds outwards from 31,32 to 62,15. The turns have to stay further apart than the tube
 * is wide, 7 to 8.4, or they would run into each other.
 */
const spiral = (a: Art) =>
  a.shape(
    tube(
      curve(
        '31,32 36,28 37,36 29,41 20,35 21,23 32,16 45,20 50,33 45,47 31,55 15,51 5,38 6,20 17,7 33,1 50,4 62,15',
      ),
      7,
      8.4,
    ),
    C.violet,
    {line: 3},
  )

/**
 * The names of the entries are paths below ink, and each function draws its icon anew when called.
 */
export const pictures = {
  'ink/ink-q-cards.png': () => icon(cards),
  'ink/ink-q-door.png': () => icon(door),
  'ink/ink-q-tome.png': () => icon(tome),
  'ink/ink-q-books.png': () => icon(books),
  'ink/ink-q-candle.png': () => icon(candle),
  'ink/ink-q-keys.png': () => icon(keys),
  'ink/ink-q-photo.png': () => icon(photo),
  'ink/ink-q-sofa.png': () => icon(sofa),
  'ink/ink-q-scale.png': () => icon(scale),
  'ink/ink-q-yarn.png': () => icon(yarn),
  'ink/ink-q-bait.png': () => icon(bait),
  'ink/ink-q-glue.png': () => icon(glue),
  'ink/ink-q-buoy.png': () => icon(buoy),
  'ink/ink-q-yoyo.png': () => icon(yoyo),
  'ink/ink-q-eraser.png': () => icon(eraser),
  'ink/ink-q-openbook.png': () => icon(openbook),
  'ink/ink-q-tug.png': () => icon(tug),
  'ink/ink-q-spiral.png': () => icon(spiral),
}
