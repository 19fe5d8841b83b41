import type {Face} from '../platform/capture.ts'
import LETTERS from './fonts/posters.json'

/**
 * The Chinese, Japanese and Korean fonts once more, with no more than posters say. A shared picture is drawn from
 * them: the whole fonts take a second to read.
 */
const FILES = import.meta.glob<string>('./fonts/poster-*.woff2', {
  query: '?url',
  import: 'default',
  eager: true,
})

/** The small file for a font of ours. Nothing when a letter is missing there. */
export function findPosterCut({family, lightest, heaviest}: Face, letters: string) {
  const tag = family.replace('Ombly ', '')
  const known = Object.entries(LETTERS).find(([name]) => name === tag)?.[1]
  if (!known || [...letters].some(letter => !known.includes(letter))) return
  const weight = [500, 700, 900].find(weight => weight >= lightest && weight <= heaviest)
  return FILES[`./fonts/poster-${tag}-${weight}.woff2`]
}
