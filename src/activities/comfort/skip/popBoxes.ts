import type {SkipEngine, SkipPop} from './SkipEngine.ts'

/** How fast remarks rise, in layout units a second. */
export const SKIP_POP_RISE = 18
const LEADING = 1.3

type PopBox = SkipPop & {left: number; top: number; fontSize: number}

/** Where each remark over the water starts to rise. A skip count that a newer remark would cover is left out. */
export function popBoxes(engine: Pick<SkipEngine, 'pops' | 'proj'>): PopBox[] {
  const kept: PopBox[] = []
  for (const pop of [...engine.pops].reverse()) {
    const {sx, sy} = engine.proj(pop.x, 0.25, pop.z)
    const fontSize = pop.kind === 'sink' ? 18 : 16 + Math.min(pop.n, 10)
    const box = {...pop, left: sx, top: sy - 10 - 0.65 * fontSize, fontSize}
    if (pop.kind === 'sink' || !kept.some(newer => covers(newer, box))) kept.push(box)
  }
  return kept.reverse()
}

function covers(newer: PopBox, older: PopBox) {
  // Both rise at the same speed, but the older one started earlier.
  const ahead = ((newer.at - older.at) / 1000) * SKIP_POP_RISE
  const top = older.top - ahead
  const height = LEADING * older.fontSize
  const from = newer.kind === 'sink' ? newer.top - 24 : newer.top
  const shared = Math.min(newer.top + LEADING * newer.fontSize, top + height) - Math.max(from, top)
  return Math.abs(newer.left - older.left) < 50 && shared > 0.35 * height
}
