/** The blob's outline as a path for SVG. */
import {tenth} from '../../services/pathText.ts'
import {GEL} from './materials.ts'
import {type BlobShape, COS, COSM, NODES, SIN, SINM} from './ring.ts'
import type {SquishEngine} from './SquishEngine.ts'

type Grown = {
  /** How much wider it is all round, and how far it is moved. */
  grow?: number
  dx?: number
  dy?: number
}

/** Every node, and the point between it and the next. */
const POINTS = 2 * NODES
const cos = Float64Array.from({length: POINTS}, (_, i) => (i % 2 ? COSM : COS)[i >> 1]!)
const sin = Float64Array.from({length: POINTS}, (_, i) => (i % 2 ? SINM : SIN)[i >> 1]!)

/**
 * Deep folds are filled with discs, so that none reaches the face. The radius of the discs, and the depth at which a
 * fold is half filled, in radii.
 */
const DISC = 0.5
const FOLD = 0.3

const edge = new Float64Array(POINTS)
const xs = new Float64Array(POINTS)
const ys = new Float64Array(POINTS)

/** A soft line through every node and the points between them. */
export function bodyPath(blob: SquishEngine, grown: Grown = {}) {
  placePoints(blob, grown)
  const path = `${curve(0, POINTS)}z`
  return blob.look.fam === 'cloud' ? path + puffs(blob.body, grown) : path
}

/** A streak of light from the left to the top, `inside` the edge by this much. It bends with the edge. */
export function shinePath(blob: SquishEngine, inside: number) {
  placePoints(blob, {grow: -inside})
  return curve(POINTS - 12, POINTS)
}

function placePoints({look, body, material}: SquishEngine, {grow = 0, dx = 0, dy = 0}: Grown) {
  const {middle, radius, restRadius, rho, mid} = body
  const disc = (look.fam === 'gel' ? GEL[material.gelShape].disc : DISC) * radius
  for (let i = 0; i < POINTS; i++) edge[i] = (i % 2 ? mid : rho)[i >> 1]!
  for (let i = 0; i < POINTS; i++) {
    const fold = fleshAt(i, disc) - edge[i]!
    const filled = edge[i]! + fold ** 2 / (fold + FOLD * radius)
    const out = Math.max(0.5, filled + (grow * radius) / restRadius)
    xs[i] = middle.x + dx + out * cos[i]!
    ys[i] = middle.y + dy + out * sin[i]!
  }
}

const x = (i: number) => xs[(i + POINTS) % POINTS]!
const y = (i: number) => ys[(i + POINTS) % POINTS]!

/** A smooth line through the points. Its direction at each point depends on the two beside it. */
function curve(first: number, last: number) {
  const leaving = `${tenth(x(first) + (x(first + 1) - x(first - 1)) / 6)} ${tenth(y(first) + (y(first + 1) - y(first - 1)) / 6)}`
  let path = `M${tenth(x(first))} ${tenth(y(first))}C${leaving} `
  for (let i = first + 1; i <= last; i++) {
    if (i > first + 1) path += 'S'
    path += `${tenth(x(i) - (x(i + 1) - x(i - 1)) / 6)} ${tenth(y(i) - (y(i + 1) - y(i - 1)) / 6)} `
    path += `${tenth(x(i))} ${tenth(y(i))}`
  }
  return path
}

/** A cloud has humps, a large one and a small one in turn. */
function puffs({rho, middle, radius, restRadius}: BlobShape, {grow = 0, dx = 0, dy = 0}: Grown) {
  let humps = ''
  for (let i = 0; i < NODES; i += 2) {
    const large = i % 4 === 0
    const r = (((large ? 0.31 : 0.27) * restRadius + grow) * radius) / restRadius
    const out = rho[i]! - (large ? 0.15 : 0.12) * radius
    const [px, py] = [middle.x + dx + out * COS[i]!, middle.y + dy + out * SIN[i]!]
    // An arc whose ends don't lie exactly two radii apart comes out larger.
    const size = Number(tenth(r))
    const arc = (way: number) => `a${size} ${size} 0 1 1 ${way * size} 0`
    humps += `M${tenth(px - r)} ${tenth(py)}${arc(2)}${arc(-2)}z`
  }
  return humps
}

/** How far out the body would reach at a point if it were filled with discs that touch its edge from inside. */
function fleshAt(i: number, disc: number) {
  let most = edge[i]!
  for (let j = 0; j < POINTS; j++) {
    const out = Math.max(0.5, edge[j]! - disc)
    const aside = (j - i + POINTS) % POINTS
    const [along, across] = [out * COS_ASIDE[aside]!, out * SIN_ASIDE[aside]!]
    if (along + disc > most && Math.abs(across) < disc)
      most = Math.max(most, along + Math.sqrt(disc * disc - across * across))
  }
  return most
}
const ASIDE = Array.from({length: POINTS}, (_, i) => (i * 2 * Math.PI) / POINTS)
const COS_ASIDE = ASIDE.map(Math.cos)
const SIN_ASIDE = ASIDE.map(Math.sin)
