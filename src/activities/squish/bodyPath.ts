/** The blob's outline as a path for SVG. */
import {tenth} from '../../services/pathText.ts'
import {COS, COSM, NODES, SIN, SINM} from './ring.ts'
import type {SquishEngine} from './SquishEngine.ts'

type Grown = {
  /** Wider by so much all round, and moved. */
  grow?: number
  dx?: number
  dy?: number
}

const xs = new Float64Array(2 * NODES)
const ys = new Float64Array(2 * NODES)

/** A soft line through every node and the points between them. */
export function bodyPath(
  {look, middle, radius, restRadius}: SquishEngine,
  {grow = 0, dx = 0, dy = 0}: Grown = {},
) {
  const {rho, mid, fam} = look
  const k = radius / restRadius
  const [cx, cy] = [middle.x + dx, middle.y + dy]
  for (let i = 0; i < NODES; i++) {
    const [out, between] = [Math.max(0.5, rho[i]! + grow * k), Math.max(0.5, mid[i]! + grow * k)]
    xs[2 * i] = cx + out * COS[i]!
    ys[2 * i] = cy + out * SIN[i]!
    xs[2 * i + 1] = cx + between * COSM[i]!
    ys[2 * i + 1] = cy + between * SINM[i]!
  }
  const count = 2 * NODES
  let path = `M${tenth(xs[0]!)} ${tenth(ys[0]!)}C`
  for (let i = 0; i < count; i++) {
    const [before, to, after] = [(i + count - 1) % count, (i + 1) % count, (i + 2) % count]
    path += `${tenth(xs[i]! + (xs[to]! - xs[before]!) / 6)} ${tenth(ys[i]! + (ys[to]! - ys[before]!) / 6)} `
    path += `${tenth(xs[to]! - (xs[after]! - xs[i]!) / 6)} ${tenth(ys[to]! - (ys[after]! - ys[i]!) / 6)} `
    path += `${tenth(xs[to]!)} ${tenth(ys[to]!)} `
  }
  path += 'z'
  return fam === 'cloud' ? path + puffs(cx, cy) : path

  /** A cloud has humps, a large one and a small one in turn. */
  function puffs(x: number, y: number) {
    let humps = ''
    for (let i = 0; i < NODES; i += 2) {
      const large = i % 4 === 0
      const r = ((large ? 0.31 : 0.27) * restRadius + grow) * k
      const out = rho[i]! - (large ? 0.15 : 0.12) * radius
      const [px, py] = [x + out * COS[i]!, y + out * SIN[i]!]
      humps += `M${tenth(px - r)} ${tenth(py)}a${tenth(r)} ${tenth(r)} 0 1 1 ${tenth(2 * r)} 0a${tenth(r)} ${tenth(r)} 0 1 1 ${tenth(-2 * r)} 0z`
    }
    return humps
  }
}
