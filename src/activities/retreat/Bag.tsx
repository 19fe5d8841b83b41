/*
 * Shows the bag that rises once the bin is full and follows the finger until it is flung away.
 * Touches on the grip go to the round, and the round answers with cues; the bag moves only on
 * those cues, never straight from a touch. Its position, angle and opacity are animated values
 * shared by all the cues, while the store tells whether the bin is full and the bag held. A flight
 * ends by putting the bag back into its sunken, invisible state, ready for the next full bin.
 */
import {useState} from 'react'
import {useStore} from 'zustand'
import {ease} from '../../platform/curves.ts'
import {cssEase, type Move} from '../../platform/flights.ts'
import {Playing} from '../../platform/Playing.tsx'
import {useTouchLayer} from '../../platform/touch.ts'
import {go, parallel, spring, timing, Val} from '../../platform/values.ts'
import {Box, Moving, type Style} from '../../platform/views.tsx'
import {useHantText} from '../../text/Text.tsx'
import {useSkin} from '../../ui/skin.ts'
import {FILL} from '../../ui/styles.ts'
import {colors} from '../../ui/theme.ts'
import {useCues} from '../toy/Cues.ts'
import type {BinSize} from './Bin.tsx'
import {BIN_HOLDS} from './ThrowRound.ts'
import type {ThrowPart} from './throwPart.ts'

const LAVENDER = '#CBB6EE'
const LAVENDER_SHADE = '#A894D8'

/** So far down nothing of it shows. */
const SUNK = 64
const FLING_MS = 520
const SOFT = {friction: 6, tension: 140}

/** It hangs out of the bin in every direction but through its floor. */
const IN_BIN: Style = {...FILL, clipPath: 'inset(-999px -999px 8px -999px)'}

/** Comes up when the bin is full, to be pulled out and flung away. */
export function Bag({round, copy, size}: ThrowPart & {size: BinSize}) {
  const full = useStore(round.store, state => state.wads === BIN_HOLDS)
  const held = useStore(round.store, state => state.bagHeld)
  // True for the length of the flight, which keeps the bag in front of the bin whatever `bagHeld`
  // says by then.
  const [away, setAway] = useState(false)
  // Made once, so that each cue goes on from where the last one left the same values.
  const [{x, y, angle, opacity, move}] = useState(makeMotion)
  // A compact bin lets the bag rest 10 lower, as y grows downwards.
  const rest = size.compact ? 10 : 0
  // Puts everything back to the start. It serves both as the end of a flight and as a clean start
  // for the next rise.
  const hide = () => {
    for (const value of [x, angle, opacity]) value.set(0)
    y.set(SUNK)
    setAway(false)
  }
  useCues(round.cues, cue => {
    switch (cue.kind) {
      case 'land':
        // Asks the store itself, because `full` is only as fresh as the last render. Landings
        // before the bin is full do nothing here.
        if (round.store.getState().wads < BIN_HOLDS) return
        hide()
        // Must come after `hide()`, which has just set the opacity to 0.
        opacity.set(1)
        go(spring(y, rest, {friction: 5, tension: 110}))
        return
      case 'grip':
        // Stops a rise or a spring back that is still under way, which would otherwise pull
        // against the finger.
        y.stop()
        return
      case 'pull':
        // Sideways the bag follows with a drag, upwards one to one, and it can't be pushed below
        // its rest. With dx 100 and dy -50 it stands at x 40, y rest - 50, turned by 6 degrees;
        // with dy 30 it stays at rest.
        x.set(0.4 * cue.dx)
        y.set(rest + Math.min(0, cue.dy))
        angle.set(0.06 * cue.dx)
        return
      case 'sink':
        // The bag was let go without a fling: it sinks back to its rest and straightens up.
        go(parallel(spring(x, 0, SOFT), spring(y, rest, SOFT), spring(angle, 0, SOFT)))
        return
      case 'fling': {
        const out = ease.out(ease.quad)
        setAway(true)
        // `cue.side` gives the sign, so the bag leaves up and to the right for 1, up and to the
        // left for -1. All three run equally long, and `hide` is handed on to follow them. The way
        // of 640 up and 170 aside stays within the 999px that `IN_BIN` leaves open.
        go(
          parallel(
            timing(x, 170 * cue.side, FLING_MS, out),
            timing(y, -640, FLING_MS, out),
            timing(angle, 40 * cue.side, FLING_MS),
          ),
          hide,
        )
      }
    }
  })
  // While held or flying the bag is stacked above its usual place. The grip is there only while
  // the bin is full, so an unfilled bin has nothing to pull.
  return (
    <>
      <Box untouchable style={{...IN_BIN, zIndex: held || away ? 3 : 0}}>
        <Moving
          move={move}
          style={{
            position: 'absolute',
            top: -24.5,
            left: '10.5%',
            width: '79%',
            height: 44 + (size.compact ? 62 : 118),
            willChange: held || away ? 'transform' : undefined,
          }}
        >
          <Sack wiggles={full && !held} width={0.79 * size.width} compact={size.compact} />
        </Moving>
      </Box>
      {full && <Grip round={round} copy={copy} />}
    </>
  )
}

