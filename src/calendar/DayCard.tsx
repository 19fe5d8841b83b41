import {type ReactNode, useMemo, useState} from 'react'
import {forLang} from '../copy/language.ts'
import {getReceiptCopy, receiptLabels} from '../copy/receiptCopy.ts'
import {useCopy, useLang} from '../copy/useCopy.ts'
import {Box} from '../platform/views.tsx'
import {getToday, isEvening, markSunnyToday, pokeSun} from '../root/calendar.ts'
import {isBoyMode} from '../root/derived.ts'
import {openHoldDetail} from '../root/holdHistory.ts'
import {openReceipt} from '../root/receipts.ts'
import {useRoot} from '../root/state.ts'
import {formatClock} from '../services/dates.ts'
import type {MessageHoldHistoryRecord} from '../store/messageHoldHistory.ts'
import type {RageReceipt, ReceiptRound} from '../store/rageReceipts.ts'
import {rescueDrop} from '../store/rescueSessions.ts'
import type {VentSession} from '../store/ventSessions.ts'
import {estimateLines} from '../text/fit.ts'
import {keepTail, keepWords} from '../text/glue.ts'
import {keepJaPhrases} from '../text/jaPhrases.ts'
import {Text, useHantText} from '../text/Text.tsx'
import {toneOf, useSkin} from '../theme/skin.ts'
import {colors, type ThemeColor, typeRamp} from '../theme/theme.ts'
import {Chevron} from '../ui/Chevron.tsx'
import {Chip} from '../ui/Chip.tsx'
import {Nap} from '../ui/Nap.tsx'
import {PlainButton} from '../ui/PlainButton.tsx'
import {inkWash, softCard} from '../ui/styles.ts'
import {getActivityTitle} from './activityTitles.ts'
import {CornerWash} from './CornerWash.tsx'
import {DutyPortrait} from './DutyPortrait.tsx'
import {type DayStamp, getDayStamp, ofMode} from './dayStamps.ts'
import {keepFacts} from './keepFacts.ts'
import {recordsOn} from './monthDigest.ts'
import {getSunnyCopy} from './sunnyCopy.ts'
import {SunPortrait} from './suns.tsx'
import type {CalendarMonth} from './useCalendarMonth.ts'

/** A round, or a receipt whose round is gone. */
type RoundRow = ReceiptRound & {id: string}

/** What there is of the picked day, the newest first. */
function useDay({digest, sunnyDays, receiptIds, looseReceipts}: CalendarMonth) {
  const boyMode = useRoot(isBoyMode)
  const key = useRoot(state => state.selectedCalendarDate)
  return useMemo(() => {
    const records = ofMode(recordsOn(digest, key), boyMode)
    const loose = boyMode ? [] : (looseReceipts.get(key) ?? [])
    const newestFirst = <T,>(items: readonly T[], timeOf: (item: T) => string) =>
      [...items].sort((a, b) => Number(timeOf(a) < timeOf(b)) - Number(timeOf(a) > timeOf(b)))
    const rows: RoundRow[] = [...records.rescues, ...loose.map(({id, round}) => ({...round, id}))]
    return {
      stamp: getDayStamp(records, boyMode, sunnyDays.has(key), receiptIds),
      rows: newestFirst(rows, ({completedAt}) => completedAt),
      vents: newestFirst(records.vents, ({completedAt}) => completedAt),
      notes: newestFirst(records.notes, ({savedAt}) => savedAt),
      hasLoose: loose.length > 0,
    }
  }, [digest, sunnyDays, receiptIds, looseReceipts, boyMode, key])
}

export function DayCard({month, ref}: {month: CalendarMonth; ref: React.Ref<HTMLDivElement>}) {
  const boyMode = useRoot(isBoyMode)
  const {stamp, rows, vents, notes, hasLoose} = useDay(month)
  const isToday = useRoot(state => state.selectedCalendarDate === getToday(state))
  const evening = useRoot(isEvening)
  const poked = useRoot(state => state.sunnyPoke)
  const asks = isToday && evening && !stamp.sunny && !stamp.upset && !hasLoose
  return (
    <Box ref={ref} style={{...softCard(useSkin(), 24), flex: 1, padding: '14px 18px 18px'}}>
      {boyMode && <CornerWash boy top={0} bottom={150} />}
      <Box style={{flexDirection: 'row', alignItems: 'center', gap: 12}}>
        <DutyPortrait boy={boyMode} officer={stamp.duty?.officer} isToday={isToday}>
          {stamp.sunny ? <Sun /> : <Nap size={boyMode ? 44 : 48} />}
        </DutyPortrait>
        <DayHead stamp={stamp} asks={asks} rows={rows.length} isToday={isToday} />
      </Box>
      {stamp.sunny && poked && <SunBubble isToday={isToday} />}
      <RoundRows rows={rows} />
      <VentRows vents={vents} />
      <NoteRows notes={notes} />
    </Box>
  )
}

