import {useState} from 'react'
import {Foam} from '../../activities/foam/Foam.ts'
import {FoamLayer} from '../../activities/foam/FoamLayer.tsx'
import {useFrames} from '../../platform/frames.ts'
import {time} from '../../platform/time.ts'
import {Box} from '../../platform/views.tsx'
import {colors} from '../../theme/theme.ts'

const ignore = () => {}

/** The size of the play area on a phone. */
const AREA = {width: 376, height: 640}

/** A sponge that wipes the whole area, which is splashed again once it is clean. */
export function FoamScene() {
  const [foam, setFoam] = useState(() => splash(0))
  useFrames(now => {
    const x = (AREA.width / 2) * (1 + Math.sin(now / 170))
    const y = (AREA.height / 2) * (1 + Math.sin(now / 1900))
    foam.move(x, y, now)
  })
  return (
    <Box style={{margin: 18, ...AREA}}>
      <FoamLayer
        key={foam.id}
        foam={foam}
        ink={colors.ink}
        label="foam"
        onCue={ignore}
        onTouch={ignore}
        onGone={() => setFoam(splash(foam.id + 1))}
      />
    </Box>
  )
}

function splash(id: number) {
  const [x, y] = [AREA.width / 2, AREA.height / 2]
  const foam = new Foam(id, AREA.width, AREA.height, x, y, time.now())
  foam.down(x, y, time.now())
  return foam
}
