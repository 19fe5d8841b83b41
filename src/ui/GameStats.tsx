import {createContext, useContext} from 'react'
import {Box, type Style} from '../platform/views.tsx'
import {Text, useHantText} from '../text/Text.tsx'
import {PlainButton} from './PlainButton.tsx'
import {type Skin, toneOf} from './skin.ts'
import {softShadow} from './styles.ts'
import {colors} from './theme.ts'

/** With a value it counts something; without one it is a note. Labels differ within a row. */
export type GameStat = {label: string; value?: string | number; hot?: boolean}

type StatsAction = {label: string; onPress: () => void}

/** True round a row that stands in the page header. */
export const StatsInHeader = createContext(false)

const LABEL = {fontSize: 13, lineHeight: 18, fontWeight: 500}

type GameStatsProps = {sk: Skin; stats: readonly GameStat[]; action?: StatsAction}

/** What a mini-game counts, and at most one thing to do, such as to skip. */
export function GameStats({sk, stats, action}: GameStatsProps) {
  const inHeader = useContext(StatsInHeader)
  const pill: Style = {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 8,
    height: 38,
    paddingInline: 13,
    borderRadius: 14,
    backgroundColor: sk(colors.white),
    ...softShadow(toneOf(sk), 0.6),
  }
  const [first, ...others] = stats.map(stat => (
    <Stat key={stat.label} {...stat} sk={sk} pill={pill} />
  ))
  return (
    <Box
      style={{
        flexDirection: 'row',
        justifyContent: 'space-between',
        gap: 8,
        ...(inHeader ? {marginInline: 8} : {marginBottom: 12}),
      }}
    >
      {first}
      {action && <Action {...action} sk={sk} pill={pill} />}
      {others}
    </Box>
  )
}

type Look = {sk: Skin; pill: Style}

function Stat({label, value, hot, sk, pill}: GameStat & Look) {
  const muted = {...LABEL, color: sk(colors.muted)}
  if (value === undefined)
    return (
      <Text lines={1} style={{...muted, flexShrink: 1, alignSelf: 'center', marginLeft: 12}}>
        {label}
      </Text>
    )
  return (
    <Box style={pill}>
      <Text style={muted}>{label}</Text>
      <Text
        style={{
          fontSize: 20,
          lineHeight: 24,
          fontWeight: 700,
          fontVariantNumeric: 'tabular-nums',
          color: sk(hot ? colors.red : colors.ink),
        }}
      >
        {value}
      </Text>
    </Box>
  )
}

function Action({label, onPress, sk, pill}: StatsAction & Look) {
  const ink = sk(colors.ink)
  return (
    <PlainButton style={pill} reach={6} label={useHantText()(label)} onPress={onPress}>
      <Text lines={1} style={{...LABEL, fontWeight: 700, color: ink}}>
        {label}
      </Text>
      <svg width={14} height={10} style={{marginLeft: -2}} aria-hidden>
        <path d="M0 0 7 5 0 10zM7 0l7 5-7 5z" fill={ink} />
      </svg>
    </PlainButton>
  )
}
