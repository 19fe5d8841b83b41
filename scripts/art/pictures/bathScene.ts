// The news sheet's picture of the smash room: a bathroom halfway to rubble. Short screens only
// show the middle 60 % of its height, narrow ones the middle 80 % of its width.
import {Art, bitten, box, C, jagged, oval, PAPER, plump} from '../kit/index.ts'
import {hammer} from './activities.ts'
import {blunt} from './icon.ts'
import {duck} from './news.ts'

const GROUT = '#E9C3C3'
/**
 * The same two values as WATER in bathKit.ts, held here as a separate constant: a new water colour
 * has to be set in both places to keep the pictures alike.
 */
const WATER = ['#9FD3EC', '#7DBCDC'] as const
/**
 * The height at which the wall ends. Grout, floor and skirting follow it, but the toilet, the tub
 * and the rubble have fixed heights and would stay behind if it moved.
 */
const FLOOR = 170

/**
 * Fills the whole sheet, so it has to come before all other things. Its boxes run from -12 to 372
 * across, beyond both sides of the 360 wide picture, which keeps their edges out of sight.
 */
const room = (a: Art) => {
  a.shape(box(-12, -12, 384, 240, 0, 0), '#FCE8E6', {line: 0})
  for (let x = 17; x < 380; x += 38) a.tone(`${x},-10 ${x + 0.5},${FLOOR}`, GROUT, {w: 1.8})
  // Rows fall at 18, 56, 94 and 132. The next would be 170, which is FLOOR itself and is left out.
  // The missing tile below starts at 131,132, a crossing of this grid (17 + 3 * 38 and 18 + 3 *
  // 38), so a new spacing means moving the hole too.
  for (let y = 18; y < FLOOR; y += 38) a.tone(`-10,${y} 370,${y + 0.5}`, GROUT, {w: 1.8})
  // one tile is gone, another one is cracked
  a.at({x: 131, y: 132}, () => {
    const hole = '1,3! 12,0! 21,4! 34,1! 37,13! 34,24! 38,37! 24,35! 11,39! 0,35! 4,20! z'
    a.shape(hole, ['#B98B7C', '#9C7264'], {line: 2.6, shade: [-5, -6]})
    a.crack(37, 14, 10, 22, {w: 1.8}).crack(2, 30, 170, 18, {w: 1.8})
  })
  a.crack(318, 112, 200, 18, {w: 1.8}).crack(318, 112, 80, 16, {w: 1.8})
  a.crack(318, 112, -40, 20, {w: 1.8})
  a.shape(box(-12, FLOOR, 384, 60, 0, 0), ['#F0DCCF', '#E9CFC1'], {line: 0})
  // Drawn after the floor and the hole: it spans 164 to 173 and so covers both the seam at 170 and
  // the lower tip of the hole at 171.
  a.shape(box(-12, FLOOR - 6, 384, 9, 2, 0), ['#EBB2B7', '#D9989F'], {line: 2.4, shade: [0, 4]})
  for (const x of [20, 100, 180, 260, 340])
    a.tone(`${x},${FLOOR + 4} ${x + (x - 180) * 0.35},226`, '#DDBBAA', {w: 1.8})
  a.tone('-10,196 370,196', '#DDBBAA', {w: 1.8})
}

const mirror = (a: Art) => {
  const glass = box(137, 43, 94, 66, 13, 1)
  a.shape(box(126, 32, 116, 88, 21, 1.6), C.yellow, {line: 3.8, shade: [5, 6]})
  a.shape(glass, ['#E8F4FB', '#C6E1F2'], {line: 2.8, shade: [4, 4]})
  a.within(() => {
    a.tone('137,84! 172,38! 184,38! 137,100! z', PAPER)
    for (const [deg, length] of [
      [-155, 34],
      [-100, 30],
      [-40, 46],
      [15, 40],
      [75, 30],
      [150, 40],
    ] as const)
      a.crack(176, 74, deg, length, {w: 2.2})
    // Sits on 176,74, where all six cracks begin, and comes after them so that it covers the point
    // where they meet.
    a.shape(jagged(176, 74, 17, 14, 7, 3), '#B98B7C', {line: 2.6})
  })
  a.line(glass, {w: 2.8})
}

const swungHammer = (a: Art) => a.at({x: 221, y: 100, turn: -12}, () => hammer(a))

