import {useDeferredValue, useState} from 'react'
import {useStore} from 'zustand'
import {useCues} from '../toy/Cues.ts'
import {BubbleView} from './BubbleView.tsx'
import {moveBubble} from './bubbleMoves.ts'
import type {BubblePart} from './bubblePart.ts'

/** All bubbles. Popped ones disappear at once; new ones are rendered when there is time, so no frame waits for them. */
export function Bubbles({round, copy}: BubblePart) {
  const bubbles = useStore(round.store, state => state.bubbles)
  const made = useDeferredValue(bubbles, []).filter(bubble => bubbles.includes(bubble))
  const winkingId = useStore(round.store, state => state.winkingId)
  const [press] = useState(() => round.press.bind(round))
  const [release] = useState(() => round.release.bind(round))
  useCues(round.cues, cue => moveBubble(cue, round.material))
  return made.map(bubble => (
    <BubbleView
      key={bubble.id}
      bubble={bubble}
      mat={round.material}
      winking={bubble.id === winkingId}
      label={copy.diruviLabel}
      onPressIn={press}
      onPressOut={release}
    />
  ))
}
