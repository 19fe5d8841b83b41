import {useState} from 'react'
import {useWait} from '../../platform/useWait.ts'
import {Box, type Style} from '../../platform/views.tsx'
import {Text} from '../../text/Text.tsx'
import {useSaid} from '../../text/useSaid.tsx'
import {toneOf, useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {FILL, fading, softShadow} from '../../ui/styles.ts'

const TOAST_MS = 2300

export type Toast = {id: number; text: string}

/** A message that shows for a moment. A new one replaces it, and has its whole time. */
export function useToast() {
  const [toast, setToast] = useState<Toast>()
  useWait(toast ? TOAST_MS : false, () => setToast(undefined), toast)
  const [show] = useState(
    () => (text: string) => text && setToast(last => ({id: (last?.id ?? 0) + 1, text})),
  )
  return [toast, show] as const
}

const LINE: Style = {position: 'absolute', left: 8, right: 8, bottom: 11, alignItems: 'center'}

/** At the bottom of a stage. A toast takes the hint's place for a while, and keeps its words as it fades. */
export function HintLine({hint, toast}: {hint: string; toast: Toast | undefined}) {
  const sk = useSkin()
  useSaid(toast?.text ?? '')
  const [last, setLast] = useState(toast)
  if (toast && toast !== last) setLast(toast)
  return (
    <Box untouchable style={FILL}>
      <Box style={{...LINE, ...fading(!toast, 300)}}>
        <Text type="rowSub" color="muted" style={{textAlign: 'center', marginBottom: 4}}>
          {hint}
        </Text>
      </Box>
      <Box style={{...LINE, ...fading(toast !== undefined, 350)}}>
        <Box
          testId="toast"
          style={{
            padding: '5px 12px',
            borderRadius: 12,
            backgroundColor: sk(colors.white),
            ...softShadow(toneOf(sk), 1.3),
          }}
        >
          <Text
            type="rowSub"
            weight={600}
            style={{textAlign: 'center', textWrap: 'balance', whiteSpace: 'pre-line'}}
          >
            {last?.text}
          </Text>
        </Box>
      </Box>
    </Box>
  )
}
