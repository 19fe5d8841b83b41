import {Box} from '../platform/views.tsx'
import {Text} from '../text/Text.tsx'
import {useSkin} from '../theme/skin.ts'
import {colors} from '../theme/theme.ts'
import {NappingDiruvi} from './faces/DiruviFace.tsx'

/** The mascot asleep, in the colours of its screen. It shows where there is nothing else to show. */
export function Nap({size}: {size: number}) {
  const sk = useSkin()
  return (
    <NappingDiruvi
      size={size}
      fill={sk(colors.white)}
      ink={sk(colors.ink)}
      cheek={sk(colors.pink)}
    />
  )
}

/** Says that a list is empty. */
export const NapNote = ({children}: {children: string}) => (
  <Box style={{alignItems: 'center', gap: 12, paddingBlock: '22px 14px'}}>
    <Nap size={40} />
    <Text type="small" color="muted" style={{textAlign: 'center'}}>
      {children}
    </Text>
  </Box>
)
