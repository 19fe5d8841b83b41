import {type RefObject, useRef} from 'react'
import {glideIntoSight} from '../../platform/scrolling.ts'
import {useLater} from '../../platform/useLater.ts'

/**
 * How long the page waits before it scrolls. By then, users who know the way have gone on, and the others are still
 * reading.
 */
const REST_MS = 900

/** Scrolls what follows a meter into sight once the finger has left it, unless the user has scrolled meanwhile. */
export function useNextInSight(next: RefObject<HTMLElement | null>) {
  const later = useLater()
  const stay = useRef(() => {})
  return {
    touched: () => stay.current(),
    left() {
      stay.current()
      const page = next.current?.closest('.scroll')
      const top = page?.scrollTop
      stay.current = later(REST_MS, () => {
        if (next.current && page?.scrollTop === top) glideIntoSight(next.current)
      })
    },
  }
}
