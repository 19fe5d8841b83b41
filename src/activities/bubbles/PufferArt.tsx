import {Box, type Style} from '../../platform/views.tsx'
import {useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {Drawn} from '../../ui/faces/Drawn.tsx'
import {CENTRED, FILL, gradient} from '../../ui/styles.ts'
import {BubbleWord} from './BubbleWord.tsx'
import {pufferLayers, spikeLayers, tailLayers} from './bubbleDrawings.ts'
import type {Bubble} from './makeBubble.ts'
import {SPIKE_ANGLES} from './pufferShape.ts'

/** An offended puffer fish, blown up. With `flip` it looks to the right, but its word isn't mirrored. */
export function PufferArt({bubble}: {bubble: Bubble}) {
  const sk = useSkin()
  const {size, fill, flip} = bubble
  const ink = sk(colors.ink)
  const inks = {ink, white: sk(colors.white), pink: sk(colors.pink)}
  const mirrored: Style = flip ? {transform: 'scaleX(-1)'} : {}
  return (
    <Box untouchable style={{width: size, height: size}}>
      <Box style={{...FILL, ...mirrored}}>
        {SPIKE_ANGLES.map(angle => (
          <Box key={angle} style={{...FILL, transform: `rotate(${angle}deg)`}}>
            <Drawn size={size} layers={spikeLayers(size, ink, fill[0])} />
          </Box>
        ))}
        <Box style={FILL}>
          <Drawn size={size} layers={tailLayers(size, ink, fill[0])} />
        </Box>
        <Box
          style={{
            position: 'absolute',
            inset: 1.5,
            borderRadius: '50%',
            ...gradient(170, [fill[1], fill[0]]),
          }}
        />
        <Box style={FILL}>
          <Drawn size={size} layers={pufferLayers(size, inks)} />
        </Box>
      </Box>
      <Box
        style={{
          position: 'absolute',
          top: 0.6 * size,
          width: size,
          height: 0.3 * size,
          ...CENTRED,
        }}
      >
        <BubbleWord bubble={bubble} />
      </Box>
    </Box>
  )
}
