import type {DrawContext} from '../../../services/drawing.ts'
import type {Area, Context, ThreadPainter} from '../../../services/ThreadPainter.ts'
import {BEYOND, WALL_TOP} from '../room/geometry.ts'
import type {WallState} from './craters.ts'
import {
  CRACK_GROW_MS,
  type Dents,
  dentsOf,
  type PitSheets,
  paintDents,
  setPitSheets,
} from './paintDents.ts'

/** The sheets come once, and the wall after every blow. */
type DentNews = {sheets: PitSheets} | {wall: WallState}

/** Paints the dents and cracks in a wall that still stands. */
export class DentPainter implements ThreadPainter<DentNews> {
  private dents?: Dents
  private since?: number

  hear(news: DentNews) {
    if ('sheets' in news) return setPitSheets(news.sheets)
    this.dents = dentsOf(news.wall)
    this.since = undefined
  }

  paint(context: Context, _: Area, now: number) {
    if (!this.dents) return false
    this.since ??= now
    const grown = now - this.since
    context.translate(BEYOND, -WALL_TOP)
    paintDents(context as DrawContext, this.dents, grown)
    return grown < CRACK_GROW_MS
  }
}
