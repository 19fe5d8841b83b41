import type {Style} from '../../platform/views.tsx'
import {Text} from '../../text/Text.tsx'
import {useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {InkButton} from '../../ui/InkButton.tsx'

type InkTagProps = {
  text: string
  accessibilityLabel: string
  onPress: () => void
  style?: Style
}

/** A small white label to press. */
export function InkTag({text, style, ...button}: InkTagProps) {
  return (
    <InkButton kind="tag" fill={useSkin()(colors.white)} {...button} style={style}>
      <Text lines={1} type="micro" style={{padding: '6px 11px'}}>
        {text}
      </Text>
    </InkButton>
  )
}
