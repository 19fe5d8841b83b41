/** Small things on the kitchen's wall and its second counter, and the calendar. */
import {rnd} from '../../../services/numbers.ts'
import type {Point} from '../../../services/points.ts'
import {inBox} from '../room/geometry.ts'
import type {Room} from '../room/Room.ts'
import type {Grab} from '../room/RoomRules.ts'
import {chip, DOWN, disc, makeShard, stick} from '../room/shards.ts'
import {breakOnLanding, drop, dropOutlet, gush, hitOutlet, PUDDLE, wear} from '../room/stages.ts'
import {bits, board, chunk, flying, landMs} from './bits.ts'
import {SPOTS, type SpotId} from './kitchenRoom.ts'
import {dropMicro, hitMicro, MICRO_GONE} from './microwave.ts'

/** The stage of damage at which each spot has gone. */
const LAST: Record<SpotId, number> = {
  micro: MICRO_GONE,
  jar: 1,
  basil: 1,
  wshelf: 2,
  cereal: 1,
  koutlet: 3,
  bucket: 2,
  counter2: 5,
  water: 4,
}
const IDS = Object.keys(SPOTS) as SpotId[]
const SOIL = 'rgba(122,86,52,0.75)'

const isLive = (room: Room, id: SpotId) => room.damageOf(id) < LAST[id]

export function spotAt(room: Room, at: Point): ((by: number) => void) | undefined {
  const id = IDS.find(id => isLive(room, id) && inBox(SPOTS[id], at, id === 'koutlet' ? 5 : 0))
  return id && (by => HITS[id](room, by, at))
}

const away = (at: Point, x: number) => (at.x < x ? 1 : -1)

const HITS: Record<SpotId, (room: Room, by: number, at: Point) => void> = {
  micro: hitMicro,
  counter2: hitCounter2,
  wshelf: hitWallShelf,
  bucket: hitBucket,
  water: hitWater,
  koutlet: room => hitOutlet(room, 'koutlet', OUTLET),
  jar(room, _, at) {
    room.sound('glass', 'hit', 0.5)
    dropJar(room, away(at, 612))
  },
  basil(room, _, at) {
    room.sound('ceramic', 'hit', 0.5)
    dropBasil(room, away(at, 657))
  },
  cereal(room) {
    room.sound('plastic', 'hit', 0.5)
    dropCereal(room)
  },
}

// The second counter

const PANEL = {w: 44, h: 56, color: '#FFFBF2', radius: 5}

function hitCounter2(room: Room, by: number) {
  wear(room, 'counter2', by, [
    () => {
      room.sound('wood', 'hit', 0.7)
      room.effect('fdoor', 0.45, 40)
    },
    () => {
      room.sound('wood', 'crack', 0.8)
      const wok = flying({x: 640, y: 352}, 'k-wok', {
        vx: rnd(50, 120),
        vy: -rnd(100, 160),
        vr: rnd(-120, 120),
        floor: rnd(420, 432),
        flat: true,
      })
      const way = {vx: -rnd(10, 40), vy: -rnd(120, 180)}
      room.debris.add([board({x: 590, y: 330, ...PANEL}, way, [398, 420]), wok])
      room.effect('clang', 0.8, landMs(wok))
    },
    () => {
      room.sound('wood', 'crack-big', 0.8)
      const way = {vx: rnd(0, 20), vy: -rnd(120, 180)}
      room.debris.add([
        board({x: 668, y: 326, ...PANEL}, way, [398, 420]),
        chunk({x: 652, y: 276}, '#E9B98C', [9, 9], [388, 404]),
      ])
      room.shake(0.1)
    },
    () => {
      room.sound('wood', 'crack', 0.9)
      room.sound('wood', 'hit', 0.6, 60)
      const strip = {x: 614, y: 376, w: 96, h: 8, color: '#C9A989', radius: 3}
      room.debris.add([board(strip, {vx: rnd(-20, 20), vy: -rnd(80, 140)}, [390, 398])])
      room.shake(0.14)
    },
    () => {
      room.effect('wood', 1)
      room.sound('wood', 'crack-big', 0.9)
      room.debris.spark({x: 616, y: 320}, true)
      room.shake(0.3)
      room.haptic('heavy')
      room.haptic('heavy', 70)
      const top = {x: 616, y: 274, w: 100, h: 14, color: '#E9B98C', radius: 4}
      room.debris.add([
        board(top, {vx: rnd(-30, 30), vy: -rnd(160, 220)}, [400, 420]),
        ...[1, 2].map(() =>
          chunk({x: 616 + rnd(-30, 30), y: 330}, '#FFFBF2', [15, 18], [392, 440]),
        ),
      ])
      dropMicro(room, 0)
    },
  ])
}

// The wall shelf with its jar and basil

