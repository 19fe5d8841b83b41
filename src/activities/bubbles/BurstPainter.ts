import type {Area, Context, ThreadPainter} from '../../services/ThreadPainter.ts'
import type {Burst} from './makeBurst.ts'
import {PopBurst} from './PopBurst.ts'

/** A new burst. `most` is how many may show at once; the oldest disappear. */
type BurstNews = {burst: Burst; most: number; ink: string}

export class BurstPainter implements ThreadPainter<BurstNews> {
  private bursts: PopBurst[] = []

  hear({burst, most, ink}: BurstNews) {
    this.bursts = [...this.bursts, new PopBurst(burst, ink)].slice(-most)
  }

  paint(context: Context, area: Area, now: number) {
    this.bursts = this.bursts.filter(burst => burst.paint(context, area, now))
    return this.bursts.length > 0
  }
}
