import {useCopy} from '../../copy/useCopy.ts'
import {boySkin, useSkin} from '../../theme/skin.ts'
import {GameDoneButton} from '../../ui/GameDoneButton.tsx'

export type ToyFooterCopy = {
  footerDone: string
  /** For partner mode, in languages that word it differently there. */
  footerDoneBoy?: string
}

type ToyFooterProps = {copy: ToyFooterCopy; finished: boolean; onPress: () => void}

/** The button that ends a toy, whether or not it is finished. */
export function ToyFooter({copy, finished, onPress}: ToyFooterProps) {
  const {footerEarly} = useCopy().shell
  const done = (useSkin() === boySkin && copy.footerDoneBoy) || copy.footerDone
  const label = finished ? done : footerEarly
  return <GameDoneButton finished={finished} label={label} onPress={onPress} />
}
