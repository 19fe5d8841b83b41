// Comic bursts for a word: two stars, one loud and one pale, and a few sparks. The app puts the word in the calm
// middle.
import {Art, C, type Colour, type Path, type Pt, random} from '../kit/index.ts'

const W = 156
const H = 142

type Star = {
  points: number
  /** Half the star's width and height, measured at the tips and between them. */
  tips: Pt
  dents: Pt
  /** How much the tips differ, from 0 to 1. */
  wild: number
  /** How far the tips lean to the right, in degrees. */
  lean?: number
  seed: number
}

function star({points, tips, dents, wild, lean = 0, seed}: Star): Path {
  const rnd = random(seed)
  const pts: Pt[] = []
  const at = (angle: number, [rx, ry]: Pt, far: number): Pt => [
    W / 2 + rx * far * Math.cos(angle),
    H / 2 + ry * far * Math.sin(angle),
  ]
  for (let i = 0; i < points; i++) {
    const step = (2 * Math.PI) / points
    const angle = (i + 0.12 * wild * (rnd() - 0.5)) * step - Math.PI / 2
    const tilt = (lean * Math.PI) / 180
    pts.push(at(angle + tilt, tips, 1 - wild * 0.32 * rnd()))
    pts.push(at(angle + step / 2, dents, 1 - wild * 0.08 * rnd()))
  }
  return {pts, closed: true}
}

/** Round puffs of cloud, which some bursts have instead of tips. */
function puffs(count: number, [rx, ry]: Pt, size: number, seed: number): Path[] {
  const rnd = random(seed)
  return Array.from({length: count}, (_, i) => {
    const angle = (i / count) * 2 * Math.PI - 1.3
    const r = size * (0.85 + 0.35 * rnd())
    const [x, y] = [W / 2 + rx * Math.cos(angle), H / 2 + ry * Math.sin(angle)]
    const pts = Array.from({length: 30}, (_, k): Pt => {
      const turn = (k / 30) * 2 * Math.PI
      return [x + r * Math.cos(turn), y + r * 0.92 * Math.sin(turn)]
    })
    return {pts, closed: true}
  })
}

/** Short strokes and dots that fly off. */
function sparks(a: Art, count: number, seed: number, colour: string) {
  const rnd = random(seed)
  for (let i = 0; i < count; i++) {
    const angle = ((i + 0.5 + 0.4 * (rnd() - 0.5)) / count) * 2 * Math.PI
    const [cos, sin] = [Math.cos(angle), Math.sin(angle)]
    const from = 0.9 + 0.02 * rnd()
    const to = from + 0.07 + 0.05 * rnd()
    const place = (far: number) => `${W / 2 + 74 * far * cos},${H / 2 + 67 * far * sin}`
    if (i % 3 === 1) a.tone(`${place(from)} ${place(to - 0.02)}`, colour, {w: 5, ends: [1, 0.7]})
    else a.line(`${place(from)} ${place(to)}`, {w: 3, ends: [0.9, 0.3]})
  }
}

type Burst = {loud: Colour; pale: string; spark: string}

const draw = (
  px: number,
  {loud, pale, spark}: Burst,
  shapes: {back: Path | Path[]; front: Path | Path[]; sparks: number; seed: number},
) => {
  const a = new Art(W, H, {px, off: 2})
  sparks(a, shapes.sparks, shapes.seed, spark)
  a.shape(shapes.back, loud, {line: 3.4, shade: [3, 4]})
  a.shape(shapes.front, pale, {line: 2.6})
  return a
}

const FORMS = [
  // Round, with even tips
  {
    back: star({points: 13, tips: [66, 60], dents: [52, 46], wild: 0.25, seed: 3}),
    front: star({points: 13, tips: [55, 46], dents: [47, 38], wild: 0.25, seed: 3}),
    sparks: 9,
    seed: 5,
  },
  // Tall and uneven, leaning to the left
  {
    back: star({points: 11, tips: [69, 66], dents: [51, 42], wild: 0.85, lean: -9, seed: 21}),
    front: star({points: 11, tips: [55, 47], dents: [46, 36], wild: 0.6, lean: -6, seed: 21}),
    sparks: 7,
    seed: 8,
  },
  // A wide cloud with a few tips
  {
    back: [
      star({points: 7, tips: [70, 64], dents: [44, 40], wild: 0.3, lean: 5, seed: 9}),
      ...puffs(9, [41, 33], 17, 4),
    ],
    front: [
      ...puffs(9, [35, 26], 13.5, 4),
      star({points: 12, tips: [42, 33], dents: [41, 32], wild: 0, seed: 1}),
    ],
    sparks: 8,
    seed: 13,
  },
  // Short and thick, leaning to the right
  {
    back: star({points: 16, tips: [67, 58], dents: [54, 45], wild: 0.4, lean: 7, seed: 31}),
    front: star({points: 16, tips: [55, 45], dents: [48, 38], wild: 0.35, lean: 5, seed: 31}),
    sparks: 10,
    seed: 17,
  },
]

const SOFT: Burst[] = [
  {loud: C.yellow, pale: '#FFFCF4', spark: C.pink[0]},
  {loud: C.pink, pale: '#FFF4DD', spark: C.yellow[0]},
  {loud: C.sky, pale: '#FFFCF4', spark: C.orange[0]},
  {loud: C.orange, pale: '#FFF4DD', spark: C.violet[0]},
]
const WARM: Burst[] = [
  {loud: C.yellow, pale: '#FFF7E0', spark: C.red[0]},
  {loud: C.orange, pale: '#FFF1CF', spark: C.red[0]},
  {loud: C.rose, pale: '#FFF7E8', spark: C.orange[0]},
  {loud: C.red, pale: '#FFF1CF', spark: C.yellow[0]},
]

export const pictures = Object.fromEntries(
  FORMS.flatMap((form, i) => [
    [`squish/boom-${i}.png`, () => draw(3, SOFT[i]!, form)],
    // These are shown at up to twice the size, for long words.
    [`tear/boom-${i}.png`, () => draw(6, WARM[i]!, form)],
  ]),
)
