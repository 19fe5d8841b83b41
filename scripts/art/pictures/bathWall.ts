// What hangs on the bathroom's wall or stands on its shelf, whole and broken.
import type {Canvas} from '@napi-rs/canvas'
import {BATH_ART} from '../../../src/activities/smash/bathroom/bathArt.ts'
import {
  type Art,
  box,
  C,
  type Colour,
  curve,
  even,
  jagged,
  oval,
  PAPER,
  type Path,
  type Pt,
  plump,
  random,
  tube,
} from '../kit/index.ts'
import {BRASS, CHROME, frame, picture, pipeEnd, shadowOf, TOWEL} from './bathKit.ts'
import {blunt} from './icon.ts'
import {areaOf, plain, punched} from './plain.ts'

// The shelf

const shelf = (a: Art) => {
  const wood: Colour = ['#E0AE78', '#C18B54']
  // The brackets start at y 14, behind the board that reaches from 7.4 to 20.4. Drawn after it,
  // they would show on its front.
  for (const x of [28, 126])
    a.shape(plump(`${x - 5},14 ${x + 5},14 ${x + 3},29 ${x - 3},29`, 3, 0), BRASS, {line: 2.5})
  a.shape(box(9, 7.4, 134.4, 13, 4, 0.7), wood, {line: 3, shade: [3, 5]})
  a.line('40,13 56,12 66,13.4', {w: 1.7}).line('96,14.4 116,13.4', {w: 1.7})
}

/**
 * The outline of the bottle's body, used for the picture and again for its shadow. The shadow adds
 * a plain box for neck and head, which has to be adjusted by hand if those move.
 */
const PUMP = box(5.4, 21.4, 33, 36, 8, 0.6)

/**
 * Built from the neck down, each part overlapping the one before: the collar ends at y 22.4 and
 * the body starts at 21.4, so no gap can open between them.
 */
const pumpBottle = (a: Art) => {
  a.shape(box(18.6, 9, 6.4, 9, 1, 0), C.white, {line: 2.1})
  a.shape(box(14.4, 14.4, 15, 8, 2.4, 0), C.violet, {line: 2.4})
  // the nozzle, and the one drop too many
  a.shape(plump('4,6.4 10,2.6 29,2.6 29,9.4 11,9.4 8.6,11.6 4.4,11.6', 2.6, 0.3), C.violet, {
    line: 2.5,
    shade: [0, 2],
  })
  a.shape('6.4,13.4! 8.8,17.4 6.4,19.6 4,17.4 z', C.white, {line: 1.5})
  a.shape(PUMP, C.lilac, {line: 2.9, shade: [4, 3]})
  a.shape(box(10.4, 31, 23, 17, 3, 0.4), PAPER, {line: 2})
  a.tone('15,43 18.4,39 21.8,42 25.4,38 29,41', '#8E6BFF', blunt(2))
  a.tone('15,36 29,35.4', '#FF75A0', blunt(2))
  a.tone('9,29.6 10.4,26 13,25', PAPER, blunt(2))
}

/** Upright, with its head on top; 33 long. */
const toothbrush = (a: Art, colour: Colour, isWorn = false) => {
  // the bristles of somebody who brushes in anger
  const hairs = isWorn ? '2,-2! 8.4,-3.4! 6.6,0.6! 9,3! 6.6,5! 8.4,9.6! 2,8.4! z' : ''
  // Both kinds of bristles begin just beside the middle of the handle, which is drawn afterwards
  // and covers their inner edge.
  a.shape(hairs || box(1, -1.4, 5.4, 9.6, 1, 0), PAPER, {line: 1.6})
  a.shape(tube(curve('0,0 0.4,10 -0.4,20 0,32'), 4.4, 4.8), colour, {line: 1.9})
}

/**
 * Shared by the brush in the tumbler and the loose one, which have to look like the same brush.
 */
const BRUSH: Colour = ['#F28CA8', '#DB6788']
const TUMBLER = plump('4.4,33.4 31.2,33.4 29.6,61.4 6,61.4', [2.4, 2.4, 5, 5], 0.3)

/**
 * The brushes come first, as they stand in the glass. Its opaque fill then covers their lower
 * parts, and two wide, paler strokes inside it take up the handles again, as if seen through the
 * glass.
 */
const tumbler = (a: Art) => {
  const water = '#A8D4F5'
  a.at({x: 24, y: 6.4, turn: 9}, () => toothbrush(a, C.mint, true))
  a.at({x: 11.4, y: 10, turn: -11}, () => toothbrush(a, BRUSH))
  a.shape(TUMBLER, ['#D7EEFF', water], {line: 2.7, shade: [3, 0]})
  a.within(() => {
    a.tone('15,30 18,56', '#F4B4C6', blunt(3.6)).tone('21.4,30 17.4,56', '#B7E3CB', blunt(3.6))
    // The last two digits are the opacity, AA or about two thirds, so the handles still show
    // through the water. The box is larger than the tumbler and relies on being kept within it;
    // its upper edge at 48 has to match the line of the surface below.
    a.tone(box(0, 48, 40, 20, 0, 0), '#A8D4F5AA')
    a.line('6,48 18,48.8 30,47.6', blunt(1.4))
  })
  a.tone('9.2,39 9.8,45', PAPER, blunt(2))
  // The outline once more, at the same width, because the handles and the water were painted after
  // the first one and reach up to it.
  a.line(TUMBLER, {w: 2.7})
}

/**
 * A quarter turn lays the brush on its side with the head to the left and the bristles up. At 0.92
 * its 32 long handle runs from -12.8 to about 16.6, so the anchor at 0,0 lies near the middle.
 */
const looseBrush = (a: Art) =>
  a.at({x: -12.8, y: 1.6, turn: -90, scale: 0.92}, () => toothbrush(a, BRUSH))

const FLASK = plump('4.6,21.6 31,21.6 31,49.4 4.6,49.4', [4, 4, 4, 4], 0.5)

