import {rnd} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {inBox} from '../room/geometry.ts'
import type {Room} from '../room/Room.ts'
import {chip, DOWN, piece, spring, stick, UP} from '../room/shards.ts'
import {breakOnLanding, dropOutlet, hitOutlet, wear} from '../room/stages.ts'
import {SCREWS, SPOTS, type SpotId} from './bathroom.ts'
import {chunk, flying} from './bits.ts'
import {windowBack, windowDown} from './falls.ts'

/** The stage of damage at which each spot has gone. The window and the flush never go, and always take blows. */
const LAST: Partial<Record<SpotId, number>> = {washer: 6, pothos: 1, scale: 4, paper: 3, boutlet: 3}

export const isSpotLive = (room: Room, id: SpotId) =>
  id === 'flush'
    ? room.damageOf('toilet') < 2
    : room.damageOf(id) < (LAST[id] ?? Number.POSITIVE_INFINITY)

const IDS = Object.keys(SPOTS) as SpotId[]

export const findSpot = (room: Room, at: Point) =>
  IDS.find(id => {
    const place = id === 'bwin' ? windowBack(room, at) : at
    return (
      isSpotLive(room, id) && inBox(SPOTS[id], place, id === 'boutlet' || id === 'flush' ? 5 : 0)
    )
  })

/** What blows do to each spot, except for the washing machine, which has a class of its own. */
export const SPOT_HITS: Record<Exclude<SpotId, 'washer'>, (room: Room, by: number) => void> = {
  scale: hitScale,
  paper: hitPaper,
  bwin: hitWindow,
  boutlet: room => hitOutlet(room, 'boutlet', OUTLET),
  pothos(room) {
    room.sound('ceramic', 'hit', 0.5)
    dropPothos(room)
  },
  flush(room) {
    room.effect('clang', 0.2)
    room.effect('water', 0.9, 80)
    room.effect('leak', 0.5, 700)
  },
}

const PANES = [
  [567, 107, 603, 195],
  [603, 107, 639, 195],
] as const

function hitWindow(room: Room, by: number) {
  if (room.damageOf('bwin') >= 3) return room.sound('wood', 'hit', 0.5)
  const breakPane = (x: number) => () => {
    room.sound('glass', 'smash', 0.95)
    room.sound('glass', 'debris', 0.4, 280)
    const middle = windowDown(room, {x, y: 150})
    const onWasher = isSpotLive(room, 'washer')
    room.debris.add(
      [1, 2, 3, 4].map(() =>
        chip({x: middle.x + rnd(-10, 10), y: middle.y + rnd(-20, 20)}, '#E8F4FB', rnd(6, 9), {
          dir: DOWN,
          power: 0.35,
          floor: onWasher ? rnd(286, 292) : rnd(379, 393),
        }),
      ),
    )
  }
  wear(room, 'bwin', by, [() => room.sound('glass', 'crack', 0.85), breakPane(585), breakPane(621)])
  room.cues.tell({kind: 'panes', panes: PANES.slice(0, Math.max(0, room.damageOf('bwin') - 1))})
  if (room.damageOf('bwin') === 3) room.clock.after(120, () => dropPothos(room))
}

/** Drops the potted plant off the window sill. */
export function dropPothos(room: Room) {
  if (room.damageOf('pothos')) return
  room.setDamage('pothos', 1)
  const pot = flying({x: 622, y: 188}, 'b-pothos-fly', {
    vx: rnd(-50, 30),
    vy: -rnd(60, 120),
    vr: rnd(-260, 260),
    floor: rnd(446, 458),
    flat: false,
  })
  breakOnLanding(room, pot, ({x, y}) => {
    room.effect('pot', 0.85)
    room.debris.blot({x, y: y + 18, rx: 26, ry: 6, color: 'rgba(122,86,52,0.75)'})
    room.debris.add([
      flying({x: x - 6, y: y + 6}, 'b-pothos-pot', {
        vx: -rnd(0, 40),
        vy: -rnd(60, 100),
        vr: rnd(-100, 100),
        floor: y + 12,
      }),
      flying({x: x + 8, y: y + 2}, 'b-pothos-leaves', {
        vx: rnd(0, 40),
        vy: -rnd(60, 100),
        vr: rnd(-60, 60),
        floor: y + 12,
      }),
    ])
  })
}

function hitScale(room: Room, by: number) {
  wear(room, 'scale', by, [
    () => {
      room.sound('glass', 'hit', 0.6)
      room.effect('ding', 0.45, 60)
    },
    () => room.sound('glass', 'crack', 0.9),
    () => {
      room.sound('glass', 'crack', 0.7)
      room.effect('boing', 0.8)
      room.debris.add([spring({x: 690, y: 512})])
    },
    () => {
      room.sound('glass', 'smash', 0.95)
      room.sound('glass', 'debris', 0.4, 300)
      room.debris.spark({x: 676, y: 518}, true)
      room.shake(0.15)
      room.debris.add([
        flying({x: 676, y: 514}, 'b-scale-top', {
          vx: rnd(-60, 60),
          vy: -rnd(200, 280),
          r: -6,
          vr: rnd(-200, 200),
          floor: rnd(522, 540),
        }),
        ...[1, 2].map(() =>
          chunk({x: 676 + rnd(-30, 30), y: 534}, '#D9D3CA', [12, 15], [540, 556], UP),
        ),
      ])
    },
  ])
}

function hitPaper(room: Room, by: number) {
  wear(room, 'paper', by, [
    () => {
      room.effect('sweep', 0.5)
      room.effect('toss', 0.35, 70)
    },
    () => {
      room.effect('clang', 0.45)
      room.debris.add([
        piece({x: 97, y: 346}, 'b-roll', {
          vx: rnd(80, 160),
          vy: -rnd(160, 220),
          vr: rnd(-300, 300),
          floor: rnd(444, 456),
          rollAfter: true,
          stay: true,
        }),
      ])
    },
    () => {
      room.effect('clang', 0.6)
      const bar = {w: 26, h: 5, color: '#DCE2E8', radius: 2.5, rim: 1.8}
      room.debris.add([stick({x: 97, y: 336}, bar, {floor: rnd(420, 428), stay: true})])
    },
  ])
}

const OUTLET = {x: 36.5, y: 217.5}

/** Drops small things that were fixed to tiles that have gone. */
export function bareSpots(room: Room, isBare: (at: Point) => boolean) {
  if (isBare(OUTLET)) dropOutlet(room, 'boutlet', OUTLET, 'b-outlet-fly')
  if (room.damageOf('paper') < 3 && isBare(SCREWS.paper)) hitPaper(room, 3)
}
