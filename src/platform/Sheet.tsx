import {type ReactNode, useEffect, useId, useRef} from 'react'
import {createPortal} from 'react-dom'
import {addSheet} from './back.ts'
import {play} from './flights.ts'
import {useSheetFocus} from './focus.ts'
import {wakeFrames} from './frames.ts'
import {useLatest} from './latest.ts'
import {endCoveredTouches} from './routeTouches.ts'
import {noteUncovered} from './taps.ts'
import type {Style} from './views.tsx'

type SheetProps = {
  children: ReactNode
  /** Called when the back button is pressed. */
  onClose: () => void
  /** Sheets fade in. 'none' is for one whose content has an animation of its own. */
  entry?: 'none'
  style?: Style
}

/** Lets keys and screen readers reach only the topmost sheet, and nothing that it covers. */
function closeOffCovered() {
  const layers = [...(document.getElementById('phone')?.children ?? [])]
  const uppermost = layers.map(layer => layer.classList.contains('sheet')).lastIndexOf(true)
  for (const [i, layer] of layers.entries()) layer.toggleAttribute('inert', i < uppermost)
}

/** Lies over the whole screen, above whatever opened it, and takes every touch and the back button. */
export function Sheet({children, onClose, entry, style}: SheetProps) {
  const close = useLatest(onClose)
  useEffect(() => addSheet(() => close.current()), [close])
  useEffect(() => {
    closeOffCovered()
    endCoveredTouches()
    return () => {
      closeOffCovered()
      noteUncovered()
      wakeFrames()
    }
  }, [])
  const element = useRef<HTMLDivElement>(null)
  useSheetFocus(element)
  const titleId = useId()
  useEffect(() => {
    const title = element.current?.querySelector('[role=heading], [role=status]')
    if (title) title.id = titleId
  })
  useEffect(() => {
    if (entry !== 'none' && element.current)
      return play(element.current, {opacity: [0, 1]}, {duration: 220, easing: 'ease-out'})
  }, [entry])
  const phone = document.getElementById('phone')
  return (
    phone &&
    createPortal(
      <div
        className="sheet"
        role="dialog"
        aria-modal
        aria-labelledby={titleId}
        style={style}
        ref={element}
      >
        {children}
      </div>,
      phone,
    )
  )
}
