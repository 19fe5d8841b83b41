// The emoji in the app's texts, drawn in our own hand: the code calls them signs. They are as small as letters, so each
// has one silhouette and one detail. `npm run fonts -- signs` puts them into the font; a test names missing ones.
import type {Canvas} from '@napi-rs/canvas'
import {type Art, box, C, curve, fitted, oval, PAPER, plump, tube} from './kit/index.ts'
import {blunt} from './pictures/icon.ts'

/** Pixels per unit: many, as the font's outlines are traced from them. */
const FINE = 12
const SIZE = 48
const LINE = 4.2

const drawn = (draw: (a: Art) => void) => () =>
  fitted(SIZE, SIZE, draw, 3, {off: 1.2, px: FINE}).print()

const head = (a: Art, colour: (typeof C)[keyof typeof C]) => {
  a.shape(oval(24, 24, 23, 22), colour, {line: LINE, shade: [4, 5]})
  a.tone('6.5,19 9,13 14.5,8.5', PAPER, {w: 3.6, ends: [0.8, 0.5]})
}

/** A highlight on something black. */
const glint = (a: Art, x: number, y: number, r: number) => a.shape(oval(x, y, r), PAPER, {line: 0})

const angry = (a: Art) => {
  head(a, C.red)
  a.line('10,15.5 20.5,21', blunt(4.4)).line('38,15.5 27.5,21', blunt(4.4))
  a.black(oval(16.5, 25.5, 3.4, 3.8), oval(31.5, 25.5, 3.4, 3.8))
  a.line('15.5,37.5 20,34 28,34 32.5,37.5', blunt(4))
}

const hurt = (a: Art) => {
  head(a, C.yellow)
  a.line('8.5,15 16.5,10.5', blunt(3.4)).line('39.5,15 31.5,10.5', blunt(3.4))
  a.black(oval(15, 24.5, 6.4, 7), oval(33, 24.5, 6.4, 7))
  glint(a, 13, 21.6, 2.6)
  glint(a, 31, 21.6, 2.6)
  a.line('20,38.5 24,36 28,38.5', blunt(3.6))
  // a tear (it is only the pollen)
  a.shape('40,29! 45,37 43.5,42.5 36.5,42.5 35,37 z', C.sky, {line: 3})
}

const fine = (a: Art) => {
  head(a, C.yellow)
  a.line('11.5,15 20.5,15', blunt(3.6)).line('27.5,15 36.5,15', blunt(3.6))
  a.black(oval(16.5, 22.5, 3.3, 3.7), oval(31.5, 22.5, 3.3, 3.7))
  a.line('13.5,33 19,36 29,36 34.5,33', blunt(4))
}

const silent = (a: Art) => {
  head(a, C.yellow)
  a.line('11,14 19,11.5', blunt(3.4)).line('29,11.5 37,14', blunt(3.4))
  a.black(oval(16, 20.5, 3.3, 3.7), oval(32, 20.5, 3.3, 3.7))
  a.line('10.5,33 32,33', blunt(4))
  for (const x of [14, 20.5, 27]) a.line(`${x},29.5 ${x},36.5`, blunt(3))
  a.shape(box(31, 29, 9, 11, 3, 0.5), C.steel, {line: 3})
}

const gremlin = (a: Art) => {
  a.shape('4,17! 1,-4! 19,5! z', C.red, {line: LINE})
  a.shape('44,17! 47,-4! 29,5! z', C.red, {line: LINE})
  head(a, C.violet)
  a.line('10,15.5 20,20.5', blunt(4.2)).line('38,15.5 28,20.5', blunt(4.2))
  a.black(oval(16.5, 25, 3.3, 3.7), oval(31.5, 25, 3.3, 3.7))
  a.line('14,33 21,37 29,36.5 35.5,30.5', blunt(4))
}

const fire = (a: Art) => {
  a.shape(
    '26,-6! 30,6 41,16 45,30 40,43 27,49 13,47.5 3.5,39 2,27 6,18 8,8! 13,13 16,18! 23,8 z',
    C.red,
    {line: LINE, shade: [4, 5]},
  )
  a.tone('25,17! 29,24 36,30 36,39 29,45 18,45 11,39 11.5,31 19,25 z', C.yellow[0])
  a.line('13.5,27.5 20.5,31', blunt(3.6)).line('34,27.5 27,31', blunt(3.6))
  a.black(oval(18, 35.5, 3, 3.3), oval(29.5, 35.5, 3, 3.3))
  a.line('21.5,42 26,42', blunt(3))
}

