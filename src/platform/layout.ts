/** The place an element takes in its parent, before it is turned or scaled. */
export type Layout = {x: number; y: number; width: number; height: number}

const watched = new Map<Element, (layout: Layout) => void>()
let observer: ResizeObserver | undefined

const layoutOf = (element: HTMLElement): Layout => ({
  x: element.offsetLeft,
  y: element.offsetTop,
  width: element.offsetWidth,
  height: element.offsetHeight,
})

/** Tells the size at once, and again whenever it changes. Returns the call that ends it. */
export function watchLayout(element: HTMLElement, tell: (layout: Layout) => void) {
  observer ??= new ResizeObserver(entries => {
    for (const {target} of entries) watched.get(target)?.(layoutOf(target as HTMLElement))
  })
  watched.set(element, tell)
  observer.observe(element)
  tell(layoutOf(element))
  return () => {
    watched.delete(element)
    observer?.unobserve(element)
  }
}
