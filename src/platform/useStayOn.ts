import {useEffect} from 'react'
import {phone} from './phone.ts'

/** Where the body is busy and no finger touches the screen, the phone would lock in the middle of it. */
export function useStayOn(busy: boolean) {
  useEffect(() => {
    if (!busy) return
    phone.stayOn(true)
    return () => phone.stayOn(false)
  }, [busy])
}
