/*
 * Gives the rows of one kind their shared heading. It draws the heading even without children, so
 * callers such as `NoteRows` and `RoundRows` return early when their list is empty.
 */
import type {ReactNode} from 'react'
import {Box} from '../../platform/views.tsx'
import {Text} from '../../text/Text.tsx'
import {useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'

/** A short bar and a title above rows of one kind. */
export function RecordGroup({title, children}: {title: string; children: ReactNode}) {
  const sk = useSkin()
  return (
    <Box style={{marginTop: 16}}>
      <Box style={{flexDirection: 'row', alignItems: 'center', gap: 8, marginBottom: 6}}>
        <Box style={{width: 4, height: 14, borderRadius: 2, backgroundColor: sk(colors.red)}} />
        <Text type="smallBold">{title}</Text>
      </Box>
      {children}
    </Box>
  )
}
