import {Text} from '../text/Text.tsx'
import {useSkin} from '../theme/skin.ts'
import {colors, type ThemeColor} from '../theme/theme.ts'

/** A word or two on a small round patch of colour. Nothing to press. */
export const Pill = ({children, fill}: {children: string; fill: ThemeColor}) => (
  <Text
    lines={1}
    type="micro"
    style={{
      padding: '3px 10px',
      borderRadius: 11,
      backgroundColor: useSkin()(colors[fill]),
    }}
  >
    {children}
  </Text>
)
