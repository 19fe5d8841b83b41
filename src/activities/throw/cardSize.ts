import type {Size} from '../../services/points.ts'

/** How often a thought can be crumpled; then it is a ball. */
export const BALL = 3
/** Larger than this, beside a flat thought of its first size, nothing fits the bin. */
const MOUTH = 1.12

/** Crumpled step by step, the paper becomes a ball of that size. */
export function paperSize({width, height}: Size, ball: number, level: number): Size {
  const shrink = (side: number) => side + ((ball - side) * level) / BALL
  return {width: shrink(width), height: shrink(height)}
}

export const isTooBig = (card: Size, ball: number, level: number, swell: number) =>
  card.width > 0 && (swell * paperSize(card, ball, level).width) / card.width > MOUTH
