/*
 * Lists the rounds of the day. `RoundRows` matches each round by id with a receipt or a draft from
 * the root, which decides whether the row can be pressed and what stands below it. `Round` shows
 * the scores and the result, and `Receipt` the reasons and the note.
 */
import {getReceiptCopy, receiptLabels} from '../../copy/receiptCopy.ts'
import {useCopy, useLang} from '../../copy/useCopy.ts'
import {Box} from '../../platform/views.tsx'
import {openReceipt} from '../../root/receipts.ts'
import {useRoot} from '../../root/state.ts'
import type {RageReceipt} from '../../store/rageReceipts.ts'
import {rescueDrop} from '../../store/rescueSessions.ts'
import {Text} from '../../text/Text.tsx'
import {RELIEF} from '../../ui/styles.ts'
import {PlayedTitles} from './PlayedTitles.tsx'
import {RecordGroup} from './RecordGroup.tsx'
import {RecordRow} from './RecordRow.tsx'
import type {RoundRow} from './useDay.ts'

export function RoundRows({rows}: {rows: RoundRow[]}) {
  const {calendar} = useCopy()
  const receipts = useRoot(state => state.rageReceipts)
  const drafts = useRoot(state => state.receiptDrafts)
  const {entry} = getReceiptCopy(useLang())
  if (!rows.length) return null
  return (
    <RecordGroup title={calendar.rescueCount(rows.length)}>
      {rows.map(row => {
        // A receipt and a draft carry the id of their round, which is what links the three lists.
        const isOfRound = ({id}: RageReceipt) => id === row.id
        const receipt = receipts.find(isOfRound)
        // A finished receipt goes before a draft. With only a draft, the row opens that and shows
        // `entry` instead of reasons. With neither, this is undefined, and so is `onPress`, which
        // makes `RecordRow` a plain row.
        const toOpen = receipt ?? drafts.find(isOfRound)
        return (
          <RecordRow
            key={row.id}
            time={row.completedAt}
            onPress={toOpen && (() => openReceipt(toOpen))}
          >
            <Box style={{flex: 1}}>
              <Box style={{flexDirection: 'row', alignItems: 'center', gap: 10}}>
                <Round row={row} />
              </Box>
              {receipt && <Receipt receipt={receipt} />}
              {!receipt && toOpen && (
                <Text type="rowSub" style={{marginTop: 6}}>
                  {entry}
                </Text>
              )}
            </Box>
          </RecordRow>
        )
      })}
    </RecordGroup>
  )
}

function Round({row}: {row: RoundRow}) {
  const {calendar} = useCopy()
  const drop = rescueDrop(row)
  // Compared with undefined, as a drop of 0 is a real result that belongs to the branch below.
  // Without a drop there are no scores to show, so the activities take their place.
  if (drop === undefined)
    return (
      <>
        <PlayedTitles ids={row.activitiesPlayed} />
        <Status>{calendar.sessionDone}</Status>
      </>
    )
  // Only a drop above 0 gets the pill. If the anger stayed the same or rose, the row says so in
  // words.
  return (
    <>
      <Box style={{flex: 1}}>
        <Text type="smallCount">{`${row.initialAngerScore} → ${row.finalAngerScore}`}</Text>
        {row.activitiesPlayed.length > 0 && (
          <PlayedTitles ids={row.activitiesPlayed} color="muted" />
        )}
      </Box>
      {drop > 0 ? <DropPill drop={drop} /> : <Status>{calendar.sessionNoDrop}</Status>}
    </>
  )
}

const Status = ({children}: {children: string}) => (
  <Text type="small" color="muted">
    {children}
  </Text>
)

/**
 * The label gives screen readers a phrase in place of the bare minus sign and number.
 */
function DropPill({drop}: {drop: number}) {
  const {markRescued} = useCopy().calendar
  return (
    <Text
      type="buttonSmall"
      accessibilityLabel={markRescued(drop)}
      style={{
        padding: '4px 11px',
        borderRadius: 13,
        ...RELIEF,
      }}
    >
      −{drop}
    </Text>
  )
}

/** The reasons for the anger, from the round's receipt. */
function Receipt({receipt: {reasons, note}}: {receipt: RageReceipt}) {
  const lang = useLang()
  const {reasonSeparator, noteLine} = getReceiptCopy(lang)
  // Each label is a text of its own, so that lines wrap between reasons and not within one. The
  // separator belongs to the label before it: with three reasons, the first two end in one and the
  // third doesn't. The icon stands before the first only. Labels also serve as keys, so they must
  // differ.
  const labels = receiptLabels(reasons, lang)
  return (
    <Box style={{marginTop: 6, gap: 2}}>
      <Box style={{flexDirection: 'row', flexWrap: 'wrap'}}>
        {labels.map((label, i) => (
          <Text key={label} lines={1} type="rowSub">
            {`${i ? '' : '🧾 '}${label}${i < labels.length - 1 ? reasonSeparator : ''}`}
          </Text>
        ))}
      </Box>
      {note && (
        <Text noHant lines={2} type="rowSub" color="muted">
          {noteLine(note)}
        </Text>
      )}
    </Box>
  )
}
