// Answers of the quizzes: faces, hands, beasts and one flower.
import {type Art, box, C, curve, oval, PAPER, plump, tube} from '../kit/index.ts'
import {blunt, icon} from './icon.ts'

/**
 * The turned frame has its origin at the disc's centre, so the features mirror as plus and minus
 * x: the eyes sit at -9 and 9, and the mouth runs from -16 to 16.
 */
const smile = (a: Art) =>
  a.at({turn: 12}, () => {
    // The stick goes down first. It starts at y 20 while the disc reaches y 26, so the disc hides
    // the top 6 units and no joint shows.
    a.shape(tube(curve('0,20 0,46'), 7), C.wood, {line: 3.3})
    a.shape(oval(0, 0, 27, 26), C.yellow, {line: 3.8, shade: [5, 6]})
    a.tone('-20,-4 -17,-13 -11,-18', PAPER, {w: 4, ends: [0.8, 0.5]})
    a.black(oval(-9, -5, 3.6, 4.6), oval(9, -5, 3.6, 4.6))
    a.shape('-16,5! 0,8.5 16,5! 12,15 0,19.5 -12,15 z', PAPER, {line: 3.2})
  })

const palm = (a: Art) => {
  // Pairs of centre line and width, the last one being the thumb with its extra bend. Without as
  // const the pairs would widen to arrays of string or number, and curve(path) would no longer
  // type-check.
  const fingers = [
    ['14,32 11,5', 9.6],
    ['24,30 23,-3', 10],
    ['35,30 36,-1', 10],
    ['45,33 48,8', 9.4],
    ['16,46 4,38 -3,29', 10],
  ] as const
  a.shape(box(14, 54, 36, 17, 4, 0.6), C.violet, {line: 3.6, shade: [4, 0]})
  // The top edge lies at y 28 and the four upright fingers start at y 30 to 33, so their roots sit
  // inside the palm. Keep that overlap when moving a finger, or it comes away from the hand.
  const hand = plump('10,28 50,28 47,60 17,60', [4, 4, 13, 13], 1.4)
  // Palm and fingers go into one shape call and share one fill and outline. Separate calls, as in
  // thumb, would give every finger its own contour.
  a.shape([hand, ...fingers.map(([path, w]) => tube(curve(path), w))], C.skin, {
    line: 3.7,
    shade: [4, 4],
  })
  a.line('22,50 29,41 42,39', {w: 2.8, ends: [0.9, 0.5]})
}

const eye = (a: Art) => {
  for (const [from, to] of [
    ['11,14', '5,5'],
    ['24,7', '21,-3'],
    ['40,7', '43,-3'],
    ['53,14', '59,5'],
  ])
    a.line(`${from} ${to}`, blunt(3.8))
  a.shape('-1,32! 14,14 32,8 50,14 65,32! 50,50 32,56 14,50 z', PAPER, {line: 3.8})
  // red veins: awake since four
  for (const vein of ['5,33 11,31 14,34', '59,33 53,30 50,33', '17,47 20,43 24,44'])
    a.line(vein, {w: 2.2, ends: [1, 0.5], colour: C.red[0]})
  // The iris comes after the veins and covers what reaches under it. The lower vein ends at 24,44,
  // about 14.4 from the centre, just inside the radius of 14.5.
  a.shape(oval(32, 32, 14.5), C.teal, {line: 3.4, shade: [3, 4]})
  a.black(oval(32, 32, 6.6)).tone(oval(36, 26, 3), PAPER)
}

const zip = (a: Art) => {
  a.shape('-3,27 10,11 23,6 31,11! 39,6 52,11 65,27 53,44 39,51 23,51 9,44 z', C.red, {
    line: 3.8,
    shade: [5, 6],
  })
  a.tone('11,18 17,13', PAPER, {w: 3.8})
  a.black(box(0, 22, 62, 13, 5, 0))
  const tooth = {...blunt(3.4), colour: C.steel[0]}
  // x runs from 5 to 45, which gives nine teeth, and up flips at each step. Upper teeth span y
  // 24.5 to 29 and lower ones 28 to 32.5, so the two rows interlock by one unit. The last tooth at
  // 45 stops short of the slider, whose frame is centred on x 54.
  for (let x = 5, up = true; x < 50; x += 5, up = !up)
    a.line(up ? `${x},24.5 ${x},29` : `${x},28 ${x},32.5`, tooth)
  a.at({x: 54, y: 29, turn: -16}, () => {
    a.shape(box(-7, -9, 14, 16, 4, 0.3), C.yellow, {line: 3.3})
    a.shape(box(-5, 4, 10, 21, 4, 0.3), C.yellow, {line: 3.3, shade: [2, 2]})
  })
}

