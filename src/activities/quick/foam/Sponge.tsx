import type {Ref} from 'react'
import type {Foam} from './Foam.ts'

const BODY =
  'M-21-24C-8-26 9-25 20-24.5C29-24 32-20 32-12C33.5-3 33 8 31.5 14C30 22 26 24 18 24C6 25.5-8 25-19 24C-28 23.5-31 20-31.5 12C-33 2-33-6-32-13C-31-21-28-24-21-24Z'
const SCRUBBER =
  'M-21-24C-8-26 9-25 20-24.5C28-24 32-21 32-15C32-11 28-10 22-10.5C8-9-8-10-22-10C-28-10-32-11-32-15C-31.5-21-28-24-21-24Z'
const PORES = [
  [-14, 6],
  [6, 12],
  [16, 2],
] as const

type SpongeProps = {ink: string; ref: Ref<HTMLDivElement>}

/** Lies at its parent's corner, unseen, until it is put somewhere. */
export function Sponge({ink, ref}: SpongeProps) {
  return (
    <div ref={ref} style={PLACE}>
      <svg viewBox="-40 -32 80 64" width={80} height={64} aria-hidden>
        <linearGradient id="sponge" x2="0" y2="1">
          <stop stopColor="#FFEA8E" />
          <stop offset={1} stopColor="#F6C443" />
        </linearGradient>
        <path d={BODY} transform="translate(1 1.4)" stroke={ink} strokeWidth={2.5} fill={ink} />
        <g stroke={ink} strokeWidth={2.5} strokeLinejoin="round">
          <path d={BODY} fill="url(#sponge)" />
          <path d={SCRUBBER} fill="#8ECFF1" />
        </g>
        {PORES.map(([x, y]) => (
          <circle key={x} cx={x} cy={y} r={3.5} fill="rgba(176,120,20,0.28)" />
        ))}
      </svg>
    </div>
  )
}

const PLACE = {
  position: 'absolute',
  left: -40,
  top: -32,
  visibility: 'hidden',
  willChange: 'transform',
} as const

/** Writes at once, so that the sponge is under the finger in the frame that wipes there. */
export function putSponge(element: HTMLDivElement, at: Foam['sponge']) {
  element.style.visibility = at ? 'visible' : 'hidden'
  if (at) element.style.transform = `translate(${at.x}px, ${at.y}px) rotate(${at.ang}rad)`
}
