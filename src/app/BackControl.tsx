import {useCopy} from '../copy/useCopy.ts'
import {Box} from '../platform/views.tsx'
import {isBoyMode} from '../root/derived.ts'
import {useRoot} from '../root/state.ts'
import {Text, useHantText} from '../text/Text.tsx'
import {AndroidBack} from '../ui/AndroidBack.ts'
import {PlainButton} from '../ui/PlainButton.tsx'
import {useSkin} from '../ui/skin.ts'
import {boyPalette, colors, girlPalette} from '../ui/theme.ts'

type BackControlProps = {onBack: () => void}

/** The way back at the top of a screen. The back button does the same. */
export function BackControl({onBack}: BackControlProps) {
  const {ink} = useRoot(isBoyMode) ? boyPalette : girlPalette
  const label = useCopy().common.back.replace(/^←\s*/, '')
  return (
    <PlainButton
      onPress={onBack}
      reach={8}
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
      <Text style={{fontSize: 16, lineHeight: 22, fontWeight: 700, color: ink}}>{label}</Text>
      <AndroidBack onBack={onBack} />
    </PlainButton>
  )
}

/** The × of a screen that was opened over another. */
export function CloseControl({onBack}: BackControlProps) {
  const sk = useSkin()
  const {closeLabel} = useCopy().common
  return (
    <PlainButton
      label={useHantText()(closeLabel)}
      onPress={onBack}
      reach={6}
      style={{width: 36, height: 36, alignItems: 'center', justifyContent: 'center'}}
    >
      <Text style={{fontSize: 28, lineHeight: 32, color: sk(colors.muted)}}>×</Text>
      <AndroidBack onBack={onBack} />
    </PlainButton>
  )
}
