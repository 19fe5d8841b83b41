/** What has come off a tiled wall, and what is about to. */
import {memo, useMemo} from 'react'
import {useStore} from 'zustand'
import {Box} from '../../../platform/views.tsx'
import {Art, pin} from './Art.tsx'
import type {InRoom} from './Room.ts'
import type {TileLook} from './scene.ts'
import {SIDES, type TileDent, tileCell, tileKey, tileOf} from './tiles.ts'

type Rect = {x: number; y: number; width: number; height: number; fill: string}

const MORTAR = '#D9CFBF'
const RIDGE = '#CEC2AD'
const SHADOW = 'rgba(92, 66, 40, 0.24)'
const LIGHT = '#ECE5D9'
const EDGE = '#8C7A62'

/** Bare mortar with ridges. The tiles around it throw their shadow on it. */
function holesOf(look: TileLook, gone: ReadonlySet<string>) {
  const backs: Rect[] = []
  const bands: Rect[] = []
  const edges: Rect[] = []
  for (const key of gone) {
    const tile = tileOf(key)
    const [left, top, right, bottom] = tileCell(look, tile)
    const size = look.tile
    backs.push({x: left - 0.9, y: top - 0.9, width: size + 1.8, height: size + 1.8, fill: MORTAR})
    for (let y = Math.ceil(top / 10) * 10; y < bottom; y += 10)
      backs.push({x: left - 0.9, y, width: size + 1.8, height: 1.5, fill: RIDGE})
    const [isRight, isLeft, isUp, isDown] = SIDES.map(
      ([column, row]) => !gone.has(tileKey([tile[0] + column, tile[1] + row])),
    )
    const across = (y: number) => ({x: left - 0.9, y, width: size + 1.8, height: 1.6, fill: EDGE})
    const along = (x: number) => ({x, y: top - 0.9, width: 1.6, height: size + 1.8, fill: EDGE})
    if (isUp) {
      bands.push({x: left, y: top, width: size, height: 4.5, fill: SHADOW})
      edges.push(across(top - 0.8))
    }
    if (isLeft) {
      bands.push({x: left, y: top, width: 3.5, height: size, fill: SHADOW})
      edges.push(along(left - 0.8))
    }
    if (isRight) {
      bands.push({x: right - 2.4, y: top, width: 2.4, height: size, fill: LIGHT})
      edges.push(along(right - 0.8))
    }
    if (isDown) {
      bands.push({x: left, y: bottom - 2.4, width: size, height: 2.4, fill: LIGHT})
      if (tile[1] > 0) edges.push(across(bottom - 0.8))
    }
  }
  return [...backs, ...bands, ...edges]
}

export function TileHoles({room, look}: InRoom & {look: TileLook}) {
  const gone = useStore(room.view, view => view.goneTiles)
  const rects = useMemo(() => holesOf(look, gone), [look, gone])
  return (
    rects.length > 0 && (
      <svg aria-hidden width={1} height={1} style={{position: 'absolute', overflow: 'visible'}}>
        {rects.map((rect, i) => (
          <rect key={i} {...rect} />
        ))}
      </svg>
    )
  )
}

/** The corner of the tile for each turn of the chip's picture: 0 is left or top, 1 is right or bottom. */
const CORNERS = {0: [1, 0], 90: [1, 1], 180: [0, 1], 270: [0, 0]} as const

const DentView = memo(({x, y, level, cell, turn, chip}: TileDent) => {
  const [left, top, right, bottom] = cell
  const [w, h] = [right - left - 2, bottom - top - 2]
  const [right01, bottom01] = CORNERS[chip]
  return (
    <Box
      style={{
        position: 'absolute',
        left: left + 1,
        top: top + 1,
        width: w,
        height: h,
        overflow: 'hidden',
      }}
    >
      <Box style={{...pin(x - left - 1, y - top - 1), transform: `rotate(${turn}deg)`}}>
        <Art id={`tcrack-${level}`} />
      </Box>
      {level > 1 && (
        <Box style={{...pin(right01 * w, bottom01 * h), transform: `rotate(${chip}deg)`}}>
          <Art id="tchip" />
        </Box>
      )}
    </Box>
  )
})

export const TileDents = ({room}: InRoom) =>
  useStore(room.view, view => view.tileDents).map(dent => (
    <DentView key={dent.cell.join()} {...dent} />
  ))