const mouthwash = (a: Art) => {
  a.shape(box(13, 13, 9.6, 10, 1.4, 0), '#FFE3DA', {line: 2.2})
  a.shape(oval(17.8, 8.4, 6.4, 6), BRASS, {line: 2.4, shade: [1.6, 2]})
  a.tone('14.8,7.6 16.2,5.8', PAPER, blunt(1.5))
  a.shape(FLASK, '#FFE3DA', {line: 2.7})
  a.within(() => {
    // The liquid goes well past the flask, from -2 to 38 where the flask has 4.6 to 31, so that no
    // gap is left at the walls. What sticks out is cut away by the enclosing block.
    a.tone('-2,29! 10,28 20,30 38,28! 38,60! -2,60! z', '#FFC2B4')
    a.tone(box(27, 29, 10, 30, 0, 0), '#F2A594')
    a.line('4,29 12,28.4 20,30 32,28.6', blunt(1.5))
  })
  a.line(FLASK, {w: 2.7})
  a.shape(oval(13, 38.4, 1.9), PAPER, {line: 1.2}).shape(oval(18.4, 35, 1.4), PAPER, {line: 1.1})
}

// The mirror

const MIRROR = plump('4,7 143.4,7 143,115.6 4.6,115.6', [25, 25, 23, 23], 1)
/**
 * The edge to which both the whole and the broken glass are trimmed. The backing in the frame is
 * 126 by 92, two more each way, which leaves a margin of 1 all round when the glass is centred on
 * it.
 */
const GLASS = box(0, 0, 124, 90, 15, 0)
const PANE: Colour = ['#E8F4FB', '#C6E1F2']

/**
 * Only the frame and what is behind the glass: the backing board and its label. The glass is a
 * picture of its own, so this one serves for both of its states.
 */
const mirror = (a: Art) => {
  a.shape(MIRROR, C.yellow, {line: 3.4, shade: [4, 5]})
  a.tone('8.4,34 11,22 21,13', PAPER, {w: 2.4})
  a.shape(box(11, 17, 126, 92, 16, 0), ['#CBA583', '#B48C69'], {line: 2.8, shade: [-5, -5]})
  a.tone('30,44 66,42', '#B48C69', blunt(2)).tone('70,84 104,82', '#B48C69', blunt(2))
  a.shape(box(66, 54, 24, 15, 1, 0), '#E3C7A5', {line: 1.8})
  // The second line of writing comes out shorter: at y 59 the line ends at 146 - 59 = 87, at y
  // 63.4 at 82.6.
  for (const y of [59, 63.4]) a.line(`70,${y} ${146 - y},${y}`, blunt(1.3))
}

const mirrorGlass = (a: Art) => {
  // Goes 9 beyond the glass on every side and has no outline, so that the trim at the end alone
  // makes the edge.
  a.shape(box(-9, -9, 142, 108, 0, 0), PANE, {line: 0})
  a.tone('-6,84! 130,84! 130,99! -6,99! z', PANE[1]!)
  a.tone('20,62 58,18', PAPER, {w: 9, ends: [0.9, 0.9]})
  a.tone('34,68 78,18', PAPER, {w: 4, ends: [0.9, 0.9]})
  a.tone('84,76 106,50', PAPER, {w: 5, ends: [0.9, 0.9]})
  // splashes of toothpaste
  for (const [x, y, r] of [
    [93, 70, 2],
    [100, 74, 1.4],
    [88, 76, 1.3],
    [97, 80, 1.7],
  ] as const)
    a.shape(oval(x, y, r), PAPER, {line: 1})
  // Has to stay the last step, since the fills above run past the edge of the glass.
  a.trim(GLASS)
}

/**
 * Four shards that cling to the corners. Their outer points lie 9 outside the glass and are
 * trimmed off; the middle is never painted, so whatever lies under this picture shows there.
 */
const brokenGlass = (a: Art) => {
  for (const shard of [
    '-9,-9! 44,-9! 34,9! 22,7! 15,22! 8,20! 5,38! -9,44! z',
    '133,-9! 62,-9! 71,7! 88,6! 97,16! 108,13! 112,31! 120,36! 133,40! z',
    '-9,99! -9,58! 5,61! 9,74! 22,73! 28,83! 44,82! 50,99! z',
    '133,99! 72,99! 78,84! 92,83! 99,72! 112,74! 116,58! 133,52! z',
  ])
    a.shape(shard, PANE, {line: 2.3, shade: [2, 2]})
  a.tone('4,20 12,6', PAPER, blunt(2.8)).tone('108,6 117,16', PAPER, blunt(2.6))
  a.crack(104, 3, 120, 10, {w: 1.6}).crack(6, 86, -30, 14, {w: 1.6})
  a.trim(GLASS)
}

// The hair dryer

const nail = (a: Art) => {
  a.shape(oval(8, 8, 5.4, 5.2), CHROME, {line: 2.2, shade: [1.4, 1.8]})
  a.shape(oval(8, 8.4, 2.4, 2.3), CHROME, {line: 1.7})
}

/**
 * The three outlines that make up the silhouette. The shadow takes all values of this object, so
 * an added part gets its shadow by itself, and anything that isn't an outline must stay out. The
 * order of drawing is set in the function below, not here.
 */
const DRYER = {
  handle: plump('30.4,17 45.6,17 46.6,60 29.4,60', [5, 5, 2, 2], 0.4),
  barrel: plump('5,53 62,54.4 66,58 66,80 62,83.6 5,85', [15, 5, 4, 4, 5, 15], 0.8),
  nozzle: plump('62,60.4 80.4,57.6 80.4,80.4 62,77.6', 2.4, 0.2),
}

