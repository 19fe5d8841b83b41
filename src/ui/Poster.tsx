import type {ReactNode, Ref} from 'react'
import {Box, type Style} from '../platform/views.tsx'

/** In pixels, as it is shared. */
export const POSTER_PIXELS = {width: 1080, height: 1440}

type PosterProps = {
  /** The view to share. */
  ref?: Ref<HTMLDivElement>
  width: number
  height: number
  style?: Style
  children: ReactNode
}

/** Laid out far beside the screen, where only a picture is taken of it. */
export const Poster = ({ref, width, height, style, children}: PosterProps) => (
  <Box hidden untouchable style={{position: 'absolute', left: -10_000, top: 0}}>
    <Box ref={ref} testId="poster" style={{width, height, overflow: 'hidden', ...style}}>
      {children}
    </Box>
  </Box>
)
