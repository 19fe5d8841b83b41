import type {Page} from 'playwright-core'

/** Runs in the page before its own scripts. Each mark knows how long the page's thread has worked until then. */
export function setMarks() {
  const mark = (name: string) => performance.mark(name)
  const markFrame = (name: string) =>
    requestAnimationFrame(() => {
      const {port1, port2} = new MessageChannel()
      port1.onmessage = () => mark(name)
      port2.postMessage(0)
    })
  for (const type of ['pointerdown', 'pointerup'])
    addEventListener(
      type,
      () => {
        mark(type)
        markFrame(`${type} answered`)
      },
      {capture: true},
    )
  const keep = URL.createObjectURL
  URL.createObjectURL = file => {
    mark('picture')
    return keep(file)
  }
  mark('begun')
  addEventListener('DOMContentLoaded', () => {
    const launch = document.getElementById('launch')
    if (!launch) return markFrame('shown')
    markFrame('moving')
    new MutationObserver(() => {
      if (!launch.hidden) return
      mark('closed')
      markFrame('shown')
    }).observe(launch, {attributes: true})
    const app = new MutationObserver(() => {
      if (!document.querySelector('.app > *')) return
      app.disconnect()
      markFrame('built')
    })
    app.observe(document.getElementById('phone')!, {childList: true, subtree: true})
  })
}

/** `tts`: how long its thread had worked; `tdur`: how long it worked on this. In microseconds. */
type TraceEvent = {name: string; pid: number; tid: number; tts: number; tdur?: number}

/** What the page's thread did meanwhile, by the marks above. Only its own work counts, in ms. */
export async function recordWork(page: Page, run: () => Promise<unknown>) {
  const browser = page.context().browser()!
  await browser.startTracing(page, {categories: ['blink.user_timing', 'toplevel', '-*']})
  await run()
  const {traceEvents}: {traceEvents: TraceEvent[]} = JSON.parse(
    (await browser.stopTracing()).toString(),
  )
  const find = (mark: string) => traceEvents.find(({name}) => name === mark)!
  return {
    between(from: string, to: string) {
      const first = find(from)
      // The page that was there before may have left a mark too.
      const last = traceEvents.find(({name, tts}) => name === to && tts > first.tts)!
      return (last.tts - first.tts) / 1000
    },
    /** The longest stretch in which it answered nobody. */
    longestAfter(mark: string) {
      const {pid, tid, tts} = find(mark)
      const blocks = traceEvents
        .filter(each => each.pid === pid && each.tid === tid)
        .map(({tts, tdur = 0}) => ({end: tts + tdur, tdur}))
        .filter(({end}) => end > tts)
      return Math.max(...blocks.map(({tdur}) => tdur)) / 1000
    },
  }
}

/** Takes no notice of the round that something disturbed. */
export const median = (list: number[]) => [...list].sort((a, b) => a - b)[list.length >> 1]
