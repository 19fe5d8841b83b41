import './fonts.css'

/**
 * They are part of the style sheet and take a few milliseconds. The first frame waits for them, or it would be laid out
 * with other letters and jump.
 */
export const loadLetters = () => document.fonts.load('1em Ombly, "Ombly signs"', 'a←→↗∞🔥')

/** Fetches the letters of a Chinese, Japanese or Korean phone before the first text asks for them. */
export function fetchLetters(langTag: string) {
  for (const weight of [500, 700, 900])
    document.fonts.load(`${weight} 1em 'Ombly ${langTag}'`, '가').catch(() => {}) // the phone has its own
}
