/** Things on the window sill. Places are in units of the room, and `s` is the size of one. */
import {Box, type Style} from '../../../platform/views.tsx'
import {Text} from '../../../text/Text.tsx'
import {colors} from '../../../theme/theme.ts'

const box = (s: number, x: number, y: number, width: number, height: number): Style => ({
  position: 'absolute',
  left: x * s,
  top: y * s,
  width: width * s,
  height: height * s,
  borderColor: colors.ink,
})

/** Somebody who sleeps with their head on the sill, seen from behind. */
export function SillBackHead({left, edge, s}: {left: number; edge: number; s: number}) {
  const top = edge + 11 - 80
  return (
    <>
      <Box
        style={{
          ...box(s, left - 2.2, top - 2.2, 92.4, 84.4),
          borderWidth: 4.4 * s,
          borderRadius: 42.2 * s,
          backgroundColor: colors.white,
        }}
      />
      {[
        {x: left + 66, baseline: top - 4, size: 15},
        {x: left + 78, baseline: top - 14, size: 21},
      ].map(({x, baseline, size}) => (
        <Text
          key={x}
          style={{
            position: 'absolute',
            left: x * s,
            top: (baseline - size) * s,
            fontSize: size * s,
            lineHeight: 1.15 * size * s,
            fontWeight: 900,
            color: colors.ink,
          }}
        >
          z
        </Text>
      ))}
    </>
  )
}

/** A cup of tea for one. The middle of its foot is at `x`, `y`. */
export function SillCup({x, y, s}: {x: number; y: number; s: number}) {
  return (
    <>
      {[-6, 5].map(dx => (
        <Box
          key={dx}
          style={{
            ...box(s, x + dx - 3.1, y - 46, 4.2, 10),
            borderWidth: `0 0 0 ${2.2 * s}px`,
            borderRadius: `${5 * s}px 0 0 ${5 * s}px`,
            opacity: 0.4,
          }}
        />
      ))}
      <Box
        style={{
          ...box(s, x + 10.8, y - 23.6, 10.8, 17.2),
          borderWidth: `${3.2 * s}px ${3.2 * s}px ${3.2 * s}px 0`,
          borderRadius: `0 ${8 * s}px ${8 * s}px 0`,
        }}
      />
      <Box
        style={{
          ...box(s, x - 16.6, y - 31.6, 32.2, 31.2),
          borderWidth: 3.2 * s,
          borderRadius: 8.6 * s,
          backgroundColor: colors.white,
          overflow: 'hidden',
        }}
      >
        <Box style={{marginTop: 7.2 * s, height: 7 * s, backgroundColor: '#FFC7D6'}} />
      </Box>
    </>
  )
}
