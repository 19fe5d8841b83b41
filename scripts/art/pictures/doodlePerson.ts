// The cross woman with the bun, who does all moves of the workout.
import {type Art, C, curve, oval} from '../kit/index.ts'

export const JUMPER = ['#FFE9A8', '#F7D372'] as const
export const SKIN = C.white
export const LEGGINGS = C.lilac
export const SHEEN = '#6B5645'

type Look = {
  /** How far the brows fall towards the nose; below 0 they rise. */
  brows?: number
  /** Drawn instead of the usual dots. */
  eyes?: (a: Art) => void
  mouth: (a: Art) => void
}

/** Everybody has the same few features. Their distance and tilt do the acting. */
export const face = (a: Art, scale: number, {brows = 0, eyes, mouth}: Look) => {
  if (eyes) eyes(a)
  else a.black(oval(-16, 0, 4.3, 5), oval(16, 0, 4.3, 5))
  for (const side of [-1, 1])
    a.line(`${side * 25},${-12 - brows} ${side * 16},-13 ${side * 7},${-12 + brows}`, {
      w: 4.4 * scale,
      ends: [0.8, 0.9],
      shake: 0.1,
    })
  mouth(a)
}

/** Shut eyes: a line each, which hangs down, or arches up if `sag` is below 0. */
export const shut =
  (w: number, sag = 4) =>
  (a: Art) => {
    for (const side of [-1, 1])
      a.line(
        `${side * 23},${-sag * 0.5} ${side * 20},${sag * 0.5} ${side * 15.5},${sag * 0.8} ${side * 11},${sag * 0.5} ${side * 8},${-sag * 0.5}`,
        {
          w,
          ends: [0.8, 0.7],
        },
      )
  }

export const mouth =
  (line: string, w = 4.2) =>
  (a: Art) =>
    a.line(line, {w, ends: [0.8, 0.6], shake: 0.1})

const FRINGE = '-52,4 -54,-28 -34,-48 0,-54 34,-48 54,-28 52,4! 42,-18 20,-28 -10,-24 -38,-16 z'

export const bun = (a: Art, scale = 1) => {
  a.black(oval(9, -64, 17, 15))
  a.line('-4,-74 -10,-80', {w: 3 * scale}).line('22,-74 29,-77', {w: 3 * scale})
  a.line('1,-68 6,-73', {w: 3 * scale, colour: SHEEN})
}

export const fringe = (a: Art, scale = 1) => {
  const hair = curve(FRINGE)
  a.black(hair).line(hair, {w: 3 * scale})
  a.line('-36,-32 -26,-39 -14,-42', {w: 3.4 * scale, colour: SHEEN})
}

/** A head 100 wide around 0,0, with a bun that has given up. */
export const head = (a: Art, look: Look) => {
  bun(a)
  a.shape(oval(0, 0, 50, 47), SKIN, {line: 4, shade: [6, 5]})
  fringe(a)
  a.at({x: -2, y: 6}, () => face(a, 1, look))
}
