/** Sixteen scenes: the four seasons, each from morning to night. */
import {getTimeZone} from '../platform/time.ts'

export const SEASONS = ['spring', 'summer', 'autumn', 'winter'] as const
export const TODS = ['morning', 'day', 'dusk', 'night'] as const
export type Season = (typeof SEASONS)[number]
/** A time of day. */
export type Tod = (typeof TODS)[number]
export type WindowCombo = {season: Season; tod: Tod}

/** Local hours. */
const SUNRISE: Record<Season, number> = {spring: 6, summer: 5, autumn: 6.5, winter: 7}
const SUNSET: Record<Season, number> = {spring: 17.5, summer: 18.5, autumn: 17, winter: 16.5}
const DUSK_HOURS = 1.5

const SOUTHERN = /^(Australia|Antarctica)|^Pacific\/Auckland$/

function seasonOf(date: Date): Season {
  const turn = SOUTHERN.test(readTimeZone()) ? 2 : 0
  return SEASONS[(Math.floor((date.getMonth() + 10) / 3) + turn) % 4]!
}

function readTimeZone() {
  try {
    return getTimeZone() ?? ''
  } catch {
    return ''
  }
}

function todOf(date: Date, season: Season): Tod {
  const hour = date.getHours() + date.getMinutes() / 60
  const sunset = SUNSET[season]
  if (hour < SUNRISE[season] || hour >= sunset + DUSK_HOURS) return 'night'
  if (hour < 12) return 'morning'
  return hour < sunset ? 'day' : 'dusk'
}

export function nowCombo(date = new Date()): WindowCombo {
  const season = seasonOf(date)
  return {season, tod: todOf(date, season)}
}

export const comboKey = ({season, tod}: WindowCombo) => `${season}_${tod}`

export function comboFromKey(key: string): WindowCombo | null {
  const [first, second] = key.split('_')
  const season = SEASONS.find(each => each === first)
  const tod = TODS.find(each => each === second)
  return season && tod ? {season, tod} : null
}

export function nextCombo({season, tod}: WindowCombo): WindowCombo {
  const next = TODS[TODS.indexOf(tod) + 1]
  if (next) return {season, tod: next}
  return {season: SEASONS[(SEASONS.indexOf(season) + 1) % 4]!, tod: 'morning'}
}

/** Without leading zeros, unlike the days of the records: phones have it stored like this. */
export const dayKey = (date = new Date()) =>
  `${date.getFullYear()}-${date.getMonth() + 1}-${date.getDate()}`
