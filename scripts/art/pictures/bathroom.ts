// What stands in the bathroom. Each thing is one drawing, which loses a part at every stage.
import {
  type Art,
  bitten,
  box,
  C,
  type Colour,
  curve,
  jagged,
  oval,
  PAPER,
  plump,
  tube,
} from '../kit/index.ts'
import {BRASS, CERAMIC, CHROME, DARK, picture, pipeEnd, WATER} from './bathKit.ts'
import {blunt} from './icon.ts'

/** Draws a thing tipped over the foot that still holds. */
const tipped = (a: Art, x: number, y: number, turn: number, draw: () => void) =>
  a.at({x, y, turn}, () => a.at({x: -x, y: -y}, draw))

// The tub

const TUB: Colour = ['#BFDDF0', '#93BEDB']
/**
 * The far side of the tub. It shows from stage 4 on, behind the bitten front, and becomes the
 * ragged back wall of the wreck.
 */
const TUB_INSIDE: Colour = ['#8FB4CC', '#7BA2BC']

/**
 * The tub has no stages 1 to 3, so a test such as `stage < 5` means "0 or 4" here.
 */
type TubStage = 0 | 4 | 5 | 6 | 7

/**
 * `x` is the middle of the foot. Leg and toes go in as one shape, so they share the brass colour,
 * line width and shading.
 */
const tubFoot = (a: Art, x: number) => {
  // The middle toe sits half a unit lower than its neighbours: for x = 65 the toes are at 59, 65
  // and 71, with heights 140, 140.5 and 140.
  const toes = [-6, 0, 6].map(toe => oval(x + toe, 140 + (toe ? 0 : 0.5), 5, 4))
  a.shape([plump(`${x - 11},122 ${x + 11},122 ${x + 8},143 ${x - 8},143`, 5, 1), ...toes], BRASS, {
    line: 2.8,
  })
}

/**
 * Has to be drawn before the wall and the rim. The flat bottom of the foam ends at y 38, and the
 * rim, which covers 31 to 46, hides it.
 */
const heapedFoam = (a: Art) => {
  const foam = [
    box(28, 22, 92, 16, 6, 0),
    oval(35, 26, 15, 13),
    oval(56, 16, 17, 13.6),
    oval(83, 20, 17, 15),
    oval(104, 27, 13, 11),
    oval(121, 31, 9, 8),
  ]
  a.shape(foam, C.white, {shade: [0, 5]})
  a.line('47,10 54,6 62,9', {w: 2.2}).line('79,12 86,11', {w: 2})
}

/**
 * The counterpart of the heap behind the rim: this foam comes last, so it lies over the rim and
 * hangs down the front to y 65.
 */
const foamRunningOver = (a: Art) =>
  a.shape(
    '24,34 32,26 46,27 60,30 70,36 68,43 60,44 56,50 52,46 46,46 44,62 39,65 35,60 34,47 27,42 z',
    C.white,
    {line: 2.8, shade: [0, 3]},
  )

/**
 * Wall and rim are bitten with the same outline, so the break runs on from one to the other.
 * Giving them separate gaps would leave edges that don't meet.
 */
const LEFT_GAP = jagged(14, 38, 34, 26, 6, 5)
const RIGHT_GAP = jagged(181, 42, 36, 36, 7, 4)

/**
 * Paints from back to front: feet, inside, water and foam, then wall, rim and damage. The wall
 * hides the tops of the feet and the lower edge of the water, so shapes can't change places
 * freely.
 */
const tubBody = (a: Art, stage: TubStage) => {
  if (stage < 7) tubFoot(a, 65)
  // The right foot is gone from stage 5, which is also when `tub` starts to tip the body over the
  // left one.
  if (stage < 5) tubFoot(a, 127)
  if (stage) {
    a.shape(box(15, 36, 160, 40, 8), TUB_INSIDE)
    // The water sinks with the damage: its top edge is at 56 in stage 4 and at 66 in stage 5, and
    // in stage 6 there is none. The height stays 40, as the wall covers the bottom either way.
    if (stage < 6) a.shape(box(24, stage < 5 ? 56 : 66, 146, 40, 4), WATER, {line: 2.4})
    if (stage < 5)
      a.shape([oval(72, 30, 11, 9), oval(89, 26, 12, 11), oval(106, 30, 10, 8)], C.white, {
        line: 2.8,
        shade: [0, 4],
      })
  } else heapedFoam(a)

  let wall = plump('11,38 179,38 169,116 151,133 40,133 22,116', [8, 8, 20, 16, 16, 20], 2)
  // Reaches from 4 to 186, past the wall's 11 to 179 on both sides, and overlaps its top edge at y
  // 38.
  let rim = box(4, 31, 182, 15, 7, 1)
  if (stage) [wall, rim] = [bitten(wall, LEFT_GAP), bitten(rim, LEFT_GAP)]
  // Bites into the result of the line above, so stage 6 has both gaps. Starting again from the
  // whole wall would close the left one.
  if (stage > 5) [wall, rim] = [bitten(wall, RIGHT_GAP), bitten(rim, RIGHT_GAP)]
  a.shape(wall, TUB, {line: 3.6, shade: [9, 10]})
  // Once the left gap exists the shine starts at y 78 instead of 58, which keeps it on the wall
  // that is left.
  a.tone(stage ? '31,78 33,90 38,104' : '27,58 30,80 36,98', PAPER, {w: 5})
  a.shape(rim, C.white, {line: 3.4, shade: [0, 4]})
  // The whole tub ends here. What follows is damage, and stage 0 must not get any of it.
  if (!stage) return foamRunningOver(a)

  // The hole in the front. `tubWater` places its streams to fit this spot, so move them together.
  a.shape(jagged(142, 99, 17, 14, 6, 3), '#5F8BA6', {line: 3})
  // A crack takes its starting point, a direction in degrees (90 is down) and a length. The first
  // two start around the hole and run away from it.
  a.crack(128, 92, 190, 34).crack(140, 84, 285, 30).crack(40, 60, 75, 36)
  // Later stages add cracks and keep the earlier ones in place, so the damage grows from picture
  // to picture instead of jumping about.
  if (stage > 4) a.crack(70, 46, 100, 40).crack(98, 132, 285, 30)
  if (stage > 5) a.crack(110, 46, 75, 26)
}

