import {Box} from '../../../platform/views.tsx'
import {colors} from '../../../ui/theme.ts'
import {beam, lamp} from './beatLooks.ts'
import {Dancing} from './Dancing.tsx'
import {LIGHT_COLORS} from './lightColors.ts'

const SIZE = 22
/** Longer than any stage is high. */
const BEAM = 900

/** Three lamps on the floor. They take turns, one a beat, and each throws its light up behind the dance. */
export const FloorLights = ({gap}: {gap: number}) => (
  <Box hidden style={{flexDirection: 'row', gap: 18, marginTop: gap}}>
    {LIGHT_COLORS.map((color, light) => (
      <Box key={color} style={{width: SIZE, height: SIZE}}>
        <Dancing
          how={beam(light)}
          style={{
            position: 'absolute',
            zIndex: -1,
            bottom: SIZE / 2,
            left: (SIZE - BEAM / 3) / 2,
            width: BEAM / 3,
            height: BEAM,
            backgroundColor: color,
            clipPath: 'polygon(0 0, 100% 0, 53% 100%, 47% 100%)',
            transformOrigin: 'bottom',
          }}
        />
        <Dancing
          testId="lamp"
          how={lamp(light, 0.35)}
          style={{
            width: SIZE,
            height: SIZE,
            borderWidth: 3,
            borderColor: colors.ink,
            borderRadius: SIZE / 2,
            backgroundColor: color,
          }}
        />
      </Box>
    ))}
  </Box>
)
