import {phone} from '../platform/phone.ts'

/** Nothing when there is no text or it isn't valid JSON. */
export function parseJson(text: string | null): unknown {
  try {
    return JSON.parse(text || 'null') ?? undefined
  } catch {
    return undefined
  }
}

/** Fails when the phone can't read; a text that doesn't parse counts as none. */
export const readJson = async (key: string) => parseJson(await phone.store.get(key))

/** The list under the key without the elements that fail the test. */
export async function readList<T>(key: string, isValid: (value: unknown) => value is T) {
  const stored = await readJson(key)
  return Array.isArray(stored) ? stored.filter(isValid) : []
}

export const writeJson = (key: string, value: unknown) =>
  phone.store.set(key, JSON.stringify(value))

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null