/** A hair dryer that hangs by its loop. */
const dryer = (a: Art) => {
  a.line('312,22 310,36', blunt(3)).black(oval(312, 21, 4))
  // The origin is the lower end of the loop, so the dryer swings from there. The barrel is drawn
  // after cord and handle because it hides where both end, at y 46.
  a.at({x: 310, y: 36, turn: 14, scale: 0.86}, () => {
    a.line('1,46 14,58 4,70 16,84', {w: 3, ends: [1, 0.6]})
    a.shape(plump('-8,0 8,0 9,46 -7,46', 6, 1), C.lilac, {line: 3.4, shade: [4, 0]})
    a.shape(plump('-52,36 -34,38 -34,60 -52,63', 3, 0.4), C.violet, {line: 3.2, shade: [0, 5]})
    a.shape(plump('-38,32 10,30 24,40 24,57 10,67 -38,65', [6, 14, 12, 12, 14, 6], 1.5), C.lilac, {
      line: 3.8,
      shade: [4, 7],
    })
    a.tone('-28,40 -8,39', PAPER, {w: 3.6, ends: [0.8, 0.5]})
    for (const y of [42, 48, 54]) a.line(`8,${y} 16,${y}`, blunt(2))
  })
}

const toilet = (a: Art) => {
  // Worked out first but painted after the water and the duck: the fountain's foot at y 114 lies
  // below the tank's upper edge at 100 and must vanish behind it, except where the bite opens the
  // front.
  const tank = plump('38,100 104,100 101,142 41,142', [8, 8, 5, 5], 1.5)
  // water shoots up out of the tank
  a.shape(
    [
      '62,114! 60,98 59,84 85,84 83,98 82,114! z',
      oval(56, 84, 11, 8),
      oval(72, 81, 13, 9),
      oval(88, 84, 10, 7),
    ],
    WATER,
    {line: 3.2, shade: [4, 3]},
  )
  a.tone('67,90 67,104', PAPER, {w: 3.4})
  for (const [x, y] of [
    [38, 76],
    [108, 72],
    [102, 92],
  ] as const)
    a.shape(oval(x, y, 3.4, 4.2), WATER, {line: 2.4})
  a.at({x: 50, y: 38, scale: 0.68}, () => duck(a))
  a.shape(bitten(tank, jagged(72, 98, 17, 15, 6, 2)), C.white, {line: 3.8, shade: [5, 5]})
  a.crack(84, 110, 50, 26).crack(60, 111, 130, 20)
  a.shape(plump('50,158 92,158 88,196 54,196', [6, 6, 8, 8], 1), C.white, {
    line: 3.6,
    shade: [6, 0],
  })
  a.shape('33,150 50,145 92,145 109,150 105,166 90,176 52,176 37,166 z', C.white, {
    line: 3.8,
    shade: [5, 6],
  })
  a.shape(oval(71, 148, 39, 9), C.sky, {line: 3.6, shade: [0, 4]})
}

const tub = (a: Art) => {
  a.shape(
    [oval(282, 158, 14, 11), oval(303, 150, 16, 14), oval(327, 153, 14, 13), oval(346, 160, 14, 9)],
    C.white,
    {line: 3.2, shade: [0, 4]},
  )
  a.shape(plump('262,166 384,166 380,232 276,232', [6, 6, 20, 26], 2), ['#BFDDF0', '#97C1DE'], {
    line: 3.8,
  })
  a.tone('277,182 280,198 285,210', PAPER, {w: 5})
  // The rim goes on last. It spans 160 to 174 and hides the undersides of the foam as well as the
  // upper edge of the tub at 166.
  a.shape(box(254, 160, 130, 14, 7, 1), C.white, {line: 3.5, shade: [0, 4]})
}

const rubble = (a: Art) => {
  a.shape(oval(116, 200, 34, 7), WATER, {line: 2.8, shade: [0, 3]})
  const glass = ['#E8F4FB', '#C6E1F2'] as const
  a.shape('150,190! 166,180! 170,193! z', glass, {line: 2.8, shade: [0, 3]})
  a.shape('178,203! 186,188! 204,192! 199,206! z', glass, {line: 2.8, shade: [0, 4]})
  a.shape('209,186! 221,181! 218,191! z', glass, {line: 2.8})
  a.shape('222,206! 236,194! 247,203! 238,210! z', C.rose, {line: 2.8, shade: [0, 3]})
}

export const pictures = {
  'whats-new/bath.png': () => {
    const a = new Art(360, 644 / 3)
    // Back to front on one shared sheet: each later thing paints over the earlier ones, so the
    // order decides what overlaps.
    for (const draw of [room, mirror, swungHammer, dryer, toilet, tub, rubble]) draw(a)
    return a
  },
}
