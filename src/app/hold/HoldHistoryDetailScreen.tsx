import type {ReactNode} from 'react'
import {formatActivityNames} from '../../calendar/activityTitles.ts'
import {getDayHeat} from '../../calendar/dayStamps.ts'
import {useCopy, useLang} from '../../copy/useCopy.ts'
import {Box} from '../../platform/views.tsx'
import {askBeforeDeletingHold, closeHoldDetail} from '../../root/holdHistory.ts'
import {useRoot} from '../../root/state.ts'
import {formatDateTime} from '../../services/dates.ts'
import {formatScorePair} from '../../services/formatScorePair.ts'
import type {MessageHoldHistoryRecord} from '../../store/messageHoldHistory.ts'
import {Text} from '../../text/Text.tsx'
import {toneOf, useSkin} from '../../theme/skin.ts'
import {inkWash} from '../../ui/styles.ts'
import {TextButton} from '../../ui/TextButton.tsx'
import {HoldError, HoldPage} from './HoldPage.tsx'
import {CopyButton, TossButton} from './TextActions.tsx'
import {CardLabel, TextCard, Written} from './TextCard.tsx'

type RecordProps = {record: MessageHoldHistoryRecord}

/** One text as it was written, and what became of it. */
export function HoldHistoryDetailScreen() {
  const record = useRoot(state => state.selectedHoldHistory)
  return record && <Detail record={record} />
}

function Detail({record}: RecordProps) {
  const {history, cooldown} = useCopy()
  const isNote = record.kind === 'note'
  const text = record.editedDraft ?? record.originalDraft
  return (
    <HoldPage
      kicker={isNote ? history.detailTitleNote : history.detailTitleHold}
      title={isNote ? history.detailSubNote : history.detailSubHold}
      onClose={closeHoldDetail}
      footer={
        <>
          <HoldError />
          <CopyButton primary text={text} done={cooldown.copyDonePaste} />
          <TossButton text={text} />
          <TextButton label={history.deleteThis} onPress={askBeforeDeletingHold} />
        </>
      }
    >
      <TextCard label={`${history.timeLabel} · ${formatDateTime(record.savedAt)}`}>
        <CardLabel>{isNote ? history.originalNote : history.originalHold}</CardLabel>
        <Written>{record.originalDraft}</Written>
        {record.editedDraft !== undefined && (
          <>
            <CardLabel>{history.editedLabel}</CardLabel>
            <Written>{record.editedDraft}</Written>
          </>
        )}
      </TextCard>
      <Facts record={record} />
      <Outcome record={record} length={text.length} />
    </HoldPage>
  )
}

/** How heated the text is, how angry its writer was, and how long it cooled. */
function Facts({record}: RecordProps) {
  const copy = useCopy()
  const {history, calendar} = copy
  const {initialAngerScore, finalAngerScore, cooldownMinutes} = record
  const heat = Math.max(1, getDayHeat({rescues: [], vents: [], notes: [record]}))
  const hasScore = initialAngerScore !== undefined || finalAngerScore !== undefined
  return (
    <Box style={{flexDirection: 'row', flexWrap: 'wrap', gap: 8, marginBottom: 16}}>
      <Fact label={history.heatLabel}>{`${'🔥'.repeat(heat)} ${calendar.heatLabels[heat]}`}</Fact>
      {hasScore && (
        <Fact label={history.angerLabel}>
          {formatScorePair(initialAngerScore, finalAngerScore, copy)}
        </Fact>
      )}
      {cooldownMinutes && (
        <Fact label={history.cooldownLabel}>{history.cooldownMinutes(cooldownMinutes)}</Fact>
      )}
    </Box>
  )
}

const Fact = ({label, children}: {label: string; children: string}) => (
  <Box
    style={{
      flexDirection: 'row',
      gap: 6,
      padding: '7px 13px',
      borderRadius: 17,
      backgroundColor: inkWash(toneOf(useSkin()), 0.07),
    }}
  >
    <Text type="small" color="mutedOnColor">
      {label}
    </Text>
    <Text type="smallBold">{children}</Text>
  </Box>
)

function Outcome({record, length}: RecordProps & {length: number}) {
  const lang = useLang()
  const {history} = useCopy()
  const {kind, status, activitiesPlayedDuringCooldown} = record
  const isNote = kind === 'note'
  return (
    <Box style={{gap: 12, marginBottom: 20}}>
      {!isNote && (
        <Line label={history.playedLabel}>
          {formatActivityNames(activitiesPlayedDuringCooldown, lang)}
        </Line>
      )}
      <Line label={history.finalLabel}>
        {isNote
          ? history.finalNote(length)
          : history.finalHold(history.statusLabels[status] ?? status)}
      </Line>
    </Box>
  )
}

const Line = ({label, children}: {label: string; children: ReactNode}) => (
  <Box>
    <CardLabel>{label}</CardLabel>
    <Text type="chip" weight={500}>
      {children}
    </Text>
  </Box>
)
