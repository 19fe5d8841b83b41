import {memo} from 'react'
import {Playing} from '../../platform/Playing.tsx'
import {Text} from '../../text/Text.tsx'
import {useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {halo} from '../../ui/halo.ts'
import {rising} from '../toy/rising.ts'
import {BIG_NOTE, NOTE_WIDTH} from './floatNotes.ts'

export type Note = {id: number; x: number; y: number; text: string; big: boolean}

const RISES = rising({
  height: 46,
  duration: 700,
  scale: [0.8, 1.1],
  fade: {offset: 0.55, opacity: 0.9},
})

type FloatNoteProps = {note: Note; onEnd: (id: number) => void}

/** A shout that rises from a blow. */
export const FloatNote = memo(({note, onEnd}: FloatNoteProps) => {
  const sk = useSkin()
  const {id, x, y, text, big} = note
  return (
    <Playing
      untouchable
      hidden
      moves={[{...RISES, done: () => onEnd(id)}]}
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
