import type {Point} from '../../services/points.ts'
import type {Way} from '../toy/swipe.ts'
import type {KitchenEngine} from './KitchenEngine.ts'
import type {RackBottle} from './RackBottle.ts'
import {BOARD, HANDLE, WOK} from './world.ts'

const go = (from: Point, right: number, down: number): Way => ({
  points: [from, {x: from.x + right, y: from.y + down}],
  ms: 100,
})

/** The swipe that comes next, for players who can only press: it cuts, pours, tosses, or clears the plate away. */
export function nextWay({next, meal}: KitchenEngine): Way {
  switch (next) {
    case 'cut': {
      const {x, y} = meal.board.pieces.reduce((a, b) => (b.shape.ar > a.shape.ar ? b : a))
      return go({x: x - 60, y}, 120, 0)
    }
    case 'pour':
      return go({x: HANDLE.x + 30, y: HANDLE.y + 10}, 0, 100)
    case 'toss':
    case 'plate':
      return go(WOK, 0, -80)
    case 'burnt':
      return go(WOK, 50, 0)
    default:
      return go({x: BOARD.x + BOARD.w / 2, y: BOARD.y + BOARD.h / 2}, 0, 100)
  }
}

const SHAKES = 8

/** Carries a bottle over the wok, and shakes it. It stays right of the middle, or it would tip to and fro. */
export const seasonWay = ({home}: RackBottle): Way => ({
  points: [
    home,
    ...Array.from({length: SHAKES}, (_, i) => ({x: WOK.x + (i % 2 ? 54 : 26), y: WOK.y - 90})),
  ],
  ms: 130 * SHAKES,
})
