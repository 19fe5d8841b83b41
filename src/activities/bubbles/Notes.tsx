import {pickLine} from '../../services/pickLine.ts'
import {useCues} from '../toy/Cues.ts'
import {overlap, useFleeting} from '../toy/useFleeting.ts'
import type {BubblePart} from './bubblePart.ts'
import {FloatingNote, type Note} from './FloatingNote.tsx'

/** What a word takes up, in parts of the play area. */
const ROOM = {width: 30, height: 10}

/** A word on some of the pops. */
export function Notes({round, copy}: BubblePart) {
  const [notes, add, drop] = useFleeting<Note>(3)
  useCues(round.cues, cue => {
    if (cue.kind !== 'note') return
    const {left: x, top: y} = cue.bubble
    const note = {id: cue.id, x, y, text: pickLine(copy.popFlavorLines)!}
    add(note, other => overlap(other, note, ROOM))
  })
  return notes.map(note => <FloatingNote key={note.id} note={note} onEnd={drop} />)
}
