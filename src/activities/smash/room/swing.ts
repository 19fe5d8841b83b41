import {radians} from '../../../services/points.ts'
import type {Item} from './Item.ts'
import type {Room} from './Room.ts'

/** So a thing hangs that was pushed: less and less, `ms` long, `beat` to and fro. */
export const sway = (degrees: number, ms: number, beat: number) => (part: number) =>
  part < 1 ? degrees * Math.exp(-3 * part) * Math.sin((2 * Math.PI * part * ms) / beat) : 0

/** About the hook that it hangs on. */
export function swing(room: Room, item: Item, degrees: number, ms: number, beat: number) {
  const arm = item.def.cy - item.def.pivot!.y
  const turn = sway(degrees, ms, beat)
  const end = room.clock.animate(ms, part => {
    if (item.flying || item.held || item.gone) return end()
    item.rot = turn(part)
    const angle = radians(item.rot)
    item.dx = -arm * Math.sin(angle)
    item.dy = arm * (Math.cos(angle) - 1)
    room.place(item)
    if (item.def.id === 'lamp') room.poleTurn.set(item.rot)
  })
}
