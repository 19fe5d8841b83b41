import {useCopy} from '../copy/useCopy.ts'
import {Box} from '../platform/views.tsx'
import {isBoyMode} from '../root/derived.ts'
import {useRoot} from '../root/state.ts'
import {Text} from '../text/Text.tsx'
import {boyPalette, girlPalette} from '../theme/theme.ts'
import {AndroidBack} from '../ui/AndroidBack.ts'
import {PlainButton} from '../ui/PlainButton.tsx'

/** The arrow back at the top of a screen. The phone's back button does the same. */
export function BackControl({onBack}: {onBack: () => void}) {
  const {ink} = useRoot(isBoyMode) ? boyPalette : girlPalette
  const label = useCopy().common.back.replace(/^←\s*/, '')
  return (
    <PlainButton
      onPress={onBack}
      reach={11}
      style={{flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: 8}}
    >
      <Box
        style={{
          width: 10,
          height: 10,
          marginLeft: 4,
          borderLeftWidth: 3,
          borderBottomWidth: 3,
          borderColor: ink,
          borderBottomLeftRadius: 2,
          transform: 'rotate(45deg)',
        }}
      />
      <Text type="label" style={{color: ink}}>
        {label}
      </Text>
      <AndroidBack onBack={onBack} />
    </PlainButton>
  )
}
