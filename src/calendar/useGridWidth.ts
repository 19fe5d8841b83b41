import {useState} from 'react'
import type {Layout} from '../platform/layout.ts'

/** A grid's width: a guess for its first frame, then as it is measured. */
export function useGridWidth(fallback: number) {
  const [width, setWidth] = useState(fallback)
  const measure = (layout: Layout) => {
    if (Math.abs(layout.width - width) > 0.5) setWidth(layout.width)
  }
  return [width, measure] as const
}
