/** Turns Simplified Chinese into Traditional Chinese as it is written in Taiwan. */
export type HantConverter = (text: string) => string

/** Changes nothing yet: the tables are still missing. */
export const makeHantConverter = (): HantConverter => text => text
