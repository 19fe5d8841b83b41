import {useEffect, useRef, useState} from 'react'
import {cssEase, type Move} from '../../../platform/flights.ts'
import {useFrames} from '../../../platform/frames.ts'
import {Playing} from '../../../platform/Playing.tsx'
import {type Finger, useTouchLayer} from '../../../platform/touch.ts'
import {Box} from '../../../platform/views.tsx'
import {type SurfaceHandle, SurfaceView} from '../../../services/SurfaceView.tsx'
import {FILL} from '../../../ui/styles.ts'
import {withAlpha} from '../../../ui/theme.ts'
import {type Foam, type FoamCue, MELT_MS, SHINE_MS} from './Foam.ts'
import {paintFoam, paintStreaks} from './paintFoam.ts'
import {putSponge, Sponge} from './Sponge.tsx'
import {WipeDrawContext} from './WipeDrawContext.ts'
import {type WipeSurfaceHandle, WipeSurfaceView} from './WipeSurfaceView.tsx'

type FoamLayerProps = {
  /** As large as the area that the layer covers. Each foam has a layer of its own. */
  foam: Foam
  ink: string
  label: string
  /** What the touch asks for; `buzz` comes once for every stretch that is wiped. */
  onCue: (cue: FoamCue, buzz: boolean) => void
  onTouch: (down: boolean) => void
  /** Nothing is left of the foam. */
  onGone: () => void
}

const MELTING: Move[] = [{frames: {opacity: [1, 0]}, duration: MELT_MS, easing: 'linear'}]
/** Streaks are soft, and painted small: a quarter of the size is enough. */
const STREAKS_SCALE = 4

/** Foam over a play area, and a sponge under the finger. */
export function FoamLayer({foam, ink, label, onCue, onTouch, onGone}: FoamLayerProps) {
  const surface = useRef<WipeSurfaceHandle>(null)
  const streaks = useRef<SurfaceHandle>(null)
  const sponge = useRef<HTMLDivElement>(null)
  const hand = useRef<number>(undefined)
  const last = useRef<number>(undefined)
  const gone = useRef(false)
  const [ended, setEnded] = useState(false)
  const [losses, setLosses] = useState(0)

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new surface is painted even if nothing moves
  useEffect(() => {
    foam.dirty = true
  }, [foam, ink, losses])

  useFrames(now => {
    if (gone.current) return
    foam.step(Math.min(0.05, (now - (last.current ?? now)) / 1000), now)
    last.current = now
    if (foam.busy(now)) {
      foam.dirty = false
      paint(now)
      if (foam.clean) setEnded(true)
    }
    gone.current = foam.gone(now)
    if (gone.current) onGone()
  })

  const paint = (now: number) => {
    surface.current?.draw(context => paintFoam(context, foam, now, ink))
    streaks.current?.draw(canvas => {
      canvas.scale(1 / STREAKS_SCALE, 1 / STREAKS_SCALE)
      paintStreaks(new WipeDrawContext(canvas), foam, now)
    })
    if (sponge.current) putSponge(sponge.current, foam.sponge)
  }

  /** Other fingers are kept from what lies below, and wait until the sponge is free. */
  const wipe = (finger: Finger) => {
    if (hand.current === undefined) {
      hand.current = finger.id
      onTouch(true)
      onCue(foam.down(finger.x, finger.y, finger.time), false)
    } else if (hand.current === finger.id) {
      const cue = foam.move(finger.x, finger.y, finger.time)
      if (cue.rub || cue.squeak || cue.clean) onCue(cue, foam.buzz())
    }
    return true
  }
  const touch = useTouchLayer({
    start: wipe,
    // The finger that beat the boss is still down, and goes on wiping.
    over: wipe,
    move: wipe,
    end(finger) {
      if (hand.current !== finger.id) return
      hand.current = undefined
      foam.up()
      onTouch(false)
    },
  })

  return (
    <Box ref={touch} label={label} style={{...FILL, overflow: 'hidden'}}>
      <Box style={{transform: `scale(${STREAKS_SCALE})`, transformOrigin: '0 0'}}>
        <SurfaceView ref={streaks} width={foam.w / STREAKS_SCALE} height={foam.h / STREAKS_SCALE} />
      </Box>
      <Playing
        moves={ended ? MELTING : undefined}
        style={{...FILL, filter: `drop-shadow(2px 6px 0 ${withAlpha(ink, 0.13)})`}}
      >
        <WipeSurfaceView
          key={ink + losses}
          ref={surface}
          width={foam.w}
          height={foam.h}
          onLost={() => setLosses(losses + 1)}
        />
      </Playing>
      {ended && !foam.silent && <Shine width={foam.w} height={foam.h} />}
      <Sponge ref={sponge} ink={ink} />
    </Box>
  )
}

/** Light that crosses the clean area once: a broad stripe after a thin one. */
function Shine({width, height}: {width: number; height: number}) {
  const at = (x: number) => `translateX(${x}px) rotate(-0.5rad)`
  const light = 'rgba(255, 255, 255, 0.75)'
  return (
    <Playing
      moves={[
        {
          frames: {transform: [at(-160), at(width + 160)]},
          duration: SHINE_MS,
          easing: cssEase.inOutQuad,
        },
      ]}
      style={{
        position: 'absolute',
        left: -60,
        top: -0.8 * height,
        width: 120,
        height: 2.6 * height,
        backgroundImage: `linear-gradient(90deg, ${light} 70%, transparent 70% 82%, ${light} 82%)`,
      }}
    />
  )
}
