import {useEffect, useState} from 'react'
import {BIG_STAMPS} from '../../../calendar/bigStamps.ts'
import {forLang} from '../../../copy/language.ts'
import {useCopy, useLang} from '../../../copy/useCopy.ts'
import {cssEase, type Move, springing} from '../../../platform/flights.ts'
import {Playing} from '../../../platform/Playing.tsx'
import {toDevicePixel} from '../../../platform/pixels.ts'
import {Sheet} from '../../../platform/Sheet.tsx'
import {isReducedMotion} from '../../../platform/screen.ts'
import {time} from '../../../platform/time.ts'
import {useWait} from '../../../platform/useWait.ts'
import {Box, PictureView, Touchable} from '../../../platform/views.tsx'
import {endDutyStamp} from '../../../root/round.ts'
import {type DutyStamp, useRoot} from '../../../root/state.ts'
import {hapticImpact, hapticSelect} from '../../../services/haptics.ts'
import {Text} from '../../../text/Text.tsx'
import {colors} from '../../../theme/theme.ts'
import type {DutyOfficer} from '../../../ui/faces/DutyOfficer.ts'
import {OfficerFace} from '../../../ui/faces/OfficerFace.tsx'
import {getOfficer} from '../../../ui/faces/roster.ts'
import {CENTRED, FILL, hardShadow} from '../../../ui/styles.ts'

const STAMP = 168
const FACE = 93.32736
const FACE_DROP = 11.741184
const VEIL = 0.86

/** Taps this soon after the page appears don't count: the finger that ended the activity may tap once more. */
const TAP_GUARD_MS = 300

/** How the page fades, how the stamp comes down, and when the phone vibrates. */
type Way = {veil: Move; stamp: Move[]; caption: Move; hapticAt: number}

const fadeIn = (opacity: number, duration: number): Move => ({
  frames: {opacity: [0, opacity]},
  duration,
  easing: cssEase.outQuad,
})

const riseIn = (delay: number, duration: number): Move => ({
  frames: {opacity: [0, 1], transform: ['translateY(6px)', 'none']},
  delay,
  duration,
  easing: cssEase.outQuad,
})

const CALM: Way = {
  veil: fadeIn(VEIL, 140),
  stamp: [fadeIn(1, 160)],
  caption: riseIn(80, 160),
  hapticAt: 0,
}

const GENTLE: Way = {
  veil: fadeIn(VEIL, 260),
  stamp: [
    fadeIn(1, 380),
    {frames: {transform: ['scale(1.06)', 'none']}, duration: 520, easing: cssEase.outCubic},
  ],
  caption: riseIn(360, 300),
  hapticAt: 380,
}

const SLAM_MS = 170

const SNAPPY: Way = {
  veil: fadeIn(VEIL, 140),
  stamp: [
    fadeIn(1, 90),
    {
      frames: {transform: ['scale(1.55)', 'scale(0.94)']},
      duration: SLAM_MS,
      easing: cssEase.inQuad,
    },
    {
      ...springing({friction: 5, tension: 220}, part => ({
        transform: `scale(${0.94 + 0.06 * part})`,
      })),
      delay: SLAM_MS,
      fill: 'forwards',
    },
  ],
  caption: riseIn(200, 180),
  hapticAt: SLAM_MS,
}

/** Covers a finished activity with a page on which the officer on duty is stamped, before the next screen comes. */
export function DutyStampMoment() {
  const stamp = useRoot(state => state.dutyStamp)
  // The stamp's picture is fetched while the activity is played.
  const officer = useRoot(state => getOfficer(state.selectedActivity))
  const [picture] = useState(() => new Image())
  useEffect(() => {
    picture.src = BIG_STAMPS[officer.stamp]
  }, [picture, officer])
  return stamp && <StampedPage {...stamp} />
}

function StampedPage({officer, gentle}: DutyStamp) {
  const line = useCopy().calendar.dutyMoment(forLang(officer.name, useLang()))
  const [calm] = useState(isReducedMotion)
  const [shownAt] = useState(time.now)
  const {veil, stamp, caption, hapticAt} = calm ? CALM : gentle ? GENTLE : SNAPPY
  useWait(hapticAt, () => (gentle ? hapticSelect() : hapticImpact('medium')))
  useWait(gentle ? 1200 : 1050, endDutyStamp)
  const tap = () => {
    if (time.now() - shownAt >= TAP_GUARD_MS) endDutyStamp()
  }
  return (
    <Sheet entry="none" onClose={() => {}}>
      <Playing moves={[veil]} style={{...FILL, backgroundColor: colors.cream}} />
      <Touchable
        pace="drummed"
        role="status"
        accessibilityLabel={line}
        onPress={tap}
        style={{flex: 1, ...CENTRED, paddingBottom: 40}}
      >
        <Playing moves={stamp}>
          <Stamped officer={officer} />
        </Playing>
        <Playing moves={[caption]} style={{marginTop: -18}}>
          <Caption>{line}</Caption>
        </Playing>
      </Touchable>
    </Sheet>
  )
}

function Stamped({officer}: {officer: DutyOfficer}) {
  const size = toDevicePixel(FACE)
  const left = (STAMP - size) / 2
  return (
    <Box style={{transform: 'rotate(-8deg)'}}>
      <PictureView from={BIG_STAMPS[officer.stamp]} style={{width: STAMP, height: STAMP}} />
      <Box style={{position: 'absolute', left, top: left + toDevicePixel(FACE_DROP)}}>
        <OfficerFace officer={officer} size={size} full />
      </Box>
    </Box>
  )
}

const Caption = ({children}: {children: string}) => (
  <Box
    style={{
      maxWidth: 320,
      transform: 'rotate(3deg)',
      paddingBlock: 7,
      paddingInline: 18,
      borderRadius: 22,
      borderWidth: 3,
      borderColor: colors.ink,
      backgroundColor: colors.yellow,
      ...hardShadow(colors.ink, 3, 3),
    }}
  >
    <Text lines={1} type="label" style={{textAlign: 'center', color: colors.ink}}>
      {children}
    </Text>
  </Box>
)
