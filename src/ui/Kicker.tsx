import type {ReactNode} from 'react'
import type {TextStyle} from '../platform/views.tsx'
import {Text} from '../text/Text.tsx'

/** The small red line above a title. */
export const Kicker = ({children, style}: {children: ReactNode; style?: TextStyle}) => (
  <Text type="micro" color="red" style={style}>
    {children}
  </Text>
)