/** The water that runs out of the hole in the tub's front. */
const tubWater = (a: Art, stage: TubStage) => {
  if (stage === 4) {
    // Flat ovals around y 139, on the floor. They join the stream in one shape, so water and
    // puddle get the same colour and line.
    const splash = [oval(160, 140, 15, 4.6), oval(150, 138.6, 5, 4), oval(172, 137.6, 5, 4.6)]
    a.shape(
      ['133,101! 150,98 161,112 167,128 170,142 156,142 153,128 146,112 z', ...splash],
      WATER,
      {line: 2.8, shade: 2},
    )
    a.tone('146,104 156,116 161,130', PAPER, {w: 2.4})
  }
  // Tipping by 7 degrees around 62,143 and moving 2 to the left carries the hole from 142,99 to
  // about 145,109. That is why this thinner stream starts at y 117, while the one of stage 4
  // starts at 101.
  if (stage === 5) {
    a.shape(
      ['135,117! 143,117! 147,128 148,145 139,145 140,129 z', oval(145, 146, 17, 4.6)],
      WATER,
      {
        line: 2.6,
        shade: [0, 2],
      },
    )
  }
  // By now the tub is nearly empty: one drop, sharp at the top, where the point is marked with
  // `!`, and round below.
  if (stage === 6) a.shape('138,120! 141,128 138,132 135,128 z', WATER, {line: 2})
}

/** What is left of the tub in its last stage, on the floor. */
const tubWreck = (a: Art) => {
  // The back wall comes first and stands higher, with tips up to y 42. The front wall is painted
  // over its lower part, so you look into the broken tub.
  a.shape(
    '14,74! 15,50! 28,44! 37,56! 48,48! 60,66! 78,62! 88,76! 108,70! 122,54! 134,60! 146,42! 158,50! 172,46! 176,80! 150,118 40,118 z',
    TUB_INSIDE,
    {line: 3.2, shade: [8, 0]},
  )
  a.crack(56, 68, 80, 26, {w: 2}).crack(140, 58, 100, 30, {w: 2})
  // The last four points are the lower corners of the wall in `tubBody`, so the wreck keeps the
  // tub's outline on the floor. Change them in both places.
  a.shape(
    '17,92! 28,84! 38,95! 50,86! 62,104! 79,98! 92,111! 108,102! 121,107! 130,90! 143,95! 153,79! 163,86! 175,76! 169,116 151,133 40,133 22,116 z',
    TUB,
    {line: 3.6, shade: [9, 10]},
  )
  a.crack(78, 99, 70, 28).crack(122, 107, 110, 22).crack(38, 95, 60, 24)
  a.tone('28,104 31,113 38,121', PAPER, {w: 4.4})
  // the plug on its chain
  a.line('104,104 108,112 104,118 109,124', {w: 1.7, ends: [1, 1]})
  a.shape(oval(109.6, 127, 6, 4.4), C.night, {line: 2.3, shade: [1, 1.4]})
}

const tub = (stage: TubStage) => (a: Art) => {
  // Without feet the tub lies on the floor: moving it down by 9 brings its bottom edge from 133 to
  // 142, about where the soles were.
  if (stage === 7) return a.at({y: 9}, () => tubWreck(a))
  if (stage < 5) {
    tubBody(a, stage)
    return tubWater(a, stage)
  }
  // The pivot 62,143 is on the sole of the left foot, so that foot stays on the floor while the
  // right side sinks. The water is drawn outside this call and therefore still falls straight
  // down.
  a.at({x: -2}, () => tipped(a, 62, 143, 7, () => tubBody(a, stage)))
  return tubWater(a, stage)
}

const duck = (a: Art) =>
  a
    .shape(
      ['4,23 9,18 18,22 30,22 38,26 37,36 27,41 13,40 6,34 z', oval(29, 13, 11.5, 10.5)],
      ['#FFD34D', '#EFAE2B'],
      {line: 2.8, shade: [3, 4]},
    )
    .shape('37,14 46,11 48,15 40,19 z', C.orange, {line: 2.4})
    .line('29,9.5 36,9', {w: 2.2, ends: [1, 0.9]})
    .black(oval(33, 11.8, 2))
    .line('13,29 17,34 25,30', {w: 2.4})
    .tone('21.4,11 24,6.6', '#FFE89A', blunt(2.2))

// The vanity with its tap and its basin

type Stage = 0 | 1 | 2 | 3 | 4 | 5

const tap = (a: Art) => {
  a.shape(oval(78, 13.6, 8.4, 8), CHROME, {line: 2.4, shade: [2, 2]})
  a.shape(tube(curve('76,15 71,7.4 60,6.4 55.6,17'), 7.2, 6.6), CHROME, {line: 2.5, shade: [1, 2]})
  a.shape(tube(curve('79,13 91.4,9'), 4.4, 5.4), CHROME, {line: 2.1})
  // Drawn after spout and handle to cover their ends, which start at 76,15 and 79,13.
  a.shape(oval(78.4, 13.6, 4.8), CHROME, {line: 2.2, shade: [1, 1.4]})
  a.tone('69,6.6 63,6', PAPER, blunt(1.5))
}

/**
 * The knob has its own position because the two doors are not mirrored by code: the left door
 * spans 12 to 64 with its knob at 57, the right one 70 to 122 with its knob at 77.
 */
const door = (a: Art, x: number, knob: number) => {
  a.shape(box(x, 68, 52, 54, 4, 0.4), C.white, {line: 2.6, shade: [3, 3]})
  a.shape(oval(knob, 94, 3.8), BRASS, {line: 2.2, shade: [1, 1.4]})
}

