import {useState} from 'react'
import {Toy} from '../app/round/toys.tsx'
import {useLang} from '../copy/useCopy.ts'
import {Box} from '../platform/views.tsx'
import {getActivityRegistry} from '../ui/activityRegistry.ts'

/**
 * A toy as it is in a round. The address says which one, as in `&toy=smash` or `&toy=comfort&mode=palace`. If it is
 * left, it starts again.
 */
export function ToyPage() {
  const lang = useLang()
  const [round, setRound] = useState(0)
  const again = () => setRound(round + 1)
  const asked = new URLSearchParams(location.search)
  const toy = asked.get('toy') ?? 'woodfish'
  const activity = getActivityRegistry(lang).find(({id}) => id === toy)!
  return (
    <Box style={{height: '100%'}}>
      <Toy
        key={round + lang}
        activity={activity}
        initialMode={asked.get('mode') ?? undefined}
        onDone={again}
        onExit={again}
        onModeDone={again}
      />
    </Box>
  )
}
