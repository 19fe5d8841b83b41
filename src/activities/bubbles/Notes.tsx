import {pickLine} from '../../services/pickLine.ts'
import {useCues} from '../toy/Cues.ts'
import {useFleeting} from '../toy/useFleeting.ts'
import type {BubblePart} from './bubblePart.ts'
import {FloatingNote, type Note} from './FloatingNote.tsx'

/** A word on some of the pops. */
export function Notes({round, copy}: BubblePart) {
  const [notes, add, drop] = useFleeting<Note>(3)
  useCues(round.cues, cue => {
    if (cue.kind !== 'note') return
    const {left, top} = cue.bubble
    add({id: cue.id, left, top, text: pickLine(copy.popFlavorLines)!})
  })
  return notes.map(note => <FloatingNote key={note.id} note={note} onEnd={drop} />)
}