const spiral = (a: Art) => {
  const turns = Array.from({length: 15}, (_, i) => {
    const angle = 0.2 + (i / 14) * 1.65 * 2 * Math.PI
    const r = 4 + (i / 14) * 24
    return `${(24 + r * Math.cos(angle)).toFixed(1)},${(24 + r * 0.95 * Math.sin(angle)).toFixed(1)}`
  })
  a.shape(tube(curve(turns.join(' ')), 6.5, 10), C.violet, {line: 3.4})
}

const receipt = (a: Art) =>
  a.at({turn: 7}, () => {
    a.shape('5,-2! 38,-2! 38,48! 32.5,43! 27,48! 21.5,43! 16,48! 10.5,43! 5,48! z', C.white, {
      line: LINE,
      shade: [4, 0],
    })
    a.line('12.5,8 30,8', blunt(3.6)).line('12.5,17 23,17', blunt(3.6))
    // the total
    a.line('12.5,31 16,26 19.5,31 23,26 26.5,31 30.5,26', {...blunt(4.4), colour: C.red[0]})
  })

const PENCIL = '0,0! -5.5,-9! -5.5,-34! 5.5,-34! 5.5,-9! z'

const note = (a: Art) => {
  a.shape('-2,12! 31,7! 36,44! 3,49! z', C.white, {line: LINE, shade: [3, 4]})
  a.line('7,37 11,30 14.5,36.5 18.5,29.5 21,34', blunt(3.6))
  a.at({x: 22.5, y: 31, turn: 40}, () => {
    a.shape(PENCIL, C.yellow, {line: 3.8})
    a.shape(box(-5.5, -38, 11, 9, 3, 0.5), C.red, {line: 3.6})
    a.black('0,1! -3,-5! 3,-5! z')
  })
}

const firecracker = (a: Art) => {
  a.line('27,12 31,4 39,5', blunt(4))
  a.at({x: 18, y: 27, turn: 38}, () => {
    const stick = box(-12, -18, 24, 37, 5, 0.8)
    a.shape(stick, C.red, {line: LINE, shade: [4, 0]})
    a.within(() => a.shape(box(-16, -6, 32, 12, 0, 0), C.yellow, {line: 3.2}))
    a.line(stick, {w: LINE})
  })
  a.shape('41,-9! 45,0! 55,0! 48,7! 51,17! 42,12! 33,17! 36,7! 29,0! 38,-1! z', C.yellow, {
    line: 3.2,
  })
}

const kettle = (a: Art) => {
  a.line('2,-1 5,3 2,6.5 5,10', blunt(3.6))
  a.line(curve('17,17 17,4 26,-2 36,3 36,17'), blunt(5))
  a.shape('13,34! 0,21! 6,15! 18,24! z', C.red, {line: 3.8})
  a.shape('16,17 26,14 37,17 43,32 45,46! 8,46! 10,32 z', C.red, {line: LINE, shade: [4, 4]})
  a.line('16,25.5 23.5,29', blunt(3.8)).line('37.5,25.5 30,29', blunt(3.8))
  a.black(oval(20.5, 33.5, 3, 3.3), oval(33, 33.5, 3, 3.3))
  a.line('23.5,41 30,41', blunt(3.2))
}

const volcano = (a: Art) => {
  a.shape([oval(17, 3, 9, 7.5), oval(29, -1, 11, 9), oval(36, 6, 7, 6)], C.white, {
    line: 3.8,
    shade: [2, 3],
  })
  const cone = curve('-4,47! 7,32 12,14! 36,14! 41,32 52,47! z')
  a.shape(cone, C.brown, {line: LINE, shade: [5, 0]})
  a.within(() =>
    a.shape('4,8! 44,8! 42,24 35,31 30,24 27,26 24,38 17,37 16,26 8,26 z', C.red, {line: 3.2}),
  )
  a.line(cone, {w: LINE})
}

const testTube = (a: Art) => {
  a.at({x: 21, y: 25, turn: 33}, () => {
    const glass = plump('-11,-20 11,-20 11,24 -11,24', [1, 1, 11, 11], 0.4)
    a.shape(glass, C.white, {line: LINE})
    a.within(() => {
      a.tone('-14,8! 14,-9! 14,30! -14,30! z', C.green[0])
      a.line('-14,8 14,-9', blunt(3))
    })
    a.line(glass, {w: LINE})
    a.shape(box(-15, -26, 30, 9, 3.6, 0.4), C.white, {line: 3.8})
  })
  a.shape(oval(44, 29, 5), C.green, {line: 3.2})
  a.shape(oval(38, 43, 3.8), C.green, {line: 3})
}

const speech = (a: Art) => {
  a.shape('24,-1 40,3 48,14 46,28 35,36 22,37! 8,47! 11,34! 2,27 0,14 8,4 z', C.sky, {
    line: LINE,
    shade: [4, 5],
  })
  a.black(oval(12.5, 18.5, 3.6), oval(24, 18.5, 3.6), oval(35.5, 18.5, 3.6))
}