const cupboard = (a: Art, stage: Stage) => {
  const foot = (x: number) =>
    a.shape(plump(`${x - 7},128 ${x + 7},128 ${x + 4.4},136 ${x - 4.4},136`, 2, 0), BRASS, {
      line: 2.5,
    })
  foot(18)
  // `vanity` tips the cupboard from the same stage on, so the two limits belong together.
  if (stage < 4) foot(116)
  // From stage 3 the left edge is torn away: it wanders between x 16 and 21 instead of standing at
  // 5.4. Top, right and bottom stay about where they were.
  const front =
    stage < 3
      ? box(5.4, 57, 123, 73, 5, 0.8)
      : curve('19,58! 128,57! 128.6,130! 19,130! 21,119! 16,110! 20,96! 16,84! 20,72! z')
  // the bare frame
  if (stage > 2)
    for (const beam of [box(5, 58, 5.6, 71, 1, 0), box(7, 123, 22, 5.6, 1, 0)])
      a.shape(beam, C.wood, {line: 2.3})
  // Comes after the beams, so they show just where the front has been torn off.
  a.shape(front, C.white, {line: 3.3, shade: [5, 5]})

  // An open compartment: a dark hole with a shelf across it. It has the same top and height as a
  // door, so it fits exactly where a door was.
  const inside = (x: number, w: number) => {
    a.shape(box(x, 68, w, 54, 3, 0), DARK, {line: 2.6})
    a.shape(box(x, 95, w, 4.4, 0, 0), '#CDBDA8', {line: 2})
  }
  if (stage) {
    // The opening has to stay on the front, whose left edge moves in at stage 3. The right side
    // remains at 64, so the width is 64 - 12 = 52 at first and 64 - 23 = 41 later.
    const x = stage < 3 ? 12 : 23
    inside(x, 64 - x)
    // the core of the emergency roll, which has been used
    a.shape(box(34, 112, 17, 8.6, 2, 0), C.wood, {line: 2.1, shade: [0, 3]})
    a.shape(oval(35, 116.3, 3, 4.4), '#8E6237', {line: 1.9})
  } else {
    door(a, 12, 57)
    // A strip of paper caught in the door. It is drawn after the door, from just above its lower
    // edge at 122, and hangs out below.
    a.shape('22,120.6! 32,120.6! 31,126 34,131.6! 24.6,133.4! 23.4,127 z', PAPER, {line: 1.9})
  }
  if (stage < 2) door(a, 70, 77)
  else {
    inside(70, 52)
    a.shape('95.4,90! 104.6,90! 108,75! 92,75! z', C.mint, {line: 2.1, shade: [2, 0]})
    a.shape(box(90.6, 71.4, 18.8, 4, 1, 0), C.mint, {line: 1.9})
    a.shape(box(95.4, 88.6, 9.2, 5.4, 1, 0), C.red, {line: 1.9})
    a.crack(66, 67, 100, 30, {w: 2}).crack(40, 129, 250, 9, {w: 2})
  }
  if (stage > 2) a.line('20,74 12,76 8,72', {w: 1.9}).line('20,104 13,106', {w: 1.9})
  // The left door, open and seen from its edge, hinged at x 12. It disappears at stage 3 along
  // with the part of the front that held it.
  if (stage === 1 || stage === 2)
    a.shape(plump('12,67 -0.4,74 -0.4,131 12,123', 2, 0), C.white, {
      line: 2.7,
      shade: [3, 0],
    }).shape(oval(2.6, 101, 2.2, 3.6), BRASS, {line: 1.9})
  // The worktop covers the upper edge of the front, at 57, and the top of the open door's hinge
  // side.
  a.shape(box(2.6, 51.4, 128, 11, 4, 0.5), ['#EADFD0', '#CFBFA8'], {line: 3.1, shade: [3, 4]})
  if (stage > 1) a.crack(104, 52, 80, 10, {w: 1.9})
}

/**
 * The tap is drawn outside the tipping, so it stays upright while the cupboard leans from stage 4.
 */
const vanity = (stage: Stage) => (a: Art) => {
  tap(a)
  if (stage < 4) return cupboard(a, stage)
  // Turns around the sole of the left foot at 18,136. Over the 110 units to the right edge, 4.4
  // degrees is a drop of about 8, which brings the bottom corner from 130 to 138, down to the
  // floor.
  tipped(a, 18, 136, 4.4, () => cupboard(a, stage))
}

const basin = (a: Art) => {
  a.shape(plump('32,24 62,24 66,37.6 28,37.6', 2, 0), CERAMIC, {line: 2.3, shade: [3, 0]})
  // The bowl hides the top of the foot below it, and the rim then hides the top of the bowl.
  a.shape(plump('6.4,8 86.6,8 79,31.4 14,31.4', [3, 3, 15, 15], 0.8), CERAMIC, {
    line: 3,
    shade: [6, 5],
  })
  a.shape(box(3.4, 4, 86.2, 8, 4, 0.4), CERAMIC, {line: 2.9, shade: [0, 3]})
  a.tone('14,18 17,25', PAPER, {w: 2.6})
  // the plug, which hangs out
  a.line('66,11 68,15 66,18', {w: 1.6, ends: [1, 1]})
  a.shape(oval(66, 21, 4.4, 3.4), C.night, {line: 2})
}

// The toilet

const toiletLid = (a: Art) => {
  // The button goes first, so the lid covers its lower half. The lid is also printed as a picture
  // of its own, moved by -36.4,-15.4 to bring it around 0,0.
  a.shape(box(28.4, 4.6, 15.4, 7.4, 2.6, 0.2), CHROME, {line: 2.3, shade: [2, 0]})
  a.shape(box(8, 9.4, 56.4, 9.8, 4, 0.4), CERAMIC, {line: 3, shade: [3, 4]})
  a.tone('13,13.6 20,13', PAPER, blunt(1.9))
}

