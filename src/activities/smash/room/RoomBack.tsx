import {memo, type ReactNode, useId} from 'react'
import type {Source} from '../../../platform/values.ts'
import {Box, Moving, type Style} from '../../../platform/views.tsx'
import {blendHex, colors, withAlpha} from '../../../theme/theme.ts'
import {centred} from './Art.tsx'
import {FLOOR_END, type Oval, ROOM_W, WALL_TOP, WALL_Y} from './geometry.ts'
import type {RoomScene, TileLook} from './scene.ts'

const FOOT = 376
/** How far the backdrop goes on beyond both ends of the room, for very low stages such as those on a split screen. */
const SIDES = 420
/** Tall screens show three more rows of the wallpaper's dots, above what can be wrecked. */
const TOP = WALL_TOP - 3 * 52
const DEPTH = FLOOR_END - FOOT

type Ground = {
  floor: readonly [string, string, string]
  joint: string
  jointOp: number
  /** The heights of the joints that run across, and the distance between the others where they meet the wall. */
  rows: readonly number[]
  raySpan: number
  skirt: string
  skirtHi: string
}

const BOARDS: Ground = {
  floor: ['#ECD8B8', '#E8CDAD', '#E2C19F'],
  joint: '#B08A62',
  jointOp: 0.24,
  rows: [418, 474, 544, 617],
  raySpan: 143,
  skirt: '#D0AE8C',
  skirtHi: '#FCEDD9',
}

/** The floor's colour at this height. */
function floorAt([top, middle, bottom]: Ground['floor'], y: number) {
  const part = Math.min(1, (y - FOOT) / 250)
  return part < 0.45
    ? blendHex(middle, top, part / 0.45)
    : blendHex(bottom, middle, (part - 0.45) / 0.55)
}

/** All joints that run away from us meet here. */
const VANISHING = {x: ROOM_W / 2, y: 59}
const spread = (x: number) =>
  VANISHING.x + ((x - VANISHING.x) * (FOOT + DEPTH - VANISHING.y)) / (FOOT - VANISHING.y)

const SHADE = 'rgba(150, 105, 65, 0.26) 0%, rgba(150, 105, 65, 0.2) 70%, rgba(150, 105, 65, 0) 100%'

export const ovalStyle = ([x, y, rx, ry]: Oval) => centred(2 * rx, 2 * ry, {x, y})

export const shadow = (oval: Oval): Style => ({
  ...ovalStyle(oval),
  backgroundImage: `radial-gradient(closest-side, ${SHADE})`,
})

/** A part of the backdrop, from end to end. */
const layer = (roomW: number, top: number, height: number): Style => ({
  position: 'absolute',
  left: -SIDES,
  width: roomW + 2 * SIDES,
  top,
  height,
})

const Floor = ({look, roomW}: {look: Ground; roomW: number}) => {
  const {floor, joint, jointOp, rows, raySpan, skirt, skirtHi} = look
  const rays = Array.from({length: 24}, (_, i) => 47 + raySpan * (i - 8)).filter(x => {
    const ends = [x, spread(x)]
    return ends.some(end => end > -SIDES) && ends.some(end => end < roomW + SIDES)
  })
  const across = (top: number, height: number, color: string) => (
    <Box style={{...layer(roomW, top, height), backgroundColor: color}} />
  )
  return (
    <>
      <Box
        style={{
          ...layer(roomW, FOOT, DEPTH),
          backgroundColor: floor[2],
          backgroundImage: `linear-gradient(180deg, ${floor[0]} 0, ${floor[1]} 112px, ${floor[2]} 250px)`,
        }}
      />
      <svg
        aria-hidden
        viewBox={`${-SIDES} ${FOOT} ${roomW + 2 * SIDES} ${DEPTH}`}
        style={layer(roomW, FOOT, DEPTH)}
      >
        {rays.map(x => (
          <line
            key={x}
            x1={x}
            y1={FOOT}
            x2={spread(x)}
            y2={FOOT + DEPTH}
            stroke={withAlpha(joint, jointOp)}
            strokeWidth={1.3}
          />
        ))}
        {rows.map(y => (
          <line
            key={y}
            x1={-SIDES}
            y1={y}
            x2={roomW + SIDES}
            y2={y}
            stroke={blendHex(joint, floorAt(floor, y), jointOp)}
            strokeWidth={1.3}
          />
        ))}
      </svg>
      {across(360, 16.5, skirt)}
      {across(361.4, 3.6, skirtHi)}
      {across(359.8, 1.6, '#72624C')}
      {across(375, 1.6, '#72624C')}
    </>
  )
}

