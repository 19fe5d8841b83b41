import {Box, type Style} from '../../platform/views.tsx'
import {Text} from '../../text/Text.tsx'
import {toneOf, useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {inkWash} from '../../ui/styles.ts'
import {useIsSplit} from '../../ui/useIsCompact.ts'
import type {MeterCount} from './MeterCount.ts'

const METER = 44

type MeterRowProps = {
  word: string
  /** How far the player has got, from 0 to 1. Without it there is no meter. */
  part: number | undefined
  count: MeterCount
}

const ROW: Style = {
  marginTop: 10,
  marginInline: 6,
  flexDirection: 'row',
  alignItems: 'center',
  justifyContent: 'space-between',
}
/** In a split screen, where it is beside the footer. */
const COLUMN: Style = {width: '43%', paddingInline: '6px 10px', gap: 2}

/** The row under a toy without a time limit, which shows how far the player has got. */
export function MeterRow({word, part, count: [before, number, after]}: MeterRowProps) {
  const sk = useSkin()
  const bar = {height: 4, borderRadius: 2}
  return (
    <Box style={useIsSplit() ? COLUMN : ROW}>
      <Box style={{flexDirection: 'row', alignItems: 'center', gap: 8}}>
        <Text type="rowSub" weight={700} lines={1}>
          {word}
        </Text>
        {part !== undefined && (
          <Box
            style={{
              ...bar,
              width: METER,
              flexShrink: 1,
              overflow: 'hidden',
              backgroundColor: inkWash(toneOf(sk), 0.08),
            }}
          >
            <Box
              style={{
                ...bar,
                width: '100%',
                backgroundColor: sk(colors.orange),
                transformOrigin: 'left',
                transform: `scaleX(${part})`,
                transition: 'transform 200ms ease-out',
              }}
            />
          </Box>
        )}
      </Box>
      <Text type="rowSub" color="muted" lines={1}>
        {before && `${before} `}
        {number && (
          <>
            <Text within weight={700} style={{fontVariantNumeric: 'tabular-nums'}}>
              {number}
            </Text>{' '}
          </>
        )}
        {after}
      </Text>
    </Box>
  )
}
