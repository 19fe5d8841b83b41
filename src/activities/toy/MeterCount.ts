/** What `MeterRow` counts: a number, with the text before and after it. */
export type MeterCount = readonly [before: string, number: string, after: string]
