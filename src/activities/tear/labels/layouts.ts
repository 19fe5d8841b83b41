/** Where labels sit on the four sides of the toy. */
import type {LabelKind, TearGlue} from './labelKinds.ts'

export type LabelSpec = {
  kind: LabelKind
  /** From the middle, in radii of the toy. */
  x: number
  y: number
  /** In degrees. */
  a: number
  /** Which corner curls up, counted clockwise from the top left. */
  lift?: number
  /** In radii. */
  maxW?: number
  /** There is only room for a short word. */
  snug?: boolean
  /** With a second line it grows upwards as well as downwards. */
  centred?: boolean
}

const at =
  (kind: LabelKind) =>
  (x: number, y: number, a: number, maxW?: number, lift?: number): LabelSpec => ({
    kind,
    x,
    y,
    a,
    maxW,
    lift,
  })
const [sticker, clear, strong] = [at('sticker'), at('clear'), at('strong')]
const [wrap, film, velcro] = [at('wrap'), at('film'), at('velcro')]
const snug = (spec: LabelSpec): LabelSpec => ({...spec, snug: true})

/** The labels that the user's own ones will cover, in this order. */
const OWN = {
  top: strong(-0.02, -0.77, -4, 0.9, 1),
  left: sticker(-0.64, 0.1, -14, 0.6, 0),
  right: sticker(0.65, 0.13, 13, 0.6, 1),
  lowLeft: sticker(-0.58, 0.52, 9, 0.6, 3),
  lowRight: sticker(0.6, 0.52, -10, 0.56, 2),
}
const MIDDLE_TAPE = clear(0.02, 0.3, 3, 0.66)
const LOW_TAPE = clear(0.06, 0.82, -6, 0.8)

/** Each label lies on top of those before it. */
const FRONT = [
  OWN.top,
  snug(sticker(-0.75, -0.36, -20, 0.56, 0)),
  snug(sticker(0.76, -0.33, 18, 0.56, 1)),
  OWN.left,
  OWN.right,
  OWN.lowLeft,
  MIDDLE_TAPE,
  LOW_TAPE,
  OWN.lowRight,
]

export function layoutFor(glues: readonly TearGlue[]) {
  const has = (glue: TearGlue) => glues.includes(glue)
  const untaped = FRONT.filter(spec => spec.kind !== 'clear')
  return [
    ...(has('wrap') ? untaped : has('velcro') ? [...untaped, MIDDLE_TAPE] : FRONT),
    ...(has('velcro') ? [velcro(0.04, 0.8, -5, 0.98)] : []),
    ...(has('film') ? [film(0, -0.06, -3, 1.36, 1)] : []),
    ...(has('wrap') ? [wrap(0, 0.44, 0), wrap(0, 0.36, 0), wrap(0, 0.42, 0)] : []),
  ]
}

export const ownSlots = (layout: readonly LabelSpec[]) =>
  Object.values(OWN).map(spec => layout.indexOf(spec))

/** The right side, the back and the left side. */
export const faceLayoutsFor = (glues: readonly TearGlue[]): LabelSpec[][] => [
  [snug(sticker(0.04, -0.5, 7, 0.46, 1)), clear(-0.02, 0.24, 86, 0.62)],
  [
    sticker(-0.46, -0.62, -14, 0.6, 0),
    sticker(0.46, -0.58, 12, 0.6, 1),
    clear(0.02, -0.14, -5, 0.84),
    snug(sticker(-0.64, 0.26, -10, 0.52, 3)),
    clear(0.66, 0.24, 72, 0.56),
    ...(glues.includes('velcro') ? [velcro(0, 0.48, 4, 0.92), velcro(0.02, 0.8, -5, 0.72)] : []),
    ...(glues.includes('film') ? [film(0, 0.08, 4, 1.3, 0)] : []),
  ],
  [clear(0.02, -0.28, 94, 0.62), snug(sticker(-0.04, 0.44, -8, 0.46, 3))],
]
