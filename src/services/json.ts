/** Returns undefined when there is no text, or when it isn't valid JSON. */
export function parseJson(text: string | null): unknown {
  try {
    return JSON.parse(text || 'null') ?? undefined
  } catch {
    return undefined
  }
}

export const isRecord = (value: unknown): value is Record<string, unknown> =>
  typeof value === 'object' && value !== null