function Sun() {
  const {hint} = getSunnyCopy(useLang(), useRoot(isBoyMode))
  return (
    <PlainButton label={hint} reach={10} onPress={pokeSun}>
      <SunPortrait />
    </PlainButton>
  )
}

function bringIntoView(bubble: HTMLElement | null) {
  bubble?.scrollIntoView({block: 'nearest', behavior: 'smooth'})
}

function SunBubble({isToday}: {isToday: boolean}) {
  const sk = useSkin()
  const {poke} = getSunnyCopy(useLang(), useRoot(isBoyMode))
  return (
    <Box
      ref={bringIntoView}
      style={{
        alignSelf: 'flex-start',
        marginTop: 10,
        // Clear of the page's faded edge.
        scrollMarginBottom: 28,
        padding: '9px 14px',
        borderRadius: 16,
        backgroundColor: sk(colors.yellow),
      }}
    >
      <Box
        style={{
          position: 'absolute',
          left: 44,
          top: -6,
          width: 14,
          height: 14,
          borderRadius: 3,
          backgroundColor: sk(colors.yellow),
          transform: 'rotate(45deg)',
        }}
      />
      <Text type="smallBold">{poke(isToday)}</Text>
    </Box>
  )
}

type DayHeadProps = {stamp: DayStamp; asks: boolean; rows: number; isToday: boolean}

function DayHead({stamp, asks, rows, isToday}: DayHeadProps) {
  const {calendar} = useCopy()
  const sunnyCopy = getSunnyCopy(useLang(), useRoot(isBoyMode))
  const poked = useRoot(state => state.sunnyPoke)
  const date = useRoot(state => state.selectedCalendarDate)
  const [width, setWidth] = useState(0)
  const [year = 0, month = 1, day = 1] = date.split('-').map(Number)
  const weekday = new Date(year, month - 1, day).getDay()
  const line = useDutyLine({stamp, asks, rows, isToday, width})
  return (
    <Box style={{flex: 1, alignItems: 'flex-start'}} onLayout={layout => setWidth(layout.width)}>
      <Text type="smallBold" color="muted">
        {calendar.dayTitle(month, day, weekday)}
      </Text>
      <Text type="dutyLine" tail={0}>
        {line}
      </Text>
      {stamp.sunny && !poked && (
        <Text type="tiny" color="muted" style={{marginTop: 4}}>
          {sunnyCopy.hint}
        </Text>
      )}
      {asks && <SunnyButton label={sunnyCopy.button} />}
    </Box>
  )
}

const SunnyButton = ({label}: {label: string}) => (
  <Chip
    onCard
    height={38}
    reach={5}
    onPress={markSunnyToday}
    style={{marginTop: 8, paddingInline: 16, backgroundColor: useSkin()(colors.yellow)}}
  >
    {label}
  </Chip>
)

/** Partner mode speaks Chinese only. */
const PARTNER_EMPTY = keepWords('这天没有记录。有需要时再来记就好。', ['再来记'])

function useDutyLine({stamp, asks, rows, isToday, width}: DayHeadProps & {width: number}) {
  const lang = useLang()
  const {calendar} = useCopy()
  const boyMode = useRoot(isBoyMode)
  const sunnyCopy = getSunnyCopy(lang, boyMode)
  const fits = (line: string) => estimateLines(line, typeRamp.dutyLine.fontSize, width) <= 1
  if (asks) return keepTail(sunnyCopy.ask)
  if (stamp.duty) {
    const {officer, status} = stamp.duty
    const name = forLang(officer.name, lang)
    const saying = calendar.dutyStatus[status](isToday)
    const line = calendar.dutyLine(name, saying)
    if (fits(line)) return line
    return calendar
      .dutyLine(name, saying, true)
      .split('\n')
      .map(part => keepTail(part, 2))
      .join('\n')
  }
  if (stamp.sunny) {
    const line = sunnyCopy.after(isToday)
    return fits(line) ? line : line.replace(' · ', '\n')
  }
  if (boyMode) return keepTail(PARTNER_EMPTY)
  if (rows) return calendar.rescueCount(rows)
  return lang === 'ja'
    ? keepJaPhrases(calendar.dayEmpty, Math.floor(width / typeRamp.dutyLine.fontSize))
    : keepTail(calendar.dayEmpty)
}

// The day's records

