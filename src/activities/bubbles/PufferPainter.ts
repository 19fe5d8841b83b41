import type {Area, Context, ThreadPainter} from '../../services/ThreadPainter.ts'
import {PufferSwim, type Swimmer} from './PufferSwim.ts'

const MOST = 6

export class PufferPainter implements ThreadPainter<Swimmer> {
  private swims: PufferSwim[] = []

  hear(swimmer: Swimmer) {
    this.swims = [...this.swims, new PufferSwim(swimmer)].slice(-MOST)
  }

  paint(context: Context, area: Area, now: number) {
    this.swims = this.swims.filter(swim => swim.paint(context, area, now))
    return this.swims.length > 0
  }
}
