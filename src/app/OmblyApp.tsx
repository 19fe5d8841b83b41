import {type ReactNode, startTransition, useEffect, useLayoutEffect, useState} from 'react'
import {LangProvider} from '../copy/useCopy.ts'
import {onBack} from '../platform/back.ts'
import {useInsets} from '../platform/screen.ts'
import {skipSecondTap} from '../platform/touch.ts'
import {Box} from '../platform/views.tsx'
import {getLang, isBoyMode, isHant, isOpen, wearsBoySkin} from '../root/derived.ts'
import {pressBack} from '../root/navigation.ts'
import {startRoot} from '../root/start.ts'
import {useRoot} from '../root/state.ts'
import {langTag, rememberHant} from '../text/hant.ts'
import {HantProvider} from '../text/Text.tsx'
import {AppPaper} from '../ui/AppPaper.tsx'
import {boySkin, girlSkin, SkinProvider, toneOf, useSkin} from '../ui/skin.ts'
import {boyPalette, girlPalette} from '../ui/theme.ts'
import {TabBar} from './home/TabBar.tsx'
import {rememberLang} from './lastLang.ts'
import {LaunchSequence} from './launch/LaunchSequence.tsx'
import {PrivacyMask} from './PrivacyMask.tsx'
import {RootTimers} from './RootTimers.tsx'
import {Sheets} from './Sheets.tsx'
import {SCREENS} from './screens.tsx'

export function OmblyApp() {
  useEffect(() => {
    onBack(pressBack)
    return startRoot()
  }, [])
  const [launching, setLaunching] = useState(false)
  return (
    <Languages>
      <RootTimers />
      {launching && <Screens />}
      <Launch onPlay={() => startTransition(() => setLaunching(true))} />
    </Languages>
  )
}

/** Covers home, which is built while the logo moves and so stands there in the frame after. */
function Launch({onPlay}: {onPlay: () => void}) {
  return !useRoot(isOpen) && <LaunchSequence onPlay={onPlay} />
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

function Screens() {
  const screen = useRoot(state => state.screen)
  const skin = useRoot(state => (wearsBoySkin(state) ? boySkin : girlSkin))
  const Screen = SCREENS[screen]
  // biome-ignore lint/correctness/useExhaustiveDependencies: at each new screen
  useEffect(skipSecondTap, [screen])
  return (
    <SkinProvider value={skin}>
      <Frame>
        <Screen key={screen} />
        <TabBar />
      </Frame>
    </SkinProvider>
  )
}

const CALENDAR_PAPER = {girl: '#FFF7E7', boy: '#EFF2F9'}

/** Paper to the edges of the phone, and the screen between its bars. */
function Frame({children}: {children: ReactNode}) {
  const open = useRoot(isOpen)
  const {top, bottom} = useInsets()
  const tone = toneOf(useSkin())
  const paper = useRoot(state => {
    if (state.screen === 'calendar') return CALENDAR_PAPER[isBoyMode(state) ? 'boy' : 'girl']
    return (tone === 'boy' ? boyPalette : girlPalette).paper
  })
  return (
    <Box
      hidden={!open}
      style={{
        height: '100%',
        paddingTop: top,
        paddingBottom: bottom,
        backgroundColor: paper,
      }}
    >
      <AppPaper tone={tone} />
      <Box style={{flex: 1}}>
        {children}
        {open && <Sheets />}
      </Box>
      <PrivacyMask paper={paper} />
    </Box>
  )
}
