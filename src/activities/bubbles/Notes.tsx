import {pickLine} from '../../services/pickLine.ts'
import {useCues} from '../toy/Cues.ts'
import {RisingNote, type RisingText} from '../toy/RisingNote.tsx'
import {rising} from '../toy/rising.ts'
import {overlap, useFleeting} from '../toy/useFleeting.ts'
import type {BubblePart} from './bubblePart.ts'

/** Size of a remark, in percent of the play area. */
const ROOM = {width: 30, height: 10}

const RISES = rising({
  height: 46,
  duration: 720,
  scale: [0.85, 1.1],
  fade: {offset: 0.6, opacity: 0.85},
})

/** Remarks that rise from some of the popped bubbles. */
export function Notes({round, copy}: BubblePart) {
  const [notes, add, drop] = useFleeting<RisingText>(3)
  useCues(round.cues, cue => {
    if (cue.kind !== 'note') return
    const {left: x, top: y} = cue.bubble
    const note = {id: cue.id, x, y, text: pickLine(copy.popFlavorLines)!}
    add(note, other => overlap(other, note, ROOM))
  })
  return notes.map(note => (
    <RisingNote key={note.id} note={note} unit="%" rises={RISES} onEnd={drop} />
  ))
}
