import type {ScreenName} from '../root/state.ts'

/**
 * Lists from which users open one thing after another. Each must have its full height in its first frame, or it can't
 * be scrolled back to where it was.
 */
const LISTS = new Set<ScreenName>([
  'calendar',
  'mine',
  'choose',
  'effects',
  'holdHistoryList',
  'quizHub',
])

/** The screens that led here from home, and how far each was scrolled. */
let way: {screen: ScreenName; offset: number}[] = []

/**
 * Scrolls a list to where the user left it, and remembers how far they scroll now. Returns a function that stops
 * remembering.
 */
export function keepOffset(screen: ScreenName, place: HTMLElement) {
  const back = way.findIndex(step => step.screen === screen)
  const step = way[back] ?? {screen, offset: 0}
  way = [...way.slice(0, back < 0 ? undefined : back), step]
  const page = place.querySelector('.scroll')
  if (!page || !LISTS.has(screen)) return
  if (step.offset) page.scrollTop = step.offset
  const note = () => {
    step.offset = page.scrollTop
  }
  page.addEventListener('scroll', note, {passive: true})
  return () => page.removeEventListener('scroll', note)
}
