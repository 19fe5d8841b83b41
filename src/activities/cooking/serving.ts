/** Tossing, cooking, serving, and what becomes of food that nobody serves. */
import {clamp, rnd} from '../../services/numbers.ts'
import type {Kitchen} from './Kitchen.ts'
import {nextBatch} from './meals.ts'
import {settleFood, throwFood} from './wok.ts'
import {CHAR, PLATE, PLATE_SCALE, WOK, WOK_SCALE} from './world.ts'

const TOSSES = 3
/** It can't be tossed again before it is nearly down. */
const TOO_HIGH = 20
/** When cooked food begins to burn, and how long that takes. */
const COOK_TIMES = {ready: 4000, burn: 3500}
/** How long the wok is empty before the next vegetables come. */
const DUMP_MS = 900

/** The hand flicks the wok up. What is cooked goes onto the plate. */
export function doToss(kitchen: Kitchen) {
  const {wok, phase, now, cues, season} = kitchen
  if (!wok.length || phase !== 'kitchen' || wok.some(({z}) => z > TOO_HIGH)) return
  if (kitchen.cookedAt) return serve(kitchen)
  kitchen.tossCount++
  kitchen.wokJ = 1
  kitchen.flame = {t0: now}
  kitchen.idle = 0
  cues.tell({kind: 'shake', amount: 3})
  cues.tell({kind: 'toss'})
  throwFood(kitchen)
  season.tossed(wok)
  if (kitchen.tossCount >= TOSSES) kitchen.cookedAt = now
}

function serve(kitchen: Kitchen) {
  const {now, cues, season, batchLines} = kitchen
  const line = batchLines[0]!
  kitchen.phase = 'plating'
  kitchen.cookedAt = 0
  kitchen.servedBurn = kitchen.burn
  kitchen.burn = 0
  bringPlate(kitchen)
  kitchen.wokJ = 1
  cues.tell({kind: 'toss'})
  cues.tell({kind: 'shake', amount: 2})
  settleFood(kitchen)
  kitchen.dish = season.dish()
  flyToPlate(kitchen)
  kitchen.dishes++
  kitchen.servedAt = now
  kitchen.card = {line, t0: now + 900}
  cues.tell({kind: 'served', line})
}

function bringPlate(kitchen: Kitchen) {
  if (kitchen.plate) return
  kitchen.plate = {t0: kitchen.now}
  kitchen.cues.tell({kind: 'clink'})
}

/** One piece after the other, round the plate and farther and farther out. */
function flyToPlate(kitchen: Kitchen) {
  const {now, wok, season} = kitchen
  const n = wok.length
  const threadEvery = Math.max(1, Math.floor(n / 7))
  wok.forEach((item, i) => {
    const way = (2 * Math.PI * i) / n + rnd(-0.3, 0.3)
    const far = Math.sqrt((i + 0.5) / n)
    kitchen.fly.push({
      p: item.p,
      dest: 'plate',
      from: {x: WOK.x + item.wx, y: WOK.y + item.wy},
      to: {
        x: PLATE.x + Math.cos(way) * far * 0.52 * PLATE.rx,
        y: PLATE.y + Math.sin(way) * far * 0.42 * PLATE.ry,
      },
      t0: now + 60 + i * Math.min(60, 1200 / n),
      dur: 450,
      h: 90,
      s0: WOK_SCALE,
      s1: PLATE_SCALE,
      a0: item.a,
      spin: rnd(-1.2, 1.2),
      done: item.done,
      burn: item.burn,
      sauce: season.sauceOf(item),
      thread: season.threads && i % threadEvery === 0,
    })
  })
  kitchen.wok = []
}

/** One frame of heat, and what follows from it. */
export function cook(kitchen: Kitchen) {
  const {now, plate, charred, tip, cues} = kitchen
  if (kitchen.cookedAt && kitchen.wok.length) heat(kitchen)
  if (charred && !kitchen.shrinking && now - charred.t0 >= CHAR.black) {
    kitchen.shrinking = true
    cues.tell({kind: 'shrink'})
  }
  if (plate?.out && now - plate.out > 400) kitchen.plate = undefined
  if (kitchen.dumpedAt && !kitchen.fly.length && now - kitchen.dumpedAt > DUMP_MS) {
    kitchen.dumpedAt = 0
    nextBatch(kitchen)
  }
  const smokes = kitchen.burn > 0 || plate?.out || (charred && now - charred.t0 < 2000)
  if (smokes || (tip && now - tip.t0 < 1000)) kitchen.changed = true
  if (kitchen.phase === 'plating' && !kitchen.fly.length && now - kitchen.servedAt > 1100) {
    kitchen.phase = 'plated'
    kitchen.platedAt = now
  }
}

function heat(kitchen: Kitchen) {
  const {now, wok, cookedAt, cues, plate} = kitchen
  if (!plate && !kitchen.charred && wok.every(({z}) => z === 0)) bringPlate(kitchen)
  const level = clamp((now - cookedAt - COOK_TIMES.ready) / COOK_TIMES.burn, 0, 1)
  if (level !== kitchen.burn) {
    kitchen.burn = level
    for (const item of wok) item.burn = Math.max(item.burn, level)
  }
  if (level < 1 || kitchen.charred) return
  kitchen.charred = {t0: now}
  if (kitchen.plate) kitchen.plate.out = now
  cues.tell({kind: 'burnt'})
  cues.tell({kind: 'shake', amount: 2})
}

/** Tips out what is burnt, to the right when the finger goes there. True when it went. */
export function dump(kitchen: Kitchen, dx: number) {
  const {now, wok, charred, tip, cues, season} = kitchen
  const shrunk = charred && now - charred.t0 >= CHAR.black + CHAR.shrink
  if (!shrunk || tip || !wok.length) return false
  kitchen.tip = {t0: now, dir: dx > 8 ? 1 : -1}
  kitchen.idle = 0
  kitchen.wokJ = 1
  for (const item of wok) item.sauce = season.sauceOf(item)
  kitchen.dumped = wok
  kitchen.dumpedAt = now
  kitchen.wok = []
  // The fire is out, and the sauce goes with the food: what is poured in now is raw.
  kitchen.burn = kitchen.cookedAt = 0
  kitchen.spilled = season.globalSauce()
  season.empty()
  cues.tell({kind: 'dump'})
  cues.tell({kind: 'shake', amount: 4})
  return true
}
