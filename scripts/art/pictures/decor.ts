// Holiday decorations for the home screen. They hang, peek or float, so they have finer lines than icons.
import {Art, box, C, type Colour, curve, oval, PAPER, plump, tube} from '../kit/index.ts'
import {blunt} from './icon.ts'

const decor = (w: number, h: number, draw: (a: Art) => void) => {
  const a = new Art(w, h, {off: 1})
  draw(a)
  return a
}

const bat = () =>
  decor(48, 30, a => {
    for (const flip of [false, true])
      a.at({x: flip ? 48 : 0, flip}, () => {
        a.shape(
          '21,12 15,8 9,2.4! 4.4,7 1.8,14 2,22.6! 6.6,18.6 10.4,22.8! 14,19.4 18.4,24! 23,20 z',
          C.violet,
          {
            line: 2.2,
            shade: [0, 3],
          },
        )
        a.line('9.4,4 9.6,13 10.4,20', {w: 1.4, ends: [1, 0.5]})
      })
    a.shape(
      '16.4,17 16.6,10 17.4,3! 21.6,7 26.4,7 30.6,3! 31.4,10 31.6,17 28.6,24.6 24,27 19.4,24.6 z',
      C.violet,
      {
        line: 2.4,
        shade: [2, 3],
      },
    )
    a.shape(oval(21, 14.4, 2.7, 3), PAPER, {line: 0}).shape(oval(27.4, 14.4, 2.7, 3), PAPER, {
      line: 0,
    })
    a.black(oval(21.6, 15, 1.3, 1.6), oval(26.8, 15, 1.3, 1.6))
    // the mouth, with the one tooth it is proud of
    a.line('20.6,20 24,21 27.6,19.8', blunt(1.5))
    a.shape('24.4,20.8! 26.8,20.3! 25.9,23.6! z', PAPER, {line: 0.9})
  })

const candy = (w: number, h: number, colour: Colour, stripe: string) =>
  decor(w, h, a =>
    a.at({scale: w / 34}, () => {
      for (const flip of [false, true])
        a.at({x: flip ? 34 : 0, flip}, () =>
          a.shape('11,8.5! 3,2.4! 1.6,5.4 4,8 1.6,11 3.4,14.6! z', colour, {line: 1.9}),
        )
      a.shape(oval(17, 8.5, 8.6, 6.7), colour, {line: 2.2, shade: [2, 2]})
      a.within(() => {
        a.tone('14,0 11,8 14,17', stripe, blunt(2.2)).tone('21,0 18,8 21,17', stripe, blunt(2.2))
      })
      a.tone('11,7 12.6,4.8', PAPER, blunt(1.7))
    }),
  )

const ghost = () =>
  decor(64, 40, a => {
    a.shape('10,44 11,22 18,8 32,2.4 46,8 53,22 54,44 z', C.white, {line: 2.9, shade: [4, 0]})
    a.black(oval(26, 18, 2, 2.7), oval(38, 18, 2, 2.7), oval(32, 25, 2.2, 2.8))
    a.tone(oval(20, 23.5, 3.4, 2.2), C.rose[0]).tone(oval(44, 23.5, 3.4, 2.2), C.rose[0])
    for (const x of [9.4, 54.6])
      a.shape(
        `${x - 6},44 ${x - 6},35 ${x - 3},30.6 ${x},29.6 ${x + 3},30.6 ${x + 6},35 ${x + 6},44 z`,
        C.white,
        {
          line: 2.7,
        },
      ).line(`${x},34.6 ${x},38.6`, blunt(1.8))
  })

/** The cord of the fairy lights, which hangs from its ends and two nails. */
const lightsCord = () =>
  decor(338, 14, a => {
    const sag = (x: number) => 2 + 9 * Math.sin(Math.PI * ((x * 3) % 1))
    const pts = Array.from({length: 340}, (_, i) => [
      i - 1,
      sag(Math.min(0.9999, Math.max(0, (i - 1) / 338))),
    ])
    a.line({pts: pts as [number, number][], closed: false}, {w: 2, ends: [1, 1], colour: '#3C5A3F'})
  })

const bulb = (colour: Colour) => () =>
  decor(16, 24, a => {
    a.shape('8,7.4 12.6,12 13.4,17 11,21 8,22.2 5,21 2.6,17 3.4,12 z', colour, {
      line: 2,
      shade: [2, 2],
    })
    a.tone('5.6,16.4 6.2,13', PAPER, blunt(1.7))
    a.shape(box(4.7, 0.4, 6.6, 8, 1.2, 0), C.night, {line: 1.7, shade: [1.4, 0]})
  })

const snow = () =>
  decor(17, 17, a => {
    // each stroke is drawn twice: the wide, darker one is a rim that shows on cream
    for (const [w, colour] of [
      [3.3, '#6F9CC2'],
      [1.5, '#F2FAFF'],
    ] as const)
      for (const turn of [0, 60, 120, 180, 240, 300])
        a.at({x: 7.6, y: 7.6, turn}, () => {
          a.tone('0,0 0,-6', colour, blunt(w)).tone('-1.9,-5.6 0,-3.9 1.9,-5.6', colour, blunt(w))
        })
  })

