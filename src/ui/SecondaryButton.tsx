import type {ReactNode} from 'react'
import type {Style} from '../platform/views.tsx'
import {Text} from '../text/Text.tsx'
import {PlainButton} from './PlainButton.tsx'
import {useSkin} from './skin.ts'
import {makeCommon} from './styles.ts'

type SecondaryButtonProps = {
  label?: string
  onPress: () => void
  style?: Style
  /** In place of the label. */
  children?: ReactNode
}

/** The white button below the one that a screen wants you to press. */
export const SecondaryButton = ({label, onPress, style, children}: SecondaryButtonProps) => (
  <PlainButton style={{...makeCommon(useSkin()).secondaryButton, ...style}} onPress={onPress}>
    {children ?? (
      <Text type="secondaryButton" style={{textAlign: 'center'}}>
        {label}
      </Text>
    )}
  </PlainButton>
)
