/** What a blow does to each thing of the kitchen, what is left of it, and how the tough ones land. */
import {ease} from '../../../platform/curves.ts'
import {clamp, rnd} from '../../../services/numbers.ts'
import {type Point, radians} from '../../../services/points.ts'
import {type Hits, hitThing, type ItemBlow, smash} from '../room/damage.ts'
import {launch} from '../room/flights.ts'
import {centreOf, type Item} from '../room/Item.ts'
import type {ThingId} from '../room/ids.ts'
import {dropShade, flicker} from '../room/lampHits.ts'
import {hitMirror} from '../room/mirror.ts'
import type {Room} from '../room/Room.ts'
import {chip, chipsOf, disc, piece, type Shard, stick, UP} from '../room/shards.ts'
import {swayOnHook} from '../room/swayOnHook.ts'
import {hitTable} from '../room/table.ts'
import {countWreck} from '../room/wrecks.ts'
import {isInCabinet} from './counter.ts'
import type {Drawers} from './Drawers.ts'
import {hitFridge} from './fridge.ts'
import {FRIDGE_FOODS, ID, KITCHEN_ROOM} from './kitchenRoom.ts'

export function isHidden(room: Room, drawers: Drawers, {def}: Item) {
  const {behind, opensAt, inStand, drawer} = def
  if (drawer !== undefined) return drawers.isToolHidden(drawer)
  if (inStand !== undefined) return room.damageOf('stand') < inStand
  if (!behind) return false
  const front = room.item(behind)
  return opensAt === undefined ? !front.dead : front.hits < opensAt
}

const knock = (room: Room, {def: {mat}}: Item, volume: number) => {
  if (mat === 'metal') room.effect('clang', 0.5 * volume)
  else room.sound(mat === 'wood' ? 'wood' : 'plastic', 'hit', 0.5 * volume)
}

export function hitKitchen(room: Room, drawers: Drawers, blow: ItemBlow) {
  const {item, by} = blow
  const {id, drawer} = item.def
  if (id === ID.fridge) return hitFridge(room, item, by)
  if (drawer !== undefined) {
    knock(room, item, 0.8)
    drawers.all[drawer]!.takeTool()
    const way = {vx: rnd(-120, 120), vy: -rnd(240, 320), vr: rnd(-500, 500)}
    return launch(room, item, {...way, harmless: true})
  }
  if (id === ID.teapot && !item.hits) loseLid(room, item)
  hitThing(room, HITS, blow)
}

function loseLid(room: Room, item: Item) {
  const {x, y} = centreOf(item)
  room.setDamage(ID.teapot, 1)
  room.sound('ceramic', 'hit', 0.8)
  room.debris.add([lid({x, y: y - 23}, 'k-lid')])
}

const lid = (at: Point, art: string) =>
  piece(at, art, {
    vx: rnd(-160, 160),
    vy: -rnd(420, 520),
    vr: rnd(-700, 700),
    rollAfter: true,
  })

function soup(room: Room, x: number, count: number) {
  room.debris.add(
    Array.from({length: count}, () =>
      disc({x: x + rnd(-24, 24), y: 234}, rnd(6, 10), '#F2A65A', {
        vx: rnd(-160, 160),
        vy: -rnd(260, 420),
        floor: rnd(392, 440),
      }),
    ),
  )
}

