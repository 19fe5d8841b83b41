import {memo} from 'react'
import {Playing} from '../../platform/Playing.tsx'
import {Text} from '../../text/Text.tsx'
import {useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {halo} from '../../ui/halo.ts'
import {rising} from '../toy/rising.ts'

const RISES = rising({
  height: 46,
  duration: 720,
  scale: [0.85, 1.1],
  fade: {offset: 0.6, opacity: 0.85},
})

/** `x` and `y` in hundredths of the play area. */
export type Note = {id: number; text: string; x: number; y: number}

type FloatingNoteProps = {note: Note; onEnd: (id: number) => void}

/** A word that rises from where a bubble was. */
export const FloatingNote = memo(({note, onEnd}: FloatingNoteProps) => {
  const {id, x, y, text} = note
  return (
    <Playing
      untouchable
      hidden
      moves={[{...RISES, done: () => onEnd(id)}]}
      style={{position: 'absolute', left: `${x}%`, top: `${y}%`}}
    >
      <Text type="small" lines={1} style={halo(useSkin()(colors.white))}>
        {text}
      </Text>
    </Playing>
  )
})
