import {STUCK_MS} from '../../../ui/useStuck.ts'
import type {RoomClock} from './RoomClock.ts'
import {MOVES, type RoomMove, type RoomStore} from './roomView.ts'

/** Whoever does nothing for a while is told what else can be done here. */
export class Hints {
  private readonly used = new Set<RoomMove>()
  private endWait = () => {}

  constructor(
    private readonly clock: RoomClock,
    private readonly view: RoomStore,
    private readonly isPossible: (move: RoomMove) => boolean,
  ) {}

  /** It needs no hint any more. */
  use(move: RoomMove) {
    this.used.add(move)
    if (this.view.getState().hint === move) this.restart()
  }

  /** The wait for a hint begins anew. */
  restart() {
    const {view, clock} = this
    this.endWait()
    if (view.getState().hint) view.setState({hint: undefined})
    if (view.getState().mode !== 'room') return
    this.endWait = clock.after(STUCK_MS, () => view.setState({hint: this.next()}))
  }

  private next = () => MOVES.find(move => !this.used.has(move) && this.isPossible(move))
}
