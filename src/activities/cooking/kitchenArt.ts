import {radians} from '../../services/points.ts'

// The places of the kitchen's pictures, and the outlines of its vegetables. Lengths are in kitchen units: 360 across,
// 560 down.

/** A picture, its size, and its top left corner, relative to the point it is drawn at. */
type ArtBox = {src: string; x: number; y: number; w: number; h: number}

type Place = [x: number, y: number, w: number, h: number]

const artFile = (name: string) => `assets/kitchen/${name}.webp`

const BOTTLE: Place = [-19, -29, 38, 58]
const SHAKER: Place = [-19, -26, 38, 52]
const FLARE: Place = [-112, -180.5, 224, 214.67]
const PUFF: Place = [-43.6, -34, 89.67, 66.67]

const PLACES = {
  // Relative to the kitchen's top left corner
  'wok-back': [60, 398, 300, 146],
  'wok-rim': [64, 404, 216, 108],
  burner: [56, 492, 232, 48],
  plate: [58, 140, 246, 156],
  'board-grain': [28, 92, 304, 262],
  'board-handle': [148, 346, 64, 42],
  // Relative to a flame's foot, the blade's edge or the picture's own middle
  flame: [-11, -33, 29, 35],
  'flame-big': [-83, -158, 166, 161],
  cleaver: [-28, -76, 56, 80],
  'blade-flat': [-64, -28, 152, 56],
  tear: [-17, -28, 34, 51],
  'season-sour': BOTTLE,
  'season-sweet': SHAKER,
  'season-bitter': BOTTLE,
  'season-spicy': BOTTLE,
  'season-salty': SHAKER,
  'season-flare-0': FLARE,
  'season-flare-1': FLARE,
  'season-flare-2': FLARE,
  'season-puff-line': PUFF,
  'season-puff': PUFF,
  'season-glint': [-10, -10, 20, 20],
  'season-bubble': [-18, -12, 36, 24],
} satisfies Record<string, Place>

export type KitchenArtId = keyof typeof PLACES

export const KITCHEN_ART = Object.fromEntries(
  Object.entries(PLACES).map(([id, [x, y, w, h]]) => [id, {src: artFile(id), x, y, w, h}]),
) as Record<KitchenArtId, ArtBox>

type Vertex = [x: number, y: number]

type VegArt = ArtBox & {
  /** Its picture once it is burnt to charcoal. */
  char: string
  /** The outline, clockwise. Like the picture, it is relative to the vegetable's middle. */
  poly: Vertex[]
}

/** Rounds to two decimals. Adding 0 turns -0 into 0. */
const vertex = (x: number, y: number): Vertex => [
  Math.round(x * 100) / 100 + 0,
  Math.round(y * 100) / 100 + 0,
]

const range = (count: number) => Array.from({length: count}, (_, i) => i)

/** Points of an ellipse about (x, y): `count` of them, `step` degrees apart. */
const arc = (
  x: number,
  y: number,
  rx: number,
  ry: number,
  from: number,
  step: number,
  count: number,
) =>
  range(count).map(i => {
    const angle = radians(from + i * step)
    return vertex(x + rx * Math.cos(angle), y + ry * Math.sin(angle))
  })

/** Half-circles of radius `r` about (±reach, 0), drawn in quarters, so that their outermost points come twice. */
const stadium = (reach: number, r: number) => [
  ...arc(reach, 0, r, r, -90, 11.25, 9),
  ...arc(reach, 0, r, r, 0, 11.25, 9),
  ...arc(-reach, 0, r, r, 90, 11.25, 9),
  ...arc(-reach, 0, r, r, 180, 11.25, 9),
]

const EGGPLANT_HALF_HEIGHTS = [
  1, 10.81, 14.28, 16.9, 19.07, 20.94, 22.56, 23.97, 25.18, 26.19, 27, 27.59, 27.93, 28.01, 27.77,
  27.14, 26.04, 24.29, 21.57, 17.08, 1,
]

const eggplant = () => {
  const top = EGGPLANT_HALF_HEIGHTS.map((half, i) => vertex(-118 + 11.8 * i, -half))
  return [...top, ...mirrored(top)]
}

const carrot = () => {
  const end = arc(-98, 0, 30, 30, 180, 15, 7)
  const top = range(15).map(i => vertex(-98 + (220 * i) / 14, -30 * (1 - i / 14) ** 0.8))
  const tip = top.at(-1)!
  const below = mirrored(top.slice(0, -1))
  return [...end, ...top.slice(1, -1), tip, ...below, ...arc(-98, 0, 30, 30, 105, 15, 5)]
}

/** The lower edge that mirrors an upper one, in reverse order. */
const mirrored = (top: Vertex[]) => top.map(([x, y]) => vertex(x, -y)).reverse()

/** A circle with a tip at the top. */
const onion = () => {
  const circle = arc(0, 10, 58, 58, 180, 360 / 28, 28)
  return [...circle.slice(0, 4), vertex(0, -76), ...circle.slice(11)]
}

/** A block with corners rounded by 16. */
const tofu = () => [
  ...arc(41, -33, 16, 16, -90, 22.5, 5),
  ...arc(41, 33, 16, 16, 0, 22.5, 5),
  ...arc(-41, 33, 16, 16, 90, 22.5, 5),
  ...arc(-41, -33, 16, 16, 180, 22.5, 5),
]

const veg = (kind: string, [x, y, w, h]: Place, poly: Vertex[]): VegArt => ({
  src: artFile(`veg-${kind}`),
  char: artFile(`veg-${kind}-char`),
  x,
  y,
  w,
  h,
  poly,
})

export const VEG_ART = {
  cucumber: veg('cucumber', [-121, -32, 242, 64], stadium(89, 29)),
  eggplant: veg('eggplant', [-121, -31.01, 242, 62.33], eggplant()),
  carrot: veg('carrot', [-131, -33, 256, 66], carrot()),
  onion: veg('onion', [-61, -79, 122, 150], onion()),
  tofu: veg('tofu', [-60, -52, 120, 104], tofu()),
  tomato: veg('tomato', [-60, -57.7, 120, 115.67], arc(0, 0, 57, 55, 0, 12, 30)),
  scallion: veg('scallion', [-125, -25, 250, 50], stadium(100, 22)),
}

export type VegKind = keyof typeof VEG_ART
