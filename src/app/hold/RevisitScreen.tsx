import {useCopy} from '../../copy/useCopy.ts'
import {editHeldDraft} from '../../root/composer.ts'
import {discardHeldDraft, returnHeldDraft} from '../../root/hold.ts'
import {useRoot} from '../../root/state.ts'
import {InkPrimaryButton} from '../../ui/InkPrimaryButton.tsx'
import {SecondaryButton} from '../../ui/SecondaryButton.tsx'
import {TextButton} from '../../ui/TextButton.tsx'
import {HoldError, HoldPage} from './HoldPage.tsx'
import {TextCard, Written} from './TextCard.tsx'

/** The text has thawed. Does its writer still want to send it? */
export function RevisitScreen() {
  const {cooldown} = useCopy()
  const hold = useRoot(state => state.messageHold)
  if (!hold) return null
  return (
    <HoldPage
      kicker={cooldown.doneKicker}
      title={cooldown.doneTitle}
      footer={
        <>
          <HoldError />
          <InkPrimaryButton
            buttonBelow
            label={cooldown.stillSend}
            onPress={() => void returnHeldDraft()}
          />
          <SecondaryButton label={cooldown.edit} onPress={editHeldDraft} />
          <TextButton label={cooldown.forgetIt} onPress={discardHeldDraft} />
        </>
      }
    >
      <TextCard label={cooldown.originalLabel}>
        <Written>{hold.text}</Written>
      </TextCard>
    </HoldPage>
  )
}
