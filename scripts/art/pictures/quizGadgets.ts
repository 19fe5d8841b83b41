// Answers of the quizzes: things with a switch, a spring or a socket.
import {type Art, box, C, curve, oval, PAPER, plump, tube} from '../kit/index.ts'
import {blunt, icon} from './icon.ts'

const drive = (a: Art) =>
  a.at({turn: 38}, () => {
    // The plug ends at y -18 and the body starts at y -19. The body is drawn second and covers
    // that one unit, so no gap opens between them.
    a.shape(box(-9, -36, 18, 18, 2, 0.2), C.steel, {line: 3.4, shade: [4, 0]})
    a.black(box(-5.5, -31, 4, 5, 0.6, 0), box(2, -31, 4, 5, 0.6, 0))
    a.shape(plump('-14,-19 14,-19 14,30 -14,30', [4, 4, 11, 11], 1), C.red, {
      line: 3.8,
      shade: [5, 4],
    })
    // its face: it has saved all of it, sorted by date
    a.line('-8,-8 -2,-5', {...blunt(3.2), colour: PAPER}).line('8,-8 2,-5', {
      ...blunt(3.2),
      colour: PAPER,
    })
    a.line('-4,5 4,5', {...blunt(3.2), colour: PAPER})
    a.shape(oval(0, 20, 4), C.yellow, {line: 2.8})
  })

const clock = (a: Art) => {
  a.line('14,56 8,64', blunt(4.6)).line('46,56 52,64', blunt(4.6))
  a.line('30,4 30,-4', blunt(4))
  // The bells stand 18 units to either side of x 30 with opposite turns. They come before the
  // case, which hides their lower edges.
  for (const [x, turn] of [
    [12, -38],
    [48, 38],
  ])
    a.at({x, y: 4, turn}, () => a.shape('-11,4! -10,-5 0,-10 10,-5 11,4! z', C.yellow, {line: 3.4}))
  a.shape(oval(30, 33, 28, 27), C.red, {line: 3.8, shade: [4, 5]})
  a.shape(oval(30, 33, 20, 19.4), PAPER, {line: 3})
  // Both hands start at 30,34, and the dot is drawn on top to cover their joint. The upright hand
  // is about 13 long and the slanted one about 10.
  a.line('30,34 30,21', blunt(3.6))
    .line('30,34 39,39', blunt(3.6))
    .black(oval(30, 34, 3.2))
  // The marks sit at three, nine and six. Twelve has none, and the upright hand points there.
  a.line('15,33 17,33', blunt(2.8)).line('43,33 45,33', blunt(2.8)).line('30,47 30,49', blunt(2.8))
}

const flashlight = (a: Art) =>
  a.at({turn: -28}, () => {
    a.shape('20,-12! 54,-28! 59,0 54,28! 20,12! z', C.yellow, {line: 2.8})
    a.shape(plump('-34,-9 4,-9 4,9 -34,9', [5, 2, 2, 5], 0.6), C.violet, {line: 3.6, shade: [0, 5]})
    a.shape('2,-9! 20,-17! 20,17! 2,9! z', C.violet, {line: 3.7, shade: [0, 6]})
    // The collar spans x 17 to 25 and covers the seam at x 20, where the beam meets the head. It
    // has to come after both.
    a.shape(box(17, -19, 8, 38, 3.6, 0.4), C.steel, {line: 3.4, shade: [0, 4]})
    a.shape(box(-18, -6, 12, 6, 2.8, 0), C.red, {line: 2.8})
  })

const timer = (a: Art) => {
  a.shape(box(24, -12, 14, 12, 3, 0.3), C.red, {line: 3.4, shade: [3, 0]})
  a.at({x: 56, y: 5, turn: 42}, () => a.shape(box(-4, -5, 8, 11, 2, 0), C.steel, {line: 3}))
  a.shape(oval(31, 31, 29, 28), C.steel, {line: 3.8, shade: [4, 5]})
  a.shape(oval(31, 31, 21, 20.4), PAPER, {line: 3})
  // the time that has run: ninety minutes, plus extra time
  a.within(() => a.tone('31,31! 31,2! 60,2! 62,44! z', C.orange[0]))
  // The orange wedge has corners far beyond the dial, such as 60,2, and is trimmed to it by
  // within. This stroke restores the rim that the wedge painted over.
  a.line(oval(31, 31, 21, 20.4), {w: 3})
  a.line('31,31 45,38', {w: 4, ends: [1, 0.8]})
    .line('31,31 31,13', blunt(2.8))
    .black(oval(31, 31, 3.6))
}

