import {time} from '../../platform/time.ts'

/** What a round still has to do later. All of it ends with the round. */
export class Timers {
  private readonly pending = new Set<() => void>()

  /** Runs with the next picture after that time, so not while the app is hidden. Returns the call that prevents it. */
  after(ms: number, run: () => void) {
    const show = () => {
      if (this.pending.delete(stop)) run()
    }
    const timer = setTimeout(() => time.frame(show), ms)
    const stop = () => {
      clearTimeout(timer)
      this.pending.delete(stop)
    }
    this.pending.add(stop)
    return stop
  }

  /** Keeps the pace, but doesn't catch up on what it missed while the app was hidden. */
  every(ms: number, run: () => void) {
    let due = time.now()
    let stop = () => {}
    const wait = () => {
      const now = time.now()
      due = now - due > ms ? now + ms : due + ms
      stop = this.after(due - now, () => {
        wait()
        run()
      })
    }
    wait()
    return () => stop()
  }

  stop() {
    for (const stop of this.pending) stop()
  }
}
