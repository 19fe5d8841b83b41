import {useCallback} from 'react'
import {useLatest} from './latest.ts'
import type {Source} from './values.ts'

const MOST = 100
const PAGE = 25

type Slider = {
  least?: number
  /** How far an arrow key, or a screen reader, goes at once. */
  step: number
  /** Where to, from `least` to 100. */
  onPick: (value: number) => void
}

/** A `ref` for a box of the role 'slider': screen readers read its value, and press keys to change it. */
export function useSlider(value: Source, slider: Slider) {
  const latest = useLatest(slider)
  return useCallback(
    (element: HTMLElement | null) => {
      if (!element) return
      const tell = () => element.setAttribute('aria-valuenow', String(Math.round(value.get())))
      const press = (event: KeyboardEvent) => {
        const {least = 0, step, onPick} = latest.current
        const ways: Record<string, number> = {
          ArrowUp: step,
          ArrowRight: step,
          ArrowDown: -step,
          ArrowLeft: -step,
          PageUp: PAGE,
          PageDown: -PAGE,
          Home: -MOST,
          End: MOST,
        }
        const way = ways[event.key]
        if (!way) return
        event.preventDefault()
        onPick(Math.max(least, Math.min(MOST, value.get() + way)))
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
