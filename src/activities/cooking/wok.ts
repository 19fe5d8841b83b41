/** Food on its way, and in the wok. */
import {clamp} from '../../services/numbers.ts'
import type {PieceFlight, WokItem} from './food.ts'
import type {Kitchen} from './Kitchen.ts'
import {TOSS_LAND_LAG, TOSS_VARIANTS, throwGroup, tossGroupAt, tossSlotOf} from './tossGroups.ts'
import {WOK} from './world.ts'

/** What a toss cooks: three of them are enough. */
const PER_TOSS = 0.34
const FLAME_MS = 550

const tossTime = ({now, tossT0}: Kitchen) => (now - tossT0) / 1000

export function moveFood(kitchen: Kitchen, dt: number) {
  const {now, season, cues, flame} = kitchen
  landFlights(kitchen)
  kitchen.wokJ *= Math.exp(-7 * dt)
  if (kitchen.wokJ < 0.002) kitchen.wokJ = 0
  followGroups(kitchen)
  const on = kitchen.wok.length > 0
  if (on) kitchen.changed = true
  if (on !== kitchen.wokOn) {
    kitchen.wokOn = on
    cues.tell({kind: 'wok', on})
  }
  if (flame && now - flame.t0 > FLAME_MS) kitchen.flame = undefined
  if (season.tick(dt, now, kitchen.wok)) kitchen.changed = true
  if (season.grab) kitchen.idle = 0
}

function landFlights(kitchen: Kitchen) {
  const {fly, now} = kitchen
  if (!fly.length) return
  kitchen.changed = true
  const landed = fly.filter(({t0, dur}) => now - t0 >= dur)
  if (!landed.length) return
  kitchen.fly = fly.filter(flight => !landed.includes(flight))
  for (const flight of landed) {
    if (flight.dest === 'wok') landInWok(kitchen, flight)
    else {
      landOnPlate(kitchen, flight)
      kitchen.cues.tell({kind: 'land'})
    }
  }
}

function landInWok(kitchen: Kitchen, {p, to, a0, spin}: PieceFlight) {
  const {season, now, burn, cues} = kitchen
  const [wx, wy, a] = [to.x - WOK.x, to.y - WOK.y, a0 + spin]
  const item: WokItem = {
    p,
    wx,
    wy,
    a,
    z: 0,
    done: 0,
    owed: 0,
    burn,
    g: -1,
    v: 0,
    ex: wx,
    ey: wy,
    ea: a,
    air: false,
    fl: {},
    mixK: 0,
  }
  joinGroup(kitchen, item)
  kitchen.wok.push(item)
  season.enter(item)
  season.landed(now)
  cues.tell({kind: 'sizzle'})
}

export function landOnPlate(kitchen: Kitchen, flight: PieceFlight) {
  const {p, to, a0, spin, done, burn, sauce} = flight
  kitchen.plateItems.push({p, x: to.x, y: to.y, a: a0 + spin, done, burn, sauce})
}

/** Without `force` only one that isn't in the air; while all are, the item lies where it fell. */
function joinGroup(kitchen: Kitchen, item: WokItem, force = false) {
  const {groups} = kitchen
  const t = tossTime(kitchen)
  const {g, v} = tossSlotOf(item.p.id)
  const turns = groups.map((_, k) => (g + k) % groups.length)
  const free = force ? g : turns.find(turn => t >= groups[turn]!.L + TOSS_LAND_LAG)
  if (free === undefined) return
  const pose = tossGroupAt(groups[free]!, t)
  item.g = free
  item.v = v
  item.ex = item.wx - pose.x
  item.ey = item.wy
  item.ea = item.a - TOSS_VARIANTS[v]!.m * pose.a
}

function followGroups(kitchen: Kitchen) {
  const {wok, groups} = kitchen
  if (!wok.length) return
  const t = tossTime(kitchen)
  const poses = groups.map(group => tossGroupAt(group, t))
  for (const item of wok) {
    if (item.g < 0) continue
    const pose = poses[item.g]!
    const {h, m} = TOSS_VARIANTS[item.v]!
    item.wx = item.ex + pose.x
    item.a = item.ea + m * pose.a
    item.z = h * pose.z
    if (item.air && t >= groups[item.g]!.L + TOSS_LAND_LAG) land(item)
  }
}

function land(item: WokItem) {
  item.air = false
  item.done = Math.min(1, item.done + item.owed)
  item.owed = 0
}

/** Throws all that is in the wok. */
export function throwFood(kitchen: Kitchen) {
  const {wok, now} = kitchen
  const t = tossTime(kitchen)
  kitchen.groups = kitchen.groups.map(group => throwGroup(group, t))
  kitchen.tossT0 = now
  for (const item of wok) if (item.g < 0) joinGroup(kitchen, item, true)
  kitchen.groups.forEach((group, g) => {
    const members = wok.filter(item => item.g === g)
    if (members.length) group.vwx = driftOf(members, group.accX, group.vwx * group.L) / group.L
  })
  for (const item of wok) {
    item.air = true
    item.owed += PER_TOSS
  }
}

/** As much of a drift as leaves every member over the wok. */
function driftOf(members: readonly WokItem[], x: number, drift: number) {
  let [least, most] = [-Infinity, Infinity]
  for (const {ex, ey} of members) {
    const half = 0.6 * WOK.rx * Math.sqrt(Math.max(0, 1 - (ey / (0.5 * WOK.ry)) ** 2))
    least = Math.max(least, -half - ex - x)
    most = Math.min(most, half - ex - x)
  }
  return least > most ? 0 : clamp(drift, least, most)
}

/** Sets everything down where it is. */
export function settleFood(kitchen: Kitchen) {
  const t = tossTime(kitchen)
  kitchen.groups = kitchen.groups.map(group => {
    const {x, a} = tossGroupAt(group, t)
    return {L: 0, vz: 0, z0: 0, vwx: 0, va: 0, accX: x, accA: a}
  })
  for (const item of kitchen.wok) {
    item.z = 0
    if (item.air) land(item)
  }
}
