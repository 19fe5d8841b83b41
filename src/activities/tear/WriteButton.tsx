import {useStore} from 'zustand'
import {textWidth} from '../../text/fit.ts'
import {Text} from '../../text/Text.tsx'
import {PlainButton} from '../../ui/PlainButton.tsx'
import {useSkin} from '../../ui/skin.ts'
import {hardShadow} from '../../ui/styles.ts'
import {colors} from '../../ui/theme.ts'
import type {TearEngine} from './TearEngine.ts'
import type {TearCopy} from './tearCopy.ts'

const FONT = {fontSize: 13, fontWeight: 600}

/** About as wide as the button will be. */
export const writeWidth = (label: string) => textWidth(label, FONT.fontSize, FONT.fontWeight) + 22

type WriteButtonProps = {toy: TearEngine; copy: TearCopy; onPress: () => void}

/** For what they called you. */
export function WriteButton({toy, copy, onPress}: WriteButtonProps) {
  const ink = useSkin()(colors.ink)
  const customs = useStore(toy.view, view => view.customs)
  const canWrite = useStore(toy.view, view => view.canWrite)
  if (!canWrite) return
  const label = customs ? copy.writeAgain : copy.write
  return (
    <PlainButton
      label={label}
      reach={6}
      onPress={onPress}
      pressed={{transform: 'translateY(2px)', boxShadow: 'none'}}
      style={{
        position: 'absolute',
        top: 12,
        right: 12,
        height: 30,
        paddingInline: 10,
        borderRadius: 15,
        borderWidth: 2,
        borderColor: ink,
        justifyContent: 'center',
        backgroundColor: '#FFFFFF',
        ...hardShadow(ink, 0, 2),
      }}
    >
      <Text lines={1} style={{...FONT, color: ink}}>
        {label}
      </Text>
    </PlainButton>
  )
}
