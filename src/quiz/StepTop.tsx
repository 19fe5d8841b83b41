import {useCopy} from '../copy/useCopy.ts'
import {Box} from '../platform/views.tsx'
import {Text} from '../text/Text.tsx'
import {toneOf, useSkin} from '../theme/skin.ts'
import {CloseButton} from '../ui/PageHeader.tsx'
import {inkWash} from '../ui/styles.ts'

type StepTopProps = {
  index: number
  total: number
  color: string
  closeLabel: string
  onClose: () => void
}

/** A button to leave the quiz, and how far the user has come. */
export function StepTop({index, total, color, closeLabel, onClose}: StepTopProps) {
  const sk = useSkin()
  const {counter} = useCopy().quiz
  return (
    <Box style={{flexDirection: 'row', alignItems: 'center', gap: 12, marginBottom: 20}}>
      <CloseButton accessibilityLabel={closeLabel} onClose={onClose} />
      <Box
        hidden
        style={{
          flex: 1,
          height: 10,
          borderRadius: 5,
          overflow: 'hidden',
          backgroundColor: inkWash(toneOf(sk), 0.09),
        }}
      >
        <Box
          style={{
            width: `${Math.round((100 * index) / total)}%`,
            height: '100%',
            borderRadius: 5,
            backgroundColor: sk(color),
          }}
        />
      </Box>
      <Text type="smallBold" color="muted" style={{fontVariantNumeric: 'tabular-nums'}}>
        {counter(index + 1, total)}
      </Text>
    </Box>
  )
}
