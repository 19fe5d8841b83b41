import {phone} from './phone.ts'

const places = new Set<Element>()

const tell = () => phone.keepEdges([...places].map(place => place.getBoundingClientRect()))

/** A `ref` for places that fingers sweep over: while one is shown, the system's back gesture doesn't start on it. */
export function keepEdges(element: HTMLElement | null) {
  if (!element) return
  places.add(element)
  const observer = new ResizeObserver(tell) // also calls `tell` at the start
  observer.observe(element)
  return () => {
    observer.disconnect()
    places.delete(element)
    tell()
  }
}
