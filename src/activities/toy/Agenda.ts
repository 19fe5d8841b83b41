/** What an engine has to do later, in steps. Each step runs at its own time and in order, however late the frame is. */
export class Agenda {
  /** In ms, on the clock of the frames. */
  now = 0
  private readonly steps = new Set<{at: number; run: () => void}>()

  /** Runs a step after `ms`. Returns a function that cancels it. */
  after(ms: number, run: () => void) {
    const step = {at: this.now + ms, run}
    this.steps.add(step)
    return () => void this.steps.delete(step)
  }

  /** Runs a step every `ms`, until the returned function is called. */
  every(ms: number, run: () => void) {
    let stop = () => {}
    const wait = () => {
      stop = this.after(ms, () => {
        wait()
        run()
      })
    }
    wait()
    return () => stop()
  }

  /** When the next step is due; `Infinity` if there is none. */
  get next() {
    return Math.min(...[...this.steps].map(({at}) => at))
  }

  /** Runs all steps that are due by `now`. */
  goTo(now: number) {
    for (let next = this.dueBy(now); next; next = this.dueBy(now)) {
      this.steps.delete(next)
      this.now = next.at
      next.run()
    }
    this.now = Math.max(this.now, now)
  }

  private dueBy(until: number) {
    const due = [...this.steps].filter(({at}) => at <= until)
    return due.sort((a, b) => a.at - b.at)[0]
  }
}
