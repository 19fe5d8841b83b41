/** Counts what is used each day, without any names, and sends past days to the maker's site. */
import {IS_PVQ_TOOL, USAGE_STATS_ENDPOINT, USAGE_STATS_LIVE} from '../copy/buildFlags.ts'
import type {PhoneEvents} from '../platform/PhoneApi.ts'
import {phone} from '../platform/phone.ts'
import {USAGE_KEY} from './clearing.ts'
import {createRecord} from './createRecord.ts'
import {getDateKey, getDayDistance} from './dates.ts'
import {hapticNotice} from './haptics.ts'
import {isRecord} from './json.ts'

const SAVE_DELAY = 800
const DAYS_KEPT = 14
/** Whether the site has taken the day, or never will. */
const isSettled = (status: number) =>
  (status >= 200 && status < 300) || status === 400 || status === 413
/** In ms. The longest time that phones accept, as the site may take its time. */
const NO_TIMEOUT = 2 ** 31 - 1
/** The app's own links that take a developer's phone out of the counts, and back in. */
const DEV_PHONE_LINK = /^co\.ombly\.app:\/\/dev-phone(-off)?\/?$/

export type StatsContext = {
  v: string
  lang: string
  mode: 'girl' | 'boy'
  settings: {sound: boolean; haptics: boolean; cooldown: boolean; unlimited: boolean}
}

/** A day as it is stored and sent. */
type UsageDayBundle = {day: string} & StatsContext & {
    installed: string
    /** Events and how often they came. */
    n: Record<string, number>
  }

type UsageStatsRecord = {
  /** Missing when the app was installed before it began to count. */
  installedOn?: string
  /** The last day on which the app sent something, or tried to. */
  triedOn?: string
  devPhone?: true
  days: UsageDayBundle[]
}

function read(stored: unknown): UsageStatsRecord | undefined {
  if (!isRecord(stored)) return
  const {installedOn, triedOn, devPhone, days} = stored
  return {
    installedOn: typeof installedOn === 'string' ? installedOn : undefined,
    triedOn: typeof triedOn === 'string' ? triedOn : undefined,
    devPhone: devPhone === true || undefined,
    days: Array.isArray(days) ? days.filter(isDay) : [],
  }
}

const isDay = (value: unknown): value is UsageDayBundle =>
  isRecord(value) &&
  typeof value.day === 'string' &&
  isRecord(value.n) &&
  Object.values(value.n).every(count => typeof count === 'number')

function dropOldDays(record: UsageStatsRecord) {
  const today = getDateKey()
  record.days = record.days.filter(({day}) => getDayDistance(day, today) <= DAYS_KEPT)
}

/** Returns how long ago the app was installed, too roughly to identify its user. */
export function installBucket(installedOn: string | undefined, day: string) {
  if (!installedOn) return 'before'
  const age = getDayDistance(installedOn, day)
  if (age <= 0) return 'day0'
  if (age <= 7) return '1-7d'
  return age <= 30 ? '8-30d' : '30d+'
}

/** The counts of one run of the app. The rest of the app uses the functions at the end of this file. */
export class UsageStats {
  private readonly store = createRecord(USAGE_KEY, read)
  private record?: UsageStatsRecord
  private loading?: Promise<UsageStatsRecord>
  private context?: StatsContext
  /** Events that wait for the record and the context. */
  private pending: string[] = []
  private roundEnded = false
  private sending = false
  private saveTimer?: ReturnType<typeof setTimeout>

  constructor(private readonly endpoint: string) {}

  start() {
    let state: PhoneEvents['state'] = 'active'
    phone.on('state', next => {
      if (next === 'background') this.save().catch(() => {})
      if (next === 'active' && state === 'background') this.countOpen()
      state = next
    })
    const followLink = (link: string | null) => {
      const [matches, off] = DEV_PHONE_LINK.exec(link ?? '') ?? []
      if (matches) this.setDevPhone(!off).catch(() => {})
    }
    phone.on('link', followLink)
    followLink(phone.firstLink())
    this.countOpen()
  }

  count(event: string) {
    if (event.endsWith('.done') || event.startsWith('after.') || event === 'hold.note')
      this.roundEnded = true
    this.pending.push(event)
    this.countPending()
  }

  setContext(context: StatsContext) {
    this.context = context
    const today = this.getDay(getDateKey())
    if (today) {
      Object.assign(today, context)
      this.saveSoon()
    }
    this.countPending()
  }

