import {memo, useMemo} from 'react'
import {Box, type Style} from '../../platform/views.tsx'
import {rnd} from '../../services/numbers.ts'
import {blendHex, colors} from '../../theme/theme.ts'
import {FILL} from '../../ui/styles.ts'
import type {SmashMaterial} from './smashMaterials.ts'

type SlabDecorProps = {material: SmashMaterial; width: number; height: number; slabColor: string}

/** Details that tell a plate, a board and a jelly apart before they are hit. */
export const SlabDecor = memo(({material, ...slab}: SlabDecorProps) => {
  if (material.rim) return <Glaze rim={material.rim} />
  if (material.kind === 'grain') return <Grain {...slab} />
  if (material.kind === 'goo') return <Shine {...slab} />
  return null
})

const rimAt = (inset: number, borderRadius: number, borderWidth: number, color: string): Style => ({
  position: 'absolute',
  inset,
  borderRadius,
  borderWidth,
  borderColor: color,
})

/** The rim is the same in every skin. */
const Glaze = ({rim}: {rim: string}) => (
  <>
    <Box style={rimAt(9, 10, 4, blendHex(colors.white, rim, 0.08))} />
    <Box style={rimAt(18, 6, 1.5, blendHex(colors.white, rim, 0.35))} />
    <Box
      style={{
        position: 'absolute',
        left: 26,
        top: 24,
        width: 54,
        height: 8,
        borderRadius: 4,
        backgroundColor: 'rgba(255, 255, 255, 0.9)',
        transform: 'rotate(-8deg)',
      }}
    />
  </>
)

const GRAIN_STEP = 14

function Grain({width, height, slabColor}: Omit<SlabDecorProps, 'material'>) {
  const {lines, knot} = useMemo(() => growGrain(width, height), [width, height])
  const color = blendHex(colors.ink, slabColor, 0.2)
  return (
    <svg aria-hidden style={{...FILL, overflow: 'visible'}} width={width} height={height}>
      <g fill="none" stroke={color} strokeLinecap="round" strokeLinejoin="round">
        {lines.map((points, i) => (
          <polyline key={points} points={points} strokeWidth={i % 2 ? 1.5 : 2} opacity={0.55} />
        ))}
        <rect
          x={knot.x - 14}
          y={knot.y - 7}
          width={28}
          height={14}
          rx={7}
          strokeWidth={2}
          opacity={0.6}
        />
      </g>
      <rect x={knot.x - 5} y={knot.y - 2} width={10} height={4} rx={2} fill={color} />
    </svg>
  )
}

/** The grain is random: no two boards are alike. */
function growGrain(width: number, height: number) {
  const lines = Array.from({length: 6}, (_, k) => {
    const middle = (height / 7) * (k + 1) + rnd(-4, 4)
    const wave = {high: rnd(2, 6), long: width * rnd(0.6, 1.2), phase: rnd(0, 2 * Math.PI)}
    const start = Math.random() < 0.4 ? rnd(0, 0.3 * width) : -4
    const end = Math.random() < 0.4 ? width - rnd(0, 0.3 * width) : width + 4
    const points = []
    for (let x = start; x < end + GRAIN_STEP; x += GRAIN_STEP) {
      const y = middle + wave.high * Math.sin((2 * Math.PI * x) / wave.long + wave.phase)
      points.push(`${x.toFixed(1)},${y.toFixed(1)}`)
    }
    return points.join(' ')
  })
  return {lines, knot: {x: width * rnd(0.18, 0.78), y: height * rnd(0.25, 0.75)}}
}

const GLEAM: Style = {
  position: 'absolute',
  top: 14,
  height: 12,
  borderRadius: 6,
  backgroundColor: 'rgba(255, 255, 255, 0.6)',
}

function Shine({width, slabColor}: Omit<SlabDecorProps, 'material'>) {
  const length = Math.max(40, 0.36 * width)
  return (
    <>
      <Box
        style={{
          position: 'absolute',
          inset: 'auto 0 0',
          height: '30%',
          backgroundColor: blendHex(colors.ink, slabColor, 0.07),
        }}
      />
      <Box style={{...GLEAM, left: 18, width: length}} />
      <Box style={{...GLEAM, left: 18 + length + 8, width: 12}} />
    </>
  )
}
