import {Box, type Style} from '../../platform/views.tsx'
import {Text, type TextLook} from '../../text/Text.tsx'

const BRICK_AT_END = / 🧱$/u

/** A label whose brick, if it ends with one, is drawn in the app's own hand. */
export function BrickLabel({label, ...look}: TextLook & {label: string}) {
  const words = label.replace(BRICK_AT_END, '')
  if (words === label) return <Text {...look}>{label}</Text>
  return (
    <Box style={{flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6}}>
      <Text {...look}>{words}</Text>
      <BrickIcon size={24} />
    </Box>
  )
}

/** Two bricks, the upper one thrown on askew. */
export function BrickIcon({size}: {size: number}) {
  const unit = size / 21
  const brick = (left: number, top: number, width: number, height: number): Style => ({
    position: 'absolute',
    left: left * unit,
    top: top * unit,
    width: width * unit,
    height: height * unit,
    borderRadius: 1.4 * unit,
    backgroundColor: '#C9573A',
    borderTop: `${1.8 * unit}px solid #E8865F`,
    borderBottom: `${1.3 * unit}px solid #97391F`,
  })
  return (
    <Box hidden style={{width: size, height: 15 * unit}}>
      <Box style={brick(0.5, 8.5, 20, 6.5)} />
      <Box style={{...brick(3, 2.4, 14, 6), transform: 'rotate(-12deg)'}} />
    </Box>
  )
}
