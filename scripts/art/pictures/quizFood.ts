// Answers of the quizzes that can be eaten or drunk.
import {type Art, box, C, curve, oval, PAPER, plump, tube} from '../kit/index.ts'
import {blunt, icon} from './icon.ts'

/**
 * x and y give the upper end, and the wisp winds down 16 units from there. steam(a, 20, -14) runs
 * through 16,-9 and 22,-4 to 18,2, so pass a y at least 16 above whatever it should float over.
 */
const steam = (a: Art, x: number, y: number) =>
  a.line(`${x},${y} ${x - 4},${y + 5} ${x + 2},${y + 10} ${x - 2},${y + 16}`, {
    w: 3.2,
    ends: [0.6, 0.9],
  })

const drumstick = (a: Art) =>
  a.at({turn: 42}, () => {
    // Shaft and knuckles form one shape and so share an outline. The shaft starts at y 20 and the
    // meat reaches y 27, so drawing the meat second tucks the bone into it.
    a.shape([tube(curve('0,20 0,42'), 9), oval(-5, 45, 6, 5.6), oval(5, 45, 6, 5.6)], C.white, {
      line: 3.4,
      shade: [3, 0],
    })
    a.shape('0,27 -9,23 -20,8 -22,-8 -14,-22 0,-27 14,-22 22,-8 20,8 9,23 z', C.orange, {
      line: 3.8,
      shade: [6, 5],
    })
    a.tone('-14,-4 -12,-13 -6,-18', PAPER, {w: 4, ends: [0.8, 0.5]})
    // The last argument of oval comes from x, giving 27, 90, -18, -81 and 45. No two crumbs share
    // a value, which keeps the pattern from looking stamped.
    for (const [x, y] of [
      [3, -13],
      [10, -4],
      [-2, -1],
      [-9, 6],
      [5, 8],
    ])
      a.tone(oval(x, y, 2.6, 1.8, x * 9), C.brown[0])
  })

const can = (a: Art) => {
  // The foam is drawn before the can. The outer two bubbles reach y 7 and the can begins at y 6,
  // so the can's edge cuts them off.
  a.shape([oval(20, 0, 8, 7), oval(31, -5, 9, 8), oval(42, 1, 7, 6)], C.white, {line: 3.2})
  a.line('8,-4 3,-9', blunt(3.4)).line('54,-4 59,-9', blunt(3.4))
  // The dent is in the right side alone: the contour goes in from x 54 to 48 at y 33 and back out
  // by y 42. The left side stays straight at x 8.
  a.shape('12,6! 50,6! 54,13 54,24! 48,33! 54,42! 54,58 50,66! 12,66! 8,58 8,13 z', C.red, {
    line: 3.8,
    shade: [5, 4],
  })
  a.line('9,14 53,14', blunt(3)).line('9,58 53,58', blunt(3))
  // its face: don't shake it
  a.line('16,26 23,29', blunt(3.2)).line('39,26 32,29', blunt(3.2))
  a.black(oval(21, 34, 2.8, 3), oval(35, 34, 2.8, 3))
  a.line('22,46 25,44 28,47 31,44 34,46', blunt(3))
}

const salad = (a: Art) => {
  // The leaves end at y 30 and the tomato at about 29.6, both below the bowl's rim at y 28. The
  // bowl therefore has to come after them to hide their undersides.
  a.shape('4,30 -3,20 3,9 12,10 16,0 28,-2 33,6 43,-1 54,4 55,14 64,18 62,30 z', C.green, {
    line: 3.6,
    shade: [0, 4],
  })
  a.line('15,24 19,11', {w: 2.8, ends: [1, 0.5]}).line('51,25 49,12', {w: 2.8, ends: [1, 0.5]})
  a.shape(oval(33, 20, 10, 9.6), C.red, {line: 3.3, shade: [3, 3]}).tone('28,18 30,14', PAPER, {
    w: 2.8,
  })
  a.shape('-3,28! 65,28! 61,46 49,59 13,59 1,46 z', C.violet, {line: 3.8, shade: [6, 6]})
  // its face: delicious, really
  a.line('20,38 25,40 30,38', blunt(3))
    .line('36,38 41,40 46,38', blunt(3))
    .line('28,48 39,47.5', blunt(3))
}

