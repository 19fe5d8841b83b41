import {memo} from 'react'
import {cssEase} from '../../platform/flights.ts'
import {Playing} from '../../platform/Playing.tsx'
import {Text} from '../../text/Text.tsx'
import {halo} from '../../ui/halo.ts'
import {useSkin} from '../../ui/skin.ts'
import {colors} from '../../ui/theme.ts'
import {BIG_NOTE, NOTE_WIDTH} from './floatNotes.ts'

export type Note = {id: number; x: number; y: number; text: string; big: boolean}

const way = (offset: number, y: number, scale: number, opacity: number) => ({
  offset,
  transform: `translateY(${y}px) scale(${scale})`,
  opacity,
})
/** Each key has all values, so that every stretch of the way is even. */
const RISE = [
  way(0, 0, 0.8, 1),
  way(0.3, -13.8, 1.1, 0.945),
  way(0.55, -25.3, 1.064, 0.9),
  way(1, -46, 1, 0),
]

type FloatNoteProps = {note: Note; onEnd: (id: number) => void}

/** A shout that rises from a blow. */
export const FloatNote = memo(({note, onEnd}: FloatNoteProps) => {
  const sk = useSkin()
  const {id, x, y, text, big} = note
  return (
    <Playing
      untouchable
      hidden
      moves={[{frames: RISE, duration: 700, easing: cssEase.outQuad, done: () => onEnd(id)}]}
      style={{position: 'absolute', left: x, top: y, width: NOTE_WIDTH}}
    >
      <Text
        type="cardTitle"
        color={big ? 'red' : 'ink'}
        tail={0}
        style={{
          ...halo(sk(colors.white)),
          textAlign: 'center',
          ...(big && BIG_NOTE),
        }}
      >
        {text}
      </Text>
    </Playing>
  )
})
