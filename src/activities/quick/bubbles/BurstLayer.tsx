/*
 * Paints all bursts of a round onto one surface, frame by frame. Frames are asked for only while
 * there are bursts, and each one reads the list straight from the store, so a new burst needs no
 * render.
 */
import {useEffect, useRef} from 'react'
import {useStore} from 'zustand'
import {useFrames} from '../../../platform/frames.ts'
import {type SurfaceHandle, SurfaceView} from '../../../services/SurfaceView.tsx'
import {useSkin} from '../../../ui/skin.ts'
import {colors} from '../../../ui/theme.ts'
import {BOSS_SIZE, BOSS_TOP, type BubbleRound} from './BubbleRound.ts'
import type {Burst} from './makeBurst.ts'
import {paintBurst} from './paintBurst.ts'

type Area = {width: number; height: number}

/** Over a hundred bits fly at once, so all bursts share one surface. */
export function BurstLayer({round, area}: {round: BubbleRound; area: Area}) {
  const ink = useSkin()(colors.ink)
  const surface = useRef<SurfaceHandle>(null)
  const bursting = useStore(round.store, state => state.bursts.length > 0)
  useFrames(now => {
    surface.current?.draw(context => {
      for (const burst of round.store.getState().bursts) {
        const [x, y] = middleOf(burst, area)
        context.save()
        context.translate(x, y)
        paintBurst(context, burst, now, ink)
        context.restore()
      }
    })
  }, bursting)
  useEffect(() => {
    // No frame follows the last burst, so an empty draw takes away what it left.
    if (!bursting) surface.current?.draw(() => {})
  }, [bursting])
  return <SurfaceView ref={surface} {...area} />
}

/**
 * Places are percentages plus an offset in pixels: left 50, x 4 and size 80 in a width of 360 give
 * 180 + 4 + 40 = 224.
 */
function middleOf({place, size}: Burst, {width, height}: Area) {
  if (place === 'boss') return [width / 2, BOSS_TOP * height + BOSS_SIZE / 2] as const
  const [left, top] = [(place.left / 100) * width, (place.top / 100) * height]
  return [left + place.x + size / 2, top + place.y + size / 2] as const
}
