import type {Move} from '../../platform/flights.ts'
import {Playing} from '../../platform/Playing.tsx'
import {Text} from '../../text/Text.tsx'

export type Boom = {id: number; x: number; y: number; art: string}

/** The word has this much room; the burst's rays reach farther out. */
const CORE = {width: 108, height: 94}
const RAYS = 24

const BURST: Move = {
  frames: [
    {offset: 0, transform: 'scale(0.55)', opacity: 0, easing: 'ease-out'},
    {offset: 0.16, transform: 'none', opacity: 1},
    {offset: 0.72, transform: 'scale(1.03)', opacity: 1},
    {offset: 1, transform: 'scale(1.04)', opacity: 0},
  ],
  duration: 900,
}

/** A comic burst with a word in it, which is gone at once. */
export function BoomSticker({
  boom,
  word,
  onEnd,
}: {
  boom: Boom
  word: string
  onEnd: (id: number) => void
}) {
  const {id, x, y, art} = boom
  const {width, height} = CORE
  return (
    <Playing
      untouchable
      hidden
      moves={[{...BURST, done: () => onEnd(id)}]}
      style={{
        position: 'absolute',
        left: x - width / 2,
        top: y - height / 2,
        ...CORE,
        alignItems: 'center',
        justifyContent: 'center',
      }}
    >
      <img
        src={art}
        alt=""
        width={width + 2 * RAYS}
        height={height + 2 * RAYS}
        style={{position: 'absolute', left: -RAYS, top: -RAYS, transform: 'rotate(-6deg)'}}
      />
      <Text type="gamePrompt" weight={600} lines={1} style={{transform: 'rotate(-6deg)'}}>
        {word}
      </Text>
    </Playing>
  )
}

/** Where a burst fits on a stage, as near as possible to where it happened. */
export const fitBoom = (x: number, y: number, width: number, height: number) => ({
  x: Math.max(60, Math.min(width - 60, x)),
  y: Math.max(53, Math.min(height - 53, y)),
})
