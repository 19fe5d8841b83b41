// Answers of the quizzes: what is said, sent, and better not sent.
import {type Art, box, C, curve, oval, PAPER, plump, tube} from '../kit/index.ts'
import {blunt, icon, ring} from './icon.ts'

/**
 * This heart is centred near 0,0 and about 28 wide, so its users set the size by scale: 0.62 makes
 * it 17 wide, 2.3 makes it 64.
 */
const HEART = '0,13 -10,5 -14,-3 -12,-10 -6,-12 0,-6! 6,-12 12,-10 14,-3 10,5 z'

/**
 * The tail's two roots, 10,40 and 29,47, lie inside the oval, so the two parts join without a gap.
 * Four pictures share this list and place their contents around its middle at 31,26.
 */
const bubble = [oval(31, 26, 32, 25), '10,40! 4,62! 29,47! z']

const phone = (a: Art) => {
  a.at({x: 24, y: 34, turn: -9}, () => {
    a.shape(plump('-18,-30 18,-30 18,30 -18,30', 8, 1.2), C.night, {line: 3.8, shade: [3, 3]})
    a.shape(box(-12, -22, 24, 43, 3, 0.4), C.sky, {line: 2.8})
  })
  // The speech bubble follows the phone because it overlaps the phone's upper right corner.
  a.shape([oval(45, 17, 20, 15), '31,23! 24,39! 44,29! z'], C.yellow, {line: 3.6, shade: [3, 3]})
  a.line('34,15 38,12 42,18 46,12 50,18 55,13', blunt(3.2))
}

/**
 * The bars are 8 apart, from 11 to 51, and so centred on the bubble's 31. The second number is
 * half a bar's height around y 26: the tallest, with 14, runs from 12 to 40.
 */
const voice = (a: Art) => {
  a.shape(bubble, C.green, {line: 3.8, shade: [5, 5]})
  // a voice message, which starts quite calmly
  for (const [x, r] of [
    [11, 2],
    [19, 4],
    [27, 6],
    [35, 10],
    [43, 14],
    [51, 11],
  ])
    a.line(`${x},${26 - r} ${x},${26 + r}`, blunt(4))
}

const dots = (a: Art) => {
  a.shape(bubble, C.lilac, {line: 3.8, shade: [5, 5]})
  a.line('12,17 20,16.5', blunt(3.4)).line('42,16.5 50,17', blunt(3.4))
  // The dots stand 15 to either side of 31, the middle of the bubble.
  for (const x of [16, 31, 46]) a.black(oval(x, 28, 4.4, 4.2))
}

const say = (a: Art) => {
  a.shape(bubble, C.yellow, {line: 3.8, shade: [5, 5]})
  a.tone('9,24 12,15 20,9', PAPER, {w: 4.2, ends: [0.8, 0.5]})
  a.shape('36,7! 22,29! 32,29! 27,45! 45,22! 35,22! 43,8! z', C.red, {line: 3})
}

const saylove = (a: Art) => {
  a.shape(bubble, C.white, {line: 3.8, shade: [5, 5]})
  a.at({x: 32, y: 27, turn: 8, scale: 1.2}, () => {
    a.shape(HEART, C.red, {line: 3.2, shade: [3, 3]}).tone('-8,-3 -6,-7', PAPER, {w: 3})
  })
}

const spam = (a: Art) => {
  // The tail and the line of text are measured from x and y, so a message can be moved as a whole.
  // The text runs from x + 9 to x + w - 10 and is therefore w - 19 long: 15 for a width of 34. A
  // width below 19 would turn it backwards.
  const message = (
    x: number,
    y: number,
    w: number,
    colour: (typeof C)['rose' | 'sky' | 'yellow'],
  ) => {
    a.shape(
      [box(x, y, w, 20, 9, 0.6), `${x + 4},${y + 12}! ${x - 3},${y + 25}! ${x + 16},${y + 17}! z`],
      colour,
      {
        line: 3.5,
        shade: [3, 3],
      },
    )
    a.line(`${x + 9},${y + 10} ${x + w - 10},${y + 10}`, blunt(3))
  }
  // one message after another: hey. hey? you there?
  message(13, -8, 34, C.sky)
  // The bubbles are 20 high and start at -8, 8, 25 and 43, so they overlap by 4, 3 and 2. The
  // order of the calls puts the newest message on top.
  message(22, 8, 42, C.rose)
  message(4, 25, 46, C.yellow)
  a.shape([box(16, 43, 48, 20, 9, 0.6), '20,55! 12,68! 32,60! z'], C.red, {
    line: 3.6,
    shade: [3, 3],
  })
  for (const x of [31, 40, 49]) a.tone(oval(x - 1, 52, 2.6), PAPER)
}

const backspace = (a: Art) =>
  a.at({turn: -6}, () => {
    // The list of five roundings belongs to the five points in order, with the key's tip first. A
    // point added here needs its own number.
    a.shape(plump('-4,26 18,3 68,3 68,49 18,49', [3, 5, 7, 7, 5], 1), C.red, {
      line: 3.8,
      shade: [4, 6],
    })
    a.line('33,16 51,35', {w: 6.6, ends: [1, 1], colour: PAPER})
    a.line('51,16 33,35', {w: 6.6, ends: [1, 1], colour: PAPER})
  })

