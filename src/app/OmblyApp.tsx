import {useEffect} from 'react'
import {Languages} from '../copy/Languages.tsx'
import {onBack} from '../platform/back.ts'
import {getLang, isHant, isOpen} from '../root/derived.ts'
import {pressBack} from '../root/navigation.ts'
import {endLaunch, startRoot} from '../root/start.ts'
import {root, useRoot} from '../root/state.ts'
import {rememberLang} from './lastLang.ts'
import {closeLaunch, playLaunch} from './launch/launch.ts'
import {RootTimers} from './RootTimers.tsx'
import {ScreenFrame} from './ScreenFrame.tsx'

export function OmblyApp() {
  useEffect(() => {
    onBack(pressBack)
    return startRoot()
  }, [])
  const lang = useRoot(getLang)
  rememberLang(lang)
  return (
    <Languages lang={lang} hant={useRoot(isHant)}>
      <RootTimers />
      <ScreenFrame />
      <Launch />
    </Languages>
  )
}

/** The launch sequence. Home is built behind it, and shows as soon as it ends. */
function Launch() {
  useEffect(() => {
    // Watches the state itself, so that home doesn't have to wait until React has drawn everything else that changes.
    const endWaiting = root.subscribe(state => {
      if (!isOpen(state)) return
      endWaiting()
      closeLaunch()
    })
    void playLaunch().then(endLaunch)
    return endWaiting
  }, [])
  return null
}
