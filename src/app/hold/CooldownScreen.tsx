import {useEffect} from 'react'
import {useCopy} from '../../copy/useCopy.ts'
import {Box} from '../../platform/views.tsx'
import {
  dropUnfreeze,
  getHoldRemainingMs,
  leaveHoldScreen,
  openUnfreezeFlow,
  updateCooldownDuration,
} from '../../root/hold.ts'
import {goRescueFromHold} from '../../root/round.ts'
import {useRoot} from '../../root/state.ts'
import {formatCountdown} from '../../services/formatCountdown.ts'
import {FitText} from '../../text/FitText.tsx'
import {Text} from '../../text/Text.tsx'
import {toneOf, useSkin} from '../../theme/skin.ts'
import {colors, tint} from '../../theme/theme.ts'
import {InkFrame} from '../../ui/InkFrame.tsx'
import {InkPrimaryButton} from '../../ui/InkPrimaryButton.tsx'
import {SecondaryButton} from '../../ui/SecondaryButton.tsx'
import {TextButton} from '../../ui/TextButton.tsx'
import {CooldownChips} from './CooldownChips.tsx'
import {HoldError, HoldPage} from './HoldPage.tsx'
import {CardLabel, TextCard} from './TextCard.tsx'

/** How many lines of a held text show on screens where it needn't be read. */
export const HOLD_PREVIEW_LINES = 5

/** The text in the box is cooling. Its writer can calm down with a round, or just leave. */
export function CooldownScreen() {
  const {cooldown} = useCopy()
  const fromBoy = useRoot(state => state.holdFromBoy)
  const hold = useRoot(state => state.messageHold)
  useEffect(() => dropUnfreeze, [])
  if (!hold) return null
  return (
    <HoldPage
      kicker={fromBoy ? cooldown.kickerHoldBoy : cooldown.kickerHold}
      title={fromBoy ? cooldown.titleHoldBoy : cooldown.titleHold}
      footer={
        <>
          <HoldError />
          <InkPrimaryButton buttonBelow label={cooldown.goCoolOff} onPress={goRescueFromHold} />
          <SecondaryButton label={cooldown.leaveIt} onPress={() => leaveHoldScreen('home')} />
          <TextButton label={cooldown.unfreezeEarly} onPress={openUnfreezeFlow} />
        </>
      }
    >
      <IceBox />
      <CardLabel>{cooldown.moreLabel}</CardLabel>
      <Box style={{marginBlock: '8px 16px'}}>
        <CooldownChips
          chosen={hold.cooldownMinutes}
          longerThan={hold.cooldownMinutes}
          onChoose={minutes => void updateCooldownDuration(minutes)}
        />
      </Box>
      <TextCard label={cooldown.heldPreviewLabel}>
        <Text noHant type="body" lines={HOLD_PREVIEW_LINES}>
          {hold.text}
        </Text>
      </TextCard>
    </HoldPage>
  )
}

function IceBox() {
  const sk = useSkin()
  const {cooldown} = useCopy()
  return (
    <InkFrame
      fill={tint(sk(colors.blue), toneOf(sk), 1.2)}
      style={{alignItems: 'center', marginBottom: 20, padding: '20px 18px 16px'}}
    >
      <FitText type="cardTitle" minScale={0.75} style={{textAlign: 'center'}}>
        {cooldown.coolTitle}
      </FitText>
      <Text type="small" color="mutedOnColor" tail={3} style={{marginTop: 4, textAlign: 'center'}}>
        {cooldown.coolText}
      </Text>
      <Countdown />
    </InkFrame>
  )
}

const Countdown = () => (
  <Text
    role="timer"
    color="ink"
    style={{fontSize: 56, lineHeight: 64, fontWeight: 800, fontVariantNumeric: 'tabular-nums'}}
  >
    {formatCountdown(useRoot(getHoldRemainingMs))}
  </Text>
)
