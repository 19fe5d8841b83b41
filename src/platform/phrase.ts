let texts: ResizeObserver | undefined

/** A ref for the last phrase of a text. Where the text takes two lines, the phrase is the second, if it fits there. */
export function keepPhraseWhole(phrase: HTMLElement) {
  const text = phrase.parentElement!
  texts ??= new ResizeObserver(entries =>
    setPhrases(entries.map(({target}) => target.lastElementChild as HTMLElement)),
  )
  texts.observe(text)
  return () => texts?.unobserve(text)
}

/** Measures all phrases together, since each change between two measurements costs a layout. */
function setPhrases(phrases: HTMLElement[]) {
  for (const phrase of phrases) phrase.classList.remove('newline')
  const parted = phrases.filter(phrase => startsOnFirstLine(phrase) && countLines(phrase) === 2)
  for (const phrase of parted) phrase.classList.add('newline')
  const wide = parted.filter(phrase => countLines(phrase) > 2)
  for (const phrase of wide) phrase.classList.remove('newline')
}

const leadingOf = (phrase: HTMLElement) => Number.parseFloat(getComputedStyle(phrase).lineHeight)
const startsOnFirstLine = (phrase: HTMLElement) => phrase.offsetTop < leadingOf(phrase) / 2
const countLines = (phrase: HTMLElement) => Math.round(phrase.offsetHeight / leadingOf(phrase))
