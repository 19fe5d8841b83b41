import {useStore} from 'zustand'
import {shuffle} from '../../services/lists.ts'
import {touchSmashItems} from '../../store/smashItems.ts'
import {useCues} from '../toy/Cues.ts'
import {OwnLines} from '../write/OwnLines.tsx'
import type {ThrowPart} from './throwPart.ts'

/** The user's own thoughts, saved ones and those of this round. */
export function OwnThoughts({round, copy}: ThrowPart) {
  const finished = useStore(round.clock.store, state => state.finished)
  const written = useStore(round.store, state => state.written)
  const writing = useStore(round.store, state => state.writing)
  useCues(round.cues, cue => {
    if (cue.kind === 'land' && cue.own) touchSmashItems([cue.own]).catch(() => {}) // it was thrown all the same
  })
  return (
    <OwnLines
      copy={copy}
      over={finished}
      written={written}
      writing={writing}
      onSaved={lines => round.addSaved(shuffle(lines))}
      onOpen={() => round.openSheet()}
      onCancel={() => round.closeSheet()}
      onGo={(all, added) => round.throwOwn(all, added)}
    />
  )
}
