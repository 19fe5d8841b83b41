import type {ReactNode} from 'react'
import {Box} from '../../platform/views.tsx'
import {Text} from '../../text/Text.tsx'
import {useSkin} from '../../theme/skin.ts'
import {softCard} from '../../ui/styles.ts'

/** A white card for a text that the user wrote. */
export const TextCard = ({label, children}: {label?: string; children: ReactNode}) => (
  <Box style={{...softCard(useSkin()), gap: 8, marginBottom: 18, padding: 18}}>
    {label && <CardLabel>{label}</CardLabel>}
    {children}
  </Box>
)

export const CardLabel = ({children}: {children: string}) => (
  <Text type="smallBold" color="muted">
    {children}
  </Text>
)

/** The user's text in full. It can be selected. */
export const Written = ({children}: {children: string}) => (
  <Text noHant selectable type="body">
    {children}
  </Text>
)
