import {useEffect} from 'react'
import {phone} from './phone.ts'

/** Keeps the screen on while the user moves without touching it: otherwise the phone would lock in mid-exercise. */
export function useStayOn(busy: boolean) {
  useEffect(() => {
    if (!busy) return
    phone.stayOn(true)
    return () => phone.stayOn(false)
  }, [busy])
}
