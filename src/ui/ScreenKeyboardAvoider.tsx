import {type ReactNode, useEffect, useLayoutEffect, useRef, useState} from 'react'
import {useInsets, useWindowSize} from '../platform/screen.ts'
import {Box, type Style} from '../platform/views.tsx'

/**
 * Keeps its content above the keyboard, and the field with the focus in sight. A drag outside that field puts the
 * keyboard away.
 */
export function ScreenKeyboardAvoider({style, children}: {style?: Style; children: ReactNode}) {
  const {keyboard} = useInsets()
  const {height} = useWindowSize()
  const box = useRef<HTMLDivElement>(null)
  const [covered, setCovered] = useState(0)
  useLayoutEffect(() => {
    const bottom = box.current?.getBoundingClientRect().bottom ?? 0
    setCovered(keyboard && Math.max(0, bottom - (height - keyboard)))
  }, [keyboard, height])
  useLayoutEffect(() => {
    if (covered) getField(box.current)?.scrollIntoView({block: 'nearest'})
  }, [covered])
  useEffect(() => {
    const element = box.current
    const putAway = ({target}: TouchEvent) => {
      const field = getField(element)
      if (field !== target) field?.blur()
    }
    element?.addEventListener('touchmove', putAway, {passive: true})
    return () => element?.removeEventListener('touchmove', putAway)
  }, [])
  return (
    <Box ref={box} style={covered ? {...style, paddingBottom: covered} : style}>
      {children}
    </Box>
  )
}

/** Returns the field in the box that has the focus, if any. */
function getField(box: HTMLElement | null) {
  const field = document.activeElement
  return field instanceof HTMLElement && box?.contains(field) && field.matches('.field')
    ? field
    : undefined
}
