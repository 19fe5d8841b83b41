export const clamp = (value: number, least: number, most: number) =>
  Math.max(least, Math.min(most, value))

/** Anywhere between the two. */
export const rnd = (least: number, most: number) => least + Math.random() * (most - least)