/** It points to the right. */
const dryer = (a: Art) => {
  a.line('35,19 34,9 38,3.4 42,9 41,19', {w: 2.2, ends: [1, 1]})
  a.shape(DRYER.nozzle, ['#A894D8', '#8871C2'], {line: 2.7, shade: [0, 4]})
  a.shape(DRYER.handle, C.lilac, {line: 2.9, shade: [4, 0]})
  // a plaster on the handle: it has been hit before
  a.at({x: 38, y: 35, turn: -28}, () =>
    a
      .shape(box(-10, -3.6, 20, 7.2, 3.4, 0), C.skin, {line: 2})
      .black(oval(-1.6, 0, 1), oval(2, 0, 1)),
  )
  // Comes after handle and nozzle because it covers where they join it: the handle reaches down to
  // y 60 behind the barrel's upper edge at about 54, and the nozzle starts at x 62, left of the
  // barrel's end at 66.
  a.shape(DRYER.barrel, C.lilac, {line: 3.2, shade: [2, 6]})
  a.line('61,55 62,69 61,83', {w: 2})
  a.tone('18,59.6 40,58.8', PAPER, {w: 3, ends: [0.8, 0.5]})
  for (const y of [64, 69, 74]) a.line(`10.4,${y} 19,${y}`, blunt(2))
  a.tone(oval(42, 71, 5), PAPER)
}

const cord = (a: Art) => {
  // Ends at 20.5,84, the middle of the plug's upper edge. Move one and the other has to follow.
  a.line('46,7 37,3 25,8 12,24 6,44 8,62 15,74 20.5,84', {w: 2.5, ends: [1, 1]})
  a.shape(box(15.6, 83.4, 10, 11.4, 3, 0.2), C.lilac, {line: 2.2, shade: [1.5, 2]})
}

const OUTLET = box(2.6, 3, 16, 17, 3.6, 0.3)

const outlet = (a: Art) => {
  a.shape(OUTLET, C.white, {line: 2.1, shade: [1.4, 2]})
  a.line(oval(10.6, 11.5, 5), {w: 1.3})
  a.black(oval(8.5, 11.5, 1), oval(12.7, 11.5, 1))
}

const crackedOutlet = (a: Art) => {
  // Turns and shrinks the outlet about its middle instead of its corner. The inner shift brings
  // 10.5,11.5 to 0,0, where turn and scale leave it in place, and the outer one takes it back to
  // 10.5,11.5.
  a.at({x: 10.5, y: 11.5, turn: 11, scale: 0.93}, () => a.at({x: -10.5, y: -11.5}, () => outlet(a)))
  a.line('15,4 12.4,8 14,11 10,15 11,19', {w: 1.5})
}

const outletCover = (a: Art) => {
  a.shape(plump('-7,-7.6 7,-7.6 7,7.6 -7,7.6', 3.2, 0.3), C.white, {line: 2, shade: [1.4, 2]})
  a.shape(oval(0, 0, 4), '#B9A9A0', {line: 1.5}).line('4,-7 3.4,-3.6', {w: 1.3})
}

// The lamp

const lampArm = (a: Art) => {
  a.shape(oval(18, 20, 11.4, 11), BRASS, {line: 2.8, shade: [3, 3]})
  a.tone('11,18 13.4,13.6', PAPER, blunt(2))
  a.shape(tube(curve('18,20 18.4,30 18,49'), 6.4, 6.4), BRASS, {line: 2.4, shade: [2, 0]})
  // Drawn over the start of the arm at 18,20, so the arm seems to come out from under this knob.
  a.shape(oval(18, 20, 4.6, 4.4), BRASS, {line: 2})
}

/**
 * Also the form of the lamp's shadow. That picture is called b-lamp-sh, which the default name
 * made from b-lamp-shade wouldn't give, so the table passes it explicitly.
 */
const GLOBE = oval(30, 30.4, 25.6, 25)

const globe = (a: Art) => {
  a.shape(GLOBE, ['#FFF4CC', '#F6D58A'], {line: 3.1, shade: [4, 5]})
  a.tone('11.6,28 14,18.4 22,11.6', PAPER, {w: 4})
  // a moth that got in, and never found the way out
  a.at({x: 31, y: 47, turn: 16}, () => {
    const moth = '#C9A24F'
    a.tone('0,-1! -7,-4 -6,2 -1,2! z', moth).tone('0,-1! 7,-4 6,2 1,2! z', moth)
    a.tone('0,-3 0,3.4', '#9C7A33', blunt(1.9))
  })
  // The cap spans y 3 to 9 and closes the globe, whose top is at 5.4. It has to come after the
  // globe to cover that edge.
  a.shape(plump('20,3 40,3 42,9 18,9', 2.4, 0.3), BRASS, {line: 2.4, shade: [0, 2]})
}

// The towel on its rail

const bracket = (a: Art, x: number, y: number) => {
  a.shape(oval(x, y - 2, 7.4, 8), CHROME, {line: 2.4, shade: [2, 3]})
  a.shape(oval(x, y, 4, 4), CHROME, {line: 2})
}

/**
 * The rail starts near its own 0,0 and lies to the right of it, so `turn` swings it about its left
 * end. To centre it on an anchor, as for the flying rail, it is moved by -59: it then reaches from
 * -57.2 to 56.8.
 */
const rail = (a: Art, x: number, y: number, turn = 0) =>
  a.at({x, y, turn}, () => {
    a.shape(box(1.8, -3.4, 114, 6.6, 3.2, 0.2), CHROME, {line: 2.4, shade: [0, 2]})
    a.tone('14,-1.2 44,-1.4', PAPER, blunt(1.4))
  })

const towelBar = (a: Art) => {
  for (const x of [10, 112.6]) bracket(a, x, 13)
  rail(a, 2.4, 13)
}

/**
 * What differs between the towel's stages; colours and widths are the same for all. Stripes and
 * folds use the coordinates of `front`. Stripes should reach beyond it on both sides, as they are
 * cut at its edge. The first stripe is the broad one, so their order matters.
 */
