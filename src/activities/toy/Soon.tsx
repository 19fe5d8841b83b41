import {type ReactNode, startTransition, useEffect, useState} from 'react'

/**
 * Renders its children a little later, spread over the next frames: so the rest of the toy is there at once, and no
 * touch has to wait. A `Soon` inside another one comes after it.
 */
export function Soon({children}: {children: ReactNode}) {
  const [due, setDue] = useState(false)
  useEffect(() => startTransition(() => setDue(true)), [])
  return due && children
}
