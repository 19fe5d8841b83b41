/**
 * Stands in for `inert` in web views before Chromium 102: what is inside such an element, even if it is added later,
 * can't be focused, pressed or read out. Fingers need no care: they land on what covers it.
 */
export function teachInert(root: HTMLElement) {
  if ('inert' in HTMLElement.prototype) return
  /** For each covered element, how to restore it once it is uncovered. */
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
    // Screen readers read out what can be focused, even if it is hidden.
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
