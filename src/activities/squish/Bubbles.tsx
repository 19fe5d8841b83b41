import {Playing} from '../../platform/Playing.tsx'
import {useReducedMotion} from '../../platform/screen.ts'

/** In radii of the blob, from its middle. */
const BUBBLES = [
  {x: 0.6, y: 0.36, r: 0.055, delay: 0},
  {x: -0.52, y: 0.5, r: 0.035, delay: -1400},
]

const BOB = {
  frames: {transform: ['none', 'translateY(-3px)']},
  duration: 3400,
  easing: 'ease-in-out',
  direction: 'alternate',
  iterations: Number.POSITIVE_INFINITY,
} as const

/**
 * Two tiny bubbles in the jelly. They rise and sink for ever, so they are in front of the blob's picture: inside it
 * they would make the browser paint all of it again in every frame.
 */
export function Bubbles({radius}: {radius: number}) {
  const calm = useReducedMotion()
  return BUBBLES.map(({x, y, r, delay}, i) => (
    <div
      key={x}
      data-part={`bubble ${i}`}
      data-x={x}
      data-y={y}
      style={{position: 'absolute', top: 0, left: 0}}
    >
      <Playing
        moves={calm ? undefined : [{...BOB, delay}]}
        style={{position: 'absolute', top: -r * radius, left: -r * radius}}
      >
        <svg
          width={2 * r * radius}
          height={2 * r * radius}
          viewBox={`${-r} ${-r} ${2 * r} ${2 * r}`}
        >
          <circle
            r={r - 0.008}
            fill="#FFFFFF"
            fillOpacity={0.14}
            stroke="#FFFFFF"
            strokeOpacity={0.9}
            strokeWidth={0.016}
          />
        </svg>
      </Playing>
    </div>
  ))
}