/**
 * `move` holds the very same values under the names the view takes, so setting `angle` turns the
 * bag.
 */
function makeMotion() {
  const [x, y, angle, opacity] = [new Val(), new Val(SUNK), new Val(), new Val()]
  return {x, y, angle, opacity, move: {x, y, rotate: angle, opacity}}
}

/** Larger than what shows of the bag: thumbs are. */
function Grip({round, copy}: ThrowPart) {
  const hantText = useHantText()
  // Both `start` and `over` grip, so a finger that slides onto the bag takes it as well as one
  // that lands there. A click needs no pull and flings it to the right.
  const touch = useTouchLayer({
    start: finger => round.gripBag(finger),
    over: finger => round.gripBag(finger),
    move: finger => round.pullBag(finger),
    end: (finger, lifted) => round.releaseBag(finger, lifted),
    click: () => round.flingBag(1),
  })
  return (
    <Box
      ref={touch}
      role="button"
      label={hantText(copy.bagLabel)}
      testId="bag"
      style={{position: 'absolute', top: -48, left: '-6%', right: '-6%', height: 110, zIndex: 6}}
    />
  )
}

/**
 * Swings an ear between 26 and 36 degrees, 400 ms each way without end. It begins at the angle the
 * ear has at rest, so starting it makes no jump.
 */
const wiggle = (side: 1 | -1): Move[] => [
  {
    frames: {transform: [`rotate(${26 * side}deg)`, `rotate(${36 * side}deg)`]},
    duration: 400,
    easing: cssEase.inOutQuad,
    direction: 'alternate',
    iterations: Number.POSITIVE_INFINITY,
  },
]
/**
 * Left ear first, matching the sign that `i` gives to the resting angle below.
 */
const EARS = [wiggle(-1), wiggle(1)] as const

function Sack({width, compact, wiggles}: {width: number; compact: boolean; wiggles: boolean}) {
  const ink = useSkin()(colors.ink)
  const line = {
    stroke: ink,
    strokeWidth: 3,
    strokeLinejoin: 'round',
    strokeLinecap: 'round',
  } as const
  const middle = width / 2
  // The same sum as the height of the moving box around it, 106 or 162; the two must change
  // together.
  const height = 44 + (compact ? 62 : 118)
  // Edges of the outline, drawn in a little to leave room for half of its stroke of 3.
  const [left, right, foot] = [2, width - 2, height - 3]
  // Runs from the left of the neck down that side, along the foot and up the right side. The body
  // is filled with it first and outlined with it last, so that the shade painted between them
  // doesn't cover the line.
  const sack = `M${middle - 9} 25C${middle - 16} 32 ${left + 16} 31 ${left + 6} 45C${left - 2} 60 ${left} ${foot - 34} ${left + 6} ${foot - 12}Q${left + 10} ${foot} ${left + 26} ${foot}H${right - 24}Q${right - 8} ${foot} ${right - 5} ${foot - 14}C${right + 1} ${foot - 36} ${right + 2} 60 ${right - 7} 44C${right - 16} 31 ${middle + 15} 33 ${middle + 9} 25z`
  return (
    <>
      {EARS.map((moves, i) => (
        <Playing
          // biome-ignore lint/suspicious/noArrayIndexKey: left and right
          key={i}
          moves={wiggles ? moves : undefined}
          style={{
            position: 'absolute',
            top: -1,
            left: middle - 8,
            width: 16,
            height: 26,
            transformOrigin: 'bottom',
            transform: `rotate(${i ? 26 : -26}deg)`,
          }}
        >
          <svg aria-hidden width={16} height={26} overflow="visible">
            <path
              d="M8 26C1 19 0 8 5 2.500Q8 0 11.500 3C16 9 14 19 8 26z"
              fill={LAVENDER}
              {...line}
            />
            <path d="M8 21Q7 13 8.500 8" fill="none" {...line} strokeWidth={1.8} opacity={0.5} />
          </svg>
        </Playing>
      ))}
      <svg aria-hidden width={width} height={height} overflow="visible">
        <path d={sack} fill={LAVENDER} />
        <path
          d={`M${right - 7} 46C${right + 1} 62 ${right} ${foot - 36} ${right - 6} ${foot - 14}Q${right - 8} ${foot - 2} ${right - 24} ${foot - 2}H${right - 40}Q${right - 16} ${foot - 20} ${right - 7} 46z`}
          fill={LAVENDER_SHADE}
        />
        <path d={sack} fill="none" {...line} />
        <path
          d={`M${middle - 6} 33Q${middle - 12} 42 ${middle - 24} 46M${middle + 1} 34Q${middle + 1} 44 ${middle - 3} 54M${middle + 7} 33Q${middle + 14} 41 ${middle + 27} 44`}
          fill="none"
          {...line}
          strokeWidth={2}
        />
        <path
          d={`M${middle - 10} 22Q${middle} 27 ${middle + 10} 22L${middle + 9} 29Q${middle} 33 ${middle - 9} 29z`}
          fill="#F24738"
          {...line}
          strokeWidth={2.6}
        />
      </svg>
    </>
  )
}
