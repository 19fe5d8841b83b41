import {getCopy, type Lang} from '../copy/language.ts'
import {getActivityRegistry, getRetiredActivityTitle} from '../ui/activityRegistry.ts'

/** Old records name activities that are no longer offered; one that nobody knows shows its id. */
export const getActivityTitle = (id: string, lang: Lang) =>
  getActivityRegistry(lang).find(activity => activity.id === id)?.title ??
  getRetiredActivityTitle(id, lang) ??
  id

export const formatActivityNames = (ids: readonly string[] | undefined, lang: Lang) =>
  ids?.length
    ? ids.map(id => getActivityTitle(id, lang)).join(' / ')
    : getCopy(lang).history.noActivities