const brokenFoot = (a: Art) => {
  // The dark hollow comes before the broken edge, so it shows between the jagged tips.
  a.shape(oval(36, 113, 13, 5), DARK, {line: 2})
  a.shape(
    '21,110! 25,114.6! 30,112! 34,117! 39.4,113! 44,115.6! 47.4,107.6! 51,112! 54.6,121! 17.4,121! z',
    CERAMIC,
    {line: 2.9, shade: [5, 0]},
  )
  a.shape('13.4,120.6! 14.4,114.6! 18.6,117.4! 17.6,121.4! z', CERAMIC, {line: 1.9}).shape(
    '54.6,121.4! 55.4,115! 58.8,118.4! z',
    CERAMIC,
    {line: 1.8},
  )
}

/**
 * Stages 0 and 1 have the lid and the book, stage 2 an open, broken tank. From stage 3 just the
 * stump of the foot is left, with the pipe end still there in stage 3.
 */
const toilet = (stage: Stage) => (a: Art) => {
  if (stage > 2) {
    if (stage < 4) pipeEnd(a, 36, 37)
    return brokenFoot(a)
  }
  if (stage > 1) {
    // The inside of the tank must be drawn before its front. The water starts at y 27 and the
    // broken edge dips to 34.4 at the middle, so about 7 units of water can be seen there.
    a.shape(box(11.4, 15.4, 50, 26, 2, 0), ['#A9BFCD', '#8FA8B8'], {line: 2.8})
    a.shape(box(12.4, 27, 48, 14, 0, 0), WATER, {line: 2})
    a.line('44,24 32,20 20,20.4', {w: 2.2, ends: [1, 1]})
    a.shape(oval(47, 25, 6, 5.6), C.orange, {line: 2.3, shade: [1.4, 1.6]})
  }
  const tank =
    stage < 2
      ? plump('9.6,16 63,16 60,66 13,66', [2, 2, 6, 6], 0.9)
      : curve('9.8,23! 18,32! 27,29! 36,34.4! 47,30.4! 55,34! 62.8,22! 60.4,65! 12.6,65! z')
  a.shape(tank, CERAMIC, {line: 3.2, shade: [5, 4]})
  a.tone('15.4,32 16.4,46', PAPER, {w: 2.6})
  // The first crack starts lower once the tank is broken. Its edge at x 47 is then at y 30.4, and
  // a crack from 22 would begin in the air.
  if (stage) a.crack(47, stage < 2 ? 22 : 32, 100, 26).crack(20, 34, 70, 22, {w: 2})
  if (stage < 2) toiletLid(a)
  a.shape('24,88! 48,88! 49,108 54.6,121! 17.4,121! 23,108 z', CERAMIC, {line: 3, shade: [5, 0]})
  const bowl = '9,76! 63,76! 62,88 54,99 45,103 27,103 18,99 10,88 z'
  a.shape(bowl, CERAMIC, {line: 3.2, shade: [5, 4]})
  if (stage) a.crack(30, 82, 60, 20).crack(52, 80, 130, 14, {w: 2}).crack(34, 120, 270, 12, {w: 2})
  // the frilled cover of the seat, a present from grandmother
  const frill = Array.from({length: 15}, (_, i) => {
    // Fifteen small ovals, 24 degrees apart, on a flat ellipse around the seat: the first is at
    // 62,72.4. The big oval in the middle fills the ring and leaves their outer halves sticking
    // out.
    const angle = (i / 15) * 2 * Math.PI
    return oval(36 + 26 * Math.cos(angle), 72.4 + 5.4 * Math.sin(angle), 5, 3.9)
  })
  a.shape([oval(36, 72.4, 27, 6.4), ...frill], C.teal, {line: 2.8, shade: [0, 4]})
  a.tone('17,71.4 25,69.4', PAPER, blunt(2))
  if (stage < 2) {
    // a book: somebody meant to stay
    a.at({x: 41, y: 66, turn: -5}, () => {
      a.shape(box(-13, -4.4, 26, 8.8, 2, 0), C.red, {line: 2.2})
      // The pages start 4 units in from the left and reach 13.6, just past the cover's 13, so the
      // red shows as a spine on the left.
      a.shape(box(-9, -1.8, 22.6, 3.8, 0.6, 0), PAPER, {line: 1.5})
      a.line('6,0 6.6,7', {w: 1.7, ends: [1, 1]})
    })
  }
}

// The washing machine

const WINDOW = '#34507A'
const PANE: Colour = ['#CFE8F6', '#A6CCE4']

/** The washer's open door, almost edge-on, around 0,0. */
const washerDoor = (a: Art, hasGlass: boolean) => {
  if (hasGlass)
    a.shape(oval(0, 0, 11, 31), PANE, {line: 1.6, shade: [4, 0]}).tone('-5,-12 -4,8', PAPER, {w: 3})
  else {
    // Two shards still stuck in the frame. Their outer ends lie under the ring, which is drawn
    // next.
    a.shape('-10,-12! -3,-16! -6,-27! z', PANE, {line: 1.7})
    a.shape('10,6! 3,13! 6,27! -4,30! z', PANE, {line: 1.7})
  }
  // The ring is left open on purpose-built numbers: the angles run from about 2 to 358 degrees,
  // counted from the left, which leaves a gap some 2.5 units high at x -12.
  const ring = Array.from({length: 33}, (_, i) => {
    const angle = ((i + 0.2) / 32.4) * 2 * Math.PI + Math.PI
    return `${12 * Math.cos(angle)},${32.6 * Math.sin(angle)}`
  })
  a.shape(tube(curve(ring.join(' ')), 6.4, 6.4), CHROME, {line: 2.5, shade: [1.4, 0]})
  // The catch also covers the gap in the ring, so it has to come last.
  a.shape(box(-15.4, -6, 7.6, 12, 2, 0), CHROME, {line: 2.2})
}

