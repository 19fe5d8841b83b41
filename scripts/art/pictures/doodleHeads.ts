// Moves that a head does alone: it screams, hisses, rolls its eyes and bangs to music that isn't there.
import {bounds, C, curve, oval, PAPER, tube} from '../kit/index.ts'
import {both, type Draw, doodles, ledge, mirrored, scribble, strokes} from './doodleKit.ts'
import {bun, face, fringe, JUMPER, mouth, SHEEN, SKIN, shut} from './doodlePerson.ts'
import {lettering} from './lettering.ts'

/**
 * `at` and `headAt` share this, so features and skull grow together. Their origins differ by -2
 * and 9.4 on the page, which is -1.25 and 5.875 in head units: a feature at 0,0 lies a little to
 * the left of and below the middle of the skull.
 */
const SCALE = 1.6
/** Draws features around the middle of the face, a little below the eyes. */
const at =
  (draw: Draw): Draw =>
  a =>
    a.at({x: 148, y: 165.4, scale: SCALE}, () => draw(a))
const headAt =
  (draw: Draw, y = 156): Draw =>
  a =>
    a.at({x: 150, y, scale: SCALE}, () => draw(a))
/** The background, with the line behind which she stands. */
const before = (patch: Draw) => both(patch, ledge(297.4))
const skull: Draw = a => a.shape(oval(0, 0, 50, 47), SKIN, {line: 4.4, shade: [9, 8]})

/**
 * In page coordinates, not head units. Both ends are left to be covered: the skull reaches down to
 * 156 + 47 × 1.6 = 231.2, past the top at 212, and the shoulders go over the bottom.
 */
const throat: Draw = a =>
  a.shape('124,212 126,244 116,276 184,276 174,244 176,212 z', SKIN, {line: 4.2, shade: [5, 0]})
const shoulders: Draw = a => {
  a.shape('150,258 112,262 76,267 50,276 36,297! 264,297! 250,276 224,267 188,262 z', JUMPER, {
    line: 4.2,
    shade: [10, 0],
  })
  a.shape(
    '110,250 128,262 150,266 172,262 190,250 194,264 172,280 150,284 128,280 106,264 z',
    JUMPER,
    {
      line: 4,
      shade: [4, 4],
    },
  )
  a.hatch('100,240 200,240 200,290 100,290 z', 82, 6.5, 2)
}

/**
 * Back to front, so the chin covers the top of the throat. The bun goes under the skull and the
 * fringe over it. The 1.2 thickens the strokes of the hair, say from 3 to 3.6, but leaves its size
 * alone.
 */
const bare: Draw = a => {
  throat(a)
  shoulders(a)
  headAt(b => {
    bun(b, 1.2)
    skull(b)
    fringe(b, 1.2)
  })(a)
}

// Silent scream

const waiting: Draw = a =>
  face(a, SCALE * 0.75, {
    brows: 1,
    eyes: () => {
      for (const x of [-17, 17]) {
        a.black(oval(x, 2.4, 4, 4))
        a.line(`${x - 8},-0.6 ${x + 8},-0.6`, {w: 5, ends: [0.9, 0.8]})
      }
    },
    mouth: mouth('-6,21 0,20 7,21.5', 5),
  })

const screaming: Draw = a => {
  for (const side of [-1, 1]) {
    a.line(`${side * 26},-6 ${side * 10},1! ${side * 25},7`, {w: 5.4, ends: [0.8, 0.7]})
    a.line(`${side * 27},-13 ${side * 17},-12 ${side * 8},-7`, {w: 6, ends: [0.8, 0.9]})
  }
  a.shape('-19,14 -8,9 8,9 19,14 23,25 19,36 8,40 -8,40 -19,36 -23,25 z', '#5E1F2B', {line: 4.6})
  // Clips to the mouth, the last shape drawn. The teeth start at y 6, above the lips, and the
  // tongue reaches 40 + 9 = 49, below the lower lip at 40; without the clip both would spill over
  // the face.
  a.within(() => {
    a.shape('-20,6 20,6 17,15 -17,15 z', PAPER, {line: 2.8})
    a.shape(oval(2, 40, 14, 9), C.pink, {line: 3})
    a.line('2,33 2,37', {w: 2.4})
    a.shape('-2,13! 2.5,13! 3.4,20 0.4,23.4 -2.8,20 z', C.pink, {line: 2.6})
  })
}

// Eye roll

