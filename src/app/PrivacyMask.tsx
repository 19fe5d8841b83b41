import {useEffect} from 'react'
import {useCopy} from '../copy/useCopy.ts'
import {phone} from '../platform/phone.ts'
import {Box} from '../platform/views.tsx'
import {isBoyMode} from '../root/derived.ts'
import {isHoldScreen, type RootState, useRoot} from '../root/state.ts'
import {Text} from '../text/Text.tsx'
import {toneOf, useSkin} from '../theme/skin.ts'
import {boyPalette, girlPalette} from '../theme/theme.ts'
import {AppPaper} from '../ui/AppPaper.tsx'
import {ACTIVITIES} from '../ui/activities.ts'
import {CENTRED, FILL} from '../ui/styles.ts'
import {useWash} from './useWash.ts'

const PRIVATE_SCREENS = ['calendar', 'receiptReport', 'monthAward']

const isPrivate = ({screen, selectedActivity, receiptOpen}: RootState) =>
  receiptOpen ||
  isHoldScreen(screen) ||
  PRIVATE_SCREENS.includes(screen) ||
  (screen === 'activity' && ACTIVITIES[selectedActivity].isPrivate)

/** Covers what others shouldn't read while the app isn't in front. */
export function PrivacyMask({paper}: {paper: string}) {
  const hidden = useRoot(isPrivate)
  // The phone takes its picture for the list of recent apps before this view can be drawn, so it is told beforehand.
  useEffect(() => phone.hideInRecents(hidden), [hidden])
  const active = useRoot(state => state.appActive)
  const boyMode = useRoot(isBoyMode)
  const tone = toneOf(useSkin())
  const wash = useWash()
  const {modals, home} = useCopy()
  if (!hidden || active) return
  const {hold, ink} = boyMode ? boyPalette : girlPalette
  return (
    <Box
      untouchable
      style={{
        ...FILL,
        zIndex: 30,
        ...CENTRED,
        backgroundColor: paper,
      }}
    >
      <AppPaper tone={tone} wash={wash} />
      <Box
        style={{
          alignItems: 'center',
          padding: '12px 26px',
          borderWidth: 3,
          borderColor: ink,
          borderRadius: 30,
          backgroundColor: hold,
        }}
      >
        <Text type="cardTitle" style={{color: ink}}>
          {home.brand}
        </Text>
        <Text type="small" style={{color: ink}}>
          {modals.hiddenContent}
        </Text>
      </Box>
    </Box>
  )
}
