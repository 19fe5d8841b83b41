import {Text} from '../../text/Text.tsx'
import {PlainButton} from '../../ui/PlainButton.tsx'
import {useSkin} from '../../ui/skin.ts'
import {colors} from '../../ui/theme.ts'

type TextLinkProps = {children: string; onPress: () => void}

/** Stands within a text, in one piece unless it is too long for a line. */
export const TextLink = ({children, onPress}: TextLinkProps) => (
  <PlainButton
    role="link"
    onPress={onPress}
    reach={8}
    pressed={{opacity: 0.5}}
    style={{display: 'inline-block'}}
  >
    <Text style={{fontWeight: 700, textDecoration: 'underline', color: useSkin()(colors.red)}}>
      {children}
    </Text>
  </PlainButton>
)
