import {pick} from '../../services/lists.ts'
import {widthUnits} from '../../text/widthUnits.ts'
import {fitVegText, vegFits} from './fitVegText.ts'
import type {VegKind} from './kitchenArt.ts'
import {type KitchenLine, VEG} from './vegetables.ts'

type Lines = {
  /** The user's own lines. */
  own: readonly string[]
  suggestions: readonly string[]
  /** For when no suggestion fits. */
  stock: readonly string[]
}

/** Remembers which lines have been cooked, so that each has its turn. */
export class KitchenLines {
  /** The meal in which a line was last used. */
  private readonly used = new Map<string, number>()
  private meal = 0

  constructor(private readonly lines: () => Lines) {}

  /** Takes a line for each vegetable. The user's own come first, and none comes twice. */
  take(kinds: readonly VegKind[]): KitchenLine[] {
    const {own, suggestions, stock} = this.lines()
    const taken = new Set<string>()
    this.meal++
    return kinds.map(kind => {
      const fits = (text: string) => !taken.has(text) && vegFits(text, kind)
      /** The lines to choose from. A stock line that doesn't fit is better than any line for the second time. */
      const ready = () => {
        const fitting = suggestions.filter(fits)
        if (fitting.length) return fitting
        const plain = stock.filter(fits)
        return plain.length ? plain : stock.filter(text => !taken.has(text))
      }
      const mine = this.rested(own.filter(fits)).sort((a, b) => room(b, kind) - room(a, kind))[0]
      const text = mine ?? pick(this.rested(ready()))
      taken.add(text)
      this.used.set(text, this.meal)
      return {text, mine: mine !== undefined}
    })
  }

  /** The texts that have waited longest. */
  private rested(texts: readonly string[]) {
    const since = (text: string) => this.used.get(text) ?? 0
    const longest = Math.min(...texts.map(since))
    return texts.filter(text => since(text) === longest)
  }
}

/** How well a line suits a vegetable: a long one takes the longest, a round one the line that can be set largest. */
const room = (text: string, kind: VegKind) =>
  VEG[kind].long ? widthUnits(text) : fitVegText(text, kind).size