const reel = (a: Art) => {
  // The film starts at 18,55, behind the reel's lower edge, so it must be drawn before the reel to
  // seem to unroll from it.
  a.shape(tube(curve('18,55 38,58 54,52 78,58'), 18, 18, false), C.night, {line: 3.5})
  for (const [x, y] of [
    [49, 54],
    [59, 53],
    [69, 55],
  ])
    a.shape(box(x - 3.4, y - 4.6, 7, 9, 1, 0), PAPER, {line: 0})
  a.shape(oval(27, 28, 29, 28.4), C.orange, {line: 3.8, shade: [5, 6]})
  // Five holes, 72 degrees apart. Their centres are 16.4 out with a radius near 6, so they clear
  // both the hub at 4 and the rim at about 28.
  for (const turn of [18, 90, 162, 234, 306])
    a.at({x: 27, y: 28, turn}, () => a.shape(oval(0, -16.4, 6, 5.8), C.night, {line: 2.8}))
  a.shape(oval(27, 28, 4), PAPER, {line: 2.8})
}

const dashcam = (a: Art) => {
  a.shape(plump('16,-8 44,-8 40,2 20,2', 4, 1), C.steel, {line: 3.4, shade: [0, 3]})
  a.line('30,2 30,14', blunt(5.4))
  a.shape(plump('-2,12 64,12 62,52 0,52', 10, 1.6), C.night, {line: 3.8, shade: [5, 5]})
  a.shape(oval(25, 32, 16, 15.4), C.steel, {line: 3.2})
  // the lens, a half-shut eye that was filming the whole time
  a.shape(oval(25, 32, 10.6, 10.2), PAPER, {line: 2.8})
  // The lid's lower edge at y 28 stays one unit above the pupil's top at y 29. Lowering the lid
  // would start to cover the pupil.
  a.within(() => {
    a.black(oval(28, 34, 4.6, 5))
    a.shape('10,28! 40,28! 40,16! 10,16! z', C.steel, {line: 3})
  })
  a.line(oval(25, 32, 10.6, 10.2), {w: 2.8})
  a.shape(oval(52, 24, 4.8), C.red, {line: 2.6})
  a.line('48,40 56,40', {...blunt(2.8), colour: PAPER})
}

const headphones = (a: Art) => {
  a.shape(tube(curve('5,40 3,20 14,4 31,-1 48,4 59,20 57,40'), 9), C.violet, {line: 3.6})
  // Coordinates inside count from the axis at x 31, and flip mirrors them. The shell's outer edge
  // at 34 lands on 65 and on -3, so both cups cover the ends of the band at x 5 and 57.
  for (const flip of [false, true])
    a.at({x: 31, flip}, () => {
      a.shape(plump('12,28 22,27 22,58 12,57', 5, 1), C.night, {line: 3.3})
      a.shape(plump('20,24 33,27 34,57 20,61', [5, 9, 9, 5], 1.6), C.yellow, {
        line: 3.7,
        shade: [3, 4],
      })
    })
}

const shower = (a: Art) => {
  a.shape(tube(curve('-4,10 4,-2 19,-7 32,-2 36,10'), 8), C.steel, {line: 3.5})
  a.shape('15,26! 19,13 36,7 53,13 58,26! z', C.steel, {line: 3.8, shade: [5, 0]})
  // This bar covers the bell's open lower edge at y 26, since it spans y 22 to 31. The drops below
  // stand in two rows, with the lower ones at x 27 and 47, midway between the upper ones.
  a.shape(box(11, 22, 51, 9, 4, 0.4), C.steel, {line: 3.5, shade: [0, 3]})
  // the drops, which could be tears
  for (const [x, y] of [
    [17, 40],
    [37, 39],
    [57, 41],
    [27, 56],
    [47, 57],
  ])
    a.at({x, y}, () => a.shape('0,-6! 4.4,2 3,6.4 -3,6.4 -4.4,2 z', C.blue, {line: 2.8}))
}

/**
 * Each key is the path of one picture, and its function runs the drawing anew on every call.
 */
export const pictures = {
  'ink/ink-q-drive.png': () => icon(drive),
  'ink/ink-q-clock.png': () => icon(clock),
  'ink/ink-q-flashlight.png': () => icon(flashlight),
  'ink/ink-q-timer.png': () => icon(timer),
  'ink/ink-q-reel.png': () => icon(reel),
  'ink/ink-q-dashcam.png': () => icon(dashcam),
  'ink/ink-q-headphones.png': () => icon(headphones),
  'ink/ink-q-shower.png': () => icon(shower),
}