type Hanging = {
  front: Path
  stripes: string[]
  folds: string[]
  paw: {x: number; y: number; turn?: number}
}

const cloth = (a: Art, {front, stripes, folds, paw}: Hanging) => {
  a.shape(front, TOWEL, {line: 3.1, shade: [4, 0]})
  a.within(() => {
    // Index 0 gets width 6, the others 2.6. `void` drops what `tone` returns, since nothing uses
    // it.
    stripes.forEach((stripe, i) => void a.tone(stripe, PAPER, blunt(i ? 2.6 : 6)))
    for (const fold of folds) a.line(fold, {w: 1.9, ends: [1, 0.2]})
  })
  // a dog's paw print (nobody has seen the dog)
  a.at(paw, () => {
    for (const [x, y, r] of [
      [0, 0, 4.2],
      [-6, -5.6, 2],
      [-2, -8.6, 2.1],
      [3, -8.4, 2.1],
      [6.6, -5, 2],
    ] as const)
      a.tone(oval(x, y, r, r * 0.9), '#7A5A4A')
  })
  // Stripes, folds and paw were painted after the first outline, so the edge is drawn again on
  // top.
  a.line(front, {w: 3.1})
}

const towel = (a: Art) => {
  // The rear half of the towel. It goes to x 70 while the front ends at 65, so a narrow darker
  // strip stays visible on the right. It must be drawn before the front.
  a.shape('56,7! 70,8! 70,67 65,72! 54,71! z', TOWEL[1]!, {line: 2.7})
  cloth(a, {
    front: plump('4,4 65,5 64,78 5.4,79.4', [6, 6, 2, 2], 0.8),
    stripes: ['0,62.6 34,63 72,62', '0,70.6 34,71 72,70'],
    folds: ['22,9 23.4,29 21.6,47', '48,8 47,21 48.6,33'],
    paw: {x: 35, y: 43},
  })
  a.tone('10,13 10.4,25', PAPER, {w: 2.6})
}

const askewTowel = (a: Art) => {
  a.shape('14,8! 4,8! 7,52! 20,56! z', TOWEL[1]!, {line: 2.7})
  // The same towel after it has slipped: the rear half now shows on the left. The two stripes keep
  // the distance of 8 that they have on the straight towel, and the paw turns along with the
  // cloth.
  cloth(a, {
    front: curve('9,9 14,5 40,6 68,5 73,10 77,40 84,91! 48,80 14,64! 13,34 z'),
    stripes: ['4,48 40,64 90,77', '4,56 40,72 90,85'],
    folds: ['26,10 32,30 38,44', '50,9 58,28 66,46', '64,10 68,20'],
    paw: {x: 42, y: 48, turn: 20},
  })
  a.tone('17,14 18.4,28', PAPER, {w: 2.6})
}

const flyingTowel = (a: Art) => {
  cloth(a, {
    front: curve(
      '-30,-25! -17,-33 -2,-26 13,-24 29,-34! 29,-12 34,4 31,22! 17,32 2,28 -13,26 -28,35! -27,14 -33,-4 z',
    ),
    stripes: ['-40,26 -13,16 2,18 17,22 40,10', '-40,18 -13,8 2,10 17,14 40,2'],
    folds: ['-14,-30 -9,-16 -13,-4', '13,2 17,-8 15,-20'],
    paw: {x: -1, y: -4, turn: 14},
  })
  // A corner folded over. It shares the point 29,-34 with the outline of the front and is drawn
  // after it, so the two have to be changed together.
  a.shape('29,-34! 12,-23.6! 27,-11! z', TOWEL[1]!, {line: 2.5})
}

/** A bracket torn off its place, with the hole that its screws have left in the tile. */
const brokenBracket = (a: Art, x: number, y: number, turn: number) =>
  a.at({x, y: y - 1, turn}, () => {
    a.shape('-9,-8! 1,-10.4! 9.4,-6! 8,4! 2,9.6! -7,7.4! -10,0! z', ['#D9B3A6', '#B98B7C'], {
      line: 2,
      shade: [-2, -2],
    })
    a.shape('-6.4,-5.4 -1,-7.4 4,-6! 1,-2! 4.4,1! 0,3! -1,7! -6,4 -7.4,0 z', CHROME, {
      line: 2.1,
      shade: [1.4, 2],
    })
    a.black(oval(3.6, 4, 1.5))
  })

/**
 * Uses the coordinates of the whole rail's picture, hence the same bracket positions, 10 and
 * 112.6. The rail is turned by 110 about its end near the right bracket and so hangs down and a
 * little to the left, its far end at about 77,116.
 */
const hangingRail = (a: Art) => {
  brokenBracket(a, 10, 13, 0)
  bracket(a, 112.6, 13)
  rail(a, 116.4, 7, 110)
}

const bareBrackets = (a: Art) => {
  brokenBracket(a, 10, 13, 0)
  // The same torn form as on the left. The turn of 100 keeps the two from looking like copies.
  brokenBracket(a, 114, 13, 100)
}

// The window

const SASH: Colour = ['#E0AE78', '#C18B54']
const SKY: Colour = ['#CBE9FA', '#A9D6F0']

