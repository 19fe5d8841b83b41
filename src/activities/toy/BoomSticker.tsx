import type {Move} from '../../platform/flights.ts'
import {Playing} from '../../platform/Playing.tsx'
import {clamp} from '../../services/numbers.ts'
import type {Size} from '../../services/points.ts'
import {textWidth} from '../../text/fit.ts'
import {Text} from '../../text/Text.tsx'
import {useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {CENTRED, softCard} from '../../ui/styles.ts'

export type Boom = Size & {
  id: number
  word: string
  fontSize: number
  left: number
  top: number
  /** The picture of a burst. Without it, the word is on a plain card. */
  art?: string
}

/** The room for a word in a burst, whose rays reach this much farther out. */
const CORE = {width: 108, height: 94}
const RAYS = 24
const WEIGHT = 700
/** The closest it gets to the edge of the stage, where it would be cut off. */
const MARGIN = 4

/** The size of a burst, or of a card. Long words make it larger. */
export function sizeBoom(word: string, scale = 1, card = false) {
  const fontSize = Math.round(20 * scale)
  const long = textWidth(word, fontSize, WEIGHT)
  const k = Math.max(scale, (long + 50) / CORE.width)
  return card
    ? {fontSize, width: long + 36, height: 46 * scale}
    : {fontSize, width: k * CORE.width, height: k * CORE.height}
}

/** Centres it on that point of the stage, or as near as it fits. */
export const placeBoom = (size: Size, x: number, y: number, stage: Size) => ({
  left: clamp(x - size.width / 2, MARGIN, stage.width - size.width - MARGIN),
  top: clamp(y - size.height / 2, MARGIN, stage.height - size.height - MARGIN),
})

const BURST: Move = {
  frames: [
    {offset: 0, transform: 'scale(0.55)', opacity: 0, easing: 'ease-out'},
    {offset: 0.16, transform: 'none', opacity: 1},
    {offset: 0.7, transform: 'scale(1.03)', opacity: 1},
    {offset: 1, transform: 'translateY(-8px) scale(1.04)', opacity: 0},
  ],
  duration: 900,
}

/** A comic burst with a word in it, which is gone in less than a second. */
export function BoomSticker({boom, onEnd}: {boom: Boom; onEnd: (id: number) => void}) {
  const {id, word, fontSize, left, top, width, height, art} = boom
  const sk = useSkin()
  const rays = (RAYS * width) / CORE.width
  return (
    <Playing
      untouchable
      hidden
      moves={[{...BURST, done: () => onEnd(id)}]}
      style={{
        position: 'absolute',
        left,
        top,
        width,
        height,
        ...CENTRED,
        ...(!art && {
          ...softCard(sk),
          borderWidth: 2,
          borderColor: sk(colors.ink),
          backgroundColor: '#FFFDF6',
        }),
      }}
    >
      {art && (
        <img
          src={art}
          alt=""
          width={width + 2 * rays}
          height={height + 2 * rays}
          style={{position: 'absolute', left: -rays, top: -rays, transform: TURN}}
        />
      )}
      <Text type="gamePrompt" weight={WEIGHT} lines={1} style={{fontSize, transform: TURN}}>
        {word}
      </Text>
    </Playing>
  )
}

const TURN = 'rotate(-7deg)'
