import {useLayoutEffect} from 'react'
import {getReceiptReportCopy} from '../copy/receiptCopy.ts'
import {useCopy, useLang} from '../copy/useCopy.ts'
import {Box, Scroll, type Style} from '../platform/views.tsx'
import {
  getEarliestMonth,
  getThisMonth,
  getToday,
  goToCurrentMonth,
  openAward,
  openReceiptReport,
  stepViewMonth,
  stillStamps,
} from '../root/calendar.ts'
import {isBoyMode, isLogUnread} from '../root/derived.ts'
import {useRoot} from '../root/state.ts'
import {FitText} from '../text/FitText.tsx'
import {SpokenSpace, Text} from '../text/Text.tsx'
import {toneOf, useSkin} from '../theme/skin.ts'
import {colors} from '../theme/theme.ts'
import {Chip} from '../ui/Chip.tsx'
import {InkLayers} from '../ui/InkLayers.tsx'
import {PlainButton} from '../ui/PlainButton.tsx'
import {CENTRED, disc, inkWash} from '../ui/styles.ts'
import {CornerWash} from './CornerWash.tsx'
import {Facts} from './Facts.tsx'
import {yearAndMonth} from './monthDigest.ts'
import {useReceiptReport} from './receipts/useReceiptReport.ts'
import {StampGrid} from './StampGrid.tsx'
import {getSunnyCopy, type Segment} from './sunnyCopy.ts'
import {TrailGrid} from './TrailGrid.tsx'
import {type CalendarMonth, useAwardEntry} from './useCalendarMonth.ts'

/** What the card takes from its width on both sides of the grid. */
const GRID_INSET = {girl: 4, boy: 7}

type MonthCardProps = {
  month: CalendarMonth
  width: number
  onPick: (key: string) => void
}

export function MonthCard({month, width, onPick}: MonthCardProps) {
  useLayoutEffect(() => stillStamps, [])
  const sk = useSkin()
  const boyMode = useRoot(isBoyMode)
  const unread = useRoot(isLogUnread)
  const {weekdays} = useCopy().calendar
  const selected = useRoot(state => state.selectedCalendarDate)
  const today = useRoot(getToday)
  const Grid = boyMode ? TrailGrid : StampGrid
  const inset = GRID_INSET[toneOf(sk)]
  return (
    <Box style={{width, padding: `16px ${inset}px 14px`, borderRadius: 24}}>
      <InkLayers
        kind="frame"
        grain={false}
        part="fill"
        fill={boyMode ? ['#E3EDFD', '#D1DCF9'] : sk(colors.white)}
      />
      {!boyMode && <CornerWash boy={false} />}
      <Box style={{gap: 10, paddingInline: 18 - inset, marginBottom: 12}}>
        <MonthHead room={width - 36 - 10 - 96} />
        {!unread && (boyMode ? <PartnerSummary month={month} /> : <Summary month={month} />)}
        <Entries />
      </Box>
      <Grid
        cells={month.cells}
        weekdays={weekdays}
        selected={selected}
        today={today}
        onPick={onPick}
        fallbackWidth={width - 2 * inset}
      />
      <InkLayers kind="frame" grain={false} part="line" />
    </Box>
  )
}

function MonthHead({room}: {room: number}) {
  const {calendar} = useCopy()
  const [year, month] = yearAndMonth(useRoot(state => state.viewMonthKey))
  const atCurrent = useRoot(state => state.viewMonthKey >= getThisMonth(state))
  const atEarliest = useRoot(state => state.viewMonthKey <= getEarliestMonth(state))
  const {monthBigSize: size} = calendar
  return (
    <Box style={{flexDirection: 'row', alignItems: 'flex-start', gap: 10}}>
      <Box style={{flex: 1, alignItems: 'flex-start'}}>
        <Box style={{alignSelf: 'stretch', alignItems: 'flex-start'}}>
          <Text role="none" type="micro" color="mutedOnColor">
            {year}
          </Text>
          <SpokenSpace />
          <FitText
            role="none"
            minScale={0.7}
            guess={room}
            weight={800}
            color="ink"
            style={{fontSize: size, lineHeight: Math.round(size * 1.15)}}
          >
            {calendar.monthBig(month)}
          </FitText>
        </Box>
        {atEarliest && (
          <Text type="tiny" color="muted">
            {calendar.earliestHint}
          </Text>
        )}
        {!atCurrent && (
          <Chip
            onCard
            type="buttonSmall"
            height={30}
            reach={7}
            onPress={goToCurrentMonth}
            style={{marginTop: 6}}
          >
            {calendar.backToThisMonth}
          </Chip>
        )}
      </Box>
      <StepButton accessibilityLabel={calendar.prevMonth} months={-1} disabled={atEarliest} />
      <StepButton accessibilityLabel={calendar.nextMonth} months={1} disabled={atCurrent} />
    </Box>
  )
}

type StepButtonProps = {accessibilityLabel: string; months: 1 | -1; disabled: boolean}

