import {flushSync} from 'react-dom'

/** The end of a text: what stands in the element or, if that is empty, so many letters before it. */
type Tail = {element: HTMLElement; length: number; flow: () => void}

let unmeasured: Tail[] = []

/** All that came at once are measured together before they show: the page is laid out once for them. */
export function flowIfWide(tail: Tail) {
  if (!unmeasured.length) queueMicrotask(flowWide)
  unmeasured.push(tail)
}

function flowWide() {
  const wide = unmeasured.filter(isWide)
  unmeasured = []
  if (wide.length)
    flushSync(() => {
      for (const {flow} of wide) flow()
    })
}

/** Wider than a line, so that it stands on two. */
function isWide({element, length}: Tail) {
  if (!element.isConnected) return false
  const tail = element.firstChild ? element : rangeBefore(element, length)
  const parts = tail.getClientRects()
  const [first, last] = [parts[0], parts[parts.length - 1]]
  return first && last && last.top + last.bottom > 2 * first.bottom
}

function rangeBefore(end: Element, length: number) {
  const texts = document.createTreeWalker(end.parentElement!, NodeFilter.SHOW_TEXT)
  texts.currentNode = end
  let left = length
  while (left > 0 && texts.previousNode()) left -= (texts.currentNode as Text).length
  const range = document.createRange()
  range.setStart(texts.currentNode, Math.max(0, -left))
  range.setEndBefore(end)
  return range
}