function hitWallShelf(room: Room, by: number) {
  const empty = () => {
    dropJar(room, 1, 0.5)
    dropBasil(room, 1, 0.3)
  }
  wear(room, 'wshelf', by, [
    () => {
      room.sound('wood', 'crack', 0.85)
      const splinter = {dir: DOWN, power: 0.4, floor: rnd(410, 424)}
      room.debris.add([chip({x: 666, y: 166}, '#C98B55', 8, splinter)])
      room.clock.after(80, empty)
    },
    () => {
      room.sound('wood', 'hit', 0.7)
      const plank = flying({x: 634, y: 160}, 'k-plank-fly', {
        vx: rnd(-30, 30),
        vy: -rnd(40, 80),
        r: 16,
        vr: rnd(-120, 120),
        floor: rnd(424, 436),
        flat: true,
      })
      room.debris.add([plank])
      room.sound('wood', 'hit', 0.8, landMs(plank))
      empty()
    },
  ])
}

function dropJar(room: Room, side: number, speed = 1) {
  if (room.damageOf('jar')) return
  room.setDamage('jar', 1)
  const jar = flying({x: 612, y: 127}, 'k-jar-fly', {
    vx: side * rnd(30, 90) * speed,
    vy: -rnd(80, 160),
    vr: side * rnd(120, 260),
    floor: rnd(414, 424),
  })
  breakOnLanding(room, jar, ({x, y}) => {
    room.sound('glass', 'smash', 0.95)
    room.sound('glass', 'debris', 0.4, 280)
    room.debris.blot({x, y: y + 22, rx: 34, ry: 7, color: 'rgba(242,179,61,0.92)'})
    room.debris.blot({x: x + 4, y: y + 21, rx: 16, ry: 4, color: 'rgba(214,140,40,0.9)'})
    const lid = {vx: rnd(-140, 140), vy: -rnd(140, 220), vr: 0, floor: y + rnd(14, 22)}
    room.debris.add([
      flying({x, y}, 'k-jar-lid', {...lid, slides: true}),
      ...bits({x, y: y + 14}, '#EAF4F8', 3, [8, 10]),
    ])
  })
}

function dropBasil(room: Room, side: number, speed = 1) {
  if (room.damageOf('basil')) return
  room.setDamage('basil', 1)
  const pot = flying({x: 657, y: 128}, 'k-basil-fly', {
    vx: side * rnd(30, 90) * speed,
    vy: -rnd(80, 150),
    vr: side * rnd(200, 320),
    floor: rnd(416, 426),
  })
  breakOnLanding(room, pot, ({x, y}) => {
    room.effect('pot', 0.85)
    room.debris.blot({x, y: y + 18, rx: 30, ry: 7, color: SOIL})
    // The pot comes to rest upside down.
    const start = {x, y: y - 2, vx: 0, vy: 0, r: 180, vr: 0, floor: y - 2, stay: true}
    room.debris.add([makeShard(start, {kind: 'img', art: 'k-basil-fly'})])
  })
}

/** A sweep over the shelf throws down both the jar and the basil. */
export function grabShelf(room: Room, at: Point): Grab | undefined {
  const isEmpty = room.damageOf('jar') && room.damageOf('basil')
  if (isEmpty || !inBox([586, 96, 684, 172], at)) return
  const sweep = (by: number) => {
    const side = Math.sign(by)
    const [first, second] = side > 0 ? [dropBasil, dropJar] : [dropJar, dropBasil]
    first(room, side, 1.6)
    room.clock.after(70, () => second(room, side, 1.6))
    room.say({x: 604, y: 98}, room.words.sweepWord)
    room.effect('sweep', 0.7)
    room.haptic('medium')
  }
  return {
    along: 'x',
    move(by) {
      if (Math.abs(by) <= 40) return true
      sweep(by)
      return false
    },
    end: by => Math.abs(by) > 20 && sweep(by),
  }
}

// Water

function hitBucket(room: Room, by: number) {
  wear(room, 'bucket', by, [
    () => {
      room.sound('plastic', 'crack', 0.8)
      gush(room, {x: 700, y: 236}, [400, 428], -1)
      room.debris.blot({x: 700, y: 412, rx: 54, ry: 10, color: PUDDLE, grow: 3400})
    },
    () => {
      room.effect('whoosh', 0.4)
      const bucket = flying({x: 707, y: 222}, 'k-bucket-fly', {
        vx: -rnd(60, 110),
        vy: -rnd(60, 120),
        vr: -rnd(80, 160),
        floor: rnd(434, 444),
        rollAfter: true,
      })
      const [rolling] = room.debris.add([bucket])
      room.clock.after(landMs(bucket), () => {
        const x = bucket.start.x + rolling!.path.at(-1)!.x + 20
        room.effect('land', 0.7)
        room.effect('water', 0.85)
        room.debris.blot({x, y: 448, rx: 64, ry: 11, color: PUDDLE, grow: 2600})
        room.shake(0.12)
      })
    },
  ])
}

