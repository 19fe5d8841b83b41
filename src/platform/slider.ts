import {useCallback} from 'react'
import {useLatest} from './latest.ts'
import type {Source} from './values.ts'

const STEPS: Record<string, number> = {ArrowUp: 1, ArrowRight: 1, ArrowDown: -1, ArrowLeft: -1}

/** A `ref` for a box of the role 'slider': screen readers read its value, and press arrow keys to change it. */
export function useSlider(value: Source, onStep: (direction: number) => void) {
  const latest = useLatest(onStep)
  return useCallback(
    (element: HTMLElement | null) => {
      if (!element) return
      const tell = () => element.setAttribute('aria-valuenow', String(value.get()))
      const press = (event: KeyboardEvent) => {
        const step = STEPS[event.key]
        if (!step) return
        event.preventDefault()
        latest.current(step)
      }
      element.tabIndex = 0
      element.addEventListener('keydown', press)
      const end = value.on(tell)
      tell()
      return () => {
        element.removeEventListener('keydown', press)
        end()
      }
    },
    [value, latest],
  )
}
