import type {SmashItem} from '../../store/smashItems.ts'

/** The lines that are still to be smashed. */
export class SmashQueue {
  private rest: readonly SmashItem[] = []

  /** Queues all lines in their order, from this one to the last, then from the top up to it. Returns the first. */
  start(list: readonly SmashItem[], line?: SmashItem) {
    const start = Math.max(
      0,
      list.findIndex(({id}) => id === line?.id),
    )
    const [first, ...rest] = [...list.slice(start), ...list.slice(0, start)]
    this.rest = rest
    return first
  }

  /** Returns the next line. After the last one, it starts anew with the line below that in the pile as it is now. */
  next(pile: readonly SmashItem[], last?: SmashItem) {
    const [next, ...rest] = this.rest
    if (next) {
      this.rest = rest
      return next
    }
    const list = pile.length || !last ? pile : [last]
    const at = list.findIndex(({id}) => id === last?.id)
    return this.start(list, list[(at + 1) % list.length])
  }
}
