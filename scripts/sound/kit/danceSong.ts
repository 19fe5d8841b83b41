import {DANCE_TRACKS} from '../../../src/activities/comfort/dance/danceTracks.ts'
import {clock, Song, steady} from './song.ts'

/** A song of the dance mode, empty: the app's lights go by the same clock. */
export function danceSong(id: string, metre?: ConstructorParameters<typeof Song>[2]) {
  const track = Object.values(DANCE_TRACKS)
    .flatMap(tracks => tracks ?? [])
    .find(track => track.id === id)
  if (!track) throw new Error(`No dance track ${id}`)
  const {seconds, tempo, bpm, firstBeat} = track
  return new Song(seconds, tempo ? clock(tempo) : steady(bpm, firstBeat), metre)
}
