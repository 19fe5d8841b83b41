import {useState} from 'react'
import {useFrames} from '../../platform/frames.ts'
import {Val} from '../../platform/values.ts'
import {Box} from '../../platform/views.tsx'
import {CurtainView} from '../../window/CurtainView.tsx'
import {GLASS_H, GLASS_W} from '../../window/world.ts'
import {WindowScene} from './WindowScene.tsx'

/** A finger pulls the curtain of the train window up and down, and never lets go. */
export function CurtainScene() {
  const [drawn] = useState(() => new Val(0))
  const [zoom] = useState(() => new Val(0))
  useFrames(now => drawn.set(0.5 - 0.5 * Math.cos(now / 400)))
  const glass = {left: 40, top: 40, width: GLASS_W, height: GLASS_H} as const
  return (
    <>
      <WindowScene />
      <Box style={{position: 'absolute', overflow: 'hidden', ...glass}}>
        <CurtainView drawn={drawn} zoom={zoom} tod="dusk" />
      </Box>
    </>
  )
}
