import {useState} from 'react'
import {ease} from '../../platform/curves.ts'
import {delay, from, go, sequence, spring, timing, Val} from '../../platform/values.ts'
import {Moving} from '../../platform/views.tsx'
import {Text} from '../../text/Text.tsx'
import {useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {useCues} from '../toy/Cues.ts'
import type {ThrowPart} from './throwPart.ts'

/** How long the burp hangs in the air before it fades. */
const SAID_MS = 450

/** What the bin says when it has eaten too much. */
export function Burp({round, copy, compact}: ThrowPart & {compact: boolean}) {
  const sk = useSkin()
  const [{pop, rise, move}] = useState(makeMotion)
  useCues(round.cues, cue => {
    if (cue.kind !== 'burp') return
    rise.set(0)
    go(spring(pop, 1, {friction: 5, tension: 160}))
    go(sequence(delay(SAID_MS), timing(rise, 1, 800, ease.quad)), () => pop.set(0))
  })
  return (
    <Moving
      hidden // from screen readers: the line below the bin says as much
      untouchable
      move={move}
      style={{
        position: 'absolute',
        top: compact ? -8 : -40,
        right: compact ? '-26%' : '-6%',
        zIndex: 6,
        padding: '4px 12px',
        borderWidth: 2.5,
        borderColor: sk(colors.ink),
        borderRadius: '18px 18px 18px 5px',
        backgroundColor: sk(colors.white),
      }}
    >
      <Text lines={1} type="label">
        {copy.burp}
      </Text>
    </Moving>
  )
}

function makeMotion() {
  const [pop, rise] = [new Val(), new Val()]
  return {
    pop,
    rise,
    move: {
      y: from([rise], rise => -30 * rise!),
      scale: from([pop], pop => 0.4 + 0.6 * pop!),
      opacity: from([pop, rise], (pop, rise) => Math.min(1, pop!) * (1 - rise!)),
    },
  }
}
