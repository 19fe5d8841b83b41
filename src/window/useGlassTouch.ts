import {useRef} from 'react'
import {time} from '../platform/time.ts'
import {type Finger, useTouchLayer} from '../platform/touch.ts'
import {trackStat} from '../services/usageStats.ts'
import {
  curtainDown,
  curtainDragged,
  curtainDrop,
  curtainGrab,
  curtainMove,
  curtainUp,
} from './curtain.ts'
import type {WindowState} from './WindowState.ts'
import {GLASS_W} from './world.ts'

/** Distances are in units of the land. */
const DOUBLE_TAP = {ms: 340, reach: 40}
const TAP_REACH = 10

type Options = {
  journey: WindowState
  /** The glass as it is now: its scale, how much of the land is in sight, how far it fills the screen. */
  view(): {k: number; vw: number; zoom: number}
  isDeaf(): boolean
  onTap(): void
  onDoubleTap(): void
  /** A press by a key or a screen reader. */
  click?(): void
}

/** The newest finger on the glass drags the curtain, taps, or taps twice. Its x counts from the visible left edge. */
export function useGlassTouch({journey, view, isDeaf, onTap, onDoubleTap, click}: Options) {
  const {curtain} = journey
  const touch = useRef<{id: number; x: number; y: number; moved: number; grabbed: boolean}>(
    undefined,
  )
  const lastTap = useRef({at: Number.NEGATIVE_INFINITY, x: 0, y: 0})
  const placeOf = (finger: Finger) => {
    const {k} = view()
    return {x: finger.x / k, y: finger.y / k}
  }
  return useTouchLayer({
    pace: 'drummed',
    click,
    start(finger) {
      if (isDeaf()) return false
      if (touch.current?.grabbed) curtainDrop(curtain)
      const {x, y} = placeOf(finger)
      const {vw, zoom} = view()
      const grabbed = curtainGrab(curtain, x, y, vw, zoom)
      if (grabbed) {
        curtainDown(curtain, y)
        journey.wake()
      }
      touch.current = {id: finger.id, x, y, moved: 0, grabbed}
      return true
    },
    move(finger) {
      const held = touch.current
      if (held?.id !== finger.id) return
      const {x, y} = placeOf(finger)
      held.moved = Math.max(held.moved, Math.hypot(x - held.x, y - held.y))
      if (held.grabbed) curtainMove(curtain, y)
    },
    end(finger, lifted) {
      const held = touch.current
      if (held?.id !== finger.id) return
      touch.current = undefined
      const {x, y, moved, grabbed} = held
      if (!lifted) return curtainDrop(curtain)
      if (curtainDragged(curtain) || moved > TAP_REACH) {
        if (curtainDragged(curtain)) trackStat('window.curtain')
        return curtainUp(curtain)
      }
      const last = lastTap.current
      const isSecond =
        time.now() - last.at < DOUBLE_TAP.ms &&
        Math.hypot(x - last.x, y - last.y) < DOUBLE_TAP.reach
      lastTap.current = {at: isSecond ? Number.NEGATIVE_INFINITY : time.now(), x, y}
      if (isSecond) {
        curtainDrop(curtain)
        return onDoubleTap()
      }
      onTap()
      if (grabbed) curtainUp(curtain)
      else journey.tap(x + (GLASS_W - view().vw) / 2, y)
    },
  })
}
