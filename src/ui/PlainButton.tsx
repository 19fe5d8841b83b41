import {type ComponentProps, useState} from 'react'
import {type Style, Touchable} from '../platform/views.tsx'
import {common} from './styles.ts'

type PlainButtonProps = ComponentProps<typeof Touchable> & {
  onPress: () => void
  /** Added to `style` while the button is held. */
  pressed?: Style
}

/** A button that isn't drawn in ink. When it is pressed, it just shrinks a little. */
export function PlainButton({pressed = common.pressed, style, ...props}: PlainButtonProps) {
  const [held, setHeld] = useState(false)
  return (
    <Touchable
      {...props}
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
