/** Where a finger would go next, for whoever can't draw: to the uppermost label, to glue, over the heap. */
import {type Point, plus, radians} from '../../services/points.ts'
import type {Way} from '../toy/swipe.ts'
import {headLoose} from './gestures.ts'
import {fromLabel, type Place, type TearLabel} from './labels.ts'
import type {GlueResidue} from './residue.ts'
import {ringTailGeom} from './rings.ts'
import {topRing} from './round.ts'
import type {TearEngine} from './TearEngine.ts'
import {spun} from './turning.ts'

/** Super glue wants patience. */
const MS = {pull: 350, peel: 400, strong: 1500, rub: 1600, stir: 3000}

/** Nothing while the toy turns by itself. */
export function nextWay(toy: TearEngine): Way | undefined {
  const {G} = toy
  if (!G || G.incoming || G.stampedAt !== undefined) return
  if (G.wind) return {points: circles(toy), ms: MS.stir}
  const ring = topRing(G)
  if (ring) return pullAt(toy, ring)
  if (spun(G.body)) return
  const label = G.labels.filter(({detached, busy}) => !detached && !busy).at(-1)
  if (label) return peelOff(toy, label)
  const glue = G.residues.find(({side, clean}) => side === G.side && clean === undefined)
  return glue && {points: zigzag(toy, glue), ms: MS.rub}
}

const onStage = (toy: TearEngine, place: Place, point: Point) =>
  plus(toy.middle, fromLabel(place, point))

function pullAt(toy: TearEngine, ring: TearLabel): Way | undefined {
  const G = toy.G!
  const {e, dir, len, out, vis} = ringTailGeom(ring, G.body)
  if (!vis || headLoose(toy, G, ring)) return
  const tail = plus(toy.middle, plus(e, dir, 0.5 * len))
  return {points: [tail, plus(tail, out, 130)], ms: MS.pull}
}

function peelOff(toy: TearEngine, L: TearLabel): Way {
  const far = 3 * Math.hypot(L.w, L.h)
  if (L.peel) {
    const {C, u} = L.peel
    const points = [6, far].map(part => onStage(toy, L, plus(C, u, part)))
    return {points, ms: L.kind === 'strong' ? MS.strong : MS.peel}
  }
  // Tape is scratched at its end first. A sticker is simply taken there.
  const end = {x: L.w / 2 - 9, y: 2}
  const scratches = L.kind === 'clear' ? [0, 16, 0, 16, 0, 16, 0] : [0]
  const points = [...scratches.map(in_ => ({...end, x: end.x - in_})), {...end, x: end.x - far}]
  return {points: points.map(point => onStage(toy, L, point)), ms: 2 * MS.peel}
}

const zigzag = (toy: TearEngine, glue: GlueResidue) =>
  Array.from({length: 21}, (_, i) => {
    const x = (i % 2 ? 0.5 : -0.5) * (glue.w + 10)
    return onStage(toy, glue, {x, y: (((i % 5) - 2) / 4) * glue.h})
  })

/** The wind rises with them. */
const circles = ({middle, H}: TearEngine) =>
  Array.from({length: 109}, (_, i) => {
    const angle = radians(15 * i)
    return {x: middle.x + 60 * Math.cos(angle), y: H - 100 + 45 * Math.sin(angle)}
  })
