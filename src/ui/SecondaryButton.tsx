import type {ReactNode} from 'react'
import type {Style} from '../platform/views.tsx'
import {Text} from '../text/Text.tsx'
import {useSkin} from '../theme/skin.ts'
import {PlainButton} from './PlainButton.tsx'
import {makeCommon} from './styles.ts'

type SecondaryButtonProps = {
  label?: string
  onPress: () => void
  disabled?: boolean
  style?: Style
  /** In place of the label. */
  children?: ReactNode
}

/** The white button below the one that a screen wants you to press. */
export const SecondaryButton = ({label, style, children, ...button}: SecondaryButtonProps) => (
  <PlainButton
    {...button}
    style={{
      ...makeCommon(useSkin()).secondaryButton,
      ...style,
      ...(button.disabled && {opacity: 0.4}),
    }}
  >
    {children ?? (
      <Text type="secondaryButton" style={{textAlign: 'center'}}>
        {label}
      </Text>
    )}
  </PlainButton>
)
