import {ease} from '../../../platform/curves.ts'
import {Val} from '../../../platform/values.ts'
import type {Point} from '../../../services/points.ts'
import type {RoomClock} from './RoomClock.ts'
import type {RoomStore} from './roomView.ts'

/** The line that a finger leaves as it sweeps the shelf. */
export class SweepLine {
  readonly opacity = new Val()

  constructor(
    private readonly clock: RoomClock,
    private readonly view: RoomStore,
  ) {}

  begin(at: Point) {
    this.clock.set(this.opacity, 0.14)
    this.view.setState({sweepLine: [at]})
  }

  goTo(point: Point) {
    const {sweepLine: line = []} = this.view.getState()
    const last = line.at(-1)
    if (!last || Math.hypot(point.x - last.x, point.y - last.y) > 6)
      this.view.setState({sweepLine: [...line, point]})
  }

  fade() {
    this.clock.move(this.opacity, 0, 300, ease.standard, () =>
      this.view.setState({sweepLine: undefined}),
    )
  }
}