const washerBody = (a: Art, stage: Stage) => {
  for (const x of [17, 86])
    if (stage < 5 || x > 50) a.shape(box(x - 7, 132, 14, 9, 2, 0), C.night, {line: 2.3})
  // With the top gone you look into the machine. Drawn before the casing, whose torn edge then
  // hides the lower ends of the wires.
  if (stage > 3) {
    a.shape(box(8, 5, 87, 30, 3, 0), DARK, {line: 2.8})
    a.line('20,22 26,8 38,12 36,22', {w: 2.4, colour: C.red[0], ends: [1, 1]})
    a.line('24,22 33,4.6 48,14', {w: 2.4, colour: C.yellow[0], ends: [1, 1]})
    a.shape(oval(70, 20, 14, 10), CHROME, {line: 2.3})
  }
  a.shape(box(8, 122, 87, 13, 3, 0.3), ['#8C9AA6', '#72808C'], {line: 3, shade: [3, 0]})
  const casing =
    stage < 4
      ? box(5, 7, 93, 117, 6, 0.9)
      : curve('5,16! 18,19! 30,15! 44,20! 60,16! 76,21! 88,15! 98,18! 98.6,124! 4.6,124! z')
  a.shape(casing, C.white, {line: 3.4, shade: [6, 5]})
  a.line('7,37 40,37.6 96,36.8', {w: 2.1, ends: [1, 1]})
  a.shape(box(11, 19.6, 25, 11.6, 3, 0.2), C.white, {line: 2.2, shade: [0, 3]})
  a.shape(box(43, 19.6, 21, 11.6, 2, 0), C.night, {line: 2.2})
  // Three lights while it works, a red scrawl on the display from stage 2.
  if (stage < 2) for (const x of [48, 53.5, 59]) a.tone(oval(x, 25.4, 1.5), '#B5E6C4')
  else a.line('46.6,28 51,23 56,28.4 60.6,23', {w: 1.7, colour: C.red[0], ends: [1, 1]})
  a.shape(oval(81, 25.6, 7, 6.8), CHROME, {line: 2.4, shade: [1.6, 2]}).line(
    '81,25 84,21',
    blunt(2),
  )
  // foam out of the drawer: that was more than one spoon
  a.shape([oval(17, 32, 5, 4.2), oval(24, 33, 5.6, 5), oval(31, 31.6, 4.2, 3.6)], C.white, {
    line: 2,
  })
  if (stage < 4) {
    a.shape(box(2.8, 3.4, 97.4, 10.6, 4, 0.5), C.white, {line: 3.1, shade: [3, 4]})
  }
  if (stage > 4) {
    a.line('97,56 89,64 92,76 84,86 97,96', {w: 2.3}).line('6,104 16,101 20,110 30,108', {w: 2.2})
    a.crack(30, 38, 100, 16, {w: 2}).crack(88, 122, 260, 20, {w: 2})
  }

  a.shape(oval(51, 80, 35, 34.6), CHROME, {line: 3.1, shade: [4, 4]})
  a.shape(oval(51, 80, 27.4), stage < 2 ? WINDOW : '#3B3440', {line: 2.6})
  // The door is still shut: it gets its handle, and nothing inside is drawn.
  if (stage < 2) {
    a.shape(box(80.6, 73, 8, 14, 3, 0.2), C.white, {line: 2.2, shade: [1.6, 0]})
    return
  }
  // `within` keeps the drawing inside the shape drawn just before it, here the window, so don't
  // put another shape between the two.
  a.within(() => {
    // The negative shade falls on the opposite side from the one on the casing, which makes the
    // drum look hollow.
    a.shape(oval(52, 81, 20), ['#6F7683', '#59606D'], {line: 2.2, shade: [-5, -5]})
    for (const [x, y] of [
      [44, 72],
      [54, 69],
      [63, 75],
      [41, 82],
      [51, 80],
      [61, 85],
      [49, 91],
    ] as const)
      a.black(oval(x, y, 1.5))
  })
  // Outside `within`, as this foam has to spill over the lower edge of the ring.
  a.shape(
    [
      oval(36, 104, 7, 5.4),
      oval(47, 107.6, 8.6, 6.4),
      oval(59, 106, 7.4, 5.6),
      '50,108 57,108 56,118 53,121 50.6,117 z',
    ],
    C.white,
    {line: 2.4, shade: [0, 3]},
  )
  if (stage < 5) a.shape('39,113! 41.6,118 39,121.6 36.4,118 z', WATER, {line: 1.8})
}

const washer = (stage: Stage) => (a: Art) => {
  // The left foot is missing in stage 5, so it turns the other way, around the right foot. The
  // lower left corner drops from 135 to about 142, level with the floor at 141.
  if (stage > 4) return tipped(a, 92, 141, -4.6, () => washerBody(a, stage))
  washerBody(a, stage)
  // The open door hangs beside the machine at the height of the window's centre. It has its glass
  // in stage 2, shards in stages 3 and 4, and is gone in stage 5.
  if (stage > 1) a.at({x: 103, y: 80}, () => washerDoor(a, stage < 3))
}

const washerLight = (a: Art) => {
  a.tone('10.4,34 12,21 21,12', PAPER, {w: 4.4}).tone('26.6,9 31,8.2', PAPER, blunt(3.6))
  a.tone('51,38 47,46 40,51', PAPER, {w: 2.6})
}

const STRIPED: Colour = ['#F24738', '#CB3128']
const SHIRT: Colour = ['#FFE05D', '#F0B93A']

const sock = (a: Art) => {
  a.shape('-12,-8! -2,-9! -1,0 6,2.4 11,6 10,11.6 3,13.4 -6,11.6 -12,6 -12.6,-2 z', STRIPED, {
    line: 2.3,
    shade: [2, 2],
  })
  // The stripes run past the edges of the sock and are cut off by its outline. The cuff comes
  // afterwards, to lie over the topmost one.
  a.within(() => {
    for (const stripe of ['-16,-2.4 2,-3.4', '-16,4.6 0,0.6', '-9,13 0,0', '1,17 4,-2', '8,16 9,0'])
      a.tone(stripe, PAPER, blunt(2.2))
  })
  a.shape(box(-13.4, -9.6, 12.6, 4.4, 1.6, 0), PAPER, {line: 1.9})
}

