import {DANCE_TRACKS} from '../../../src/activities/comfort/dance/danceTracks.ts'
import {clock, Song, steady} from './song.ts'

/** An empty song for the dance mode. Its clock is the one that the app's lights follow. */
export function danceSong(id: string, metre?: ConstructorParameters<typeof Song>[2]) {
  const track = Object.values(DANCE_TRACKS)
    .flatMap(tracks => tracks ?? [])
    .find(track => track.id === id)
  if (!track) throw new Error(`No dance track ${id}`)
  const {seconds, tempo, bpm, firstBeat} = track
  return new Song(seconds, tempo ? clock(tempo) : steady(bpm, firstBeat), metre)
}
