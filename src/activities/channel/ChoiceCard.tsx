import {FitText} from '../../text/FitText.tsx'
import {InkFrame} from '../../ui/InkFrame.tsx'
import {PlainButton} from '../../ui/PlainButton.tsx'
import {type Candy, CENTRED} from '../../ui/styles.ts'

type ChoiceCardProps = {
  color: Candy
  label: string
  onPress: () => void
  compact: boolean
  disabled: boolean
}

export function ChoiceCard({color, label, onPress, compact, disabled}: ChoiceCardProps) {
  const [deeper, paler] = color
  return (
    <PlainButton
      pace="drummed"
      testId="choice"
      pressed={{transform: 'scale(0.97)'}}
      disabled={disabled}
      onPress={onPress}
    >
      <InkFrame
        fill={[paler, deeper]}
        style={{
          minHeight: compact ? 96 : 112,
          padding: compact ? '8px 20px' : 20,
          ...CENTRED,
        }}
      >
        <FitText
          lines={/\s/.test(label) ? 2 : 1}
          minScale={0.65}
          tail={4}
          color="ink"
          style={{fontSize: 32, lineHeight: 40, fontWeight: 900, textAlign: 'center'}}
        >
          {label}
        </FitText>
      </InkFrame>
    </PlainButton>
  )
}