/** A short bar and a title above rows of one kind. */
function Group({title, children}: {title: string; children: ReactNode}) {
  const sk = useSkin()
  return (
    <Box style={{marginTop: 16}}>
      <Box style={{flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 6}}>
        <Box style={{width: 4, height: 14, borderRadius: 2, backgroundColor: sk(colors.red)}} />
        <Text type="smallBold">{title}</Text>
      </Box>
      {children}
    </Box>
  )
}

type RowProps = {
  time: string
  onPress?: () => void
  /** It leads to a page of its own. */
  opens?: boolean
  children: ReactNode
}

function Row({time, onPress, opens, children}: RowProps) {
  const tone = toneOf(useSkin())
  const style = {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 44,
    paddingBlock: 8,
    borderTop: `1px solid ${inkWash(tone, 0.07)}`,
  } as const
  const content = (
    <>
      <Box style={{flex: 1, flexDirection: 'row', alignItems: 'baseline', gap: 12}}>
        <Text type="small" color="muted" style={{fontVariantNumeric: 'tabular-nums'}}>
          {formatClock(time)}
        </Text>
        {children}
      </Box>
      {opens && <Chevron />}
    </>
  )
  if (!onPress) return <Box style={style}>{content}</Box>
  return (
    <PlainButton style={style} onPress={onPress}>
      {content}
    </PlainButton>
  )
}

function RoundRows({rows}: {rows: RoundRow[]}) {
  const {calendar} = useCopy()
  const receipts = useRoot(state => state.rageReceipts)
  if (!rows.length) return null
  return (
    <Group title={calendar.rescueCount(rows.length)}>
      {rows.map(row => {
        const receipt = receipts.find(({id}) => id === row.id)
        return (
          <Row
            key={row.id}
            time={row.completedAt}
            onPress={receipt && (() => openReceipt(receipt))}
          >
            <Box style={{flex: 1}}>
              <Box style={{flexDirection: 'row', alignItems: 'center', gap: 10}}>
                <Round row={row} />
              </Box>
              {receipt && <Receipt receipt={receipt} />}
            </Box>
          </Row>
        )
      })}
    </Group>
  )
}

function Titles({ids, color}: {ids: readonly string[]; color?: ThemeColor}) {
  const lang = useLang()
  const titles = ids.map(id => getActivityTitle(id, lang)).join(' / ')
  return (
    <Text type="small" color={color} tail={0} style={{flex: 1}}>
      {keepFacts(titles, '/')}
    </Text>
  )
}

function Round({row}: {row: RoundRow}) {
  const {calendar} = useCopy()
  const drop = rescueDrop(row)
  if (drop === undefined)
    return (
      <>
        <Titles ids={row.activitiesPlayed} />
        <Status>{calendar.sessionDone}</Status>
      </>
    )
  return (
    <>
      <Box style={{flex: 1}}>
        <Text type="smallCount">{`${row.initialAngerScore} → ${row.finalAngerScore}`}</Text>
        {row.activitiesPlayed.length > 0 && <Titles ids={row.activitiesPlayed} color="muted" />}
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

function DropPill({drop}: {drop: number}) {
  const {markRescued} = useCopy().calendar
  return (
    <Text
      type="buttonSmall"
      label={useHantText()(markRescued(drop))}
      style={{
        padding: '4px 11px',
        borderRadius: 13,
        color: '#1F6B33',
        backgroundColor: '#CFEFD3',
      }}
    >
      −{drop}
    </Text>
  )
}

/** Why the round happened. */
function Receipt({receipt: {reasons, note}}: {receipt: RageReceipt}) {
  const lang = useLang()
  const {reasonSeparator, noteLine} = getReceiptCopy(lang)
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

function VentRows({vents}: {vents: VentSession[]}) {
  if (!vents.length) return null
  return (
    <Group title={`冷静记录 ${vents.length} 次`}>
      {vents.map(({id, completedAt, activitiesPlayed}) => (
        <Row key={id} time={completedAt}>
          <Titles ids={activitiesPlayed} />
        </Row>
      ))}
    </Group>
  )
}

function NoteRows({notes}: {notes: MessageHoldHistoryRecord[]}) {
  const {calendar, history} = useCopy()
  const boxOn = useRoot(state => state.cooldownEnabled)
  if (!notes.length) return null
  return (
    <Group title={calendar.noteCount(notes.length, boxOn)}>
      {notes.map(note => (
        <Row
          key={note.id}
          opens
          time={note.savedAt}
          onPress={() => openHoldDetail(note, 'calendar')}
        >
          <Text noHant lines={2} type="small" style={{flex: 1}}>
            {history.quote(note.editedDraft ?? note.originalDraft)}
          </Text>
        </Row>
      ))}
    </Group>
  )
}
