import {useCopy} from '../../copy/useCopy.ts'
import {editHeldDraft} from '../../root/composer.ts'
import {discardHeldDraft} from '../../root/hold.ts'
import {useRoot} from '../../root/state.ts'
import {Text} from '../../text/Text.tsx'
import {SecondaryButton} from '../../ui/SecondaryButton.tsx'
import {PRIMARY_OVERHANG} from '../../ui/styles.ts'
import {TextButton} from '../../ui/TextButton.tsx'
import {HoldError, HoldPage} from './HoldPage.tsx'
import {CopyButton} from './TextActions.tsx'
import {TextCard, Written} from './TextCard.tsx'

/** Lets the writer copy the text, to send it somewhere else. The app never sends it. */
export function ReturnScreen() {
  const {cooldown} = useCopy()
  const hold = useRoot(state => state.messageHold)
  if (!hold) return null
  return (
    <HoldPage
      kicker={cooldown.returnKicker}
      title={cooldown.returnTitle}
      footer={
        <>
          <HoldError />
          <CopyButton primary text={hold.text} done={cooldown.copyDonePaste} />
          <SecondaryButton
            label={cooldown.edit}
            onPress={editHeldDraft}
            style={{marginTop: PRIMARY_OVERHANG}}
          />
          <TextButton label={cooldown.forgetIt} onPress={discardHeldDraft} />
        </>
      }
    >
      <Text type="small" color="muted" style={{marginBottom: 14}}>
        {cooldown.returnNote}
      </Text>
      <TextCard>
        <Written>{hold.text}</Written>
      </TextCard>
    </HoldPage>
  )
}
