import {useCues} from '../../timed/Cues.ts'
import {useFleeting} from '../../timed/useFleeting.ts'
import type {BubbleRound} from './BubbleRound.ts'
import {PufferSwim, type Swimmer} from './PufferSwim.tsx'

/** Popped puffers on their way out. */
export function Swimmers({round}: {round: BubbleRound}) {
  const [swimmers, add, drop] = useFleeting<Swimmer>(6)
  useCues(round.cues, cue => {
    if (round.material !== 'puffer') return
    if (cue.kind === 'pop') add(cue)
    if (cue.kind === 'clear') add({...cue, power: 0.5})
  })
  return swimmers.map(swimmer => <PufferSwim key={swimmer.id} swimmer={swimmer} onDone={drop} />)
}
