import {Fragment} from 'react'
import type {TextStyle} from '../platform/views.tsx'
import {keepLineEnds, keepWholeWords} from '../text/lines.ts'
import {showGlue} from '../text/showGlue.ts'
import {useHantText} from '../text/Text.tsx'
import type {Segment} from './sunnyCopy.ts'

/**
 * The content of a `Text`, with counts that stand out. `Text` prepares only plain strings for the screen, so these are
 * prepared here.
 */
export function Segments({of, count}: {of: readonly Segment[]; count: TextStyle}) {
  const hantText = useHantText()
  return of.map((segment, i) => (
    <Fragment key={i}>
      {typeof segment === 'string' ? (
        showGlue(keepWholeWords(keepLineEnds(hantText(segment))))
      ) : (
        <span style={{...count, lineHeight: 1}}>{segment.n}</span>
      )}
    </Fragment>
  ))
}
