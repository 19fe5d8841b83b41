// The activities' icons, and those of the three directions.
import {type Art, box, C, curve, oval, PAPER, plump, tube} from '../kit/index.ts'
import {blunt, icon} from './icon.ts'

const knife = (a: Art) =>
  a.at({turn: -34}, () => {
    a.shape(tube(curve('14,-8 30,-9 44,-6'), 12, 14), C.red, {line: 3.4, shade: [0, 4]})
    for (const x of [27, 37]) a.black(oval(x, -8.4, 1.7))
    a.shape(plump('-32,-17 19,-18 20,14 -32,18', [6, 3, 4, 11], 1.6), C.steel, {line: 3.8})
    a.within(() => a.tone('-36,9 0,11 22,8 22,22 -36,22 z', PAPER))
    a.line('-30,9 0,10.5 18,8', {w: 2.2, ends: [0.5, 0.5]})
    a.black(oval(11, -10, 2.8, 2.6))
    // a slice of cucumber that won't let go of the blade
    a.shape(oval(-13, -4, 9.4, 9), C.green, {line: 2.8})
    a.tone(oval(-13.4, -4.4, 6, 5.6), '#E4F5C8')
    a.black(oval(-16, -5, 1.1), oval(-11.5, -6, 1.1), oval(-13, -1.5, 1.1))
  })

const bubbles = (a: Art) => {
  a.shape(oval(25, 27, 23, 22.5), C.sky, {line: 3.6, shade: [4, 5]})
  a.tone('10,25 13,16 21,10', PAPER, {w: 4, ends: [0.8, 0.5]})
  for (const turn of [0, 90, 180, 270])
    a.at({x: 27, y: 30, turn: turn + 14}, () =>
      a.tone('3,10 3.4,3.4 10,3', C.red[0], {w: 4.2, ends: [0.8, 0.8]}),
    )
  a.shape(oval(51, 44, 11.5, 11), C.lilac, {line: 3.2, shade: [3, 3]})
  a.tone('44,43 46,38 50,36', PAPER, {w: 2.6})
  a.shape(oval(54, 12, 6.5, 6.3), C.sky, {line: 2.8})
}

export const hammer = (a: Art) =>
  a.at({turn: -30}, () => {
    a.shape(tube(curve('0,4 1,24 -1,46'), 10, 12), C.wood, {line: 3.4, shade: [3, 0]})
    a.line('-1,38 1,38', {w: 2})
    a.shape(plump('-22,-24 22,-24 22,4 -22,4', 7, 2), C.red, {line: 3.8, shade: [0, 7]})
    for (const x of [-26.5, 26.5])
      a.shape(box(x - 5.5, -28, 11, 36, 5, 1), C.yellow, {line: 3.4, shade: [0, 7]})
    a.tone('-14,-17 4,-17', PAPER, {w: 3.6, ends: [0.7, 0.6]})
  })

const woodfish = (a: Art) => {
  const body = '8,42 13,28 26,18 42,16 57,23 65,37 62,52 49,62 29,63 14,57 z'
  const tail = '16,52 9,45 -1,43 -5,36 1,31 6,30 4,21 8,15 14,19 18,29 26,36 z'
  a.shape([curve(body), curve(tail)], C.brown, {line: 3.7, shade: [4, 5]})
  a.within(() => a.black(tube(curve('70,51 56,52 43,51'), 4.4, 3.2), oval(42, 51, 3.8)))
  // a heavy lid, and an eye on the mallet
  a.shape(oval(48, 35, 8.6, 8), PAPER, {line: 2.4})
  a.within(() => a.shape('36,35! 48,34 60,33! 60,22! 36,22! z', C.brown, {line: 2.6}))
  a.black(oval(49, 38, 2.8, 3)).line(oval(48, 35, 8.6, 8), {w: 2.4})
  a.shape(tube(curve('32,5 48,0 66,-6'), 8, 7), C.wood, {line: 2.8})
  a.shape(oval(28, 6, 9.4, 9), C.red, {line: 3.4, shade: [2, 3]})
}