/** The pupils show only inside these. */
const EYES = [120.88, 179.12].map(x => tube(curve(`${x - 2.24},165.44 ${x + 2.24},165.44`), 25.76))

const bored: Draw = a => {
  bare(a)
  // No rim yet: `lids` draws it two layers higher, so that it also lies over the pupils in
  // between.
  for (const eye of EYES) a.shape(eye, PAPER, {line: 0})
  at(b => {
    b.line('-27,-15 -21,-19 -13,-19.5 -7,-16', {w: 6.4, ends: [0.8, 0.9]})
    b.line('7,-13 17,-13.5 27,-11', {w: 6.4, ends: [0.8, 0.9]})
    b.line('-9,24 0,22 9,24.5 14,22', {w: 5, ends: [0.9, 0.6]})
  })(a)
}
const pupils: Draw = a => {
  a.black(oval(121.5, 167.5, 7.4, 8), oval(179.5, 167.5, 7.4, 8))
  a.line('117,164 119.5,162', {w: 3, colour: PAPER}).line('175,164 177.5,162', {
    w: 3,
    colour: PAPER,
  })
}
/** Heavy eyelids, too bored to open. */
const lids: Draw = a => {
  for (const eye of EYES) {
    // The lid and the bag take their x from the outline, so they follow `EYES` sideways. Their
    // heights are fixed numbers and have to be changed by hand.
    const {left, right} = bounds([eye])
    const middle = (left + right) / 2
    a.shape(
      `${left - 1},159! ${left + 4},153.5 ${middle},151 ${right - 4},153.5 ${right + 1},159! ${middle},157.6 z`,
      SKIN,
      {line: 0},
    )
    // After the skin of the lid, which would otherwise paint over the top of the rim.
    a.line(eye, {w: 3.4, shake: 0.25})
    a.line(`${left - 3},160 ${middle},157.4 ${right + 3},160`, {w: 5, ends: [0.7, 0.6]})
    a.line(`${left + 7},184 ${middle + 1},186 ${right - 6},184`, {w: 2.8})
  }
}

// Cat hiss

/** Hair that stands on end, and looks like ears. */
const bristling: Draw = headAt(a =>
  a.black(
    '-56,10! -74,14! -60,-4! -78,-12! -58,-20! -70,-38! -52,-36! -56,-78! -24,-54! -18,-68! -8,-54! 0,-72! 8,-54! 18,-68! 24,-54! 56,-78! 52,-36! 70,-38! 58,-20! 78,-12! 60,-4! 74,14! 56,10! 0,0 z',
  ),
)
/**
 * Lies over `bristling`, whose black fills the head down to 0,0. The skull hides that up to 50
 * units to the sides and 47 upwards, so the spikes stick out around it, the longest to 78.
 */
const blank: Draw = headAt(a => {
  skull(a)
  fringe(a, 1.2)
})
const suspicious: Draw = a => {
  for (const side of [-1, 1]) {
    a.black(oval(side * 17, 2.6, 3.6, 4))
    a.line(`${side * 26},-3.4 ${side * 17},-1 ${side * 8},1.4`, {w: 5, ends: [0.8, 0.9]})
    a.line(`${side * 26},-14 ${side * 17},-11.4 ${side * 8},-8`, {w: 6, ends: [0.8, 0.9]})
  }
  a.shape('5,19.4! 11,19.6! 8.4,27! z', PAPER, {line: 3})
  a.line('-13,20 -6,18 1,20 8,18.4 15,20.4', {w: 4.8, ends: [0.8, 0.7]})
}
const hissing: Draw = a => {
  for (const side of [-1, 1])
    a.at({x: 0, flip: side < 0}, () => {
      a.shape('6,4! 14,-5 28,-8! 26,3 16,7 z', C.yellow, {line: 4})
      a.black(oval(17, 0, 1.8, 5))
      a.line('29,-17 18,-13 7,-5', {w: 6.4, ends: [0.8, 0.9]})
      a.line('4,8 7,10 9,14', {w: 3}).line('30,17 42,14', {w: 3}).line('30,23 42,24', {w: 3})
    })
  a.shape('-3.6,9! 3.6,9! 0,13! z', C.pink, {line: 2.8})
  a.shape('-24,15! -10,18 0,15.4 10,18 24,15! 22,28 12,37 0,39 -12,37 -22,28 z', '#5E1F2B', {
    line: 4.4,
  })
  a.within(() => {
    a.shape(oval(0, 39, 13, 8), C.pink, {line: 2.8})
    // The upper fangs start at y 12, above the mouth, and the lower ones at 42, beneath it, so the
    // clip trims their bases to the lips. They come after the tongue because the lower ones
    // overlap it.
    for (const x of [-14, 14]) a.shape(`${x - 4},12! ${x + 4},12! ${x},27! z`, PAPER, {line: 2.8})
    for (const x of [-11, 11])
      a.shape(`${x - 3.4},42! ${x + 3.4},42! ${x},30! z`, PAPER, {line: 2.6})
  })
}