const bricks = (a: Art) => {
  a.shape(box(-2, 24, 50, 20, 4, 0.8), C.brown, {line: LINE, shade: [4, 5]})
  a.at({x: 23, y: 13, turn: -11}, () =>
    a.shape(box(-18, -10, 36, 19, 4, 0.8), C.brown, {line: LINE, shade: [4, 5]}),
  )
}

const coffee = (a: Art) => {
  a.line('14,-3 17,1 14,5 17,9', blunt(3.6)).line('25,-3 28,1 25,5 28,9', blunt(3.6))
  a.shape(tube(curve('36,20 46,19 47,29 35,34'), 6.5), C.mint, {line: 3.6})
  a.shape('2,15! 39,15! 38,32 31,43 10,43 3,32 z', C.mint, {line: LINE, shade: [5, 4]})
  a.shape(oval(20.5, 16, 18.5, 4.8), C.brown, {line: 3.6})
}

const bubbleTea = (a: Art) => {
  a.shape(tube(curve('25,12 30,-9'), 8), C.pink, {line: 3.4})
  const cup = curve('3,10! 43,10! 38,48! 8,48! z')
  a.shape(cup, C.wood, {line: LINE, shade: [5, 0]})
  a.black(oval(15.5, 40, 3.6), oval(23, 32.5, 3.6), oval(30.5, 40, 3.6))
  a.shape(box(-1, 5, 48, 10, 4, 0.5), C.white, {line: 3.8})
}

const folder = (a: Art) => {
  a.at({x: 25, y: 12, turn: 6}, () =>
    a.shape(box(-16, -12, 34, 26, 1.5, 0.4), C.white, {line: 3.6}),
  )
  a.shape(plump('-1,5 14,5 18,12 49,12 48,45 0,45', [4, 4, 2, 5, 6, 6], 0.8), C.yellow, {
    line: LINE,
    shade: [4, 5],
  })
  a.line('11,23.5 19,23.5', blunt(3.6)).line('29,23.5 37,23.5', blunt(3.6))
  a.black(oval(16, 29, 3, 3.2), oval(34, 29, 3, 3.2))
}

const question = (a: Art) =>
  a.at({turn: 10}, () => {
    a.shape(tube(curve('10,12 14,2 25,-2 36,4 37,15 28,22 24,32'), 11, 10), C.violet, {
      line: LINE,
      shade: [2, 3],
    })
    a.shape(oval(22.5, 45, 6.6, 6.2), C.violet, {line: LINE})
  })

const door = (a: Art) => {
  a.shape(box(5, -2, 37, 51, 2, 0.4), C.white, {line: LINE})
  a.shape('11,4! 36,4! 36,49! 11,49! z', C.yellow, {line: 3.4})
  a.shape('36,4! 19,10! 19,56! 36,49! z', C.green, {line: 3.8, shade: [4, 0]})
  a.black(oval(23.5, 32, 2.6))
}

const megaphone = (a: Art) =>
  a.at({x: 22, y: 22, turn: -14}, () => {
    a.shape('-11,8! 0,8! 2,22 -7,24 z', C.night, {line: 3.6})
    a.shape('-20,-8! 0,-10! 20,-21! 24,0 20,21! 0,10! -20,9! -23,0 z', C.red, {
      line: LINE,
      shade: [0, 5],
    })
    a.shape(oval(20, 0, 7, 21.5), C.white, {line: 3.8})
    a.black(oval(21.5, 0, 2.8, 9))
  })

const cloud = (x: number, y: number) => [
  oval(x + 8, y + 19, 11, 9.5),
  oval(x + 20, y + 10, 13, 12),
  oval(x + 37, y + 17, 12, 11.5),
  box(x + 5, y + 14, 34, 14.5, 6),
]

const BOLT = '24,20! 34,20! 30,29! 37,29! 20,50! 23,36! 16,36! z'

const thunder = (a: Art) => {
  a.shape(cloud(0, 0), C.lilac, {line: LINE, shade: [4, 4]})
  a.line('8,35 5,42', blunt(3.8)).line('42,35 39,42', blunt(3.8))
  a.shape(BOLT, C.orange, {line: 3.6})
}

const rain = (a: Art) => {
  a.shape(cloud(0, 0), C.lilac, {line: LINE, shade: [4, 4]})
  for (const x of [11, 25, 39]) a.line(`${x},35 ${x - 4},45`, {...blunt(5), colour: C.blue[1]})
  a.black(oval(17, 16, 2.9, 3.2), oval(31, 16, 2.9, 3.2))
}

