import type {CopyTable} from './copyEn.ts'

/** Any part of a table. A list or a template is replaced whole. */
type Partly<T> = T extends readonly unknown[] | ((...args: never[]) => unknown)
  ? T
  : T extends object
    ? {[K in keyof T]?: Partly<T[K]>}
    : T

export type CopyOverlay = Partly<CopyTable>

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
