/*
 * Shows the picked day: portrait and headline at the top, then the rows of rounds, vents and
 * notes. `useDay` gathers the records, and the card combines their stamp with the date, the
 * evening and `sunnyPoke` from the root. That flag is shared with `DayHead`: once it is set, the
 * hint there goes away and `SunBubble` appears here.
 */
import {useLang} from '../../copy/useCopy.ts'
import {Box} from '../../platform/views.tsx'
import {getToday, isEvening, pokeSun} from '../../root/calendar.ts'
import {isBoyMode} from '../../root/derived.ts'
import {useRoot} from '../../root/state.ts'
import {useSkin} from '../../theme/skin.ts'
import {Nap} from '../../ui/Nap.tsx'
import {PlainButton} from '../../ui/PlainButton.tsx'
import {softCard} from '../../ui/styles.ts'
import {CornerWash} from '../CornerWash.tsx'
import {getSunnyCopy} from '../sunnyCopy.ts'
import {SunPortrait} from '../suns.tsx'
import type {CalendarMonth} from '../useCalendarMonth.ts'
import {DayHead} from './DayHead.tsx'
import {DutyPortrait} from './DutyPortrait.tsx'
import {NoteRows} from './NoteRows.tsx'
import {RoundRows} from './RoundRows.tsx'
import {SunBubble} from './SunBubble.tsx'
import {useDay} from './useDay.ts'
import {VentRows} from './VentRows.tsx'

export function DayCard({month, ref}: {month: CalendarMonth; ref: React.Ref<HTMLDivElement>}) {
  const boyMode = useRoot(isBoyMode)
  const {stamp, rows, vents, notes, hasLoose} = useDay(month)
  // Compared inside the selector, so the card depends on the yes or no and not on the date itself.
  const isToday = useRoot(state => state.selectedCalendarDate === getToday(state))
  const evening = useRoot(isEvening)
  const poked = useRoot(state => state.sunnyPoke)
  // Asks about a sunny day only on the evening of today, and only if nothing speaks against it:
  // not yet sunny, not upset and no loose receipts.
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

/**
 * The portrait as a button. It has no text of its own, so the hint serves as its label.
 */
function Sun() {
  const {hint} = getSunnyCopy(useLang(), useRoot(isBoyMode))
  return (
    <PlainButton accessibilityLabel={hint} reach={10} onPress={pokeSun}>
      <SunPortrait />
    </PlainButton>
  )
}
