import type {ReactNode} from 'react'
import {Sheet} from '../../platform/Sheet.tsx'
import {useInsets} from '../../platform/screen.ts'
import type {Style} from '../../platform/views.tsx'

type SafeSheetProps = {onClose: () => void; style?: Style; children: ReactNode}

/** A sheet with a text field: it stays between the bars of the phone, and above the keyboard. */
export function SafeSheet({onClose, style, children}: SafeSheetProps) {
  const {top, bottom, keyboard} = useInsets()
  return (
    <Sheet
      onClose={onClose}
      style={{
        ...style,
        paddingTop: Math.max(24, top + 8),
        paddingBottom: Math.max(bottom + 8, keyboard + 8),
      }}
    >
      {children}
    </Sheet>
  )
}
