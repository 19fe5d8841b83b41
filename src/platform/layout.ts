import {wakeFrames} from './frames.ts'

/** Where an element is in its parent, and how large, before it is turned or scaled. */
export type Layout = {x: number; y: number; width: number; height: number}

/** For each element, a function that measures it and reports any change. */
const watched = new Map<Element, () => void>()
let observer: ResizeObserver | undefined

const layoutOf = (element: HTMLElement): Layout => ({
  x: element.offsetLeft,
  y: element.offsetTop,
  width: element.offsetWidth,
  height: element.offsetHeight,
})

const isSame = (a: Layout, b: Layout) =>
  a.x === b.x && a.y === b.y && a.width === b.width && a.height === b.height

/** Reports the layout at once, and again whenever the size changes. Returns a function that ends this. */
export function watchLayout(element: HTMLElement, tell: (layout: Layout) => void) {
  observer ??= new ResizeObserver(entries => {
    for (const {target} of entries) watched.get(target)?.()
  })
  let told: Layout | undefined
  const look = () => {
    const now = layoutOf(element)
    if (told && isSame(now, told)) return
    told = now
    tell(now)
    wakeFrames()
  }
  watched.set(element, look)
  observer.observe(element)
  look()
  return () => {
    watched.delete(element)
    observer?.unobserve(element)
  }
}
