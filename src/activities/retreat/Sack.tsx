/*
 * Draws a tied sack as SVG, fitted to the given width, with two ears that can twitch. The ears are
 * separate elements, so each can turn on its own, and they are painted before the body, whose neck
 * and ribbon then cover their roots. Height comes from `sackHeight`, which callers can use too, so
 * that a box around the sack agrees with the drawing.
 */
import {cssEase, type Move} from '../../platform/flights.ts'
import {Playing} from '../../platform/Playing.tsx'
import {useSkin} from '../../ui/skin.ts'
import {colors} from '../../ui/theme.ts'

const LAVENDER = '#CBB6EE'
const LAVENDER_SHADE = '#A894D8'

/** Most of it hides in the bin. */
export const sackHeight = (compact: boolean) => 44 + (compact ? 62 : 118)

/**
 * The side mirrors the swing: 26 to 36 degrees for 1, -26 to -36 for -1. Its first frame equals
 * the ear's resting turn, and `alternate` brings it back without a jump.
 */
const wiggle = (side: 1 | -1): Move[] => [
  {
    frames: {transform: [`rotate(${26 * side}deg)`, `rotate(${36 * side}deg)`]},
    duration: 400,
    easing: cssEase.inOutQuad,
    direction: 'alternate',
    iterations: Number.POSITIVE_INFINITY,
  },
]
/**
 * Built once outside the component, so each render passes the same arrays.
 */
const EARS = [wiggle(-1), wiggle(1)] as const

/** Tied with a ribbon; its ears twitch while it waits. */
export function Sack({
  width,
  compact,
  wiggles,
}: {
  width: number
  compact: boolean
  wiggles: boolean
}) {
  const ink = useSkin()(colors.ink)
  // Shared by all the outlines. Thinner lines give their own `strokeWidth` after the spread, as
  // the later prop wins.
  const line = {
    stroke: ink,
    strokeWidth: 3,
    strokeLinejoin: 'round',
    strokeLinecap: 'round',
  } as const
  const middle = width / 2
  const height = sackHeight(compact)
  // Insets that keep the stroke within the size. A compact sack 100 wide is 106 high and gets left
  // 2, right 98 and foot 103.
  const [left, right, foot] = [2, width - 2, height - 3]
  // The ends near the neck hang on `middle`, the sides on `left` and `right`, and the bottom on
  // `foot`. Thus a wider or taller sack stretches between them while its neck and corners keep
  // their size.
  const sack = `M${middle - 9} 25C${middle - 16} 32 ${left + 16} 31 ${left + 6} 45C${left - 2} 60 ${left} ${foot - 34} ${left + 6} ${foot - 12}Q${left + 10} ${foot} ${left + 26} ${foot}H${right - 24}Q${right - 8} ${foot} ${right - 5} ${foot - 14}C${right + 1} ${foot - 36} ${right + 2} 60 ${right - 7} 44C${right - 16} 31 ${middle + 15} 33 ${middle + 9} 25z`
  // An ear starts at -1 and is 26 high, so it turns about y 25, just where the outline of the neck
  // begins.
  return (
    <>
      {EARS.map((moves, i) => (
        <Playing
          // biome-ignore lint/suspicious/noArrayIndexKey: left and right
          key={i}
          moves={wiggles ? moves : undefined}
          style={{
            position: 'absolute',
            top: -1,
            left: middle - 8,
            width: 16,
            height: 26,
            transformOrigin: 'bottom',
            transform: `rotate(${i ? 26 : -26}deg)`,
          }}
        >
          <svg aria-hidden width={16} height={26} overflow="visible">
            <path d="M8 26C1 19 0 8 5 2.5Q8 0 11.5 3C16 9 14 19 8 26z" fill={LAVENDER} {...line} />
            <path d="M8 21Q7 13 8.5 8" fill="none" {...line} strokeWidth={1.8} opacity={0.5} />
          </svg>
        </Playing>
      ))}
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
