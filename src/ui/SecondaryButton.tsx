import type {Style} from '../platform/views.tsx'
import {Text} from '../text/Text.tsx'
import {PlainButton} from './PlainButton.tsx'
import {useSkin} from './skin.ts'
import {makeCommon} from './styles.ts'

type SecondaryButtonProps = {label: string; onPress: () => void; style?: Style}

/** The white button below the one that a screen wants you to press. */
export const SecondaryButton = ({label, onPress, style}: SecondaryButtonProps) => (
  <PlainButton style={{...makeCommon(useSkin()).secondaryButton, ...style}} onPress={onPress}>
    <Text type="secondaryButton" style={{textAlign: 'center'}}>
      {label}
    </Text>
  </PlainButton>
)
