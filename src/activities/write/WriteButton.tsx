import {textWidth} from '../../text/fit.ts'
import {Text} from '../../text/Text.tsx'
import {type Skin, toneOf} from '../../theme/skin.ts'
import {colors, typeRamp} from '../../theme/theme.ts'
import {PlainButton} from '../../ui/PlainButton.tsx'
import {hardShadow, inkWash} from '../../ui/styles.ts'

const WRITE_FONT = 13
const PADDING = 11
const BORDER = 2

/** The width that a hint beside the button must leave free. */
export const writeButtonWidth = (label: string) =>
  textWidth(label, WRITE_FONT, typeRamp.buttonSmall.fontWeight) + 2 * (PADDING + BORDER)

type WriteButtonProps = {sk: Skin; label: string; onPress: () => void}

/** Opens the write sheet, from the upper right corner of a stage. */
export const WriteButton = ({sk, label, onPress}: WriteButtonProps) => (
  <PlainButton
    onPress={onPress}
    reach={8}
    style={{
      position: 'absolute',
      top: 12,
      right: 12,
      zIndex: 8,
      padding: `5px ${PADDING}px`,
      borderWidth: BORDER,
      borderColor: sk(colors.ink),
      borderRadius: 999,
      backgroundColor: sk(colors.white),
      ...hardShadow(inkWash(toneOf(sk), 0.85), 0, 2),
    }}
    pressed={{transform: 'translateY(2px)', boxShadow: 'none'}}
  >
    <Text lines={1} type="buttonSmall" style={{fontSize: WRITE_FONT, lineHeight: 18}}>
      {label}
    </Text>
  </PlainButton>
)