const call = (a: Art) => {
  // The cord comes before the receiver, which may then lie across it.
  a.line('10,52 9,62 16,66 20,59 25,66 31,59 36,66 42,59 47,66 54,61', blunt(3.2))
  a.at({x: 31, y: 28, turn: -40}, () =>
    a.shape(
      '-33,-6 -28,-16 -14,-17 0,-17.5 14,-17 28,-16 33,-6 33,6 30,12 17,13 12,8 10,-1 0,-2 -10,-1 -12,8 -17,13 -30,12 -33,6 z',
      C.red,
      {line: 3.8, shade: [4, 5]},
    ),
  )
  // This highlight is drawn outside the turned block, so its points are already in the icon's own
  // coordinates and don't follow a change of the turn.
  a.tone('14,35 20,27', PAPER, {w: 3.4})
}

const facedown = (a: Art) => {
  // the light of the screen, at which nobody looks
  a.tone('-9,40 8,58 28,65 62,45 77,30 62,24 30,46 z', C.yellow[0])
  // The steel rim is drawn before the back and reaches y 55, while the back ends at 49. The strip
  // of about 6 that stays visible gives the phone its thickness.
  a.shape('-3,34 -2,41 22,55 28,55 67,30 68,23 40,30 z', C.steel, {line: 3.5})
  a.shape('-2,31 37,7 44,7 67,20 67,25 29,49 22,49 -2,36 z', C.night, {line: 3.8, shade: [0, 3]})
  a.shape('32,18 41,12 52,18 43,24 z', C.steel, {line: 2.8})
  a.black(oval(39, 17.5, 2.3, 1.8), oval(45, 18.5, 2.3, 1.8))
  a.line('17,9 12,1', blunt(3.6)).line('29,2 27,-6', blunt(3.6)).line('7,18 0,12', blunt(3.6))
}

const mute = (a: Art) => {
  a.shape('0,20! 15,20! 38,2! 38,60! 15,43! 0,43! z', C.blue, {line: 3.8, shade: [5, 6]})
  // The speaker is one outline; this line at x 15, where the cone begins, divides it into box and
  // cone.
  a.line('15,21 15,42', blunt(3))
  // The cross is two separate shapes, so the second bar keeps its own outline where it passes over
  // the first.
  a.shape(tube(curve('47,22 65,41'), 7), C.red, {line: 3})
  a.shape(tube(curve('65,22 47,41'), 7), C.red, {line: 3})
}

const post = (a: Art) =>
  a.at({turn: 6}, () => {
    a.shape(plump('0,0 54,0 54,64 0,64', 6, 1), C.white, {line: 3.8, shade: [4, 4]})
    // The photo has to be the shape drawn right before the breakfast, which is confined to it.
    a.shape(box(7, 8, 40, 31, 3, 0.4), C.sky, {line: 3})
    a.within(() => {
      // the photo: breakfast, as it was served after the fight
      a.shape(oval(27, 27, 15, 9), PAPER, {line: 2.8}).shape(oval(27, 26, 5.6, 4.4), C.yellow, {
        line: 2.4,
      })
    })
    // At 0.62 the heart spans 16 ± 8.7, so it ends near 24.7 and leaves room before the line that
    // starts at 30.
    a.at({x: 16, y: 51, scale: 0.62}, () => a.shape(HEART, C.red, {line: 2.8}))
    a.line('30,50 46,50', blunt(3.2))
  })

const heartq = (a: Art) => {
  a.at({x: 31, y: 30, turn: -6, scale: 2.3}, () =>
    a.shape(HEART, C.pink, {line: 3.8, shade: [5, 6]}),
  )
  a.line('22,20 25,12 32,10 39,14 39,22 32,27 31,33', {w: 5.6, ends: [1, 1], colour: PAPER})
  // The dot of the question mark is a stroke just 0.6 long; its width of 6.4 makes it round.
  a.line('31,43 31,43.6', {w: 6.4, ends: [1, 1], colour: PAPER})
}

const scroll = (a: Art) => {
  a.shape('10,4! 50,4! 48,24 50,42 45,54! 4,54! 8,40 6,22 z', C.white, {line: 3.7, shade: [4, 0]})
  for (const [y, end] of [
    [18, 41],
    [27, 34],
    [36, 41],
  ])
    a.line(`16,${y} ${end},${y}`, blunt(3))
  a.tone('14,45 18,48 23,41', C.red[0], {w: 3.4, ends: [1, 0.8]})
  // The rod lies from -5 to 8 and hides the sheet's upper edge at 4.
  a.shape(box(4, -5, 52, 13, 6, 0.4), C.wood, {line: 3.5, shade: [0, 4]})
  // the end of the list is still rolled up
  a.shape('2,52 45,52 56,52 64,58 62,66 54,68 49,64 47,60 44,66 6,66 -2,61 z', C.white, {
    line: 3.6,
    shade: [0, 4],
  })
  a.line('56,59 57,62', blunt(2.4))
}

