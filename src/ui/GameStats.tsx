import {createContext, useContext} from 'react'
import {Box, type Style} from '../platform/views.tsx'
import {Text} from '../text/Text.tsx'
import {PlainButton} from './PlainButton.tsx'
import {type Skin, SkinProvider, toneOf, useSkin} from './skin.ts'
import {softShadow} from './styles.ts'
import {colors} from './theme.ts'

/** With a value it counts something; without one it is a note. Labels differ within a row. */
export type GameStat = {label: string; value?: string | number; hot?: boolean}

type StatsAction = {label: string; onPress: () => void}

/** True round a row that stands in the page header. */
export const StatsInHeader = createContext(false)

type GameStatsProps = {sk?: Skin; stats: readonly GameStat[]; action?: StatsAction}

/** What a mini-game counts, and at most one thing to do, such as to skip. */
export function GameStats({sk, stats, action}: GameStatsProps) {
  const inHeader = useContext(StatsInHeader)
  const [first, ...others] = stats.map(stat => <Stat key={stat.label} {...stat} />)
  return (
    <SkinProvider value={useSkin(sk)}>
      <Box
        style={{
          flexDirection: 'row',
          justifyContent: 'space-between',
          gap: 8,
          ...(inHeader ? {marginInline: 8} : {marginBottom: 12}),
        }}
      >
        {first}
        {action && <Action {...action} />}
        {others}
      </Box>
    </SkinProvider>
  )
}

const usePill = (): Style => {
  const sk = useSkin()
  return {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 38,
    paddingInline: 13,
    borderRadius: 14,
    backgroundColor: sk(colors.white),
    ...softShadow(toneOf(sk), 0.6),
  }
}

function Stat({label, value, hot}: GameStat) {
  const pill = usePill()
  if (value === undefined)
    return (
      <Text
        lines={1}
        type="rowSub"
        color="muted"
        style={{flexShrink: 1, alignSelf: 'center', marginLeft: 12}}
      >
        {label}
      </Text>
    )
  return (
    <Box style={pill}>
      <Text type="rowSub" color="muted">
        {label}
      </Text>
      <Text
        type="gameCount"
        color={hot ? 'red' : 'ink'}
        style={{fontVariantNumeric: 'tabular-nums'}}
      >
        {value}
      </Text>
    </Box>
  )
}

const Action = ({label, onPress}: StatsAction) => (
  <PlainButton style={usePill()} reach={6} label={label} onPress={onPress}>
    <Text lines={1} type="rowSub" weight={700}>
      {label}
    </Text>
    <svg width={14} height={10} style={{marginLeft: -2}} aria-hidden>
      <path d="M0 0 7 5 0 10zM7 0l7 5-7 5z" fill={useSkin()(colors.ink)} />
    </svg>
  </PlainButton>
)
