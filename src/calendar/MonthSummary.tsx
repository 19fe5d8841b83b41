import {useCopy, useLang} from '../copy/useCopy.ts'
import {Box} from '../platform/views.tsx'
import {getThisMonth} from '../root/calendar.ts'
import {useRoot} from '../root/state.ts'
import {useSkin} from '../theme/skin.ts'
import {colors} from '../theme/theme.ts'
import {Facts} from './Facts.tsx'
import {yearAndMonth} from './monthDigest.ts'
import {getSunnyCopy, type Segment} from './sunnyCopy.ts'
import type {CalendarMonth} from './useCalendarMonth.ts'

/** The first line of the summary, with its counts in red. */
function Headline({segments}: {segments: readonly Segment[]}) {
  const color = useSkin()(colors.red)
  return <Facts of={segments} type="label" count={{fontSize: 22, fontWeight: 800, color}} />
}

const SummaryLine = ({children}: {children: string}) => (
  <Facts of={[children]} type="small" color="mutedOnColor" />
)

export function Summary({month: {digest, cells}}: {month: CalendarMonth}) {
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
export function PartnerSummary({month: {digest, cells}}: {month: CalendarMonth}) {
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
