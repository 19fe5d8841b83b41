import {useLayoutEffect} from 'react'
import {wakeFrames} from '../../platform/frames.ts'
import {useLatest} from '../../platform/latest.ts'

/** Reports what happens in an engine to everything that shows it, plays its sounds or counts its events. */
export class Cues<Cue> {
  private readonly listeners = new Set<(cue: Cue) => void>()

  tell(cue: Cue) {
    for (const listener of this.listeners) listener(cue)
    wakeFrames()
  }

  /** Returns a function that removes the listener. */
  on(listener: (cue: Cue) => void) {
    this.listeners.add(listener)
    return () => void this.listeners.delete(listener)
  }
}

export function useCues<Cue>(cues: Cues<Cue>, listener: (cue: Cue) => void) {
  const latest = useLatest(listener)
  useLayoutEffect(() => cues.on(cue => latest.current(cue)), [cues, latest])
}
