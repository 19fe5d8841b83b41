import {useEffect, useRef, useState} from 'react'
import {ease} from '../platform/curves.ts'
import {useFrames} from '../platform/frames.ts'
import {phone} from '../platform/phone.ts'
import {isReducedMotion} from '../platform/screen.ts'
import {go, timing, Val} from '../platform/values.ts'
import {Box, Moving} from '../platform/views.tsx'
import {type PaintedHandle, PaintedView} from '../services/PaintedView.tsx'
import {colors} from '../ui/theme.ts'
import {WindowState} from './WindowState.ts'
import {GLASS_H, GLASS_W} from './world.ts'

/** A train goes through a valley, all year and all day. `scale`: size of a unit. */
export function TrainWindow({scale}: {scale: number}) {
  const land = useRef<PaintedHandle<'window'>>(null)
  const [seen] = useState(() => ({opacity: new Val(0)}))
  const [reduced] = useState(isReducedMotion)
  const journey = useRef<WindowState>(undefined)
  useEffect(() => {
    const state = new WindowState((...news) => land.current?.tell(...news), reduced)
    journey.current = state
    const show = () => go(timing(seen.opacity, 1, 600, ease.inOut(ease.quad)))
    void state.open().then(() => land.current?.whenPainted(show))
    const endStates = phone.on('state', now => now === 'background' && state.rest())
    return () => {
      endStates()
      state.close()
    }
  }, [reduced, seen])
  useFrames(now => journey.current?.frame(now), !reduced)
  return (
    <Box style={{width: GLASS_W * scale, height: GLASS_H * scale}}>
      <Box
        style={{
          width: GLASS_W,
          height: GLASS_H,
          borderRadius: 29,
          overflow: 'hidden',
          backgroundColor: colors.white,
          transform: `scale(${scale})`,
          transformOrigin: '0 0',
        }}
      >
        <Moving move={seen} style={{width: GLASS_W, height: GLASS_H}}>
          <PaintedView subject="window" ref={land} />
        </Moving>
      </Box>
    </Box>
  )
}
