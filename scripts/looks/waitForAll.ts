import {repeatChance, stopClock} from '../../tests/stillClock.ts'

declare global {
  /** Waits until everything that has happened is on the screen. */
  var allDrawn: () => Promise<unknown>
}

/** Asks the painting thread to paint up to the time `until`, and with `shown` to answer only once that has shown. */
type Ask = {until: number; shown?: boolean}
/** Up to what time the thread has painted, and when it next has something to do. */
type Answer = {painted: number; next?: number}

/** Runs in the painting thread before its own script, and lets its time pass only when the page asks for it. */
function followPage(clock: ReturnType<typeof stopClock>, frame: typeof requestAnimationFrame) {
  addEventListener('message', event => {
    const {until, shown} = event.data as Ask
    if (!until) return
    event.stopImmediatePropagation()
    while (clock.runNext(until));
    const answer = () => self.postMessage({painted: until, next: clock.nextAt()} satisfies Answer)
    if (shown) frame(() => frame(answer))
    else answer()
  })
}

/** Makes the page's clock wait for what takes real time: storage, loading, layout and the painting thread. */
function waitInPage(thread: string) {
  /** When each painting thread next has something to do. */
  const threads = new Map<Worker, number>()
  const RealWorker = Worker
  window.Worker = class extends RealWorker {
    constructor(file: string | URL, options?: WorkerOptions) {
      const reading = new XMLHttpRequest()
      reading.open('GET', file, false)
      reading.send()
      super(URL.createObjectURL(new Blob([thread, reading.responseText])), options)
      threads.set(this, 0)
    }
    postMessage(message: unknown, lent?: unknown) {
      threads.set(this, 0)
      super.postMessage(message, lent as Transferable[])
    }
  }
  const ask = (thread: Worker, shown = false) =>
    new Promise<void>(done => {
      const until = performance.now()
      threads.set(thread, Number.POSITIVE_INFINITY)
      thread.addEventListener('message', function hear({data}: MessageEvent<Answer>) {
        if (data.painted !== until) return
        thread.removeEventListener('message', hear)
        threads.set(thread, Math.min(threads.get(thread)!, data.next ?? Number.POSITIVE_INFINITY))
        done()
      })
      RealWorker.prototype.postMessage.call(thread, {until, shown} satisfies Ask)
    })

  /** How many reads, writes and decodings are still running. */
  let busy = 0
  const watch = <T>(work: Promise<T>) => {
    busy++
    const end = () => void busy--
    work.then(end, end)
    return work
  }
  const watchCalls = <Name extends string>(
    owner: Record<Name, (...args: never[]) => Promise<unknown>>,
    name: Name,
  ) => {
    const call = owner[name]
    owner[name] = function (this: unknown, ...args) {
      return watch(call.apply(this, args))
    }
  }
  watchCalls(HTMLImageElement.prototype, 'decode')
  watchCalls(Object.getPrototypeOf(document.fonts) as FontFaceSet, 'load')
  watchCalls(window, 'fetch')
  watchCalls(Response.prototype, 'blob')
  watchCalls(Response.prototype, 'text')
  watchCalls(window, 'createImageBitmap')
  const {transaction} = IDBDatabase.prototype
  IDBDatabase.prototype.transaction = function (...args) {
    const work = transaction.apply(this, args)
    void watch(
      new Promise(done => {
        for (const end of ['complete', 'abort']) work.addEventListener(end, done)
      }),
    )
    return work
  }

  // The app learns the sizes of new elements only when the browser next draws.
  let changed = true
  new MutationObserver(() => {
    changed = true
  }).observe(document, {subtree: true, childList: true, characterData: true})
  const areLoading = () =>
    [...document.images].some(({complete, loading}) => !complete && loading !== 'lazy')

  const {breathe} = window
  window.breathe = async () => {
    for (;;) {
      await breathe()
      const now = performance.now()
      const painting = [...threads].filter(([, next]) => next <= now).map(([thread]) => thread)
      await Promise.all(painting.map(thread => ask(thread)))
      if (changed || busy) {
        changed = areLoading()
        await drawn()
      } else if (!painting.length) return
    }
  }

  window.allDrawn = async () => {
    for (const run of document.getAnimations()) if (run instanceof CSSTransition) run.finish()
    await window.breathe()
    await Promise.all([...threads.keys()].map(thread => ask(thread, true)))
    // Shapes that were painted bit by bit have slightly different edges. Changing the style has them painted in one go.
    const rough = document.head.appendChild(document.createElement('style'))
    rough.textContent = '* {shape-rendering: crispEdges !important}'
    await drawn()
    await drawn()
    rough.remove()
    await drawn()
    await drawn()
  }
}

/**
 * A script that runs in the page after the still clock's. With it, two runs look the same to the last pixel. Only sound
 * still plays in real time. `also` is a script that runs in the page and in the painting thread.
 */
export const waitForAll = (seed: number, also = '') => {
  const thread = `(${repeatChance})(${seed});(frame => (${followPage})((${stopClock})(), frame))(requestAnimationFrame.bind(self));${also};`
  return `(${waitInPage})(${JSON.stringify(thread)});${also}`
}
