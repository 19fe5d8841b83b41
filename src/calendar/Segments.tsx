import type {TextStyle} from '../platform/views.tsx'
import type {Segment} from './sunnyCopy.ts'

type SegmentsProps = {of: readonly Segment[]; count: TextStyle}

/** A text whose counts stand out. */
export const Segments = ({of, count}: SegmentsProps) =>
  of.map((segment, i) =>
    typeof segment === 'string' ? (
      segment
    ) : (
      // biome-ignore lint/suspicious/noArrayIndexKey: the parts of one text
      <span key={i} style={{...count, lineHeight: 1}}>
        {segment.n}
      </span>
    ),
  )
