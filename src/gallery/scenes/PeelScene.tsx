/*
 * Clears the wraps away, then drags two stickers with a finger each.
 */
import {plus} from '../../services/points.ts'
import {BusyToy, type Play} from './BusyToy.tsx'

/** Two stickers are peeled to and fro, and never come off. */
const peel: Play = (round, now, touch) => {
  for (const label of round.labels) if (label.kind === 'wrap') label.tearOff()
  const stickers = round.labels.filter(({kind}) => kind === 'sticker')
  for (const [id, label] of stickers.slice(0, 2).entries()) {
    const {C, n} = label.peel!
    // Swings between 10 and 70 along n from C; adding the id keeps the two fingers out of step.
    const far = 40 + 30 * Math.sin(now / 300 + id)
    touch(id, round.placeOf(label, plus(C, n, far)))
  }
}

export const PeelScene = () => <BusyToy play={peel} />