const paper = (a: Art) => {
  a.shape(
    '3,33! 6,19 15,14! 20,4 31,5! 42,2 49,11! 59,16 58,28! 62,39 54,47! 49,58 37,56! 27,62 18,54! 6,50 z',
    C.white,
    {line: 3.7, shade: [7, 8]},
  )
  const crease = {w: 2.8, ends: [1, 0.3] as [number, number]}
  a.line('15,14 24,20! 36,15! 31,5', crease).line('36,15 44,22! 58,28', crease)
  a.line('3,33 13,37! 18,54', crease).line('24,20 20,28', crease)
  a.line('54,47 44,43! 37,56', crease).line('44,43 46,34', crease)
  // the writing, which can still be made out
  a.tone('23,28 27,25 30,29 34,25 38,28', C.red[0], {w: 2.8, ends: [1, 0.8]})
  a.tone('22,38 26,35 29,39 33,35', C.red[0], {w: 2.8, ends: [1, 0.8]})
}

const tv = (a: Art) => {
  a.line('27,14 17,-4', blunt(3.2)).black(oval(16, -5.5, 3))
  a.line('33,14 42,3! 53,7', blunt(3.2)).black(oval(54, 7.4, 2.8))
  for (const x of [14, 47]) a.shape(box(x - 4, 50, 8, 9, 3, 0), C.wood, {line: 2.8})
  a.shape(plump('0,13 61,12 59,53 2,54', 10, 2.4), C.teal, {line: 3.8, shade: [4, 5]})
  a.shape(plump('7,20 42,19.5 42,46 8,47', 8, 1.6), C.yellow, {line: 3})
  a.within(() => {
    a.tone('18,14 29,14 30,52 18,52 z', C.pink[0]).tone('30,14 46,14 46,52 30,52 z', C.violet[0])
  })
  a.shape(oval(51, 25, 4, 3.8), PAPER, {line: 2.4}).line('51,25 53,23', {w: 1.8})
  a.line('48,36 54,36', blunt(2.2)).line('48,41 54,41', blunt(2.2))
}

const magnifier = (a: Art) => {
  a.shape(tube(curve('38,39 58,60'), 10, 12), C.wood, {line: 3.4, shade: [2, 3]})
  a.shape(oval(24, 24, 24, 23.5), C.violet, {line: 3.6, shade: [3, 4]})
  a.shape(oval(24, 24, 17.5, 17), C.sky, {line: 2.8})
  a.within(() => {
    // an eye that looks without much hope
    a.shape('9,26 16,18 25,16 34,19 40,27 33,33 24,35 15,32 z', PAPER, {line: 2.8})
    a.black(oval(25, 26, 5.2, 5.6))
    a.shape('4,24! 24,22.5 44,24! 44,4! 4,4! z', C.sky, {line: 2.8})
  })
  a.line(oval(24, 24, 17.5, 17), {w: 2.8}).tone('13,17 17,12 23,10', PAPER, {w: 3})
}

const basket = (a: Art) => {
  a.shape('4,26 4,12 14,5 23,6 33,-1 46,1 54,10 59,26 z', C.lilac, {line: 3.5, shade: [4, 0]})
  a.line('11,17 16,12 23,13', {w: 2.6, ends: [0.9, 0.5]})
  a.shape(plump('3,24 59,24 53,60 9,60', [4, 4, 11, 11], 2), C.yellow, {line: 3.7, shade: [5, 5]})
  a.line('10,41 17,41.5', blunt(2.8)).line('12,51 19,51.5', blunt(2.8))
  a.line('24,51 30,51.5', blunt(2.8))
  a.shape(box(-1, 20, 64, 10, 4.6, 0.8), C.wood, {line: 3.4, shade: [0, 3]})
  // a single sock (the other one is never found)
  a.shape('30,13! 45,13! 45,35 53,41 52,50 42,51 33,44 30,35 z', C.red, {line: 3.3, shade: [3, 0]})
  a.line('31,20.5 44,20.5', blunt(2.6))
}

