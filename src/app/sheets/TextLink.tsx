import {Text} from '../../text/Text.tsx'
import {PlainButton} from '../../ui/PlainButton.tsx'

/**
 * A link within a text. It stays on one line unless it is too long for that. The words beside it need a `Text` of their
 * own, so that screen readers read them in one piece, too.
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
      style={{textDecoration: 'underline', whiteSpace: 'pre-line'}} // doesn't underline the space at a line's end
    >
      {children}
    </Text>
  </PlainButton>
)
