/** A phone that never answers must not keep anyone waiting for longer. */
const LONGEST_WAIT_MS = 2000

/** Fails when the phone takes too long. That doesn't stop the phone: it may still store the data later. */
export function answered<T>(saving: Promise<T>) {
  let timer: ReturnType<typeof setTimeout>
  const late = new Promise<never>((_, fail) => {
    timer = setTimeout(() => fail(new Error('No answer')), LONGEST_WAIT_MS)
  })
  return Promise.race([saving, late]).finally(() => clearTimeout(timer))
}
