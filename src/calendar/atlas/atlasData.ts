/** Which officers the user has met so far. This isn't stored, but counted from the records each time. */
import type {Lang} from '../../copy/language.ts'
import {BOY_VENT_IDS} from '../../root/partner.ts'
import {getDateKey} from '../../services/dates.ts'
import type {SecretId, SecretsFound} from '../../services/secrets.ts'
import type {VentSession} from '../../store/ventSessions.ts'
import type {ActivityId} from '../../ui/activities.ts'
import type {DutyOfficer} from '../../ui/faces/DutyOfficer.ts'
import {dutyKeyOf, type RosterKey, rosterKeys} from '../../ui/faces/roster.ts'
import {type DayRecords, getDayStamp, groupByDate} from '../dayStamps.ts'
import {type HolidayId, holidayOn} from '../holidays.ts'

type Meeting = {
  count: number
  /** Date key of the first time. */
  first: string
}

type HolidayStamp = {
  date: string
  holiday: HolidayId
  officer?: DutyOfficer
  sunny: boolean
}

export type AtlasData = {
  met: Partial<Record<RosterKey, Meeting>>
  sunnyDays: number
  /** Holidays with a stamp, the oldest first. None in partner mode. */
  holidays: HolidayStamp[]
  secrets: SecretsFound
}

/** The secrets in the order in which they are shown, and the activity in which each hides. */
const SECRET_ORDER: {id: SecretId; activity: ActivityId}[] = [
  {id: 'goldFish', activity: 'woodfish'},
  {id: 'diruviBubble', activity: 'bubbles'},
  {id: 'fortune', activity: 'smash'},
  {id: 'oddQuestion', activity: 'channel'},
  {id: 'cutDiruvi', activity: 'swat'},
  {id: 'melon', activity: 'swat'},
]

export const secretsOf = (boyMode: boolean) =>
  SECRET_ORDER.filter(({activity}) => !boyMode || BOY_VENT_IDS.includes(activity))

type Family = {title: 'comfort' | 'vent' | 'more'; keys: RosterKey[]}

const isComfort = (key: RosterKey) => key.startsWith('comfort')

export function familiesOf(boyMode: boolean): Family[] {
  const vents = rosterKeys().filter(key => !isComfort(key) && key !== 'notes')
  if (boyMode)
    return [
      {title: 'vent', keys: vents.filter(key => BOY_VENT_IDS.some(id => id === key))},
      {title: 'more', keys: ['notes']},
    ]
  return [
    {title: 'comfort', keys: rosterKeys().filter(isComfort)},
    {title: 'vent', keys: vents},
    {title: 'more', keys: ['notes']},
  ]
}

export function atlasCount({met}: Pick<AtlasData, 'met'>, boyMode: boolean) {
  const keys = familiesOf(boyMode).flatMap(family => family.keys)
  return {met: keys.filter(key => met[key]).length, total: keys.length}
}

export function countMeetings({rescues, vents, notes}: DayRecords, boyMode: boolean) {
  const met: AtlasData['met'] = {}
  const meet = (key: RosterKey, date: string) => {
    const {count = 0, first = date} = met[key] ?? {}
    met[key] = {count: count + 1, first: date < first ? date : first}
  }
  const playedOn = new Set<string>()
  const played: readonly (VentSession & {comfortMode?: string})[] = boyMode ? vents : rescues
  for (const {completedAt, activitiesPlayed, comfortMode} of played) {
    const date = getDateKey(new Date(completedAt))
    const key = dutyKeyOf(activitiesPlayed, comfortMode, boyMode)
    playedOn.add(date)
    meet(key, date)
    // Each comfort mode has its own officer. Meeting one counts as meeting the main comfort officer, too.
    if (key.startsWith('comfort:')) meet('comfort', date)
  }
  for (const date of groupByDate(notes, ({savedAt}) => savedAt).keys())
    if (!playedOn.has(date)) meet('notes', date)
  return met
}

export function findHolidayStamps(
  {rescues, notes}: DayRecords,
  sunnyDays: ReadonlySet<string>,
  receiptIds: ReadonlySet<string>,
  lang: Lang,
): HolidayStamp[] {
  const rounds = groupByDate(rescues, ({completedAt}) => completedAt)
  const written = groupByDate(notes, ({savedAt}) => savedAt)
  const dates = [...new Set([...rounds.keys(), ...written.keys(), ...sunnyDays])].sort()
  return dates.flatMap(date => {
    const holiday = holidayOn(date, lang)
    if (!holiday) return []
    const day = {rescues: rounds.get(date) ?? [], vents: [], notes: written.get(date) ?? []}
    const {duty, sunny} = getDayStamp(day, false, sunnyDays.has(date), receiptIds)
    return duty || sunny ? {date, holiday, officer: duty?.officer, sunny} : []
  })
}
