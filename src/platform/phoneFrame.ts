const askedSize = () => new URLSearchParams(location.search).get('size')?.match(/^(\d+)x(\d+)$/)

/** Whether the app is shown as a phone in the middle of the page, as in a wide window with a mouse. */
export const isFramed = () =>
  Boolean(askedSize()) || matchMedia('(pointer: fine) and (min-width: 600px)').matches

export function frame(element: HTMLElement) {
  element.classList.toggle('framed', isFramed())
  const asked = askedSize()
  if (!asked) return
  element.style.setProperty('--phone-width', `${asked[1]}px`)
  element.style.setProperty('--phone-height', `${asked[2]}px`)
}
