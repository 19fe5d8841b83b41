/** Labels that the user writes. They stick with super glue. */
import {plus} from '../../services/points.ts'
import {textWidth} from '../../text/fit.ts'
import {KIND, LABEL_WEIGHT} from './labelKinds.ts'
import {fromLabel, makeLabel, type TearLabel} from './labels.ts'
import {textLines} from './labelText.ts'
import {mulberry, type TearRound} from './round.ts'
import type {TearEngine} from './TearEngine.ts'
import {autoTurn, spun, stepsTo} from './turning.ts'

/** It flies in for so long. */
export const SLAP_MS = 230

function customSpec({sides, customSlots}: TearRound, i: number) {
  const spec = sides[0]!.specs[customSlots[i]!]!
  return i ? {...spec, kind: 'strong' as const, maxW: 0.8} : spec
}

/** The next one of the round. */
export function customLabel(G: TearRound, text: string): TearLabel {
  const i = G.customs.length
  const label = makeLabel(customSpec(G, i), G.R, mulberry(G.seed + 7 + i), text, 0)
  if (!i) return label
  const up = (label.lines.length - 1) * label.fs * 0.61
  label.y -= up
  label.glue!.y -= up
  return label
}

/** Whether the text has room on the label that it would get. */
export function fits(G: TearRound | undefined, text: string) {
  if (!G) return true
  const spec = customSpec(G, Math.min(G.customs.length, G.customSlots.length - 1))
  const room = spec.maxW! * G.R - 2 * KIND.strong.padX
  const {lines, fs} = textLines('strong', text, room)
  const widest = Math.max(...lines.map(line => textWidth(line, fs, LABEL_WEIGHT)))
  return lines.length <= 2 && widest <= room + 0.5
}

export function canWrite({customs, customSlots, sides, ...G}: TearRound) {
  const slot = customSlots[customs.length]
  const waits = G.incoming || G.pendingCustom || G.wind || G.doneAt !== undefined
  return !waits && slot !== undefined && !sides[0]!.labels[slot]!.busy
}

/** Once the front faces the viewer, the label flies in. */
export function stick(toy: TearEngine, text: string) {
  const {G} = toy
  if (!text || !G || !canWrite(G)) return
  if (G.side || G.settle.h || spun(G.body)) {
    G.pendingCustom = text
    if (G.side && !G.settle.h) autoTurn(toy, G, stepsTo(G, 0))
    return toy.syncChrome()
  }
  const slot = G.customSlots[G.customs.length]!
  const old = G.labels[slot]!
  const L = customLabel(G, text)
  old.busy = true
  G.customs.push(text)
  G.incoming = {L, t0: toy.now, old, slot}
  toy.sound('whoosh')
  toy.dirty = true
  toy.syncChrome()
}

/** The label hits the toy, and covers what was there. */
export function land(toy: TearEngine, G: TearRound) {
  if (!G.incoming) return
  const {L, t0, old, slot} = G.incoming
  const late = toy.now - t0 - SLAP_MS
  if (late < 0) return
  if (old.detached) {
    G.removed--
    G.residues = G.residues.filter(residue => residue !== old.glue)
  }
  G.sides[0]!.labels[slot] = L
  G.incoming = undefined
  if (late <= 250) {
    G.body.vy += 300
    G.body.vx += (Math.random() - 0.5) * 60
    toy.haptic('medium')
    toy.boom('slap', plus(toy.middle, fromLabel(L, {x: 0.3 * L.w, y: -L.h / 2})), 0.75)
  }
  toy.syncChrome()
}
