/** Runs in the page. Returns the lines of each text that shows. */
export function linesInPage() {
  const place = document.createRange()
  const texts = [...document.querySelectorAll('.text')].filter(
    text =>
      !text.parentElement!.closest('.text') && getComputedStyle(text).visibility === 'visible',
  )
  return texts.map(text => {
    const lines = ['']
    const nodes = document.createTreeWalker(text, NodeFilter.SHOW_TEXT)
    let last: DOMRect | undefined
    while (nodes.nextNode()) {
      const node = nodes.currentNode as Text
      let at = 0
      for (const char of node.data) {
        place.setStart(node, at)
        at += char.length
        place.setEnd(node, at)
        const [box] = place.getClientRects()
        if (box && char.trim()) {
          if (last && box.left < last.left && box.top > last.top + last.height / 2) lines.push('')
          last = box
        }
        lines[lines.length - 1] += char
      }
    }
    return lines
  })
}
