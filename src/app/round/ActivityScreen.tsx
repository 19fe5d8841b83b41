import {useState} from 'react'
import {useLang} from '../../copy/useCopy.ts'
import {StillContext} from '../../platform/frames.ts'
import {useSoundReady} from '../../platform/soundOutput.ts'
import {quitActivity, setSessionComfortMode, stampThenFinish} from '../../root/round.ts'
import {useRoot} from '../../root/state.ts'
import {getActivityEntry} from '../../ui/activityRegistry.ts'
import {DutyStampMoment} from './moments/DutyStampMoment.tsx'
import {Toy} from './toys.tsx'

/** Hosts the toy that was launched. */
export function ActivityScreen() {
  const id = useRoot(state => state.selectedActivity)
  const unlimited = useRoot(state => state.unlimitedOn)
  const activity = getActivityEntry(id, useLang(), unlimited)
  const [onDone] = useState(() => once(stampThenFinish))
  useSoundReady(useRoot(state => state.soundOn))
  return (
    <>
      <StillContext value={useRoot(state => Boolean(state.dutyStamp))}>
        <Toy
          activity={activity}
          initialMode={useRoot(state => state.comfortInitialMode)}
          startItemId={useRoot(state => state.smashStartItemId)}
          onModeDone={setSessionComfortMode}
          onDone={onDone}
          onExit={quitActivity}
        />
      </StillContext>
      <DutyStampMoment />
    </>
  )
}

/** Two quick taps on a done button must end only this activity, not the next one as well. */
function once(run: () => void) {
  let ran = false
  return () => {
    if (ran) return
    ran = true
    run()
  }
}
