import {radians} from '../../../services/points.ts'
import type {Item} from './Item.ts'
import type {Room} from './Room.ts'
import {sway} from './sway.ts'

/** Lets a thing swing on its hook. */
export function swayOnHook(room: Room, item: Item, degrees: number, ms: number, beat: number) {
  const arm = item.def.cy - item.def.pivot!.y
  const turn = sway(degrees, ms, beat)
  const end = room.clock.animate(ms, part => {
    if (item.flying || item.held || item.gone) return end()
    const rot = turn(part)
    const angle = radians(rot)
    item.put(-arm * Math.sin(angle), arm * (Math.cos(angle) - 1), rot)
    if (item.def.id === 'lamp') room.lamp.turnTo(rot)
  })
}
