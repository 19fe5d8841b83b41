import type {Point} from '../../services/points.ts'
import type {Way} from '../toy/swipe.ts'
import type {KitchenEngine} from './KitchenEngine.ts'
import {BOARD, HANDLE, WOK} from './world.ts'

/** So many pieces make a meal. */
const ENOUGH = 8

const go = (from: Point, right: number, down: number): Way => ({
  points: [from, {x: from.x + right, y: from.y + down}],
  ms: 100,
})

/** What a finger would do next, for whoever can't draw: cut, pour, toss, and clear the plate away. */
export function nextWay({phase, meal: {board, wok}}: KitchenEngine): Way {
  const {pieces} = board
  const middle = {x: BOARD.x + BOARD.w / 2, y: BOARD.y + BOARD.h / 2}
  if (phase !== 'kitchen') return go(middle, 0, 100)
  if (wok.charred) return go(WOK, 50, 0)
  if (pieces.length >= ENOUGH) return go({x: HANDLE.x + 30, y: HANDLE.y + 10}, 0, 100)
  const largest = pieces.reduce((a, b) => (b.shape.ar > a.shape.ar ? b : a), pieces[0]!)
  if (largest && !wok.items.length) return go({x: largest.x - 60, y: largest.y}, 120, 0)
  return go(WOK, 0, -80)
}
