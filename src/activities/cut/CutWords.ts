import {pick} from '../../services/lists.ts'
import {fitChip} from './chipText.ts'

/** The share of ordinary chips with one of the user's lines. Stubborn chips always have one, if there are any lines. */
const PERSONAL = 0.6

/** Returns a ready-made line that hasn't been seen for a while. */
export type DrawLine = (stubborn: boolean, flying: readonly string[]) => string

/** Chooses the text of each chip: a line of the user's, written now or earlier, or a ready-made one. */
export class CutWords {
  /** The lines written in this round. */
  private written: readonly string[] = []
  private saved: readonly string[] = []
  /** Written lines that haven't flown yet. */
  private waiting: readonly string[] = []
  /** The user's line that was last on a stubborn chip. */
  private last: string | undefined

  constructor(private readonly draw: DrawLine) {}

  addSaved(lines: readonly string[]) {
    this.saved = lines
  }

  /** `all` are the lines written in this round, including those `added` now. */
  write(all: readonly string[], added: readonly string[]) {
    this.written = all
    this.waiting = [...this.waiting, ...added]
  }

  /** All of the user's lines, those of this round first. */
  get own() {
    return [...this.written, ...this.earlier]
  }

  private get earlier() {
    return this.saved.filter(line => !this.written.includes(line))
  }

  /** The next written line that hasn't flown yet, if there is one. Each gets a chip for itself once. */
  takeWritten() {
    const [line, ...waiting] = this.waiting
    this.waiting = waiting
    this.last = line ?? this.last
    return line
  }

  /** The text for the next chip, which can be `room` wide. */
  next(stubborn: boolean, flying: readonly string[], room: number) {
    const own = this.pickOwn(stubborn, flying, room)
    if (stubborn) this.last = own ?? this.last
    return {text: own ?? this.draw(stubborn, flying), mine: own !== undefined}
  }

  /** Lines written in this round come back on stubborn chips only, and there three times as often as saved ones. */
  private pickOwn(stubborn: boolean, flying: readonly string[], room: number) {
    if (!stubborn && Math.random() >= PERSONAL) return
    const flown = stubborn ? this.written.filter(line => !this.waiting.includes(line)) : []
    const fits = (line: string) => stubborn || fitChip(line, false, room) !== undefined
    const all = [...flown.flatMap(line => [line, line, line]), ...this.earlier.filter(fits)].filter(
      line => !flying.includes(line),
    )
    const fresh = stubborn ? all.filter(line => line !== this.last) : all
    return pick(fresh.length ? fresh : all)
  }
}