/**
 * The message is drawn before the bin, so the bin's front and rim hide its tail and it seems to
 * rise out of the opening.
 */
const restore = (a: Art) => {
  // the deleted message, which comes back out of the bin
  a.at({x: 31, y: 14, turn: -10}, () => {
    a.shape([box(-17, -16, 36, 25, 10, 0.6), '-14,2! -18,20! 2,7! z'], C.yellow, {line: 3.5})
    a.line('-8,-7 10,-7', blunt(3)).line('-8,0 4,0', blunt(3))
  })
  a.shape(plump('8,30 52,30 48,68 12,68', [2, 2, 6, 6], 1), C.teal, {line: 3.8, shade: [5, 4]})
  // The grooves lean with the bin, which narrows downwards from 8 to 12 and from 52 to 48: the
  // left one goes from 21 to 22.5, the right one from 39 to 37.5.
  for (const [x, lean] of [
    [21, 1.5],
    [30, 0],
    [39, -1.5],
  ])
    a.line(`${x},40 ${x + lean},59`, blunt(3))
  // The rim covers y 26 to 35 and with it the bin's upper edge at 30.
  a.shape(box(3, 26, 54, 9, 4, 0.4), C.teal, {line: 3.5})
  a.line('60,26 67,14 61,1', {w: 4, ends: [1, 1]}).line('54,7 60,0! 68,5', blunt(4))
}

const loop = (a: Art) =>
  a.at({x: 30, y: 30, turn: -8}, () => {
    a.shape(
      tube(curve('-12,-23 -23,-13 -26,1 -20,17 -5,26 12,24 24,12 26,-3 21,-14'), 12),
      C.orange,
      {
        line: 3.7,
        shade: [0, 4],
      },
    )
    // The arrowhead comes second and covers the end of the loop at 21,-14. The gap up to the
    // loop's start at -12,-23 keeps it an arrow instead of a closed ring.
    a.shape('38,-22! 8,-33! 7,-2! z', C.orange, {line: 3.7, shade: [0, 4]})
  })

const mic = (a: Art) =>
  a.at({turn: 32}, () => {
    a.shape(plump('-7,10 7,10 5,50 -5,50', 4, 0.6), C.night, {line: 3.5, shade: [3, 0]})
    a.shape(oval(0, -10, 17, 18), C.red, {line: 3.8, shade: [4, 5]})
    a.tone('-9,-10 -8,-17 -3,-21', PAPER, {w: 3.8, ends: [0.8, 0.5]})
    // The cube spans y 6 to 24 and comes after both parts, so it hides the joint where the head
    // ends at 8 and the handle begins at 10.
    a.shape(box(-13, 6, 26, 18, 3, 0.4), C.yellow, {line: 3.5, shade: [4, 0]})
    // its face: no comment
    a.line('-6,12.5 -2,13.5', blunt(2.4))
      .line('6,12.5 2,13.5', blunt(2.4))
      .line('-3,19 4,19', blunt(2.4))
  })

const ringlight = (a: Art) => {
  a.line('31,48 31,62', blunt(4.4)).line('16,70 31,61! 46,70', blunt(4.2))
  a.shape(ring(31, 25, 25, 10), C.yellow, {line: 3.5})
  a.shape(plump('20,8 42,8 42,44 20,44', 5, 0.6), C.night, {line: 3.4, shade: [3, 0]})
  // The colour stands after the spread, so it wins over one that blunt might set. The face needs
  // paper white because the phone behind it is dark.
  a.line('26,20 30,21.5', {...blunt(2.8), colour: PAPER}).line('36,20 33,21.5', {
    ...blunt(2.8),
    colour: PAPER,
  })
  a.line('28,32 31,30 35,32', {...blunt(2.8), colour: PAPER})
}

/**
 * As with the other maps, a new drawing needs an entry here, wrapped in a function so that it is
 * drawn on demand.
 */
export const pictures = {
  'ink/ink-q-phone.png': () => icon(phone),
  'ink/ink-q-voice.png': () => icon(voice),
  'ink/ink-q-dots.png': () => icon(dots),
  'ink/ink-q-say.png': () => icon(say),
  'ink/ink-q-saylove.png': () => icon(saylove),
  'ink/ink-q-spam.png': () => icon(spam),
  'ink/ink-q-backspace.png': () => icon(backspace),
  'ink/ink-q-call.png': () => icon(call),
  'ink/ink-q-facedown.png': () => icon(facedown),
  'ink/ink-q-mute.png': () => icon(mute),
  'ink/ink-q-post.png': () => icon(post),
  'ink/ink-q-heartq.png': () => icon(heartq),
  'ink/ink-q-scroll.png': () => icon(scroll),
  'ink/ink-q-restore.png': () => icon(restore),
  'ink/ink-q-loop.png': () => icon(loop),
  'ink/ink-q-mic.png': () => icon(mic),
  'ink/ink-q-ringlight.png': () => icon(ringlight),
}
