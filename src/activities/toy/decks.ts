/** The variants of an activity are dealt from shuffled decks: all turn up, none twice in a row. */
import {shuffle} from '../../services/lists.ts'

/** Returns a function that deals the next item at each call, and nothing while there are no items. */
export function makeDeck<T>(getItems: () => readonly T[]) {
  let pile: T[] = []
  let last: T | undefined
  return () => {
    if (!pile.length) {
      pile = shuffle(getItems())
      if (pile.length > 1 && pile[0] === last) pile.splice(0, 2, pile[1]!, pile[0]!)
    }
    last = pile.shift()
    return last as T
  }
}
