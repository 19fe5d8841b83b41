import type {SmashItem} from '../../store/smashItems.ts'

/** The lines that are still to be smashed. */
export class SmashQueue {
  private rest: readonly SmashItem[] = []

  /** Queues all lines in their order, from `line` to the last and then on from the top. Returns the first to smash. */
  start(list: readonly SmashItem[], line?: SmashItem) {
    const start = Math.max(
      0,
      list.findIndex(({id}) => id === line?.id),
    )
    const [first, ...rest] = [...list.slice(start), ...list.slice(0, start)]
    this.rest = rest
    return first
  }

  /** Returns the next line. When none are left, it queues the present pile again, starting below the `last` line. */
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
