import {useLayoutEffect, useRef, useState} from 'react'
import {ease} from '../platform/curves.ts'
import {placeOnScreen, useInsets, useWindowSize} from '../platform/screen.ts'
import {go, timing, type Val} from '../platform/values.ts'
import {blend, exitSpot, fullGlass, glassView, restGlass} from './glass.ts'

const ZOOM_MS = 650

/**
 * Lets the glass grow from its place on the stand to the whole screen, and back; `zoom` runs from 0 to 1 with it. What
 * is in the glass is laid out in units of the land, so that only its outline and its scale change.
 */
export function useFullScreen(scale: number, zoom: Val) {
  const size = useWindowSize()
  const {top, bottom} = useInsets()
  const [full, setFull] = useState(false)
  const stand = useRef<HTMLDivElement>(null)
  const glass = useRef<HTMLDivElement>(null)
  const running = useRef(false)
  const screen = fullGlass(size, top, bottom)
  const [fit, setFit] = useState({x: 0, y: 0})
  const rect = () => blend(restGlass(fit.x, fit.y, scale), screen, zoom.get())
  // At every render, of which there are few: a phone may be unfolded, or its screen split, while the glass fills it.
  useLayoutEffect(() => {
    const {x, y} = placeOnScreen(stand.current!)
    if (x !== fit.x || y !== fit.y) setFit({x, y})
    const place = () => {
      const now = rect()
      const {k, vw} = glassView(now)
      Object.assign(glass.current!.style, {
        width: `${vw}px`,
        borderRadius: `${now.r / k}px`,
        transform: `translate(${now.x - fit.x}px,${now.y - fit.y}px) scale(${k})`,
      })
    }
    place()
    return zoom.on(place)
  })
  const toggle = () => {
    if (running.current) return
    running.current = true
    setFull(!full)
    go(timing(zoom, full ? 0 : 1, ZOOM_MS, ease.inOut(ease.cubic)), () => {
      running.current = false
    })
  }
  const {left, top: above} = exitSpot(screen, size)
  return {
    stand,
    glass,
    full,
    toggle,
    view: () => ({...glassView(rect()), zoom: zoom.get()}),
    /** Whether the glass is growing or shrinking. Touches mean nothing then. */
    isRunning: () => running.current,
    /** Whether the glass hides all of the screen once it has grown. */
    covers: screen.r === 0,
    /** The places of the whole screen and of the exit button, measured from the stand's corner. */
    surroundings: {left: -fit.x, top: -fit.y, ...size},
    exit: {left: left - fit.x, top: above - fit.y},
  }
}
