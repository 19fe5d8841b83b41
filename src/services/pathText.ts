/** How lengths are written in SVG paths that change in every frame: to a tenth, as short as may be. */
export const tenth = (value: number) => `${Math.round(10 * value) / 10}`
