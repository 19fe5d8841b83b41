import {useStore} from 'zustand'
import type {Move} from '../../../platform/flights.ts'
import {Playing} from '../../../platform/Playing.tsx'
import {Box} from '../../../platform/views.tsx'
import {Art, pin} from './Art.tsx'
import {AWAY, AWAY_MS, BALLOON_TIE, BALLOONS, SWAY} from './Balloons.ts'
import type {Room} from './Room.ts'

const {x, y} = BALLOON_TIE

const LEAVING: Move[] = [
  {
    // Ever faster: the distance grows with the square of the time.
    frames: Array.from({length: 11}, (_, i) => ({
      transform: `translate(${AWAY.x * (i / 10) ** 2}px, ${AWAY.y * (i / 10) ** 2}px)`,
    })),
    duration: AWAY_MS,
  },
]

const SWAYING = SWAY.map(([ms, degrees], i): Move[] => {
  const side = i === 1 ? -1 : 1
  return [
    {
      frames: {transform: [`rotate(${-side * degrees}deg)`, `rotate(${side * degrees}deg)`]},
      duration: ms,
      delay: -ms / 2,
      easing: 'cubic-bezier(0.37, 0, 0.63, 1)',
      direction: 'alternate',
      iterations: Number.POSITIVE_INFINITY,
    },
  ]
})

export function BalloonBunch({room}: {room: Room}) {
  const {popped, goneAt} = useStore(room.view, view => view.balloons)
  const gone = goneAt !== undefined
  return (
    <>
      <Playing moves={gone ? LEAVING : undefined} style={pin(x, y)}>
        {BALLOONS.map(
          ({color}, i) =>
            !popped[i] && (
              <Playing key={color} moves={SWAYING[i]!} style={pin(0, 0)}>
                <Art id={`balloon-${i + 1}`} x={x} y={y} />
              </Playing>
            ),
        )}
      </Playing>
      {!gone && (
        <Box>
          {BALLOONS.map(
            ({color}, i) => popped[i] && <Art key={color} id={`balloon-limp-${i + 1}`} />,
          )}
          <Art id="balloon-tie" />
        </Box>
      )}
    </>
  )
}
