import {useState} from 'react'
import {go, sequence, timing, Val} from '../../platform/values.ts'
import {Moving} from '../../platform/views.tsx'
import {useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {FILL} from '../../ui/styles.ts'
import {useCues} from '../toy/Cues.ts'
import type {BubbleRound} from './BubbleRound.ts'

/** Light over the whole play area as a boss bursts. */
export function Flash({round}: {round: BubbleRound}) {
  const sk = useSkin()
  const [flash] = useState(() => new Val())
  useCues(round.cues, cue => {
    if (cue.kind === 'beaten') go(sequence(timing(flash, 0.85, 90), timing(flash, 0, 480)))
  })
  return (
    <Moving
      untouchable
      move={{opacity: flash}}
      style={{...FILL, backgroundColor: sk(colors.yellow)}}
    />
  )
}
