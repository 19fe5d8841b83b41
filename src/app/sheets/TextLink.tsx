import {Text} from '../../text/Text.tsx'
import {PlainButton} from '../../ui/PlainButton.tsx'

/**
 * Stands within a text, in one piece unless it is too long for a line. The words beside it need a `Text` of their own:
 * then they are heard in one piece, too.
 */
export const TextLink = ({children, onPress}: {children: string; onPress: () => void}) => (
  <PlainButton
    role="link"
    onPress={onPress}
    reach={8}
    pressed={{opacity: 0.5}}
    style={{display: 'inline-block'}}
  >
    <Text
      weight={700}
      color="red"
      tail={4}
      style={{textDecoration: 'underline', whiteSpace: 'pre-line'}} // no line through the space at a line's end
    >
      {children}
    </Text>
  </PlainButton>
)
