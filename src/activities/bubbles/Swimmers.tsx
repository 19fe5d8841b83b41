import {useRef} from 'react'
import {Box} from '../../platform/views.tsx'
import {type PaintedHandle, PaintedView} from '../../services/PaintedView.tsx'
import {useHantText} from '../../text/Text.tsx'
import {useSkin} from '../../theme/skin.ts'
import {FILL} from '../../ui/styles.ts'
import {useCues} from '../toy/Cues.ts'
import type {BubbleRound} from './BubbleRound.ts'
import {bakePuffer} from './bakePuffer.ts'
import {placeOf} from './makeBurst.ts'

/** Popped puffers on their way out, painted without a render. */
export function Swimmers({round}: {round: BubbleRound}) {
  const sk = useSkin()
  const hantText = useHantText()
  const view = useRef<PaintedHandle<'puffers'>>(null)
  useCues(round.cues, cue => {
    if (cue.kind !== 'pop' && cue.kind !== 'clear') return
    const {bubble} = cue
    const {size, flip, word} = bubble
    const pictures = bakePuffer(bubble, hantText(word), sk)
    const power = cue.kind === 'pop' ? cue.power : 0.5
    const swimmer = {place: placeOf(bubble), size, scale: bubble.scale.get(), flip, power, pictures}
    view.current?.tell(swimmer, ...Object.values(pictures))
    view.current?.whenPainted(() => round.remove(bubble))
  })
  return (
    <Box style={FILL} untouchable hidden>
      <PaintedView subject="puffers" ref={view} />
    </Box>
  )
}
