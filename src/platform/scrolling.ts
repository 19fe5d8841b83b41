/** What the browser does with a finger on a page that scrolls. */
import {findAll} from './focus.ts'
import {time} from './time.ts'

/** Whether there is anything to scroll around the element. */
export function canScroll(element: Element | null) {
  for (; element; element = element.parentElement) {
    if (!element.matches('.scroll, textarea')) continue
    const {scrollHeight, clientHeight, scrollWidth, clientWidth} = element
    if (scrollHeight > clientHeight + 1 || scrollWidth > clientWidth + 1) return true
  }
  return false
}

/** Between two steps of a page that glides on after a finger has left it, even on a slow phone. */
const GLIDE_STEP = 100
let dragged = false
/** The page that has scrolled last. */
let page: Node | undefined
let glidedAt = Number.NEGATIVE_INFINITY

const isPageGliding = () => time.now() - glidedAt < GLIDE_STEP
/** Whether it lies on a page that glides. */
export const isGliding = (element: Element) => isPageGliding() && Boolean(page?.contains(element))

/** The page moves by itself: a finger that comes meanwhile isn't meant for what has come under it. */
export function glideIntoSight(element: Element) {
  const around = element.closest('.scroll')!
  const room = around.getBoundingClientRect()
  const {top, bottom} = element.getBoundingClientRect()
  if (top >= room.top && bottom <= room.bottom) return
  page = around
  glidedAt = time.now()
  element.scrollIntoView({block: 'nearest', behavior: 'smooth'})
}

export function watchGliding(root: HTMLElement) {
  const lift = () => {
    if (dragged) glidedAt = time.now()
    dragged = false
  }
  // The browser takes the finger away to scroll with it.
  root.addEventListener('pointercancel', () => {
    dragged = true
  })
  root.addEventListener('touchend', lift)
  root.addEventListener('touchcancel', lift)
  const step = (event: Event) => {
    page = event.target as Node
    if (isPageGliding()) glidedAt = time.now()
  }
  root.addEventListener('scroll', step, {capture: true, passive: true})
}

/** How much of the page each key scrolls. */
const KEY_STEPS: Record<string, number> = {
  ArrowDown: 0.1,
  ArrowUp: -0.1,
  PageDown: 0.9,
  PageUp: -0.9,
  Home: -99,
  End: 99,
}

/** Browsers scroll what lies around the focus. From a title or a button beside a text, the keys scroll that. */
export function scrollByKeys() {
  document.addEventListener('keydown', event => {
    const part = KEY_STEPS[event.key]
    const from = document.activeElement
    if (!part || event.defaultPrevented || from?.matches('input, textarea') || canScroll(from))
      return
    const page = findAll('.scroll:not(.across)').reverse().find(canScroll)
    page?.scrollBy(0, part * page.clientHeight)
  })
}
