// The quizzes and their results.
import {type Art, box, C, curve, oval, PAPER, plump, tube} from '../kit/index.ts'
import {blunt, character} from './icon.ts'

/**
 * A closed outline from x -1 to 62 and y 0 to 58. The face and arrow in attachment are placed by
 * these numbers, so a change here means checking them too.
 */
const HEART = '30,58 9,40 -1,24 1,9 13,0 24,4 30,14! 36,4 48,0 60,8 62,24 52,40 z'

const weather = (a: Art) => {
  // The rays are 36 degrees apart and stop at -4, which leaves out the side where the cloud lies.
  // They begin 20 units from the centre, about 5 clear of the sun's edge.
  for (const turn of [-112, -76, -40, -4])
    a.at({x: 42, y: 17, turn}, () => a.line('20,0 24,0', blunt(3.8)))
  a.shape(oval(42, 17, 15, 14.5), C.yellow, {line: 3.6, shade: [3, 0]})
  // The middle puff ends at y 36 and the outer two at y 43. The box fills the space between them
  // down to y 43 and gives the cloud a flat base. One shape call keeps the inner edges from
  // showing.
  a.shape(
    [oval(13, 33, 12, 10), oval(28, 23, 14, 13), oval(45, 32, 13, 11), box(8, 28, 44, 15, 7)],
    C.lilac,
    {line: 3.8, shade: [4, 5]},
  )
  a.line('11,49 7,57', {w: 3.8, ends: [1, 0.8]}).line('50,49 46,57', {w: 3.8, ends: [1, 0.8]})
  // The bolt starts at y 33, above the cloud's base at y 43, so it has to be drawn after the cloud
  // to stand in front of it.
  a.shape('27,33! 39,33! 34,43! 42,43! 25,64! 28,50! 20,50! z', C.orange, {line: 3.2})
}

const job = (a: Art) => {
  a.shape(tube(curve('20,14 21,2 32,0 43,2 44,14'), 7), C.night, {line: 3.2})
  a.shape(plump('0,13 64,13 62,58 2,58', 9, 2), C.wood, {line: 3.8, shade: [5, 6]})
  // a tie that hangs out: somebody packed in a hurry
  a.shape('29,40! 42,40! 43,52 46,62 37,69 28,62 z', C.red, {line: 3.3, shade: [3, 3]})
  // The seam crosses the tie's upper edge at about y 41. It must follow the tie, so that the cloth
  // seems to come out from under the lid.
  a.line('2,40 32,41.5 62,40', blunt(3.4))
  a.line('13,23 24,27', blunt(3.8)).line('51,23 40,27', blunt(3.8))
  a.black(oval(20, 31.5, 3, 3.2), oval(44, 31.5, 3, 3.2))
  a.at({x: 60, y: 2, turn: 8}, () => {
    // Four bent strokes, a quarter turn apart, make the mark. These turns nest inside the outer
    // frame, so the whole mark is tilted by its 8 degrees.
    for (const turn of [0, 90, 180, 270])
      a.at({turn}, () => a.line('3.4,11 4,4 11,3.4', {w: 4.6, ends: [0.9, 0.9], colour: C.red[0]}))
  })
}

const attachment = (a: Art) => {
  a.shape(HEART, C.red, {line: 3.8, shade: [6, 7]})
  a.tone('6,23 7,14 13,8', PAPER, {w: 4.4, ends: [0.8, 0.5]})
  a.line('9,25 18,25', blunt(3.2)).line('31,28 40,30', blunt(3.2))
  a.black(oval(16, 29.5, 2.8, 3), oval(36, 33, 2.8, 3)).line('20,42 26,39 32,42', blunt(3.2))
  // a toy arrow with a suction cup, which won't come off
  a.at({x: 45, y: 18, turn: 46}, () => {
    a.shape(tube(curve('0,-5 0,-36'), 6), C.wood, {line: 2.8})
    // Each feather pair is 10 units high along the shaft and the two are 10 apart, so they meet
    // exactly: the first has its lower notch at 0,-38, which is also the upper notch of the
    // second.
    for (const y of [-38, -28])
      a.shape(
        `0,${y}! 10,${y - 8}! 10,${y - 18}! 0,${y - 10}! -10,${y - 18}! -10,${y - 8}! z`,
        C.yellow,
        {
          line: 2.8,
        },
      )
    // The cup comes last in the frame and covers the shaft, which ends at y -5 inside it.
    a.shape('-15,4! -12,-5 -4,-12 4,-12 12,-5 15,4! 0,7 z', C.teal, {line: 3.4, shade: [4, 2]})
    a.tone('-7,-2 -4,-6', PAPER, {w: 2.6})
  })
}

