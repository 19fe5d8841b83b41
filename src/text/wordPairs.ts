/** Characters that stand side by side in words of our Chinese and Japanese texts, filled in by `vite.config.ts`. */
export const WORD_PAIRS = ''