const potluck = (a: Art) => {
  // as const keeps each row a tuple, so that x and turn stay numbers and colour stays a palette
  // entry. The frame turns about x,24 and the handle goes 8 units below that point, which leaves
  // its lower end behind the pot.
  for (const [x, turn, colour] of [
    [14, -34, C.steel],
    [30, -4, C.wood],
    [46, 30, C.steel],
  ] as const)
    a.at({x, y: 24, turn}, () => {
      a.shape(tube(curve('0,8 0,-18'), 5.4), colour, {line: 3})
      a.shape(oval(0, -22, 7, 8.6), colour, {line: 3.2, shade: [2, 2]})
    })
  // The handles mirror about x 30, the middle of the pot, at 33 units to either side. Drawn before
  // the pot, they lose their inner halves behind it.
  for (const x of [-3, 63]) a.shape(oval(x, 36, 7, 6), C.night, {line: 3.4})
  a.shape(plump('0,22 60,22 57,62 3,62', [3, 3, 13, 13], 1.6), C.red, {line: 3.8, shade: [6, 6]})
  a.shape(box(-3, 17, 66, 10, 4.6, 0.5), C.red, {line: 3.5})
  a.tone('9,37 10,46', PAPER, {w: 4})
}

const stew = (a: Art) => {
  steam(a, 20, -14)
  steam(a, 42, -14)
  for (const x of [-3, 63]) a.shape(oval(x, 38, 7, 6), C.wood, {line: 3.4})
  a.shape(plump('1,26 59,26 56,62 4,62', [3, 3, 14, 14], 2), C.wood, {line: 3.8, shade: [6, 6]})
  // The lid's lower edge at y 28 lies below the pot's top at y 26, so it must follow the pot to
  // cover the rim. The knob comes after it for the same reason.
  a.shape('-3,28! 3,16 18,9 42,9 57,16 63,28! z', C.brown, {line: 3.7, shade: [4, 0]})
  a.shape(oval(30, 7, 7, 5.4), C.brown, {line: 3.3})
  // its face: it has been simmering since Tuesday
  a.line('15,38 20,41 25,38', blunt(3.2))
    .line('35,38 40,41 45,38', blunt(3.2))
    .line('26,50 34,50', blunt(3.2))
}

const tea = (a: Art) => {
  steam(a, 20, -12)
  steam(a, 34, -12)
  // Both ends of the handle stop near x 50, behind the wall of the cup. Drawn after the cup, they
  // would show as stumps on its front.
  a.shape(tube(curve('50,20 64,19 66,32 50,39'), 7), C.mint, {line: 3.4})
  a.shape(oval(28, 56, 35, 7), C.white, {line: 3.5, shade: [0, 3]})
  a.shape(plump('1,10 55,10 48,54 8,54', [3, 3, 14, 14], 1.6), C.mint, {line: 3.8, shade: [6, 5]})
  a.shape(oval(28, 12, 27, 5.4), C.brown, {line: 3.2})
  // The string ends at y 26, exactly where the label begins: its frame is at y 33 and its box
  // starts 7 higher. Move the two together.
  a.line('17,14 17,26', blunt(2.4))
  a.at({x: 17, y: 33, turn: -5}, () => {
    a.shape(box(-8, -7, 16, 16, 2, 0.3), C.white, {line: 3})
    a.tone('0,6! -5,1 -5,-3 -2,-4 0,-1.5! 2,-4 5,-3 5,1 z', C.red[0])
  })
}

const honey = (a: Art) => {
  a.at({x: 44, y: 4, turn: 24}, () => {
    a.shape(tube(curve('0,8 0,-22'), 5.4), C.wood, {line: 3})
  })
  a.shape(plump('4,14 56,14 60,60 0,60', [10, 10, 13, 13], 2.4), C.orange, {
    line: 3.8,
    shade: [6, 6],
  })
  a.shape(box(3, 3, 54, 14, 5, 0.6), C.white, {line: 3.5, shade: [0, 3]})
  // The drip starts at the top of the lid, y 3, and runs to y 36 on the glass, so it has to come
  // after both jar and lid.
  a.shape('16,3! 47,3! 47,17 43,20 39,17 37,12 34,13 33,31 28,36 23,31 22,14 17,13 z', C.yellow, {
    line: 3.3,
  })
  a.at({x: 44, y: 43, turn: 8}, () =>
    a.tone('0,10! -9,2 -9,-5 -4,-7 0,-3! 4,-7 9,-5 9,2 z', C.red[0]),
  )
  a.tone('7,30 7,42', PAPER, {w: 3.8})
}

