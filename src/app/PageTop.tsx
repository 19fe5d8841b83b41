import type {ReactNode} from 'react'
import {useCopy} from '../copy/useCopy.ts'
import {Box} from '../platform/views.tsx'
import {openDontSend} from '../root/composer.ts'
import {useRoot} from '../root/state.ts'
import {Text} from '../text/Text.tsx'
import {space} from '../theme/theme.ts'
import {Chip} from '../ui/Chip.tsx'
import {Kicker} from '../ui/Kicker.tsx'
import {PageTitle} from '../ui/PageHeader.tsx'
import {usePageRoom} from '../ui/usePageRoom.ts'
import {BackControl} from './BackControl.tsx'

/** The arrow back and, with `hold`, a button that opens the composer. */
export const TopRow = ({onBack, hold}: {onBack: () => void; hold?: boolean}) => (
  <Box
    style={{
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      minHeight: 36,
      marginBottom: 12,
    }}
  >
    <Box>
      <BackControl onBack={onBack} />
    </Box>
    {hold && <HoldChip />}
  </Box>
)

const HoldChip = () => (
  <Chip type="buttonSmall" height={36} reach={6} onPress={openDontSend}>
    {useHoldLabel()}
  </Chip>
)

/**
 * The label of the button that opens the composer. With the cooldown box on, a text waits there; otherwise it is a
 * note.
 */
export function useHoldLabel() {
  const {home} = useCopy()
  return useRoot(state => state.cooldownEnabled) ? home.holdLabel : home.noteLabel
}

type HeadingProps = {kicker: ReactNode; title: string; caption?: string; low?: boolean}

export function Heading({kicker, title, caption, low}: HeadingProps) {
  const room = usePageRoom()
  return (
    <Box style={{marginBottom: space.headerGap}}>
      <Kicker style={{marginBottom: space.kickerGap}}>{kicker}</Kicker>
      <PageTitle title={title} room={room} low={low} />
      {caption && (
        <Text type="small" color="muted" style={{marginTop: 4}}>
          {caption}
        </Text>
      )}
    </Box>
  )
}
