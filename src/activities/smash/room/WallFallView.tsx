import {useState} from 'react'
import {cssEase} from '../../../platform/flights.ts'
import {Playing} from '../../../platform/Playing.tsx'
import {Box} from '../../../platform/views.tsx'
import {Art, pin} from './Art.tsx'
import type {WallFall} from './roomView.ts'
import {wallFallMs} from './shardFlight.ts'

/** Something off the wall, which turns about its foot as it falls. If what it lands on breaks, it drops further. */
export function WallFallView({fall, arts = fall.arts}: {fall: WallFall; arts?: readonly string[]}) {
  const [first] = useState(fall)
  const {foot, restY, rot, delay} = first
  const height = restY - foot.y
  const more = fall.restY - restY
  const transform = `translateY(${height}px) rotate(${rot}deg)`
  return (
    <Box
      style={{
        transform: `translateY(${more}px)`,
        transition: `transform ${wallFallMs(more)}ms ${cssEase.inQuad}`,
      }}
    >
      <Playing
        moves={[
          {
            frames: {transform: ['none', transform]},
            duration: wallFallMs(height),
            delay,
            easing: cssEase.inQuad,
          },
        ]}
        style={pin(foot.x, foot.y)}
      >
        {arts.map(id => (
          <Art key={id} id={id} x={foot.x} y={foot.y} />
        ))}
      </Playing>
    </Box>
  )
}
