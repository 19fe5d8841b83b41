import {memo} from 'react'
import {cssEase, type Move} from '../../platform/flights.ts'
import {Playing} from '../../platform/Playing.tsx'
import {Box} from '../../platform/views.tsx'
import {useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'

type ImpactSparkProps = {
  id: number
  x: number
  y: number
  /** 0 to 1. */
  power: number
  onDone?: (id: number) => void
}

const sparkMs = (power: number) => 260 + 100 * power

/** Six rays fly from the place that was struck. */
export const ImpactSpark = memo(({id, x, y, power, onDone}: ImpactSparkProps) => {
  const sk = useSkin()
  const reach = 16 + 28 * power
  const moves: Move[] = [0, 1, 2, 3, 4, 5].map(ray => ({
    frames: [
      {transform: `rotate(${ray * 60 + 90}deg) translateY(0px)`, opacity: 1},
      {offset: 0.25, opacity: 1},
      {
        transform: `rotate(${ray * 60 + 90}deg) translateY(${-reach}px) scale(0.2)`,
        opacity: 0,
      },
    ],
    duration: sparkMs(power),
    easing: cssEase.outCubic,
    fill: 'backwards',
    done: ray ? undefined : () => onDone?.(id),
  }))
  return (
    <Box hidden untouchable style={{position: 'absolute', left: x, top: y}}>
      {moves.map((move, ray) => (
        <Playing
          key={ray}
          moves={[move]}
          style={{
            position: 'absolute',
            left: -2,
            top: -6,
            width: 4,
            height: 12,
            borderRadius: 2,
            backgroundColor: sk(ray % 2 ? colors.white : colors.orange),
            opacity: 0, // after its flight
          }}
        />
      ))}
    </Box>
  )
})
