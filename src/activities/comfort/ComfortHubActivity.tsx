import {useEffect, useRef, useState} from 'react'
import {hapticSelect} from '../../services/haptics.ts'
import {trackStat} from '../../services/usageStats.ts'
import {girlSkin, SkinProvider} from '../../theme/skin.ts'
import {dropAhead, readAhead} from '../../window/readAhead.ts'
import type {ComfortHubProps} from '../activityProps.ts'
import {ComfortMenu} from './ComfortMenu.tsx'
import {COMFORT_MODE_IDS, type ComfortModeId} from './comfortCopy.ts'
import {COMFORT_TOYS_ON, type ComfortModeProps, MADNESS_EXERCISE_ON} from './comfortModes.ts'
import {DanceMode} from './dance/DanceMode.tsx'
import {FlickMode} from './flick/FlickMode.tsx'
import {LineMode} from './LineMode.tsx'
import {MadnessMode} from './MadnessMode.tsx'
import {MadnessExercise} from './madness/MadnessExercise.tsx'
import {QuietMode} from './quiet/QuietMode.tsx'
import {SkipMode} from './skip/SkipMode.tsx'
import {WhateverMode} from './WhateverMode.tsx'

/** Six ways to be comforted, always in the warm colours of the girl skin. */
export function ComfortHubActivity({
  activity,
  initialMode,
  onDone,
  onExit,
  onModeDone,
}: ComfortHubProps) {
  const asked = COMFORT_MODE_IDS.find(id => id === initialMode)
  const [mode, setMode] = useState(asked)
  useEffect(() => {
    if (asked) trackStat(`comfort.${asked}`)
  }, [asked])
  useEffect(() => {
    if (!mode) void readAhead()
    else if (mode !== 'quiet') dropAhead()
  }, [mode])
  useEffect(() => dropAhead, [])
  const open = (next: ComfortModeId) => {
    hapticSelect()
    trackStat(`comfort.${next}`)
    setMode(next)
  }
  const finished = useRef(false)
  const finish = (done: ComfortModeId) => {
    if (finished.current) return // the second half of a double tap
    finished.current = true
    trackStat(`comfort.${done}.done`)
    onModeDone(done)
    onDone()
  }
  return (
    <SkinProvider value={girlSkin}>
      {mode ? (
        <Mode
          mode={mode}
          activity={activity}
          onBack={asked ? onExit : () => setMode(undefined)}
          onDone={() => finish(mode)}
        />
      ) : (
        <ComfortMenu activity={activity} onExit={onExit} onOpen={open} />
      )}
    </SkinProvider>
  )
}

function Mode({mode, ...props}: ComfortModeProps & {mode: ComfortModeId}) {
  switch (mode) {
    case 'dance':
      return <DanceMode {...props} />
    case 'palace':
      return <LineMode {...props} variant={mode} />
    case 'notWorth':
      return COMFORT_TOYS_ON ? <FlickMode {...props} /> : <LineMode {...props} variant={mode} />
    case 'whatever':
      return COMFORT_TOYS_ON ? <SkipMode {...props} /> : <WhateverMode {...props} />
    case 'madness':
      return MADNESS_EXERCISE_ON ? <MadnessExercise {...props} /> : <MadnessMode {...props} />
    case 'quiet':
      return <QuietMode {...props} />
  }
}
