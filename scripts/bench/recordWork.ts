import type {Page} from 'playwright-core'
import {openPage} from './openPage.ts'
import type {Places} from './part.ts'

/** How long a slow phone takes for a frame of the reference, in ms. All figures are scaled so that it takes this. */
const REFERENCE_MS = 10

/** A page that runs beside all that is measured. A busy or slow machine slows both, so the figures stay the same. */
let reference: Page

export async function startReference({browser, gallery}: Places) {
  reference = await openPage(browser, 'reference')
  await reference.goto(`${gallery}gallery.html?scene=Reference`)
}

/** `ts`: when; `tts`: how long its thread had worked by then; `tdur`: how long it worked on this. In microseconds. */
type TraceEvent = {name: string; pid: number; tid: number; ts: number; tts: number; tdur?: number}

/** Sums up what one page's thread did. Only the time it worked counts, in ms and multiplied by `scale`. */
function readWork(events: TraceEvent[], scale = 1) {
  const toMs = (time: number) => (time / 1000) * scale
  const find = (mark: string, after = 0) =>
    events.find(({name, tts}) => name === mark && tts >= after)!.tts
  /** The tasks in order. Each includes the events within it. */
  const tasks = [{end: 0, took: 0}]
  for (const {tts, tdur = 0} of events)
    if (tts >= tasks.at(-1)!.end) tasks.push({end: tts + tdur, took: tdur})
  return {
    ms: toMs(tasks.reduce((sum, {took}) => sum + took, 0)),
    seconds: (events.at(-1)!.ts - events[0].ts) / 1e6,
    frames: events.filter(({name}) => name === 'BeginMainThreadFrame').length,
    between(from: string, to: string) {
      const begin = find(from)
      return toMs(find(to, begin) - begin)
    },
    /** How long the longest task after the mark took: meanwhile the page can't respond. */
    longestAfter(mark: string) {
      const begin = find(mark)
      return toMs(Math.max(...tasks.map(({end, took}) => (end > begin ? took : 0))))
    },
  }
}

/** Records what each of these pages does during `run`. Each has a thread of its own. */
export async function recordAll(pages: Page[], run: () => Promise<unknown>) {
  const browser = reference.context().browser()!
  const frames = 'disabled-by-default-devtools.timeline.frame'
  await browser.startTracing(undefined, {
    categories: ['blink.user_timing', 'toplevel', frames, '-*'],
  })
  const all = [reference, ...pages]
  await Promise.all(all.map((page, i) => page.evaluate(i => performance.mark(`page ${i}`), i)))
  await run()
  const trace: {traceEvents: TraceEvent[]} = JSON.parse((await browser.stopTracing()).toString())
  const events = trace.traceEvents.filter(({tts}) => tts).sort((a, b) => a.tts - b.tts)
  const [beside, ...threads] = all.map((_, i) => {
    const begin = events.findIndex(({name}) => name === `page ${i}`)
    const {pid, tid} = events[begin]
    return events.slice(begin).filter(each => each.pid === pid && each.tid === tid)
  })
  const {ms, frames: drawn} = readWork(beside)
  return threads.map(thread => readWork(thread, (REFERENCE_MS * drawn) / ms))
}

export const recordWork = async (page: Page, run: () => Promise<unknown>) =>
  (await recordAll([page], run))[0]

/** The fastest of several equal rounds. It is the truest, as disturbances only ever add time. */
export const fastest = (rounds: number[]) => Math.min(...rounds)