const shirt = (a: Art) => {
  a.shape(
    '-9,-13! -21,-8 -23,2! -15,5! -12,1! -13,12! 2,15 14,11! 12,2 16,6! 23,1! 19,-8 8,-14! z',
    SHIRT,
    {line: 2.5, shade: [3, 3]},
  )
  a.shape('-9,-13! -1,-6! 8,-14! 0,-11.6 z', PAPER, {line: 1.9})
  a.line('-1,-6 0.6,3 -1,11', {w: 1.8}).line('-10,5 -5,8', {w: 1.7}).line('6,9 9,4', {w: 1.7})
}

/** A shirt and a sock, tangled. They stay inside the round window, however far they are turned. */
const clothes = (a: Art) => {
  // The scale and the offset together decide the reach. The tip of a sleeve at -23,2 is 23.1 from
  // the shirt's centre: times 0.86 that is 19.9, and with the offset of 3.1 at most 23, inside the
  // window's 27.4.
  a.at({x: -1.6, y: -2.6, turn: -34, scale: 0.86}, () => shirt(a))
  a.at({x: 5.4, y: 7.4, turn: -18, scale: 0.95}, () => sock(a))
}

// The scales

const plate = (a: Art, cracks: 0 | 1 | 2) => {
  // Kept in a variable because the outline is needed again at the end.
  const glass = plump('-33,-16 33,-16 43,15 -43,15', [7, 7, 9, 9], 0.8)
  a.shape(glass, ['#E6F3F8', '#BAD9E6'], {line: 2.8, shade: [4, 4]})
  a.within(() => {
    // the footprints of somebody who stepped off at once
    for (const side of [-1, 1]) {
      // `side` mirrors the foot. The toes run outwards from 11.4 to 20.1, each a little lower and
      // smaller than the one before.
      a.tone(oval(side * 15, 7, 5, 5.6), '#BBD8E4')
      for (const toe of [0, 1, 2, 3])
        a.tone(oval(side * (11.4 + 2.9 * toe), -0.4 + 0.5 * toe, 1.5 - 0.14 * toe), '#BBD8E4')
    }
    a.tone('-33,0 -29,-9', PAPER, blunt(2.6))
    if (cracks) a.crack(24, 15, 250, 18, {w: 1.8})
    // The second level adds five cracks from one point to the single crack of the first level,
    // which stays.
    if (cracks > 1)
      for (const [deg, length] of [
        [200, 44],
        [20, 50],
        [100, 20],
        [285, 20],
        [150, 44],
      ] as const)
        a.crack(-4, 4, deg, length, {w: 2})
  })
  // The marks and cracks have painted over the inner half of the outline, so it is drawn once
  // more.
  a.line(glass, {w: 2.8})
}

const dial = (a: Art, isMad: boolean) => {
  a.shape(plump('37,8 63,8 65,18.4 35,18.4', [5, 5, 2, 2], 0.3), PAPER, {line: 2.2})
  for (const x of [41, 46, 54, 59]) a.line(`${x},10.4 ${x},12.4`, blunt(1.3))
  // The needles share the pivot 50,17. A mad dial shows three at once, pointing left, up and
  // right.
  const needles = isMad ? ['50,17 39.6,13', '50,17 47,9.6', '50,17 61,12'] : ['50,17 60.4,12.4']
  for (const needle of needles) a.line(needle, {w: 1.9, colour: C.red[1], ends: [1, 0.6]})
}

const scale = (stage: Stage) => (a: Art) => {
  const body: Colour = ['#D9D3CA', '#B9B0A4']
  a.shape(plump('13,9 87,9 97,42 95,51 5,51 3,42', [8, 8, 5, 5, 5, 5], 0.8), body, {
    line: 3,
    shade: [0, 8],
  })
  if (stage < 3) {
    // Stages 0 to 2 double as the number of cracks. The cast is needed because TypeScript doesn't
    // narrow the type on `stage < 3`.
    a.at({x: 50, y: 22}, () => plate(a, stage as 0 | 1 | 2))
    return dial(a, stage > 0)
  }
  a.shape(plump('17,13 83,13 91,38 9,38', 6, 0), DARK, {line: 2.4})
  a.at({x: 44, y: 17, turn: -15}, () => plate(a, 2))
  // Five coils from the bottom up, so the higher ones lie over the lower. They are 5.4 apart and
  // each climbs 5.2: the first ends at 29.8, where the next begins at 29.6, and it looks like one
  // spring.
  for (const y of [35, 29.6, 24.2, 18.8, 13.4])
    a.shape(
      tube(curve(`70,${y} 78,${y + 2.4} 86,${y - 1} 79,${y - 4.6} 71,${y - 5.2}`), 3, 3),
      CHROME,
      {line: 1.5},
    )
}

// Small furniture

const bench = (a: Art) => {
  const wood: Colour = ['#D49A64', '#B37848']
  // The right leg ends at 63 and the left at 65.4. The paper drawn below fills that difference.
  for (const x of [20, 165])
    a.shape(
      plump(
        `${x},14 ${x + 11},14 ${x + 10},${x > 99 ? 63 : 65.4} ${x + 1},${x > 99 ? 63 : 65.4}`,
        3,
        0.3,
      ),
      wood,
      {
        line: 3,
        shade: [3, 0],
      },
    )
  // folded paper under the shorter leg
  a.shape(plump('162,61.4 180,61.4 180,65.6 162,65.6', 1, 0), PAPER, {line: 1.9})
  a.shape(tube(curve('28,36 98,37 170,36'), 6, 6), wood[1], {line: 2.4})
  a.shape(box(4, 4, 188, 14, 5, 0.8), wood, {line: 3.3, shade: [4, 5]})
  a.line('44,10 66,9 84,10.4', {w: 1.8}).line('132,11.4 158,10.4', {w: 1.8})
  a.tone('11,8.6 18,7.4', PAPER, blunt(2))
}

