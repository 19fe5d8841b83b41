import {time} from '../../platform/time.ts'
import {delay, go} from '../../platform/values.ts'

/** What a round still has to do later. It runs with the pictures, and ends with the round. */
export class Timers {
  private readonly pending = new Set<() => void>()

  /** Returns the call that prevents it. */
  after(ms: number, run: () => void) {
    const cancel = go(delay(ms), () => {
      this.pending.delete(stop)
      run()
    })
    const stop = () => {
      this.pending.delete(stop)
      cancel()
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
