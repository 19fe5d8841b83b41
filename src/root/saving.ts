/** Saves that the user waits for. */

/** A phone that never answers must not hold anybody. */
const LONGEST_WAIT_MS = 2000

let busy = false

/** Something is being saved: what it was made of must stay as it is. */
export const isSaving = () => busy

/** One at a time: the second tap of a hurried finger does nothing. */
export async function saveAlone(task: () => Promise<void>) {
  if (busy) return
  busy = true
  try {
    await task()
  } finally {
    busy = false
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
