import './fonts.css'

/**
 * They are part of the style sheet and take a few milliseconds. The first frame waits for them, or it would be laid out
 * with other letters and jump.
 */
export const loadLetters = () => document.fonts.load('1em Ombly, "Ombly signs"', 'a←→↗∞🔥')

/** Fetches all Chinese, Japanese or Korean letters before the first text asks for them, or a painter, who can't wait. */
export function fetchLetters(langTag: string) {
  for (const weight of [500, 700, 900])
    document.fonts.load(`${weight} 1em 'Ombly ${langTag}'`, '가').catch(() => {}) // the phone has its own
}
