import {useCallback, useEffect, useState} from 'react'
import {BIG_STAMPS} from '../../../calendar/bigStamps.ts'
import {forLang} from '../../../copy/language.ts'
import {useCopy, useLang} from '../../../copy/useCopy.ts'
import {ease} from '../../../platform/curves.ts'
import {cssEase, Flight, type Move} from '../../../platform/flights.ts'
import {Playing} from '../../../platform/Playing.tsx'
import {Sheet} from '../../../platform/Sheet.tsx'
import {isReducedMotion, toDevicePixel} from '../../../platform/screen.ts'
import {time} from '../../../platform/time.ts'
import {Box, Picture, Touchable} from '../../../platform/views.tsx'
import {endDutyStamp} from '../../../root/round.ts'
import {type DutyStamp, useRoot} from '../../../root/state.ts'
import {hapticImpact, hapticSelect} from '../../../services/haptics.ts'
import {Text} from '../../../text/Text.tsx'
import {DutyFace} from '../../../ui/faces/DutyFace.tsx'
import type {DutyOfficer} from '../../../ui/faces/roster.ts'
import {FILL, hardShadow} from '../../../ui/styles.ts'
import {colors} from '../../../ui/theme.ts'

const STAMP = 168
const FACE = 93.32736
const FACE_DROP = 11.741184
const VEIL = 0.86

/** The finger that ended the activity may tap once more. */
const TAP_GUARD_MS = 300

type Way = {
  /** How long each takes to fade in. */
  veil: number
  stamp: number
  caption: number
  captionAfter: number
  hapticAt: number
}

const CALM: Way = {veil: 140, stamp: 160, caption: 160, captionAfter: 80, hapticAt: 0}
const GENTLE: Way = {veil: 260, stamp: 380, caption: 300, captionAfter: 360, hapticAt: 380}
const SNAPPY: Way = {veil: 140, stamp: 90, caption: 180, captionAfter: 200, hapticAt: 170}

/** Between an activity and what follows it, the officer on duty is stamped on the page. Lies over the activity. */
export function DutyStampMoment() {
  const stamp = useRoot(state => state.dutyStamp)
  return stamp && <StampedPage {...stamp} />
}

function StampedPage({officer, gentle}: DutyStamp) {
  const line = useCopy().calendar.dutyMoment(forLang(officer.name, useLang()))
  const [calm] = useState(isReducedMotion)
  const [shownAt] = useState(time.now)
  const way = calm ? CALM : gentle ? GENTLE : SNAPPY
  const {hapticAt} = way

  useEffect(() => {
    const haptic = setTimeout(() => (gentle ? hapticSelect() : hapticImpact('medium')), hapticAt)
    const end = setTimeout(endDutyStamp, gentle ? 1200 : 1050)
    return () => {
      clearTimeout(haptic)
      clearTimeout(end)
    }
  }, [gentle, hapticAt])

  const tap = () => {
    if (time.now() - shownAt >= TAP_GUARD_MS) endDutyStamp()
  }
  const pressed = useCallback(
    (element: HTMLElement | null) => {
      if (element && !calm) return press(element, gentle)
    },
    [calm, gentle],
  )
  return (
    <Sheet entry="none" onClose={() => {}}>
      <Playing
        moves={[fadeIn({opacity: [0, VEIL]}, way.veil)]}
        style={{...FILL, backgroundColor: colors.cream}}
      />
      <Touchable
        role="status"
        label={line}
        onPress={tap}
        style={{flex: 1, alignItems: 'center', justifyContent: 'center', paddingBottom: 40}}
      >
        <Playing moves={[fadeIn({opacity: [0, 1]}, way.stamp)]} ref={pressed}>
          <Stamped officer={officer} />
        </Playing>
        <Playing
          moves={[
            fadeIn({opacity: [0, 1], translate: ['0 6px', '0 0']}, way.caption, way.captionAfter),
          ]}
          style={{marginTop: -18}}
        >
          <Caption>{line}</Caption>
        </Playing>
      </Touchable>
    </Sheet>
  )
}

const fadeIn = (frames: PropertyIndexedKeyframes, duration: number, delay = 0): Move => ({
  frames,
  duration,
  delay,
  easing: cssEase.outQuad,
})

/** Slammed down, or laid down gently. */
function press(stamp: HTMLElement, gentle: boolean) {
  const size = new Flight(gentle ? 1.06 : 1.55)
  const end = size.tie(stamp, scale => ({scale}))
  if (gentle) size.timing(1, 520, ease.out(ease.cubic))
  else size.timing(0.94, 170, ease.quad, () => size.spring(1, {friction: 5, tension: 220}))
  return end
}

function Stamped({officer: {stamp, face, marks, gear, blush}}: {officer: DutyOfficer}) {
  const size = toDevicePixel(FACE)
  const left = (STAMP - size) / 2
  return (
    <Box style={{rotate: '-8deg'}}>
      <Picture from={BIG_STAMPS[stamp]} style={{width: STAMP, height: STAMP}} />
      <Box style={{position: 'absolute', left, top: left + toDevicePixel(FACE_DROP)}}>
        <DutyFace expression={face} marks={marks} gear={gear} blush={blush} size={size} full />
      </Box>
    </Box>
  )
}

const Caption = ({children}: {children: string}) => (
  <Box
    style={{
      maxWidth: 320,
      rotate: '3deg',
      paddingBlock: 7,
      paddingInline: 18,
      borderRadius: 22,
      borderWidth: 3,
      borderColor: colors.ink,
      backgroundColor: colors.yellow,
      ...hardShadow(colors.ink, 3, 3),
    }}
  >
    <Text
      lines={1}
      style={{
        fontSize: 16,
        lineHeight: 22,
        fontWeight: 700,
        textAlign: 'center',
        color: colors.ink,
      }}
    >
      {children}
    </Text>
  </Box>
)
