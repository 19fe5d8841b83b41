import type {ComponentProps} from 'react'
import {Text} from '../text/Text.tsx'
import {useSkin} from '../theme/skin.ts'
import {colors} from '../theme/theme.ts'
import {PlainButton} from './PlainButton.tsx'
import {makeCommon} from './styles.ts'

type SecondaryButtonProps = ComponentProps<typeof PlainButton> & {
  /** Either this or `children` is needed. */
  label?: string
  /** Set for a button on a white card, where a white one can't be seen. */
  onCard?: boolean
}

/** The white button below the main one. */
export function SecondaryButton({label, onCard, style, children, ...button}: SecondaryButtonProps) {
  const sk = useSkin()
  return (
    <PlainButton
      {...button}
      style={{
        ...makeCommon(sk).secondaryButton,
        ...(onCard && {backgroundColor: sk(colors.cream)}),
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
}
