/** What is left of each thing of the living room. */
import {clamp, rnd} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {colors} from '../../../theme/theme.ts'
import type {Item} from '../room/Item.ts'
import type {ThingId} from '../room/ids.ts'
import type {Room} from '../room/Room.ts'
import {chip, chipsOf, disc, piece, type Shard, spring, stick, UP} from '../room/shards.ts'

export function livingRemains(room: Room, item: Item, at: Point): Shard[] {
  if (item.def.id === 'tv') return ofTV(room, at)
  sound(room, item)
  const {id, mat} = item.def
  const atHome = Math.abs(item.dx) < 2 && Math.abs(item.dy) < 2
  const chips = id === 'sofa' ? 0 : mat === 'wood' ? 3 : 5
  return [...chipsOf(item.def, at, chips), ...(REMAINS[id]?.(room, item, at, atHome) ?? [])]
}

function sound(room: Room, {def: {id, mat}}: Item) {
  if (id === 'plateA' || id === 'plateB' || id === 'bowl') room.effect('plate', 0.95)
  else if (id === 'mug') room.effect('mug', 0.95)
  else if (id === 'plant') room.effect('pot', 0.95)
  else if (id === 'sofa' || id === 'stool') room.effect('wood', 0.95)
  else {
    room.sound(mat, 'smash', 0.95)
    room.sound(mat, 'debris', 0.35, 320)
  }
  if (id === 'vase') room.effect('water', 0.6)
  if (id === 'bowl') room.effect('fruit', 0.6, 380)
  if (id === 'clock') room.effect('boing', 0.6)
  if (id === 'sofa') room.effect('boing', 0.7, 90)
}

type Remains = (room: Room, item: Item, at: Point, atHome: boolean) => Shard[]

/** What each thing leaves besides its chips. */
const REMAINS: Partial<Record<ThingId, Remains>> = {
  vase(room, _, {x, y}) {
    room.debris.blot({x, y: 604, rx: 50, ry: 10, color: 'rgba(159,211,236,0.55)', opacity: 1})
    return ['#FF8FB1', '#FFD34D', '#FF9D2E'].map(color =>
      disc({x: x + rnd(-10, 10), y: y - 30}, 16, color, {
        vx: rnd(-90, 90),
        vy: -160,
        floor: rnd(590, 610),
      }),
    )
  },
  bowl: (_, __, {x, y}) =>
    ['#FFB45C', '#F2777A'].map(color =>
      disc({x, y: y - 10}, 18, color, {
        vx: rnd(-260, 260),
        vy: -220,
        floor: rnd(598, 610),
        rollAfter: true,
      }),
    ),
  clock: (_, __, at) => [
    chip(at, colors.ink, 8, {power: 1.2}),
    chip(at, colors.ink, 8, {power: 1.2}),
    disc(at, 14, '#F2A65A', {vy: -260, floor: 604, rollAfter: true}),
  ],
  plant(room, {def}, {x, y}, atHome) {
    const soil = atHome ? def.cy + def.h : clamp(y + def.h, 588, 612)
    room.debris.blot({x, y: soil, rx: 32, ry: 7, color: '#8A5E3C', opacity: 0.8})
    return [1, 2, 3].map(() =>
      piece({x: x + rnd(-14, 14), y: y - 20}, 'leaf', {
        vx: rnd(-140, 140),
        vy: rnd(-260, -160),
        r: rnd(-90, 90),
        vr: rnd(-300, 300),
        floor: soil - 2,
        stay: true,
      }),
    )
  },
  stool(room, {def: {pal}}, at) {
    room.shake(0.15)
    return [
      {w: 64, h: 13, color: pal[0]!, radius: 4},
      {w: 40, h: 9, color: pal[1]!, radius: 4},
      {w: 40, h: 9, color: pal[0]!, radius: 4},
    ].map(look =>
      stick(at, look, {
        vx: rnd(-160, 160),
        vy: rnd(-300, -160),
        r: rnd(-40, 40),
        floor: rnd(596, 612),
      }),
    )
  },
  sofa(room, _, at) {
    room.shake(0.15)
    room.debris.puff(at, 2)
    room.balloons.free()
    const cushion = (w: number, h: number, color: string, radius: number) =>
      stick(at, {w, h, color, radius}, {vy: rnd(-320, -180), vr: rnd(-240, 240)})
    return [
      cushion(62, 36, '#F4C25B', 16),
      cushion(54, 16, '#FBDC8E', 8),
      cushion(56, 22, '#F4C25B', 11),
      cushion(56, 22, '#F4C25B', 11),
      cushion(22, 7, '#B98250', 3),
      cushion(22, 7, '#B98250', 3),
      spring(at),
    ]
  },
  mug: (_, __, at) => [piece(at, 'mug-handle', {vy: -200, vr: rnd(-500, 500), floor: 604})],
}

function ofTV(room: Room, at: Point) {
  room.sound('glass', 'crack-big', 0.95)
  room.sound('glass', 'smash', 0.9, 70)
  room.sound('glass', 'debris', 0.4, 400)
  const near = (rx: number, up: number, down: number) => ({
    x: at.x + rnd(-rx, rx),
    y: at.y + rnd(-up, down),
  })
  const glass = Array.from({length: 8}, (_, i) =>
    chip(near(30, 16, 10), i % 2 ? '#9DB4D6' : '#2E3147', rnd(7, 12), {dir: UP, power: 0.8}),
  )
  const parts = [
    {w: 56, h: 30, color: '#4A4E6B', radius: 8},
    {w: 44, h: 26, color: '#4A4E6B', radius: 7},
    {w: 30, h: 5, color: colors.ink, radius: 2.5, rim: 0},
    {w: 26, h: 5, color: colors.ink, radius: 2.5, rim: 0},
  ].map(look =>
    stick(at, look, {
      ...near(24, 14, 6),
      vx: rnd(-180, 180),
      vy: -rnd(160, 280),
      vr: rnd(-300, 300),
      floor: 606 - look.h / 2,
    }),
  )
  return [...glass, ...parts]
}
