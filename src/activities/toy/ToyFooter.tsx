import {useCopy} from '../../copy/useCopy.ts'
import {boySkin, useSkin} from '../../theme/skin.ts'
import {GameDoneButton} from '../../ui/GameDoneButton.tsx'

export type ToyFooterCopy = {
  footerDone: string
  /** For boy mode, where the language says it another way. */
  footerDoneBoy?: string
}

type ToyFooterProps = {copy: ToyFooterCopy; finished: boolean; onPress: () => void}

/** The button that ends a toy, early or when it is through. */
export function ToyFooter({copy, finished, onPress}: ToyFooterProps) {
  const {footerEarly} = useCopy().shell
  const done = (useSkin() === boySkin && copy.footerDoneBoy) || copy.footerDone
  const label = finished ? done : footerEarly
  return <GameDoneButton finished={finished} label={label} onPress={onPress} />
}
