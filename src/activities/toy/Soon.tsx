import {type ReactNode, startTransition, useEffect, useState} from 'react'

/**
 * Built in the frames after, a little in each: the rest of the toy is there at once, and no touch waits. One within
 * another comes after that.
 */
export function Soon({children}: {children: ReactNode}) {
  const [due, setDue] = useState(false)
  useEffect(() => startTransition(() => setDue(true)), [])
  return due && children
}
