import {memo} from 'react'
import {Box} from '../../../platform/views.tsx'
import {radians} from '../../../services/points.ts'
import {colors, withAlpha} from '../../../theme/theme.ts'
import {FILL} from '../../../ui/styles.ts'
import {SAY_H, SAY_TOP} from '../toys/sayPlace.ts'
import {type Camera, project} from './camera.ts'

const SKY = ['#FFF3DA', '#FFDDB8']
const WATER = ['#D6EEF3', '#79BEDB']
const INK = {stroke: colors.ink, strokeWidth: 2}
/** Centre and radius, as fractions of the width, and how high it rises above a horizon that is 214 below the top. */
const HILLS = [
  [0.02, 0.24, 30],
  [0.3, 0.2, 38],
  [0.58, 0.26, 52],
  [0.86, 0.22, 42],
] as const
/** Glints on the water: how far across the lake, and how far out. */
const SHINES = [
  [-2.5, 6],
  [2.2, 10],
  [-1.2, 18],
  [1.6, 30],
  [-0.8, 48],
] as const
const PLANKS = 58

type LakeProps = {camera: Camera; height: number; dock: number}

/** A lake in the evening, seen from its dock. Nothing in the picture moves. */
export const Lake = memo(({camera, height, dock}: LakeProps) => {
  const {width, horizon} = camera
  const sun = Math.min(26, Math.round(0.14 * horizon))
  return (
    <Box hidden untouchable style={FILL}>
      <svg width={width} height={height}>
        <defs>
          <Gradient id="lake-sky" colors={SKY} />
          <Gradient id="lake-water" colors={WATER} />
        </defs>
        <rect width={width} height={horizon} fill="url(#lake-sky)" />
        <circle
          cx={0.72 * width}
          cy={Math.max(0.72 * horizon, SAY_TOP + SAY_H + 4 + sun)}
          r={sun}
          fill="#FFD27A"
          {...INK}
        />
        {HILLS.map(([x, r, rise]) => (
          <circle
            key={x}
            cx={x * width}
            cy={horizon - (rise / 214) * horizon + r * width}
            r={r * width}
            fill="#9ED3B5"
            {...INK}
          />
        ))}
        <rect y={horizon} width={width} height={height - horizon} fill="url(#lake-water)" />
        <path d={`M0 ${horizon}H${width}`} {...INK} />
        <path
          d={shines(camera)}
          stroke={withAlpha(colors.white, 0.55)}
          strokeWidth={2}
          strokeLinecap="round"
        />
        <rect
          x={-4}
          y={dock}
          width={width + 8}
          height={height - dock + 8}
          fill="#D9A36B"
          stroke={colors.ink}
          strokeWidth={2.5}
        />
        <path
          d={planks(width, height, dock)}
          stroke={withAlpha(colors.ink, 0.35)}
          strokeWidth={1.5}
        />
      </svg>
    </Box>
  )
})

const Gradient = ({id, colors: [from, to]}: {id: string; colors: string[]}) => (
  <linearGradient id={id} x2="0" y2="1">
    <stop stopColor={from} />
    <stop offset="1" stopColor={to} />
  </linearGradient>
)

const shines = (camera: Camera) =>
  SHINES.flatMap(([x, z], i) => {
    const streak = (x: number, z: number, length: number) => {
      const {sx, sy} = project(camera, x, 0, z)
      return `M${sx - length / 2} ${sy}h${length}`
    }
    const {s} = project(camera, x, 0, z)
    return [streak(x, z, s), streak(-0.6 * x + (i % 2 ? 1 : -1), 1.3 * z, 0.6 * s)]
  }).join('')

function planks(width: number, height: number, dock: number) {
  const lean = Math.tan(radians(4)) * (height - dock)
  let path = ''
  for (let x = 48; x < width; x += PLANKS) path += `M${x} ${dock + 1}L${x - lean} ${height}`
  return path
}
