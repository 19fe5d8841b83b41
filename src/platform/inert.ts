/**
 * For web views from before Chromium 102, which don't know `inert`: what lies within can't be focused, pressed or
 * heard, also if it comes later. Fingers need nothing, they meet what covers it.
 */
export function teachInert(root: HTMLElement) {
  if ('inert' in HTMLElement.prototype) return
  /** What to do once an element is uncovered. */
  const covered = new Map<Element, () => void>()
  const put = (element: Element, name: string, value: string | null) =>
    value === null ? element.removeAttribute(name) : element.setAttribute(name, value)
  const cover = (selector: string, name: string, value: string | null) => {
    for (const element of root.querySelectorAll(selector)) {
      const was = element.getAttribute(name)
      covered.set(element, () => put(element, name, was))
      put(element, name, value)
    }
  }
  const keep = () => {
    for (const [element, uncover] of covered) {
      if (element.isConnected && element.closest('[inert]')) continue
      covered.delete(element)
      uncover()
    }
    cover('[inert]:not([aria-hidden])', 'aria-hidden', 'true')
    // What can be focused is heard, hidden or not.
    cover('[inert] [tabindex]', 'tabindex', null)
    cover('[inert] :enabled', 'disabled', '')
  }
  const attributeFilter = ['inert', 'tabindex', 'disabled']
  new MutationObserver(keep).observe(root, {subtree: true, childList: true, attributeFilter})
  const refuse = (event: Event) => {
    if ((event.target as Element).closest('[inert]')) event.stopPropagation()
  }
  root.addEventListener('click', refuse, {capture: true})
  root.addEventListener('keydown', refuse, {capture: true})
}
