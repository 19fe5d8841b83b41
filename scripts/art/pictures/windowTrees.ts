// Trees and bushes of the land outside the train window.
import {random} from '../kit/chance.ts'
import {across, clamp, type RGB, rgb} from '../kit/gouache.ts'
import {type Landscape, SNOW} from './windowKit.ts'

/** Half the height of the crown, and the height of the stem below it, both relative to half the tree's width. */
const KINDS = {
  round: [1.06, 0.42],
  poplar: [3.3, 0.5],
  bush: [0.72, 0],
  spruce: [0, 0],
}

/** Where it stands, half its width, its kind, and which of the season's leaves it has. */
export type Tree = [x: number, y: number, r: number, kind?: keyof typeof KINDS, leaf?: number]

/** Paints trees from the back to the front. */
export const grow = (land: Landscape, trees: Tree[]) => {
  for (const tree of trees.toSorted((a, b) => a[1] - b[1])) plant(land, tree)
}

function plant(land: Landscape, [x, y, r, kind = 'round', leaf]: Tree) {
  const rnd = random(Math.round(x * 17 + y * 131 + r * 7))
  const own = leaf ?? (kind === 'poplar' ? 0 : Math.floor(rnd() ** 1.4 * 3))
  if (kind === 'spruce') {
    if (r > 1.6) land.shadow(x, y, r * 1.7, r * 2)
    spruce(land, x, y, r, rnd)
    return
  }
  const [tall, stem] = KINDS[kind]
  if (r > 2) land.shadow(x, y, r * 1.8, r * (tall + stem))
  const middle = y - r * (stem + tall * 0.93)
  if (r > 3.5) boughs(land, x, y, middle, r, rnd)
  crown(land, [x, middle, r, r * tall], rgb(land.dress.leaves[own]), rnd)
}

/** The bare boughs in winter, otherwise only the trunk below the leaves. */
function boughs(
  land: Landscape,
  x: number,
  y: number,
  middle: number,
  r: number,
  rnd: () => number,
) {
  const {isSnowy} = land.dress
  const wood = land.tone(isSnowy ? '#8A7B80' : '#7D6250', 0.3)
  const top = middle - (isSnowy ? (y - middle) * 0.6 : 0)
  const lean = (rnd() - 0.5) * r * 0.1
  land.stroke([x, y + 0.3], [x + lean, top], r * 0.15 + 0.6, wood, {dry: 0})
  if (!isSnowy) return
  for (let i = 0; i < 11; i++) {
    const up = 0.3 + (i / 11) * 0.9
    const from = [x + lean * up, y + (middle - y) * up] as const
    const out = (i % 2 ? 1 : -1) * r * (0.55 + rnd() * 0.35) * (1.2 - up * 0.5)
    const to = [x + out, from[1] - (0.35 + rnd() * 0.4) * (y - middle) * 0.7] as const
    land.stroke(from, to, r * 0.05 + 0.5, wood, {dry: 0.1, bend: (rnd() - 0.5) * r * 0.2})
  }
}

/** Leaves hang in bunches; each bunch is round and has a lit and a dark side. */
function crown(land: Landscape, [x, y, rx, ry]: number[], own: RGB, rnd: () => number) {
  const {isSnowy} = land.dress
  // Light shines through blossoms.
  const glow = own[2] > 200 ? 0.3 : 0
  const slim = ry / rx
  const count =
    rx < 3 ? Math.round(2 + slim) : Math.round((4.5 + rx * 0.3) * Math.max(1, slim * 0.6))
  const bunches = Array.from({length: count}, (_, i) => {
    const out = Math.sqrt((i + 0.4) / count) * 0.66
    const angle = i * 2.4 + rnd() * 0.8
    const up = Math.sin(angle) * out
    const r = rx * (slim > 2 ? 0.62 - Math.max(0, -up) * 0.4 : 0.4 + rnd() * 0.16)
    return {x: x + Math.cos(angle) * out * rx * (slim > 2 ? 0.6 : 1), y: y + up * ry, r, up}
  }).sort((a, b) => b.up - a.up)
  const leaf = rx < 3 ? rx * 0.5 : 0.85 + rx * 0.115
  for (const bunch of bunches) {
    if (!isSnowy)
      land.dab(bunch.x, bunch.y, bunch.r, bunch.r * 0.95, land.tone(own, glow), {
        strength: 0.95,
        soft: 0.25,
      })
    const touches = Math.round((bunch.r / leaf) ** 2 * 4.2 + 4)
    for (let i = 0; i < touches; i++) {
      const angle = rnd() * 6.28
      const out = Math.sqrt(rnd()) * 1.02
      const [nx, ny] = [Math.cos(angle) * out, Math.sin(angle) * out]
      const [px, py] = [bunch.x + nx * bunch.r, bunch.y + ny * bunch.r]
      const outward = nx * 0.3 + ((px - x) / rx) * 0.5
      const upward = ny * 0.42 + ((py - y) / ry) * 0.42
      const chance = (rnd() - 0.5) * 0.22
      const lit = clamp(0.3 - (outward * land.side + upward) * 0.95 + chance + glow)
      const size = leaf * (0.6 + rnd() * 0.55)
      const turn = rnd() * 3
      const hasSnow = rnd() < 0.45 - ny * 0.4
      if (!isSnowy) land.dab(px, py, size, size * 0.66, land.tone(own, lit), {strength: 0.85, turn})
      else if (hasSnow)
        land.dab(px, py, size, size * 0.5, land.tone(SNOW, 0.25 + lit * 0.75), {
          strength: 0.55,
          soft: 0.6,
        })
      else
        land.dab(px, py, size, size * 0.6, land.tone(own, lit), {strength: 0.26, soft: 0.6, turn})
    }
  }
}

/** Tiers of hanging twigs, the lowest first. */
function spruce(land: Landscape, x: number, y: number, r: number, rnd: () => number) {
  const {spruce: green, isSnowy} = land.dress
  const height = r * 3.3
  const tiers = Math.max(4, Math.round(3 + r * 0.7))
  land.stroke([x, y], [x, y - r], r * 0.2 + 0.4, land.tone('#6E5647', 0.2), {dry: 0})
  for (let tier = 0; tier < tiers; tier++) {
    const up = tier / tiers
    const wide = r * (1 - up) ** 0.85 + r * 0.12
    const hem = y - r * 0.35 - up * (height - r * 0.4)
    const twigs = Math.max(4, Math.round(wide * 1.8))
    for (let i = 0; i <= twigs; i++) {
      const out = (i / twigs) * 2 - 1
      const lit = clamp(0.28 - out * land.side * 0.5 + (rnd() - 0.5) * 0.3)
      const hang = 1.57 - out * 0.95
      const long = (height / tiers) * (1.35 + rnd() * 0.4)
      const [px, py] = [x + out * wide * 0.72, hem - (1 - Math.abs(out)) * long * 0.5]
      const breadth = (wide / twigs) * 2.3 + 0.5
      land.stroke(...across(px, py, long, hang), breadth, land.tone(green, lit), {dry: 0.15})
      if (!isSnowy) continue
      const cover = across(px, py - long * 0.22, long * 0.62, hang)
      land.stroke(...cover, breadth * 0.8, land.tone(SNOW, 0.3 + lit * 0.8), {
        dry: 0.3,
        strength: 0.85,
      })
    }
  }
}