/** The window. `onPane` adds what is on each of its two panes. */
const win = (a: Art, onPane: (x: number) => void) => {
  a.shape(plump('9,3.4 97,3.4 97,105 9,105', 5, 0.5), SASH, {line: 3.2, shade: [4, 0]})
  // The left edges of the two panes. Each is 30 wide and 84 high, so they cover 19 to 49 and 57 to
  // 87, from y 13 to 97. The holes further down are drawn to exactly these borders and have to be
  // changed with them.
  for (const x of [19, 57]) {
    a.shape(box(x, 13, 30, 84, 2, 0), SKY, {line: 2.6})
    a.within(() => {
      a.tone(`${x + 4},52 ${x + 20},26`, PAPER, {w: 5, ends: [0.9, 0.9]})
      a.tone(`${x + 9},58 ${x + 24},34`, PAPER, {w: 2.4, ends: [0.9, 0.9]})
      // Called while drawing is still kept within this pane, so that cracks longer than the pane
      // end at its frame. It gets the pane's left edge, 19 or 57.
      onPane(x)
    })
  }
  a.shape(plump('7,101 99,101 103,110.4 103,114.8 3,114.8 3,110.4', 2, 0), SASH, {
    line: 3,
    shade: [0, 5],
  })
  a.line('4,109.8 40,109.4 102,109.8', {w: 1.8, ends: [1, 1]})
  a.line('12.6,30 13,48 12.4,60', {w: 1.6}).line('93,58 92.6,80', {w: 1.6})
  a.shape(box(50.6, 49, 5, 13, 2.2, 0), BRASS, {line: 1.9})
}

/**
 * Follows the pane's borders where the glass is gone up to the frame (x 19 and 49, y 13 and 97)
 * and leaves them where splinters still stick out.
 */
const LEFT_HOLE = curve(
  '19,13! 29,13! 32,25! 36,13! 49,13! 49,40! 41,45! 49,53! 49,97! 41,97! 36,83! 28,97! 19,97! 19,74! 28,68! 19,58! z',
)
const RIGHT_HOLE = curve(
  '57,13! 70,13! 74,28! 79,13! 87,13! 87,30! 80,37! 87,44! 87,97! 80,97! 73,86! 68,97! 57,97! 57,80! 63,73! 57,66! z',
)

/** The cracked window. Through the holes in its panes, the garden is seen. */
const brokenWin = (stage: 1 | 2 | 3) => () => {
  // Stage 1 has no hole, only cracks; stage 2 opens the left pane and stage 3 both.
  const holes = [LEFT_HOLE, RIGHT_HOLE].slice(0, stage - 1)
  const a = frame(`b-win-${stage}`, art => {
    win(art, x => {
      // The cracks start 13 from the pane's left edge, at 32,52 on the left and at 70,38 on the
      // right, so the two panes don't look struck in the same place.
      for (const deg of [20, 95, 160, 215, 285, 330])
        art.crack(x + 13, x < 50 ? 52 : 38, deg, 46, {w: 1.8})
    })
    // Drawn before the holes are cut. The inner part of this broad line goes with the glass, the
    // outer part stays as a dark rim.
    for (const hole of holes) art.line(hole, {w: 4.4, shake: 0.2})
    if (stage < 3) return
    art.shape('9,30! 14,35! 12,42! 8,44! z', '#F3D3A6', {line: 1.9}).crack(94, 20, 100, 24, {w: 2})
    art
      .shape('60,101! 66,105! 74,104! 78,101! z', '#F3D3A6', {line: 1.9})
      .crack(30, 100, 70, 12, {w: 2})
  })
  // Cutting comes last, or later strokes would fill the holes again. This is also why the function
  // calls `frame` itself: it needs the finished drawing.
  return punched(a, ...holes)
}

// The plant on its sill

const LEAF: Colour = ['#7CC68F', '#55A56C']
const POT: Colour = ['#FF9D6B', '#E27843']

/** A leaf whose stem ends in 0,0. */
const heart = (a: Art, x: number, y: number, turn: number, scale = 1) =>
  a.at({x, y, turn, scale}, () =>
    a
      .shape('0,0! -5,-1.4 -6.6,4 -4,9 0,14! 4,9 6.6,4 5,-1.4 z', LEAF, {line: 2, shade: [2, 0]})
      .line('0,2 0.2,9', {w: 1.3}),
  )

const foliage = (a: Art) => {
  // Two stems that hang over the pot's rim. They start behind it, so the pot has to be drawn after
  // them. Unturned leaves hang down; those with a turn of 164 and 206 point almost straight up.
  a.line('21,26 10,24 6,32 7,36', {w: 1.8}).line('24,26 34,24 38,30 37,34', {w: 1.8})
  heart(a, 16, 21, 118, 0.95)
  heart(a, 28, 21, -120, 0.95)
  heart(a, 19, 18, 164, 1)
  heart(a, 26, 18, 206, 1.05)
  heart(a, 22, 17, 58, 0.8)
  heart(a, 8, 31, 12, 0.82)
  heart(a, 35.6, 28, -10, 0.9)
}

const pot = (a: Art) => {
  a.shape(plump('12.4,30 31.6,30 29.4,49 14.6,49', [1, 1, 4, 4], 0.4), POT, {
    line: 2.5,
    shade: [3, 2],
  })
  a.shape(box(10.4, 25, 23.2, 7.4, 2.4, 0.3), POT, {line: 2.4, shade: [0, 2]})
  a.tone('16.4,36 17,42', PAPER, blunt(1.9))
}

/**
 * One leaf is kept back until the pot is done, so that it hangs in front of the rim while the
 * others stay behind it.
 */
const pothos = (a: Art) => {
  foliage(a)
  pot(a)
  heart(a, 16, 26, 26, 0.8)
}

/**
 * The inner shift puts the middle of the pot's rim, 22,26, at 0,0. The plant is tilted and shrunk
 * about that point, which ends up at 1.4,-0.6, next to the anchor of the flying piece.
 */
const fallingPothos = (a: Art) =>
  a.at({x: 1.4, y: -0.6, turn: -9, scale: 0.94}, () => a.at({x: -22, y: -26}, () => pothos(a)))

const brokenPot = (a: Art) => {
  a.shape('1,1 7,2.6 11,6 10,8.6! -2,8.6! z', '#7A5238', {line: 1.9})
  a.shape('-11,-4.4! -4,-5! -2,-2! 1,-6.6! 2,7.6! -10.6,5.4! z', POT, {line: 2.2, shade: [0, 3]})
  a.shape(oval(2.4, 0.6, 3.4, 7.6), POT, {line: 2.1}).shape(oval(2.8, 0.8, 1.7, 5.4), '#7A5238', {
    line: 1.5,
  })
}

