// The large pictures on the quizzes' first pages.
import {Art, box, C, curve, oval, PAPER, plump, tube} from '../kit/index.ts'

/**
 * A new employee on the first day. The app lays the name tag over 174,182 to 278,248 and its clip over 212,176
 * to 240,188, and a sticker at each corner.
 */
const job = () => {
  // The canvas is 452 wide, so x 226 is the middle on which the face, the tie and the gloves are
  // built. The trunk and the sleeves run to about y 334, past the height of 312, so the lower edge
  // crops the body.
  const a = new Art(452, 312, {px: 2, off: 2.4})
  const shirt = C.sky
  // The hair at the back comes first. The neck, shirt and face are drawn over it, so what stays
  // visible is the rim around the face, which itself spans 171 to 281 by 31 to 137.
  a.black('167,92 165,52 196,25 228,19 262,25 289,54 290,96 288,128 276,140 180,140 167,128 z')
  a.shape(tube(curve('226,120 226,160'), 40), C.skin, {line: 5, shade: [0, 22]})
  const upperArms = [
    tube(curve('168,182 146,214 127,238'), 44, 40),
    tube(curve('284,182 306,214 325,238'), 44, 40),
  ]
  const trunk = plump('150,156 302,156 320,334 132,334', [50, 50, 0, 0], 4)
  a.shape([trunk, ...upperArms], shirt, {line: 5.4, shade: 8})
  a.dots('300,150 330,150 330,330 258,330 290,250 z', shirt[1], 8, 2.2)
  a.shape('196,150! 206,166 226,172 246,166 256,150! 226,152 z', C.skin, {line: 4.4, shade: [0, 8]})
  // The flip mirrors x around 226, so one strap is enough for both sides. It starts at 226 + 32 =
  // 258 or 226 - 32 = 194, and its end at -1 makes the two cross slightly in the middle.
  for (const flip of [true, false])
    a.at({x: 226, flip}, () => {
      a.shape(tube(curve('32,150 18,168 -1,183'), 9, 9, false), C.violet, {line: 3.4})
    })

  a.shape(oval(226, 84, 55, 53), C.skin, {line: 5.4, shade: [7, 6]})
  const fringe = curve(
    '168,84 170,46 200,26 230,22 262,28 286,52 285,88! 270,72 258,56! 236,66 208,66 190,62! 180,72 z',
  )
  a.black(fringe).line(fringe, {w: 4}).line('188,46 200,36 216,31', {w: 4, colour: '#6B5645'})
  a.shape('169,70 196,60 228,57 260,60 285,72 285,85 258,74 226,71 194,74 168,84 z', C.yellow, {
    line: 4.4,
    shade: [0, 4],
  })
  a.black(oval(207, 96, 4.9, 5.8), oval(245, 96, 4.9, 5.8))
  // The cast keeps the ends a pair; without it TypeScript would widen the array to number[].
  const firm = {w: 5.2, ends: [0.8, 0.9] as [number, number], shake: 0.1}
  a.line('197,82.4 207,81.5 217,83.5', firm).line('235,83.5 245,81.5 255,82.4', firm)
  a.line('217,118 227,116 236,118', {w: 5, ends: [0.8, 0.6], shake: 0.1})

  // boxing gloves, held up
  for (const flip of [true, false])
    a.at({x: 226, flip}, () => {
      // The forearm starts at 98,236, which lands on 324 and 128 after mirroring, where the upper
      // arms end at 325,238 and 127,238. The skip oval sits on that elbow, so move all three
      // together.
      a.shape(tube(curve('98,236 99,200 96,160'), 30, 35), shirt, {
        line: 5,
        shade: [6, 0],
        skip: [oval(98, 238, 21, 24)],
      })
      a.shape(box(74, 148, 44, 20, 7), C.white, {line: 4.6, shade: [0, 5]})
      a.shape([oval(96, 118, 34, 33), oval(68, 128, 13, 18, 20)], C.red, {line: 5.4, shade: [7, 8]})
      a.line('77,112 80,124 76,136', {w: 4, ends: [0.5, 0.8]})
    })
  // The highlights are written out instead of mirrored, because both belong on the left of their
  // glove. The gloves are centred on 130 and 322, and the strokes start 20 to the left of that, at
  // 110 and 302.
  a.tone('110,106 116,98 126,94', PAPER, {w: 6}).tone('302,106 308,98 318,94', PAPER, {w: 6})
  return a
}

