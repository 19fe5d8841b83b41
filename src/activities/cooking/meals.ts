/** What there is to cook: every meal brings three vegetables. */
import type {Kitchen} from './Kitchen.ts'
import {VEG_ART, type VegKind} from './kitchenArt.ts'
import {area, makeShape, type Vertex} from './outlines.ts'
import {restingGroup} from './tossGroups.ts'
import {BATCH_MENU} from './vegetables.ts'

const DROP_SPOTS = [
  {x: 178, y: 160, a: -0.12},
  {x: 98, y: 282, a: 0.08},
  {x: 258, y: 284, a: -0.06},
]

/** Drops the next three vegetables. What was left on the board or flies stays. */
export function nextBatch(kitchen: Kitchen) {
  kitchen.meal++
  kitchen.phase = 'kitchen'
  kitchen.everCut.clear()
  kitchen.plate = kitchen.card = kitchen.charred = kitchen.tip = undefined
  kitchen.plateItems = []
  kitchen.dumped = []
  kitchen.tossCount = kitchen.cookedAt = kitchen.burn = kitchen.servedAt = kitchen.servedBurn = 0
  kitchen.leave = kitchen.idle = 0
  kitchen.shrinking = false
  kitchen.dish = ''
  kitchen.season.batch()
  kitchen.groups = kitchen.groups.map(restingGroup)
  const kinds = BATCH_MENU[(kitchen.meal - 1) % BATCH_MENU.length]!
  kitchen.batchLines = kitchen.host.takeLines(kinds)
  for (const [i, kind] of kinds.entries()) dropVegetable(kitchen, kind, i)
}

function dropVegetable(kitchen: Kitchen, kind: VegKind, i: number) {
  const line = kitchen.batchLines[i]!
  const poly: Vertex[] = []
  for (const [x, y] of VEG_ART[kind].poly) {
    const last = poly.at(-1)
    if (!last || Math.hypot(x - last.x, y - last.y) > 0.01) poly.push({x, y, c: 0})
  }
  const a0 = Math.abs(area(poly))
  const vid = kitchen.takeId()
  const fit = kitchen.host.fit(line, kind)
  const shape = makeShape({kind, vid, line, fit, poly, cuts: [], a0})
  kitchen.pieces.push({
    id: kitchen.takeId(),
    shape,
    whole: true,
    ...DROP_SPOTS[i]!,
    vx: 0,
    vy: 0,
    va: 0,
    z: 300 + 120 * i,
    vz: -200,
    drop: 'falls',
    born: 0,
  })
  kitchen.cues.tell({kind: 'fresh', shape})
}
