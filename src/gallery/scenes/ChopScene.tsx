import type {KitchenEngine} from '../../activities/cooking/KitchenEngine.ts'
import {BOARD} from '../../activities/cooking/world.ts'
import {BusyKitchen} from './BusyKitchen.tsx'

/** A blade goes to and fro through a board full of pieces. */
function slash(kitchen: KitchenEngine, now: number) {
  const way = (now / 260) % 2
  const point = {x: BOARD.x + BOARD.w * (way < 1 ? way : 2 - way), y: BOARD.y + 130, time: now}
  if (!kitchen.stroking) kitchen.down(point)
  kitchen.move(point)
}

export const ChopScene = () => <BusyKitchen play={slash} />
