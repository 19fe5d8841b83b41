import {useSaid} from '../text/useSaid.tsx'
import {type Skin, SkinProvider, useSkin} from '../theme/skin.ts'
import {InkPrimaryButton} from './InkPrimaryButton.tsx'
import {SecondaryButton} from './SecondaryButton.tsx'

type GameDoneButtonProps = {sk?: Skin; finished: boolean; label: string; onPress: () => void}

/** Ends a mini-game at any time. Once the game is over, it becomes the main button. */
export function GameDoneButton({sk, finished, ...button}: GameDoneButtonProps) {
  useSaid(finished && button.label)
  return (
    <SkinProvider value={useSkin(sk)}>
      {finished ? (
        <InkPrimaryButton {...button} />
      ) : (
        // Takes as much room as the main one, or the stage would shrink at the moment the game ends.
        <SecondaryButton {...button} style={{marginBlock: 2}} />
      )}
    </SkinProvider>
  )
}