/**
 * The friend at the back is finished, hair and face included, before the one in front is begun.
 * The two heads overlap, so mixing the steps would put the rear face over the front one.
 */
const bff = (a: Art) => {
  // the one who has just heard it
  a.shape(oval(52, 1, 6, 5.5), C.orange, {line: 3})
  a.shape(oval(46, 23, 19, 18.5), C.skin, {line: 3.5, shade: [3, 0]})
  a.shape('27,22 28,10 38,4 50,3 61,9 66,22! 58,18 50,11! 40,18 z', C.orange, {line: 3})
  a.black(oval(42, 26, 2.4, 2.9), oval(55, 25, 2.4, 2.9), oval(50, 34, 2.5, 3.1))
  // the one who could not keep it in
  a.shape(oval(20, 46, 19, 18.5), C.skin, {line: 3.5})
  a.shape('0,52 0,38 8,28 22,26 34,31 39,43! 28,40 22,34! 14,42 6,44 4,56 z', C.violet, {line: 3})
  a.line('13,48 17,50.5 21,48', blunt(2.6)).line('26,47 30,49.5 34,46', blunt(2.6))
  // The hand is drawn last because it lies across the front friend's cheek and reaches into the
  // gap between the two heads.
  a.shape('30,58 34,51 42,47 46,50 45,58 39,64 32,64 z', C.skin, {line: 3}).line(
    '37,53 41,56',
    blunt(2),
  )
}

const blush = (a: Art) => {
  a.shape(oval(31, 31, 31, 29.5), C.skin, {line: 3.8, shade: [5, 5]})
  a.tone(oval(12, 37, 8.4, 6.4), C.red[0]).tone(oval(50, 37, 8.4, 6.4), C.red[0])
  // Two strokes for each cheek, slanting down to the left: x 9 gives 11,34.5 to 8.5,40. They have
  // to follow the red ovals, which would otherwise cover them.
  for (const x of [9, 14, 47, 52])
    a.line(`${x + 2},34.5 ${x - 0.5},40`, {...blunt(2), colour: PAPER})
  // the face of somebody who has said all that out loud
  a.line('14,19 21,17', blunt(3.2)).line('41,17 48,19', blunt(3.2))
  a.black(oval(20, 27, 3.2, 3.6), oval(44, 27, 3.2, 3.6))
  a.line('23,45 27,42.5 31,45.5 35,42.5 39,45', blunt(3.2))
}

const thumb = (a: Art) =>
  a.at({turn: -7}, () => {
    a.shape(box(-10, 25, 16, 37, 4, 0.6), C.blue, {line: 3.6, shade: [0, 5]})
    a.shape('4,29! 14,26 22,16 23,2 29,-5 37,-1 38,10 35,23! 44,24 44,58 14,60 4,56! z', C.skin, {
      line: 3.8,
      shade: [0, 3],
    })
    // The pairs are y first and then x, the reverse of the other tables here. The rows are 9 to
    // 9.5 apart and the tubes are 10 wide, so neighbouring fingers overlap and leave no gap.
    for (const [y, x] of [
      [27, 50],
      [36.5, 51],
      [46, 49],
      [55, 45],
    ])
      a.shape(tube(curve(`34,${y} ${x},${y}`), 10), C.skin, {line: 3.2})
    a.line('26,2 27,8', {...blunt(3.4), colour: PAPER})
  })

const turtle = (a: Art) => {
  a.shape('60,46 72,44 77,51 64,54 z', C.mint, {line: 3.2})
  // The x values are leg centres: box(x - 7, ...) with a width of 15 spans 26 to 41 for the first
  // leg. The shell and its rim come later and cover the tops of both legs.
  for (const x of [33, 56])
    a.shape(box(x - 7, 46, 15, 16, 5, 0.6), C.mint, {line: 3.4, shade: [0, 4]})
  a.shape('0,50! 1,30 11,13 27,4 43,4 58,13 67,30 69,50! z', C.green, {line: 3.8, shade: [6, 5]})
  a.shape('38,9 50,13 54,24 45,32 34,28 30,17 z', C.yellow, {line: 2.9})
  a.line('54,24 65,28', blunt(2.8)).line('45,32 46,43', blunt(2.8))
  a.shape(box(20, 43, 52, 10, 5, 0.5), C.yellow, {line: 3.5, shade: [0, 3]})
  // the head, which stays in the shell until it is over
  a.shape(oval(14, 41, 18, 17.4), C.night, {line: 3.6})
  // The head reaches down to y 67 but the opening ends at y 58.4, so it depends on within to be
  // cut off at the edge.
  a.within(() => {
    a.shape(oval(14, 51, 14, 16), C.mint, {line: 3.2})
    a.black(oval(8.5, 45, 2.8, 3.2), oval(19.5, 45, 2.8, 3.2))
  })
  // The same oval and width as the opening, stroked again because the head has painted over its
  // outline. Change both together.
  a.line(oval(14, 41, 18, 17.4), {w: 3.6})
}

