import {useState} from 'react'
import {Foam} from '../../activities/quick/foam/Foam.ts'
import {FoamLayer} from '../../activities/quick/foam/FoamLayer.tsx'
import {useFrames} from '../../platform/frames.ts'
import {useWindowSize} from '../../platform/screen.ts'
import {time} from '../../platform/time.ts'
import {colors} from '../../ui/theme.ts'

const ignore = () => {}

/** A sponge that wipes a whole screen of foam, and the next one when that is clean. */
export function FoamScene() {
  const {width, height} = useWindowSize()
  const splash = (id: number) => {
    const foam = new Foam(id, width, height, width / 2, height / 2, time.now())
    foam.down(width / 2, height / 2, time.now())
    return foam
  }
  const [foam, setFoam] = useState(() => splash(0))
  useFrames(now => {
    const x = (width / 2) * (1 + Math.sin(now / 170))
    const y = (height / 2) * (1 + Math.sin(now / 1900))
    foam.move(x, y, now)
  })
  return (
    <FoamLayer
      key={foam.id}
      foam={foam}
      ink={colors.ink}
      label="foam"
      onCue={ignore}
      onTouch={ignore}
      onGone={() => setFoam(splash(foam.id + 1))}
    />
  )
}
