import type {ReactNode, Ref} from 'react'
import {Box, PictureView, type Style} from '../platform/views.tsx'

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

/** A picture to share. It is laid out far outside the screen, and only there to be captured. */
export const Poster = ({ref, width, height, style, children}: PosterProps) => (
  <Box hidden untouchable style={{position: 'absolute', left: -10_000, top: 0}}>
    <Box ref={ref} testId="poster" style={{width, height, overflow: 'hidden', ...style}}>
      {children}
    </Box>
  </Box>
)

const PATTERN = [
  {size: 180, turn: -14, place: {left: -44, bottom: 34}},
  {size: 112, turn: 12, place: {right: -26, top: 58}},
  {size: 72, turn: -8, place: {right: 34, bottom: 96}},
]

/** A picture, large and faint behind everything. */
export const PosterPattern = ({picture}: {picture: string}) =>
  PATTERN.map(({size, turn, place}) => (
    <PictureView
      key={size}
      from={picture}
      style={{
        position: 'absolute',
        width: size,
        height: size,
        opacity: 0.16,
        transform: `rotate(${turn}deg)`,
        ...place,
      }}
    />
  ))
