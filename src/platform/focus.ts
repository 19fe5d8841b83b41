/** Where keys and screen readers go on when something new has come, or gone. */
import {type RefObject, useEffect, useState} from 'react'

/** By then it stands still. */
const SETTLED = 300

/** Leads to the page's title, or another one, whenever there is a new `subject`. None leads nowhere. */
export function useTitleFocus(subject: unknown, title?: RefObject<HTMLElement | null>) {
  useEffect(() => {
    if (!subject) return
    const timer = setTimeout(() => focusTitle(title ? title.current : findTitle()), SETTLED)
    return () => clearTimeout(timer)
  }, [subject, title])
}

const findTitle = () => document.querySelector<HTMLElement>('#phone > :not([inert]) [role=heading]')

/** Not away from a text that is being typed, nor from the tab that was pressed. */
function focusTitle(title: HTMLElement | null) {
  if (document.activeElement?.matches('input, textarea, [role=tab]')) return
  if (!title) return
  title.tabIndex = -1
  title.focus({preventScroll: true})
}

/** A text stands in a field, and would be lost with it. */
export const isWriting = () =>
  [...(globalThis.document?.querySelectorAll<HTMLInputElement>('input, textarea') ?? [])].some(
    field => field.value,
  )

/** For what lies over a screen: when it goes, whatever opened it has the focus again. */
export function useFocusReturn() {
  const [opener] = useState(() => document.activeElement) // before a field takes it
  useEffect(
    () => () => {
      // A text field would bring up the keyboard.
      if (opener instanceof HTMLElement && !opener.matches('input, textarea'))
        opener.focus({preventScroll: true})
    },
    [opener],
  )
}
