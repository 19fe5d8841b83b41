import {createStore} from 'zustand'
import {cssEase, playMoves} from '../../platform/flights.ts'

type Pace = {
  /** In ms. */
  leave: number
  enter: number
  /** The scale to which it shrinks as it leaves. */
  shrunk: number
}

/** A card that leaves, and comes back with the next thing on it. */
export class CardTurn {
  /** True while the card moves. Presses don't count meanwhile. */
  readonly busy = createStore(() => false)
  private card: HTMLElement | null = null
  private stop = () => {}

  constructor(private readonly pace: Pace) {}

  readonly ref = (card: HTMLElement | null) => {
    this.card = card
    return () => {
      this.stop()
      this.card = null
      this.busy.setState(false, true)
    }
  }

  /**
   * The card leaves towards `to` and comes back from `from`, both in px downwards. In between, `next` changes what is
   * on it, and returns false if there is nothing left: then the card stays away.
   */
  turn(to: number, from: number, next: () => boolean) {
    const {card} = this
    if (!card || this.busy.getState()) return
    const {leave, enter, shrunk} = this.pace
    const at = (y: number) => `translateY(${y}px) scale(${shrunk})`
    this.busy.setState(true, true)
    this.play(card, [
      {
        frames: {transform: ['none', at(to)], opacity: [1, 0]},
        duration: leave,
        easing: 'ease-in-out',
        done: () => {
          if (!next()) return this.busy.setState(false, true)
          this.play(card, [
            {
              frames: {transform: [at(from), 'none']},
              duration: enter,
              easing: cssEase.outCubic,
              done: () => this.busy.setState(false, true),
            },
            {frames: {opacity: [0, 1]}, duration: enter, easing: 'ease-in-out'},
          ])
        },
      },
    ])
  }

  private play(card: HTMLElement, moves: Parameters<typeof playMoves>[1]) {
    this.stop()
    this.stop = playMoves(card, moves)
  }
}