function StepButton({accessibilityLabel, months, disabled}: StepButtonProps) {
  const sk = useSkin()
  const tone = toneOf(sk)
  const edge: Style = {borderTopWidth: 3, borderRightWidth: 3, borderTopRightRadius: 2}
  return (
    <PlainButton
      accessibilityLabel={accessibilityLabel}
      disabled={disabled}
      onPress={() => stepViewMonth(months)}
      style={{
        ...disc(44),
        ...CENTRED,
        backgroundColor: inkWash(tone, disabled ? 0.03 : 0.07),
      }}
    >
      <Box
        style={{
          ...edge,
          width: 11,
          height: 11,
          marginLeft: months > 0 ? -4 : 4,
          borderColor: disabled ? inkWash(tone, 0.2) : sk(colors.ink),
          transform: months > 0 ? 'rotate(45deg)' : 'rotate(-135deg)',
        }}
      />
    </PlainButton>
  )
}

/** With its counts in red. */
function Headline({segments}: {segments: readonly Segment[]}) {
  const color = useSkin()(colors.red)
  return <Facts of={segments} type="label" count={{fontSize: 22, fontWeight: 800, color}} />
}

const SummaryLine = ({children}: {children: string}) => (
  <Facts of={[children]} type="small" color="mutedOnColor" />
)

function Summary({month: {digest, cells}}: {month: CalendarMonth}) {
  const {calendar} = useCopy()
  const lang = useLang()
  const boxOn = useRoot(state => state.cooldownEnabled)
  const isCurrent = useRoot(state => state.viewMonthKey >= getThisMonth(state))
  const name = calendar.monthBig(yearAndMonth(digest.monthKey)[1])
  const stamps = cells.filter(cell => cell?.officer).length
  const sunny = cells.filter(cell => cell?.sunny).length
  const headline = () => {
    if (sunny) return getSunnyCopy(lang, false).headline(name, isCurrent, sunny, stamps)
    if (!stamps) return [calendar.summaryNone(calendar.monthWord(name, isCurrent), isCurrent)]
    const {before, count, after} = calendar.stampSummary(name, isCurrent, stamps)
    return [before, {n: count}, after]
  }
  return (
    <Box style={{gap: 2}}>
      <Headline segments={headline()} />
      <SummaryLine>
        {calendar.summaryLine(
          digest.landedRescues,
          digest.triedRescues,
          digest.averageReduction,
          calendar.noteCount(digest.notes.length, boxOn),
        )}
      </SummaryLine>
    </Box>
  )
}

/** Partner mode speaks Chinese only. */
function PartnerSummary({month: {digest, cells}}: {month: CalendarMonth}) {
  const {calendar} = useCopy()
  const boxOn = useRoot(state => state.cooldownEnabled)
  const isCurrent = useRoot(state => state.viewMonthKey >= getThisMonth(state))
  const month = calendar.monthWord(calendar.monthBig(yearAndMonth(digest.monthKey)[1]), isCurrent)
  const {vents, notes, topVentActivity} = digest
  const headline = () => {
    if (vents.length) return [`${month}你先冷静下来 `, {n: String(vents.length)}, ' 次']
    if (notes.length) return [`${month}你先把话写下来 `, {n: String(notes.length)}, ' 次']
    return [`${month}还没记上一次`]
  }
  const sunny = cells.filter(cell => cell?.sunny).length
  const prefix = sunny ? getSunnyCopy('zh', true).summaryPrefix(sunny) : ''
  const facts = `冷静 ${vents.length} 次 · ${calendar.noteWord(boxOn)} ${notes.length} 条`
  return (
    <Box style={{gap: 2}}>
      <Headline segments={headline()} />
      <SummaryLine>{`${prefix}${facts} · 最常用：${topVentActivity}`}</SummaryLine>
    </Box>
  )
}

/** The row may run to the card's edge. */
const ENTRY_EDGE = 12

/** To the award, and to the month's receipts: in one row, or today's stamp would lie under the tabs of a small phone. */
function Entries() {
  const lang = useLang()
  const boyMode = useRoot(isBoyMode)
  const award = useAwardEntry()
  const month = yearAndMonth(useRoot(state => state.viewMonthKey))[1]
  const receipts = useReceiptReport().count
  const hasReceipts = !boyMode && receipts > 0
  if (!award && !hasReceipts) return null
  return (
    <Scroll
      across
      style={{flex: 'none', marginInline: -ENTRY_EDGE, marginBlock: -4}}
      inner={{flexDirection: 'row', gap: 8, paddingBlock: 4, paddingInline: ENTRY_EDGE}}
    >
      {award && (
        <Entry dot={award.isNew} onPress={() => openAward(award.monthKey)}>
          {getSunnyCopy(lang, boyMode).entry(yearAndMonth(award.monthKey)[1], award.isNew)}
        </Entry>
      )}
      {hasReceipts && (
        <Entry onPress={openReceiptReport}>{getReceiptReportCopy(lang).entry(month)}</Entry>
      )}
    </Scroll>
  )
}

type EntryProps = {dot?: boolean; onPress: () => void; children: string}

function Entry({dot, onPress, children}: EntryProps) {
  const sk = useSkin()
  return (
    <PlainButton
      onPress={onPress}
      reach={4}
      style={{
        flexDirection: 'row',
        alignItems: 'center',
        gap: 6,
        height: 36,
        paddingInline: 14,
        borderRadius: 18,
        backgroundColor: toneOf(sk) === 'boy' ? '#F4F7FF' : '#FFF1C4',
      }}
    >
      <Text lines={1} type="buttonSmall">
        {children}
      </Text>
      {dot && (
        <Box style={{width: 8, height: 8, borderRadius: 4, backgroundColor: sk(colors.red)}} />
      )}
    </PlainButton>
  )
}
