import {type ReactNode, useDeferredValue} from 'react'

/** What nobody sees at first is built in the frames after. The toy opens sooner for it. */
export const Beneath = ({children}: {children: ReactNode}) =>
  useDeferredValue(true, false) && children
