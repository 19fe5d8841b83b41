import {cssEase, type Move} from '../../platform/flights.ts'
import {Playing} from '../../platform/Playing.tsx'
import {useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'

const LAVENDER = '#CBB6EE'
const LAVENDER_SHADE = '#A894D8'

/** Height of the whole sack, most of which is hidden in the bin. */
export const sackHeight = (compact: boolean) => 44 + (compact ? 62 : 118)

/** Both ears lean out and back. Stretching one box around them costs half as much as turning each. */
const TWITCH: Move[] = [
  {
    frames: {transform: ['none', 'scale(1.34, 0.9)']},
    duration: 400,
    easing: cssEase.inOutQuad,
    direction: 'alternate',
    iterations: Number.POSITIVE_INFINITY,
  },
]

type SackProps = {width: number; compact: boolean; wiggles: boolean}

/** The bin bag, tied with a ribbon. Its ears twitch while it waits to be taken out. */
export function Sack({width, compact, wiggles}: SackProps) {
  const ink = useSkin()(colors.ink)
  const line = {
    stroke: ink,
    strokeWidth: 3,
    strokeLinejoin: 'round',
    strokeLinecap: 'round',
  } as const
  const middle = width / 2
  const height = sackHeight(compact)
  const [left, right, foot] = [2, width - 2, height - 3]
  const sack = `M${middle - 9} 25C${middle - 16} 32 ${left + 16} 31 ${left + 6} 45C${left - 2} 60 ${left} ${foot - 34} ${left + 6} ${foot - 12}Q${left + 10} ${foot} ${left + 26} ${foot}H${right - 24}Q${right - 8} ${foot} ${right - 5} ${foot - 14}C${right + 1} ${foot - 36} ${right + 2} 60 ${right - 7} 44C${right - 16} 31 ${middle + 15} 33 ${middle + 9} 25z`
  return (
    <>
      <Playing
        moves={wiggles ? TWITCH : undefined}
        style={{position: 'absolute', top: -1, left: middle, transformOrigin: '0 26px'}}
      >
        <svg aria-hidden width={1} height={26} overflow="visible">
          {[-26, 26].map(turn => (
            <g key={turn} transform={`rotate(${turn} 0 26)`} fill="none" {...line}>
              <path d="M0 26C-7 19 -8 8 -3 2.5Q0 0 3.5 3C8 9 6 19 0 26z" fill={LAVENDER} />
              <path d="M0 21Q-1 13 0.5 8" strokeWidth={1.8} opacity={0.5} />
            </g>
          ))}
        </svg>
      </Playing>
      <svg aria-hidden width={width} height={height} overflow="visible">
        <path d={sack} fill={LAVENDER} />
        <path
          d={`M${right - 7} 46C${right + 1} 62 ${right} ${foot - 36} ${right - 6} ${foot - 14}Q${right - 8} ${foot - 2} ${right - 24} ${foot - 2}H${right - 40}Q${right - 16} ${foot - 20} ${right - 7} 46z`}
          fill={LAVENDER_SHADE}
        />
        <path d={sack} fill="none" {...line} />
        <path
          d={`M${middle - 6} 33Q${middle - 12} 42 ${middle - 24} 46M${middle + 1} 34Q${middle + 1} 44 ${middle - 3} 54M${middle + 7} 33Q${middle + 14} 41 ${middle + 27} 44`}
          fill="none"
          {...line}
          strokeWidth={2}
        />
        <path
          d={`M${middle - 10} 22Q${middle} 27 ${middle + 10} 22L${middle + 9} 29Q${middle} 33 ${middle - 9} 29z`}
          fill="#F24738"
          {...line}
          strokeWidth={2.6}
        />
      </svg>
    </>
  )
}
