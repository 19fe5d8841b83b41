import type {Style} from '../platform/views.tsx'
import {Text} from '../text/Text.tsx'
import {PlainButton} from './PlainButton.tsx'

type TextButtonProps = {label: string; onPress: () => void; style?: Style}

/** The quiet way out, below a button that stands out. */
export const TextButton = ({label, onPress, style}: TextButtonProps) => (
  <PlainButton
    onPress={onPress}
    style={{alignSelf: 'center', justifyContent: 'center', height: 48, paddingInline: 24, ...style}}
  >
    <Text type="smallBold" color="muted">
      {label}
    </Text>
  </PlainButton>
)
