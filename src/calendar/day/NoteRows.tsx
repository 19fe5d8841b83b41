/*
 * Lists the notes of the day, each quoted in at most two lines, and opens the details on a press.
 * The edited draft is quoted if there is one, even an empty one, as `??` falls back to the
 * original only for null or undefined.
 */
import {useCopy} from '../../copy/useCopy.ts'
import {openHoldDetail} from '../../root/holdHistory.ts'
import {useRoot} from '../../root/state.ts'
import type {MessageHoldHistoryRecord} from '../../store/messageHoldHistory.ts'
import {Text} from '../../text/Text.tsx'
import {RecordGroup} from './RecordGroup.tsx'
import {RecordRow} from './RecordRow.tsx'

export function NoteRows({notes}: {notes: MessageHoldHistoryRecord[]}) {
  const {calendar, history} = useCopy()
  const boxOn = useRoot(state => state.cooldownEnabled)
  // Leaves out the title too, so an empty group takes no space.
  if (!notes.length) return null
  return (
    <RecordGroup title={calendar.noteCount(notes.length, boxOn)}>
      {notes.map(note => (
        <RecordRow
          key={note.id}
          opens
          time={note.savedAt}
          onPress={() => openHoldDetail(note, 'calendar')}
        >
          <Text noHant lines={2} type="small" style={{flex: 1}}>
            {history.quote(note.editedDraft ?? note.originalDraft)}
          </Text>
        </RecordRow>
      ))}
    </RecordGroup>
  )
}
