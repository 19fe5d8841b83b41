import type {ComponentProps} from 'react'
import {keepEdges} from '../platform/edges.ts'
import type {Motion} from '../platform/values.ts'
import {Box, Moving, type Style} from '../platform/views.tsx'
import {InkLayers} from './InkLayers.tsx'
import {INK_KINDS} from './inkKinds.ts'
import {type Skin, toneOf, useSkin} from './skin.ts'
import {tint} from './theme.ts'

type GameStageProps = ComponentProps<typeof Box> & {
  sk?: Skin
  /** A theme colour; the stage takes a pale tint of it. */
  color: string
  frameStyle?: Style
  /** Moves the frame with all that is in it. */
  move?: Motion
  /** Leaves the colour out. */
  lineOnly?: boolean
  /** The line lies over the play. */
  lineOnTop?: boolean
}

const STILL: Motion = {}

/** Where a mini-game is played. All that isn't named here goes to the box that holds the play. */
export function GameStage({
  sk,
  color,
  frameStyle,
  move = STILL,
  lineOnly,
  lineOnTop,
  style,
  ...play
}: GameStageProps) {
  const skin = useSkin(sk)
  const tone = toneOf(skin)
  const frame = {kind: 'frame', tone, grain: false, fill: tint(skin(color), tone, 0.75)} as const
  const under = lineOnTop ? 'fill' : 'all'
  return (
    <Moving ref={keepEdges} move={move} style={{flex: 1, ...frameStyle}}>
      {!(lineOnly && lineOnTop) && <InkLayers {...frame} part={lineOnly ? 'line' : under} />}
      <Box
        {...play}
        style={{
          flex: 1,
          borderRadius: INK_KINDS.frame.radius,
          overflow: 'hidden',
          touchAction: 'none',
          ...style,
        }}
      />
      {lineOnTop && <InkLayers {...frame} part="line" />}
    </Moving>
  )
}
