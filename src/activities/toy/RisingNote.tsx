import {memo} from 'react'
import type {Move} from '../../platform/flights.ts'
import {Playing} from '../../platform/Playing.tsx'
import {Text} from '../../text/Text.tsx'
import {useSkin} from '../../theme/skin.ts'
import {colors} from '../../theme/theme.ts'
import {halo} from '../../ui/halo.ts'

export type RisingText = {id: number; text: string; x: number; y: number}

type RisingNoteProps = {
  note: RisingText
  /** Whether its position is in px, or in per cent of the stage. */
  unit: 'px' | '%'
  /** The move that `rising` returns. */
  rises: Move
  onEnd: (id: number) => void
}

/** A word that rises from where something happened. */
export const RisingNote = memo(({note, unit, rises, onEnd}: RisingNoteProps) => (
  <Playing
    untouchable
    hidden
    moves={[{...rises, done: () => onEnd(note.id)}]}
    style={{position: 'absolute', left: note.x + unit, top: note.y + unit}}
  >
    <Text type="small" lines={1} style={halo(useSkin()(colors.white))}>
      {note.text}
    </Text>
  </Playing>
))
