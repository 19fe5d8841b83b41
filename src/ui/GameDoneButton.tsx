import {useSaid} from '../text/useSaid.tsx'
import {type Skin, SkinProvider, useSkin} from '../theme/skin.ts'
import {InkPrimaryButton} from './InkPrimaryButton.tsx'
import {SecondaryButton} from './SecondaryButton.tsx'

type GameDoneButtonProps = {sk?: Skin; finished: boolean; label: string; onPress: () => void}

/** Ends a mini-game at any time; once the game is through, it is what to press. */
export function GameDoneButton({sk, finished, ...button}: GameDoneButtonProps) {
  useSaid(finished && button.label)
  return (
    <SkinProvider value={useSkin(sk)}>
      {finished ? (
        <InkPrimaryButton {...button} />
      ) : (
        // Takes as much room as the primary one, or the stage would shrink at the moment the game ends.
        <SecondaryButton {...button} style={{marginBlock: 2}} />
      )}
    </SkinProvider>
  )
}