const reeds = (a: Art) => {
  for (const reed of ['24,78 16,40 9,6', '25,78 26,40 27,4', '27,78 34,52 37.4,34'])
    a.shape(tube(curve(reed), 3.2), '#C98B55', {line: 1.7})
  // one reed has snapped
  a.shape(tube(curve('37.4,34 43.6,38 45,48'), 3.2), '#C98B55', {line: 1.7})
  const bottle = plump('5,65 45,65 45,114 5,114', [13, 13, 11, 11], 1)
  a.shape(box(17, 55, 16, 13, 2, 0), '#FCE3C0', {line: 2.5})
  a.shape(bottle, '#FCE3C0', {line: 3.1})
  a.within(() => {
    // The bottle is painted over the reeds, so their lower parts are drawn again in a paler
    // colour, as if seen through the glass. The liquid then covers them from y 84 down.
    a.tone('22,62 20,110', '#E3B98A', blunt(2.6)).tone('28,62 31,110', '#E3B98A', blunt(2.6))
    a.tone('-4,84! 26,83 56,84! 56,120! -4,120! z', '#F6C38A')
    a.tone('38,60! 56,60! 56,120! 30,120! 39,108 z', '#E0A25F')
    a.line('4,84 24,83.4 46,84', {w: 1.7, ends: [1, 1]})
  })
  a.line(bottle, {w: 3.1})
  a.shape(box(13, 90, 22, 14, 2, 0.2), PAPER, {line: 2}).line('17,97 31,96.6', blunt(1.9))
  a.tone('10.6,80 11.4,73 15,70', PAPER, {w: 2.6})
}

const PINK: Colour = ['#FF9EB8', '#EC7798']

/** Drawn around 0,0. */
const soap = (a: Art) => {
  a.shape(box(-17, -7.4, 34, 14.8, 7, 0.8), PINK, {line: 2.6, shade: [2, 4]})
  a.tone('-11,-2.6 -5,-4', PAPER, blunt(1.9))
  // a hair (nobody ever owns up to it)
  a.line('0,2.4 3,-2.4 7,-1.4 6,2 3,0.4 8,-4', {w: 1.1, ends: [1, 0.8]})
}

const soapDish = (a: Art) => {
  // The soap goes first: it reaches down to about y 33, and the front of the dish, from 32, hides
  // its lower edge.
  a.at({x: 31, y: 25.4}, () => soap(a))
  a.shape([oval(49, 29, 6, 5.4), oval(55, 31, 4, 3.6), oval(43, 31, 4, 3.4)], C.white, {line: 2.1})
  a.shape(oval(53.6, 20, 2.6), C.white, {line: 1.6})
  a.shape(plump('4.6,32 61.4,32 54,47.4 12,47.4', [3, 3, 7, 7], 0.8), CERAMIC, {
    line: 2.9,
    shade: [4, 4],
  })
  a.tone('13,37 16,41', PAPER, blunt(2))
}

const CORAL: Colour = ['#FF7F8F', '#E8606F']

const washbowl = (a: Art) => {
  a.shape(plump('9,13 65,13 58,57 16,57', [2, 2, 9, 9], 1), CORAL, {line: 3.2, shade: [5, 5]})
  a.shape(box(4, 4.4, 66, 12.6, 5, 0.6), CORAL, {line: 3.1, shade: [0, 4]})
  a.tone('16,24 19,42', '#FFB3BE', {w: 3.6}).tone('10,9.4 20,8.6', '#FFB3BE', blunt(2.2))
  // the duck's face, which is on everything it owns
  a.shape([oval(38, 38, 6.4, 6), '32,44 36,41 46,42 48,46 44,49.4 34,49.4 z'], C.yellow, {line: 2})
  a.shape('43.4,38 48.4,37 46,40.6 z', C.orange, {line: 1.5}).black(oval(40, 37, 1.1))
}

/** The washbowl, split open, with its sides flat on the floor. */
const splayedBowl = (a: Art) => {
  const rim = (line: string) =>
    a.shape(tube(curve(line), 7.6, 7.6), CORAL, {line: 2.7, shade: [0, 2.4]})
  a.shape('14,31! 60,31! 66,56! 8,56! z', ['#C94757', '#A93444'], {line: 2.7})
  rim('13,28.6 37,27 61,28.6')
  // One side is described and then mirrored: with x at 74 a point at -5 lands on 79, so the axis
  // is at 37, the middle of the bowl.
  for (const flip of [false, true])
    a.at(flip ? {x: 74, flip} : {}, () => {
      a.shape('-5,43! 11,38! 25,57! 8,57.4! z', CORAL, {line: 2.8, shade: flip ? 0 : [3, 3]})
      rim('-9.6,46 0,40.6 11.6,36.4')
    })
  a.shape('19.4,44! 54.6,44! 51,57.6! 23,57.6! z', CORAL, {line: 3, shade: [4, 3]})
  rim('18,41.6 37,43 56,41.6')
  a.tone('27,49 28.4,53', '#FFB3BE', blunt(2.2))
}

/** Exactly round, as it rolls. */
const paperRoll = (a: Art) => {
  a.shape(oval(0, 0, 10), C.white, {line: 2.4})
  a.line(oval(0, 0, 7), {w: 1.1, colour: '#CFC0AC'})
  a.shape(oval(0, 0, 3.9), C.wood, {line: 2}).black(oval(0, 0, 1.9))
}

const geyser = (a: Art) => {
  // Drawn after the column of water, to hide its flat top at y 18.
  const foam = [oval(11, 17, 8, 7), oval(21, 11.4, 9.6, 8.6), oval(31.6, 17, 7.6, 7)]
  a.shape('13,18! 29,18! 27.4,50 30,80 34,100 21,105 8,100 12,80 14.6,50 z', WATER, {
    line: 2.8,
    shade: [4, 0],
  })
  a.tone('18,32 18.6,60 17,84', PAPER, {w: 3}).tone('24,50 24.4,70', PAPER, blunt(1.8))
  a.shape(foam, C.white, {line: 2.8, shade: [0, 4]})
  a.shape(oval(5, 33, 2.6, 3.6), WATER, {line: 1.9}).shape(oval(37, 38, 2.4, 3.2), WATER, {
    line: 1.8,
  })
}

