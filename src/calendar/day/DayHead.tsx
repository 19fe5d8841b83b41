/*
 * Writes the text beside the portrait: the date, one line about the day and, if they apply, the
 * hint to poke the sun or the button that marks today as sunny. `DayHead` measures its own width
 * and gives it to `useDutyLine`, which chooses the line and where it may break.
 */
import {useState} from 'react'
import {forLang} from '../../copy/language.ts'
import {useCopy, useLang} from '../../copy/useCopy.ts'
import {Box} from '../../platform/views.tsx'
import {markSunnyToday} from '../../root/calendar.ts'
import {isBoyMode} from '../../root/derived.ts'
import {useRoot} from '../../root/state.ts'
import {estimateLines} from '../../text/fit.ts'
import {keepTail, keepWords} from '../../text/glue.ts'
import {keepJaPhrases} from '../../text/jaPhrases.ts'
import {Text} from '../../text/Text.tsx'
import {useSkin} from '../../theme/skin.ts'
import {colors, typeRamp} from '../../theme/theme.ts'
import {Chip} from '../../ui/Chip.tsx'
import type {DayStamp} from '../dayStamps.ts'
import {getSunnyCopy} from '../sunnyCopy.ts'

type DayHeadProps = {stamp: DayStamp; asks: boolean; rows: number; isToday: boolean}

export function DayHead({stamp, asks, rows, isToday}: DayHeadProps) {
  const {calendar} = useCopy()
  const sunnyCopy = getSunnyCopy(useLang(), useRoot(isBoyMode))
  const poked = useRoot(state => state.sunnyPoke)
  const date = useRoot(state => state.selectedCalendarDate)
  // Stays 0 until the first layout is reported, so the line is worked out once without a real
  // width and again when it is known.
  const [width, setWidth] = useState(0)
  // '2024-03-05' becomes 2024, 3 and 5. The defaults stand in only for parts that are absent.
  const [year = 0, month = 1, day = 1] = date.split('-').map(Number)
  // Built from numbers, as `new Date` reads a plain date string as UTC, which would give the day
  // before in time zones west of it. Months count from 0 here.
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

/**
 * The first case that applies wins: the question, the officer on duty, the sunny day, the empty
 * partner day, the number of rounds, the empty day. So an officer hides the sunny line even if the
 * day is sunny as well.
 */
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
    // If the line is too wide, the copy is asked for its version with line breaks, and each part
    // is glued separately so that none ends in a stray scrap.
    if (fits(line)) return line
    return calendar
      .dutyLine(name, saying, true)
      .split('\n')
      .map(part => keepTail(part, 2))
      .join('\n')
  }
  if (stamp.sunny) {
    const line = sunnyCopy.after(isToday)
    // Breaks at the first dot between the two halves. A line without one stays as it is.
    return fits(line) ? line : line.replace(' · ', '\n')
  }
  if (boyMode) return keepTail(PARTNER_EMPTY)
  // Reached when there are rounds but nobody was on duty.
  if (rows) return calendar.rescueCount(rows)
  return lang === 'ja'
    ? keepJaPhrases(calendar.dayEmpty, Math.floor(width / typeRamp.dutyLine.fontSize))
    : keepTail(calendar.dayEmpty)
}
