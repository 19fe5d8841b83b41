import type {CopyTable} from '../copy/copyEn.ts'

/** Anger before and after, with words in place of a missing score. */
export function formatScorePair(
  initial: number | undefined,
  final: number | undefined,
  {history}: Pick<CopyTable, 'history'>,
) {
  const name = (score?: number) => (score === undefined ? history.notRecorded : String(score))
  return history.scorePair(name(initial), name(final))
}