  /** Does nothing unless the user finished something since the last call. Stops once `isAllowed` returns false. */
  async sendAfterRound(isAllowed = () => true) {
    if (!this.roundEnded) return
    this.roundEnded = false
    if (this.sending) return
    this.sending = true
    await this.sendPastDays(isAllowed).catch(() => {})
    this.sending = false
  }

  /** Fails when the days can't be removed from the phone. */
  async clear() {
    const record = await this.load()
    record.days = []
    this.pending = []
    await this.save()
  }

  private countOpen() {
    this.load().catch(() => {})
    this.count('open')
    const hour = new Date().getHours()
    if (hour >= 23 || hour < 5) this.count('open.late')
  }

  private countPending() {
    if (!this.record || !this.context || !this.pending.length) return
    const events = this.pending
    this.pending = []
    if (this.record.devPhone) return
    const today = this.getDay(getDateKey()) ?? this.addDay(getDateKey(), this.context)
    for (const event of events) today.n[event] = (today.n[event] ?? 0) + 1
    this.saveSoon()
  }

  private getDay(day: string) {
    return this.record?.days.find(bundle => bundle.day === day)
  }

  private addDay(day: string, {v, lang, mode, settings}: StatsContext) {
    const installed = installBucket(this.record?.installedOn, day)
    const n = {'os.android': 1}
    const bundle: UsageDayBundle = {day, v, lang, mode, settings, installed, n}
    this.record?.days.push(bundle)
    return bundle
  }

  /** Excludes a developer's phone from the counts, or includes it again. */
  private async setDevPhone(on: boolean) {
    const record = await this.load()
    record.devPhone = on || undefined
    if (on) {
      record.days = []
      this.pending = []
    }
    await this.save()
    hapticNotice(on ? 'success' : 'warning')
  }

  /** Tries at most once a day. What the site doesn't take waits for the next day. */
  private async sendPastDays(isAllowed: () => boolean) {
    const record = await this.load()
    const today = getDateKey()
    const past = record.days.filter(({day}) => day < today)
    if (!this.endpoint || record.devPhone || !past.length || record.triedOn === today) return
    // Must be stored before the first request, or a restart would send again today.
    record.triedOn = today
    await this.save()
    try {
      for (const bundle of past) {
        if (!isAllowed()) break
        if (!record.days.includes(bundle)) continue // wiped meanwhile
        const {status} = await phone.http({
          method: 'POST',
          url: this.endpoint,
          headers: {'Content-Type': 'application/json'},
          body: JSON.stringify(bundle),
          timeout: NO_TIMEOUT,
        })
        if (!isSettled(status)) break
        record.days = record.days.filter(({day}) => day !== bundle.day)
        await this.save()
      }
    } finally {
      await this.save()
    }
  }

  /** Reads the record once. After a failure, the next call tries again. */
  private load() {
    this.loading ??= this.read().catch(error => {
      this.loading = undefined
      throw error
    })
    return this.loading
  }

  private async read() {
    const [stored, keys] = await Promise.all([
      this.store.load(),
      phone.store.keys().catch(() => []),
    ])
    this.record = stored
    if (!this.record) {
      const isUpdate = keys.some(key => key.startsWith('ombly:') && key !== USAGE_KEY)
      this.record = {installedOn: isUpdate ? undefined : getDateKey(), days: []}
      this.save().catch(() => {})
    }
    dropOldDays(this.record)
    this.countPending()
    return this.record
  }

  private saveSoon() {
    clearTimeout(this.saveTimer)
    this.saveTimer = setTimeout(() => this.save().catch(() => {}), SAVE_DELAY)
  }

  /** Reads the stored record first, if that hasn't worked yet, so as not to write over it. */
  private async save() {
    clearTimeout(this.saveTimer)
    const record = this.record ?? (await this.load())
    dropOldDays(record)
    await this.store.save(record)
  }
}

const stats = USAGE_STATS_LIVE && !IS_PVQ_TOOL ? new UsageStats(USAGE_STATS_ENDPOINT) : undefined

/** Call it once, as the app starts. */
export const startUsageStats = () => stats?.start()
export const trackStat = (event: string) => stats?.count(event)
export const setStatsContext = (context: StatsContext) => stats?.setContext(context)
export const sendAfterRound = (isAllowed: () => boolean) => void stats?.sendAfterRound(isAllowed)
export const clearUsageStatsData = async () => stats?.clear()
