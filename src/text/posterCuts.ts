import type {Face} from '../platform/capture.ts'
import LETTERS from './fonts/posters.json'

/**
 * Small copies of the Chinese, Japanese and Korean fonts, with only the letters that posters need. Shared pictures are
 * drawn with them, as the whole fonts take a second to read.
 */
const FILES = import.meta.glob<string>('./fonts/poster-*.woff2', {
  query: '?url',
  import: 'default',
  eager: true,
})

/** Returns the small file for one of the app's fonts, or nothing when that file lacks one of the letters. */
export function findPosterCut({family, lightest, heaviest}: Face, letters: string) {
  const tag = family.replace('Ombly ', '')
  const known = Object.entries(LETTERS).find(([name]) => name === tag)?.[1]
  if (!known || [...letters].some(letter => !known.includes(letter))) return
  const weight = [500, 700, 900].find(weight => weight >= lightest && weight <= heaviest)
  return FILES[`./fonts/poster-${tag}-${weight}.woff2`]
}
