import {getCopy, type Lang} from '../copy/language.ts'
import {JOINER, NO_BREAK_SPACE} from '../text/characters.ts'
import {keepSegments} from '../text/glue.ts'
import {getActivityRegistry, getRetiredActivityTitle} from '../ui/activityRegistry.ts'

/** Old records may have activities that are no longer offered. For an unknown one, the id is shown. */
export const getActivityTitle = (id: string, lang: Lang) =>
  getActivityRegistry(lang).find(activity => activity.id === id)?.title ??
  getRetiredActivityTitle(id, lang) ??
  id

const joinTitles = (ids: readonly string[], lang: Lang) =>
  ids.map(id => getActivityTitle(id, lang)).join(' / ')

export const formatActivityNames = (ids: readonly string[] | undefined, lang: Lang) =>
  ids?.length ? joinTitles(ids, lang) : getCopy(lang).history.noActivities

/** Joins the titles of activities. Lines break only between titles, after the slash. */
export const keepTitles = (ids: readonly string[], lang: Lang) =>
  keepSegments(joinTitles(ids, lang), ' / ')
    .replaceAll('-', `-${JOINER}`)
    .replaceAll(' /', `${NO_BREAK_SPACE}/`)
