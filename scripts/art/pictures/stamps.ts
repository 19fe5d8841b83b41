// The calendar's day stamps: one ink, pressed by hand. The app puts a face in the middle and the
// day's number at the upper left, so both places stay empty.
import type {Canvas} from '@napi-rs/canvas'
import type {Stamp} from '../../../src/ui/faces/DutyOfficer.ts'
import {Art, clouds, even, oval, type Path, type Pt, PX, plump} from '../kit/index.ts'

const SMALL = 64
const BIG = 168
/** The app counts on this share of the picture being ink. */
const BODY = 0.896

/** A rounded square of half-width r around (c, c). It reaches the corner where the number is. */
const squircle = (c: number, r: number): Path => {
  const pts = Array.from({length: 720}, (_, i): Pt => {
    const [x, y] = [Math.cos((i * Math.PI) / 360), Math.sin((i * Math.PI) / 360)]
    const d = r / (Math.abs(x) ** 3.6 + Math.abs(y) ** 3.6) ** (1 / 3.6)
    return [c + d * x, c + d * y]
  })
  return even({closed: true, pts}, r / 60)
}

/** The teeth of a rim. `cut` is how deep it is cut, 0 to 1, on the way from one tooth to the next. */
type Rim = {teeth: number; depth: number; cut: (t: number) => number}

const RIMS = {
  cloud: {teeth: 32, depth: 0.055, cut: t => 1 - Math.sin(t * Math.PI) ** 0.7},
  biscuit: {teeth: 18, depth: 0.085, cut: t => 1 - Math.sin(t * Math.PI) ** 0.6},
  postage: {teeth: 26, depth: 0.075, cut: t => Math.sqrt(Math.max(0, 1 - ((t - 0.5) / 0.3) ** 2))},
  pinked: {teeth: 40, depth: 0.07, cut: t => Math.abs(2 * t - 1)},
  wave: {teeth: 22, depth: 0.05, cut: t => 0.5 + 0.5 * Math.cos(t * 2 * Math.PI)},
  plain: {teeth: 7, depth: 0.012, cut: t => 0.5 + 0.5 * Math.cos(t * 2 * Math.PI)},
} satisfies Record<string, Rim>

const trimmed = ({pts}: Path, {teeth, depth, cut}: Rim, r: number): Path => ({
  closed: true,
  pts: pts.map(([x, y], i): Pt => {
    const a = pts[(i + pts.length - 1) % pts.length]
    const b = pts[(i + 1) % pts.length]
    const off =
      (cut(((i / pts.length) * teeth) % 1) * depth * r) / Math.hypot(b[0] - a[0], b[1] - a[1])
    return [x - (b[1] - a[1]) * off, y + (b[0] - a[0]) * off]
  }),
})

/** Makes it look pressed by hand: in some places the ink misses the paper. */
const pressed = (c: Canvas, seed: number): Canvas => {
  const context = c.getContext('2d')
  const image = context.getImageData(0, 0, c.width, c.height)
  const wide = clouds(seed, 26 * PX)
  const mid = clouds(seed + 1, 3 * PX)
  const fine = clouds(seed + 2, 0.7 * PX)
  for (let y = 0, i = 3; y < c.height; y++)
    for (let x = 0; x < c.width; x++, i += 4) {
      const u = x * 0.8 + y * 0.6
      const v = y * 0.8 - x * 0.6
      const dry = wide(x, y) * 0.55 + mid(u, v) * 0.25 + fine(v + 900, u) * 0.35
      const lost = Math.min(0.75, Math.max(0, (dry - 0.81) * 5))
      // In steps, so that the file keeps to few colours.
      image.data[i] *= 1 - Math.round(lost * 4) / 4
    }
  context.putImageData(image, 0, 0)
  return c
}

const dayStamp = (
  size: number,
  rim: keyof typeof RIMS,
  flat: string,
  shade: string,
  seed: number,
) => {
  const a = new Art(size, size, {off: 0})
  const c = size / 2
  const r = c * BODY
  const edge = trimmed(squircle(c, r), RIMS[rim], r)
  a.shape(edge, flat, {line: 0, glass: true})
  a.within(() => a.tone(edge, shade, {w: size / 64, shake: 0}))
  a.tone(squircle(c, r * 0.86), shade, {w: size / 60, shake: 0.2})
  return pressed(a.print(), seed)
}

const sunStamp = (size: number) => {
  const a = new Art(size, size, {off: 0})
  const plain = {line: 0, glass: true}
  a.at({x: size / 2, y: size / 2, scale: (size * BODY) / 200}, () => {
    for (let i = 0; i < 13; i++)
      a.at({turn: (i * 360) / 13 + 4}, () =>
        a.shape(plump('-5,-99 5,-99 17,-60 -17,-60', [5, 5, 0, 0], 1), '#FFC93F', plain),
      )
    a.shape(oval(0, 0, 79), '#FFC93F', plain)
    a.shape(oval(0, 0, 70), '#FFE07A', plain)
    a.tone(oval(0, 0, 70), '#F2AE28', {w: size / 60, shake: 0.2})
  })
  return pressed(a.print(), 9)
}

/** Stamps with similar colours have different rims. */
const STAMPS: Record<Stamp, [rim: keyof typeof RIMS, flat: string, shade: string]> = {
  pink: ['cloud', '#F7A8BD', '#E8829E'],
  peach: ['biscuit', '#FFC2A1', '#F29D74'],
  coral: ['postage', '#FF9A85', '#EE7D66'],
  lilac: ['wave', '#CDB5F0', '#AC8FDB'],
  sky: ['plain', '#A5D3F7', '#78B3E2'],
  butter: ['pinked', '#FFE08A', '#EFC04E'],
  mint: ['cloud', '#A8E6CF', '#7FCDAF'],
  pistachio: ['postage', '#C5DE93', '#A1C063'],
  orchid: ['pinked', '#E3A3E0', '#C97DC7'],
  rose: ['wave', '#F08CA6', '#D96A88'],
  lime: ['biscuit', '#D3EC7A', '#AECB4B'],
  blueberry: ['postage', '#9AA5F0', '#7885DA'],
  strawberry: ['plain', '#FF8A9A', '#E96779'],
  milktea: ['cloud', '#D9B99A', '#BD9771'],
  matcha: ['pinked', '#A9C48A', '#86A562'],
  aqua: ['biscuit', '#8EDDE0', '#5FC0C5'],
  seasalt: ['wave', '#C4DCE6', '#97BACB'],
  vanilla: ['plain', '#FBEBC0', '#E2C98A'],
}

export const pictures: Record<string, () => Canvas> = {
  'calendar/stamp-sun.png': () => sunStamp(SMALL),
  'calendar/stamp-sun-big.png': () => sunStamp(BIG),
}
Object.entries(STAMPS).forEach(([name, [rim, flat, shade]], i) => {
  pictures[`calendar/stamp-${name}.png`] = () => dayStamp(SMALL, rim, flat, shade, SMALL + i)
  pictures[`calendar/stamp-${name}-big.png`] = () => dayStamp(BIG, rim, flat, shade, BIG + i)
})