const looseLeaves = (a: Art) =>
  a.at({y: -1.4}, () => {
    for (const root of ['4,-2 11,0 17,-3', '4,0 10,4 16,3', '4,-3 10,-5 13,-9'])
      a.line(root, {w: 1.5, ends: [1, 0.3]})
    heart(a, 3, -4, 200, 0.9)
    heart(a, 1, -1, 84, 0.85)
    heart(a, 2, -2, 148, 1)
    heart(a, 0, -1, 104, 1.05)
  })

// Paper on its holder

/** The arm that carries the roll, from its plate on the wall. */
const paperArm = (a: Art) => {
  a.shape(oval(17, 7, 7.4, 5.4), CHROME, {line: 2.3, shade: [2, 2]})
  a.shape(tube(curve('17,7 27,7.4 29.6,12 29,23'), 3.8, 3.8), CHROME, {line: 2})
}

const roll = (a: Art) => {
  a.shape(plump('6,11.4 24,11.4 24,33.4 6,33.4', [9, 4, 4, 9], 0.2), C.white, {
    line: 2.5,
    shade: [0, 4],
  })
  a.shape(oval(24.4, 22.4, 6.6, 11), PAPER, {line: 2.4})
  a.shape(oval(24.6, 22.6, 2.9, 4.6), C.wood, {line: 2})
}

const sheetEnd = (a: Art) => {
  a.shape('4.4,21! 18,21! 18.6,33 17.4,39.4! 3.8,39.4! 4.6,33 z', PAPER, {line: 2.1})
  a.line('7,35.4 14.6,35', {w: 1.2})
}

/**
 * The arm comes last because it passes in front of the roll: it ends at 29,23, beside the core at
 * 24.6,22.6. Before the roll it would be hidden.
 */
const holder = (a: Art) => {
  roll(a)
  sheetEnd(a)
  paperArm(a)
}

/** Paper that hangs all the way to the floor, and a bit along it. */
const strip = (a: Art, top: number) => {
  // `top` is where the paper begins and depends on what it hangs from: 21 on the roll, the same as
  // for the short end, and 17 on the bent arm, whose lower piece ends at 6,17.4. The lower end is
  // fixed, so a smaller `top` makes the strip longer.
  a.shape(`5,93! 20,90! 30,95 36,100! 21,103 12,100 z`, C.white, {line: 2.2, shade: [0, 2]})
  a.shape(oval(33, 97, 3.6, 4.4), PAPER, {line: 2})
  a.shape(`4.4,${top}! 18,${top}! 17,52 19.4,72 18,95! 4,96.4! 5.6,74 3.4,54 z`, PAPER, {
    line: 2.3,
  })
  for (const y of [50, 64, 78]) a.line(`7,${y} 15,${y - 0.4}`, {w: 1.2})
}

const unrolled = (a: Art) => {
  roll(a)
  strip(a, 21)
  paperArm(a)
}

const bentArm = (a: Art) => {
  // The plate is the same as on the straight arm and in the same place, as both pictures share the
  // coordinates of the whole holder. The arm's tip at y -5.6 lies above that picture's upper edge.
  a.shape(oval(17, 7, 7.4, 5.4), CHROME, {line: 2.3, shade: [2, 2]})
  a.shape(tube(curve('17,7 25,5 28,-1 34,-5.6'), 3.8, 3.8), CHROME, {line: 2})
  a.shape(tube(curve('17,8 12,14 6,17.4'), 3.8, 3.8), CHROME, {line: 2})
}

const stripOnly = (a: Art) => {
  strip(a, 17)
  bentArm(a)
}

const heap = (a: Art) => {
  // The hole is where the plate was, around 17,7. The paper further down lies at y 70 to 103,
  // where the hanging strip reached the floor.
  a.shape(jagged(17, 8, 8, 7, 6, 3), ['#D9B3A6', '#B98B7C'], {line: 1.9})
  a.shape('11,4! 18,2 24,6! 20,9! 16,8! 12,11! z', CHROME, {line: 2.1, shade: [1, 2]})
  a.line('12,12 10.6,17 13,19', {w: 1.6, ends: [1, 1]})
  a.shape('0,101! 2,90 12,84 20,88 29,85 36,92 37,101! 18,103 z', C.white, {
    line: 2.4,
    shade: [0, 4],
  })
  a.line('5,97 12,90 20,94 15,99', {w: 1.9}).line('22,98 26,91 33,94', {w: 1.9})
  a.shape('8,88! 6,77 12,70 20,73! 17,80 21,89! z', PAPER, {line: 2.2}).line('10,80 15,79', {
    w: 1.2,
  })
}

// The shower

const riser = (a: Art) => {
  a.shape(oval(16, 113, 10, 4.4), CHROME, {line: 2.3, shade: [2, 1.4]})
  a.shape(tube(curve('16,5 16.3,60 16,110'), 6, 6), CHROME, {line: 2.4, shade: [2, 0]})
  for (const [x, colour] of [
    [2.4, C.red],
    [23.2, C.blue],
  ] as const)
    a.shape(box(x - 0.6, 46, 7.6, 13, 3, 0.4), colour, {line: 2.2, shade: [0, 3]})
  // The block between the taps, drawn last: it spans x 9 to 23.6 and covers the inner ends of
  // both, at 9.4 and 22.6.
  a.shape(box(9, 45.4, 14.6, 14.4, 4, 0.6), CHROME, {line: 2.5, shade: [2, 4]})
}

/** The shower head. It hangs from 0,0, and water leaves it at y 13. */
const head = (a: Art) => {
  a.shape('-5,-3! 5,-3! 7,1 19,5 22,11! -22,11! -19,5 -7,1 z', CHROME, {line: 2.7, shade: [4, 3]})
  a.shape(box(-23, 8.4, 46, 5.6, 2.6, 0.2), CHROME, {line: 2.4, shade: [0, 2]})
  a.tone('-14,5.4 -8,3', PAPER, blunt(1.8))
}

