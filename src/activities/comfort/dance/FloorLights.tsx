import {useReducedMotion} from '../../../platform/screen.ts'
import {Box} from '../../../platform/views.tsx'
import {colors} from '../../../theme/theme.ts'
import {beam, calmBeam, lamp} from './beatLooks.ts'
import {Dancing} from './Dancing.tsx'
import {LIGHT_COLORS} from './lightColors.ts'

const SIZE = 22
const GAP = 18
/** Longer than any stage is high. */
const BEAM = {width: 300, height: 900}

/** Three lamps on the floor. They take turns, a beat each, and throw their light up behind the dancer. */
export const FloorLights = ({gap}: {gap: number}) => (
  <Box hidden style={{marginTop: gap}}>
    <Box style={{position: 'absolute', zIndex: -1, inset: 0}}>
      <Beams from={-SIZE / 2} tints={LIGHT_COLORS} />
    </Box>
    <Box style={{flexDirection: 'row', gap: GAP}}>
      {LIGHT_COLORS.map((color, light) => (
        <Dancing
          key={color}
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
      ))}
    </Box>
  </Box>
)

/** The lamps' light on the box above them. `gap` is the distance between the two. */
export const BeamsOn = ({gap}: {gap: number}) => (
  <Beams from={gap + SIZE / 2} tints={[colors.white, colors.white, colors.white]} />
)

/** `from` is how far below the box the light comes from. */
function Beams({from, tints}: {from: number; tints: readonly string[]}) {
  const throwLight = useReducedMotion() ? calmBeam : beam
  return tints.map((tint, light) => (
    <Dancing
      key={LIGHT_COLORS[light]}
      how={throwLight(light)}
      style={{
        position: 'absolute',
        bottom: -from,
        left: `calc(50% + ${(light - 1) * (SIZE + GAP) - BEAM.width / 2}px)`,
        ...BEAM,
        backgroundColor: tint,
        clipPath: 'polygon(0 0, 100% 0, 53% 100%, 47% 100%)',
        transformOrigin: 'bottom',
      }}
    />
  ))
}
