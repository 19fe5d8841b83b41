import {useState} from 'react'
import {Box} from '../../platform/views.tsx'
import {hapticSelect} from '../../services/haptics.ts'
import {Text} from '../../text/Text.tsx'
import {useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {PlainButton} from '../../ui/PlainButton.tsx'
import {softCard} from '../../ui/styles.ts'
import {StepHeading} from './StepHeading.tsx'
import type {Choice} from './weatherQuiz.ts'

type ChoiceStepProps<Value extends string> = {
  title: string
  options: Choice<Value>[]
  onPick: (value: Value) => void
}

export function ChoiceStep<Value extends string>({title, options, onPick}: ChoiceStepProps<Value>) {
  const sk = useSkin()
  const [picked, setPicked] = useState<Value>()
  return (
    <>
      <StepHeading title={title} />
      <Box style={{flex: 1, justifyContent: 'center', gap: 12}}>
        {options.map(({value, label}) => (
          <PlainButton
            key={value}
            selected={value === picked}
            disabled={picked !== undefined}
            onPress={() => {
              hapticSelect()
              setPicked(value)
              onPick(value)
            }}
            style={{
              ...softCard(sk, 20),
              minHeight: 60,
              justifyContent: 'center',
              paddingBlock: 8,
              paddingInline: 20,
              backgroundColor: sk(value === picked ? colors.yellow : colors.white),
            }}
          >
            <Text type="body" weight={800}>
              {label}
            </Text>
          </PlainButton>
        ))}
      </Box>
    </>
  )
}
