import {type ComponentProps, useState} from 'react'
import {type Style, Touchable} from '../platform/views.tsx'
import {useHantText} from '../text/Text.tsx'
import {common} from './styles.ts'

type PlainButtonProps = ComponentProps<typeof Touchable> & {
  /** Laid over `style` while the button is held. */
  pressed?: Style
  /** The label is converted already. */
  noHant?: boolean
}

/** A button without ink: it only gives way under the finger. */
export function PlainButton({
  pressed = common.pressed,
  noHant,
  style,
  accessibilityLabel,
  ...props
}: PlainButtonProps) {
  const hantText = useHantText()
  const [held, setHeld] = useState(false)
  return (
    <Touchable
      {...props}
      accessibilityLabel={
        accessibilityLabel && !noHant ? hantText(accessibilityLabel) : accessibilityLabel
      }
      style={held ? {...style, ...pressed} : style}
      onPressIn={() => {
        setHeld(true)
        props.onPressIn?.()
      }}
      onPressOut={() => {
        setHeld(false)
        props.onPressOut?.()
      }}
    />
  )
}
