import {memo, useId} from 'react'
import {useStore} from 'zustand'
import {radians} from '../../services/points.ts'
import type {SlabNotch} from './notches.ts'
import type {Slab} from './Slab.ts'

type NotchColors = {ink: string; paper: string}

/** How thick the slab is: this much of its side shows in a hole. */
const DEPTH = 5
const RIM = 3

/** The holes that pieces have left in the slab, with paper showing behind them. */
export const Notches = ({slab, ...look}: NotchColors & {slab: Slab}) => (
  <svg
    aria-hidden
    width={1}
    height={1}
    style={{position: 'absolute', left: 0, top: 0, overflow: 'visible'}}
  >
    {useStore(slab.view, view => view.notches).map(notch => (
      <NotchView key={notch.id} notch={notch} {...look} />
    ))}
  </svg>
)

const NotchView = memo(({notch, ink, paper}: NotchColors & {notch: SlabNotch}) => {
  const id = useId()
  const {x, y, size, angle} = notch
  // The paper is shifted down and to the right, however the notch is turned.
  const turn = radians(45 - angle)
  const depth = `translate(${DEPTH * Math.SQRT2 * Math.cos(turn)} ${DEPTH * Math.SQRT2 * Math.sin(turn)})`
  return (
    <g transform={`translate(${x} ${y}) rotate(${angle} ${size / 2} ${size / 2})`}>
      <clipPath id={id}>
        <Shards notch={notch} />
      </clipPath>
      <g fill={ink}>
        <Shards notch={notch} rim={RIM} />
      </g>
      <g fill={paper} clipPath={`url(#${CSS.escape(id)})`}>
        <g transform={depth}>
          <Shards notch={notch} />
        </g>
      </g>
    </g>
  )
})

const Shards = ({notch, rim = 0}: {notch: SlabNotch; rim?: number}) =>
  notch.shards.map(({x, y, w, h, angle, radius}, i) => (
    <rect
      key={i}
      x={x - rim}
      y={y - rim}
      width={w + 2 * rim}
      height={h + 2 * rim}
      rx={radius + rim}
      transform={`rotate(${angle} ${x + w / 2} ${y + h / 2})`}
    />
  ))
