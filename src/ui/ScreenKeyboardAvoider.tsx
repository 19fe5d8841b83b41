import {type ReactNode, useLayoutEffect, useRef, useState} from 'react'
import {useInsets, useWindowSize} from '../platform/screen.ts'
import {Box, type Style} from '../platform/views.tsx'

/** Keeps its content above the keyboard. */
export function ScreenKeyboardAvoider({style, children}: {style?: Style; children: ReactNode}) {
  const {keyboard} = useInsets()
  const {height} = useWindowSize()
  const box = useRef<HTMLDivElement>(null)
  const [covered, setCovered] = useState(0)
  useLayoutEffect(() => {
    const bottom = box.current?.getBoundingClientRect().bottom ?? 0
    setCovered(keyboard && Math.max(0, bottom - (height - keyboard)))
  }, [keyboard, height])
  return (
    <Box ref={box} style={covered ? {...style, paddingBottom: covered} : style}>
      {children}
    </Box>
  )
}
