import {useRef} from 'react'
import {useReducedMotion} from '../../platform/screen.ts'
import {type Boom, BoomSticker, placeBoom, sizeBoom} from '../toy/BoomSticker.tsx'
import {useCues} from '../toy/Cues.ts'
import {useFleeting} from '../toy/useFleeting.ts'
import {writeButtonWidth} from '../write/WriteButton.tsx'
import type {TearEngine} from './TearEngine.ts'
import type {TearCopy} from './tearCopy.ts'

const BOOM_ART = [0, 1, 2, 3].map(i => `assets/tear/boom-${i}.png`)
/** How far a word appears above the place where something happened, in px. */
const ABOVE = 10
/** Lower edge of the write button in the upper right corner. It would cover a word that is higher up. */
const BUTTON_ENDS = 46
/** How much of a burst's bare rim the button may cover. */
const RIM = 12

type TearBoomsProps = {
  toy: TearEngine
  copy: TearCopy
  /** Left edge of the toy's own stage, px per unit, and the size of the whole stage. */
  left: number
  scale: number
  width: number
  height: number
}

/** Short words that burst out of the toy. */
export function TearBooms({toy, copy, left, scale, width, height}: TearBoomsProps) {
  const calm = useReducedMotion()
  const lastId = useRef(0)
  const [booms, add, drop] = useFleeting<Boom>(3)
  useCues(toy.cues, cue => {
    if (cue.kind !== 'boom' || calm) return
    const id = ++lastId.current
    const word = copy.booms[cue.word]
    const quiet = cue.word === 'phew'
    const size = sizeBoom(word, cue.scale, quiet)
    const y = cue.y * scale - size.height / 2 - ABOVE
    const place = (room: number) => placeBoom(size, left + cue.x * scale, y, {width: room, height})
    const wordTop = place(width).top + (size.height - size.fontSize) / 2
    const isBesideButton = toy.round!.canWrite && wordTop < BUTTON_ENDS
    add({
      id,
      word,
      art: quiet ? undefined : BOOM_ART[id % BOOM_ART.length],
      ...size,
      ...place(isBesideButton ? width - writeButtonWidth(copy.write) + RIM : width),
    })
  })
  return booms.map(boom => <BoomSticker key={boom.id} boom={boom} onEnd={drop} />)
}
