import {type CSSProperties, memo, useId} from 'react'
import type {Plate} from './Drawing.ts'
import type {Layer} from './layers.ts'

const style: CSSProperties = {
  display: 'block',
  flexShrink: 0,
  // Hair, tools and letters reach out of the square.
  overflow: 'visible',
  pointerEvents: 'none',
}

/** Layers in a square. Screen readers pass over them, and touches go through. */
export function Drawn({size, layers}: {size: number; layers: readonly Layer[]}) {
  return (
    <svg aria-hidden width={size} height={size} style={style}>
      {layers.map(({drawing, x, y, turn = 0}, i) => (
        <g
          key={i}
          transform={`translate(${x} ${y}) rotate(${(turn * 180) / Math.PI}) scale(${drawing.scale})`}
        >
          <Plates plates={drawing.plates} />
        </g>
      ))}
    </svg>
  )
}

/** Renders again only when the face changes, not when its eyes turn. */
export const Plates = memo(({plates}: {plates: readonly Plate[]}) => {
  const id = useId()
  return plates.map((plate, i) => {
    if (!('within' in plate))
      return <path key={i} d={plate.path} fill={plate.color} opacity={plate.opacity} />
    return (
      <g key={i} clipPath={`url(#${id}${i})`}>
        <clipPath id={id + i}>
          <path d={plate.within} />
        </clipPath>
        <Plates plates={plate.plates} />
      </g>
    )
  })
})
