import {lazy, type ReactNode, startTransition, useEffect, useLayoutEffect, useState} from 'react'
import {LangProvider} from '../copy/useCopy.ts'
import {onBack} from '../platform/back.ts'
import {getLang, isHant, isOpen} from '../root/derived.ts'
import {pressBack} from '../root/navigation.ts'
import {startRoot} from '../root/start.ts'
import {useRoot} from '../root/state.ts'
import {langTag, rememberHant} from '../text/hant.ts'
import {HantProvider} from '../text/Text.tsx'
import {rememberLang} from './lastLang.ts'
import {LaunchSequence} from './launch/LaunchSequence.tsx'
import {RootTimers} from './RootTimers.tsx'

/** Everything after the launch. It is fetched while the logo moves, however large it grows. */
const ScreenFrame = lazy(async () => ({default: (await import('./ScreenFrame.tsx')).ScreenFrame}))

export function OmblyApp() {
  useEffect(() => {
    onBack(pressBack)
    return startRoot()
  }, [])
  const [built, setBuilt] = useState(false)
  return (
    <Languages>
      <RootTimers />
      {built && <ScreenFrame />}
      <Launch built={built} onPlay={() => startTransition(() => setBuilt(true))} />
    </Languages>
  )
}

/** Covers home, which is built meanwhile and so stands there in the frame after. */
function Launch({built, onPlay}: {built: boolean; onPlay: () => void}) {
  const open = useRoot(isOpen)
  return !(built && open) && <LaunchSequence onPlay={onPlay} />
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
