import {useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'

/** A cross in two pen strokes, to remove something. `upright` turns it into a plus, to add something. */
export const Cross = ({size, upright}: {size: number; upright?: boolean}) => (
  <svg
    aria-hidden
    width={size}
    height={size}
    viewBox="0 0 12 12"
    style={{transform: upright ? 'rotate(45deg)' : undefined}}
  >
    <path
      d="M1.6 1.8 10.4 10.2M10.3 1.6 1.7 10.3"
      stroke={useSkin()(colors.ink)}
      strokeWidth={2.1}
      strokeLinecap="round"
    />
  </svg>
)