const bowl = (a: Art) => {
  a.shape(tube(curve('28,24 62,-12'), 4.6), C.red, {line: 2.8})
  a.shape(tube(curve('36,26 70,-4'), 4.6), C.red, {line: 2.8})
  a.shape('2,28 6,16 17,12 25,14 32,9 44,12 55,17 60,28 z', C.yellow, {line: 3.5, shade: [0, 4]})
  a.line('10,25 16,18 24,25', blunt(2.6)).line('25,19 32,15 39,25', blunt(2.6))
  a.shape(oval(48, 20, 7.4, 6.4), C.white, {line: 2.8}).tone(oval(47, 19, 3, 2.6), C.orange[0])
  // The bowl's rim at y 26 covers the noodles, which reach y 28, and the near ends of the
  // chopsticks. Anything that should stick out of the bowl belongs above this call.
  a.shape('-3,26! 65,26! 61,45 48,57! 14,57! 1,45 z', C.blue, {line: 3.8, shade: [6, 6]})
  a.shape(box(16, 56, 30, 7, 2.5, 0.3), C.blue, {line: 3.3})
  a.line('7,37 14,41 21,37 28,41 35,37 42,41 49,37 56,40', {...blunt(3.2), colour: PAPER})
}

const popcorn = (a: Art) => {
  // One kernel is three ovals around x,y in a single shape, so it gets one outline. The flying one
  // is called with 0,0 inside a frame, so that the turn and scale act about its own middle.
  const corn = (x: number, y: number) =>
    a.shape([oval(x - 5, y, 6.4, 6), oval(x + 5, y, 6.4, 6), oval(x, y - 5, 6.6, 6)], C.yellow, {
      line: 3,
    })
  a.at({x: 60, y: -6, turn: 20, scale: 0.7}, () => corn(0, 0))
  // The back row at y 4 and 5 comes before the front row at y 14, so the nearer kernels overlap
  // the farther ones. The tub then covers the lower edge of the front row.
  corn(24, 4)
  corn(42, 5)
  corn(13, 14)
  corn(31, 14)
  corn(50, 14)
  a.shape('4,20! 60,20! 53,66! 11,66! z', C.white, {line: 3.8})
  a.within(() => {
    // Stripes are 12 wide at the top and 9 at the bottom, the same ratio as the tub, which narrows
    // from 56 to 42. They run from y 18 to 68, past the tub's 20 to 66, and within trims the
    // excess.
    for (const [top, bottom] of [
      [2, 9],
      [26, 27],
      [49, 46],
    ])
      a.tone(`${top},18! ${top + 12},18! ${bottom + 9},68! ${bottom},68! z`, C.red[0])
  })
  // The stripes have covered part of the contour, so it is stroked again. The corners repeat those
  // of the tub, and the first point is written twice to close the line.
  a.line('4,20! 60,20! 53,66! 11,66! 4,20', blunt(3.8))
}

const kettle = (a: Art) => {
  a.line('-9,3 -16,-1 -12,-7 -19,-12', {w: 3.6, ends: [1, 0.6]})
  a.line('0,-3 -4,-9 2,-14', {w: 3.6, ends: [1, 0.6]})
  a.shape(tube(curve('14,14 16,-8 32,-15 48,-8 50,14'), 7), C.night, {line: 3.3})
  // The spout's root at 12,42 and 18,22 lies inside the body, which is drawn next and hides the
  // joint.
  a.shape('12,42! 3,34 -3,20 -9,12! 2,6! 10,17 18,22 z', C.red, {line: 3.6})
  a.shape(plump('14,14 50,14 62,58 4,58', [12, 12, 8, 8], 2), C.red, {line: 3.8, shade: [6, 6]})
  // the lid, which the steam lifts
  a.at({x: 33, y: 8, turn: 12}, () => {
    a.shape(plump('-14,-2 14,-2 16,5 -16,5', 3, 0.4), C.red, {line: 3.3})
    a.shape(oval(0, -6, 4.6, 4.2), C.yellow, {line: 3})
  })
  a.line('20,28 28,32', blunt(3.4)).line('46,28 38,32', blunt(3.4))
  a.black(oval(26, 37, 2.8, 3), oval(41, 37, 2.8, 3)).line('28,48 33,46 39,48', blunt(3.2))
}

/**
 * The functions are handed to icon, not called here, so each entry makes its own drawing when it
 * is asked for.
 */
export const pictures = {
  'ink/ink-q-drumstick.png': () => icon(drumstick),
  'ink/ink-q-can.png': () => icon(can),
  'ink/ink-q-salad.png': () => icon(salad),
  'ink/ink-q-potluck.png': () => icon(potluck),
  'ink/ink-q-stew.png': () => icon(stew),
  'ink/ink-q-tea.png': () => icon(tea),
  'ink/ink-q-honey.png': () => icon(honey),
  'ink/ink-q-bowl.png': () => icon(bowl),
  'ink/ink-q-popcorn.png': () => icon(popcorn),
  'ink/ink-q-kettle.png': () => icon(kettle),
}
