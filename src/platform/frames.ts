import {createContext, useContext, useEffect} from 'react'
import {useLatest} from './latest.ts'
import {runAlone} from './runAlone.ts'
import {time} from './time.ts'
import {runInFrame} from './values.ts'

/**
 * `now` in ms. Says whether anything moves or is about to; or, who knows it, in how many ms something will. Who says
 * nothing is called for every picture.
 */
type Frame = ((now: number) => void) | ((now: number) => boolean | number | undefined)

/** What has stood still in so many pictures sleeps. What swings stands still for a few where it turns. */
const CALM = 60
/** It isn't worth sleeping for less. */
const PICTURE_MS = 17

type Loop = {frame: Frame; still: number; timer?: ReturnType<typeof setTimeout>}

const running = new Set<Loop>()
const sleeping = new Set<Loop>()
let frameAsked = false

/** One frame of the phone serves all: each one asked for has its price. */
function askFrame() {
  if (frameAsked || !running.size) return
  frameAsked = true
  time.frame(() => {
    frameAsked = false
    const now = time.now()
    /** Loops can wake each other. */
    const done = new Set<Loop>()
    runInFrame(() => {
      for (const loop of running) {
        if (done.has(loop)) continue
        done.add(loop)
        if (!runAlone(() => runLoop(loop, now))) running.delete(loop)
      }
    })
    askFrame()
  })
}

function runLoop(loop: Loop, now: number) {
  const moves = loop.frame(now)
  if (!running.has(loop)) return // it has ended itself
  if (typeof moves === 'number') {
    if (moves > PICTURE_MS) sleep(loop, moves)
  } else if (moves !== false) loop.still = 0
  else if (++loop.still > CALM) sleep(loop, Number.POSITIVE_INFINITY)
}

function sleep(loop: Loop, ms: number) {
  running.delete(loop)
  sleeping.add(loop)
  // A timer can't be set for ever.
  if (ms < 2 ** 31) loop.timer = setTimeout(() => wake(loop), ms)
}

function wake(loop: Loop) {
  clearTimeout(loop.timer)
  sleeping.delete(loop)
  loop.still = 0
  running.add(loop)
  askFrame()
}

/**
 * Call when something has happened that may move something: every loop that sleeps has the next frame, or this one.
 * Cues, new sizes and sheets that go do.
 */
export function wakeFrames() {
  for (const loop of sleeping) wake(loop)
}

/**
 * Call before a touch is handled. Who slept has a frame at once, and the next one: what the touch begins is reckoned from
 * the time of the last frame.
 */
export function catchUp() {
  const late = [...sleeping]
  wakeFrames()
  const now = time.now()
  runInFrame(() => {
    for (const loop of late)
      if (running.has(loop) && !runAlone(() => loop.frame(now))) running.delete(loop)
  })
}

/**
 * Calls `frame` for the pictures that the screen shows, until the call that it returns. It sleeps while nothing moves,
 * and so does the phone then.
 */
export function runFrames(frame: Frame) {
  const loop: Loop = {frame, still: 0}
  wake(loop)
  return () => {
    clearTimeout(loop.timer)
    running.delete(loop)
    sleeping.delete(loop)
  }
}

/** Whether the views within stand still, like a toy that is over. */
export const StillContext = createContext(false)

/** Calls `frame` for the pictures that the screen shows as long as a view is there, while `on`. */
export function useFrames(frame: Frame, on = true) {
  const latest = useLatest(frame)
  const runs = !useContext(StillContext) && on
  useEffect(() => (runs ? runFrames(now => latest.current(now)) : undefined), [runs, latest])
}
