/**
 * Many things that move in every frame are painted here, by another thread, and show one frame late. What must follow
 * the finger in its own frame is made of a few boxes or SVG paths. A canvas that the page paints itself holds up the
 * app, so it is only for things that change now and then.
 */
import {type Ref, useCallback, useImperativeHandle, useState} from 'react'
import type {NewsOf, Order, Painted, Subject} from '../painterThread.ts'
// Inlined into the page's script, because some phones' web views can't load a worker from the app's files.
import PainterThread from '../painterThread.ts?worker&inline'
import {Box} from '../platform/views.tsx'
import {getPaintScale} from './drawing.ts'

export type PaintedHandle<S extends Subject> = {
  /** Pictures in the news must be listed in `lent` too. They can't be used here afterwards. */
  tell(news: NewsOf<S>, ...lent: Transferable[]): void
  /** Calls `run` once all news sent so far has been painted. */
  whenPainted(run: () => void): void
}

let thread: Worker | undefined
/** One thread paints for all views and never ends: a pop or a splash can't wait for a new one to start. */
const getThread = () => {
  thread ??= startThread()
  return thread
}
requestIdleCallback(getThread)

let views = 0
/** What to run once a view's news has been painted, by the view's id, in the order asked for. */
const waiting = new Map<number, (() => void)[]>()

function send(order: Order, ...lent: Transferable[]) {
  getThread().postMessage(order, lent)
}

function startThread() {
  const started = new PainterThread()
  started.onmessage = ({data: {id, reports}}: MessageEvent<Painted>) => {
    for (const run of waiting.get(id)?.splice(0, reports) ?? []) run()
  }
  return started
}

/** Fills its parent with what another thread paints, which shows one frame after the news is sent. */
export function PaintedView<S extends Subject>({
  subject,
  ref,
}: {
  subject: S
  ref: Ref<PaintedHandle<S>>
}) {
  const [id] = useState(() => ++views)
  useImperativeHandle(
    ref,
    () => ({
      tell: (news, ...lent) => send({id, news}, ...lent),
      whenPainted(run) {
        waiting.set(id, [...(waiting.get(id) ?? []), run])
        send({id, report: true})
      },
    }),
    [id],
  )
  const lend = useCallback(
    (element: HTMLCanvasElement) => {
      const canvas = element.transferControlToOffscreen()
      send({id, subject, canvas}, canvas)
      return () => {
        waiting.delete(id)
        send({id, gone: true})
      }
    },
    [id, subject],
  )
  return (
    <Box
      style={{position: 'absolute', inset: 0}}
      onLayout={({width, height}) => send({id, area: {width, height, ratio: getPaintScale()}})}
    >
      <canvas ref={lend} style={{width: '100%', height: '100%'}} />
    </Box>
  )
}
