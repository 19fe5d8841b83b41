import {useState} from 'react'
import {Doodle} from '../../activities/comfort/madness/Doodle.tsx'
import {firstState, Workout} from '../../activities/comfort/madness/Workout.ts'
import {useFrames} from '../../platform/frames.ts'
import {Box} from '../../platform/views.tsx'

const SHRUGS = Array.from({length: 40}, () => 'shrug' as const)

/** The exercise whose drawing has the most layers, again and again. */
export function ShrugScene() {
  const [workout] = useState(() => {
    const workout = new Workout()
    workout.view.setState({...firstState(), round: SHRUGS})
    return workout
  })
  useFrames(now => workout.frame(now))
  return (
    <Box style={{padding: 40}}>
      <Doodle workout={workout} lang="en" size={300} room={{beside: 0, above: 0}} still={false} />
    </Box>
  )
}
