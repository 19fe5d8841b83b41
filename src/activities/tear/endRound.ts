/** What the toy does by itself: it turns to what is left, and ends the round with a breath. */
import {clamp} from '../../services/numbers.ts'
import {stick} from './customs.ts'
import {isBare, labelsLeft, type TearRound} from './round.ts'
import type {TearEngine} from './TearEngine.ts'
import {autoTurn, spun, stepsTo} from './turning.ts'

const TURN_AFTER = 520
const CLEAN_FOR = 600
/** After the end, then after the breath began. */
const BREATH = {at: 450, out: 1050, stamp: 2450}
const NEXT_ROUND = 1800
/** What comes later than that comes without a sound. */
const LATE = 250

export function turnToWhatIsLeft(toy: TearEngine, G: TearRound) {
  const {now} = toy
  const {side, body, pendingCustom} = G
  if (G.doneAt !== undefined || spun(body) || G.incoming || G.held.length || G.settle.h) {
    G.autoTurnAt = undefined
    return
  }
  if (pendingCustom && !side) {
    G.pendingCustom = undefined
    return stick(toy, pendingCustom)
  }
  remindOfGlue(toy, G)
  const target = nextSide(toy, G)
  if (target === undefined) {
    G.autoTurnAt = undefined
    return
  }
  G.autoTurnAt ??= now + TURN_AFTER
  if (now < G.autoTurnAt) return
  if (!pendingCustom && !(target === 0 && isBare(G, 0))) toy.tellOnce('backSide')
  autoTurn(toy, G, stepsTo(G, target))
}

function nextSide(toy: TearEngine, G: TearRound) {
  const {side} = G
  if ([...toy.ptrs.values()].some(({mode}) => mode)) return
  if (G.pendingCustom) return 0
  if (!isBare(G, side)) return
  const next = [3, 1, 2].map(by => (side + by) % 4).find(each => !isBare(G, each))
  return next ?? (side ? 0 : undefined)
}

/** Who has torn off all labels may not know that glue must go too. */
function remindOfGlue(toy: TearEngine, G: TearRound) {
  const {now} = toy
  const {labels, touchAt, residueTipAt} = G
  if (toy.ptrs.size || now - touchAt <= 3500 || residueTipAt >= touchAt) return
  if (labels.some(({detached}) => !detached) || isBare(G, G.side)) return
  G.residueTipAt = now
  toy.toast('residue', true)
}

/**
 * The wind takes what is on the floor; then come a breath and the stamp. What happened while the app slept is dated
 * to `gap`. True when the next round has begun.
 */
export function endRound(toy: TearEngine, G: TearRound, gap: number | undefined) {
  const {now} = toy
  if (G.doneAt === undefined) handToWind(toy, G, gap)
  else if (!G.breath) {
    const due = G.doneAt + BREATH.at
    if (now <= due) return false
    const late = now - due > LATE
    G.breath = {t0: late ? due : now, out: false}
    if (!late) toy.sound('breathIn')
  }
  if (G.breath) breatheOut(toy, G, G.breath)
  const {stampedAt} = G
  if (!toy.unlimited || stampedAt === undefined || now - stampedAt <= NEXT_ROUND) return false
  toy.newRound()
  if (now - stampedAt - NEXT_ROUND <= LATE) {
    toy.G!.body.vy += 260
    toy.sound('bloop')
    toy.haptic('light')
  }
  return true
}

function handToWind(toy: TearEngine, G: TearRound, gap: number | undefined) {
  const {now} = toy
  const busy = G.side || G.residues.length || G.held.length || G.incoming || G.pendingCustom
  if (labelsLeft(G) || busy || toy.writing) {
    G.cleanAt = undefined
    return
  }
  if (G.wind) {
    if (G.wind.over) G.doneAt = gap ?? now
    return
  }
  if (!G.heap.settled() || G.flying.some(({land}) => land === undefined)) {
    G.cleanAt = undefined
    return
  }
  G.cleanAt ??= gap ?? now
  if (now - G.cleanAt <= CLEAN_FOR) return
  G.heap.start()
  G.wind = G.heap
}

function breatheOut(toy: TearEngine, G: TearRound, breath: {t0: number; out: boolean}) {
  const {now} = toy
  const {body} = G
  const since = now - breath.t0
  if (!breath.out && since > BREATH.out) {
    breath.out = true
    if (since - BREATH.out <= LATE)
      toy.boom('phew', {x: body.x + 0.62 * body.rx, y: body.y - 0.86 * body.ry}, 0.8)
  }
  if (G.stampedAt !== undefined || since <= BREATH.stamp) return
  const late = since - BREATH.stamp > LATE
  G.stampedAt = late ? breath.t0 + BREATH.stamp : now
  if (!late) toy.haptic('success')
}

/** It swells with the breath, and is itself again when the stamp lands. */
export function breathScale({breath}: TearRound, now: number) {
  if (!breath) return 1
  const t = (now - breath.t0) / 1000
  const e = (part: number) => 0.5 - 0.5 * Math.cos(Math.PI * clamp(part, 0, 1))
  return 1 + 0.065 * (t < 1.05 ? e(t / 1.05) : 1 - e((t - 1.15) / 1.3))
}
