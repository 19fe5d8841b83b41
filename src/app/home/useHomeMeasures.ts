import {useWindowSize} from '../../platform/screen.ts'
import {COLUMN} from '../../ui/styles.ts'

/** From here on the hero card doesn't grow any more. */
const TALL = 850

/** Home's sizes. On a short screen everything moves closer together. */
export function useHomeMeasures() {
  const {width, height} = useWindowSize()
  const short = height < 700
  return {
    short,
    /** Free space above the page, whatever it shows: changing its mode moves nothing. */
    above: Math.max(0, (height - TALL) / 2),
    cardWidth: Math.min(width, Number(COLUMN.maxWidth)) - 40,
    /** Between the face and the hero card's edge. */
    inset: short ? 14 : 18,
    faceMax: short ? 112 : 140,
  }
}
