import {watchWindow} from './screen.ts'
import {routeTouches} from './touch.ts'

/** Makes the page a phone and returns the element that the app draws into. */
export function startPhone() {
  const element = document.getElementById('phone')!
  const asked = new URLSearchParams(location.search).get('size')?.match(/^(\d+)x(\d+)$/)
  const desktop = matchMedia('(pointer: fine) and (min-width: 600px)').matches
  element.classList.toggle('framed', desktop || Boolean(asked))
  if (asked) {
    element.style.setProperty('--phone-width', `${asked[1]}px`)
    element.style.setProperty('--phone-height', `${asked[2]}px`)
  }
  watchWindow(element)
  routeTouches(element)
  return element
}