/** Down to the skirting board, which hides the wall's lower edge. */
const WALL_H = 361 - TOP
/** Where the wall begins to darken, and where it is darkest. */
const SHADES = [-TOP, 360 - TOP].map(y => `${y}px`)

/** Striped paper with dots. Somebody once thought it pretty. */
const WALLPAPER: Style = {
  backgroundColor: '#F7ECD9',
  backgroundImage: [
    `radial-gradient(circle at center, ${withAlpha(colors.ink, 0.05)} 1.5px, transparent 1.8px)`,
    `repeating-linear-gradient(90deg, transparent 0 4px, ${withAlpha('#8C6E3C', 0.045)} 4px 14px, transparent 14px 26px)`,
    `linear-gradient(180deg, #F7ECD9 ${SHADES[0]}, #EFE3CA ${SHADES[1]})`,
  ].join(),
  backgroundSize: '52px 52px, auto, auto',
  backgroundPosition: '4px -24px, 0 0, 0 0',
}

/** Each tile has a glint along its upper left edges. */
function Tiles({look, roomW}: {look: TileLook; roomW: number}) {
  const {tile, x0, wall, grout, groutOp, glaze} = look
  const pattern = useId()
  const end = tile - 9
  return (
    <Box
      style={{
        ...layer(roomW, TOP, WALL_H),
        backgroundImage: `linear-gradient(180deg, ${wall[0]} ${SHADES[0]}, ${wall[1]} ${SHADES[1]})`,
      }}
    >
      <svg
        aria-hidden
        viewBox={`${-SIDES} ${TOP} ${roomW + 2 * SIDES} ${WALL_H}`}
        style={{width: '100%', height: '100%'}}
      >
        <pattern
          id={pattern}
          patternUnits="userSpaceOnUse"
          x={x0 - 0.9}
          y={WALL_Y - 0.9}
          width={tile}
          height={tile}
        >
          <path d={`M0 0H${tile}V1.8H1.8V${tile}H0Z`} fill={withAlpha(grout, groutOp)} />
          <path
            d={`M6.9 ${end + 0.9}V9.9Q6.9 7.9 8.9 7.9H${end + 0.9}`}
            fill="none"
            stroke="#FFFFFF"
            strokeOpacity={glaze}
            strokeWidth={2}
            strokeLinecap="round"
          />
        </pattern>
        <rect
          x={-SIDES}
          y={TOP}
          width={roomW + 2 * SIDES}
          height={WALL_H}
          fill={`url(#${pattern})`}
        />
      </svg>
    </Box>
  )
}

type RoomBackProps = {scene: RoomScene; standShadow: Source}

/** The wall and the floor behind everything. */
export const RoomBack = memo(({scene, standShadow}: RoomBackProps): ReactNode => {
  const {tiles, w} = scene
  const ground = tiles ? {...tiles, joint: tiles.fgrout, jointOp: tiles.fgroutOp} : BOARDS
  return (
    <>
      {tiles ? (
        <Tiles look={tiles} roomW={w} />
      ) : (
        <Box style={{...layer(w, TOP, WALL_H), ...WALLPAPER}} />
      )}
      <Floor look={ground} roomW={w} />
      {scene.backShadows.map(oval => (
        <Box key={oval.join()} style={shadow(oval)} />
      ))}
      <Moving move={{opacity: standShadow}} style={shadow(scene.standShadow)} />
    </>
  )
})
