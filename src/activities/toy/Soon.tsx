import {type ReactNode, useDeferredValue} from 'react'

/** Built in the frames after, a little in each: the rest of the toy is there at once, and no touch waits. */
export const Soon = ({children}: {children: ReactNode}) => useDeferredValue(true, false) && children
