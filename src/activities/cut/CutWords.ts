import {pick} from '../../services/lists.ts'
import {fitChip} from './chipText.ts'

/** The user's lines are on every stubborn chip, and on many others. */
const PERSONAL = 0.6

/** Gives a line that hasn't been seen for a while. */
export type DrawLine = (stubborn: boolean, flying: readonly string[]) => string

/** What stands on the chips: lines of the user, written now or earlier, and ready-made ones. */
export class CutWords {
  /** From the write sheet. */
  private written: readonly string[] = []
  private saved: readonly string[] = []
  /** Written and not flown yet. */
  private waiting: readonly string[] = []
  /** The last of the user's that was on a stubborn chip. */
  private last: string | undefined

  constructor(private readonly draw: DrawLine) {}

  addSaved(lines: readonly string[]) {
    this.saved = lines
  }

  /** `all` are those of the round, with the ones `added` now. */
  write(all: readonly string[], added: readonly string[]) {
    this.written = all
    this.waiting = [...this.waiting, ...added]
  }

  /** All of the user's. Those of this round come first. */
  get own() {
    return [...this.written, ...this.earlier]
  }

  private get earlier() {
    return this.saved.filter(line => !this.written.includes(line))
  }

  /** The next of those that were written, if one waits. Each flies by itself once. */
  takeWritten() {
    const [line, ...waiting] = this.waiting
    this.waiting = waiting
    this.last = line ?? this.last
    return line
  }

  /** For a chip that finds so much room. */
  next(stubborn: boolean, flying: readonly string[], room: number) {
    const own = this.pickOwn(stubborn, flying, room)
    if (stubborn) this.last = own ?? this.last
    return {text: own ?? this.draw(stubborn, flying), mine: own !== undefined}
  }

  /** Lines written in this round come back three times as often as those of the pile, on stubborn chips alone. */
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