const balloon = (colour: Colour) => () =>
  decor(32, 67, a => {
    a.line('16,40 13,47 18,54 15,61 16,67', {w: 1.7, ends: [1, 1]})
    a.shape('16,35! 20.4,41! 11.6,41! z', colour, {line: 2})
    a.shape('16,2 25,5.4 29.4,15 27.6,26 21,34 16,36.6 11,34 4.4,26 2.6,15 7,5.4 z', colour, {
      line: 2.5,
      shade: [3, 4],
    })
    a.tone('7.4,17 8.6,11 12,7.6', PAPER, {w: 3, ends: [0.8, 0.5]})
  })

const streamer = (colour: Colour) => () =>
  decor(40, 28, a => {
    a.shape(
      tube(
        curve(
          '4.6,15 7,22.6 12.4,23.2 14.4,16 16,9.6 21.4,9.6 23.4,15.4 26,19.6 30.4,17.4 31.4,10.6 35.4,5',
        ),
        5.2,
        4.2,
      ),
      colour,
      {line: 2.2, shade: [0, 2]},
    )
    a.tone('16.4,11.4 19,10.4', PAPER, blunt(1.4)).tone('8,20.4 9.6,21.8', PAPER, blunt(1.4))
  })

const lanternCord = () =>
  decor(286, 10, a =>
    a.line('-1,2 47.7,7 143,7.2 238.3,7 287,2', {w: 1.9, ends: [1, 1], colour: '#8E2A20'}),
  )

const lantern = () =>
  decor(28, 42, a => {
    a.line('14,0 14,6', blunt(1.8))
    a.shape('11.6,29 16.4,29 17.6,40.4! 14.8,38.6 12.8,40.8! 10.6,38.8! z', C.yellow, {line: 1.7})
    a.shape(plump('2.6,9 25.4,8.4 25.8,26 2.4,26.6', 7.6, 1.4), C.red, {line: 2.4, shade: [2.4, 2]})
    a.line('10,8.6 7.6,17 10,26', {w: 1.5}).line('18,8.6 20.4,17 18,26', {w: 1.5})
    a.tone('5.4,17 5.6,14 7,12', PAPER, blunt(1.7))
    a.shape(box(8.4, 4.6, 11.2, 4.6, 1.4, 0), C.yellow, {line: 2})
    a.shape(box(8.4, 25.4, 11.2, 4.4, 1.4, 0), C.yellow, {line: 2})
  })

const coin = () =>
  decor(24, 24, a => {
    a.shape(oval(12, 12, 10.4, 10.2), ['#FFCF4D', '#E79F25'], {line: 2.5, shade: [2.4, 2.8]})
    a.line(oval(12, 12, 7.5), {w: 1.2, colour: '#B26E12'})
    a.shape(plump('9.2,9.4 14.8,9 15,14.8 9,15', 0.8, 0), PAPER, {line: 2})
    a.tone('5,10.4 6.4,7', PAPER, blunt(1.6))
  })

const heart = (colour: Colour) => () =>
  decor(30, 28, a => {
    a.shape(
      '15,26 6,18.6 1.8,11 3.4,4.4 9,2 13,4.2 15.2,8! 18,3.8 22.6,2 27,5 28.2,11.4 23.6,19 z',
      colour,
      {
        line: 2.5,
        shade: [3, 3.4],
      },
    )
    a.tone('5.8,11.4 6.4,7.8 9,6', PAPER, {w: 2.4, ends: [0.9, 0.6]})
  })

/** A foil balloon: fat sausages bent into a digit. */
const digit = (bends: string[], colour: Colour) => () =>
  decor(32, 61, a => {
    a.line('16,43 14,49 18,54 16,60', {w: 1.7, ends: [1, 0.8]})
    a.shape('16,40! 19.6,45.6! 12.6,45.6! z', colour, {line: 1.9})
    a.shape(
      bends.map(bend => tube(curve(bend), 9.4)),
      colour,
      {line: 2.4, shade: [1.8, 2.4]},
    )
  })

const magpie = () =>
  decor(46, 33, a => {
    a.shape('17,19 9,19 1.4,24.4! 3.4,26.6 1.6,29.6! 11,27.4 21,24 z', C.night, {line: 2.1})
    a.shape('13,20 20,14 30,11.4 36,9 41,10.6 42.4,15 38,20 31,25 21,26 z', C.white, {
      line: 2.4,
      shade: [0, 2.6],
    })
    a.shape('41.4,11.8! 45.4,14.4! 41.4,16! z', C.orange, {line: 1.7})
    a.shape('29,13 33,8.6 38.4,8.2 42.2,11.4 41.8,15.4 37,17.6 31.4,18 z', C.night, {line: 2.1})
    a.shape('29,17 23,14 15,5.4 12,1.8! 21,2.6 29,6.4 33,13 z', C.blue, {
      line: 2.3,
      shade: [0, 2.6],
    })
    a.line('17,5.6 23,11.4', {w: 1.5}).line('22,5 27,11', {w: 1.5})
    a.shape(oval(37.8, 12, 1.7), PAPER, {line: 0}).black(oval(38.1, 12.1, 0.95))
  })

