import {memo, useState} from 'react'
import type {Layout} from '../../../platform/layout.ts'
import {useReducedMotion} from '../../../platform/screen.ts'
import {Box, type Style} from '../../../platform/views.tsx'
import {clamp} from '../../../services/numbers.ts'
import type {Size} from '../../../services/points.ts'
import {colors} from '../../../theme/theme.ts'
import {DutyFace} from '../../../ui/faces/DutyFace.tsx'
import {getOfficer} from '../../../ui/faces/roster.ts'
import {FILL} from '../../../ui/styles.ts'
import {useIsCompact} from '../../../ui/useIsCompact.ts'
import {flash, pulse, steady, still} from './beatLooks.ts'
import {Dancing} from './Dancing.tsx'
import {BeamsOn} from './FloorLights.tsx'
import {LIGHT_COLORS} from './lightColors.ts'

const BORDER = 5
const TICK_THICKNESS = 5
const RING = 4

/** The four ticks round the officer: the angle of each, in degrees clockwise from the right, and its light. */
const TICKS = [
  [-90, 0],
  [0, 2],
  [90, 1],
  [180, 1],
] as const

/** Where the dance officer stands. */
export function DanceFloor({gap}: {gap: number}) {
  const compact = useIsCompact()
  const [box, setBox] = useState<Layout>()
  return (
    <Box
      onLayout={setBox}
      style={{
        width: 260,
        flex: '1 1 0',
        minHeight: 112,
        maxHeight: compact ? 165 : 220,
        borderWidth: BORDER,
        borderColor: colors.ink,
        borderRadius: 34,
        backgroundColor: colors.purple,
        overflow: 'hidden',
      }}
    >
      <Box hidden style={{...FILL, opacity: 0.4}}>
        <BeamsOn gap={gap + BORDER} />
      </Box>
      {box && <DanceOfficerImpl width={box.width - 2 * BORDER} height={box.height - 2 * BORDER} />}
    </Box>
  )
}

/** Sizes of the face, the ticks and the rings in an area of this size. */
function measure(width: number, height: number) {
  const least = Math.min(width, height)
  const face = clamp(Math.round(height * 0.6), 92, 96)
  const faceAtPeak = face * 1.06
  const radius = least / 2 - 3
  const tick = clamp(Math.floor(radius - (faceAtPeak / 2 + 3)), 10, 18)
  const outer = Math.min(Math.round(least * 0.9), Math.floor((radius - tick / 2) * 2))
  return {face, tick, outer, inner: Math.round((faceAtPeak + outer) / 2)}
}

const DanceOfficerImpl = memo(({width, height}: Size) => {
  const {face, tick, outer, inner} = measure(width, height)
  const centred = (across: number, high = across): Style => ({
    position: 'absolute',
    left: (width - across) / 2,
    top: (height - high) / 2,
    width: across,
    height: high,
  })
  const ring = (across: number): Style => ({
    ...centred(across),
    borderWidth: RING,
    borderColor: colors.white,
    borderRadius: across,
  })
  const calm = useReducedMotion()
  const officer = getOfficer('comfort:dance')
  return (
    <Box hidden untouchable style={FILL}>
      <Dancing how={steady(0.1)} style={ring(outer)} />
      <Dancing how={steady(0.18)} style={ring(inner)} />
      {TICKS.map(([degrees, light]) => (
        <Dancing
          key={degrees}
          how={flash(light, 0.3)}
          style={{
            ...centred(tick, TICK_THICKNESS),
            borderRadius: TICK_THICKNESS,
            backgroundColor: LIGHT_COLORS[light],
            transform: `rotate(${degrees}deg) translateX(${outer / 2}px)`,
          }}
        />
      ))}
      <Dancing how={calm ? still : pulse} style={centred(face)}>
        <Box
          style={{
            position: 'absolute',
            left: 3,
            top: 6,
            width: face,
            height: face,
            borderRadius: face,
            backgroundColor: '#4B2FD1',
          }}
        />
        <Box>
          <DutyFace
            expression={officer.face}
            marks={officer.marks}
            size={face}
            burstColor="#F0663F"
          />
        </Box>
      </Dancing>
    </Box>
  )
})
