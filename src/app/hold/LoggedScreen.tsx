import {useCopy} from '../../copy/useCopy.ts'
import {openCalendar} from '../../root/calendar.ts'
import {isBoyMode} from '../../root/derived.ts'
import {useRoot} from '../../root/state.ts'
import {formatDateTime} from '../../services/dates.ts'
import {Text} from '../../text/Text.tsx'
import {InkPrimaryButton} from '../../ui/InkPrimaryButton.tsx'
import {HoldPage} from './HoldPage.tsx'
import {CopyButton, TossButton} from './TextActions.tsx'
import {TextCard, Written} from './TextCard.tsx'

/** The note that was just saved. */
export function LoggedScreen() {
  const {hold} = useCopy()
  const boyMode = useRoot(isBoyMode)
  const note = useRoot(state => state.selectedHoldHistory)
  if (!note) return null
  return (
    <HoldPage
      kicker={hold.loggedKicker}
      title={hold.loggedTitle}
      footer={
        <>
          <InkPrimaryButton
            buttonBelow
            label={boyMode ? hold.loggedToCalendarBoy : hold.loggedToCalendar}
            onPress={openCalendar}
          />
          <CopyButton text={note.originalDraft} done={hold.copyDone} />
          <TossButton text={note.originalDraft} />
        </>
      }
    >
      <Text type="small" color="muted" style={{marginBottom: 14}}>
        {hold.loggedCaption(formatDateTime(note.savedAt))}
      </Text>
      <TextCard label={hold.loggedCardLabel}>
        <Written>{note.originalDraft}</Written>
      </TextCard>
    </HoldPage>
  )
}
