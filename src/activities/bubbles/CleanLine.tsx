import {useState} from 'react'
import {ease} from '../../platform/curves.ts'
import {delay, from, go, sequence, timing, Val} from '../../platform/values.ts'
import {Moving} from '../../platform/views.tsx'
import {Text} from '../../text/Text.tsx'
import {useCues} from '../toy/Cues.ts'
import type {BubblePart} from './bubblePart.ts'

/** Says for a moment that all of the foam is off. */
export function CleanLine({round, copy}: BubblePart) {
  const [on, setOn] = useState(false)
  const [shown] = useState(() => new Val())
  useCues(round.cues, cue => {
    if (cue.kind !== 'wipe' || !cue.clean) return
    setOn(true)
    const line = sequence(
      delay(250),
      timing(shown, 1, 240, ease.out(ease.back(1.8))),
      delay(1000),
      timing(shown, 0, 260),
    )
    go(line, () => setOn(false))
  })
  return (
    on && (
      <Moving
        untouchable
        move={{opacity: shown, scale: from([shown], part => 0.8 + 0.2 * part!)}}
        style={{position: 'absolute', top: '42%', left: 18, right: 18}}
      >
        <Text type="gamePrompt" style={{textAlign: 'center'}}>
          {copy.wipeCleanLine}
        </Text>
      </Moving>
    )
  )
}