const evidence = (a: Art) => {
  a.at({x: 45, y: 11, turn: 14}, () => {
    a.shape(box(-12, -20, 25, 32, 1.5, 0.4), C.white, {line: 3})
    a.shape(box(-8, -16, 17, 17, 1, 0.2), C.sky, {line: 2.2})
    // The shoulders reach y 5 but the photo's picture ends at y 1, so within has to crop them.
    // Both papers are finished before the folder, which hides their lower parts.
    a.within(() => a.black(oval(0.5, -1, 8, 6), oval(0.5, -9, 4.6)))
  })
  a.at({x: 18, y: 14, turn: -9}, () => {
    a.shape(box(-14, -20, 30, 40, 1.5, 0.4), C.white, {line: 3})
    for (const y of [-13, -6]) a.line(`-8,${y} 9,${y}`, blunt(2.6))
  })
  a.shape(plump('-2,12 18,12 23,19 64,19 63,60 -1,60', [4, 4, 2, 6, 7, 7], 1), C.yellow, {
    line: 3.8,
    shade: [5, 6],
  })
  // its tired eyes: it has read everything, twice
  for (const x of [18, 44]) {
    a.shape(oval(x, 35, 9.6, 9), PAPER, {line: 3.2})
    a.black(oval(x + 1.5, 37, 2.9, 3.2))
    // The eyelid is a plain block, wider than the eye and cut to it by within. It ends at y 32,
    // while the pupil starts at about y 34 and stays visible under it. The second yellow entry
    // sets the lid apart from the folder's main tone.
    a.within(() => a.tone(`${x - 12},24! ${x + 12},24! ${x + 12},32! ${x - 12},32! z`, C.yellow[1]))
    a.line(`${x - 9},32.4 ${x + 9},32.4`, blunt(3))
  }
  a.line('27,34 31,32.5 35,34', blunt(3)).line('26,51 37,50', blunt(3.2))
}

const interrogator = (a: Art) => {
  // The pool of light is the backmost layer: the question mark lies on it, and the lamp later
  // covers its upper edge. The colour is a single string here, where most shapes get a palette
  // entry.
  a.shape('21,15! 40,31! 33,62! 24,68 8,70 -9,67 -17,60! z', '#FFF0A6', {line: 2.8})
  a.line('2,42 3,34 11,31 18,35 17,43 10,47 9,52', blunt(5.4)).black(oval(8, 60, 3.5, 3.3))
  a.shape(tube(curve('56,58 66,36'), 6.5), C.steel, {line: 3})
  a.shape(tube(curve('66,37 47,10'), 6.5), C.steel, {line: 3})
  // The joint covers the spot where the two arm tubes meet near 66,36, so it follows both. The
  // base and the lamp head hide the arm's other two ends in the same way.
  a.shape(oval(66, 36, 5.4), C.yellow, {line: 3})
  a.shape(plump('40,56 70,56 73,67 37,67', [8, 8, 3, 3], 1), C.red, {line: 3.6, shade: [3, 4]})
  a.at({x: 39, y: 14, turn: 40}, () => {
    a.shape(box(-7, -20, 14, 10, 4, 0.5), C.red, {line: 3.2})
    a.shape('-9,-13! 9,-13! 14,-4 18,11! -18,11! -14,-4 z', C.red, {line: 3.8, shade: [5, 0]})
    // The opening is centred on the shade's lower edge at y 11 and has the same half width, 18.
    // Keep the two equal, or the rim won't meet the sides of the shade.
    a.shape(oval(0, 11, 18, 4.6), PAPER, {line: 3.2})
    a.line('-9,-2 -2,0', blunt(3.4)).line('9,-2 3,0', blunt(3.4))
    a.black(oval(-4.5, 3, 2.2, 2.4), oval(5, 3, 2.2, 2.4))
  })
}

