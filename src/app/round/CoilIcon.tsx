import {Box, type Style} from '../../platform/views.tsx'

type CoilIconProps = {size: number; color: string; arcs?: number}

/** A flat spiral of half-rings: thoughts that go round and round. */
export function CoilIcon({size, color, arcs = 5}: CoilIconProps) {
  const odd = arcs % 2 ? arcs : arcs - 1
  const even = arcs % 2 ? arcs - 1 : arcs
  const left = Math.max(odd, even + 1)
  const step = size / (left + odd + 1.1)
  const stroke = 1.1 * step
  const middle = {x: (left + 0.55) * step, y: size / 2}
  const ends = [middle.x - step, middle.x + (arcs % 2 ? arcs : -arcs - 1) * step]
  return (
    <Box hidden style={{width: size, height: size}}>
      {Array.from({length: arcs}, (_, i) => i + 1).map(ring => (
        <HalfRing
          key={ring}
          upper={ring % 2 === 1}
          radius={ring * step}
          stroke={stroke}
          color={color}
          x={middle.x - (ring % 2 ? 0 : step)}
          y={middle.y}
        />
      ))}
      {ends.map(x => (
        <Box key={x} style={{...dot(x, middle.y, stroke), backgroundColor: color}} />
      ))}
    </Box>
  )
}

const dot = (x: number, y: number, size: number): Style => ({
  position: 'absolute',
  left: x - size / 2,
  top: y - size / 2,
  width: size,
  height: size,
  borderRadius: size / 2,
})

type HalfRingProps = {
  upper: boolean
  /** To the middle of the stroke. */
  radius: number
  stroke: number
  color: string
  x: number
  y: number
}

/** A window on one half of a ring. */
function HalfRing({upper, radius, stroke, color, x, y}: HalfRingProps) {
  const outer = radius + stroke / 2
  return (
    <Box
      style={{
        position: 'absolute',
        left: x - outer,
        top: upper ? y - outer : y,
        width: 2 * outer,
        height: outer,
        overflow: 'hidden',
      }}
    >
      <Box
        style={{
          width: 2 * outer,
          height: 2 * outer,
          marginTop: upper ? 0 : -outer,
          borderRadius: outer,
          borderWidth: stroke,
          borderColor: color,
        }}
      />
    </Box>
  )
}