/** The piece that joins the top of the riser to whatever comes out of it. */
const joint = (a: Art, x: number, y: number) =>
  a.shape(box(x - 5.6, y - 4.2, 11.2, 8.6, 2.4, 0.2), CHROME, {line: 2.2, shade: [0, 2]})

const shower = (a: Art) => {
  a.shape(tube(curve('64,79 68.6,54 71,28 65.4,10.4 54,4.8 45.4,6 43,12'), 6, 6), CHROME, {
    line: 2.4,
    shade: [2, 0],
  })
  // Hides the open start of the pipe at 64,79, just as the head, drawn next, hides its other end
  // at 43,12. Both have to come after the pipe.
  joint(a, 64, 77)
  a.at({x: 42.6, y: 9.6}, () => head(a))
}

const hose = (a: Art, line: string) => {
  const path = curve(line)
  a.shape(tube(path, 5.4, 5.4), CHROME, {line: 2.2, shade: [1.4, 0]})
  a.within(() => {
    // A ring at every fourth point. The last point is left out, because the direction is taken
    // from the point that follows.
    for (let i = 4; i < path.pts.length - 1; i += 4) {
      const [[x, y], [u, v]] = [path.pts[i]!, path.pts[i + 1]!]
      // Gives a step of length 3 at right angles to the hose. If the next point is 4 to the right,
      // `far` is 0.75 and the step 0,-3, so the ring runs from 3 below to 3 above. Should two
      // points coincide, the 1 prevents a division by zero and the ring shrinks to a dot.
      const far = 3 / (Math.hypot(u - x, v - y) || 1)
      const [dx, dy] = [(v - y) * far, (x - u) * far]
      a.line(`${x - dx},${y - dy} ${x + dx},${y + dy}`, {w: 1, ends: [1, 1]})
    }
  })
}

const dangling = (a: Art) => {
  hose(a, '77,9 80,48 74,92 58,106 46,94 42,72 39,52')
  joint(a, 77, 11)
  a.at({x: 37.6, y: 50, turn: 52}, () => head(a))
}

const tornJoint = (a: Art) => {
  // The torn edge of metal. The joint drawn over it starts at y 6.8 and covers its base at 8, so
  // only the jagged upper part sticks out.
  a.shape('4,8! 3.4,2.6! 6,4.4! 8,1.6! 9.6,4! 11,8! z', CHROME, {line: 1.9})
  joint(a, 7.2, 11)
}

const looseHead = (a: Art) => {
  hose(a, '-10,-6 8,-14 22,-6 28,8 40,12')
  a.shape('37,8! 45,9! 42.6,12! 46,15! 38,16.4! z', CHROME, {line: 1.8})
  a.at({x: -15, y: -6, turn: 70}, () => head(a))
}

/** Water that fills the space between two lines. Each seed gives other streaks, for the frames of an animation. */
const fallingWater = (id: string, left: string, right: string, seed: number) => () => {
  const [, , w, h] = BATH_ART[id]!
  const edges = [curve(left), curve(right)].map(edge => even(edge, 0.5).pts)
  // Turns a place in the stream into a point: `across` goes from 0 on the left line to 1 on the
  // right, `down` from 0 at the start to 1 at the end. Between 8,2 and 46,2, half way across is
  // 27,2. `down` must stay within 0 and 1, as it picks a point by index on each line and would
  // find none outside.
  const at = (across: number, down: number): Pt => {
    const [a, b] = edges.map(pts => pts[Math.round(down * (pts.length - 1))]!) as [Pt, Pt]
    return [a[0] + (b[0] - a[0]) * across, a[1] + (b[1] - a[1]) * across]
  }
  return plain(w, h, context => {
    const fill = (path: Path, colour: string) => {
      context.fillStyle = colour
      context.fill(areaOf(path))
    }
    // its end is ragged, so that it doesn't look like a pane of glass
    const end = Array.from({length: 15}, (_, i) => at(i / 14, i % 2 ? 0.97 : 0.86))
    const start = [at(1, 0), at(0, 0)]
    // Thirty points down each side. They stop just short of 0.86, as the ragged end supplies that
    // point. The outline goes down the left, along the end and back up the right, which is why the
    // right side is reversed below.
    const sides = [0, 1].map(side => Array.from({length: 30}, (_, i) => at(side, (i / 30) * 0.86)))
    fill(
      {pts: [...start, ...sides[0]!, ...end, ...sides[1]!.reverse()], closed: true},
      'rgba(208, 237, 250, 0.6)',
    )
    // One generator serves all streaks, so each call depends on the calls before it: adding or
    // moving one changes every streak that follows.
    const rnd = random(seed)
    const count = 15
    for (let i = 0; i < count; i++)
      for (let from = rnd() * 0.5 - 0.34; from < 0.94; from += 0.06 + rnd() * 0.16) {
        // Values of `rnd()` under 0.68 give a negative start. Raised to 0, they make many streaks
        // begin right at the top, where the water comes out.
        from = Math.max(0, from)
        const to = Math.min(0.99, from + 0.09 + rnd() * 0.16)
        // Each streak stays in one of 15 lanes but sits elsewhere in it every time. With 0.2 to
        // 0.8 of a lane in use, neighbouring lanes keep a gap, and the whole stays between 0.05
        // and 0.95 of the width.
        const across = 0.04 + (0.92 * (i + 0.2 + 0.6 * rnd())) / count
        // Nine points rather than two, so that a streak bends with the lines at its sides.
        const pts = Array.from({length: 9}, (_, k) => at(across, from + ((to - from) * k) / 8))
        const colour = ['#FFFCF4', '#7DBCDC', '#9FD3EC', '#5FA6CC'][Math.floor(rnd() * 4)]!
        fill(tube({pts, closed: false}, 1.1, 2.3), colour)
        // Lets the loop's own step count from the end of this streak, which makes that step the
        // gap. A streak from 0.2 to 0.37 is followed, with `rnd()` at 0.5, by one from 0.37 + 0.06
        // + 0.08 = 0.51.
        from = to
      }
  })
}

