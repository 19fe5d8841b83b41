import type {ReactNode} from 'react'
import type {TextStyle} from '../platform/views.tsx'
import {Text} from '../text/Text.tsx'

type KickerProps = {children: ReactNode; style?: TextStyle}

/** The small red line above a title. */
export const Kicker = ({children, style}: KickerProps) => (
  <Text type="micro" color="red" style={style}>
    {children}
  </Text>
)
