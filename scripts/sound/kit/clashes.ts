/** Finds where two players clash: notes a semitone apart, mostly writing mistakes. A bass is never counted. */
import {pitchName} from './harmony.ts'
import type {Part, Song, Written} from './song.ts'

type Held = {part: Part; note: Written}

/**
 * For how many beats notes 1 or 13 semitones apart may sound together before they clash. They never do if the current
 * chord contains both.
 */
const BEARABLE: Record<number, number> = {1: 0.35, 13: 0.45}

export function clashesOf(song: Song) {
  const held = song.parts
    .filter(({name, isBass}) => !name.includes('Drum') && !isBass)
    .flatMap(part => part.notes.map((note): Held => ({part, note})))
    .filter(({note}) => note.key && note.beats >= BEARABLE[1]!)
    .sort((a, b) => a.note.beat - b.note.beat)
  const found: [Held, Held][] = []
  for (const [i, one] of held.entries())
    for (const two of held.slice(i + 1)) {
      const [a, b] = [one.note, two.note]
      const together = Math.min(a.beat + a.beats, b.beat + b.beats) - b.beat
      if (b.beat > a.beat + a.beats - BEARABLE[1]!) break
      if (one.part === two.part || !(together >= BEARABLE[Math.abs(a.key - b.key)]!)) continue
      const chord = song.chordAt(Math.max(0, b.beat))
      if (!chord.has(a.key) || !chord.has(b.key)) found.push([one, two])
    }
  return found
}

/** Removes the notes of chords that clash with another player. */
export function leaveRoom(song: Song) {
  const spare = new Set(
    clashesOf(song)
      .flat()
      .map(({note}) => note)
      .filter(({chord}) => chord),
  )
  for (const part of song.parts) part.notes = part.notes.filter(note => !spare.has(note))
  return song
}

export const tellClash = (song: Song, clash: [Held, Held]) => {
  const [one, two] = clash.map(({part, note}) => `${part.name} ${pitchName(note.key)}`)
  return `${(clash[1].note.beat / song.beats).toFixed(2)} ${one}, ${two}`
}