const fine = (a: Art) => {
  a.shape(oval(31, 32, 32, 30.5), C.yellow, {line: 3.9, shade: [5, 6]})
  a.tone('6,27 9,17 17,10', PAPER, {w: 4.6, ends: [0.8, 0.5]})
  a.tone(oval(10, 37, 5, 3.6), C.orange[0]).tone(oval(53, 36, 5, 3.6), C.orange[0])
  a.line('12,17 15,13.6 19.5,12.4 24,13.2 27,16', blunt(3.4))
  a.line('36,15 39,12 43.5,11 48,12.4 51,15.6', blunt(3.4))
  a.black(oval(20, 25.5, 3.3, 3.8), oval(43, 24.5, 3.3, 3.8))
  // lines beside the eyelid, which twitches
  a.line('50,20 54,18', blunt(2.4))
    .line('51,25 56,25', blunt(2.4))
    .line('50,29.5 54,32', blunt(2.4))
  // The grid between the teeth runs from y 34 to 54, past both lips, and is cut to this shape by
  // within. The outline is then stroked again from the same plump arguments, so edit the two calls
  // as a pair.
  a.shape(plump('12,36 51,35 47,51 17,52', [5, 5, 9, 9], 1.4), PAPER, {line: 3.5})
  a.within(() => {
    a.line('10,43.5 52,43', blunt(2.4))
    for (const x of [20, 28, 36, 44]) a.line(`${x},34 ${x - 0.3},54`, blunt(2.4))
  })
  a.line(plump('12,36 51,35 47,51 17,52', [5, 5, 9, 9], 1.4), {w: 3.5})
}

const exit = (a: Art) => {
  a.line('-24,4 -15,5', blunt(3.4)).line('-27,16 -15,17', blunt(3.4))
  a.shape(box(8, -4, 52, 66, 3, 0.5), C.white, {line: 3.8})
  a.shape('14,2! 52,2! 52,62! 14,62! z', C.night, {line: 3.2})
  a.within(() => a.tone(oval(28, 14, 5), C.yellow[0]))
  // The open door comes before the scarf, which hangs across it. The fringe spreads from y 30: its
  // outer ends for 25, 30, 35 and 40 lie at about 23.3, 30, 36.7 and 43.3.
  a.shape('15,2! -9,-8! -10,72! 15,62! z', C.teal, {line: 3.8, shade: [0, 5]})
  // the scarf of somebody who has just left
  for (const y of [25, 30, 35, 40]) a.line(`1,${y} -9,${y + (y - 30) / 3}`, blunt(2.4))
  // The scarf is drawn after its fringe, so its end at x 0 covers the roots of the threads, which
  // start at x 1.
  a.shape(tube(curve('54,25 44,29 33,36 22,37 11,32 0,33'), 14, 17, false), C.red, {
    line: 3.6,
    shade: [0, 5],
  })
  a.within(() => a.tone('6,18 7,46', PAPER, blunt(3.8)).tone('14,18 13,48', PAPER, blunt(3.8)))
  // The right doorpost is painted again over the scarf's far end at x 54, so that the scarf seems
  // to come from behind it. Drawn any earlier, it would be covered.
  a.shape(plump('52,-3 60,-3 60,62 52,62', 2, 0), C.white, {line: 3.6, shade: [3, 0]})
}

const pr = (a: Art) => {
  // An oval and a path string in one array become a single bubble, without a line where the tail
  // joins.
  a.shape([oval(58, 4, 15, 11.5), '49,11! 46,22! 59,14! z'], C.sky, {line: 3.4})
  for (const x of [51, 58, 65]) a.black(oval(x, 4, 2.3))
  a.shape([oval(68, 38, 11, 9), '60,40! 55,49! 67,45! z'], C.rose, {line: 3.2})
  a.line('64,35 72,41', blunt(3)).line('72,35 64,41', blunt(3))
  a.at({x: 20, y: 34, turn: -14}, () => {
    a.shape('-7,10! 5,10! 7,28 -2,30 z', C.night, {line: 3.2})
    a.shape('-19,-9! 5,-12! 25,-24! 29,0 25,24! 5,12! -19,10! -22,0 z', C.red, {
      line: 3.8,
      shade: [0, 7],
    })
    // The bell's half height of 24.5 matches the horn's wide end, which spans y -24 to 24 at x 25.
    // Drawn after the horn, it covers that straight edge.
    a.shape(oval(25, 0, 7.5, 24.5), C.white, {line: 3.6})
    a.black(oval(26.5, 0, 3.2, 13))
    a.line('-8,-11.5 -8,11', blunt(3))
    a.line('0,-6 10,-3', blunt(3.6)).black(oval(7, 1.6, 2.7, 3))
  })
}

