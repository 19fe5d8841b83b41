import {memo} from 'react'
import {cssEase} from '../../../platform/flights.ts'
import {Playing} from '../../../platform/Playing.tsx'
import {Text} from '../../../text/Text.tsx'
import {halo} from '../../../ui/halo.ts'
import {useSkin} from '../../../ui/skin.ts'
import {colors} from '../../../ui/theme.ts'

const way = (y: number, scale: number, opacity: number, offset: number) => ({
  transform: `translateY(${y}px) scale(${scale})`,
  opacity,
  offset,
})

/** Few keys, each with all values, so that every part of the way is even. */
const RISE = [
  way(0, 0.85, 1, 0),
  way(-13.8, 1.1, 0.925, 0.3),
  way(-27.6, 1.057, 0.85, 0.6),
  way(-46, 1, 0, 1),
]

export type Note = {id: number; text: string; left: number; top: number}

type FloatingNoteProps = {note: Note; onEnd: (id: number) => void}

/** A word that rises from where a bubble was. */
export const FloatingNote = memo(({note, onEnd}: FloatingNoteProps) => {
  const {id, left, top, text} = note
  return (
    <Playing
      untouchable
      hidden
      moves={[{frames: RISE, duration: 720, easing: cssEase.outQuad, done: () => onEnd(id)}]}
      style={{position: 'absolute', left: `${left}%`, top: `${top}%`}}
    >
      <Text type="small" lines={1} style={halo(useSkin()(colors.white))}>
        {text}
      </Text>
    </Playing>
  )
})
