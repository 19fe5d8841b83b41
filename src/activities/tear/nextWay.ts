/** Finds the next useful swipe for players who can only press: at the tape, the topmost label, the glue or the heap. */
import {type Point, plus, radians} from '../../services/points.ts'
import type {Way} from '../toy/swipe.ts'
import type {GlueResidue} from './labels/residue.ts'
import type {TearLabel} from './labels/TearLabel.ts'
import type {TearRing} from './rings/Ring.ts'
import {ringTailGeom} from './rings/ringGeometry.ts'
import type {TearEngine} from './TearEngine.ts'
import type {TearRound} from './TearRound.ts'

/** How long each swipe takes. Super glue (`strong`) gives way slowly. */
const MS = {pull: 350, peel: 400, strong: 1500, rub: 1600, stir: 3000}

/** Returns nothing while the player has to wait, as when the toy turns by itself. */
export function nextWay({round, height, view}: TearEngine): Way | undefined {
  if (!round || round.incoming || view.getState().stamped) return
  if (round.wind.finale) return {points: circles(round.body.middle, height), ms: MS.stir}
  if (round.topRing) return pullAt(round, round.topRing)
  if (round.body.spun) return
  const label = round.labels.filter(({isFree}) => isFree).at(-1)
  if (label) return peelOff(round, label)
  const glue = round.residues.find(
    ({side, clean}) => side === round.body.side && clean === undefined,
  )
  return glue && {points: zigzag(round, glue), ms: MS.rub}
}

function pullAt({body}: TearRound, ring: TearRing): Way | undefined {
  const {e, dir, len, out, vis} = ringTailGeom(ring, body)
  if (!vis || ring.headLoose) return
  const tail = plus(body.middle, plus(e, dir, 0.5 * len))
  return {points: [tail, plus(tail, out, 130)], ms: MS.pull}
}

function peelOff(round: TearRound, label: TearLabel): Way {
  const far = 3 * Math.hypot(label.w, label.h)
  if (label.peel) {
    const {C, u} = label.peel
    const points = [6, far].map(part => round.placeOf(label, plus(C, u, part)))
    return {points, ms: label.kind === 'strong' ? MS.strong : MS.peel}
  }
  // Clear tape has to be scratched loose at its end first. A sticker can be peeled from there at once.
  const end = {x: label.w / 2 - 9, y: 2}
  const scratches = label.kind === 'clear' ? [0, 16, 0, 16, 0, 16, 0] : [0]
  const points = [...scratches.map(in_ => ({...end, x: end.x - in_})), {...end, x: end.x - far}]
  return {points: points.map(point => round.placeOf(label, point)), ms: 2 * MS.peel}
}

const zigzag = (round: TearRound, glue: GlueResidue) =>
  Array.from({length: 21}, (_, i) => {
    const x = (i % 2 ? 0.5 : -0.5) * (glue.w + 10)
    return round.placeOf(glue, {x, y: (((i % 5) - 2) / 4) * glue.h})
  })

/** Circles over the heap, which raise the wind. */
const circles = (middle: Point, height: number) =>
  Array.from({length: 109}, (_, i) => {
    const angle = radians(15 * i)
    return {x: middle.x + 60 * Math.cos(angle), y: height - 100 + 45 * Math.sin(angle)}
  })
