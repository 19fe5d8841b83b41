import './fonts.css'

/**
 * Loads the Latin letters and the emoji. They are part of the style sheet, so this takes only a few milliseconds. The
 * first frame waits for them, or it would be laid out with other letters and jump.
 */
export const loadLetters = () => document.fonts.load('1em Ombly, "Ombly signs"', 'a←→↗∞🔥')

/** Loads all Chinese, Japanese or Korean letters before a text needs them, or a painter, which can't wait for them. */
export function fetchLetters(langTag: string) {
  for (const weight of [500, 700, 900])
    document.fonts.load(`${weight} 1em 'Ombly ${langTag}'`, '가').catch(() => {}) // the phone's own letters will do
}