const secure = (a: Art) => {
  a.shape('31,52 17,40 10,29 12,19 21,15 28,19 31,25! 34,19 41,15 50,19 52,29 45,40 z', C.red, {
    line: 0,
  })
  a.line('17,29 20.5,31.5 24,29', blunt(2.8)).line('38,29 41.5,31.5 45,29', blunt(2.8))
  a.line('28,36 31,37.5 34,36', blunt(2.8))
  // One arm is described from the axis at x 31 and flip gives the other. The fingertips at x 0
  // therefore meet in the middle, above and below. The second pass paints over the first, so the
  // violet side overlaps the yellow one there.
  for (const flip of [false, true])
    a.at({x: 31, flip}, () => {
      const sleeve = flip ? C.violet : C.yellow
      // The sleeve ends at 33,50 and the forearm begins at 32,50. The skin comes second and lies
      // over the cuff.
      a.shape(tube(curve('46,73 33,50'), 22, 20, false), sleeve, {line: 3.6, shade: [0, 5]})
      a.shape(
        [
          tube(curve('32,50 29,32 25,17 15,8 5,12 0,21'), 17, 10),
          tube(curve('29,45 20,47 9,53 1,60'), 15, 9),
        ],
        C.skin,
        {line: 3.7, shade: [0, 3]},
      )
    })
}

const anxious = (a: Art) => {
  // Angles and lengths mirror about the vertical. Each ray starts 42 units from 31,32, so a length
  // of 10 ends at 52. The dome's top is 35 from that point, which leaves a gap of about 7.
  for (const [turn, length] of [
    [-74, 10],
    [-44, 8],
    [-15, 11],
    [15, 11],
    [44, 8],
    [74, 10],
  ])
    a.at({x: 31, y: 32, turn}, () => a.line(`0,-42 0,${-42 - length}`, blunt(4.2)))
  a.shape('1,54! 1,26 6,10 17,0 31,-3 45,0 56,10 61,26 61,54! z', C.red, {line: 3.8, shade: [5, 0]})
  a.tone('8,19 11,10 17,5', PAPER, {w: 4.2, ends: [0.8, 0.5]})
  // wide eyes: has anybody written? and now?
  a.shape(oval(20, 25, 9, 10), PAPER, {line: 3}).shape(oval(43, 25, 9, 10), PAPER, {line: 3})
  // Both pupils are shifted 2 units towards the nose, from 20 to 22 and from 43 to 41, which gives
  // the strained look.
  a.black(oval(22, 26, 2.2, 2.4), oval(41, 26, 2.2, 2.4))
  a.line('20,43 25,40 30,43.5 35,40 41,43', blunt(3))
  // The base starts at y 52 and the dome ends at y 54, so the base must be drawn later to hide the
  // dome's lower edge.
  a.shape(plump('-6,52 68,52 70,67 -8,67', 5, 1), C.night, {line: 3.7, shade: [0, 4]})
}

