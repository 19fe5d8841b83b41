// Pictures for the questions about fighting. The app lays a label over their upper left corner, and over the upper
// right one of some.
import {type Art, bitten, box, C, curve, oval, PAPER, plump, tube} from '../kit/index.ts'
import {blunt, picture, placed} from './icon.ts'

/**
 * The bag is painted after the glove and its cuff. The cuff reaches y 56 and the bag starts at 50,
 * so the glove seems to stand inside.
 */
const bag = (a: Art) => {
  // a boxing glove that sticks out of the bag
  a.shape(box(42, 38, 21, 18, 3), C.white, {line: 3.8, shade: [4, 0]})
  a.shape([oval(53, 25, 14.6, 16.4), oval(41, 32, 6, 10, 12)], C.red, {line: 4, shade: [4, 4]})
  a.tone('46,21 48,15 54,13', PAPER, {w: 4}).line('44,25 47,33 45,39', {w: 3, ends: [0.6, 0.9]})
  // The four numbers go with the four corners: tight ones at the opening, rounder ones at the
  // bottom.
  a.shape(plump('6,50 98,50 93,98 11,98', [4, 4, 9, 9], 1.4), C.yellow, {line: 4.4, shade: [7, 7]})
  a.line('8,58 52,59.5 96,58', blunt(3))
  // The handle hangs evenly about x 52 and dips to y 90, which leaves room within the loop for the
  // face.
  a.shape(tube(curve('27,56 27,74 36,87 52,90 68,87 77,74 77,56'), 8, 8, false), C.violet, {
    line: 3.6,
  })
  // its face: packed, and in no mood to discuss it
  a.line('37,65 47,69', blunt(3.8)).line('67,65 57,69', blunt(3.8))
  a.black(oval(44, 74, 2.9, 3.2), oval(60, 74, 2.9, 3.2))
}

const takeout = (a: Art) => {
  for (const x of [47, 59])
    a.line(`${x},11 ${x - 5},18 ${x + 3},26 ${x - 2},36`, {w: 3.8, ends: [0.5, 0.9]})
  // The lid runs down to y 59, three units past the top of the box, so the box drawn over it
  // leaves no slit.
  a.shape('14,59! 31,43! 73,43! 90,59! z', C.white, {line: 3.8, shade: [0, 4]})
  a.line('34,51 70,51', blunt(2.8))
  a.shape(plump('8,56 96,56 88,98 16,98', [3, 3, 7, 7], 1), C.red, {line: 4.4, shade: [7, 6]})
  // its face: it came at a bad moment, and knows it
  a.shape(oval(52, 77, 25, 15.6), PAPER, {line: 3.4})
  // The inner ends of the brows are higher, 68 against 71, which looks worried. On the bag they
  // are lower, 69 against 65, which looks cross.
  a.line('35,71 44,68', blunt(3.4)).line('60,68 69,71', blunt(3.4))
  a.black(oval(43, 76, 3, 3.4), oval(61, 76, 3, 3.4)).line('46,86 52,84 58,86', blunt(3.4))
}

/**
 * Order makes the depth here: tail, head, fence, paws. The boards must cover the chin, and the
 * paws must cover the boards.
 */
const cat = (a: Art) => {
  const fur = ['#FFB052', '#EC8B2C'] as const
  // The cast keeps the ends a pair; in a shared constant TypeScript would widen them to number[].
  const whisker = {w: 2.4, ends: [0.4, 0.7] as [number, number]}
  a.shape(tube(curve('52,70 55,50 49,35 50,20 58,11'), 11, 10), fur, {line: 3.8, shade: [3, 0]})
  const ears = ['20,64 16,44 19,39 25,39 41,53 z', '61,53 77,39 83,39 86,44 82,64 z']
  // Ears and head go into one shape. The feet of the ears lie inside the oval of the head, so they
  // must move with it.
  a.shape([...ears, oval(51, 67, 35, 19)], fur, {line: 4.2, shade: [5, 0]})
  for (const x of [45, 51, 57]) a.line(`${x},51 ${x},57`, blunt(3))
  a.line('29,60 35,58 41,61', blunt(3.4)).line('60,57 67,54 74,57', blunt(3.4))
  a.black(oval(37, 65, 3.2, 3), oval(66, 63.5, 3.2, 3))
  a.shape('47,67! 55,67! 51,71 z', C.pink, {line: 2.4}).line('51,71 51,74 58,75', blunt(2.8))
  a.line('20,67 29,68', whisker).line('73,67 82,66', whisker).line('74,72 82,74', whisker)
  for (const [x, y] of [
    [5, 81],
    [28, 79],
    [52, 81],
    [75, 79],
  ]) {
    // A board is 24 wide with its peak 5 above the shoulders: for 5,81 it runs from 5,86 over
    // 17,81 to 29,86. The next starts at 28, so no gap shows the cat between them.
    const board = `${x},${y + 5} ${x + 12},${y} ${x + 24},${y + 5} ${x + 24},99 ${x},99`
    a.shape(plump(board, 3, 0.4), C.wood, {line: 3.8, shade: [3, 0]})
  }
  // her paws on the fence (nobody heard this from her)
  a.shape(oval(76, 83, 10, 7), fur, {line: 3.6})
    .line('73,83 73,88', blunt(2.2))
    .line('78,83 78,88', blunt(2.2))
  a.shape(tube(curve('23,88 30,82 39,76'), 13), fur, {line: 3.6})
}