function hitWater(room: Room, by: number) {
  const rolling = (at: Point, art: string, vx: number, vy: number, vr: number) =>
    flying(at, art, {vx, vy, vr, floor: rnd(412, 425), rollAfter: true})
  wear(room, 'water', by, [
    () => {
      room.sound('plastic', 'hit', 0.8)
      const drip = () =>
        drop({x: 698, y: 312}, {vx: rnd(-40, 20), vy: rnd(30, 140), floor: rnd(392, 400)})
      room.debris.add([
        rolling({x: 698, y: 301}, 'k-tap', -rnd(80, 160), -rnd(200, 280), rnd(-500, 500)),
        drip(),
        drip(),
      ])
    },
    () => {
      room.sound('plastic', 'hit', 0.7)
      room.effect('fdoor', 0.4, 40)
      room.debris.add([
        rolling({x: 704, y: 352}, 'k-cups', -rnd(60, 120), -rnd(80, 140), -rnd(100, 300)),
      ])
    },
    () => {
      room.sound('plastic', 'crack', 0.9)
      room.effect('clang', 0.4)
      const bar = {w: 28, h: 5, color: '#B9C2CC', radius: 2, rim: 2}
      const way = {vx: -rnd(40, 100), floor: rnd(410, 420), stay: true}
      room.debris.add([stick({x: 707, y: 324}, bar, way)])
      room.shake(0.1)
    },
    () => {
      room.sound('plastic', 'smash', 1)
      room.sound('plastic', 'debris', 0.5, 300)
      room.debris.spark({x: 707, y: 320}, true)
      room.shake(0.25)
      room.haptic('heavy')
      room.haptic('medium', 70)
      room.debris.add([
        ...['#F7F7F2', '#F7F7F2', '#E3E8EA', '#F7F7F2'].map(color =>
          chunk({x: 707 + rnd(-14, 14), y: 320 + rnd(-30, 30)}, color, [14, 17], [394, 436]),
        ),
        disc({x: 715, y: 300}, 10, '#6F8FE8', {
          floor: rnd(400, 430),
          rollAfter: true,
          stay: true,
        }),
      ])
      // The bottle stood on the dispenser, and falls with it.
      if (room.damageOf('bucket') < 2) hitBucket(room, 2 - room.damageOf('bucket'))
    },
  ])
}

// On the fridge

export function dropCereal(room: Room) {
  if (room.damageOf('cereal')) return
  room.setDamage('cereal', 1)
  const box = flying({x: 86, y: 156}, 'k-cereal-fly', {
    vx: rnd(40, 100),
    vy: -rnd(80, 140),
    vr: rnd(200, 360),
    floor: rnd(410, 420),
    flat: true,
  })
  const [rolling] = room.debris.add([box])
  room.clock.after(landMs(box), () => {
    const x = box.start.x + rolling!.path.at(-1)!.x + 6
    room.effect('slap', 0.35)
    room.effect('sweep', 0.35)
    room.debris.blot({x, y: 432, rx: 26, ry: 6, color: 'rgba(246,200,110,0.95)'})
  })
}

// The calendar

/** The pages that each blow tears off. */
const PAGES = [[13], [14, 15], [16, 17, 18]]

export function hitCalendar(room: Room, by: number) {
  const tear = (pages: number[]) => () => {
    room.effect('toss', 0.45)
    room.debris.addBehind(
      pages.map(page =>
        flying({x: 498 + rnd(-4, 4), y: 120}, `k-cal-p${page}`, {
          vx: rnd(-30, 30),
          vy: -rnd(10, 35),
          vr: rnd(-90, 90),
          floor: rnd(381, 395),
          flat: true,
        }),
      ),
    )
  }
  wear(room, 'cal', by, [
    ...PAGES.map(tear),
    () => {
      room.sound('wood', 'hit', 0.5)
      room.debris.add([
        flying({x: 498, y: 114}, 'k-cal-fly', {
          vx: -rnd(100, 140),
          vy: -rnd(20, 60),
          vr: rnd(-40, 40),
          floor: rnd(404, 412),
          flat: true,
        }),
      ])
      room.effect('slap', 0.45, 620)
    },
  ])
}

// What hangs on tiles that have gone

const OUTLET = {x: 108.5, y: 239.5}
const CALENDAR_NAIL = {x: 498, y: 62}
const SHELF_PINS = [
  {x: 601, y: 163},
  {x: 667, y: 163},
]

export function bareSpots(room: Room, isBare: (at: Point) => boolean) {
  if (isLive(room, 'wshelf') && SHELF_PINS.some(isBare)) hitWallShelf(room, 2)
  if (isBare(OUTLET)) dropOutlet(room, 'koutlet', OUTLET, 'k-outlet-fly')
  if (room.damageOf('cal') < 4 && isBare(CALENDAR_NAIL)) {
    room.setDamage('cal', 3) // so that it falls with its pages
    hitCalendar(room, 1)
  }
}
