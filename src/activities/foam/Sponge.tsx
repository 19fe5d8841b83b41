import type {Ref} from 'react'
import {Box, useRefs} from '../../platform/views.tsx'
import type {Foam} from './Foam.ts'

const BODY =
  'M-21-24C-8-26 9-25 20-24.5C29-24 32-20 32-12C33.5-3 33 8 31.5 14C30 22 26 24 18 24C6 25.5-8 25-19 24C-28 23.5-31 20-31.5 12C-33 2-33-6-32-13C-31-21-28-24-21-24Z'
const SCRUBBER =
  'M-21-24C-8-26 9-25 20-24.5C28-24 32-21 32-15C32-11 28-10 22-10.5C8-9-8-10-22-10C-28-10-32-11-32-15C-31.5-21-28-24-21-24Z'
const PORES = 'M-14 6h0M6 12h0M16 2h0'

const WIDTH = 88
const HEIGHT = 80
const MOST_TILT = 0.5
const STEPS = 20
/** In degrees, from one side to the other. */
const TILTS = Array.from({length: STEPS + 1}, (_, i) =>
  Math.round((i / STEPS - 0.5) * 2 * MOST_TILT * (180 / Math.PI)),
)

/**
 * The sponge, hidden until `putSponge` puts it somewhere. It is drawn in all its tilts, side by side, and one of them
 * shows: turning an element would make the browser compose the whole page anew in each frame.
 */
export const Sponge = ({ink, ref}: {ink: string; ref: Ref<HTMLDivElement>}) => (
  <Box hidden ref={useRefs(ref, keepAfloat)} style={PLACE}>
    <svg
      ref={keepAfloat}
      width={TILTS.length * WIDTH}
      height={HEIGHT}
      style={{willChange: 'transform'}}
    >
      <defs>
        <linearGradient id="sponge-fill" x2="0" y2="1">
          <stop stopColor="#FFEA8E" />
          <stop offset={1} stopColor="#F6C443" />
        </linearGradient>
        <g id="sponge" stroke={ink} strokeWidth={2.5} strokeLinejoin="round">
          <path d={BODY} transform="translate(1 1.4)" fill={ink} />
          <path d={BODY} fill="url(#sponge-fill)" />
          <path d={SCRUBBER} fill="#8ECFF1" />
          <path d={PORES} stroke="rgba(176,120,20,0.28)" strokeWidth={7} strokeLinecap="round" />
        </g>
      </defs>
      {TILTS.map((angle, i) => (
        <use
          key={angle}
          href="#sponge"
          transform={`translate(${(i + 0.5) * WIDTH} ${HEIGHT / 2}) rotate(${angle})`}
        />
      ))}
    </svg>
  </Box>
)

const PLACE = {
  position: 'absolute',
  left: -WIDTH / 2,
  top: -HEIGHT / 2,
  width: WIDTH,
  height: HEIGHT,
  overflow: 'hidden',
  visibility: 'hidden',
  willChange: 'transform',
} as const

/** Adds an animation that does nothing: browsers are faster at shifting elements that are animated. */
function keepAfloat(element: Element | null) {
  const still = 'translate(0px)'
  const run = element?.animate({transform: [still, still]}, {duration: 1e9, composite: 'add'})
  run?.pause()
  return () => run?.cancel()
}

/** Sets the styles directly, so that the sponge is under the finger in the same frame that wipes there. */
export function putSponge(element: HTMLDivElement, at: Foam['sponge']) {
  element.style.visibility = at ? 'visible' : 'hidden'
  if (!at) return
  const tilt = Math.round((at.ang / MOST_TILT / 2 + 0.5) * STEPS)
  const tilts = element.firstElementChild as SVGElement
  element.style.transform = `translate(${at.x}px,${at.y}px)`
  tilts.style.transform = `translate(${-tilt * WIDTH}px)`
}
