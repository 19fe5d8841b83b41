/*
 * Lays out one record: the time at the left, the content given by the caller beside it and, on
 * request, a chevron. The digits have equal widths, so that the contents of several rows line up.
 */
import type {ReactNode} from 'react'
import {Box} from '../../platform/views.tsx'
import {formatClock} from '../../services/dates.ts'
import {Text} from '../../text/Text.tsx'
import {toneOf, useSkin} from '../../theme/skin.ts'
import {Chevron} from '../../ui/Chevron.tsx'
import {PlainButton} from '../../ui/PlainButton.tsx'
import {inkWash} from '../../ui/styles.ts'

type RecordRowProps = {
  time: string
  /**
   * Without it the row is plain and can't be pressed.
   */
  onPress?: () => void
  /** Adds a chevron, as a press opens another page. */
  opens?: boolean
  children: ReactNode
}

export function RecordRow({time, onPress, opens, children}: RecordRowProps) {
  const tone = toneOf(useSkin())
  // Shared by both kinds of row below, so that they have the same height and line above.
  const style = {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    minHeight: 44,
    paddingBlock: 8,
    borderTop: `1px solid ${inkWash(tone, 0.07)}`,
  } as const
  const content = (
    <>
      <Box style={{flex: 1, flexDirection: 'row', alignItems: 'baseline', gap: 12}}>
        <Text type="small" color="muted" style={{fontVariantNumeric: 'tabular-nums'}}>
          {formatClock(time)}
        </Text>
        {children}
      </Box>
      {opens && <Chevron />}
    </>
  )
  // A plain `Box`, so that a row that does nothing isn't offered as a button.
  if (!onPress) return <Box style={style}>{content}</Box>
  return (
    <PlainButton style={style} onPress={onPress}>
      {content}
    </PlainButton>
  )
}
