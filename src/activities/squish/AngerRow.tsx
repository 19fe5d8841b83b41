import {useStore} from 'zustand'
import {MeterRow} from '../toy/MeterRow.tsx'
import type {SquishEngine} from './SquishEngine.ts'
import type {SquishCopy} from './squishCopy.ts'
import {angerStage} from './Temper.ts'

/** How angry the blob still is, and how often it has been squeezed. */
export function AngerRow({blob, copy}: {blob: SquishEngine; copy: SquishCopy}) {
  const {anger, count} = useStore(blob.temper.view)
  const part = anger > 0 ? anger / 100 : undefined
  return <MeterRow word={copy.anger[angerStage(anger)]} part={part} count={copy.count(count)} />
}
