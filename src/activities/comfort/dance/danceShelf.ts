/** Which songs there are to dance to, and which one comes next. */
import {forLang, type Lang} from '../../../copy/language.ts'
import {markUsed, pickOneFresh} from '../../../services/recentContent.ts'
import {
  DANCE_TRACKS,
  type DanceTrack,
  SONG_FILES,
  TOY_SONGS,
  type ToySong,
  type Vibe,
} from './danceTracks.ts'

export type ShelfGroup = {group: 'built' | ToySong['pack']; tracks: DanceTrack[]}

function playableToySong(song: ToySong): DanceTrack | undefined {
  const source = SONG_FILES[song.id]
  return source === undefined ? undefined : {...song, source}
}

const playableToySongs = (group?: ToySong['pack']) =>
  TOY_SONGS.filter(({pack}) => !group || pack === group)
    .map(playableToySong)
    .filter(track => track !== undefined)

export const tracksFor = (lang: Lang) => [...forLang(DANCE_TRACKS, lang), ...playableToySongs()]

const memoryOf = (lang: Lang) => `comfortDance-${lang}`

/** Picks a song that wasn't played lately. */
export const pickDanceTrack = (lang: Lang) =>
  pickOneFresh(memoryOf(lang), tracksFor(lang), ({id}) => id)!

/** A song chosen by hand counts as just played, too. */
export const markDancePicked = (lang: Lang, id: string) => markUsed(memoryOf(lang), id)

export function danceShelf(lang: Lang): ShelfGroup[] {
  const packs = ['songsZh', 'songsEn'] as const
  const toys = lang === 'zh' ? packs : [...packs].reverse()
  return [
    {group: 'built' as const, tracks: forLang(DANCE_TRACKS, lang)},
    ...toys.map(group => ({group, tracks: playableToySongs(group)})),
  ].filter(({tracks}) => tracks.length > 0)
}

export function danceVibe({vibe, bpm}: DanceTrack): Vibe {
  if (vibe) return vibe
  if (bpm >= 132) return 'hot'
  return bpm < 115 ? 'low' : 'mid'
}