/** A finger swipes the weather away, which takes it personally. */
const weather = () => {
  const a = new Art(452, 312, {px: 2, off: 2.4})
  const firm = {w: 5, ends: [0.9, 0.9] as [number, number], shake: 0.1}
  a.at({x: 196, y: 150, turn: -5}, () => {
    a.shape(box(-172, -112, 350, 224, 34, 3), C.night, {line: 5.6, shade: [6, 8]})
    a.shape(box(-150, -93, 300, 186, 16, 2), C.sky, {line: 4.6})
    // The six rays stand 35 degrees apart, on the side away from the cloud. They run from 47 to 56
    // from the sun's centre, which leaves a gap of about 10 around the disc of 37.
    a.within(() => {
      for (const turn of [120, 155, 190, 225, 260, 295])
        a.at({x: -86, y: -30, turn}, () => a.line('47,0 56,0', {...firm, w: 5.4}))
      a.shape(oval(-86, -30, 37, 36), C.yellow, {line: 5.2, shade: [6, 6]})
      a.line('-110,-42 -97,-42', firm).line('-86,-42 -73,-42', firm)
      a.black(oval(-102, -32, 4.2, 4.8), oval(-78, -32, 4.2, 4.8)).line('-97,-17 -86,-17', firm)
    })
    a.black(oval(-162, 0, 3.6))
  })
  // The bolt starts at y 192 and the cloud, drawn next, reaches down to 202, so the cloud hides
  // its upper end.
  a.shape('172,196! 206,192! 194,222! 222,218! 164,292! 176,244! 148,248! z', C.orange, {
    line: 5,
    shade: [4, 0],
  })
  // The box gives the puffs a flat base: it ends at 158 + 44 = 202, as do the outer ovals at 172 +
  // 30 and 174 + 28.
  a.shape(
    [
      oval(138, 172, 36, 30),
      oval(176, 134, 42, 40),
      oval(226, 138, 38, 36),
      oval(248, 174, 32, 28),
      box(122, 158, 140, 44, 18),
    ],
    C.white,
    {line: 5.6, shade: [8, 9]},
  )
  a.line('152,136 170,143', firm).line('198,141 215,132', firm)
  a.black(oval(164, 154, 4.9, 5.8), oval(206, 151, 4.9, 5.8)).line('176,178 186,172 197,176', firm)

  // speed lines
  for (const [x, y, length] of [
    [276, 100, 40],
    [290, 117, 36],
  ])
    a.line(`${x},${y} ${x + length},${y + 2}`, {w: 5, ends: [0.9, 0.3], shake: 0.1})

  a.shape(tube(curve('385,250 389,303'), 72, 80, false), C.violet, {line: 5.6, shade: [8, 0]})
  a.shape(
    [
      plump('336,168 430,164 428,222 412,252 358,252 340,224', [16, 16, 22, 14, 14, 20], 3),
      tube(curve('366,222 340,198 310,180 280,172'), 46, 33),
    ],
    C.skin,
    {line: 5.6, shade: [8, 6]},
  )
  // The fingers are 25 wide but stand 22 to 24 apart, so each later one overlaps its neighbour.
  // The order from right to left decides which lies on top.
  for (const [x, top, end] of [
    [422, 146, 184],
    [400, 136, 190],
    [376, 132, 191],
    [352, 136, 186],
  ])
    a.shape(tube(curve(`${x},${top} ${x - 1},${end}`), 25, 23), C.skin, {line: 4.8, shade: [4, 0]})
  // The cuff comes last, since it covers the seam where the hand ends at 252 and the sleeve begins
  // at 250.
  a.shape(box(345, 245, 82, 22, 8), C.violet, {line: 5, shade: [0, 5]})
  return a
}

/**
 * The values are functions, so importing this map draws nothing; a picture is made when its entry
 * is called.
 */
export const pictures = {
  'quiz-icons/weather-intro.png': weather,
  'quiz-icons/job-intro.png': job,
}
