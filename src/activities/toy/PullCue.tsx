import {keyframes} from '../../platform/flights.ts'
import {Playing} from '../../platform/Playing.tsx'
import {useReducedMotion} from '../../platform/screen.ts'
import {Box} from '../../platform/views.tsx'
import {useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {disc, FILL} from '../../ui/styles.ts'

type PullTrack = {x: number; y0: number; y1: number}

const DOTS = 8
const FADE_IN = [{frames: {opacity: [0, 1]}, duration: 260, easing: 'ease-in-out'}]

/** Shows a player how to pull: a fingertip that slides down again and again. `trail` is the colour of its path. */
export function PullCue({at: {x, y0, y1}, trail}: {at: PullTrack; trail?: string}) {
  const sk = useSkin()
  const calm = useReducedMotion()
  const ink = sk(colors.ink)
  const dots = {position: 'absolute', backgroundColor: trail ?? ink, height: 3} as const
  const slide = {duration: 1800, iterations: Number.POSITIVE_INFINITY}
  const down = `translateY(${y1 - y0}px)`
  return (
    <Playing moves={FADE_IN} untouchable hidden style={FILL}>
      {Array.from({length: DOTS}, (_, i) => {
        const top = y0 + (i * (y1 + 10 - y0)) / DOTS
        const style = {...dots, left: x - 1.5, top, width: 3, borderRadius: 1.5, opacity: 0.3}
        return <Box key={i} style={style} />
      })}
      {[-45, 45].map(turn => (
        <Box
          key={turn}
          style={{
            ...dots,
            left: turn > 0 ? x - 10 : x - 1,
            top: y1 + 4,
            width: 12,
            borderRadius: 1.5,
            opacity: 0.45,
            transform: `rotate(${turn}deg)`,
          }}
        />
      ))}
      <Playing
        moves={
          calm
            ? undefined
            : [
                {...slide, frames: keyframes('opacity', {0: 0, 0.2: 1, 0.75: 1, 1: 0})},
                {...slide, frames: keyframes('transform', {0.2: 'none', 0.75: down})},
              ]
        }
        style={{
          position: 'absolute',
          left: x - 15,
          top: y0 - 15,
          ...disc(30),
          borderWidth: 3,
          borderColor: ink,
          backgroundColor: sk(colors.white),
        }}
      />
    </Playing>
  )
}
