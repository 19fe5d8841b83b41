// The icons of home's rows and of the shortcuts on the user's own page.
import {type Art, box, C, curve, oval, PAPER, plump, tube} from '../kit/index.ts'
import {blunt, icon} from './icon.ts'

const write = (a: Art) => {
  a.shape('2,24! 36,18! 53,30 55,58! 5,62! z', C.white, {line: 3.6, shade: [4, 5]})
  // what is written: it begins calmly
  a.line('11,39 23,37', blunt(2.8))
  a.line('12,51 16,45 20,52 24,44 27,52 31,43 34,49', blunt(2.8))
  // The origin is the tip of the pencil, so the turn leaves it at 35,47, next to the end of the
  // scrawl.
  a.at({x: 35, y: 47, turn: 40}, () => {
    a.shape('-7,-14! 0,0! 7,-14! z', C.skin, {line: 3}).black('-2.6,-5! 0,0! 2.6,-5! z')
    // The parts overlap so that no gap shows: the wood goes up to -14, the barrel down to -45 + 32
    // = -13, and the rubber down to -43, past the barrel's top.
    a.shape(box(-7, -45, 14, 32, 1.5, 0.4), C.yellow, {line: 3.5, shade: [4, 0]})
    a.shape(box(-7.5, -55, 15, 12, 4, 0.6), C.red, {line: 3.2})
  })
}

/**
 * Drawn from back to front. The white band on top comes after the handle and the letter, because
 * it hides the ends of the one at y 12 and the upper edge of the other.
 */
const hold = (a: Art) => {
  a.shape(tube(curve('17,12 18,-1 31,-4 44,-1 45,12'), 6), C.red, {line: 3})
  a.shape(plump('3,20 59,20 56,58 6,58', [2, 2, 7, 7], 1.4), C.sky, {line: 3.7, shade: [5, 5]})
  // the letter inside, which tries to get out
  a.at({x: 38, y: 28, turn: 9}, () => {
    a.shape(box(-14, -12, 28, 31, 2, 0.4), C.white, {line: 3.2, shade: [0, 3]})
    a.line('-8,5 0,5', blunt(2.6)).line('-8,12 -2,12', blunt(2.6))
    a.tone(box(4, 6, 7, 9, 1, 0), C.red[0])
  })
  a.shape(
    '-3,13 3,7 20,6 45,6 59,7 65,13 65,22 60,26 55,25 51,23 26,24 22,27 18,25 17,37 13,41 9,37 8,28 2,27 -3,21 z',
    C.white,
    {line: 3.6, shade: [0, 3]},
  )
  a.line('7,15 16,14', {w: 2.4, ends: [1, 0.5]})
}

const dice = (a: Art) =>
  a.at({turn: -9}, () => {
    a.shape('30,-4 57,9 58,42 31,58 4,43 3,10 z', C.white, {line: 3.9})
    // The faces are painted into the outline of the whole cube. They reach past it, for example to
    // x 60 and y -6, so that the clip gives them their outer edges. They meet at 31,25, and the
    // lines drawn afterwards cover the seams.
    a.within(() => {
      a.tone('31,25! 60,10! 60,45! 31,60! z', C.white[1])
      a.tone('2,9! 30,-6! 60,9! 31,25! z', C.red[0])
    })
    a.line('5,11 31,25 56,10', blunt(3)).line('31,25 31,56', blunt(3))
    a.tone(oval(30, 10, 6, 3.6), PAPER)
    // its faces, which aren't impressed by you
    a.black(oval(11, 26, 2.8, 3.4, -20), oval(23, 32, 2.8, 3.4, -20))
    a.line('11,39 23,45.5', blunt(3.4))
    a.black(oval(39, 30, 2.8, 3.6, 20), oval(50, 37, 2.8, 3.6, 20))
  })

/**
 * Open flap, sheet, pocket and heart, from back to front. The sheet ends at 2 + 40 = 42, below the
 * notch of the pocket at 39, so its lower edge stays hidden.
 */
const letter = (a: Art) =>
  a.at({turn: -8}, () => {
    a.shape('5,22! 30,-7 56,22! z', C.rose, {line: 3.4, shade: [4, 0]})
    a.shape(box(8, 2, 44, 40, 2.5, 0.5), C.white, {line: 3})
    a.line('15,11 42,11', blunt(2.6)).line('15,19 32,19', blunt(2.6))
    a.shape('0,20! 30,39 61,20! 60,57 54,60 6,60 1,57 z', C.rose, {line: 3.7, shade: [4, 5]})
    a.line('4,57 22,38', {w: 2.6, ends: [1, 0.4]}).line('57,57 39,38', {w: 2.6, ends: [1, 0.4]})
    a.shape('30,51! 19,40 19,32 25,29 30,34! 35,29 42,32 41,40 z', C.red, {line: 3, shade: [2, 2]})
  })

const calendar = (a: Art) => {
  a.shape(plump('5,12 59,12 59,60 5,60', 5, 1), C.steel, {line: 3.2})
  a.shape('2,10! 56,9! 55,42 43,56! 3,57! z', C.white, {line: 3.7})
  // Shares 55,42 and 43,56 with the page, whose corner is cut off there, and fills the gap as a
  // fold. Move these points in both shapes.
  a.shape('55,42 44,43! 43,56! z', C.yellow, {line: 3})
  a.shape(plump('1,6 57,5 57,22 1,23', [5, 5, 1, 1], 0.8), C.red, {line: 3.6, shade: [0, 4]})
  for (const x of [16, 42]) a.shape(box(x - 3.4, -2, 6.8, 15, 3.2, 0), PAPER, {line: 2.8})
}

const chart = (a: Art) => {
  a.shape(box(4, 0, 14, 56, 2.5, 0.6), C.red, {line: 3.5, shade: [4, 0]})
  a.shape(box(22, 17, 14, 39, 2.5, 0.6), C.orange, {line: 3.5, shade: [4, 0]})
  // the last bar has slumped
  a.shape(plump('39,46 58,45 61,57 38,57', 4, 2), C.green, {line: 3.5, shade: [0, 4]})
  // After the bars, which end at 56 and 57, so that the axis covers their feet.
  a.line('-2,57 20,58 66,56.5', {w: 4, ends: [1, 0.8]})
  a.line('28,2 42,10 50,31', {w: 3, ends: [0.8, 1]}).line('42,27 50.5,33 56,24', blunt(3))
}

/**
 * Nothing is drawn until an entry is called. For the letter, the second argument is 4.875, which
 * makes 64 units 312 wide: three times the 104 of the quiz.
 */
export const pictures = {
  'ink/ink-write.png': () => icon(write),
  'ink/ink-hold.png': () => icon(hold),
  'ink/ink-dice.png': () => icon(dice),
  // also shown in a quiz, 104 units wide
  'ink/ink-q-letter.png': () => icon(letter, 312 / 64),
  'ink/ink-calendar.png': () => icon(calendar),
  'ink/ink-chart.png': () => icon(chart),
}
