// The icons of the comfort modes.
import {type Art, box, C, curve, oval, PAPER, plump, tube} from '../kit/index.ts'
import {blunt, icon} from './icon.ts'

const disco = (a: Art) => {
  a.line('30,-8 30,4', blunt(3.2))
  a.shape(box(24, -1, 12, 8, 2.5, 0.4), C.yellow, {line: 2.8})
  a.shape(oval(30, 31, 27, 26.5), C.lilac, {line: 3.8})
  a.within(() => {
    a.tone('30,13 44,15 47,27 31,26 z', C.pink[0]).tone('12,27 30,26 30,40 13,40 z', C.yellow[0])
    a.tone('47,27 60,24 60,40 48,40 z', C.sky[0]).tone('31,40 47,40 43,52 31,54 z', C.violet[0])
    a.tone('0,40 13,40 18,52 8,54 z', C.pink[0]).tone('14,14 30,13 30,4 20,4 z', PAPER)
    const tile = {w: 2.4, ends: [1, 1] as [number, number]}
    a.line('4,14 30,12 56,14', tile).line('2,27 30,25.5 58,27', tile)
    a.line('2,40 30,40.5 58,40', tile).line('6,52 30,53.5 54,52', tile)
    a.line('30,4 12,18 12,44 30,58', tile).line('30,4 31,31 30,58', tile)
    a.line('30,4 48,18 48,44 30,58', tile)
  })
  a.line(oval(30, 31, 27, 26.5), {w: 3.8})
}

const fan = (a: Art) =>
  a.at({turn: 24}, () => {
    a.shape(tube(curve('0,20 0,42'), 7), C.wood, {line: 3})
    a.shape('-5,41! 4,41! 6,54! -7,54! z', C.yellow, {line: 2.8}).line('0,46 0,53', {w: 1.8})
    a.shape(oval(0, 0, 29, 26), C.red, {line: 3.7, shade: [3, 3]})
    a.shape(oval(0, 0, 22.5, 19.5), C.rose, {line: 2.6})
    // a fly, flat on the fan
    a.at({x: 0, y: 1, turn: -14}, () => {
      for (const flip of [false, true])
        a.at({flip}, () => {
          a.line('2,5 7,9', blunt(2)).line('2,-6 5,-10', blunt(2))
          a.shape('1,-2! 10,-9 15,-5 12,1 z', PAPER, {line: 2.4})
        })
      a.black(oval(0, 2, 4, 7), oval(0, -6, 3.8, 3.2))
    })
  })

const shades = (a: Art) => {
  // a tear under the sunglasses
  a.shape('13,31! 20,44 19,53 12,57 5,53 6,43 z', C.sky, {line: 3.2, shade: [2, 3]})
  a.at({turn: -6}, () => {
    a.line('-5,12 -9,5', blunt(4)).line('69,12 73,5', blunt(4))
    for (const x of [11, 53])
      a.at({x}, () => {
        a.shape('-17,10! 0,8 17,10! 16,21 10,31 0,34 -10,31 -16,21 z', C.violet, {
          line: 3.8,
          shade: [0, 9],
        })
        a.tone('-9,18 -7,15 0,14.5', PAPER, {w: 3.8, ends: [0.8, 0.6]})
      })
    a.line('-6,10 32,11 70,10', blunt(5.4))
  })
}

const battery = (a: Art) =>
  a.at({turn: 9}, () => {
    a.line('-17,2 -25,12 -26,23', blunt(3)).line('18,2 26,11 27,21', blunt(3))
    a.line('-8,26 -8,36 -14,37', blunt(3)).line('8,26 9,36 15,36', blunt(3))
    a.shape(box(-7.5, -37, 15, 10, 2.6), C.steel, {line: 2.8, shade: [2, 0]})
    a.shape(plump('-17,-30 17,-30 19,29 -19,29', 7.5, 1.6), C.white, {line: 3.4, shade: [4, 3]})
    a.within(() => a.shape('-20,17! -10,15 3,18 20,15.5! 20,30! -20,30! z', C.red, {line: 2.6}))
    a.line(plump('-17,-30 17,-30 19,29 -19,29', 7.5, 1.6), {w: 3.4})
    a.line('-12,-11 -8,-8 -3,-10', blunt(2.8))
    a.line('4,-10 8,-8 13,-11', blunt(2.8))
    a.shape('-3,2! 2,1 7,1! 8,7 4,10 -1,8 z', C.pink, {line: 2.2})
    a.line('-7,2 0,1 10,1', {w: 2.8, ends: [0.9, 0.6]})
  })

const chicken = (a: Art) => {
  a.line('24,60 23,72 15,73', {w: 3.2, ends: [1, 0.8]}).line('40,60 42,72 50,72', {
    w: 3.2,
    ends: [1, 0.8],
  })
  a.shape([oval(24, 3, 6, 7, -20), oval(34, 0, 6.5, 8), oval(43, 5, 5, 6, 30)], C.red, {line: 3})
  a.shape('14,40 2,34 -8,22 -10,34 0,46 14,54 z', C.white, {line: 3.2})
  a.shape('52,38 64,30 72,16 76,30 66,46 52,52 z', C.white, {line: 3.2})
  a.shape('12,26 20,10 33,6 46,10 54,26 56,42 50,58 33,64 16,58 10,42 z', C.white, {
    line: 3.8,
    shade: [6, 5],
  })
  // one eye is bigger than the other, and they look different ways: that is all the madness it needs
  a.shape(oval(22, 24, 9, 9.5), PAPER, {line: 2.3}).shape(oval(45, 22, 7, 7.5), PAPER, {line: 2.3})
  a.black(oval(25, 21, 2.8, 3), oval(43, 25, 2.8, 3))
  a.shape('23,38! 34,29 45,37! 43,54 34,58 25,54 z', C.orange, {line: 2.8})
  a.black('29,40! 34,36 40,40! 38,50 34,53 30,50 z')
}

const moon = (a: Art) =>
  a.at({turn: -8}, () => {
    a.shape(
      '47,3! 30,-2 12,3 0,17 -3,34 5,51 20,61 37,62 52,55 61,41! 48,45 35,41 27,29 31,13 z',
      C.yellow,
      {line: 3.8, shade: [4, 5]},
    )
    // a sleep mask
    a.shape('-6,20 5,17 17,18 28,17 32,24 30,34 22,37 15,33 7,38 -3,37 -8,30 z', C.violet, {
      line: 3.4,
      shade: [0, 4],
    })
    a.line('-1,27 4,30 9,27', {w: 3, colour: PAPER, ends: [1, 1]})
    a.line('16,26 21,29 25,26', {w: 3, colour: PAPER, ends: [1, 1]})
    a.line('12,47 17,50 23,48', {w: 3, ends: [0.9, 0.6]})
  })

export const pictures = {
  'ink/ink-disco.png': () => icon(disco),
  'ink/ink-fan.png': () => icon(fan),
  'ink/ink-shades.png': () => icon(shades),
  // also a quiz picture, 104 units wide
  'ink/ink-battery.png': () => icon(battery, 312 / 64),
  'ink/ink-chicken.png': () => icon(chicken),
  'ink/ink-moon.png': () => icon(moon),
}