const HITS: Hits = {
  table: hitTable,
  mirror: hitMirror,
  [ID.pot](room, item) {
    const {x} = centreOf(item)
    room.wobble(item)
    if (item.hits === 1) {
      room.effect('clang', 0.9)
      room.effect('water', 0.4, 70)
      room.debris.add([lid({x, y: 224}, 'k-pot-lid')])
      soup(room, x, 3)
      return room.setTV('static')
    }
    countWreck(room, item)
    room.setTV('dead')
    room.effect('clang', 1)
    room.sound('stone', 'hit', 0.5)
    room.effect('water', 0.6, 90)
    soup(room, x, 4)
    room.debris.blot({x, y: 392, rx: 34, ry: 6, color: 'rgba(242,166,90,0.5)'})
    room.haptic('heavy')
    room.haptic('rigid', 90)
  },
  /** This lamp hangs from the ceiling. */
  lamp(room, item, at) {
    if (item.hits < 2) {
      swayOnHook(room, item, 5, 3000, 1500)
      return flicker(room, item, at)
    }
    countWreck(room, item)
    room.lamp.goOut()
    room.effect('bulb', 0.85)
    room.haptic('heavy')
    dropShade(room, item)
  },
  [ID.pan](room, item) {
    room.haptic('medium')
    if (item.hits < item.def.need!) {
      room.effect('clang', 0.85)
      return swayOnHook(room, item, 16, 2800, 760)
    }
    room.effect('clang', 0.6)
    launch(room, item, {vx: rnd(-60, 60), vy: -40, vr: rnd(-240, 240)})
  },
  [ID.flour](room, item) {
    const at = centreOf(item)
    if (item.hits > 1) return smash(room, item, at)
    room.effect('land', 0.55)
    room.effect('whoosh', 0.35, 50)
    room.debris.puff({x: at.x + 14, y: at.y - 20}, 2)
    room.setDamage(ID.flour, 1)
    room.wobble(item)
  },
  bin(room, item) {
    if (room.damageOf('bin')) room.sound('plastic', 'hit', 0.8)
    else spillBin(room, item)
    if (item.hits > 1 && Math.abs(item.rot) <= 5) tipBin(room, item)
    else room.wobble(item)
  },
}

// The bin

function spillBin(room: Room, item: Item) {
  const {x, y} = centreOf(item)
  const fling = (art: string, dx: number, vx: [number, number], vy: [number, number], extra = {}) =>
    piece({x: x + dx, y: y - 22}, art, {
      vx: -rnd(...vx),
      vy: -rnd(...vy),
      vr: rnd(-500, 500),
      ...extra,
    })
  room.setDamage('bin', 1)
  room.sound('plastic', 'hit', 0.9)
  room.effect('toss', 0.5, 40)
  room.debris.add([
    fling('k-bin-lid', 0, [60, 160], [400, 480], {flat: true}),
    fling('k-banana', -4, [90, 200], [300, 380], {flat: true}),
    fling('k-paper', 4, [40, 140], [260, 340], {rollAfter: true}),
    fling('k-can', 0, [130, 220], [220, 300], {rollAfter: true}),
  ])
}

/** Tips the bin over to the left, about its lower edge. */
function tipBin(room: Room, item: Item) {
  const {cx, cy} = item.def
  const {x, y} = centreOf(item)
  const foot = {x: x - 18, y: y + 36}
  countWreck(room, item)
  item.takeOff()
  item.shade(0)
  const turn = (degrees: number) => {
    const angle = radians(degrees)
    item.put(
      foot.x + 18 * Math.cos(angle) + 36 * Math.sin(angle) - cx,
      foot.y + 18 * Math.sin(angle) - 36 * Math.cos(angle) - cy,
      degrees,
    )
  }
  room.clock.animate(
    380,
    part => turn(-90 * part ** 2),
    () => {
      room.sound('plastic', 'hit', 1)
      room.effect('land', 0.45)
      room.shake(0.1)
      room.clock.animate(
        180,
        part => turn(-90 + 5 * Math.sin(Math.PI * part)),
        () => item.comeToRest([foot.x - 56, foot.y - 42, foot.x + 4, foot.y + 2]),
      )
    },
  )
}

// What is left

/** Plays the breaking of one kind of thing, and returns its pieces. */
type Remains = (left: Left) => Shard[]
type Left = {
  room: Room
  x: number
  y: number
  /** The height at which its contents spill on the floor. */
  ground: number
  chips: (count: number) => Shard[]
  /** A piece with a picture. It stays near the fridge or the cabinet if the thing was in there, or else flies off. */
  part: (art: string, vx: [number, number], vy?: [number, number]) => Shard
}

