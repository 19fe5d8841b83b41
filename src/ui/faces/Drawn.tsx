import {type CSSProperties, useId} from 'react'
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
  const id = useId()
  return (
    <svg aria-hidden width={size} height={size} style={style}>
      {layers.map(({drawing, x, y, turn = 0}, i) => (
        <g
          // biome-ignore lint/suspicious/noArrayIndexKey: layers keep their order
          key={i}
          transform={`translate(${x} ${y}) rotate(${(turn * 180) / Math.PI}) scale(${drawing.scale})`}
          // biome-ignore lint/security/noDangerouslySetInnerHtml: paths of our own, no text of the user
          dangerouslySetInnerHTML={{__html: drawing.svg(id + i)}}
        />
      ))}
    </svg>
  )
}
