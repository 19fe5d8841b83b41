import type {ComponentProps, ReactNode} from 'react'
import {Box, type Style} from '../platform/views.tsx'
import {InkLayers} from './InkLayers.tsx'
import {INK_KINDS, type InkKind} from './inkKinds.ts'

type InkFrameProps = Omit<ComponentProps<typeof InkLayers>, 'kind' | 'part'> & {
  kind?: InkKind
  /** Cuts the content off at the box's round corners. */
  clip?: boolean
  style?: Style
  /** Style of the box that clips. */
  contentStyle?: Style
  untouchable?: boolean
  children?: ReactNode
}

/** A hand-drawn box round its content. */
export function InkFrame({
  kind = 'card',
  grain = false,
  clip,
  style,
  contentStyle,
  untouchable,
  children,
  ...ink
}: InkFrameProps) {
  const content = {
    flexGrow: 1,
    overflow: 'hidden',
    borderRadius: INK_KINDS[kind].radius,
    ...contentStyle,
  }
  return (
    <Box style={style} untouchable={untouchable}>
      <InkLayers {...ink} kind={kind} grain={grain} />
      {clip ? <Box style={content}>{children}</Box> : children}
    </Box>
  )
}
