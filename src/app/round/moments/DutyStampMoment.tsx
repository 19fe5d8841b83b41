import {useLayoutEffect, useRef} from 'react'
import {BIG_STAMPS} from '../../../calendar/bigStamps.ts'
import {forLang} from '../../../copy/language.ts'
import {useCopy, useLang} from '../../../copy/useCopy.ts'
import {ease} from '../../../platform/curves.ts'
import {cssEase, Flight, play} from '../../../platform/flights.ts'
import {Sheet} from '../../../platform/Sheet.tsx'
import {toDevicePixel, useReducedMotion} from '../../../platform/screen.ts'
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

type Pace = {
  veil: number
  stamp: number
  caption: number
  captionAfter: number
  hapticAt: number
}

const CALM: Pace = {veil: 140, stamp: 160, caption: 160, captionAfter: 80, hapticAt: 0}
const GENTLE: Pace = {veil: 260, stamp: 380, caption: 300, captionAfter: 360, hapticAt: 380}
const SNAPPY: Pace = {veil: 140, stamp: 90, caption: 180, captionAfter: 200, hapticAt: 170}

/** Between an activity and what follows it, the officer on duty is stamped on the page. Lies over the activity. */
export function DutyStampMoment() {
  const stamp = useRoot(state => state.dutyStamp)
  return stamp && <StampedPage {...stamp} />
}

function StampedPage({officer, gentle}: DutyStamp) {
  const veil = useRef<HTMLDivElement>(null)
  const stamp = useRef<HTMLDivElement>(null)
  const caption = useRef<HTMLDivElement>(null)
  const shownAt = useRef(0)
  const calm = useReducedMotion()
  const line = useCopy().calendar.dutyMoment(forLang(officer.name, useLang()))

  // biome-ignore lint/correctness/useExhaustiveDependencies: it is stamped once, whatever changes meanwhile
  useLayoutEffect(() => {
    shownAt.current = time.now()
    const pace = calm ? CALM : gentle ? GENTLE : SNAPPY
    const fade = {easing: cssEase.outQuad, fill: 'backwards'} as const
    const ends = [
      play(veil.current!, {opacity: [0, VEIL]}, {...fade, duration: pace.veil}),
      play(stamp.current!, {opacity: [0, 1]}, {...fade, duration: pace.stamp}),
      play(
        caption.current!,
        {opacity: [0, 1], translate: ['0 6px', '0 0']},
        {...fade, duration: pace.caption, delay: pace.captionAfter},
      ),
      calm ? () => {} : press(stamp.current!, gentle),
    ]
    const haptic = setTimeout(
      () => (gentle ? hapticSelect() : hapticImpact('medium')),
      pace.hapticAt,
    )
    const finish = setTimeout(endDutyStamp, gentle ? 1200 : 1050)
    return () => {
      for (const end of ends) end()
      clearTimeout(haptic)
      clearTimeout(finish)
    }
  }, [])

  const tap = () => {
    if (time.now() - shownAt.current >= TAP_GUARD_MS) endDutyStamp()
  }
  return (
    <Sheet entry="none" onClose={() => {}}>
      <Box ref={veil} style={{...FILL, backgroundColor: colors.cream, opacity: VEIL}} />
      <Touchable
        role="status"
        label={line}
        onPress={tap}
        style={{flex: 1, alignItems: 'center', justifyContent: 'center', paddingBottom: 40}}
      >
        <Box ref={stamp} style={{width: STAMP, height: STAMP, rotate: '-8deg'}}>
          <Stamped officer={officer} />
        </Box>
        <Box ref={caption} style={{marginTop: -18}}>
          <Caption>{line}</Caption>
        </Box>
      </Touchable>
    </Sheet>
  )
}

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
    <>
      <Picture from={BIG_STAMPS[stamp]} style={{width: STAMP, height: STAMP}} />
      <Box style={{position: 'absolute', left, top: left + toDevicePixel(FACE_DROP)}}>
        <DutyFace expression={face} marks={marks} gear={gear} blush={blush} size={size} full />
      </Box>
    </>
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
