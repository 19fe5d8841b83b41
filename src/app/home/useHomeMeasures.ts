import {useWindowSize} from '../../platform/screen.ts'
import {COLUMN} from '../../ui/styles.ts'

/** In px. On higher windows the hero card doesn't grow any more, and the rest stays free. */
const TALL = 850

/** Home's sizes. On a short screen everything moves closer together. */
export function useHomeMeasures() {
  const {width, height} = useWindowSize()
  const short = height < 700
  return {
    short,
    /** Free space above the page. It depends only on the window, so that nothing moves when the mode changes. */
    above: Math.max(0, (height - TALL) / 2),
    cardWidth: Math.min(width, Number(COLUMN.maxWidth)) - 40,
    /** The gap between the face and the hero card's edges. */
    inset: short ? 14 : 18,
    faceMax: short ? 112 : 140,
  }
}
