import type {Area, Ink, Painter} from '../Painter.ts'
import type {Burst} from './makeBurst.ts'
import {PopBurst} from './PopBurst.ts'

/** Those that are new, and the ids of all there are now. */
export type BurstNews = {born: readonly Burst[]; ids: readonly number[]; ink: string}

export class BurstPainter implements Painter<BurstNews> {
  private readonly bursts = new Map<number, PopBurst>()

  hear({born, ids, ink}: BurstNews) {
    for (const burst of born) this.bursts.set(burst.id, new PopBurst(burst, ink))
    for (const id of this.bursts.keys()) if (!ids.includes(id)) this.bursts.delete(id)
  }

  paint(canvas: Ink, area: Area, now: number) {
    for (const burst of this.bursts.values()) burst.paint(canvas, area, now)
    return this.bursts.size > 0
  }
}
