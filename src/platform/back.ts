/**
 * Who gets a press of the back button: the topmost sheet, even if a view beneath it has registered since; without one,
 * the view that registered last; without any, `pressBack` in `root/navigation.ts`. The header of every toy has an
 * `AndroidBack`, and whatever opens within a screen needs its own.
 */
import {phone} from './phone.ts'
import {time} from './time.ts'

type Registration = {
  onBack(): void
  /** With this text, the button must be pressed twice: the first press only shows the text. */
  guard?: string
  isSheet?: boolean
}

const GUARD_MS = 2000

const stack: Registration[] = []
const sheets = () => stack.filter(({isSheet}) => isSheet)

let warned: {registration: Registration; at: number} | undefined

/** Calls `read` at each press, so that the view may change its answer. Returns a function that unregisters the view. */
export const addBack = (read: () => Registration) =>
  add({
    onBack: () => read().onBack(),
    get guard() {
      return read().guard
    },
  })

export const addSheet = (close: () => void) => add({onBack: close, isSheet: true})

function add(registration: Registration) {
  stack.push(registration)
  tellPhone()
  return () => {
    const at = stack.indexOf(registration)
    if (at >= 0) stack.splice(at, 1)
    if (warned?.registration === registration) forgetWarning()
    tellPhone()
  }
}

/** Makes the next press warn again. */
function forgetWarning() {
  if (warned) phone.hideToast()
  warned = undefined
}

/** Passes a press of the back button to the topmost sheet or view. Returns false when there is none. */
export function pressTopBack() {
  const top = sheets().at(-1) ?? stack.at(-1)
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

let app = pressTopBack
phone.onBack(() => app())

/** Gives each press to `handler` instead of `pressTopBack`. If it returns false, the phone leaves the app. */
export const onBack = (handler: () => boolean) => {
  app = handler
}

let appLeaves = false

/** Call when it changes whether a press of the back button would leave the app. */
export function setBackLeaves(leaves: boolean) {
  appLeaves = leaves
  tellPhone()
}

const listeners = new Set<() => void>()

export const hasSheet = () => sheets().length > 0

export function watchSheets(listener: () => void) {
  listeners.add(listener)
  return () => void listeners.delete(listener)
}

function tellPhone() {
  phone.backLeaves(appLeaves && !hasSheet())
  for (const listener of listeners) listener()
}
