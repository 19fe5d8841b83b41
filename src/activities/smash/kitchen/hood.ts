/** Hood and duct above the stove, and the toaster beside it. */
import {rnd} from '../../../services/numbers.ts'
import type {Room} from '../room/Room.ts'
import {piece} from '../room/shards.ts'
import {wear} from '../room/stages.ts'

const toast = (side: 1 | -1, vy: number) =>
  piece({x: 146 + 8 * side, y: 226}, 'k-toast', {vx: side * rnd(40, 110), vy, vr: rnd(-500, 500)})

/** The first blow makes the toast jump out, and the next one the toaster fall. */
export function hitToaster(room: Room) {
  if (room.damageOf('toaster')) return dropToaster(room)
  room.setDamage('toaster', 1)
  room.effect('ding', 0.9)
  room.sound('plastic', 'hit', 0.5)
  room.debris.add([toast(-1, -rnd(560, 660)), toast(1, -rnd(560, 660))])
}

export function dropToaster(room: Room) {
  const stage = room.damageOf('toaster')
  if (stage > 1) return
  room.setDamage('toaster', 2)
  room.sound('plastic', 'hit', 0.8)
  room.effect('clang', 0.7, 680)
  room.debris.add([
    piece({x: 146, y: 251}, 'k-toaster-fly', {
      vx: rnd(60, 140),
      vy: -rnd(200, 280),
      vr: rnd(120, 260),
      floor: rnd(432, 446),
      stay: true,
      flat: true,
    }),
    ...(stage ? [] : [toast(-1, -rnd(300, 400)), toast(1, -rnd(300, 400))]),
  ])
}

const canopy = () =>
  piece({x: 226, y: 172}, 'k-hood-fly', {
    vx: rnd(-50, 50),
    vy: -rnd(60, 110),
    r: 5,
    vr: rnd(-120, 120),
    flat: true,
  })

export function hitHood(room: Room) {
  room.effect('clang', 0.9)
  wear(room, 'hood', 1, [
    () => {
      room.sound('stone', 'hit', 0.4)
      room.effect('bulb', 0.5, 60)
    },
    () => {
      room.sound('stone', 'hit', 0.5)
      room.effect('clang', 0.8, 780)
      room.sound('stone', 'debris', 0.35, 800)
      room.debris.add([canopy()])
    },
  ])
}

export function hitDuct(room: Room, by: number) {
  wear(room, 'duct', by, [
    () => {
      room.effect('clang', 0.9)
      room.sound('stone', 'hit', 0.4)
    },
    () => {
      room.effect('clang', 1)
      room.sound('stone', 'crack', 0.55)
      room.debris.puff({x: 222, y: 64})
      room.shake(0.08)
    },
    () => {
      room.effect('clang', 1)
      room.sound('stone', 'crack-big', 0.6)
      const duct = piece({x: 226, y: 108}, 'k-duct-fly', {
        vx: rnd(-40, 40),
        vy: -rnd(40, 80),
        vr: rnd(-160, 160),
        flat: true,
      })
      // The canopy hung on the duct, and falls with it.
      room.debris.add(room.damageOf('hood') < 2 ? [duct, canopy()] : [duct])
      room.setDamage('hood', 2)
      room.effect('clang', 0.85, 760)
      room.sound('stone', 'debris', 0.35, 800)
      room.shake(0.12)
    },
  ])
  room.haptic(room.damageOf('duct') === 3 ? 'heavy' : 'medium')
}
