import type {ReactNode} from 'react'
import {useStore} from 'zustand'
import type {Move} from '../../../platform/flights.ts'
import {Playing} from '../../../platform/Playing.tsx'
import {clamp} from '../../../services/numbers.ts'
import {textWidth} from '../../../text/fit.ts'
import {Text} from '../../../text/Text.tsx'
import {colors} from '../../../theme/theme.ts'
import {halo} from '../../../ui/halo.ts'
import {BIG_WEIGHT} from '../comfortLine.ts'
import {unmarkWord} from '../toys/toyWords.ts'
import type {SkipToy} from './makeSkip.ts'
import {popBoxes, SKIP_POP_RISE} from './popBoxes.ts'
import {POP_MS, SUNK_MS} from './SkipEngine.ts'

const BOX = 240
const LEADING = 1.3
/** The remarks need an outline: after a long throw they rise in front of the hills. */
const EDGED = halo(colors.white)

const rises = (ms: number, opacity: number[], offset: number[]): Move[] => [
  {
    frames: {transform: ['none', `translateY(${(-SKIP_POP_RISE * ms) / 1000}px)`]},
    duration: ms,
  },
  {frames: {opacity, offset}, duration: ms},
]
const POP = rises(POP_MS, [1, 1, 0], [0, 0.4, 1])
const WORD = rises(SUNK_MS, [1, 1, 0, 0], [0, 0.4 / 1.5, 1.4 / 1.5, 1])

/** Counts the skips over the water, and remarks on the stone as it sinks. */
export function SkipPops({toy, sink}: {toy: SkipToy; sink: string}) {
  useStore(toy.view, view => view.pops)
  return popBoxes(toy.engine).map(({id, kind, n, left, top, fontSize}) => (
    <Rising key={id} moves={POP} center={left} top={top}>
      <Text
        lines={1}
        weight={BIG_WEIGHT}
        color={kind === 'sink' ? 'red' : 'ink'}
        style={{fontSize, lineHeight: LEADING * fontSize, ...EDGED}}
      >
        {kind === 'sink' ? sink : String(n)}
      </Text>
    </Rising>
  ))
}

/** The word of a sunk stone rises from the water once more. */
export function SunkWord({toy, width}: {toy: SkipToy; width: number}) {
  const sunk = useStore(toy.view, view => view.sunkAt)
  const word = unmarkWord(useStore(toy.view, view => view.word))
  if (!sunk) return null
  const {sx, sy, s} = toy.engine.proj(sunk.x, 0.25, sunk.z)
  const fontSize = clamp(0.08 * s, 10, 18)
  const half = textWidth(word, fontSize, BIG_WEIGHT) / 2 + 10
  return (
    <Rising
      key={sunk.at}
      moves={WORD}
      center={clamp(sx, half, width - half)}
      top={sy - 21.7 - LEADING * fontSize}
    >
      <Text
        lines={1}
        weight={BIG_WEIGHT}
        style={{fontSize, lineHeight: LEADING * fontSize, color: '#2F5A73', ...EDGED}}
      >
        {word}
      </Text>
    </Rising>
  )
}

type RisingProps = {moves: Move[]; center: number; top: number; children: ReactNode}

const Rising = ({moves, center, top, children}: RisingProps) => (
  <Playing
    untouchable
    moves={moves}
    style={{
      position: 'absolute',
      left: center - BOX / 2,
      top,
      width: BOX,
      alignItems: 'center',
    }}
  >
    {children}
  </Playing>
)
