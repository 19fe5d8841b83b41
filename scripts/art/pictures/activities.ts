// The activities' icons, and those of the three directions.
import {type Art, box, C, curve, oval, PAPER, plump, tube} from '../kit/index.ts'
import {icon} from './icon.ts'

const knife = (a: Art) =>
  a.at({turn: -34}, () => {
    a.shape(tube(curve('14,-8 30,-9 44,-6'), 12, 14), C.red, {line: 3.4, shade: [0, 4]})
    for (const x of [27, 37]) a.black(oval(x, -8.4, 1.7))
    a.shape(plump('-32,-17 19,-18 20,14 -32,18', [6, 3, 4, 11], 1.6), C.steel, {line: 3.8})
    a.within(() => a.tone('-36,9 0,11 22,8 22,22 -36,22 z', PAPER))
    a.line('-30,9 0,10.5 18,8', {w: 2.2, ends: [0.5, 0.5]})
    a.black(oval(11, -10, 2.8, 2.6))
    // one slice of cucumber that would not let go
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

const hammer = (a: Art) =>
  a.at({turn: -30}, () => {
    a.shape(tube(curve('0,4 1,24 -1,46'), 10, 12), C.wood, {line: 3.4, shade: [3, 0]})
    a.line('-1,38 1,38', {w: 2})
    a.shape(plump('-22,-24 22,-24 22,4 -22,4', 7, 2), C.red, {line: 3.8, shade: [0, 7]})
    for (const x of [-26.5, 26.5])
      a.shape(box(x - 5.5, -28, 11, 36, 5, 1), C.yellow, {line: 3.4, shade: [0, 7]})
    a.tone('-14,-17 4,-17', PAPER, {w: 3.6, ends: [0.7, 0.6]})
  })

const woodfish = (a: Art) => {
  const body = '12,34 20,22 32,16 44,16 56,24 60,37 56,50 44,58 28,59 15,53 10,44 z'
  const tail = '18,46 11,37 1,34 -1,28 5,26 8,25 7,17 10,12 15,15 18,23 27,32 z'
  a.shape([curve(body), curve(tail)], C.brown, {line: 3.7, shade: [4, 5]})
  a.within(() => {
    a.black(tube(curve('61,45 52,46 40,44'), 5, 3.6), oval(39, 44, 4, 3.8))
  })
  a.line('25,33 22,38 24,43', {w: 2.6}).line('32,26 29,31 31,36', {w: 2.6})
  a.shape(oval(46, 32, 7.4, 7), PAPER, {line: 2.6})
  a.within(() => a.shape('38,31! 46,30 54,29! 54,24! 38,24! z', C.brown, {line: 2.6}))
  a.black(oval(48, 34, 2, 2.4)).line(oval(46, 32, 7.4, 7), {w: 2.6})
  a.shape(tube(curve('37,6 50,1 62,-3'), 5, 4.4), C.wood, {line: 2.8})
  a.shape(oval(33, 7, 8, 7.6), C.red, {line: 3.2, shade: [2, 3]})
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
  // what it was about can still be made out
  a.tone('23,28 27,25 30,29 34,25 38,28', C.red[0], {w: 2.8, ends: [1, 0.8]})
  a.tone('22,38 26,35 29,39 33,35', C.red[0], {w: 2.8, ends: [1, 0.8]})
}

const tv = (a: Art) => {
  a.line('27,14 17,-4', {w: 3.2, ends: [1, 1]}).black(oval(16, -5.5, 3))
  a.line('33,14 42,3! 53,7', {w: 3.2, ends: [1, 1]}).black(oval(54, 7.4, 2.8))
  for (const x of [14, 47]) a.shape(box(x - 4, 50, 8, 9, 3, 0), C.wood, {line: 2.8})
  a.shape(plump('0,13 61,12 59,53 2,54', 10, 2.4), C.teal, {line: 3.8, shade: [4, 5]})
  a.shape(plump('7,20 42,19.5 42,46 8,47', 8, 1.6), C.yellow, {line: 3})
  a.within(() => {
    a.tone('18,14 29,14 30,52 18,52 z', C.pink[0]).tone('30,14 46,14 46,52 30,52 z', C.violet[0])
  })
  a.shape(oval(51, 25, 4, 3.8), PAPER, {line: 2.4}).line('51,25 53,23', {w: 1.8})
  a.line('48,36 54,36', {w: 2.2, ends: [1, 1]}).line('48,41 54,41', {w: 2.2, ends: [1, 1]})
}

const magnifier = (a: Art) => {
  a.shape(tube(curve('38,39 58,60'), 10, 12), C.wood, {line: 3.4, shade: [2, 3]})
  a.shape(oval(24, 24, 24, 23.5), C.violet, {line: 3.6, shade: [3, 4]})
  a.shape(oval(24, 24, 17.5, 17), C.sky, {line: 2.8})
  a.within(() => {
    // somebody is looking, without much hope
    a.shape('9,26 16,18 25,16 34,19 40,27 33,33 24,35 15,32 z', PAPER, {line: 2.8})
    a.black(oval(25, 26, 5.2, 5.6))
    a.shape('4,24! 24,22.5 44,24! 44,4! 4,4! z', C.sky, {line: 2.8})
  })
  a.line(oval(24, 24, 17.5, 17), {w: 2.8}).tone('13,17 17,12 23,10', PAPER, {w: 3})
}

const basket = (a: Art) => {
  a.shape([oval(14, 17, 11, 9), oval(29, 12, 13, 11), oval(45, 18, 10, 8)], C.sky, {line: 3.4})
  a.line('22,11 28,8 33,11', {w: 2.2})
  a.shape(plump('3,24 59,24 53,60 9,60', [4, 4, 11, 11], 2), C.yellow, {line: 3.7, shade: [5, 5]})
  for (const [x, y] of [
    [14, 42],
    [14, 51],
    [26, 51],
  ])
    a.line(`${x - 3.5},${y} ${x! + 3.5},${y! + 0.5}`, {w: 2.6, ends: [0.9, 0.8]})
  a.shape(box(-1, 20, 64, 10, 4.6, 0.8), C.wood, {line: 3.4, shade: [0, 3]})
  // the other one is never found
  a.shape('31,15! 45,15! 45,36 52,42 51,50 42,51 34,44 31,36 z', C.red, {line: 3.3, shade: [3, 0]})
  a.line('32,22 44,22', {w: 2.6, ends: [1, 1]})
}

const squish = (a: Art) => {
  a.shape(
    '31,22 15,21 9,12 -1,15 -8,27 -9,42 0,53 16,57 46,57 62,53 71,42 70,27 63,15 53,12 47,21 z',
    C.rose,
    {line: 3.8, shade: [5, 5]},
  )
  a.tone(oval(0, 42, 5, 3.4), C.pink[0]).tone(oval(59, 42, 5, 3.4), C.pink[0])
  a.line('8,28 17,32.5! 8,37', {w: 3.4, ends: [1, 1]}).line('54,28 45,32.5! 54,37', {
    w: 3.4,
    ends: [1, 1],
  })
  a.line('26,43 31,41 36,43', {w: 3.2, ends: [1, 1]})
  a.shape(box(19, -17, 25, 16, 4, 0.5), C.sky, {line: 3.3, shade: [4, 0]})
  a.shape(plump('14,-5 49,-5 47,23 16,23', [9, 9, 10, 10], 2), C.skin, {line: 3.6, shade: [4, 4]})
  for (const x of [23.5, 31.5, 39.5]) a.line(`${x},22 ${x},12`, {w: 2.6, ends: [1, 0.6]})
}

const tear = (a: Art) => {
  a.shape('2,14! 33,11! 28,19! 36,25! 28,32! 35,39! 29,47! 32,53! 4,54! z', C.orange, {
    line: 3.7,
    shade: [0, 5],
  })
  a.line('9,25 21,24', {w: 3, ends: [0.9, 0.8]}).line('9,35 22,34.5', {w: 3, ends: [0.9, 0.8]})
  a.line('10,45 17,44.5', {w: 3, ends: [0.9, 0.8]})
  a.at({x: 44, y: 30, turn: 20}, () => {
    a.shape(
      '-6,-23! 18,-22! 20,10! 10,21! -8,20! -4,13! -12,6! -4,-1! -12,-8! -3,-15! z',
      C.orange,
      {
        line: 3.7,
        shade: [4, 0],
      },
    )
    a.shape('20,10! 8,8 10,21! z', PAPER, {line: 3})
    a.line('1,-10 12,-11', {w: 3, ends: [0.9, 0.8]}).line('0,0 11,-1', {w: 3, ends: [0.9, 0.8]})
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
  a.line('30,44 31,58', {w: 2.8, ends: [1, 1]})
  a.shape('30,40! 23,48! 37,48! z', C.red, {line: 2.8})
  a.shape('30,42 15,34 7,20 10,5 22,-5 38,-5 50,5 52,20 44,34 z', C.red, {line: 3.8, shade: [5, 6]})
  a.tone('16,17 18,8 26,3', PAPER, {w: 5, ends: [0.8, 0.5]})
  a.at({x: 31, y: 62, turn: -5}, () => {
    a.shape(box(-12, -5, 24, 12, 2.5, 0.4), C.brown, {line: 3, shade: [0, 4]})
    a.line('-1,-4 -1,6', {w: 2.6, ends: [1, 1]})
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
