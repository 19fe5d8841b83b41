/** Whether a page can scroll, whether it is still gliding after a swipe, and how keys scroll it. */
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

/** In ms. A page that glides on after a finger has left it scrolls at least this often, even on a slow phone. */
const GLIDE_STEP = 100
let dragged = false
/** The page that scrolled last. */
let page: Node | undefined
let glidedAt = Number.NEGATIVE_INFINITY

const isPageGliding = () => time.now() - glidedAt < GLIDE_STEP
/** Whether the element is on a page that is gliding. */
export const isGliding = (element: Element) => isPageGliding() && Boolean(page?.contains(element))

/** Scrolls to the element. A finger that lands meanwhile isn't meant for what has moved under it, as after a swipe. */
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

/** How far each key scrolls, as a part of the page's visible height. */
const KEY_STEPS: Record<string, number> = {
  ArrowDown: 0.1,
  ArrowUp: -0.1,
  PageDown: 0.9,
  PageUp: -0.9,
  Home: -99,
  End: 99,
}

/** Browsers only scroll what is around the focus. This lets keys scroll a text from a title or button beside it. */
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
