import {memo, type ReactNode} from 'react'
import {cssEase} from '../../../platform/flights.ts'
import {Playing} from '../../../platform/Playing.tsx'
import type {Style} from '../../../platform/views.tsx'
import {useSkin} from '../../../ui/skin.ts'
import {colors} from '../../../ui/theme.ts'
import {BOSS_SIZE, BOSS_TOP} from './BossFight.ts'
import {circle, dropsOf, lineOf, splashesOf} from './burstPaths.ts'
import type {Burst} from './makeBurst.ts'

/** What is left of a bubble. It is drawn once, at the end of its flight, and the phone moves it by itself. */
export const PopBurst = memo(({burst}: {burst: Burst}) => {
  const ink = useSkin()(colors.ink)
  const {kind, size, scale, power, boost, color} = burst
  const growth = (1.5 + 0.9 * power) * boost
  /** How much wider it ends than it began. */
  const swell = growth / scale
  const skin = lineOf(burst, growth)
  return (
    <>
      {kind === 'soap' ? (
        <>
          <Bits burst={burst} frames={widen(boost)}>
            <path d={circle(0, 0, size / 2)} fill="none" stroke={ink} strokeWidth={2.5} />
          </Bits>
          <Bits burst={burst} frames={DRIP}>
            <path d={dropsOf(burst)} fill={color} stroke={ink} strokeWidth={2} />
          </Bits>
        </>
      ) : (
        <Bits burst={burst} frames={tear(1 / swell)}>
          <path d={skin} fill="none" stroke={ink} strokeWidth={4.6 * swell} />
          <path d={skin} fill="none" stroke={color} strokeWidth={2.3 * swell} />
          <path
            d={splashesOf(burst, 0.85 * swell)}
            fill={color}
            stroke={ink}
            strokeWidth={1.5 * swell}
          />
        </Bits>
      )}
    </>
  )
})

type BitsProps = {burst: Burst; frames: Keyframe[]; children: ReactNode}

const Bits = ({burst, frames, children}: BitsProps) => (
  <Playing
    moves={[{frames, duration: burst.ms, easing: cssEase.outQuad}]}
    style={{position: 'absolute', width: 0, height: 0, ...placeOf(burst)}}
  >
    <svg width={1} height={1} overflow="visible" strokeLinecap="round" strokeLinejoin="round">
      {children}
    </svg>
  </Playing>
)

function placeOf({place, size}: Burst): Style {
  if (place === 'boss') return {left: '50%', top: `${100 * BOSS_TOP}%`, marginTop: BOSS_SIZE / 2}
  const {left, top, x, y} = place
  return {left: `${left}%`, top: `${top}%`, marginLeft: x + size / 2, marginTop: y + size / 2}
}

/** From where the line was. */
const tear = (scale: number): Keyframe[] => [
  {offset: 0, transform: `scale(${scale})`, opacity: 1},
  {offset: 0.5, opacity: 0.8},
  {offset: 1, transform: 'scale(1)', opacity: 0},
]

const widen = (boost: number): Keyframe[] => [
  {offset: 0, transform: 'scale(1.02)', opacity: 0.9},
  {offset: 0.25, opacity: 0.35},
  {offset: 0.4, transform: `scale(${1.3 * boost})`},
  {offset: 1, transform: `scale(${1.5 * boost})`, opacity: 0},
]

/** Drops fly out first, and fall then. */
const DRIP = Array.from({length: 13}, (_, i): Keyframe => {
  const offset = i / 12
  const out = 1 - (1 - Math.min(1, offset / 0.4)) ** 2
  const fall = (70 * Math.max(0, offset - 0.3) ** 2) / 0.49
  const opacity = Math.min(1, (1 - offset) / 0.3)
  return {offset, opacity, transform: `translateY(${fall}px) scale(${0.3 + 0.7 * out})`}
})
