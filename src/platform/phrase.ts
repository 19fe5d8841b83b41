/** A ref for the last phrase of a text. Where the text takes two lines, the phrase is the second, if it fits there. */
export function keepPhraseWhole(phrase: HTMLElement) {
  const look = () => {
    phrase.classList.remove('newline')
    const leading = Number.parseFloat(getComputedStyle(phrase).lineHeight)
    const countLines = () => Math.round(phrase.offsetHeight / leading)
    if (phrase.offsetTop > leading / 2 || countLines() !== 2) return
    phrase.classList.add('newline')
    if (countLines() > 2) phrase.classList.remove('newline')
  }
  look()
  const sizes = new ResizeObserver(look)
  sizes.observe(phrase.parentElement!)
  return () => sizes.disconnect()
}