export function kitchenRemains(room: Room, item: Item, {x, y}: Point): Shard[] {
  const {id, h} = item.def
  const inFridge = FRIDGE_FOODS.includes(id) && Math.abs(item.dx) < 2 && Math.abs(item.dy) < 2
  const inCabinet = isInCabinet(item)
  const ground = inFridge ? rnd(397, 403) : inCabinet ? rnd(400, 410) : clamp(y + h, 380, 612)
  const chips = (count: number) => chipsOf(item.def, {x, y}, count)
  const part: Left['part'] = (art, vx, vy = [200, 300]) =>
    piece({x, y}, art, {
      vx: rnd(...vx),
      vy: -rnd(...vy),
      vr: rnd(-240, 240),
      ...((inFridge || inCabinet) && {floor: ground - 5, stay: true}),
    })
  return (REMAINS[id] ?? PLATE)({room, x, y, ground, chips, part})
}

const PLATE: Remains = ({room, chips}) => {
  room.effect('plate', 0.95)
  return chips(5)
}

const CUP: Remains = ({room, chips, part}) => {
  room.effect('mug', 0.95)
  return [...chips(5), part('mug-handle', [-160, 160])]
}

const spill = ({room, x, ground}: Left, rx: number, ry: number, color: string, grow?: number) =>
  room.debris.blot({x, y: ground, rx, ry, color, grow})

const REMAINS: Partial<Record<ThingId, Remains>> = {
  cupA: CUP,
  cupC: CUP,
  cupB({room, chips}) {
    room.sound('glass', 'smash', 0.95)
    room.sound('glass', 'debris', 0.4, 300)
    return chips(7)
  },
  bowl({room, chips}) {
    room.effect('plate', 0.95)
    room.effect('plate', 0.75, 90)
    room.effect('plate', 0.6, 190)
    return chips(9)
  },
  [ID.teapot]({room, x, chips}) {
    room.effect('pot', 0.95)
    room.effect('water', 0.5, 120)
    room.debris.blot({x, y: 604, rx: 46, ry: 9, color: 'rgba(176,120,70,0.4)'})
    return chips(5)
  },
  [ID.flour](left) {
    const {room, x, y, part} = left
    room.effect('land', 0.9)
    room.effect('whoosh', 0.7, 60)
    room.debris.puff({x, y: y - 16}, 4)
    spill(left, 62, 11, 'rgba(255,255,255,0.92)')
    room.shake(0.1)
    return [part('k-sack-flat', [-60, 60], [140, 200])]
  },
  [ID.flowerpot]({room, x, y, chips}) {
    room.effect('mug', 0.95)
    const flowers = ['#FF8FB1', '#FFD34D', '#FF9D2E'].map(color =>
      disc({x, y: y - 6}, 11, color, {vx: rnd(-260, 260), vy: -200, rollAfter: true}),
    )
    return [...chips(5), ...flowers]
  },
  stool({room, x, y, part}) {
    room.effect('wood', 0.95)
    room.shake(0.15)
    const legs = [
      [-16, 8, 34],
      [16, 8, 34],
      [0, 4, 30],
      [0, 12, 40],
    ].map(([dx, dy, w]) =>
      stick({x: x + dx!, y: y + dy!}, {w: w!, h: 7, color: '#C98B55', radius: 3, rim: 2.2}),
    )
    return [part('k-stool-seat', [-90, 90], [420, 520]), ...legs]
  },
  chicken(left) {
    const {room, part} = left
    room.effect('slap', 0.95)
    room.sound('plastic', 'hit', 0.5)
    spill(left, 30, 6, 'rgba(233,153,63,0.35)')
    return [
      part('k-chicken-flat', [-30, 30], [120, 180]),
      part('k-chicken-leg', [-180, -80], [240, 320]),
      part('k-chicken-leg', [80, 180], [240, 320]),
    ]
  },
  oil(left) {
    const {room, x, y} = left
    room.sound('plastic', 'smash', 0.85)
    room.effect('squirt', 0.6, 60)
    spill(left, 34, 7, '#F6D58A', 700)
    return [
      stick({x, y}, {w: 18, h: 22, color: '#F6D58A', radius: 5, rim: 2.2}),
      disc({x, y: y - 12}, 9, '#F2836B', {rollAfter: true}),
    ]
  },
  rice(left) {
    const {room, x, y, part} = left
    room.effect('toss', 0.6)
    room.sound('plastic', 'hit', 0.6)
    room.debris.puff({x, y: y - 6}, 2)
    spill(left, 40, 8, '#FFFBF2')
    return [part('k-rice-flat', [-50, 50], [120, 180])]
  },
  milk(left) {
    const {room, part} = left
    room.effect('squirt', 0.9)
    room.effect('slap', 0.6, 40)
    spill(left, 40, 8, 'rgba(255,255,255,0.92)')
    return [part('k-milk-crush', [-60, 120])]
  },
  meat(left) {
    const {room, part} = left
    room.effect('slap', 0.95)
    room.sound('plastic', 'hit', 0.5)
    spill(left, 26, 6, 'rgba(242,114,127,0.35)')
    return [part('k-steak-flat', [-40, 140])]
  },
  bento(left) {
    const {room, x, y, part} = left
    room.sound('plastic', 'smash', 0.85)
    room.effect('slap', 0.5, 60)
    spill(left, 34, 7, 'rgba(255,255,255,0.95)')
    const cover = {w: 30, h: 7, color: '#7FC8A9'}
    return [
      stick({x, y: y - 10}, cover, {vy: -rnd(320, 400)}),
      part('k-egg', [-120, 120], [240, 300]),
    ]
  },
  broccoli({room, x, y, part}) {
    room.effect('fruit', 0.8)
    room.sound('wood', 'hit', 0.4)
    return [
      part('k-floret', [-160, -40]),
      part('k-floret', [60, 180]),
      stick({x, y: y + 6}, {w: 9, h: 22, color: '#B7DE8A', radius: 4}),
    ]
  },
  apple(left) {
    const {room, part} = left
    room.effect('fruit', 0.95)
    spill(left, 22, 5, 'rgba(255,241,222,0.6)')
    return [part('k-apple-half', [-160, -40]), part('k-apple-half', [60, 180])]
  },
  /** The pot comes down, soup and all. */
  [ID.pot](left) {
    const {room, x, y} = left
    room.effect('clang', 1)
    room.effect('water', 0.8, 60)
    room.sound('stone', 'hit', 0.4, 200)
    room.debris.blot({x, y: y + 16, rx: 66, ry: 11, color: 'rgba(242,166,90,0.5)', grow: 900})
    const way = {vx: rnd(-30, 30), vy: -rnd(80, 120), vr: 0, floor: y + 4, stay: true}
    return [
      piece({x, y: y - 6}, 'k-pot-down', way),
      ...['#FF8A3D', '#F6D49A', '#5FAE6E'].map((color, i) =>
        disc({x, y}, 13 - i, color, {vx: rnd(-220, 220), rollAfter: true}),
      ),
    ]
  },
}

