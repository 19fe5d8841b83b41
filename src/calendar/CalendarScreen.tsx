import {useRef} from 'react'
import {flushSync} from 'react-dom'
import {useCopy} from '../copy/useCopy.ts'
import {useWindowSize} from '../platform/screen.ts'
import {Box, Scroll} from '../platform/views.tsx'
import {pickCalendarDay} from '../root/calendar.ts'
import {getLogError, isBoyMode, isLogUnread} from '../root/derived.ts'
import {useRoot} from '../root/state.ts'
import {Text} from '../text/Text.tsx'
import {toneOf, useSkin} from '../theme/skin.ts'
import {space} from '../theme/theme.ts'
import {Edges} from '../ui/Edges.tsx'
import {CALENDAR_WASH} from '../ui/styles.ts'
import {TabHeader} from '../ui/TabHeader.tsx'
import {useTabletLandscape} from '../ui/useTabletLandscape.ts'
import {DayCard} from './day/DayCard.tsx'
import {MonthCard} from './MonthCard.tsx'
import {useCalendarMonth} from './useCalendarMonth.ts'

const CALENDAR_GUTTER = space.gutter

/** The month as a page of stamps, and the records of the picked day. */
export function CalendarScreen() {
  const {calendar} = useCopy()
  const boyMode = useRoot(isBoyMode)
  const wide = useTabletLandscape()
  const width = useCardWidth()
  const unread = useRoot(isLogUnread)
  const month = useCalendarMonth()
  const dayCard = useRef<HTMLDivElement>(null)
  const pick = (key: string) => {
    // Draws the new day at once, as its records decide how far the page can scroll.
    flushSync(() => pickCalendarDay(key))
    showDay(dayCard.current)
  }
  return (
    <>
      <Scroll inner={{gap: 14, padding: `18px ${CALENDAR_GUTTER}px 24px`}}>
        <TabHeader kicker={calendar.kicker} title={boyMode ? calendar.titleBoy : calendar.title} />
        <Box style={{gap: 18, ...(wide && {flexDirection: 'row', alignItems: 'flex-start'})}}>
          <Box>
            <MonthCard month={month} width={width} onPick={pick} />
            <StorageError />
          </Box>
          {!unread && <DayCard month={month} ref={dayCard} />}
        </Box>
      </Scroll>
      <Edges wash={CALENDAR_WASH[toneOf(useSkin())]} />
    </>
  )
}

function useCardWidth() {
  const {width, height} = useWindowSize()
  const room = width - 2 * CALENDAR_GUTTER
  return useTabletLandscape() ? Math.round(Math.min(height * 0.68, (room - 18) * 0.6)) : room
}

/** Scrolls the day's card into sight if it is further down. */
function showDay(card: HTMLElement | null) {
  const page = card?.closest('.scroll')
  if (!card || !page) return
  const below = card.getBoundingClientRect().top - page.getBoundingClientRect().top
  if (below > page.clientHeight - 24)
    page.scrollTo({top: page.scrollTop + below - 12, behavior: 'smooth'})
}

function StorageError() {
  const {errors} = useCopy()
  const error = useRoot(state => getLogError(state, errors) ?? (state.notSaved && errors.notSaved))
  return (
    error && (
      <Text role="status" type="small" color="red" style={{marginTop: 10}}>
        {error}
      </Text>
    )
  )
}
