import type {CopyTable} from './copyEn.ts'

/** Any part of a table. A list or a template is replaced whole. */
type Partly<T> = T extends readonly unknown[] | ((...args: never[]) => unknown)
  ? T
  : T extends object
    ? {[K in keyof T]?: Partly<T[K]>}
    : T

/** A table with every text but those at the given paths, such as `home.toBoy`. */
type Without<T, Path extends string> = {
  [K in keyof T & string as K extends Path ? never : K]: Within<Path, K> extends never
    ? T[K]
    : Without<T[K], Within<Path, K>>
}
type Within<Path extends string, K extends string> = Path extends `${K}.${infer Rest}`
  ? Rest
  : never

/** Texts that are only shown in Chinese, as partner mode is, or are the same in every language. */
type OnlyInEnglish =
  | `home.${'brandSubBoy' | 'holdLabelBoy' | 'holdSubBoy'}`
  | `home.${'toBoy' | 'toGirl' | 'toBoyLabel' | 'toGirlLabel'}`
  | `hold.${'titleHoldBoy' | 'captionNoteBoy' | 'durationHintNoteBoy' | 'durationNoteBusyBoy'}`
  | `hold.${'submitNoteLogBoy' | 'loggedToCalendarBoy'}`
  | `cooldown.${'kickerHoldBoy' | 'titleHoldBoy'}`
  | `history.${'titleHoldBoy' | 'deleteBodyBoy'}`
  | 'calendar.titleBoy'
  | 'mine.wipeRecordsSubBoy'
  | 'errors.saveNoteBoy'
  | `settings.${'modeLabel' | 'modeSub' | 'modeGirl' | 'modeBoy'}`
  | `settings.${'languageZh' | 'languageZhHant' | 'languageEn'}`

/** The texts that Japanese and Korean must have. English shows for the rest. */
export type CopyJa = Without<CopyTable, OnlyInEnglish>
export type CopyKo = Without<
  CopyTable,
  OnlyInEnglish | 'tip' | 'calendar.dutyStatus.steady' | 'calendar.markSteady'
>

const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null && !Array.isArray(value)

/** Makes a new table and leaves both as they are; records that the overlay doesn't touch are shared. */
export const layOver = <T>(base: T, overlay: NoInfer<Partly<T>>) => merge(base, overlay) as T

function merge(base: unknown, overlay: unknown): unknown {
  if (overlay === undefined) return base
  if (!isRecord(base) || !isRecord(overlay)) return overlay
  const merged = {...base}
  for (const key in overlay) merged[key] = merge(base[key], overlay[key])
  return merged
}
