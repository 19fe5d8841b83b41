const MOST = 3000

/**
 * Makes a function remember its result for each text and its options, as views convert, glue and fit
 * the same texts on every render.
 */
export function cached<Options extends unknown[], Result>(
  work: (text: string, ...options: Options) => Result,
): (text: string, ...options: Options) => Result {
  const known = new Map<string, Result>()
  return (text, ...options) => {
    const key = options.length ? `${options.join('\0')}\0${text}` : text
    const before = known.get(key)
    if (before !== undefined) return before
    const result = work(text, ...options)
    if (known.size > MOST) known.clear()
    known.set(key, result)
    return result
  }
}
