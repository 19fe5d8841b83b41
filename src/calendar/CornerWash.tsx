import {Box} from '../platform/views.tsx'
import {backgroundImage, FILL} from '../ui/styles.ts'

type CornerWashProps = {
  boy: boolean
  /** How far the colour of each corner reaches, in px. 0 for none. */
  top?: number
  bottom?: number
}

const COLORS = {
  girl: {top: '252, 220, 200', bottom: '234, 221, 244'},
  boy: {top: '206, 220, 250', bottom: '220, 222, 252'},
}

/** Colour that spreads from a card's right corners. */
export function CornerWash({boy, top = 230, bottom = 210}: CornerWashProps) {
  const colors = COLORS[boy ? 'boy' : 'girl']
  const wash = (radius: number, corner: 'top' | 'bottom') =>
    radius > 0 &&
    `radial-gradient(circle ${radius}px at 100% ${corner === 'top' ? 0 : 100}%, rgba(${colors[corner]}, 0.95) 0%, rgba(${colors[corner]}, 0.45) 45%, rgba(${colors[corner]}, 0) 100%)`
  const washes = [wash(top, 'top'), wash(bottom, 'bottom')].filter(Boolean)
  return (
    <Box
      hidden
      untouchable
      style={{...FILL, borderRadius: 'inherit', ...backgroundImage(washes.join(', '))}}
    />
  )
}
