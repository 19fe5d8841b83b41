import {useEffect, useMemo, useState} from 'react'
import {useLang} from '../../copy/useCopy.ts'
import {skipSecondTap} from '../../platform/touch.ts'
import {hapticSelect} from '../../services/haptics.ts'
import {trackStat} from '../../services/usageStats.ts'
import {girlSkin, SkinProvider} from '../../ui/skin.ts'
import type {ComfortHubProps} from '../activityProps.ts'
import {comfortPool} from '../packs/packs.ts'
import {ComfortMenu} from './ComfortMenu.tsx'
import {COMFORT_MODE_IDS, type ComfortModeId, getComfortCopy} from './comfortCopy.ts'
import {COMFORT_MODES, COMFORT_TOYS_ON, type ComfortModeProps} from './comfortModes.ts'
import {FlickMode} from './flick/FlickMode.tsx'
import {LaterMode} from './LaterMode.tsx'
import {LineMode} from './LineMode.tsx'
import {MadnessMode} from './MadnessMode.tsx'
import {SkipMode} from './skip/SkipMode.tsx'
import {WhateverMode} from './WhateverMode.tsx'

/** Six ways to be comforted, warm in every skin. */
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
  const show = (next?: ComfortModeId) => {
    skipSecondTap()
    setMode(next)
  }
  const open = (next: ComfortModeId) => {
    hapticSelect()
    trackStat(`comfort.${next}`)
    show(next)
  }
  const finish = (done: ComfortModeId) => {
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
          onBack={asked ? onExit : () => show()}
          onDone={() => finish(mode)}
        />
      ) : (
        <ComfortMenu activity={activity} onExit={onExit} onOpen={open} />
      )}
    </SkinProvider>
  )
}

function Mode({mode, ...props}: ComfortModeProps & {mode: ComfortModeId}) {
  const {color} = COMFORT_MODES.find(({id}) => id === mode)!
  switch (mode) {
    case 'palace':
      return <Lines {...props} variant={mode} />
    case 'notWorth':
      return COMFORT_TOYS_ON ? <FlickMode {...props} /> : <Lines {...props} variant={mode} />
    case 'whatever':
      return COMFORT_TOYS_ON ? <SkipMode {...props} /> : <WhateverMode {...props} />
    case 'madness':
      return <MadnessMode {...props} />
    default:
      return <LaterMode {...props} mode={mode} color={color} />
  }
}

/** Its own lines and those of its pack. */
export function Lines({variant, ...props}: ComfortModeProps & {variant: 'palace' | 'notWorth'}) {
  const lang = useLang()
  const lines = useMemo(
    () => comfortPool(variant, lang, getComfortCopy(lang)[`${variant}Lines`]),
    [variant, lang],
  )
  return <LineMode {...props} variant={variant} lines={lines} />
}
