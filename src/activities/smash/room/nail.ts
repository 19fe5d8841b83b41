import {rnd} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {colors} from '../../../theme/theme.ts'
import {launch} from './flights.ts'
import type {Room} from './Room.ts'
import {disc} from './shards.ts'

/**
 * Drops the `clock` and the nail that it hangs on, when the wall there has gone. `floor` is where its middle comes down.
 */
export function dropFromNail(room: Room, nail: Point, floor?: number) {
  if (!room.wall.unhook('clock')) return
  const fall = {vx: rnd(-60, 60), vy: -140, floor: rnd(596, 606)}
  room.debris.add([disc(nail, 6, colors.ink, fall)])
  launch(room, room.item('clock'), {vx: rnd(-30, 30), vy: 10, vr: rnd(-160, 160), floor})
}