// Landings

export function landKitchen(room: Room, item: Item, {x, y}: Point) {
  const {id, drawer, h} = item.def
  item.comeToRest()
  if (drawer !== undefined) return knock(room, item, 1)
  if (id === ID.pan) {
    room.debris.spark({x, y: y + 0.6 * h}, true)
    room.effect('clang', 1)
    room.haptic('heavy')
    room.haptic('medium', 80)
    room.shake(0.14)
    room.setDamage(ID.pan, 1)
    room.debris.add(
      [1, 2].map(() =>
        chip({x: x + rnd(-20, 20), y: y + h}, KITCHEN_ROOM.floor.dust, 4, {dir: UP, power: 0.4}),
      ),
    )
    return countWreck(room, item)
  }
  if (id !== 'bin') return room.sound('plastic', 'hit', 0.7)
  room.sound('plastic', 'hit', 0.9)
  if (!room.damageOf('bin')) spillBin(room, item)
  const [turned, down] = [item.rot, item.dy]
  const flat = Math.round((turned - 90) / 180) * 180 + 90
  const out = ease.out(ease.cubic)
  const end = room.clock.animate(220, part => {
    if (item.held || item.flying) return end()
    item.put(item.dx, down + 18 * out(part), turned + (flat - turned) * out(part))
  })
  countWreck(room, item)
}
