import {createContext, useContext} from 'react'
import {Box, type Style} from '../platform/views.tsx'
import {textWidth} from '../text/fit.ts'
import {SpokenSpace, Text} from '../text/Text.tsx'
import {type Skin, SkinProvider, toneOf, useSkin} from '../theme/skin.ts'
import {colors, typeRamp} from '../theme/theme.ts'
import {PlainButton} from './PlainButton.tsx'
import {softShadow} from './styles.ts'
import {usePageRoom} from './usePageRoom.ts'

/** With a value it is a counter; without one, a note. Labels must differ within a row. */
export type GameStat = {label: string; value?: string | number; hot?: boolean}

type StatsAction = {label: string; onPress: () => void}

/** True around a row that is in the page header. */
export const StatsInHeader = createContext(false)

type GameStatsProps = {sk?: Skin; stats: readonly GameStat[]; action?: StatsAction}

/** The counters of a mini-game, and at most one button, such as "Skip". */
export function GameStats({sk, stats, action}: GameStatsProps) {
  const inHeader = useContext(StatsInHeader)
  const room = usePageRoom()
  const fit = action && !inHeader ? fitRow(room, stats, action) : LOOSE
  const [first, ...others] = stats.map(stat => <Stat key={stat.label} {...stat} fit={fit} />)
  return (
    <SkinProvider value={useSkin(sk)}>
      <Box
        style={{
          flexDirection: 'row',
          justifyContent: 'space-between',
          gap: fit.gap,
          ...(inHeader ? {marginInline: 8} : {marginBottom: 12}),
        }}
      >
        {first}
        {action && <Action {...action} fit={fit} />}
        {others}
      </Box>
    </SkinProvider>
  )
}

type Fit = {gap: number; padding: number; scale: number}

const LOOSE: Fit = {gap: 8, padding: 13, scale: 1}
const TIGHT: Fit = {gap: 5, padding: 9, scale: 1}
const ARROWS = 12

/**
 * Three pills are a lot for a narrow phone: they move closer together, and their texts shrink if they must. A note gets
 * the width that is left.
 */
function fitRow(room: number, all: readonly GameStat[], action: StatsAction): Fit {
  const stats = all.filter(({value}) => value !== undefined)
  const {rowSub, gameCount} = typeRamp
  const labels = [...stats, action].map(({label}) => textWidth(label, rowSub.fontSize, 700))
  // As wide as a count may get, or the row would shrink as the count grows.
  const counts = stats.map(({value}) =>
    textWidth(String(value).padStart(3, '0'), gameCount.fontSize, 700),
  )
  const letters = [...labels, ...counts].reduce((sum, width) => sum + width, 0)
  const rest = ({gap, padding}: Fit) =>
    labels.length * (2 * padding + gap) + stats.length * gap + ARROWS
  if (letters + rest(LOOSE) <= room) return LOOSE
  return {...TIGHT, scale: Math.min(1, (room - rest(TIGHT)) / letters)}
}

const usePill = ({gap, padding}: Fit): Style => {
  const sk = useSkin()
  return {
    flexDirection: 'row',
    alignItems: 'center',
    gap,
    height: 38,
    paddingInline: padding,
    borderRadius: 14,
    backgroundColor: sk(colors.white),
    ...softShadow(toneOf(sk), 0.6),
  }
}

const scaled = (type: 'rowSub' | 'gameCount', {scale}: Fit) => ({
  fontSize: scale * typeRamp[type].fontSize,
})

function Stat({label, value, hot, fit}: GameStat & {fit: Fit}) {
  const pill = usePill(fit)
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
      <Text role="none" lines={1} type="rowSub" color="muted" style={scaled('rowSub', fit)}>
        {label}
      </Text>
      <SpokenSpace />
      <Text
        role="none"
        type="gameCount"
        color={hot ? 'red' : 'ink'}
        style={{...scaled('gameCount', fit), fontVariantNumeric: 'tabular-nums'}}
      >
        {value}
      </Text>
    </Box>
  )
}

const Action = ({label, onPress, fit}: StatsAction & {fit: Fit}) => (
  <PlainButton style={usePill(fit)} reach={6} accessibilityLabel={label} onPress={onPress}>
    <Text lines={1} type="rowSub" weight={700} style={scaled('rowSub', fit)}>
      {label}
    </Text>
    <svg width={14} height={10} style={{marginLeft: -2}} aria-hidden>
      <path d="M0 0 7 5 0 10zM7 0l7 5-7 5z" fill={useSkin()(colors.ink)} />
    </svg>
  </PlainButton>
)
