/** Home's decorations for holidays. They let touches through, and move on the compositor. */
import {HOLIDAY_STICKERS} from '../../calendar/HolidaySticker.tsx'
import type {HolidayId} from '../../calendar/holidays.ts'
import type {Move} from '../../platform/flights.ts'
import {Playing} from '../../platform/Playing.tsx'
import {useReducedMotion} from '../../platform/screen.ts'
import {Box, PictureView, type Style} from '../../platform/views.tsx'
import {FILL} from '../../ui/styles.ts'
import {DECO_ART, type DecoArt, HOLIDAY_DECOR, type HolidayPiece} from './holidayPieces.ts'
import {useHomeMeasures} from './useHomeMeasures.ts'

const LOOP_MS = 3200
const SAMPLES = 24

const picture = (art: DecoArt) => `assets/holiday/deco/${art}.png`

type Wave = (time: number) => number

/** Swings from `a` to `b` and back, `cycles` times in a loop. */
const wave =
  (a: number, b: number, phase = 0, cycles = 1): Wave =>
  time =>
    a + ((b - a) * (1 - Math.cos(2 * Math.PI * (cycles * time + phase)))) / 2

const looping = (styleAt: (time: number) => Keyframe): Move => ({
  frames: Array.from({length: SAMPLES + 1}, (_, i) => styleAt(i / SAMPLES)),
  duration: LOOP_MS,
  iterations: Number.POSITIVE_INFINITY,
})

/** Returns a piece's CSS transform for each moment of the loop, from 0 to 1. */
function poseOf({move, rot = 0, phase = 0, flip}: HolidayPiece): (time: number) => string {
  const mirror = flip ? ' scaleX(-1)' : ''
  if (move === 'bob') {
    const y = wave(0, 4, phase)
    return time => `translateY(${y(time)}px) rotate(${rot}deg)${mirror}`
  }
  if (move === 'drift') {
    const [x, y] = [wave(-2, 2, phase + 0.25), wave(0, 5, phase)]
    return time => `translate(${x(time)}px, ${y(time)}px)`
  }
  if (!move) return () => `rotate(${rot}deg)${mirror}`
  const reach = move === 'swayTop' ? 6 : 4
  const angle = wave(rot - reach, rot + reach, phase)
  return time => `rotate(${angle(time)}deg)${mirror}`
}

const ORIGINS: Partial<Record<string, string>> = {swayBottom: '50% 100%', swayTop: '50% 0'}

function PieceImage({piece, style}: {piece: HolidayPiece; style?: Style}) {
  const calm = useReducedMotion()
  const {art, w = DECO_ART[art][0], move = '', left, right, top, bottom} = piece
  const [width, height] = DECO_ART[art]
  const pose = poseOf(piece)
  return (
    <Playing
      key={String(calm)}
      moves={piece.move && !calm ? [looping(time => ({transform: pose(time)}))] : undefined}
      style={{
        position: 'absolute',
        left,
        right,
        top,
        bottom,
        width: w,
        height: (w * height) / width,
        transform: pose(0),
        transformOrigin: ORIGINS[move],
        ...style,
      }}
    >
      <PictureView from={picture(art)} style={{width: '100%', height: '100%'}} />
    </Playing>
  )
}

type HolidayHeroDecorProps = {
  holiday: HolidayId
  /** Whether there is room for what floats above the card. */
  withTop: boolean
  /** Moves the sticker down, as a tag takes the card's upper right corner. */
  stickerBelowTag: boolean
}

/** The decorations on the hero card and above it. */
export function HolidayHeroDecor({holiday, withTop, stickerBelowTag}: HolidayHeroDecorProps) {
  const {short} = useHomeMeasures()
  const {top = []} = HOLIDAY_DECOR[holiday]
  return (
    <Box hidden untouchable style={FILL}>
      {withTop &&
        top.map((piece, i) => {
          const placed = short ? {...piece, ...piece.short} : piece
          const lowered = {...placed, top: (placed.top ?? 0) + (short ? 8 : 0)}
          return <PieceImage key={i} piece={lowered} />
        })}
      <HeroSticker holiday={holiday} top={stickerBelowTag ? 20 : -20} />
      {holiday === 'christmas' && <Lights />}
      {holiday === 'springFestival' && <Lanterns short={short} />}
    </Box>
  )
}

function HeroSticker({holiday, top}: {holiday: HolidayId; top: number}) {
  const from = HOLIDAY_STICKERS[holiday]
  return (
    <Box
      style={{
        position: 'absolute',
        right: -12,
        top,
        width: 72,
        height: 72,
        transform: 'rotate(12deg)',
      }}
    >
      <PictureView
        from={from}
        style={{
          ...FILL,
          width: 72,
          transform: 'translate(2px, 2px)',
          filter: 'brightness(0)',
          opacity: 0.18,
        }}
      />
      <PictureView from={from} style={{...FILL, width: 72}} />
    </Box>
  )
}

/** The cord that lights or lanterns hang from, along the card's lower edge. */
const Cord = ({art, height}: {art: DecoArt; height: number}) => (
  <PictureView
    from={picture(art)}
    fit="fill"
    style={{position: 'absolute', left: 0, top: 0, width: '100%', height}}
  />
)

const BULBS: DecoArt[] = ['bulb-red', 'bulb-yellow', 'bulb-green', 'bulb-blue']

function Lights() {
  const calm = useReducedMotion()
  return (
    <Box style={{position: 'absolute', left: 14, right: 14, bottom: -10, height: 14}}>
      <Cord art="lights-cord" height={14} />
      {Array.from({length: 7}, (_, i) => {
        const along = (i + 0.5) / 7
        const sag = 9 * Math.sin(Math.PI * ((3 * along) % 1))
        const glow = wave(1, 0.45, -i / 7, 2)
        return (
          <Playing
            key={`${i}${calm}`}
            moves={calm ? undefined : [looping(time => ({opacity: glow(time)}))]}
            style={{
              position: 'absolute',
              left: `calc(${along * 100}% - 8px)`,
              top: 2 + sag,
              width: 16,
              height: 24,
              opacity: glow(0),
              transform: `rotate(${i % 2 ? 8 : -8}deg)`,
              transformOrigin: '50% 1px',
            }}
          >
            <PictureView from={picture(BULBS[i % 4]!)} style={{width: 16, height: 24}} />
          </Playing>
        )
      })}
    </Box>
  )
}

function Lanterns({short}: {short: boolean}) {
  const w = short ? 21 : 24
  return (
    <Box style={{position: 'absolute', left: 40, right: 40, bottom: -4, height: 8}}>
      <Cord art="lantern-cord" height={8} />
      {[0, 1, 2].map(i => (
        <PieceImage
          key={i}
          piece={{art: 'lantern', w, top: 5.6, move: 'swayTop', phase: 0.3 * i}}
          style={{left: `calc(${((i + 0.5) / 3) * 100}% - ${w / 2}px)`}}
        />
      ))}
    </Box>
  )
}

type HolidayBelowDecorProps = {holiday: HolidayId; on: 'pill' | 'list'}

/** Small things on the corners of the random button, or a creature that peeks out from behind the list card. */
export function HolidayBelowDecor({holiday, on}: HolidayBelowDecorProps) {
  const {pill, list} = HOLIDAY_DECOR[holiday]
  const pieces = on === 'pill' ? pill : list ? [list] : []
  return (
    <Box hidden untouchable style={FILL}>
      {pieces.map((piece, i) => (
        <PieceImage key={i} piece={piece} />
      ))}
    </Box>
  )
}
