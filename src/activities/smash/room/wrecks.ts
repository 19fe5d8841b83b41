/** Counts wrecked things. After the last one, the view shows the whole room, and a cheer pops up. */
import type {Item} from './Item.ts'
import type {Room} from './Room.ts'

/** In ms: the cheer waits this long after the last wreck, and then until nobody has touched the room for `QUIET_MS`. */
const CHEER_AFTER = 700
const QUIET_MS = 1100

/** Call this when a thing breaks. Only the first time counts. */
export function countWreck(room: Room, item: Item) {
  if (item.dead) return
  item.wreck()
  if (!item.def.free && room.isWrecked) room.clock.after(CHEER_AFTER, () => cheerWhenQuiet(room))
}

function cheerWhenQuiet(room: Room) {
  const {clock, camera} = room
  if (room.mode !== 'room') return
  if (room.quietMs < QUIET_MS) return clock.after(300, () => cheerWhenQuiet(room))
  if (!camera.panMax) return cheer(room)
  clock.after(450, () => cheer(room))
  camera.lookAround()
}

function cheer(room: Room) {
  const {width, height} = room.camera
  room.shout({x: width / 2, y: height * 0.3}, room.words.allWord, {long: true})
  room.haptic('heavy')
  room.haptic('medium', 90)
}
