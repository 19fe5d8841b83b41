import {useCopy} from '../copy/useCopy.ts'
import {Box, type Style} from '../platform/views.tsx'
import {getEarliestMonth, getThisMonth, goToCurrentMonth, stepViewMonth} from '../root/calendar.ts'
import {useRoot} from '../root/state.ts'
import {FitText} from '../text/FitText.tsx'
import {SpokenSpace, Text} from '../text/Text.tsx'
import {useChangeSaid} from '../text/useSaid.tsx'
import {toneOf, useSkin} from '../theme/skin.ts'
import {colors} from '../theme/theme.ts'
import {Chip} from '../ui/Chip.tsx'
import {PlainButton} from '../ui/PlainButton.tsx'
import {CENTRED, disc, inkWash} from '../ui/styles.ts'
import {yearAndMonth} from './monthDigest.ts'

export function MonthHead({room}: {room: number}) {
  const {calendar} = useCopy()
  const [year, month] = yearAndMonth(useRoot(state => state.viewMonthKey))
  const atCurrent = useRoot(state => state.viewMonthKey >= getThisMonth(state))
  const atEarliest = useRoot(state => state.viewMonthKey <= getEarliestMonth(state))
  const {monthBigSize: size} = calendar
  useChangeSaid(calendar.monthLabel(year, month))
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
