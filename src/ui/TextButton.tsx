import type {Style} from '../platform/views.tsx'
import {Text} from '../text/Text.tsx'
import {PlainButton} from './PlainButton.tsx'

type TextButtonProps = {
  label: string
  /** Where a screen reader must say more. */
  accessibilityLabel?: string
  onPress: () => void
  style?: Style
}

/** The quiet way out, below a button that stands out. */
export const TextButton = ({label, accessibilityLabel, onPress, style}: TextButtonProps) => (
  <PlainButton
    accessibilityLabel={accessibilityLabel}
    onPress={onPress}
    style={{alignSelf: 'center', justifyContent: 'center', height: 48, paddingInline: 24, ...style}}
  >
    <Text type="smallBold" color="muted">
      {label}
    </Text>
  </PlainButton>
)