const overcast = (a: Art) => {
  a.shape(cloud(0, 0), C.night, {line: LINE, shade: [4, 4]})
  for (const x of [16, 32]) {
    a.shape(oval(x, 16, 5.6, 5.4), PAPER, {line: 0})
    a.black(oval(x, 18, 2.6, 2.8)).line(`${x - 6.5},13 ${x + 6.5},13`, blunt(3.4))
  }
}

const fog = (a: Art) => {
  a.shape(cloud(0, 0), C.white, {line: LINE, shade: [4, 0]})
  a.black(oval(17, 14, 2.9, 3.2), oval(31, 14, 2.9, 3.2))
  a.shape(box(-5, 24, 46, 10, 5, 0), C.lilac, {line: 3.8})
  a.shape(box(5, 37, 46, 10, 5, 0), C.lilac, {line: 3.8})
}

const bolt = (a: Art) =>
  a.shape('20,-3! 39,-3! 30,15! 43,15! 12,50! 18,27! 5,27! z', C.yellow, {
    line: LINE,
    shade: [3, 3],
  })

const drop = (a: Art) => {
  a.shape('23,-4! 27,7 37,18 42,31 36,43 23,48 10,43 4,31 9,18 19,7 z', C.sky, {
    line: LINE,
    shade: [4, 5],
  })
  a.line('13.5,27 20,26', blunt(3.4)).line('26,26 32.5,27', blunt(3.4))
  a.black(oval(17.5, 32, 2.9, 3.2), oval(29, 32, 2.9, 3.2))
}

const ice = (a: Art) => {
  a.shape('3,11! 28,3! 46,10! 45,38! 24,47! 4,38! z', C.sky, {line: LINE, shade: [0, 4]})
  a.within(() => a.tone('3,11! 28,3! 46,10! 24,18! z', PAPER))
  a.line('4,11.5 24,18 45,10.5', blunt(3.6)).line('24,18 24,46', blunt(3.6))
  a.line('10,23 10,30', {...blunt(3.4), colour: PAPER})
}

const magnifier = (a: Art) => {
  a.shape(tube(curve('30,30 45,45'), 9), C.wood, {line: LINE})
  a.shape(oval(19, 19, 20, 19.5), C.violet, {line: LINE})
  a.shape(oval(19, 19, 12.5, 12), PAPER, {line: 3.4})
  a.black(oval(21, 21, 5, 5.2))
  a.line('8,15 30,15', blunt(3.4))
}

const notebook = (a: Art) =>
  a.at({turn: -6}, () => {
    a.shape(box(6, 0, 38, 46, 4, 0.8), C.yellow, {line: LINE, shade: [4, 4]})
    for (const y of [9, 22, 35]) a.line(`1,${y} 12,${y}`, blunt(4))
    a.line('19,25 35,25', blunt(3.8)).line('19,34 29,34', blunt(3.8))
    a.line('18,15 22.5,11 26.5,15 31,11 35.5,15', {...blunt(4), colour: C.red[0]})
  })

const burst = (a: Art) => {
  a.shape(
    '0,46! 7,32! -3,25! 9,21! 5,6! 18,13! 25,-3! 30,12! 46,3! 41,18! 52,25! 41,30! 45,45! 31,38! 22,50! 17,38! z',
    C.orange,
    {line: LINE, shade: [3, 4]},
  )
  a.tone('14,31! 16,20! 24,18! 28,13! 31,20! 38,24! 31,29! 30,34! 22,36! z', C.yellow[0])
}

/** The signs by their emoji. */
export const SIGNS: Record<string, () => Canvas> = {
  '🔥': drawn(fire),
  '😡': drawn(angry),
  '🥺': drawn(hurt),
  '🙂': drawn(fine),
  '🧾': drawn(receipt),
  '📝': drawn(note),
  '🌀': drawn(spiral),
  '🧨': drawn(firecracker),
  '♨': drawn(kettle),
  '🌋': drawn(volcano),
  '🧪': drawn(testTube),
  '💬': drawn(speech),
  '🧱': drawn(bricks),
  '☕': drawn(coffee),
  '🧋': drawn(bubbleTea),
  '📁': drawn(folder),
  '❓': drawn(question),
  '🚪': drawn(door),
  '📣': drawn(megaphone),
  '⛈': drawn(thunder),
  '🌧': drawn(rain),
  '☁': drawn(overcast),
  '🌫': drawn(fog),
  '⚡': drawn(bolt),
  '💧': drawn(drop),
  '🧊': drawn(ice),
  '🤐': drawn(silent),
  '🔍': drawn(magnifier),
  '📒': drawn(notebook),
  '😈': drawn(gremlin),
  '💥': drawn(burst),
}
