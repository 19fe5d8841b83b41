import {useLayoutEffect, useRef} from 'react'

/** Returns a ref to the value of the last render, for callbacks that run later. */
export function useLatest<T>(value: T) {
  const latest = useRef(value)
  useLayoutEffect(() => {
    latest.current = value
  })
  return latest
}
