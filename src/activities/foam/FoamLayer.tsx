import {useCallback, useEffect, useRef, useState} from 'react'
import {cssEase} from '../../platform/flights.ts'
import {useFrames} from '../../platform/frames.ts'
import {Playing} from '../../platform/Playing.tsx'
import {time} from '../../platform/time.ts'
import {type Finger, useTouchLayer} from '../../platform/touch.ts'
import {Box} from '../../platform/views.tsx'
import {type PaintedHandle, PaintedView} from '../../services/PaintedView.tsx'
import type {Size} from '../../services/points.ts'
import {useOnStage} from '../../ui/GameStage.tsx'
import {FILL} from '../../ui/styles.ts'
import {DROPS_MS, type Foam, type FoamCue, SHINE_MS} from './Foam.ts'
import {putSponge, Sponge} from './Sponge.tsx'

type FoamLayerProps = {
  /** Give each foam a layer of its own, with a `key`. */
  foam: Foam
  ink: string
  label: string
  /** Called with what a touch leads to. `buzz` is true once for every stretch that is wiped. */
  onCue: (cue: FoamCue, buzz: boolean) => void
  onTouch: (down: boolean) => void
  /** Called when nothing is left of the foam. */
  onGone: () => void
}

/** Foam over a play area, and a sponge under the finger. */
export function FoamLayer({foam, ink, label, onCue, onTouch, onGone}: FoamLayerProps) {
  const picture = useRef<PaintedHandle<'foam'>>(null)
  /** How many numbers of the sponge's way the painter has been told. */
  const told = useRef(0)
  const sponge = useRef<HTMLDivElement>(null)
  const hand = useRef<number>(undefined)
  const last = useRef<number>(undefined)
  const wasBusy = useRef(false)
  const gone = useRef(false)
  const [ended, setEnded] = useState(false)

  const changes = useCallback(
    (now: number) => {
      const {t0, drops, wet, clean, erase} = foam
      const from = told.current
      told.current = erase.length
      const wiped = from < erase.length && {erase: erase.slice(from), crumbs: foam.crumbs}
      const news = {now, wet, clean, ...wiped}
      return now - t0 < DROPS_MS ? {...news, drops} : news
    },
    [foam],
  )
  const show = useCallback(() => {
    const {w, h, k, R, t0, circles, crumbs} = foam
    picture.current?.tell({w, h, k, R, t0, circles, crumbs, ink, ...changes(time.now())})
  }, [foam, ink, changes])
  useEffect(show, [show])

  useFrames(now => {
    if (gone.current) return false
    foam.step(Math.min(0.05, (now - (last.current ?? now)) / 1000), now)
    last.current = now
    const busy = foam.busy(now)
    // One more frame at the end, or things that were moving when the app was hidden would stay there.
    const moves = busy || wasBusy.current
    if (moves) {
      foam.dirty = false
      picture.current?.tell(changes(now))
      if (sponge.current) putSponge(sponge.current, foam.sponge)
      if (foam.clean) setEnded(true)
    }
    wasBusy.current = busy
    gone.current = foam.gone(now)
    if (gone.current) onGone()
    return moves
  })

  /** Gives the sponge to the newest finger. */
  const take = (finger: Finger) => {
    if (hand.current !== undefined) foam.up()
    hand.current = finger.id
    onTouch(true)
    onCue(foam.down(finger.x, finger.y, finger.time), false)
    return true
  }
  /** Moves the sponge. Other fingers wait until it is free, and can't touch what is below the foam. */
  const wipe = (finger: Finger) => {
    if (hand.current === undefined) return take(finger)
    if (hand.current === finger.id) {
      const cue = foam.move(finger.x, finger.y, finger.time)
      if (cue.rub || cue.squeak || cue.clean) onCue(cue, foam.buzz())
    }
    return true
  }
  const onStage = useOnStage()
  const touch = useTouchLayer({
    pace: 'drummed',
    start: finger => take(onStage(finger)),
    // The finger that beat the boss is still down, and goes on wiping.
    over: finger => wipe(onStage(finger)),
    move: finger => wipe(onStage(finger)),
    end(finger) {
      if (hand.current !== finger.id) return
      hand.current = undefined
      foam.up()
      onTouch(false)
    },
    // Keys can't wipe, so a press cleans everything.
    click() {
      onTouch(true)
      onCue(foam.wash(time.now()), false)
      onTouch(false)
    },
  })

  const fit = ({width, height}: Size) => {
    if (!width || !height || (width === foam.w && height === foam.h)) return
    foam.fitTo(width, height, time.now())
    show()
  }

  return (
    <Box
      ref={touch}
      onLayout={fit}
      role="button"
      accessibilityLabel={label}
      style={{...FILL, overflow: 'hidden'}}
    >
      <PaintedView subject="foam" ref={picture} />
      {ended && !foam.silent && <Shine width={foam.w} height={foam.h} />}
      <Sponge ref={sponge} ink={ink} />
    </Box>
  )
}

/** Light that crosses the clean area once: a broad stripe after a thin one. */
function Shine({width, height}: {width: number; height: number}) {
  const at = (x: number) => `translateX(${x}px) rotate(-0.5rad)`
  /** How far outside the stripe begins and ends, so that not even a corner of it shows. */
  const away = 70 + 0.28 * height
  const light = 'rgba(255, 255, 255, 0.75)'
  return (
    <Playing
      moves={[
        {
          frames: {transform: [at(-away), at(width + away)]},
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
