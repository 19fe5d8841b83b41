import {useLayoutEffect, useRef} from 'react'
import {type PaintedHandle, PaintedView} from '../../../services/PaintedView.tsx'
import {useCues} from '../../toy/Cues.ts'
import type {SkipToy} from './makeSkip.ts'

/** Rings and drops on the lake, painted on a thread of their own. */
export function Water({toy}: {toy: SkipToy}) {
  const {engine} = toy
  const water = useRef<PaintedHandle<'water'>>(null)
  const told = useRef(0)
  // Clears what is left of the last round.
  useLayoutEffect(() => {
    water.current?.tell({camera: engine.camera, calm: true})
  }, [engine])
  useCues(toy.cues, cue => {
    if (cue.kind !== 'skip' && cue.kind !== 'sink') return
    const ripples = engine.ripples.filter(({id}) => id > told.current)
    const drops = engine.drops.slice(cue.kind === 'skip' ? -4 : -10)
    told.current = Math.max(...ripples.map(({id}) => id))
    water.current?.tell({camera: engine.camera, ripples, drops})
  })
  return <PaintedView subject="water" ref={water} />
}
