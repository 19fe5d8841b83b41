import {BOSS_SIZE, BOSS_TOP} from './bosses.ts'
import {type Bubble, floatX, floatY} from './makeBubble.ts'

type Dot = {angle: number; distance: number; size: number}

/**
 * The upper left corner of a bubble. It is `x` and `y` units away from the point at `left` and `top`, which are in
 * percent of the play area.
 */
export type BurstPlace = {left: number; top: number; x: number; y: number}

export const placeOf = (bubble: Bubble): BurstPlace => ({
  left: bubble.left,
  top: bubble.top,
  x: floatX(bubble),
  y: floatY(bubble),
})

export type Burst = {
  place: BurstPlace
  size: number
  /** How far the bubble was blown up or pressed in. */
  scale: number
  color: string
  power: number
  kind?: 'soap'
  boost: number
  dots: readonly Dot[]
  /** How long it lasts. */
  ms: number
}

const SOAP = 'rgba(200, 230, 255, 0.95)'

const dots = (count: number, make: (turn: number) => Dot) =>
  Array.from({length: count}, (_, i) => make((i / count) * 2 * Math.PI))

/** Drops that fly out and fall; the first one points up. */
const soapDots = (size: number, boost: number) =>
  dots(boost > 1 ? 7 : 5, turn => ({
    angle: turn - Math.PI / 2 + 0.6 * (Math.random() - 0.5),
    distance: size * (0.55 + 0.25 * Math.random()) * boost,
    size: (13 + 5 * Math.random()) * (boost > 1 ? 1.2 : 1),
  }))

const candyDots = (size: number, power: number, boost: number) =>
  dots(6 + Math.round(6 * power) + (boost > 1 ? 4 : 0), turn => ({
    angle: turn + 0.5 * Math.random(),
    distance: size * (0.55 + 0.5 * power) * (0.7 + 0.6 * Math.random()) * boost,
    size: (7 + Math.random() * (6 + 8 * power)) * (boost > 1 ? 1.15 : 1),
  }))

export function makeBurst(
  bubble: Bubble,
  power: number,
  kind: 'soap' | undefined,
  boost = 1,
): Burst {
  const {size} = bubble
  const common = {place: placeOf(bubble), size, scale: bubble.scale.get(), power, kind, boost}
  if (kind === 'soap')
    return {...common, color: SOAP, dots: soapDots(size, boost), ms: boost > 1 ? 800 : 640}
  return {
    ...common,
    color: bubble.fill[0],
    dots: candyDots(size, power, boost),
    ms: 340 + 280 * power,
  }
}

export const makeBossBurst = (color: string): Burst => ({
  place: {left: 50, top: 100 * BOSS_TOP, x: -BOSS_SIZE / 2, y: 0},
  size: BOSS_SIZE,
  scale: 1,
  color,
  power: 1,
  boost: 1,
  dots: dots(16, turn => ({
    angle: turn + 0.4 * Math.random(),
    distance: 130 * (0.7 + 0.7 * Math.random()),
    size: 10 + 14 * Math.random(),
  })),
  ms: 620,
})