const clapper = (a: Art) => {
  a.shape(plump('6,44 96,44 96,100 6,100', 6, 1.4), C.night, {line: 4.4, shade: [6, 6]})
  a.shape(box(5, 34, 92, 15, 3, 0.4), C.white, {line: 4})
  a.within(() => {
    // The stripes run from y 32 to 52, past the stick's 34 to 49, and the clip trims them flush.
    // It goes by the stick just drawn.
    for (const x of [14, 42, 70]) a.black(`${x},32! ${x + 14},32! ${x + 6},52! ${x - 8},52! z`)
  })
  // The origin is the hinge, so the turn alone sets how far the clapper opens. Its stripes lean
  // the other way from those below.
  a.at({x: 10, y: 33, turn: -17}, () => {
    a.shape(box(-4, -14, 92, 15, 3, 0.4), C.white, {line: 4})
    a.within(() => {
      for (const x of [6, 34, 62]) a.black(`${x},-16! ${x + 14},-16! ${x + 22},4! ${x + 8},4! z`)
    })
  })
  // The pin covers the hinge and so comes after both sticks.
  a.shape(oval(11, 35, 4), C.yellow, {line: 3})
  // tally marks: the same scene again
  const chalk = {w: 3.8, ends: [0.9, 0.7] as [number, number], colour: PAPER}
  // Two bundles of five: at x 18 the strokes stand at 18, 25, 32 and 39, and the slash spans 12 to
  // 44. The second slash starts at 45, so the bundles stay apart.
  for (const x of [18, 51]) {
    for (const step of [0, 7, 14, 21]) a.line(`${x + step},61 ${x + step - 1},86`, chalk)
    a.line(`${x - 6},82 ${x + 26},65`, chalk)
  }
  // A single stroke after the two bundles makes eleven.
  a.line('84,61 83,86', chalk)
}

const bulb = (a: Art) =>
  a.at({turn: 14}, () => {
    a.line('14,-47 10,-53 17,-58 13,-64', {w: 3.8, ends: [1, 0.5]})
    a.shape(
      '-15,28 -18,16 -31,2 -36,-16 -28,-34 -10,-43 10,-43 28,-34 36,-16 31,2 18,16 15,28 z',
      C.steel,
      {line: 4.4, shade: [7, 6]},
    )
    a.tone('-27,-16 -24,-26 -16,-33', PAPER, {w: 5.6, ends: [0.8, 0.5]})
    // crosses for eyes: it has burnt out
    for (const x of [-15, 15])
      a.line(`${x - 5},-13 ${x + 5},-4`, blunt(3.8)).line(`${x + 5},-13 ${x - 5},-4`, blunt(3.8))
    // Both ends of the filament run down to y 28, where the cap, which starts at 26, covers them
    // along with the foot of the glass.
    a.line('-6,28 -9,13 -4,8 0,13 4,8 9,13 6,28', {w: 3, ends: [1, 1]})
    a.shape(plump('-16,26 16,26 14,44 -14,44', [3, 3, 7, 7], 0.6), C.yellow, {
      line: 3.8,
      shade: [5, 0],
    })
    a.line('-15,35 15,34', blunt(2.8)).black('-7,45! 7,45! 4,50 -4,50 z')
  })

