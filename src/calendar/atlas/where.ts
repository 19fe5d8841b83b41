/** Says where an officer works, with good line breaks. */
import {type ComfortModeId, getComfortCopy} from '../../activities/comfort/comfortCopy.ts'
import type {Lang} from '../../copy/language.ts'
import {BREAK, NO_BREAK_SPACE} from '../../text/characters.ts'
import {textEms} from '../../text/fit.ts'
import {keepSegments, keepTail, keepWords} from '../../text/glue.ts'
import {getActivityRegistry} from '../../ui/activityRegistry.ts'
import type {RosterKey} from '../../ui/faces/roster.ts'
import {getAtlasCopy} from './atlasCopy.ts'
import {jaGoFind} from './jaGoFind.ts'

export const titleOf = (activity: string, lang: Lang) =>
  getActivityRegistry(lang).find(({id}) => id === activity)?.title ?? ''

export function whereIs(key: RosterKey, lang: Lang) {
  if (key === 'notes') return getAtlasCopy(lang).notesHint
  const [activity = '', mode] = key.split(':')
  if (!mode) return titleOf(activity, lang)
  return getComfortCopy(lang).modes[mode as ComfortModeId].title.replaceAll(BREAK, '')
}

/** How far a hint may shrink when the name in it is wider than a line. */
export const LEAST_HINT = 0.85

/** The hint below an officer that hasn't been met yet. The name of the place stays on one line if it fits. */
export function glueHint(key: RosterKey, lang: Lang, width: number, fontSize: number) {
  const where = whereIs(key, lang)
  if (key === 'notes') return keepTail(breakAfter('、', where, lang))
  const line = getAtlasCopy(lang).goFind(where)
  const fits = (text: string, more = 0) => (textEms(text) + more) * fontSize <= width
  switch (lang) {
    case 'ja':
      return jaGoFind(line, where, width / fontSize / LEAST_HINT)
    case 'ko':
      return fits(where, 2.5) ? line.replaceAll(where, where.replaceAll(' ', NO_BREAK_SPACE)) : line
    case 'zh':
      return fits(`「${where}」`) ? keepWords(line, [where]) : keepTail(line)
    default:
      return keepTail(line)
  }
}

/** Makes a Chinese text break only after these commas, where it reads best. */
export const breakAfter = (comma: '，' | '、', text: string, lang: Lang) =>
  lang === 'zh' ? keepSegments(text, comma) : text
