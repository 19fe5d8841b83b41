/** Saves that the user waits for. */
import {root, type ScreenName} from './state.ts'

/** A phone that never answers must not hold anybody. */
const LONGEST_WAIT_MS = 2000

const busy = new Set<ScreenName>()

/** What this screen shows is being saved. What was begun on another one holds nobody up here. */
export const isSaving = () => busy.has(root.getState().screen)

/** One at a time: the second tap of a hurried finger does nothing. */
export async function saveAlone(task: () => Promise<void>) {
  if (isSaving()) return
  const {screen} = root.getState()
  busy.add(screen)
  try {
    await task()
  } finally {
    busy.delete(screen)
  }
}

/** Fails when the phone takes too long. What it stores later is stored all the same. */
export function answered<T>(saving: Promise<T>) {
  let timer: ReturnType<typeof setTimeout>
  const late = new Promise<never>((_, fail) => {
    timer = setTimeout(() => fail(new Error('No answer')), LONGEST_WAIT_MS)
  })
  return Promise.race([saving, late]).finally(() => clearTimeout(timer))
}
