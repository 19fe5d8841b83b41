import {useMemo} from 'react'
import {Text} from '../text/Text.tsx'
import {InkPrimaryButton} from './InkPrimaryButton.tsx'
import {PlainButton} from './PlainButton.tsx'
import type {Skin} from './skin.ts'
import {makeCommon} from './styles.ts'

type GameDoneButtonProps = {sk: Skin; finished: boolean; label: string; onPress: () => void}

/** Ends a mini-game at any time; once the game is through, it is what to press. */
export function GameDoneButton({sk, finished, label, onPress}: GameDoneButtonProps) {
  const buttons = useMemo(() => makeCommon(sk), [sk])
  if (finished) return <InkPrimaryButton sk={sk} label={label} onPress={onPress} />
  // Takes as much room as the primary one, or the stage would shrink at the moment the game ends.
  const style = {...buttons.secondaryButton, marginBlock: 2}
  return (
    <PlainButton style={style} onPress={onPress}>
      <Text style={buttons.secondaryButtonText}>{label}</Text>
    </PlainButton>
  )
}