const stub = (a: Art) =>
  a.at({x: 0.6, y: -0.6, scale: 0.94}, () => {
    // The bent pipe comes first and the flange covers its end. The ovals share the tilt of -20
    // degrees, which keeps them parallel.
    a.shape(tube(curve('-7.4,8 -6,0 1,-3.6'), 6.4, 6.4), BRASS, {line: 2.2, shade: [1.4, 0]})
    a.shape(oval(3, -3.4, 6.4, 8, -20), CHROME, {line: 2.3, shade: [1.4, 2]})
    a.shape(oval(4, -3.6, 3.2, 4.4, -20), BRASS, {line: 1.8}).black(oval(4.4, -3.6, 1.6, 2.5, -20))
  })

const bowlPiece = (a: Art) => {
  a.shape('-23,-13! 22,-17! 18,-6! 23,1! 13,8! 10,18! -2,16 -14,10 -21,0 z', CERAMIC, {
    line: 3,
    shade: [4, 5],
  })
  a.shape('-23.6,-14! 22,-18.6! 20,-11.4! 8,-8! -22,-7! z', CERAMIC, {line: 2.7, shade: [0, 3]})
  a.tone('-14,0 -8,7', PAPER, blunt(2.4)).crack(4, -7, 70, 14, {w: 1.9})
}

const footPiece = (a: Art) => {
  a.shape('-23,-8! -14,-12! -8,-7! 0,-13! 7,-8! 6,6 8.6,19.6! -27,19.6! -21,6 z', CERAMIC, {
    line: 2.9,
    shade: [4, 4],
  })
  a.crack(-8, -7, 95, 16, {w: 1.9})
}

const smallPiece = (a: Art) => {
  a.shape('-8,-3! 3,-13! 13,-9! 25,-2! 20,9! 23,17! 6,20! 1,11! z', CERAMIC, {
    line: 2.8,
    shade: [4, 4],
  })
  a.tone('0,-2 6,-7', PAPER, blunt(2)).crack(13, -9, 90, 14, {w: 1.8})
}

const washerTop = (a: Art) => {
  a.shape(plump('-38,-13 38,-13 47,8 46,13 -46,13 -47,8', [4, 4, 3, 3, 3, 3], 0.3), C.white, {
    line: 2.9,
    shade: [0, 6],
  })
  a.line('-45,7.4 0,7.8 45,7', {w: 2}).line('-8,-4 4,1 18,-3', {w: 2})
  a.tone('-34,-3 -29,-9', PAPER, blunt(2.2))
}

/** The pictures of all stages of a thing, in the coordinates of the first one. */
const stages = <S extends number>(
  id: string,
  draw: (stage: S) => (a: Art) => void,
  ...numbers: S[]
) =>
  Object.fromEntries(
    numbers.map(stage => {
      // Stage 0 has no number in its name: `b-sofa` gives room/b-sofa.png, and stage 4 gives
      // room/b-sofa-4.png.
      const key = stage ? `${id}-${stage}` : id
      return [`room/${key}.png`, picture(key, draw(stage), {from: id})]
    }),
  )

/**
 * The keys are the paths of the pictures. The stages listed must fit the type the drawing accepts,
 * which is why the tub goes from 0 to 4 and the washer can leave out 1.
 */
export const pictures: Record<string, () => Art> = {
  ...stages('b-sofa', tub, 0, 4, 5, 6, 7),
  'room/b-stool.png': picture('b-stool', duck, {off: 1.2}),
  ...stages('b-stand', vanity, 0, 1, 2, 3, 4),
  'room/b-tv.png': picture('b-tv', basin),
  ...stages('b-toilet', toilet, 0, 1, 2, 3, 4),
  ...stages('b-washer', washer, 0, 2, 3, 4, 5),
  'room/b-washer-hl.png': picture('b-washer-hl', washerLight, {off: 0}),
  'room/b-washer-clothes.png': picture(
    'b-washer-clothes',
    a => a.at({x: 23.5, y: 23.5}, () => clothes(a)),
    {off: 0.8},
  ),
  ...stages('b-scale', scale, 0, 1, 2, 3),
  'room/b-plant-splay.png': picture('b-plant-splay', splayedBowl, {from: 'b-plant'}),
  'room/b-soap.png': picture('b-soap', soap, {off: 1}),
  'room/b-roll.png': picture('b-roll', paperRoll, {off: 0}),
  'room/b-geyser.png': picture('b-geyser', geyser, {off: 1.2}),
  'room/b-toilet-lid.png': picture('b-toilet-lid', a =>
    a.at({x: -36.4, y: -15.4}, () => toiletLid(a)),
  ),
  'room/b-toilet-stub.png': picture('b-toilet-stub', stub, {off: 1}),
  'room/b-toilet-p1.png': picture('b-toilet-p1', bowlPiece),
  'room/b-toilet-p2.png': picture('b-toilet-p2', footPiece),
  'room/b-toilet-p3.png': picture('b-toilet-p3', smallPiece),
  'room/b-washer-top.png': picture('b-washer-top', washerTop),
  'room/b-washer-door.png': picture('b-washer-door', a => washerDoor(a, false), {off: 0.8}),
  'room/b-sock.png': picture('b-sock', sock, {off: 1}),
  'room/b-shirt.png': picture('b-shirt', shirt, {off: 1.2}),
  'room/b-scale-top.png': picture('b-scale-top', a => plate(a, 2)),
  'room/b-table.png': picture('b-table', bench),
  'room/b-vase.png': picture('b-vase', reeds, {off: 1.2}),
  'room/b-bowl.png': picture('b-bowl', soapDish, {off: 1.2}),
  'room/b-plant.png': picture('b-plant', washbowl),
}