const squish = (a: Art) => {
  a.shape(
    '31,22 15,21 9,12 -1,15 -8,27 -9,42 0,53 16,57 46,57 62,53 71,42 70,27 63,15 53,12 47,21 z',
    C.rose,
    {line: 3.8, shade: [5, 5]},
  )
  a.tone(oval(0, 42, 5, 3.4), C.pink[0]).tone(oval(59, 42, 5, 3.4), C.pink[0])
  a.line('8,28 17,32.5! 8,37', blunt(3.4)).line('54,28 45,32.5! 54,37', blunt(3.4))
  a.line('26,43 31,41 36,43', blunt(3.2))
  a.shape(box(19, -17, 25, 16, 4, 0.5), C.sky, {line: 3.3, shade: [4, 0]})
  a.shape(plump('14,-5 49,-5 47,23 16,23', [9, 9, 10, 10], 2), C.skin, {line: 3.6, shade: [4, 4]})
  for (const x of [23.5, 31.5, 39.5]) a.line(`${x},22 ${x},12`, {w: 2.6, ends: [1, 0.6]})
}

const tear = (a: Art) => {
  a.shape('1,10! 32,7! 26,16! 34,23! 26,31! 33,39! 26,47! 30,56! 3,57! z', C.orange, {
    line: 3.8,
    shade: [0, 6],
  })
  a.line('8,23 19,22', blunt(3.2)).line('8,34 18,33.5', blunt(3.2))
  a.line('9,45 15,44.5', blunt(3.2))
  a.at({x: 46, y: 29, turn: 20}, () => {
    a.shape('-3,-27! 20,-26! 21,9! 7,24! -7,23! -2,15! -10,7! -2,-1! -10,-9! -2,-17! z', C.orange, {
      line: 3.8,
      shade: [4, 0],
    })
    // the corner that folds over, and shows the white back
    a.shape('21,9! 6,6 7,24! z', C.white, {line: 3.2})
    a.line('5,-14 14,-14', blunt(3.2)).line('5,-4 14,-4', blunt(3.2))
  })
}

const lollipop = (a: Art) =>
  a.at({turn: 16}, () => {
    a.shape(tube(curve('0,16 1,52'), 7), C.white, {line: 3.2})
    a.shape(oval(0, 0, 26, 25), C.pink, {line: 3.8})
    const swirl = '0,1 5,-3 6,5 -2,10 -11,4 -9,-8 3,-14 16,-7 17,8 4,20 -15,18 -23,2 -18,-18'
    a.within(() => a.tone(swirl, PAPER, {w: 5.4, ends: [0.5, 1]}))
  })

const balloon = (a: Art) => {
  a.line('30,44 30,56', blunt(3))
  a.shape('30,38! 23,46! 37,46! z', C.red, {line: 2.8})
  a.shape('30,41 14,33 5,19 8,3 21,-8 39,-8 52,3 55,19 46,33 z', C.red, {line: 3.8, shade: [5, 6]})
  a.tone('14,16 16,6 24,0', PAPER, {w: 5, ends: [0.8, 0.5]})
  // the brick that holds the balloon down
  a.at({x: 31, y: 58, turn: -5}, () => {
    a.shape(box(-17, -6, 34, 15, 3, 0.5), C.brown, {line: 3.3, shade: [0, 5]})
    a.line('-5,-5 -5,1', blunt(2.4)).line('6,2 6,8', blunt(2.4))
    a.line('-16,1.5 16,1.5', blunt(2.4))
  })
}

export const pictures = {
  'ink/ink-knife.png': () => icon(knife),
  'ink/ink-bubbles.png': () => icon(bubbles),
  'ink/ink-hammer.png': () => icon(hammer),
  'ink/ink-woodfish.png': () => icon(woodfish),
  'ink/ink-paper.png': () => icon(paper),
  'ink/ink-tv.png': () => icon(tv),
  // also the picture on the look-around card, 92 units wide
  'ink/ink-magnifier.png': () => icon(magnifier, 276 / 64),
  'ink/ink-basket.png': () => icon(basket),
  'ink/ink-squish.png': () => icon(squish),
  'ink/ink-tear.png': () => icon(tear),
  'ink/ink-lollipop.png': () => icon(lollipop),
  'ink/ink-balloon.png': () => icon(balloon),
}
