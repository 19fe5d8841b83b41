import type {ReactNode} from 'react'
import type {Flight} from '../platform/flights.ts'
import {Box, type Style} from '../platform/views.tsx'
import type {Tone} from '../theme/theme.ts'
import {type GrainSpec, type InkFill, InkLayers} from './InkLayers.tsx'
import {INK_KINDS, type InkKind} from './inkKinds.ts'

type InkFrameProps = {
  kind?: InkKind
  tone?: Tone
  fill?: InkFill
  grain?: GrainSpec
  registered?: Flight
  /** Cuts the content off at the box's round corners. */
  clip?: boolean
  style?: Style
  /** Of the box that clips. */
  contentStyle?: Style
  untouchable?: boolean
  children?: ReactNode
}

/** A hand-drawn box round its content. */
export function InkFrame({
  kind = 'card',
  tone,
  fill,
  grain,
  registered,
  clip,
  style,
  contentStyle,
  untouchable,
  children,
}: InkFrameProps) {
  const content = {
    flexGrow: 1,
    overflow: 'hidden',
    borderRadius: INK_KINDS[kind].radius,
    ...contentStyle,
  }
  return (
    <Box style={style} untouchable={untouchable}>
      <InkLayers
        kind={kind}
        tone={tone}
        fill={fill}
        grain={grain ?? false}
        registered={registered}
      />
      {clip ? <Box style={content}>{children}</Box> : children}
    </Box>
  )
}
