import {useRef} from 'react'
import {useTitleFocus} from '../../platform/focus.ts'
import {Box} from '../../platform/views.tsx'
import {InkPrimaryButton} from '../../ui/InkPrimaryButton.tsx'
import {SecondaryButton} from '../../ui/SecondaryButton.tsx'

type SheetButtonsProps = {
  cancel: string
  go: string
  ready: boolean
  /** Nothing more can be written, so keys and screen readers go on here. */
  full?: boolean
  onCancel: () => void
  onGo: () => void
}

/** The buttons at the foot of a card to write on. */
export function SheetButtons({cancel, go, ready, full, onCancel, onGo}: SheetButtonsProps) {
  const goButton = useRef<HTMLDivElement>(null)
  useTitleFocus(full, goButton)
  return (
    <Box style={{flexDirection: 'row', gap: 12}}>
      <SecondaryButton
        onCard
        pace={ready ? 'destroys' : undefined}
        label={cancel}
        onPress={onCancel}
        style={{flex: 1, marginBlock: 2, paddingInline: 0}}
      />
      <InkPrimaryButton
        ref={goButton}
        label={go}
        disabled={!ready}
        onPress={onGo}
        style={{flex: 1.3, opacity: ready ? 1 : 0.45}}
        textStyle={{letterSpacing: 0}}
      />
    </Box>
  )
}