// Head toss, with her hair down

const mane: Draw = a => {
  // The left half alone. `mirrored` maps x to 300 - x, which leaves 150 where it is, so the two
  // halves meet in the middle of the page.
  const hair = curve(
    '150,66 112,66 84,74 62,66 42,52 18,46! 32,66 2,64! 20,86 -22,82! 16,104 -16,122! 26,128 8,150! 44,146 34,170! 70,160 104,178 150,170 z',
  )
  a.black(hair).line(hair, {w: 3.4})
  for (const lock of ['92,86 62,82 36,60', '88,106 54,106 22,94', '92,126 62,134 38,134'])
    a.line(lock, {w: 3, colour: SHEEN, ends: [0.4, 0.2]})
}
const headbanger: Draw = a =>
  a.at({x: 150, y: 138, scale: 1.45}, () => {
    a.shape(oval(0, 0, 50, 47), SKIN, {line: 4.4, shade: [8, 7]})
    fringe(a, 1.2)
    // Brows of -3 have their outer ends at -9 and their inner ones at -15, so they rise towards
    // the nose. The sag of -6 turns the shut eyes into arches, with ends at 3 and the peak at
    // -4.8.
    a.at({x: 0, y: 6}, () =>
      face(a, 1.2, {
        brows: -3,
        eyes: shut(5.4, -6),
        mouth: () => {
          a.shape('-20,13! 0,17 20,13! 17,27 8,34 -8,34 -17,27 z', '#5E1F2B', {line: 4.4})
          a.within(() => {
            a.shape('-22,9 22,9 18,19 0,22 -18,19 z', PAPER, {line: 2.8})
            a.shape(oval(1, 35, 10, 6), C.pink, {line: 2.8})
          })
        },
      }),
    )
  })
/**
 * Its top hides under the head, which reaches down to 138 + 47 × 1.45 = 206, and its bottom under
 * the shoulders in layer 6.
 */
const bentNeck: Draw = a =>
  a.shape('126,180 128,226 120,268 180,268 172,226 174,180 z', SKIN, {line: 4.2, shade: [5, 0]})
const whoosh = strokes(4, '40,52 22,78 16,108', '26,44 8,72 3,98', '54,66 42,82 36,100')

export const pictures = {
  ...doodles('head', {
    0: before(scribble('#FFF0B8', 24, 24, 276, 250)),
    2: bentNeck,
    3: mirrored(mane),
    4: mane,
    5: headbanger,
    6: shoulders,
    7: whoosh,
    8: mirrored(whoosh),
  }),
  ...doodles('scream', {
    0: before(scribble('#FFDCE4', 20, 30, 280, 272)),
    2: bare,
    3: at(waiting),
    4: at(screaming),
    5: lettering('啊—', 132, 100, {size: 66, w: 4, turn: -6}),
    '5-en': lettering('AAAAH', 138, 104, {size: 36, w: 5.4, turn: -6}),
  }),
  ...doodles('eyeroll', {
    0: before(scribble('#CFE8FA', 20, 30, 280, 272)),
    2: bored,
    3: pupils,
    4: lids,
  }),
  ...doodles('hiss', {
    0: before(scribble('#FFE3C2', 20, 30, 280, 272)),
    2: a => {
      throat(a)
      shoulders(a)
      // Just the hair behind the head, since skull and fringe come with `blank` in layer 4. The
      // oval reaches 2 further to the sides than the skull and sits 4 higher, so a dark rim shows.
      headAt(b => {
        bun(b, 1.2)
        b.black(oval(0, -4, 52, 48))
      })(a)
    },
    3: bristling,
    4: blank,
    5: at(suspicious),
    6: at(hissing),
    7: lettering('哈—!', 242, 42, {size: 38, w: 5, colour: C.orange[0], halo: true}),
    '7-en': lettering('HISSS!', 242, 41, {size: 21, w: 4.6, colour: C.orange[0], halo: true}),
  }),
}
