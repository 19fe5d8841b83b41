const askedSize = () => new URLSearchParams(location.search).get('size')?.match(/^(\d+)x(\d+)$/)

/** A wide window with a mouse shows a phone in the middle. */
export const isFramed = () =>
  Boolean(askedSize()) || matchMedia('(pointer: fine) and (min-width: 600px)').matches

export function frame(element: HTMLElement) {
  element.classList.toggle('framed', isFramed())
  const asked = askedSize()
  if (!asked) return
  element.style.setProperty('--phone-width', `${asked[1]}px`)
  element.style.setProperty('--phone-height', `${asked[2]}px`)
}
