import {useLayoutEffect, useRef} from 'react'

/** The value of the last render, for calls that come later from outside the views. */
export function useLatest<T>(value: T) {
  const latest = useRef(value)
  useLayoutEffect(() => {
    latest.current = value
  })
  return latest
}