const STAR = '11,1.8 13.6,7.4 20,8.2 15.6,12.8 16.8,19.4 11,16.4 5.2,19.4 6.4,12.8 2,8.2 8.4,7.4 z'

const star = (colour: Colour, line?: string) => () =>
  decor(22, 22, a => {
    a.shape(STAR, colour, {line: 2.4, shade: [2, 2], colour: line})
    a.tone('7.4,10.6 9.4,8.6', PAPER, blunt(1.6))
  })

const rabbit = () =>
  decor(64, 46, a => {
    for (const [x, turn] of [
      [24, -9],
      [41, 13],
    ] as const)
      a.at({x, y: 22, turn}, () => {
        a.shape('-5.4,2 -6.2,-9 -3.6,-17.6 0,-19.6 3.6,-17.6 6.2,-9 5.4,2 z', C.white, {line: 2.7})
        a.tone('0,-13.6 0,-3', C.rose[0], blunt(3.6))
      })
    // the head, in front of the ears
    a.shape('12,50 12,31 19,21 32,17.4 45,21 52,31 52,50 z', C.white, {line: 2.9, shade: [4, 0]})
    a.black(oval(25.4, 29.6, 1.9, 2.5), oval(38.6, 29.6, 1.9, 2.5))
    a.tone(oval(19.8, 34.4, 3.4, 2.2), C.rose[0]).tone(oval(44.2, 34.4, 3.4, 2.2), C.rose[0])
    a.shape('30,32.8 34,32.8 32,35 z', C.pink, {line: 1.4})
    a.line('32,35 32,37 29,38.6', blunt(1.5)).line('32,37 35,38.6', blunt(1.5))
    for (const x of [9.6, 54.4])
      a.shape(
        `${x - 6},50 ${x - 6},41 ${x - 3},36.8 ${x},36 ${x + 3},36.8 ${x + 6},41 ${x + 6},50 z`,
        C.white,
        {
          line: 2.7,
        },
      ).line(`${x},41 ${x},45`, blunt(1.8))
  })

const mooncake = () =>
  decor(32, 32, a => {
    const petals = Array.from({length: 12}, (_, i) => {
      const angle = (i / 12) * 2 * Math.PI
      return oval(16 + 11 * Math.cos(angle), 16 + 11 * Math.sin(angle), 3.9)
    })
    const cake: Colour = ['#E9A24C', '#C67A2C']
    a.shape([oval(16, 16, 11.4), ...petals], cake, {line: 2.5, shade: [2.4, 3]})
    a.line(oval(16, 16, 8.6), {w: 1.5, colour: '#9A5418'})
    for (const turn of [0, 90, 180, 270])
      a.at({x: 16, y: 16, turn: turn + 45}, () =>
        a.line('0,-1.4 -2.8,-4.6 0,-7 2.8,-4.6 0,-1.4', {w: 1.5, colour: '#9A5418'}),
      )
    a.tone('6,13 7.6,9', PAPER, blunt(1.8))
  })

const FOIL: Colour = C.pink

const deco = (name: string) => `holiday/deco/${name}.png`

export const pictures = {
  [deco('bat')]: bat,
  [deco('candy-pink')]: () => candy(34, 17, C.pink, '#FFD3DE'),
  [deco('candy-yellow')]: () => candy(30, 15, C.yellow, '#FF9D2E'),
  [deco('ghost-peek')]: ghost,
  [deco('lights-cord')]: lightsCord,
  [deco('bulb-red')]: bulb(C.red),
  [deco('bulb-yellow')]: bulb(C.yellow),
  [deco('bulb-green')]: bulb(C.green),
  [deco('bulb-blue')]: bulb(C.blue),
  [deco('snow')]: snow,
  [deco('balloon-yellow')]: balloon(C.yellow),
  [deco('balloon-pink')]: balloon(C.pink),
  [deco('streamer-pink')]: streamer(C.pink),
  [deco('streamer-blue')]: streamer(C.blue),
  [deco('lantern-cord')]: lanternCord,
  [deco('lantern')]: lantern,
  [deco('coin')]: coin,
  [deco('heart-pink')]: heart(C.pink),
  [deco('heart-red')]: heart(C.red),
  [deco('digit-5')]: digit(
    ['25,7.4 9,7.4', '8.4,7.4 8,20', '8,20 18,18.4 24.6,25 22,34.6 13,37 7,33.6'],
    FOIL,
  ),
  [deco('digit-2')]: digit(['7.4,13 12,7 20,7.4 24.4,14 21,22 8,36.6', '8,36.6 25,36.6'], FOIL),
  [deco('digit-0')]: digit(
    ['16,6.8 9,11 7.2,22 9.4,33 16,37.4', '16,6.8 23,11 24.8,22 22.6,33 16,37.4'],
    FOIL,
  ),
  [deco('magpie')]: magpie,
  [deco('star-yellow')]: star(C.yellow),
  [deco('star-pale')]: star(['#F4F6FF', '#CBD6EE'], '#56648C'),
  [deco('rabbit-peek')]: rabbit,
  [deco('mooncake')]: mooncake,
}