const record = (a: Art) => {
  a.shape(oval(66, 45, 37, 36), C.night, {line: 4.4})
  // Each groove is one unit flatter than wide, like the disc itself at 37 by 36.
  for (const r of [29, 22]) a.line(oval(66, 45, r, r - 1), {w: 2, colour: '#8488AA'})
  a.shape(oval(66, 45, 14, 13.5), C.yellow, {line: 3.4})
  a.black(oval(66, 45, 2.6))
  // The sleeve comes after the record. Tilted, its right edge passes near x 67 at the height of
  // the hole, so about half of the disc sticks out.
  a.at({turn: -6}, () => {
    a.shape(plump('-4,28 62,28 62,98 -4,98', 4, 1), C.pink, {line: 4.4, shade: [6, 6]})
    // the broken heart on the sleeve
    a.shape('29,87 12,73 7,60 10,50 19,46 26,48 30,54! 35,48 42,46 50,50 52,60 46,73 z', C.red, {
      line: 3.8,
    })
    // The crack has the sleeve's own colour, so the heart looks split. It starts above the heart's
    // notch and ends below its tip, to cut right through.
    a.shape('32,45! 25,58! 33,66! 26,77! 29,89! 35,78! 42,66! 33,57! 39,46! z', C.pink[0], {
      line: 3,
    })
  })
}

/**
 * The red ribbon crosses over the violet one, the clasp hides where they end, and the disc
 * overlaps the clasp.
 */
const medal = (a: Art) => {
  a.shape('24,0! 45,0! 63,36! 46,45! z', C.violet, {line: 4, shade: [4, 0]})
  a.shape('80,0! 59,0! 39,36! 56,45! z', C.red, {line: 4, shade: [4, 0]})
  a.shape(box(43, 33, 17, 11, 4), C.steel, {line: 3.4})
  // a bite shows that it was chocolate all along
  a.shape(bitten(oval(52, 71, 33, 32), bite(83, 84, 15)), C.brown, {line: 4.4})
  // The gold is bitten back further than the chocolate. Its bite reaches in to 23 × 0.93 = 21.4 at
  // the least, the other out to 15 × 1.12 = 16.8 at the most. With centres 2.2 apart, a brown
  // strip of 2 units or more stays in view.
  a.shape(bitten(oval(52, 71, 33, 32), bite(81, 83, 23)), C.yellow, {line: 4, shade: [0, 7]})
  a.line('54,94 42,92 31,83 27,70 32,57 44,49 58,48 70,55', {w: 2.8, ends: [0.6, 0.6]})
  a.tone('35,69 37,62 43,57', PAPER, {w: 4.6, ends: [0.8, 0.5]})
  a.shape(oval(89, 99, 4, 3), C.brown, {line: 3}).black(oval(98, 92, 2))
}

/** The outline of a bite. */
const bite = (x: number, y: number, r: number) =>
  curve(
    `${Array.from({length: 12}, (_, i) => {
      const angle = (i * Math.PI) / 6
      const reach = i % 2 ? r * 1.12 : r * 0.93
      const corner = i % 2 ? '' : '!'
      return `${x + reach * Math.cos(angle)},${y + reach * Math.sin(angle)}${corner}`
    }).join(' ')} z`,
  )

const sub = (a: Art) => {
  // the substitute, who was told nothing
  a.shape([oval(50, -2, 8, 7), oval(52, 24, 27, 25)], C.night, {line: 4.2})
  a.shape('29,30 32,20 42,15 52,21! 62,15 72,20 75,30 74,50 30,50 z', C.skin, {line: 3.4})
  a.line('36,25 44,23', blunt(3.4)).line('60,23 68,25', blunt(3.4))
  a.black(oval(41, 32, 3, 3.4), oval(63, 32, 3, 3.4))
  // The legs start at y 88, behind the board that ends at 94, so they must be drawn before it.
  for (const x of [36, 68]) {
    a.shape(tube(curve(`${x},88 ${x},102`), 13, 13, false), C.violet, {line: 3.6})
    a.shape(box(x - 11, 99, 22, 11, 5), C.white, {line: 3.8})
  }
  a.shape(plump('4,39 100,39 100,94 4,94', 8, 1.6), C.night, {line: 4.4, shade: [5, 5]})
  a.shape(box(12, 46, 38, 41, 4), C.green, {line: 3.2})
  a.shape(box(54, 46, 38, 41, 4), C.red, {line: 3.2})
  a.shape('31,50! 44,65! 36,65! 36,83! 26,83! 26,65! 18,65! z', PAPER, {line: 3})
  // The same arrow upside down and 42 to the right: each y is 133 less the other's, as 50 becomes
  // 83. Change both together.
  a.shape('73,83! 86,68! 78,68! 78,50! 68,50! 68,68! 60,68! z', PAPER, {line: 3})
  // The hands are centred on the board's side edges, x 4 and 100, and go over it to seem to grip
  // it.
  a.shape(oval(4, 66, 9, 10), C.skin, {line: 3.8}).shape(oval(100, 66, 9, 10), C.skin, {line: 3.8})
}