const hedgehog = (a: Art) => {
  for (const x of [20, 46]) a.shape(oval(x, 55, 7, 5.4), C.skin, {line: 3.2})
  a.shape(
    '10,52! -3,49! 4,42! -7,35! 4,31! -4,20! 8,20! 5,8! 17,12! 20,0! 29,8! 37,-1! 42,10! 53,5! 54,18! 62,24! 60,40! 52,54! z',
    C.brown,
    {line: 3.6, shade: [0, 5]},
  )
  a.line('14,36 9,32', blunt(2.8)).line('20,24 16,19', blunt(2.8)).line('25,38 20,34', blunt(2.8))
  // The face follows the spiny body so that it overlaps the front spines, and the nose then sits
  // on its tip near x 73.
  a.shape('40,54! 36,40 41,28 53,24 63,32 73,41 72,47 60,53 z', C.skin, {line: 3.5, shade: [0, 3]})
  a.black(oval(73, 42, 4, 3.8), oval(56, 36, 2.8, 3.2)).line('50,29 57,28.5', blunt(3))
  a.line('57,46 63,45', blunt(2.6))
  // a heart stuck on its spines: somebody tried a hug
  a.at({x: 31, y: 13, turn: -14}, () =>
    a.shape('0,12! -11,3 -12,-7 -5,-10 0,-5! 5,-10 12,-7 11,3 z', C.red, {
      line: 3.2,
      shade: [2, 2],
    }),
  )
}

const daisy = (a: Art) => {
  a.line('30,32 32,50 27,68', blunt(4.8))
  a.shape('30,59 37,48 50,47 46,58 z', C.green, {line: 3.3, shade: [0, 3]})
  // some petals are gone: he loves me, he loves me not
  const petal = '0,-8! -9,-17 -8,-28 0,-32 8,-28 9,-17 z'
  // The petals are 48 degrees apart from -158 to 34, and the rest of the circle stays empty as the
  // gap. They start 8 units from the centre, so the yellow disc, about 14 in radius, must be drawn
  // afterwards to hide their inner ends.
  for (const turn of [-158, -110, -62, -14, 34])
    a.at({x: 30, y: 22, turn}, () => a.shape(petal, C.white, {line: 3.3, shade: [2, 2]}))
  // The loose petal turns about 43,24 instead of the flower's centre at 30,22, which is what sets
  // it apart from the ring.
  a.at({x: 43, y: 24, turn: 118, scale: 0.95}, () => a.shape(petal, C.white, {line: 3.3}))
  a.shape(oval(30, 22, 14.5, 14), C.yellow, {line: 3.7, shade: [3, 4]})
  a.black(oval(25, 20, 2.3, 2.7), oval(35, 20, 2.3, 2.7)).line(
    '26,29.5 30,27.5 34,29.5',
    blunt(2.8),
  )
}

/**
 * Every value is a function, so importing this module draws nothing until an entry is called. The
 * drawings aren't exported, so a new one can be reached from outside only through a key here.
 */
export const pictures = {
  'ink/ink-q-smile.png': () => icon(smile),
  'ink/ink-q-palm.png': () => icon(palm),
  'ink/ink-q-eye.png': () => icon(eye),
  'ink/ink-q-zip.png': () => icon(zip),
  'ink/ink-q-bff.png': () => icon(bff),
  'ink/ink-q-blush.png': () => icon(blush),
  'ink/ink-q-thumb.png': () => icon(thumb),
  'ink/ink-q-turtle.png': () => icon(turtle),
  'ink/ink-q-hedgehog.png': () => icon(hedgehog),
  'ink/ink-q-daisy.png': () => icon(daisy),
}