const avoidant = (a: Art) => {
  a.shape('2,68! 66,68! 80,81! -12,81! z', '#FFF0A6', {line: 2.8})
  a.shape(box(-1, -8, 70, 79, 3, 0.6), C.white, {line: 3.8, shade: [3, 0]})
  a.shape('7,0! 61,0! 61,70! 7,70! z', C.yellow, {line: 3})
  // the feet of somebody who isn't at home
  for (const flip of [false, true])
    a.at({x: 34, flip}, () => a.black('-13,50! -6,50! -6,69! -21,69! -20,64 -13,62! z'))
  // The door ends at y 54 and the feet start at y 50. Drawing it after the feet hides their upper
  // 4 units, so they show only in the gap beneath it.
  a.shape('7,0! 61,0! 61,54! 7,54! z', C.violet, {line: 3.4, shade: [5, 0]})
  a.shape(oval(34, 22, 13, 12), PAPER, {line: 3.2})
  a.within(() => {
    a.black(oval(39, 23.5, 4.6, 5))
    a.shape('18,17! 50,17! 50,5! 18,5! z', ['#7A58EA', '#6A46E0'], {line: 3})
  })
  // The lid inside the peephole overlaps its rim, so the rim is stroked once more with the same
  // oval and width.
  a.line(oval(34, 22, 13, 12), {w: 3.2})
  a.shape(oval(52, 40, 4), C.yellow, {line: 2.8})
}

const fearful = (a: Art) => {
  // Turns an angle in degrees and a radius into a path point around 32,36, with x stretched by
  // 1.1. Since y grows downwards, larger angles go clockwise and 270 is the top. at(30, 27) gives
  // "57.7,49.5!".
  const at = (turn: number, r: number) => {
    const angle = (turn * Math.PI) / 180
    return `${(32 + r * 1.1 * Math.cos(angle)).toFixed(1)},${(36 + r * Math.sin(angle)).toFixed(1)}!`
  }
  // Each step adds a valley at radius 27 and a tip at radius 38, 11 of the 18 degrees further on,
  // so the spikes lean. The valleys run from 156 to 372 degrees.
  const spikes = Array.from(
    {length: 13},
    (_, i) => `${at(i * 18 + 156, 27)} ${at(i * 18 + 167, 38)}`,
  )
  // at(30, 27) is the closing valley: 372 plus 18 is 390, the same direction as 30. If the number
  // of spikes or their step changes, this angle has to follow. The last two points make the flat
  // underside.
  a.shape(`${spikes.join(' ')} ${at(30, 27)} 50,63 14,63 z`, C.brown, {line: 3.6, shade: [5, 5]})
  for (const [x, y] of [
    [21, 18],
    [35, 14],
    [47, 21],
    [55, 33],
  ])
    a.line(`${x},${y} ${x + 3},${y - 6}`, {w: 3, ends: [1, 0.5]})
  // the face, which peeks out between the paws
  a.shape('6,42 10,30 22,24 36,26 46,35 48,47 42,58 28,63 13,60 z', C.skin, {line: 3.4})
  a.line('11,34 18,30', blunt(3.2)).line('31,30.5 39,34', blunt(3.2))
  a.black(oval(17, 39.5, 3, 3.6), oval(34, 40, 3, 3.6))
  a.tone(oval(10, 45, 3.4, 2.6), C.rose[0]).tone(oval(41, 46, 3.4, 2.6), C.rose[0])
  a.shape('-4,52 3,46 14,47 22,52 24,59 18,65 6,66 -3,61 z', C.brown, {line: 3.4, shade: [0, 4]})
  // Nearly the mirror image of the other paw about x 25, written out by hand, so a change to one
  // has to be repeated in the other. Both cover the lower edge of the face.
  a.shape('54,52 47,46 37,47 29,52 27,59 33,65 45,66 54,61 z', C.brown, {line: 3.4, shade: [0, 4]})
  a.black(oval(25.5, 47.5, 4.6, 3.8))
}

/**
 * These drawings go through character, not icon as in the other quiz pictures. The functions still
 * run only when an entry is called.
 */
export const pictures = {
  'quiz-icons/weather.png': () => character(weather),
  'quiz-icons/job.png': () => character(job),
  'quiz-icons/attachment.png': () => character(attachment),
  'quiz-icons/evidence.png': () => character(evidence),
  'quiz-icons/interrogator.png': () => character(interrogator),
  'quiz-icons/fine.png': () => character(fine),
  'quiz-icons/exit.png': () => character(exit),
  'quiz-icons/pr.png': () => character(pr),
  'quiz-icons/secure.png': () => character(secure),
  'quiz-icons/anxious.png': () => character(anxious),
  'quiz-icons/avoidant.png': () => character(avoidant),
  'quiz-icons/fearful.png': () => character(fearful),
}
