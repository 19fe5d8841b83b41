/** Who takes the back button: always the view that registered last. */
import {phone} from '../platform/phone.ts'
import {time} from '../platform/time.ts'

type Registration = {
  onBack(): void
  /** With a guard the button must be pressed twice; the first press shows the guard. */
  guard?: string
}

const GUARD_MS = 2000

const stack: Registration[] = []
let warned: {registration: Registration; at: number} | undefined

/** Asks `read` at each press, so that the view may change its mind. Returns the call that takes it off. */
export function addBack(read: () => Registration) {
  const registration: Registration = {
    onBack: () => read().onBack(),
    get guard() {
      return read().guard
    },
  }
  stack.push(registration)
  return () => {
    const at = stack.indexOf(registration)
    if (at >= 0) stack.splice(at, 1)
    if (warned?.registration === registration) forgetWarning()
  }
}

/** The next press warns again. */
function forgetWarning() {
  if (warned) phone.hideToast()
  warned = undefined
}

/** Hands a press of the back button to the view on top; false when there is none. */
export function pressTopBack() {
  const top = stack.at(-1)
  if (!top) return false
  const now = time.now()
  const again = warned?.registration === top && now - warned.at < GUARD_MS
  if (top.guard && !again) {
    warned = {registration: top, at: now}
    phone.toast(top.guard)
  } else {
    forgetWarning()
    top.onBack()
  }
  return true
}
