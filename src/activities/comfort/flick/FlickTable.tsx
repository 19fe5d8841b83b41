import {memo} from 'react'
import {Box} from '../../../platform/views.tsx'
import {colors, withAlpha} from '../../../theme/theme.ts'
import {InkFrame} from '../../../ui/InkFrame.tsx'
import {BASE, BOARD, POCKETS, PR, RACK, RIM} from './FlickEngine.ts'
import {TABLE_SIDE} from './layoutFor.ts'

const WOOD = '#C98B55'
const FELT = '#F6E2BC'
const HOLE = '#3A2A1C'
const MARK = {
  fill: 'none',
  stroke: withAlpha(colors.ink, 0.35),
  strokeWidth: 1.5,
  strokeDasharray: '5 6',
}

/** Felt in a wooden frame, with four pockets. Nothing in the picture moves. */
export const FlickTable = memo(({k, left, top}: {k: number; left: number; top: number}) => (
  <InkFrame
    untouchable
    tone="girl"
    fill={WOOD}
    style={{position: 'absolute', left, top, width: TABLE_SIDE * k, height: TABLE_SIDE * k}}
  >
    <Box
      style={{
        position: 'absolute',
        left: RIM * k,
        top: RIM * k,
        width: BOARD * k,
        height: BOARD * k,
        overflow: 'hidden',
        borderRadius: 12 * k,
      }}
    >
      <svg aria-hidden viewBox={`0 0 ${BOARD} ${BOARD}`} width={BOARD * k} height={BOARD * k}>
        <rect width={BOARD} height={BOARD} fill={FELT} />
        {/* The shadow of the frame on the felt. */}
        <path d={`M0 0H${BOARD}V7H7V${BOARD}H0Z`} fill={withAlpha(colors.ink, 0.09)} />
        <path d={`M50 ${BASE.y}H${BOARD - 50}`} {...MARK} />
        <circle cx={RACK.x} cy={RACK.y} r={RACK.ring} {...MARK} />
        {POCKETS.map(({x, y}) => (
          <g key={`${x} ${y}`} stroke={colors.ink} strokeWidth={2.2}>
            <circle cx={x} cy={y} r={PR} fill={HOLE} />
            <path
              d={`M${x - PR + 4} ${y + 6}A${PR - 3} ${PR - 3} 0 0 0 ${x + PR - 4} ${y + 6}`}
              fill="none"
              stroke={withAlpha(WOOD, 0.55)}
            />
          </g>
        ))}
        <rect
          width={BOARD}
          height={BOARD}
          rx={12}
          fill="none"
          stroke={colors.ink}
          strokeWidth={4 / k}
        />
      </svg>
    </Box>
  </InkFrame>
))
