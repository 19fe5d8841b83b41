import {Box} from '../platform/views.tsx'
import {useSkin} from '../theme/skin.ts'
import {colors} from '../theme/theme.ts'

/** The arrow at the end of a row that opens something. */
export const Chevron = () => (
  <Box
    hidden
    style={{
      width: 9,
      height: 9,
      marginInline: 4,
      borderTopWidth: 2.5,
      borderRightWidth: 2.5,
      borderTopRightRadius: 2,
      borderColor: useSkin()(colors.muted),
      transform: 'rotate(45deg)',
    }}
  />
)
