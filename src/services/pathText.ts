/** How lengths are written in SVG paths that change in every frame. */

/** On either side of 0, in tenths. */
const FARTHEST = 10_000
const texts = Array<string>(2 * FARTHEST + 1).fill('')

/** To a tenth. Turning a fraction into text takes longer than working it out, so each one is turned once. */
export function tenth(value: number) {
  const tenths = Math.round(10 * value)
  if (!(Math.abs(tenths) <= FARTHEST)) return `${tenths / 10}`
  texts[tenths + FARTHEST] ||= `${tenths / 10}`
  return texts[tenths + FARTHEST]!
}
