import {type Ref, useState} from 'react'
import {useStore} from 'zustand'
import {useFrames} from '../../platform/frames.ts'
import type {Layout} from '../../platform/layout.ts'
import {Playing} from '../../platform/Playing.tsx'
import {useReducedMotion} from '../../platform/screen.ts'
import {time} from '../../platform/time.ts'
import {type Finger, useTouchLayer} from '../../platform/touch.ts'
import {Moving, useRefs} from '../../platform/views.tsx'
import {useSaid} from '../../text/useSaid.tsx'
import {useOnStage} from '../../ui/GameStage.tsx'
import {CENTRED, FILL} from '../../ui/styles.ts'
import {useCues} from '../toy/Cues.ts'
import {makeCardMotion, moveCard, TREMBLING, trembleAt} from './cardMotion.ts'
import {plainThought} from './layoutThought.ts'
import {Paper} from './Paper.tsx'
import {SWOLLEN} from './Swell.ts'
import {BIN_HOLDS, type Places} from './ThrowRound.ts'
import type {ThrowPart} from './throwPart.ts'

type ThoughtCardProps = ThrowPart & {
  ref: Ref<HTMLDivElement>
  compact: boolean
  /** Size of a thought that is crumpled into a ball. */
  ball: number
  getPlaces: () => Places
}

/** The thought to be thrown: at rest, under the finger and in flight. */
export function ThoughtCard({round, copy, ref, compact, ball, getPlaces}: ThoughtCardProps) {
  const [motion] = useState(makeCardMotion)
  const card = useStore(round.store, state => state.card)
  const written = useStore(round.store, state => state.ready)
  const [size, setSize] = useState<Layout>()
  // Whether the thought covers the bin, or falls behind its front.
  const [inFront, setInFront] = useState(false)
  useCues(round.cues, cue => {
    moveCard(cue, motion)
    if (cue.kind === 'grab') setInFront(true)
    // A thought that returns from a full bin must not cover the bag.
    const returns = cue.kind === 'hit' || cue.kind === 'back' || cue.kind === 'crumple'
    const full = round.store.getState().wads === BIN_HOLDS
    if (cue.kind === 'fall' || (returns && full)) setInFront(false)
  })
  useSaid(written && plainThought(card.thought))
  const calm = useReducedMotion()
  const [swollen, setSwollen] = useState(false)
  useFrames(now => {
    const swell = round.swellAt(now)
    const grows = round.swells && swell < SWOLLEN
    motion.swell.set(swell)
    motion.tremble.set(grows && !calm ? trembleAt(now, swell) : 0)
    setSwollen(round.swells && !grows)
    return grows || Number.POSITIVE_INFINITY
  })
  const onStage = useOnStage()
  const take = (finger: Finger) => round.grab(onStage(finger), getPlaces())
  const touch = useTouchLayer({
    pace: 'drummed',
    start: take,
    over: finger => !round.isHeld && take(finger),
    move: finger => round.move(onStage(finger)),
    end: (finger, lifted) => round.release(onStage(finger), lifted),
    click: () => round.press(getPlaces(), time.now()),
  })
  return (
    <Moving
      ref={useRefs(ref, touch)}
      move={motion.card}
      role="button"
      accessibilityHint={copy.stuckHint}
      testId="thought"
      onLayout={setSize}
      style={{
        flex: '1 1 0',
        ...CENTRED,
        width: '86%',
        minHeight: compact ? 108 : 140,
        maxHeight: 210,
        zIndex: inFront ? 5 : 2,
        willChange: 'transform',
      }}
    >
      <Playing
        moves={swollen && !calm ? TREMBLING : undefined}
        style={{...FILL, willChange: 'transform'}}
      >
        {size && <Paper {...{card, written, motion, size, ball, compact}} />}
      </Playing>
    </Moving>
  )
}
