import {type ReactNode, useEffect, useLayoutEffect} from 'react'
import {langTag} from '../copy/locale.ts'
import {LangProvider} from '../copy/useCopy.ts'
import {onBack} from '../platform/back.ts'
import {getLang, isHant, isOpen} from '../root/derived.ts'
import {pressBack} from '../root/navigation.ts'
import {endLaunch, startRoot} from '../root/start.ts'
import {root, useRoot} from '../root/state.ts'
import {rememberHant} from '../text/hant.ts'
import {HantProvider} from '../text/Text.tsx'
import {rememberLang} from './lastLang.ts'
import {closeLaunch, playLaunch} from './launch/launch.ts'
import {RootTimers} from './RootTimers.tsx'
import {ScreenFrame} from './ScreenFrame.tsx'

export function OmblyApp() {
  useEffect(() => {
    onBack(pressBack)
    return startRoot()
  }, [])
  return (
    <Languages>
      <RootTimers />
      <ScreenFrame />
      <Launch />
    </Languages>
  )
}

/** Covers home, which is built meanwhile and so stands there in the frame after. */
function Launch() {
  useEffect(() => {
    // Not by way of a view: home needn't wait until React has drawn what else changes.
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

function Languages({children}: {children: ReactNode}) {
  const lang = useRoot(getLang)
  const hant = useRoot(isHant)
  // Before the views below draw: some of them measure texts outside of what React tells them.
  rememberLang(lang)
  rememberHant(hant)
  useLayoutEffect(() => {
    document.documentElement.lang = langTag(lang, hant)
  }, [lang, hant])
  return (
    <LangProvider value={lang}>
      <HantProvider value={hant}>{children}</HantProvider>
    </LangProvider>
  )
}
