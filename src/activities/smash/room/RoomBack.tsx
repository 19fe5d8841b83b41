import {memo, type ReactNode} from 'react'
import type {Source} from '../../../platform/values.ts'
import {Box, Moving, type Style} from '../../../platform/views.tsx'
import {blendHex, withAlpha} from '../../../ui/theme.ts'
import {BEYOND, BOTTOM, type Oval, ROOM_W, WALL_TOP} from './geometry.ts'
import type {RoomScene} from './scene.ts'

const FOOT = 376
const WIDTH = ROOM_W + 2 * BEYOND

const FLOOR = ['#ECD8B8', '#E8CDAD', '#E2C19F'] as const
const JOINT = '#B08A62'

/** The floor's colour so far down. */
function floorAt(y: number) {
  const part = Math.min(1, (y - FOOT) / 250)
  return part < 0.45
    ? blendHex(FLOOR[1], FLOOR[0], part / 0.45)
    : blendHex(FLOOR[2], FLOOR[1], (part - 0.45) / 0.55)
}

/** All joints that run away from us meet here. */
const VANISHING = {x: ROOM_W / 2, y: 59}
const RAYS = [-1, 0, 1, 2, 3, 4].map(i => 47 + 143 * i)
const spread = (x: number) =>
  VANISHING.x + ((x - VANISHING.x) * (704 - VANISHING.y)) / (FOOT - VANISHING.y)

const SHADE = 'rgba(150, 105, 65, 0.26) 0%, rgba(150, 105, 65, 0.2) 70%, rgba(150, 105, 65, 0) 100%'

export const ovalStyle = ([cx, cy, rx, ry]: Oval): Style => ({
  position: 'absolute',
  left: cx - rx,
  top: cy - ry,
  width: 2 * rx,
  height: 2 * ry,
})

const shadow = (oval: Oval): Style => ({
  ...ovalStyle(oval),
  backgroundImage: `radial-gradient(closest-side, ${SHADE})`,
})

const across = (top: number, height: number, color: string) => (
  <Box
    style={{position: 'absolute', left: -BEYOND, width: WIDTH, top, height, backgroundColor: color}}
  />
)

/** Striped paper with dots, as somebody once thought it pretty. */
const WALLPAPER: Style = {
  backgroundColor: '#F7ECD9',
  backgroundImage: [
    `radial-gradient(circle at center, ${withAlpha('#21180F', 0.05)} 1.5px, transparent 1.8px)`,
    `repeating-linear-gradient(90deg, transparent 0 4px, ${withAlpha('#8C6E3C', 0.045)} 4px 14px, transparent 14px 26px)`,
    'linear-gradient(180deg, #F7ECD9 80px, #EFE3CA 440px)',
  ].join(),
  backgroundSize: '52px 52px, auto, auto',
  backgroundPosition: '4px -24px, 0 0, 0 0',
}

/** Wall and floor of the living room. */
const PaperBack = memo(() => (
  <>
    <Box
      style={{
        position: 'absolute',
        left: -BEYOND,
        top: WALL_TOP,
        width: WIDTH,
        height: 441,
        ...WALLPAPER,
      }}
    />
    <Box
      style={{
        position: 'absolute',
        left: -BEYOND,
        top: FOOT,
        width: WIDTH,
        height: BOTTOM - FOOT,
        backgroundColor: FLOOR[2],
        backgroundImage: `linear-gradient(180deg, ${FLOOR[0]} 0, ${FLOOR[1]} 112px, ${FLOOR[2]} 250px)`,
      }}
    />
    <svg
      aria-hidden
      viewBox={`${-BEYOND} ${FOOT} ${WIDTH} ${BOTTOM - FOOT}`}
      style={{
        position: 'absolute',
        left: -BEYOND,
        top: FOOT,
        width: WIDTH,
        height: BOTTOM - FOOT,
      }}
    >
      {RAYS.map(x => (
        <line
          key={x}
          x1={x}
          y1={FOOT}
          x2={spread(x)}
          y2={BOTTOM}
          stroke={withAlpha(JOINT, 0.24)}
          strokeWidth={1.3}
        />
      ))}
      {[418, 474, 544, 617].map(y => (
        <line
          key={y}
          x1={-BEYOND}
          y1={y}
          x2={WIDTH}
          y2={y}
          stroke={blendHex(JOINT, floorAt(y), 0.24)}
          strokeWidth={1.3}
        />
      ))}
    </svg>
    {across(360, 16.5, '#D0AE8C')}
    {across(361.4, 3.6, '#FCEDD9')}
    {across(359.8, 1.6, '#72624C')}
    {across(375, 1.6, '#72624C')}
  </>
))

type RoomBackProps = {scene: RoomScene; standShadow: Source}

/** What stands behind everything. */
export const RoomBack = memo(
  ({scene, standShadow}: RoomBackProps): ReactNode => (
    <>
      <PaperBack />
      {scene.backShadows.map(oval => (
        <Box key={oval.join()} style={shadow(oval)} />
      ))}
      <Moving move={{opacity: standShadow}} style={shadow(scene.standShadow)} />
    </>
  ),
)
