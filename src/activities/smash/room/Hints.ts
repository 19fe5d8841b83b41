import {STUCK_MS} from '../../../ui/useStuck.ts'
import type {RoomClock} from './RoomClock.ts'
import {MOVES, type RoomMove, type RoomStore} from './roomView.ts'

/** When the player does nothing for a while, a hint shows a move that they haven't tried yet. */
export class Hints {
  private readonly used = new Set<RoomMove>()
  private endWait = () => {}

  constructor(
    private readonly clock: RoomClock,
    private readonly view: RoomStore,
    private readonly isPossible: (move: RoomMove) => boolean,
  ) {}

  /** Call this when the player makes a move, which then needs no hint any more. */
  use(move: RoomMove) {
    this.used.add(move)
    if (this.view.getState().hint === move) this.restart()
  }

  /** Hides the hint, and starts the wait for the next one again. */
  restart() {
    const {view, clock} = this
    this.endWait()
    if (view.getState().hint) view.setState({hint: undefined})
    if (view.getState().mode !== 'room') return
    this.endWait = clock.after(STUCK_MS, () => view.setState({hint: this.next()}))
  }

  private next = () => MOVES.find(move => !this.used.has(move) && this.isPossible(move))
}
