import {Val} from '../../platform/values.ts'
import {clamp, rnd, rndWhole} from '../../services/numbers.ts'
import {typeRamp} from '../../theme/theme.ts'
import {makeDeck} from '../toy/decks.ts'
import {Sway} from './Sway.ts'
import {fitFontSize, minDiameterFor, wordEm} from './wordSize.ts'

export type BubbleMat = 'candy' | 'soap' | 'puffer'

export const pickBubbleMat = makeDeck<BubbleMat>(() => ['candy', 'soap', 'puffer'])

export type Fill = readonly [deeper: string, paler: string]

/** Places are in whole percent of the play area, lengths in units. */
export type Bubble = {
  id: number
  left: number
  top: number
  size: number
  fill: Fill
  word: string
  fontSize: number
  /** The mascot among the bubbles: it isn't popped, it floats away. */
  diruvi: boolean
  /** A puffer that looks to the right. */
  flip: boolean
  /** 0 at rest. While the bubble is blown up it swings to and fro, up to 6. */
  wobble: Val
  /** Where the soap film's turning begins, from 0 to 1, and how long a turn takes. */
  spin: number
  spinMs: number
  /** From 0 to 1 while the mascot floats away. */
  lift: Val
  scale: Val
  /** How far a finger flattens it; 1 is as far as it goes. */
  dent: Val
  opacity: Val
  /** What keeps it floating, until it is popped. */
  bob: Sway
  drift: Sway
  bobRange: number
  driftRange: number
}

type Place = Pick<Bubble, 'left' | 'top'>

const TRIES = 6
const ROOMY = 14
const LARGEST = 103
const DIRUVI_SIZE = 84
const LEAST_FONT = 16

/** The best of a few random spots: one that is far enough from the other bubbles, or the farthest. */
function pickSpot(bubbles: readonly Place[]) {
  let best = {left: 8, top: 16, room: -1}
  for (let i = 0; i < TRIES && best.room <= ROOMY; i++) {
    const left = rndWhole(8, 61)
    const top = rndWhole(16, 73)
    const room = Math.min(
      ...bubbles.map(other => Math.hypot(0.65 * (left - other.left), top - other.top)),
    )
    if (room > best.room) best = {left, top, room}
  }
  return best
}

function measure(word: string, puffer: boolean, diruvi: boolean) {
  if (puffer) {
    const size = rndWhole(86, 102)
    const fontSize = clamp(Math.floor((0.6 * size) / wordEm(word)), 13, 20)
    return {size, fontSize}
  }
  const size = diruvi
    ? DIRUVI_SIZE
    : Math.min(LARGEST, Math.max(rndWhole(52, LARGEST), minDiameterFor(word, LEAST_FONT)))
  return {size, fontSize: fitFontSize(word, size / 2 - 3, typeRamp.cardTitle.fontSize)}
}

/** Makes a bubble, which begins to float at once. */
export function makeBubble(
  id: number,
  fills: readonly Fill[],
  words: readonly string[],
  bubbles: readonly Bubble[] = [],
  diruvi = false,
  material: BubbleMat = 'candy',
): Bubble {
  const {left, top} = pickSpot(bubbles)
  const word = words[id % words.length]!
  const puffer = material === 'puffer' && !diruvi
  return {
    id,
    left,
    top,
    ...measure(word, puffer, diruvi),
    fill: fills[id % fills.length]!,
    word,
    diruvi,
    flip: puffer && Math.random() < 0.5,
    wobble: new Val(),
    spin: Math.random(),
    spinMs: rnd(5200, 6800),
    lift: new Val(),
    scale: new Val(1),
    dent: new Val(),
    opacity: new Val(1),
    bob: new Sway(rnd(900, 1600), rnd(900, 1600)),
    drift: new Sway(rnd(1300, 2200), rnd(1300, 2200)),
    bobRange: rnd(10, 24),
    driftRange: rnd(6, 22),
  }
}

/** How far a bubble has floated from its place. */
export const floatX = ({drift, driftRange}: Pick<Bubble, 'drift' | 'driftRange'>) =>
  (drift.get() - 0.5) * driftRange
export const floatY = ({bob, bobRange}: Pick<Bubble, 'bob' | 'bobRange'>) => -bob.get() * bobRange

export function stopFloating({bob, drift}: Bubble) {
  bob.stop()
  drift.stop()
}
