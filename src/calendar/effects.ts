/** Which activity helps most, over all rounds. */
import type {Lang} from '../copy/language.ts'
import {type RescueSession, rescueDrop} from '../store/rescueSessions.ts'
import {getActivityTitle} from './activityTitles.ts'

export type ActivityEffect = {
  id: string
  title: string
  /** Rounds in which it was played, and how many of them made the anger fall. */
  count: number
  landed: number
  /** The mean drop in the rounds that made it fall. */
  average?: number
}

/** The best comes first. Equals are ordered by how often they were played, then by how recently. */
export function rankEffects(rescues: readonly RescueSession[], lang: Lang): ActivityEffect[] {
  const totals = new Map<string, {count: number; landed: number; total: number}>()
  for (const round of rescues) {
    const drop = rescueDrop(round) ?? 0
    for (const id of round.activitiesPlayed) {
      const {count, landed, total} = totals.get(id) ?? {count: 0, landed: 0, total: 0}
      totals.set(id, {count: count + 1, landed: landed + Number(drop > 0), total: total + drop})
    }
  }
  return [...totals]
    .map(([id, {count, landed, total}]) => ({
      id,
      title: getActivityTitle(id, lang),
      count,
      landed,
      average: landed ? Math.round(total / landed) : undefined,
    }))
    .sort((a, b) => (b.average ?? 0) - (a.average ?? 0) || b.count - a.count)
}