/**
 * Left and right line of the stream, in that order. Both frames of an animation use the same pair
 * and differ only in the seed, so the outline stands still while the streaks change.
 */
const RAIN = ['8,2 10,60 17,125 20,165', '46,2 49,80 52,165'] as const
const SPRAY = ['56,1 26,10 8,34 2,60', '64,10 56,30 49,56 46,82'] as const

/**
 * Most entries draw only when called, but the shadows look up their sizes while this table is
 * built. An id missing from BATH_ART therefore fails on loading for a shadow, and only on drawing
 * for the others. Later stages name the whole thing's picture in `from` to keep its coordinates.
 */
export const pictures: Record<string, () => Art | Canvas> = {
  'room/b-shelf.png': picture('b-shelf', shelf),
  'room/b-plateA-sh.png': shadowOf('b-plateA', [PUMP, box(14, 3, 15, 20, 2, 0)]),
  'room/b-plateA.png': picture('b-plateA', pumpBottle, {off: 1.2}),
  'room/b-plateB-sh.png': shadowOf('b-plateB', [TUMBLER]),
  'room/b-plateB.png': picture('b-plateB', tumbler, {off: 1}),
  'room/b-mug-sh.png': shadowOf('b-mug', [FLASK]),
  'room/b-mug.png': picture('b-mug', mouthwash, {off: 1}),
  'room/b-brush.png': picture('b-brush', looseBrush, {off: 1}),

  'room/b-mirror-sh.png': shadowOf('b-mirror', [MIRROR]),
  'room/b-mirror.png': picture('b-mirror', mirror),
  'room/b-mirror-glass.png': picture('b-mirror-glass', mirrorGlass, {off: 0}),
  'room/b-mirror-glass-broken.png': picture('b-mirror-glass-broken', brokenGlass, {off: 0}),

  'room/b-nail.png': picture('b-nail', nail, {off: 0.8}),
  'room/b-clock-sh.png': shadowOf('b-clock', Object.values(DRYER)),
  'room/b-clock.png': picture('b-clock', dryer),
  'room/b-dcord.png': picture('b-dcord', cord, {off: 1}),
  'room/b-outlet.png': picture('b-outlet', outlet, {off: 0.8}),
  'room/b-outlet-1.png': picture('b-outlet-1', crackedOutlet, {off: 0.8}),
  'room/b-outlet-fly.png': picture('b-outlet-fly', outletCover, {off: 0.8}),

  'room/b-lamp-pole.png': picture('b-lamp-pole', lampArm, {off: 1.2}),
  'room/b-lamp-sh.png': shadowOf('b-lamp-shade', [GLOBE], 'b-lamp-sh'),
  'room/b-lamp-shade.png': picture('b-lamp-shade', globe, {off: 1.2}),

  'room/b-towel-bar.png': picture('b-towel-bar', towelBar, {off: 1}),
  'room/b-towel-1.png': picture('b-towel-1', askewTowel),
  'room/b-towel-fly.png': picture('b-towel-fly', flyingTowel),
  'room/b-towel-bar-2.png': picture('b-towel-bar-2', hangingRail, {from: 'b-towel-bar', off: 1}),
  'room/b-towel-bar-3.png': picture('b-towel-bar-3', bareBrackets, {from: 'b-towel-bar', off: 1}),
  'room/b-towel-bar-fly.png': picture('b-towel-bar-fly', a => rail(a, -59, 0), {off: 1}),
  'room/b-towel.png': picture('b-towel', towel),

  'room/b-win.png': picture('b-win', a => win(a, () => {})),
  'room/b-win-1.png': brokenWin(1),
  'room/b-win-2.png': brokenWin(2),
  'room/b-win-3.png': brokenWin(3),
  'room/b-pothos.png': picture('b-pothos', pothos, {off: 1.1}),
  'room/b-pothos-fly.png': picture('b-pothos-fly', fallingPothos, {off: 1.1}),
  'room/b-pothos-pot.png': picture('b-pothos-pot', brokenPot, {off: 1}),
  'room/b-pothos-leaves.png': picture('b-pothos-leaves', looseLeaves, {off: 1}),

  'room/b-paper.png': picture('b-paper', holder, {off: 1}),
  'room/b-paper-1.png': picture('b-paper-1', unrolled, {from: 'b-paper', off: 1}),
  'room/b-paper-2.png': picture('b-paper-2', stripOnly, {from: 'b-paper', off: 1}),
  'room/b-paper-3.png': picture('b-paper-3', heap, {from: 'b-paper', off: 1}),

  'room/b-shower-pipe.png': picture('b-shower-pipe', riser, {off: 1.1}),
  'room/b-shower.png': picture('b-shower', shower, {off: 1.2}),
  'room/b-shower-2.png': picture('b-shower-2', dangling, {off: 1.2}),
  'room/b-shower-3.png': picture('b-shower-3', tornJoint, {off: 1}),
  'room/b-shower-fly.png': picture('b-shower-fly', looseHead, {off: 1.2}),
  'room/b-shower-rain-a.png': fallingWater('b-shower-rain-a', ...RAIN, 1),
  'room/b-shower-rain-b.png': fallingWater('b-shower-rain-b', ...RAIN, 2),
  'room/b-shower-spray-a.png': fallingWater('b-shower-spray-a', ...SPRAY, 3),
  'room/b-shower-spray-b.png': fallingWater('b-shower-spray-b', ...SPRAY, 4),

  'room/b-pipe.png': picture('b-pipe', a => pipeEnd(a, 13, 13), {off: 1}),
}
