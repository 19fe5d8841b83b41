import {useRef} from 'react'
import {Box} from '../../platform/views.tsx'
import {type PaintedHandle, PaintedView} from '../../services/PaintedView.tsx'
import {useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {FILL} from '../../ui/styles.ts'
import {useCues} from '../toy/Cues.ts'
import type {BubbleRound} from './BubbleRound.ts'
import type {BubbleCue} from './bubbleCues.ts'
import {makeBossBurst, makeBurst} from './makeBurst.ts'

/** The bursts of popped bubbles, painted over the whole play area without a render. */
export function Bursts({round}: {round: BubbleRound}) {
  const {cues, material} = round
  const sk = useSkin()
  const view = useRef<PaintedHandle<'bursts'>>(null)
  const kind = material === 'soap' ? material : undefined
  const burstOf = (cue: BubbleCue) => {
    if (cue.kind === 'beaten') return makeBossBurst(sk(colors.red))
    if (material === 'puffer') return
    if (cue.kind === 'clear') return makeBurst(cue.bubble, 0.85, kind)
    if (cue.kind !== 'pop') return
    const {bubble, power, boost} = cue
    return makeBurst(bubble, power, kind, boost === 1 ? 1.7 : 1 + 0.5 * boost)
  }
  useCues(cues, cue => {
    const burst = burstOf(cue)
    const most = cue.kind === 'pop' ? 6 : 10
    if (burst) view.current?.tell({burst, most, ink: sk(colors.ink)})
  })
  return (
    <Box style={FILL} untouchable hidden>
      <PaintedView subject="bursts" ref={view} />
    </Box>
  )
}
