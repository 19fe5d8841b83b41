import {type ComponentProps, createContext, useContext, useState} from 'react'
import {keepEdges} from '../platform/edges.ts'
import type {Finger} from '../platform/touch.ts'
import type {Motion} from '../platform/values.ts'
import {Box, Moving, type Style} from '../platform/views.tsx'
import type {Size} from '../services/points.ts'
import {type Skin, toneOf, useSkin} from '../theme/skin.ts'
import {tint} from '../theme/theme.ts'
import {InkLayers} from './InkLayers.tsx'
import {INK_KINDS} from './inkKinds.ts'

type GameStageProps = ComponentProps<typeof Box> & {
  sk?: Skin
  /** A theme colour; the stage takes a pale tint of it. */
  color: string
  frameStyle?: Style
  /** Jolts the frame and everything in it. */
  move?: Motion
  /** Draws the frame without its colour. */
  lineOnly?: boolean
  /** Draws the frame's line over the play, not under it. */
  lineOnTop?: boolean
  /** The height that the play needs. On a lower stage, all of it is shown smaller. */
  needs?: number
}

/** The scale at which a stage shows its play: 1, or less. */
const StageScale = createContext(1)

/** Returns a function that converts a finger on the stage to the units of the play. */
export function useOnStage() {
  const scale = useContext(StageScale)
  return ({x, y, ...finger}: Finger): Finger => ({...finger, x: x / scale, y: y / scale})
}

const STILL: Motion = {}

/** Where a mini-game is played. Properties that aren't named here go to the box around the play. */
export function GameStage({
  sk,
  color,
  frameStyle,
  move = STILL,
  lineOnly,
  lineOnTop,
  needs = 0,
  style,
  ...play
}: GameStageProps) {
  const [room, setRoom] = useState({width: 0, height: needs})
  const skin = useSkin(sk)
  const tone = toneOf(skin)
  const frame = {kind: 'frame', tone, grain: false, fill: tint(skin(color), tone, 0.75)} as const
  const under = lineOnTop ? 'fill' : 'all'
  const scale = Math.min(1, room.height / needs || 1)
  const {radius} = INK_KINDS.frame
  return (
    <Moving ref={keepEdges} move={move} jolts style={{flex: 1, ...frameStyle}} onLayout={setRoom}>
      {!(lineOnly && lineOnTop) && <InkLayers {...frame} part={lineOnly ? 'line' : under} />}
      <StageScale value={scale}>
        <Box
          {...play}
          style={{
            ...(scale < 1 ? shrunk(room, scale) : {flex: 1}),
            borderRadius: radius / scale,
            overflow: 'hidden',
            touchAction: 'none',
            ...style,
          }}
        />
      </StageScale>
      {lineOnTop && <InkLayers {...frame} part="line" />}
    </Moving>
  )
}

const shrunk = ({width, height}: Size, scale: number): Style => ({
  position: 'absolute',
  width: width / scale,
  height: height / scale,
  transform: `scale(${scale})`,
  transformOrigin: '0 0',
})
