import {useLayoutEffect} from 'react'
import {useCopy} from '../copy/useCopy.ts'
import {Box} from '../platform/views.tsx'
import {getToday, stillStamps} from '../root/calendar.ts'
import {isBoyMode, isLogUnread} from '../root/derived.ts'
import {useRoot} from '../root/state.ts'
import {toneOf, useSkin} from '../theme/skin.ts'
import {colors} from '../theme/theme.ts'
import {InkLayers} from '../ui/InkLayers.tsx'
import {CornerWash} from './CornerWash.tsx'
import {MonthEntries} from './MonthEntries.tsx'
import {MonthHead} from './MonthHead.tsx'
import {PartnerSummary, Summary} from './MonthSummary.tsx'
import {StampGrid} from './StampGrid.tsx'
import {TrailGrid} from './TrailGrid.tsx'
import type {CalendarMonth} from './useCalendarMonth.ts'

/** Space between the grid and the sides of the card, in px. */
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
        <MonthEntries />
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