const screentime = (a: Art) =>
  a.at({turn: 6}, () => {
    a.shape(plump('-38,-34 38,-34 39,56 -39,56', 11, 1.6), C.night, {line: 4.4, shade: [5, 4]})
    a.shape(plump('-30,-25 30,-25 30,46 -30,46', 4, 0.6), PAPER, {line: 3.2})
    a.shape(box(-25, 24, 12, 19, 2, 0), C.sky, {line: 3})
    a.shape(box(-10, 15, 12, 28, 2, 0), C.sky, {line: 3})
    // the bar of one single evening, far too tall for the screen
    a.line('-1,-43 -7,-49', blunt(3.4)).line('34,-43 41,-48', blunt(3.4))
    // All three bars stand on y 43: here -62 + 105, before it 24 + 19 and 15 + 28. This one is
    // drawn without a clip, as it must break out past the phone's top at -34.
    a.shape(box(5, -62, 22, 105, 4, 0.6), C.red, {line: 4, shade: [5, 0]})
    a.line('9,-48 14,-45', blunt(3)).line('23,-48 18,-45', blunt(3))
    a.black(oval(12.3, -39, 2.2, 2.6), oval(20, -39, 2.2, 2.6)).line('13,-31 19,-31', blunt(2.8))
    // The base line comes last, to run across the feet of the bars.
    a.line('-30,43.5 30,43.5', blunt(3.2))
  })

const cloche = (a: Art) => {
  a.shape(oval(52, 84, 50, 13), C.white, {line: 4.2, shade: [0, 5]})
  a.line(oval(52, 82, 36, 7), {w: 2.6})
  // eyes that look out from under the lid
  a.shape(oval(46, 72, 30, 13), C.night, {line: 0})
  // The pupils sit 1.6 right of the middle, so both eyes glance the same way.
  for (const x of [28, 45]) {
    a.shape(oval(x, 73, 6.4, 7), PAPER, {line: 2.8})
    a.black(oval(x + 1.6, 74, 2.7, 3))
  }
  // The lid's origin is its lower right corner, and the turn lifts the left side by about 19
  // units. With a smaller turn the rim would come down over the eyes, since the lid is drawn after
  // them.
  a.at({x: 92, y: 70, turn: 13}, () => {
    a.shape('-86,0! -84,-20 -74,-37 -58,-46 -42,-48 -26,-46 -10,-37 0,-20 2,0! z', C.steel, {
      line: 4.4,
      shade: [8, 0],
    })
    a.tone('-74,-14 -69,-27 -58,-35', PAPER, {w: 6, ends: [0.8, 0.5]})
    a.shape(box(-90, -5, 96, 10, 4.6, 0.6), C.steel, {line: 4, shade: [0, 3]})
    a.shape(oval(-42, -54, 8, 7), C.yellow, {line: 3.8, shade: [2, 2]})
  })
}

/**
 * The values are functions, so nothing is drawn on import. By the time one runs, the whole module
 * has loaded, which lets medal use bite although it is declared further down.
 */
export const pictures = {
  'ink/ink-q-bag.png': () => placed(bag),
  'ink/ink-q-takeout.png': () => placed(takeout),
  'ink/ink-q-cat.png': () => placed(cat),
  'ink/ink-q-clapper.png': () => picture(clapper),
  'ink/ink-q-bulb.png': () => picture(bulb),
  'ink/ink-q-record.png': () => picture(record),
  'ink/ink-q-medal.png': () => picture(medal),
  'ink/ink-q-sub.png': () => picture(sub),
  'ink/ink-q-screentime.png': () => picture(screentime),
  'ink/ink-q-cloche.png': () => picture(cloche),
}
